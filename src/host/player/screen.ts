import type { ServerResponse } from 'node:http';
import type { Size } from '../../platform/Player';
import type { Pointer } from './libmpv';
import { PICTURES_KEPT, Pictures } from './pictures';

/** Sends the pictures to the page, as one endless answer. A page that is behind loses pictures and never gets late. */
export class Screen {
  private readonly pictures: Pictures;
  private page?: ServerResponse;
  private unanswered = 0;
  private isBehind = false;
  /** The film has its first one. */
  private hasPicture = false;
  private isHeld = false;

  constructor(player: Pointer, size: Size) {
    this.pictures = new Pictures(player, size, () => {
      this.hasPicture = true;
      if (this.isHeld || !this.send()) this.pictures.skip(); // libmpv waits for one of both
    });
  }

  connect(page: ServerResponse): void {
    this.page = page;
    this.unanswered = 0;
    page.on('close', () => {
      if (this.page === page) this.page = undefined;
    });
    this.showAgain();
  }

  /** The page has taken one. Without this count a slow page got 0.6 s late: so much fits into the connection. */
  answer(): void {
    this.unanswered = Math.max(0, this.unanswered - 1);
    if (this.isBehind) this.showAgain(); // else a paused film could stay on the picture before the last
  }

  /** Before another film: its first picture waits until its size is known, instead of being drawn twice. */
  hold(): void {
    this.hasPicture = false;
    this.isHeld = true;
  }

  release(): void {
    if (!this.isHeld) return;
    this.isHeld = false;
    this.showAgain();
  }

  resize(size: Size): void {
    this.pictures.resize(size);
    this.showAgain();
  }

  /** Without a film there is only black, which nobody needs. */
  private showAgain(): void {
    if (this.hasPicture && !this.isHeld) this.send();
  }

  private send(): boolean {
    this.isBehind = this.unanswered >= PICTURES_KEPT;
    if (!this.page || this.isBehind) return false;
    const { width, height, dueMs, pixels } = this.pictures.draw();
    const header = Buffer.alloc(16);
    header.writeUInt32LE(width, 0);
    header.writeUInt32LE(height, 4);
    header.writeDoubleLE(dueMs, 8);
    this.page.write(header);
    this.page.write(pixels);
    this.unanswered++;
    return true;
  }
}
