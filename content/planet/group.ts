/*
 * Draws a decorative square of dots with three corner eyes; `scatter` depends only on its numbers,
 * so each call gives the same picture.
 */
import { box, colours, outlined } from '../drawing';
import { at } from '../mascot/pen';
import { many, scatter } from './pen';

const { ink, white } = colours;

/** What looks like a code to scan, 72 wide around 0, 0. */
export function qrCode(): string {
  const eye = (x: number, y: number) =>
    box(x, y, 20, 20, 4, outlined(white, 4)) + box(x + 6, y + 6, 8, 8, 2, `fill="${ink}"`);
  const dots = many(49, (index) => {
    const [column, line] = [index % 7, Math.floor(index / 7)];
    const isInEye = (column < 3 || column > 3) && (line < 3 || (line > 3 && column < 3));
    return isInEye || scatter(index, 2) < 0.38 ? '' : box(column * 8 - 28, line * 8 - 28, 7.4, 7.4, 2, `fill="${ink}"`);
  });
  return (
    box(-34, -34, 68, 68, 10, outlined(white, 3)) + at(0, 0, eye(-26, -26) + eye(6, -26) + eye(-26, 6) + dots, 0, 0.94)
  );
}
