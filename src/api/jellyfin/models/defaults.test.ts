import { describe, expect, it } from 'vitest';
import * as models from '.';

describe('what a server or the app leaves open', () => {
  it('is spelled out in a transcoding profile', () => {
    const profile = models.TranscodingProfile.build({ container: 'ts', protocol: 'hls' });
    expect(models.TranscodingProfile.write(profile)).toEqual({
      Container: 'ts',
      Protocol: 'hls',
      EstimateContentLength: false,
      EnableMpegtsM2TsMode: false,
      TranscodeSeekInfo: 'Auto',
      CopyTimestamps: false,
      Context: 'Streaming',
      EnableSubtitlesInManifest: false,
      MinSegments: 0,
      SegmentLength: 0,
      BreakOnNonKeyFrames: false,
      EnableAudioVbrEncoding: true,
    });
  });

  it('is set in parts that came, and makes no part that did not', () => {
    const { AddVirtualFolderDto, LiveStreamResponse } = models;
    expect(AddVirtualFolderDto.read({})).toEqual({});
    expect(AddVirtualFolderDto.read({ LibraryOptions: {} }).libraryOptions).toEqual({
      saveLyricsWithMedia: false,
      saveTrickplayWithMedia: false,
      preferNonstandardArtistsTag: false,
      useCustomTagDelimiters: false,
    });
    expect(LiveStreamResponse.read({ MediaSource: { MediaStreams: [{}] } }).mediaSource).toEqual({
      useMostCompatibleTranscodingProfile: false,
      mediaStreams: [{ audioSpatialFormat: 'none' }],
    });
  });

  it('keeps its default where the server says null', () => {
    const info = models.SystemInfo.read({ EncoderLocation: null, SystemArchitecture: 'Arm64', CanSelfRestart: false });
    expect(info).toMatchObject({ encoderLocation: 'System', systemArchitecture: 'Arm64', canSelfRestart: false });
  });

  it('fails a sign-in whose user has rights without the providers that go with them', () => {
    expect(() => models.AuthenticationResult.read({ User: { Policy: { IsAdministrator: true } } })).toThrow(
      'Tried to construct class "UserPolicy" with null for non-nullable field "authenticationProviderId".',
    );
  });
});

it('answers the server with nothing but the word that keeps the socket open', () => {
  expect(models.InboundKeepAliveMessage.write(models.InboundKeepAliveMessage.build({}))).toEqual({
    MessageType: 'KeepAlive',
  });
});
