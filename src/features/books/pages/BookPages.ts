export type PagePicture = HTMLImageElement | HTMLCanvasElement;

/** In pixels of the page. Without a height a picture gets as high as it has to. */
export interface Room {
  readonly width: number;
  readonly height?: number;
}

/** The pages of a book that is open. They count from 1. */
export interface BookPages {
  readonly count: number;
  /** Width by height of the first one. Others may differ. */
  readonly ratio: number;
  /** They are drawn as large as they are shown, and again when they grow. */
  readonly isDrawn: boolean;
  /** Ready to be shown at once. */
  draw(page: number, room: Room, signal: AbortSignal): Promise<PagePicture>;
  close(): void;
}
