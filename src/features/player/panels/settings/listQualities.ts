/** A limit for what the server sends. */
interface Quality {
  label: string;
  bitsPerSecond: number;
  /** Smaller films gain nothing by it. */
  videoWidth: number;
  /** Nor do smaller screens. */
  screenWidth: number;
}

const UHD = { videoWidth: 3800, screenWidth: 1930 };
const FULL_HD = { videoWidth: 1900, screenWidth: 1290 };
const HD = { videoWidth: 1260, screenWidth: 650 };
const SD = { videoWidth: 620, screenWidth: 0 };
const QUALITIES: readonly Quality[] = [
  { label: '4K - 120 Mbps', bitsPerSecond: 120_000_000, ...UHD },
  { label: '4K - 80 Mbps', bitsPerSecond: 80_000_000, ...UHD },
  { label: '1080p - 60 Mbps', bitsPerSecond: 60_000_000, ...FULL_HD },
  { label: '1080p - 40 Mbps', bitsPerSecond: 40_000_000, ...FULL_HD },
  { label: '1080p - 20 Mbps', bitsPerSecond: 20_000_000, ...FULL_HD },
  { label: '1080p - 15 Mbps', bitsPerSecond: 15_000_000, ...FULL_HD },
  { label: '1080p - 10 Mbps', bitsPerSecond: 10_000_000, ...FULL_HD },
  { label: '720p - 8 Mbps', bitsPerSecond: 8_000_000, ...HD },
  { label: '720p - 6 Mbps', bitsPerSecond: 6_000_000, ...HD },
  { label: '720p - 4 Mbps', bitsPerSecond: 4_000_000, ...HD },
  { label: '480p - 3 Mbps', bitsPerSecond: 3_000_000, ...SD },
  { label: '480p - 1.5 Mbps', bitsPerSecond: 1_500_000, ...SD },
  { label: '480p - 720 kbps', bitsPerSecond: 720_000, ...SD },
  { label: '360p - 420 kbps', bitsPerSecond: 420_000, videoWidth: 0, screenWidth: 0 },
];
const WIDE = 16 / 9;

/** The limits that make sense for a film on a screen, the best first. */
export function listQualities(film: { width?: number; height?: number }, screenWidth: number): readonly Quality[] {
  const { width = 0, height = 0 } = film;
  const wideWidth = Math.trunc(Math.max(width, height * WIDE)); // films of another shape count by their height
  return QUALITIES.filter(quality => wideWidth >= quality.videoWidth && Math.trunc(screenWidth) >= quality.screenWidth);
}

/** The one that comes closest to the user's limit without passing it. */
export function findQuality(qualities: readonly Quality[], limit: number | undefined): Quality | undefined {
  if (limit === undefined) return undefined;
  return qualities.find(({ bitsPerSecond }) => bitsPerSecond <= limit) ?? qualities.at(-1);
}
