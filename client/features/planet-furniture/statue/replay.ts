import type { Donation } from '#messages/planet-furniture';

export interface Donor {
  userId: string;
  amount: number;
}

/** The donors since a time, and how much each has given, in the order of their first gifts. */
export function donorsSince(donations: readonly Donation[], time: number): Donor[] {
  const sums = new Map<string, number>();
  const unseen = donations.filter(({ donateTime }) => donateTime > time);
  for (const { userId, donation } of unseen.sort((one, other) => one.donateTime - other.donateTime))
    sums.set(userId, (sums.get(userId) ?? 0) + donation);
  return [...sums].map(([userId, amount]) => ({ userId, amount }));
}

/** A donor's gifts fly as a few coins. These are the coins' values, which add up to the amount. */
export function coinsFor(amount: number): number[] {
  const count = Math.min(10, Math.max(5, Math.floor(amount / 100)));
  const upTo = (coins: number): number => Math.min(amount, coins * Math.ceil(amount / count));
  return Array.from({ length: count }, (_, index) => upTo(index + 1) - upTo(index));
}
