/*
 * Plays a film in a video element above the canvas. It has no size of its own until the caller
 * gives it a box by `move`, and it stays in the page until `remove`.
 */
import type { Box } from '../geometry';
import type { Film, FilmEvents } from './machine';

/** Lays a silent video element over the canvas. Touches go through it. */
export function openWebFilm(canvas: HTMLCanvasElement, address: string, events: FilmEvents): Film {
  const video = Object.assign(document.createElement('video'), { src: address, muted: true, playsInline: true });
  Object.assign(video.style, { position: 'fixed', objectFit: 'cover', pointerEvents: 'none' });
  video.onended = events.end;
  video.onerror = events.error;
  document.body.append(video);
  return {
    move({ x, y, width, height }: Box) {
      // The box counts from the canvas's corner, but a fixed element from the window's.
      const { left, top } = canvas.getBoundingClientRect();
      Object.assign(video.style, {
        left: `${left + x}px`,
        top: `${top + y}px`,
        width: `${width}px`,
        height: `${height}px`,
      });
    },
    // The browser may refuse to play, or the film may be removed before it starts; the rejected
    // promise would otherwise go unhandled.
    play: () => void video.play().catch(() => {}),
    remove: () => video.remove(),
  };
}
