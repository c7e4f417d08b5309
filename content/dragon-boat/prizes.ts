import { box, colours, type Drawing, disc, outlined } from '../drawing';
import { riceDumpling } from '../items/drawings';
import { at, curve, INK, light, oval, patch, scallops, shape } from '../mascot/pen';
import { lotusLeaf } from './lagoon';

const { coral, coralEdge, sun, sunEdge, cream } = colours;

/** In a box of 100 units. */
export const zongzi = riceDumpling('#8FD07A', '#5FA95A', INK);

/** Zongzi in rows, the lowest first, that stand on 0, 0. */
export function heap(rows: readonly number[], size: number): string {
  const row = (count: number, level: number) =>
    Array.from({ length: count }, (_, place) =>
      at((place - (count - 1) / 2) * size * 0.72 - size / 2, -size * (0.88 + level * 0.5), zongzi, 0, size / 100),
    ).join('');
  return rows.map(row).reverse().join('');
}

/** The zongzi that a place in the race wins, on a leaf. */
export const marker = (rows: readonly number[]): Drawing => ({
  width: 190,
  height: 170,
  svg: at(
    95,
    132,
    patch(oval(0, -44, 84), '#FFF3C4', 0.45) + lotusLeaf(1.95) + at(0, 8, heap(rows, rows.length > 1 ? 66 : 84)),
  ),
});

export const basket = (rows: readonly number[]): Drawing => ({
  width: 220,
  height: 190,
  svg: at(110, 150, at(0, 6, lotusLeaf(2.3)) + at(0, 12, heap(rows, 58))),
});

/** A ticket with an armchair on it, 100 × 72. */
export const voucher =
  shape('M4,6H96V26a10,10 0 0 0 0,20V66H4V46a10,10 0 0 0 0,-20z', sun, 4) +
  box(20, 14, 60, 44, 8, `fill="${cream}"`) +
  box(36, 19, 28, 24, 9, outlined(coral, 3)) +
  shape('M30,34a5,5 0 0 1 9,0V39H61V34a5,5 0 0 1 9,0V50H30z', coralEdge, 3) +
  curve('M36,50v4M64,50v4', INK, 3);

/** The box that collects vouchers, standing on 0, 0. */
export const chest = {
  body:
    box(-70, -92, 140, 92, 14, outlined(coral)) +
    curve(`M-56,-22${'a8,8 0 0 0 16,0'.repeat(7)}`, coralEdge, 3) +
    at(-32, -76, voucher, 0, 0.64),
  lid:
    box(-80, -122, 160, 36, 13, outlined(sun)) +
    curve('M-62,-111H-40', light(sun, 0.6), 5) +
    box(-28, -110, 56, 9, 4, `fill="${INK}"`) +
    shape(scallops(58, -124, 13, 13, 6), '#FFB3C7', 3.5) +
    disc(58, -124, 5, `fill="${sunEdge}"`),
};
