/** A part of an episode that many have seen often enough. */
export interface Segment {
  readonly kind: 'intro' | 'credits';
  /** While it can be skipped. */
  readonly startSeconds: number;
  readonly endSeconds: number;
  /** Where the film goes on for whoever skips it. */
  readonly skipToSeconds: number;
  /** In the words of the server's administrator. */
  readonly label?: string;
}
