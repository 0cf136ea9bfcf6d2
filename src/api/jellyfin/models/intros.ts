import { bool, int, map, number, type RecordOf, type RecordType, text } from '../../../records';
import { record } from '../declare';

const episodeVisualizationFields = () => ({
  id: text,
  name: text,
});
export interface EpisodeVisualization extends RecordOf<typeof episodeVisualizationFields> {}
export const EpisodeVisualization: RecordType<EpisodeVisualization> = record(
  'EpisodeVisualization',
  episodeVisualizationFields,
);

const ignoreListItemFields = () => ({
  seasonId: text,
  ignoreIntro: bool,
  ignoreCredits: bool,
});
export interface IgnoreListItem extends RecordOf<typeof ignoreListItemFields> {}
export const IgnoreListItem: RecordType<IgnoreListItem> = record('IgnoreListItem', ignoreListItemFields);

const introFields = () => ({
  episodeId: text,
  valid: bool,
  /** Seconds. */
  introStart: number,
  /** Seconds. */
  introEnd: number,
  /** Seconds. */
  showSkipPromptAt: number,
  /** Seconds. */
  hideSkipPromptAt: number,
});
export interface Intro extends RecordOf<typeof introFields> {}
export const Intro: RecordType<Intro> = record('Intro', introFields);

const segmentFields = () => ({
  episodeId: text,
  start: number,
  end: number,
  valid: bool,
});
export interface Segment extends RecordOf<typeof segmentFields> {}
export const Segment: RecordType<Segment> = record('Segment', segmentFields);

const showInfosFields = () => ({
  seriesName: text,
  productionYear: text,
  libraryName: text,
  isMovie: bool,
  seasons: map(int),
});
export interface ShowInfos extends RecordOf<typeof showInfosFields> {}
export const ShowInfos: RecordType<ShowInfos> = record('ShowInfos', showInfosFields);

const timeStampsFields = () => ({
  introduction: Segment,
  credits: Segment,
});
export interface TimeStamps extends RecordOf<typeof timeStampsFields> {}
export const TimeStamps: RecordType<TimeStamps> = record('TimeStamps', timeStampsFields);

const userInterfaceConfigurationFields = () => ({
  skipButtonVisible: bool,
  skipButtonIntroText: text,
  skipButtonEndCreditsText: text,
  autoSkip: bool,
  autoSkipCredits: bool,
  clientList: text,
});
export interface UserInterfaceConfiguration extends RecordOf<typeof userInterfaceConfigurationFields> {}
export const UserInterfaceConfiguration: RecordType<UserInterfaceConfiguration> = record(
  'UserInterfaceConfiguration',
  userInterfaceConfigurationFields,
);
