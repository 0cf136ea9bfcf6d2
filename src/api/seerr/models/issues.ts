import { list, number, type RecordOf, type RecordType, record, required, text } from '../../../records';
import { JellyseerrMediaInfo } from './requests';
import { PageInfo } from './search';
import { JellyseerrUser } from './users';

const issueFields = () => ({
  id: number,
  issueType: number,
  media: JellyseerrMediaInfo,
  createdBy: JellyseerrUser,
  modifiedBy: JellyseerrUser,
  comments: list(IssueComment),
});
export interface Issue extends RecordOf<typeof issueFields> {}
export const Issue: RecordType<Issue> = record('Issue', issueFields);

const issueCommentFields = () => ({
  id: number,
  user: JellyseerrUser,
  message: text,
});
export interface IssueComment extends RecordOf<typeof issueCommentFields> {}
export const IssueComment: RecordType<IssueComment> = record('IssueComment', issueCommentFields);

const issueCommentCommentIdPutRequestFields = () => ({
  message: text,
});
export interface IssueCommentCommentIdPutRequest extends RecordOf<typeof issueCommentCommentIdPutRequestFields> {}
export const IssueCommentCommentIdPutRequest: RecordType<IssueCommentCommentIdPutRequest> = record(
  'IssueCommentCommentIdPutRequest',
  issueCommentCommentIdPutRequestFields,
);

const issueCountGet200ResponseFields = () => ({
  total: number,
  video: number,
  audio: number,
  subtitles: number,
  others: number,
  open: number,
  closed: number,
});
export interface IssueCountGet200Response extends RecordOf<typeof issueCountGet200ResponseFields> {}
export const IssueCountGet200Response: RecordType<IssueCountGet200Response> = record(
  'IssueCountGet200Response',
  issueCountGet200ResponseFields,
);

const issueGet200ResponseFields = () => ({
  pageInfo: PageInfo,
  results: list(Issue),
});
export interface IssueGet200Response extends RecordOf<typeof issueGet200ResponseFields> {}
export const IssueGet200Response: RecordType<IssueGet200Response> = record(
  'IssueGet200Response',
  issueGet200ResponseFields,
);

const issueIssueIdCommentPostRequestFields = () => ({
  message: required(text),
});
export interface IssueIssueIdCommentPostRequest extends RecordOf<typeof issueIssueIdCommentPostRequestFields> {}
export const IssueIssueIdCommentPostRequest: RecordType<IssueIssueIdCommentPostRequest> = record(
  'IssueIssueIdCommentPostRequest',
  issueIssueIdCommentPostRequestFields,
);

const issuePostRequestFields = () => ({
  issueType: number,
  message: text,
  mediaId: number,
});
export interface IssuePostRequest extends RecordOf<typeof issuePostRequestFields> {}
export const IssuePostRequest: RecordType<IssuePostRequest> = record('IssuePostRequest', issuePostRequestFields);
