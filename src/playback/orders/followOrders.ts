import type { OutboundWebSocketMessage, PlayRequest } from '../../api/jellyfin/models';

interface Player {
  /** Settles once it plays, or can't. */
  play(request: PlayRequest): Promise<void>;
  /** What was asked for and hasn't begun isn't wanted any more. */
  forget(): void;
  followCommand(message: OutboundWebSocketMessage): void;
}

/** What another device says right after it has chosen something is about that, and not about what plays until then. */
export function followOrders({ play, forget, followCommand }: Player) {
  let chosen = Promise.resolve();
  return (message: OutboundWebSocketMessage): void => {
    if (message.is === 'Play' && message.value.data) {
      chosen = play(message.value.data);
    } else if (message.is === 'Playstate' && message.value.data?.command === 'stop') {
      chosen = Promise.resolve();
      forget();
      followCommand(message);
    } else if (message.is === 'Playstate') {
      const about = chosen;
      void about.then(() => about === chosen && followCommand(message));
    } else followCommand(message); // the volume, or words for the user
  };
}
