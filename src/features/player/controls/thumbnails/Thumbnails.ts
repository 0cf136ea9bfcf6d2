/** The small pictures of a film's time line. */
export interface Thumbnails {
  /** Of each, in pixels. */
  readonly size: { readonly width: number; readonly height: number };
  /** Nothing, as long as the picture is on its way. False: not a single one has come yet. */
  draw(canvas: HTMLCanvasElement, seconds: number): boolean;
  close(): void;
}
