import type { MediaSourceInfo, MediaStream } from '../../../api/jellyfin/models';
import { codecName, rangeName, trackTitle } from '../../../api/jellyfin/streams';
import { texts } from '../../../l10n';
import { formatBitrate } from '../../../ui/formatBitrate';

type Row = readonly [label: string, value: string];

/** All that a server tells about one stream of a file, in words. Technical names are the same in every language. */
export function streamInfoRows(stream: MediaStream, timestamp?: MediaSourceInfo['timestamp']): Row[] {
  const { type } = stream;
  const isVideo = type === 'video';
  const isTrack = type === 'audio' || type === 'subtitle';
  const frameRate = stream.averageFrameRate ?? stream.realFrameRate;
  const hasSize = stream.width !== undefined && stream.height !== undefined;
  const dolbyVision: [string, string | undefined][] = [
    ['DV Title', stream.videoDoViTitle],
    ['Dolby Vision Major Version', number(stream.dvVersionMajor)],
    ['Dolby Vision Minor Version', number(stream.dvVersionMinor)],
    ['Dolby Vision Profile', number(stream.dvProfile)],
    ['Dolby Vision Level', number(stream.dvLevel)],
    ['RPU Present Flag', number(stream.rpuPresentFlag)],
    ['EL Present Flag', number(stream.elPresentFlag)],
    ['BL Present Flag', number(stream.blPresentFlag)],
    ['BL Signal Compatibility ID', number(stream.dvBlSignalCompatibilityId)],
  ];
  const rows: [string, string | undefined][] = [
    [texts.streamTitle, trackTitle(stream)],
    [texts.streamLanguage, stream.language?.toUpperCase()],
    [texts.codec, stream.codec && codecName(stream.codec)],
    [texts.codecTag, stream.codecTag?.toUpperCase()],
    ['AVC', yesOrNo(stream.isAVC)],
    [texts.streamProfile, stream.profile],
    [texts.streamLevel, stream.level && stream.level > 0 ? fraction(stream.level) : undefined],
    [texts.resolution, hasSize ? `${stream.width}x${stream.height}` : undefined],
    [texts.aspectRatio, stream.aspectRatio],
    [texts.anamorphic, isVideo ? yesOrNo(stream.isAnamorphic) : undefined],
    [texts.frameRate, isVideo && frameRate !== undefined ? `${fraction(frameRate)} fps` : undefined],
    [texts.interlaced, isVideo ? yesOrNo(stream.isInterlaced) : undefined],
    [texts.isDefaultStream, isTrack ? yesOrNo(stream.isDefault) : undefined],
    [texts.isForcedStream, isTrack ? yesOrNo(stream.isForced) : undefined],
    [texts.isExternalStream, isTrack ? yesOrNo(stream.isExternal) : undefined],
    [texts.channelLayout, stream.channelLayout],
    [texts.channels, stream.channels === undefined ? undefined : texts.channelCount(stream.channels)],
    [texts.bitrate, stream.bitRate ? formatBitrate(stream.bitRate) : undefined],
    [texts.sampleRate, stream.sampleRate === undefined ? undefined : `${stream.sampleRate} Hz`],
    [texts.bitDepth, stream.bitDepth === undefined ? undefined : `${stream.bitDepth} bits`],
    [texts.dynamicRange, rangeName(stream.videoRange)],
    [texts.dynamicRangeType, rangeName(stream.videoRangeType)],
    ...(stream.videoDoViTitle ? dolbyVision : []),
    [texts.colorSpace, stream.colorSpace],
    [texts.colorTransfer, stream.colorTransfer],
    [texts.colorPrimaries, stream.colorPrimaries],
    [texts.pixelFormat, stream.pixelFormat],
    [texts.referenceFrames, number(stream.refFrames)],
    ['NAL Length Size', stream.nalLengthSize],
    ['Timestamp', isVideo ? timestamp : undefined],
  ];
  return rows.filter((row): row is [string, string] => Boolean(row[1]));
}

const number = (value: number | undefined) => value?.toString();
const yesOrNo = (value: boolean | undefined) => (value === undefined ? undefined : value ? texts.yes : texts.no);
const written = (value: number, fewest: number, most: number) =>
  value.toLocaleString(texts.localeName, {
    minimumFractionDigits: fewest,
    maximumFractionDigits: most,
    useGrouping: false,
  });
/** 41 is 41.0, since it could have been 41.5. */
const fraction = (value: number) => written(value, 1, 3);
