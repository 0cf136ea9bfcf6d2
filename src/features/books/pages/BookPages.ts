export type PagePicture = HTMLImageElement | HTMLCanvasElement;

/** The pages of a book that is open. They count from 1. */
export interface BookPages {
  readonly count: number;
  /** Width by height of the first one. Others may differ. */
  readonly ratio: number;
  /** They are drawn as large as they are shown, and again when they grow. */
  readonly isDrawn: boolean;
  /** Ready to be shown at once. The room is in pixels of the page; without a height it gets as high as it has to. */
  draw(page: number, room: { width: number; height?: number }, signal: AbortSignal): Promise<PagePicture>;
  close(): void;
}
