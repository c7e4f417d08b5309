import { type Node, tween } from '#engine';
import type { ItemIconData } from '#ui/item/item-icon';
import type { Reward } from '#ui/reward/keepers';

/** Shows the mark of a signed day with a pop, or hides it. */
export function stamp(mark: Node, isOn: boolean): void {
  mark.active = isOn;
  if (isOn) tween(mark).set({ scale: 0 }).to(0.15, { scale: 1.5 }).to(0.05, { scale: 1 }).start();
}

/** The icon's data for a reward. A single thing gets no number. */
export const iconOf = ({ ItemId: id, ItemType: type, ItemCount: count }: Reward): ItemIconData => ({
  id,
  type,
  count: count > 1 ? count : 0,
});

/** Days count from 0. */
export const dayName = (day: number): string => `第${day + 1}天`;

/** The places in rows of these lengths: each with its row, and how many places it lies beside the row's middle. */
export const seatsIn = (rows: readonly number[]) =>
  rows.flatMap((count, row) =>
    Array.from({ length: count }, (_, column) => ({ row, count, aside: column - (count - 1) / 2 })),
  );
