/** Something that we measure, so that it stays good. */
export type Figure = {
  /** What `npm run bench` calls it. */
  name: string;
  /** The highest value that is good enough. */
  limit: number;
  measure(): Promise<Measurement>;
};

export type Measurement = {
  value: number;
  /** What the value was made from, for people. */
  details: string;
};
