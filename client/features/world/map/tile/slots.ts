import type { Slot } from '../mibo/mibo-move-mibo';

/** The drawing order of the six places around a clearing, from the right and clockwise. */
const ORDERS = [3, 7, 8, 6, 1, 0];
/** Mibos stand a little below the middle, so that their bodies are in it. */
const DOWN = 40;

export const SLOTS = ORDERS.length;
/** The player's own place. */
export const MIDDLE: Slot = { pos: { x: 0, y: -DOWN }, zIndex: 4 };

export function slotOf(index: number, ringWidth: number): Slot {
  const [radius, angle] = [(ringWidth / 2) * 0.6, 2 * Math.PI * (1 - index / SLOTS)];
  return { pos: { x: radius * Math.cos(angle), y: radius * Math.sin(angle) - DOWN }, zIndex: ORDERS[index]! };
}

/** A new list of free slots. Mibos take them from its end. */
export const allSlots = (): number[] => ORDERS.map((_, index) => SLOTS - 1 - index);
