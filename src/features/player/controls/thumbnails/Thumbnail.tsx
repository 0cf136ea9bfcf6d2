import { useLayoutEffect, useRef } from 'react';
import type { Thumbnails } from './Thumbnails';

export function Thumbnail({ thumbnails, seconds }: { thumbnails: Thumbnails; seconds: number }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useLayoutEffect(() => {
    canvas.current!.hidden = !thumbnails.draw(canvas.current!, seconds);
  }); // with all news
  return <canvas ref={canvas} {...thumbnails.size} />;
}
