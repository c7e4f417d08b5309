import { type Brush, Painting } from './painting';
import { fontOf, type Piece, type Typeset } from './typeset';

/** Room around the letters for their outlines, and for what reaches out of its line. */
export const MARGIN = 12;
/** A letter's middle is this far above its foot, in relation to its size. */
const RISE = 0.37;
const LARGEST = 4096;

export type Align = 'left' | 'centre' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

/** A text on a texture, with a margin all round. Labels that look alike share one. */
export interface Lettering {
  key: string;
  painting: Painting;
  users: number;
}

const all = new Map<string, Lettering>();

/** The lettering of a set text. `last` is what its label showed until now: it is let go, or painted over. */
export function letter(set: Typeset, align: Align, tint: number, sharpness: number, last: Lettering | null): Lettering {
  const key = keyOf(set, align, tint, sharpness);
  if (last?.key === key) return last;
  const known = all.get(key);
  if (known) {
    known.users++;
    release(last);
    return known;
  }
  const width = set.width + 2 * MARGIN;
  const height = set.height + 2 * MARGIN;
  const paint = (brush: Brush): void => paintLines(brush, set, align, tint);
  let lettering = last;
  if (lettering?.users === 1 && lettering.painting.repaint(width, height, paint)) all.delete(lettering.key);
  else {
    release(last);
    const pixels = Math.min(sharpness, LARGEST / width, LARGEST / height);
    lettering = { key, users: 1, painting: new Painting(width, height, pixels, paint) };
  }
  lettering.key = key;
  all.set(key, lettering);
  return lettering;
}

/** A label no longer shows it. */
export function release(lettering: Lettering | null): void {
  if (!lettering || --lettering.users > 0) return;
  all.delete(lettering.key);
  lettering.painting.free();
}

/** Everything that makes a difference to the pixels. */
function keyOf({ lines }: Typeset, align: Align, tint: number, sharpness: number): string {
  const pieces = lines.map((line) =>
    line.pieces.map(({ run, text }) => [text, run.size, run.bold, run.colour, run.outline]),
  );
  return JSON.stringify([pieces, lines.map(({ height }) => height), align, tint, sharpness]);
}

function paintLines(brush: Brush, set: Typeset, align: Align, tint: number): void {
  const colour = (rgb: number): string => `#${rgb.toString(16).padStart(6, '0')}`;
  const each = (paint: (piece: Piece, x: number, y: number) => void): void => {
    let top = MARGIN;
    for (const { pieces, width, height } of set.lines) {
      const left = MARGIN + offset(align, set.width - width);
      const foot = top + height / 2 + RISE * Math.max(...pieces.map(({ run }) => run.size));
      for (const piece of pieces) {
        brush.font = fontOf(piece.run);
        paint(piece, left + piece.x, foot);
      }
      top += height;
    }
  };
  brush.lineJoin = 'round';
  // All outlines first: none may cover its neighbour's letters.
  each(({ run: { outline }, text }, x, y) => {
    if (!outline) return;
    brush.lineWidth = outline.width;
    brush.strokeStyle = colour(outline.colour);
    brush.strokeText(text, x, y);
  });
  each(({ run, text }, x, y) => {
    brush.fillStyle = colour(run.colour ?? tint);
    brush.fillText(text, x, y);
  });
}

/** How far a thing is from the left or upper edge of a room that leaves so much free. */
export function offset(align: Align | VerticalAlign, free: number): number {
  if (align === 'left' || align === 'top') return 0;
  return align === 'right' || align === 'bottom' ? free : free / 2;
}
