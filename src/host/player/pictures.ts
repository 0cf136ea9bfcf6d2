import koffi from 'koffi';
import type { Size } from '../../platform/Player';
import { mpv, type Pointer, renderer, scaler } from './libmpv';
import { createWakeUp, type WakeUp } from './wakeUp';

const PARAM = {
  end: 0,
  api: 1,
  nextFrame: 11,
  waitForTargetTime: 12,
  skip: 13,
  size: 17,
  format: 18,
  stride: 19,
  pixels: 20,
};
const NEW_PICTURE = 1;
const REDRAW = 2n;
// The chroma of most films has half the picture's size. libmpv's quick conversion doubles its pixels, so taking every
// second one gives the original back, and is the cheapest way too.
const SWS_POINT = 16;

/** Planes Y, U and V one after the other (I420); `dueMs` is the wall-clock time at which it belongs on the screen. */
export type Picture = Size & { dueMs: number; pixels: Buffer };
/** So many pictures keep their memory to themselves; the next one takes that of the oldest. */
export const PICTURES_KEPT = 3;

/** Draws what libmpv shows into memory, in the size of the view. */
export class Pictures {
  private readonly context: Pointer;
  private readonly blocks = new Blocks();
  private canvas: Canvas;
  private readonly wakeUp: WakeUp;

  /** `onPicture` is called when there is a new one, and has to call either `draw` or `skip`. */
  constructor(
    private readonly player: Pointer,
    size: Size,
    onPicture: () => void,
  ) {
    const context: (Pointer | null)[] = [null];
    const code = renderer.create(context, player, [param(PARAM.api, text('sw')), END]);
    if (code < 0) throw new Error(`render context: ${mpv.errorText(code)}`);
    this.context = context[0]!;
    this.canvas = createCanvas(size, this.blocks);
    this.wakeUp = createWakeUp(() => {
      if (Number(renderer.update(this.context)) & NEW_PICTURE) onPicture();
    });
    renderer.setUpdate(this.context, this.wakeUp.callback, this.wakeUp.argument);
  }

  resize(size: Size): void {
    this.canvas.free();
    this.canvas = createCanvas(size, this.blocks);
  }

  /** Draws the new picture, or the last one again when there is none. */
  draw(): Picture {
    const { width, height, params, convert } = this.canvas;
    const dueMs = this.dueMs();
    renderer.render(this.context, params);
    return { width, height, dueMs, pixels: convert() };
  }

  /** Tells libmpv that the picture was taken, without the work of drawing it. */
  skip(): void {
    renderer.render(this.context, [param(PARAM.skip, integers(1)), NO_WAIT, END]);
  }

  free(): void {
    renderer.free(this.context);
    this.wakeUp.close();
    this.canvas.free();
  }

  private dueMs(): number {
    const info = Buffer.alloc(16);
    renderer.info(this.context, { type: PARAM.nextFrame, data: info });
    const target = info.readBigInt64LE(8);
    const now = Date.now();
    if (target === 0n || info.readBigUInt64LE(0) & REDRAW) return now;
    return now + (Number(target) - Number(mpv.timeMicroseconds(this.player))) / 1000;
  }
}

type Canvas = ReturnType<typeof createCanvas>;

/**
 * Memory that stays from one size to the next. It's written to at once, as the system takes far longer to provide it than
 * a picture to fill it, and the first picture is in a hurry.
 */
class Blocks {
  private drawn: Buffer = Buffer.alloc(0);
  private readonly kept: Buffer[] = Array.from({ length: PICTURES_KEPT }, () => Buffer.alloc(0));
  private last = 0;

  forDrawing(bytes: number): Buffer {
    if (this.drawn.length < bytes) this.drawn = alignedBuffer(bytes);
    return this.drawn.subarray(0, bytes);
  }

  /** In turns, so that the latest pictures are whole until they have been sent. */
  forNext(bytes: number): Buffer {
    this.last = (this.last + 1) % PICTURES_KEPT;
    return this.at(this.last, bytes);
  }

  prepare(bytes: number): void {
    for (let index = 0; index < PICTURES_KEPT; index++) this.at(index, bytes);
  }

  private at(index: number, bytes: number): Buffer {
    if (this.kept[index]!.length < bytes) this.kept[index] = alignedBuffer(bytes);
    return this.kept[index]!.subarray(0, bytes);
  }
}

/** Turns what libmpv draws into what the page gets. */
function createCanvas({ width, height }: Size, blocks: Blocks) {
  // libmpv copies the whole picture once more unless its lines begin at multiples of 64 bytes.
  const stride = Math.ceil((width * 4) / 64) * 64;
  const drawn = blocks.forDrawing(stride * height);
  const bytes = (width * height * 3) / 2;
  blocks.prepare(bytes);
  const params = [
    param(PARAM.size, integers(width, height)),
    param(PARAM.format, text('rgb0')),
    param(PARAM.stride, pointers(BigInt(stride))),
    param(PARAM.pixels, drawn),
    NO_WAIT,
    END,
  ];

  const formats = { from: scaler.pixelFormat('rgb0'), to: scaler.pixelFormat('yuv420p') };
  const converter: Pointer = scaler.create(
    width,
    height,
    formats.from,
    width,
    height,
    formats.to,
    SWS_POINT,
    null,
    null,
    null,
  );
  const source = pointers(koffi.address(drawn));
  const sourceStrides = integers(stride);
  const strides = integers(width, width / 2, width / 2);
  return {
    width,
    height,
    params,
    convert(): Buffer {
      const pixels = blocks.forNext(bytes);
      const start = koffi.address(pixels);
      const planes = pointers(start, start + BigInt(width * height), start + BigInt((width * height * 5) / 4));
      scaler.scale(converter, source, sourceStrides, 0, height, planes, strides);
      return pixels;
    },
    free: () => scaler.free(converter),
  };
}

type Param = { type: number; data: Buffer | null };
const param = (type: number, data: Buffer | null): Param => ({ type, data });
const END = param(PARAM.end, null);
// libmpv hands a picture over some time before it is due. That time is what the way to the screen needs.
const NO_WAIT = param(PARAM.waitForTargetTime, integers(0));

function text(content: string): Buffer {
  return Buffer.from(`${content}\0`);
}

function integers(...values: number[]): Buffer {
  return Buffer.from(Int32Array.from([...values, 0, 0, 0, 0].slice(0, 4)).buffer);
}

function pointers(...values: Pointer[]): Buffer {
  return Buffer.from(BigUint64Array.from([...values, 0n, 0n, 0n, 0n].slice(0, 4)).buffer);
}

function alignedBuffer(bytes: number): Buffer {
  const block = Buffer.allocUnsafeSlow(bytes + 64).fill(0);
  const skip = Number(-koffi.address(block) & 63n);
  return block.subarray(skip, skip + bytes);
}
