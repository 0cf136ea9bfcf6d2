/** These have no end in HTML. */
const VOID = 'area|base|br|col|embed|hr|img|input|link|meta|param|source|track|wbr';
const EMPTY = new RegExp(`<(?!(?:${VOID})[\\s/])([a-z][\\w:-]*)(?=[\\s/])([^<>]*)/>`, 'gi');
/** What a page declares for itself. HTML ends it too early and shows the rest. */
const DECLARATIONS = /^([^<]*(?:<\?[^>]*>[^<]*)?<!DOCTYPE[^>[]*)\[[\s\S]*?\]\s*>/i;

/**
 * A browser that reads a page as HTML takes `<a id="here"/>` for the beginning of a link, and `<title/>` for that of a
 * title, which then has all that follows. Goes by single bytes, as the letters may be written in any way.
 */
export const convertToHtml = (page: Buffer): Buffer =>
  Buffer.from(page.toString('latin1').replace(DECLARATIONS, '$1>').replace(EMPTY, '<$1$2></$1>'), 'latin1');
