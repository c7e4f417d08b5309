/*
 * Works out the height of each row and the width of the longest one first, since the canvas needs
 * its size at the start, then paints from the top down.
 */
import { type Canvas, createCanvas } from '@napi-rs/canvas';

export interface Figure {
  caption: string;
  /** Missing when the scene didn't open. */
  picture?: Canvas;
}

const GAP = 10;
const CAPTION = 30;

/** Rows of pictures, all of one width, each beneath its caption. */
export function contactSheet(rows: Figure[][], width: number): Canvas {
  // At width 300, a picture of 750 by 1500 becomes 600 high. A missing one takes a square.
  const heightOf = ({ picture }: Figure) => (picture ? Math.round((picture.height * width) / picture.width) : width);
  const heights = rows.map((row) => CAPTION + Math.max(...row.map(heightOf)));
  const across = Math.max(...rows.map((row) => row.length));
  // Two columns of 300 need 10 + 2 * 310 = 630.
  const sheet = createCanvas(
    GAP + across * (width + GAP),
    heights.reduce((sum, height) => sum + height, GAP),
  );
  const pen = sheet.getContext('2d');
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, sheet.width, sheet.height);
  Object.assign(pen, { fillStyle: '#000', font: '18px sans-serif, game', imageSmoothingQuality: 'high' });
  let top = 0;
  for (const [place, row] of rows.entries()) {
    for (const [column, figure] of row.entries()) {
      const left = GAP + column * (width + GAP);
      // The last argument squeezes a long caption, which would otherwise run into the next column.
      pen.fillText(figure.caption, left, top + CAPTION - 8, width);
      if (figure.picture) pen.drawImage(figure.picture, left, top + CAPTION, width, heightOf(figure));
      else pen.fillText('does not open', left, top + 3 * CAPTION);
    }
    top += heights[place]!;
  }
  return sheet;
}
