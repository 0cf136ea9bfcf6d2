/** Something that is said, in seconds from the beginning. */
export interface Subtitle {
  from: number;
  to: number;
  text: string;
}
