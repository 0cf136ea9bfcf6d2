/*
 * Declares the shapes of paged search answers, with the company and page-count records that go
 * beside them. One function returning the fields feeds both the compile-time type, through
 * RecordOf, and the runtime description, through record, so an edit to the field list changes
 * both. Interface and constant share a name, and one import brings in the two together.
 */
import {
  anyOf,
  called,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  text,
  type ValueOf,
} from '../../../records';
import { Keyword, MovieResult, TvResult } from './media';
import { PersonResult } from './people';

/**
 * logoPath is tied to the key logo_path through called, so renaming the property leaves that key
 * alone.
 */
const companyFields = () => ({
  id: number,
  logoPath: called('logo_path', text),
  name: text,
});
export interface Company extends RecordOf<typeof companyFields> {}
export const Company: RecordType<Company> = record('Company', companyFields);

/**
 * In this record results is a number, while in the search answers below it is the list itself.
 */
const pageInfoFields = () => ({
  page: number,
  pages: number,
  results: number,
});
export interface PageInfo extends RecordOf<typeof pageInfoFields> {}
export const PageInfo: RecordType<PageInfo> = record('PageInfo', pageInfoFields);

const searchCompanyGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(Company),
});
export interface SearchCompanyGet200Response extends RecordOf<typeof searchCompanyGet200ResponseFields> {}
export const SearchCompanyGet200Response: RecordType<SearchCompanyGet200Response> = record(
  'SearchCompanyGet200Response',
  searchCompanyGet200ResponseFields,
);

/**
 * The entry type is a constant set further down; the arrow function delays reading it, where a
 * bare object would throw a ReferenceError as the module loads.
 */
const searchGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(SearchGet200ResponseResultsInner),
});
export interface SearchGet200Response extends RecordOf<typeof searchGet200ResponseFields> {}
export const SearchGet200Response: RecordType<SearchGet200Response> = record(
  'SearchGet200Response',
  searchGet200ResponseFields,
);

const searchKeywordGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(Keyword),
});
export interface SearchKeywordGet200Response extends RecordOf<typeof searchKeywordGet200ResponseFields> {}
export const SearchKeywordGet200Response: RecordType<SearchKeywordGet200Response> = record(
  'SearchKeywordGet200Response',
  searchKeywordGet200ResponseFields,
);

export const SearchGet200ResponseResultsInner = anyOf('SearchGet200ResponseResultsInner', () => ({
  MovieResult,
  TvResult,
  PersonResult,
}));
/**
 * An interface cannot extend a union, so this type is an alias.
 */
export type SearchGet200ResponseResultsInner = ValueOf<typeof SearchGet200ResponseResultsInner>;
