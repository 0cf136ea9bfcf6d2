/** Words of a chapter that are painted in a colour of their own. */
export interface BookMark {
  readonly id: number;
  readonly location: string;
  /** As "#ffc107". */
  readonly colour: string;
  /** A tap opens a note. What was searched stands out most. */
  readonly kind: 'bookmark' | 'note' | 'found';
}
