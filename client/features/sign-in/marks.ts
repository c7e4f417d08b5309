import { type Node, tween } from '#engine';
import type { ItemIconData } from '#ui/item/item-icon';
import type { Reward } from '#ui/reward/keepers';

/** Puts the mark of a signed day on, with a pop, or takes it off. */
export function stamp(mark: Node, isOn: boolean): void {
  mark.active = isOn;
  if (isOn) tween(mark).set({ scale: 0 }).to(0.15, { scale: 1.5 }).to(0.05, { scale: 1 }).start();
}

/** A day's reward for an icon. One of a thing needs no number. */
export const iconOf = ({ ItemId: id, ItemType: type, ItemCount: count }: Reward): ItemIconData => ({
  id,
  type,
  count: count > 1 ? count : 0,
});

/** Days count from 0. */
export const dayName = (day: number): string => `第${day + 1}天`;

/** The places of rows that hold so many each: their row, and how many places they lie beside its middle. */
export const seatsIn = (rows: readonly number[]) =>
  rows.flatMap((count, row) =>
    Array.from({ length: count }, (_, column) => ({ row, count, aside: column - (count - 1) / 2 })),
  );
