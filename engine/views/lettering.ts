import { type Horizontal, offset } from './alignment';
import { LetterSheet, type Place } from './letter-sheet';
import { fontOf, type Piece, type Typeset } from './typeset';

/** A letter's middle is this far above its foot, in relation to its size. */
const RISE = 0.37;
/** How far letters reach out of their line, in relation to their size. */
const OVERHANG = 0.15;
/** Width and height in pixels that every device allows for a texture. */
const LARGEST = 4080;

/** A painted text. Labels that look alike share one. */
export interface Lettering {
  key: string;
  place: Place;
  /** Its size with the margin, in design units. */
  width: number;
  height: number;
  /** Room around the letters for outlines, and for letters that reach out of their line. */
  margin: number;
  /** Pixels for one design unit. */
  sharpness: number;
  users: number;
}

const all = new Map<string, Lettering>();

/** Paints a text, unless another label shows the same. What this label has shown, `last`, is freed or painted over. */
export function letter(
  set: Typeset,
  align: Horizontal,
  tint: number,
  sharpness: number,
  last: Lettering | null,
): Lettering {
  const key = keyOf(set, align, tint, sharpness);
  if (last?.key === key) return last;
  const known = all.get(key);
  if (known) {
    known.users++;
    release(last);
    return known;
  }
  const margin = marginOf(set);
  const width = set.width + 2 * margin;
  const height = set.height + 2 * margin;
  const scale = Math.min(sharpness, LARGEST / width, LARGEST / height);
  let place = last?.place;
  // A number that counts up is painted in the same place again, so that the batches needn't be built anew.
  if (last?.users === 1 && last.place.width >= width * scale && last.place.height >= height * scale)
    all.delete(last.key);
  else {
    release(last);
    place = LetterSheet.place(width * scale, height * scale);
  }
  const lettering = { key, place: place!, width, height, margin, sharpness: scale, users: 1 };
  all.set(key, lettering);
  paint(lettering, set, align, tint);
  return lettering;
}

/** A label doesn't show this any more. */
export function release(lettering: Lettering | null): void {
  if (!lettering || --lettering.users > 0) return;
  all.delete(lettering.key);
  lettering.place.sheet.giveBack(lettering.place);
}

/** Everything that makes a difference to the pixels. */
function keyOf({ lines }: Typeset, align: Horizontal, tint: number, sharpness: number): string {
  const pieces = lines.map((line) =>
    line.pieces.map(({ run, text }) => [text, run.size, run.bold, run.colour, run.outline]),
  );
  return JSON.stringify([pieces, lines.map(({ height }) => height), align, tint, sharpness]);
}

function marginOf({ lines }: Typeset): number {
  const runs = lines.flatMap(({ pieces }) => pieces.map(({ run }) => run));
  return 1 + Math.max(...runs.map(({ size, outline }) => size * OVERHANG + (outline?.width ?? 0) / 2));
}

export function cssColour(rgb: number): string {
  return `#${rgb.toString(16).padStart(6, '0')}`;
}

function paint({ place, margin, sharpness }: Lettering, set: Typeset, align: Horizontal, tint: number): void {
  const brush = place.sheet.brush(place);
  brush.scale(sharpness, sharpness);
  brush.lineJoin = 'round';
  const each = (draw: (piece: Piece, x: number, y: number) => void): void => {
    let top = margin;
    for (const { pieces, width, height } of set.lines) {
      const left = margin + offset(align, set.width - width);
      const foot = top + height / 2 + RISE * Math.max(...pieces.map(({ run }) => run.size));
      // The letters stand on a whole pixel. Otherwise their lower edges blur.
      const ground = Math.round(foot * sharpness) / sharpness;
      for (const piece of pieces) {
        brush.font = fontOf(piece.run);
        draw(piece, left + piece.x, ground);
      }
      top += height;
    }
  };
  // All outlines come first, so that none covers the letters of a neighbour.
  each(({ run: { outline }, text }, x, y) => {
    if (!outline) return;
    brush.lineWidth = outline.width;
    brush.strokeStyle = cssColour(outline.colour);
    brush.strokeText(text, x, y);
  });
  each(({ run, text }, x, y) => {
    brush.fillStyle = cssColour(run.colour ?? tint);
    brush.fillText(text, x, y);
  });
}
