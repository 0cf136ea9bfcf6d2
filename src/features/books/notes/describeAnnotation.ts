import { texts } from '../../../l10n';
import type { BookAnnotation } from '../../../platform/BookAnnotations';
import { readQuote } from './quoteMarkup';

interface AnnotationWords {
  /** What it is found by: the book's own words wherever they are known. */
  readonly name: string;
  readonly isQuote: boolean;
  /** What the user has written. */
  readonly note?: string;
  /** The chapter. */
  readonly place?: string;
}

export function describeAnnotation(annotation: BookAnnotation): AnnotationWords {
  const { type, title, content, htmlContent, pageNumber } = annotation;
  if (!isInWords(annotation)) return { name: texts.pageOfBook(pageNumber), isQuote: false };
  if (type === 'bookmark') return { name: content, isQuote: true, place: title };
  const quote = readQuote(htmlContent);
  return quote
    ? { name: quote, isQuote: true, note: content, place: title }
    : { name: title, isQuote: false, note: content };
}

/** The others mark a page that is a picture. */
export const isInWords = ({ datasourceReference }: BookAnnotation) => datasourceReference.startsWith('epubcfi(');
