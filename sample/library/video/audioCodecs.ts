/** Six channels out of two, all of which can be heard. */
const SURROUND = 'pan=5.1|FL=FL|FR=FR|FC=0.5*FL+0.5*FR|LFE=0.3*FL+0.3*FR|BL=0.6*FL-0.3*FR|BR=0.6*FR-0.3*FL';

/**
 * Arguments that follow `-c:a`, so the encoder's name has to come first. Entries with a `filter`
 * are spread to six channels before encoding; the others keep the channels they get.
 */
export const AUDIO_CODECS = {
  aac: { options: ['aac', '-aac_coder', 'fast', '-b:a', '160k'] },
  ac3: { options: ['ac3', '-b:a', '384k', '-ar', '48000'], filter: SURROUND },
  dts: { options: ['dca', '-strict', '-2', '-b:a', '768k', '-ar', '48000'], filter: SURROUND },
  opus: { options: ['libopus', '-b:a', '112k', '-ar', '48000'] },
  flac: { options: ['flac'] },
  alac: { options: ['alac'] },
} satisfies Record<string, { options: string[]; filter?: string }>;

export type AudioCodec = keyof typeof AUDIO_CODECS;
