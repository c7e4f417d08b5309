import type { Point } from '#engine';

/** Where the four tables stand, seen from the middle of the garden. */
export const TABLES: readonly Point[] = [
  { x: -188, y: 200 },
  { x: 188, y: 200 },
  { x: -188, y: -282 },
  { x: 188, y: -282 },
];

/** The six seats, seen from their table. Seats that hide little of the table are taken first. */
export const SEATS: readonly Point[] = [
  { x: -52, y: 98 },
  { x: 52, y: 98 },
  { x: -134, y: 10 },
  { x: 134, y: 10 },
  { x: -80, y: -86 },
  { x: 80, y: -86 },
];

/** Where a seat is; tables and seats count from 1. Undefined for a seat that the room doesn't have. */
export function seatAt(tableId: number, seatId: number): Point | undefined {
  const [table, seat] = [TABLES[tableId - 1], SEATS[seatId - 1]];
  return table && seat && { x: table.x + seat.x, y: table.y + seat.y };
}

/** The lowest seat of a table that none of the others holds. */
export function freeSeat(tableId: number, others: readonly { tableId: number; seatId: number }[]): number | undefined {
  const taken = others.filter((other) => other.tableId === tableId).map(({ seatId }) => seatId);
  return SEATS.map((_, index) => index + 1).find((seatId) => !taken.includes(seatId));
}

/** The `zIndex` of what stands at a height: lower on the screen is further in front. */
export const depthAt = (y: number): number => 0 - y;
