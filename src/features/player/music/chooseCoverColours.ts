import {
  argbFromRgb,
  Contrast,
  Hct,
  hexFromArgb,
  lstarFromArgb,
  QuantizerCelebi,
} from '@material/material-color-utilities';

/** Few, so that the shades of one surface count together. */
const MOST_COLOURS = 16;
/** What has less of the cover isn't what the eye remembers of it. */
const LEAST_SHARE = { back: 0.12, front: 0.02 };
const CONTRAST = { front: 8, second: 6 };
/** Words are tinted, never colourful. */
const MOST_CHROMA = 28;
/** Which backs suit a theme, and what its own would be in black and white. */
const THEMES = {
  light: { suits: (tone: number) => tone >= 78, tone: 90, words: 0, away: Contrast.darker },
  dark: { suits: (tone: number) => tone <= 32, tone: 18, words: 100, away: Contrast.lighter },
};

export interface CoverColours {
  back: string;
  front: string;
  /** For words that matter less. */
  second: string;
}

/** What stands around a cover, in its own colours: each as a value for a style sheet that knows both themes. */
export function chooseCoverColours(rgba: Uint8ClampedArray): CoverColours {
  const pixels: number[] = [];
  for (let at = 0; at < rgba.length; at += 4) {
    const [red, green, blue] = rgba.subarray(at, at + 3) as unknown as [number, number, number];
    pixels.push(argbFromRgb(red, green, blue));
  }
  const found = [...QuantizerCelebi.quantize(pixels, MOST_COLOURS)]
    .sort(([, a], [, b]) => b - a)
    .map(([colour, count]) => ({ colour, tone: lstarFromArgb(colour), share: count / pixels.length }));
  const [light, dark] = [chooseFor('light', found), chooseFor('dark', found)];
  const inBoth = (name: keyof CoverColours) => `light-dark(${light[name]}, ${dark[name]})`;
  return { back: inBoth('back'), front: inBoth('front'), second: inBoth('second') };
}

type Found = { colour: number; tone: number; share: number }[];

function chooseFor(theme: keyof typeof THEMES, found: Found): CoverColours {
  const { suits, tone, words, away } = THEMES[theme];
  const own = found.find(it => it.share >= LEAST_SHARE.back && suits(it.tone));
  const back = own?.colour ?? toned(found[0]?.colour ?? 0, tone);
  const backTone = lstarFromArgb(back);
  const seen = found.find(
    it => it.share >= LEAST_SHARE.front && Contrast.ratioOfTones(it.tone, backTone) >= CONTRAST.front,
  );
  const front = seen ? toned(seen.colour, seen.tone) : toned(back, words);
  return {
    back: hexFromArgb(back),
    front: hexFromArgb(front),
    second: hexFromArgb(toned(front, away(backTone, CONTRAST.second))),
  };
}

function toned(colour: number, tone: number): number {
  const { hue, chroma } = Hct.fromInt(colour);
  return Hct.from(hue, Math.min(chroma, MOST_CHROMA), tone).toInt();
}
