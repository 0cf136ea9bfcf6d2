/** A text as a value in a filter of ffmpeg: marks are masked once for the filter and once for the graph. */
export function quoteForFilter(text: string): string {
  return text.replace(/[\\':]/g, '\\$&').replace(/[\\'[\],;]/g, '\\$&');
}
