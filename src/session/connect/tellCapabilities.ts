import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import type { ClientCapabilitiesDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';

const CAPABILITIES: ClientCapabilitiesDto = {
  playableMediaTypes: ['audio', 'video'],
  supportedCommands: [
    'moveUp',
    'moveDown',
    'moveLeft',
    'moveRight',
    'pageUp',
    'pageDown',
    'previousLetter',
    'nextLetter',
    'toggleOsd',
    'toggleContextMenu',
    'select',
    'back',
    'sendKey',
    'sendString',
    'goHome',
    'goToSettings',
    'volumeUp',
    'volumeDown',
    'mute',
    'unmute',
    'toggleMute',
    'setVolume',
    'setAudioStreamIndex',
    'setSubtitleStreamIndex',
    'displayContent',
    'goToSearch',
    'displayMessage',
    'setRepeatMode',
    'setShuffleQueue',
    'channelUp',
    'channelDown',
    'playMediaSource',
    'playTrailers',
  ],
  supportsMediaControl: true,
};

/** Lets other apps of the user control this one. */
export async function tellCapabilities(server: ApiClient, signal: AbortSignal): Promise<void> {
  await ask(server, operations.postFullCapabilities, { body: CAPABILITIES }, signal);
}
