import {
  bool,
  list,
  number,
  oneOf,
  type RecordOf,
  type RecordType,
  record,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { MovieResult, TvResult } from './media';
import { JellyseerrMediaInfo } from './requests';

const castFields = () => ({
  id: number,
  castId: number,
  character: text,
  creditId: text,
  gender: number,
  name: text,
  order: number,
  profilePath: text,
});
export interface Cast extends RecordOf<typeof castFields> {}
export const Cast: RecordType<Cast> = record('Cast', castFields);

/** A title that somebody has worked on. */
const creditFields = () => ({
  id: number,
  originalLanguage: text,
  episodeCount: number,
  overview: text,
  originCountry: list(text),
  originalName: text,
  voteCount: number,
  name: text,
  mediaType: text,
  popularity: number,
  creditId: text,
  backdropPath: text,
  firstAirDate: text,
  voteAverage: number,
  genreIds: list(number),
  posterPath: text,
  originalTitle: text,
  video: bool,
  title: text,
  adult: bool,
  releaseDate: text,
});

const creditCastFields = () => ({
  ...creditFields(),
  character: text,
  mediaInfo: JellyseerrMediaInfo,
});
export interface CreditCast extends RecordOf<typeof creditCastFields> {}
export const CreditCast: RecordType<CreditCast> = record('CreditCast', creditCastFields);

const creditCrewFields = () => ({
  ...creditFields(),
  department: text,
  job: text,
  mediaInfo: JellyseerrMediaInfo,
});
export interface CreditCrew extends RecordOf<typeof creditCrewFields> {}
export const CreditCrew: RecordType<CreditCrew> = record('CreditCrew', creditCrewFields);

const crewFields = () => ({
  id: number,
  creditId: text,
  gender: number,
  name: text,
  job: text,
  department: text,
  profilePath: text,
});
export interface Crew extends RecordOf<typeof crewFields> {}
export const Crew: RecordType<Crew> = record('Crew', crewFields);

const personDetailsFields = () => ({
  id: number,
  name: text,
  deathday: text,
  knownForDepartment: text,
  alsoKnownAs: list(text),
  gender: number,
  biography: text,
  popularity: number,
  placeOfBirth: text,
  profilePath: text,
  adult: bool,
  imdbId: text,
  homepage: text,
});
export interface PersonDetails extends RecordOf<typeof personDetailsFields> {}
export const PersonDetails: RecordType<PersonDetails> = record('PersonDetails', personDetailsFields);

const personPersonIdCombinedCreditsGet200ResponseFields = () => ({
  cast: list(CreditCast),
  crew: list(CreditCrew),
  id: number,
});
export interface PersonPersonIdCombinedCreditsGet200Response
  extends RecordOf<typeof personPersonIdCombinedCreditsGet200ResponseFields> {}
export const PersonPersonIdCombinedCreditsGet200Response: RecordType<PersonPersonIdCombinedCreditsGet200Response> =
  record('PersonPersonIdCombinedCreditsGet200Response', personPersonIdCombinedCreditsGet200ResponseFields);

const personResultFields = () => ({
  id: number,
  profilePath: text,
  adult: bool,
  mediaType: withDefault(text, 'person'),
  knownFor: list(PersonResultKnownForInner),
});
export interface PersonResult extends RecordOf<typeof personResultFields> {}
export const PersonResult: RecordType<PersonResult> = record('PersonResult', personResultFields);

export const PersonResultKnownForInner = oneOf('PersonResultKnownForInner', () => ({
  MovieResult,
  TvResult,
}));
export type PersonResultKnownForInner = ValueOf<typeof PersonResultKnownForInner>;
