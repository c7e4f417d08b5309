/** A member of a crew, as a room or a record has them. */
export interface Contributor {
  userID: string;
  contribution: number;
}

export const totalOf = (crew: readonly Contributor[] = []): number =>
  crew.reduce((sum, { contribution }) => sum + contribution, 0);

/** Cuts a score into turns of about the same size, differently each time. Entries of `out` beyond them stay. */
export function splitIntegerIntoParts(total: number, count: number, out: number[] = []): number[] {
  const base = Math.floor(total / count);
  for (let turn = 0; turn < count; turn++) out[turn] = base;
  out[0]! += total - count * base;
  for (let turn = 0; turn < count; turn++) {
    const moved = Math.floor((Math.random() * base) / 3);
    out[turn]! -= moved;
    out[(turn + 1) % count]! += moved;
  }
  return out;
}

/** By seat: what each member has gained since the record, or all that they have without one. */
export const contributionsSince = (crew: readonly Contributor[], recorded: readonly Contributor[] = []): number[] =>
  crew.map(
    ({ userID, contribution }) => contribution - (recorded.find((each) => each.userID === userID)?.contribution ?? 0),
  );

/** Shares an amount among the seats, as evenly as `remain` allows, and takes each share from what remains there. */
export function calcPlayersContribution(amount: number, remain: number[]): number[] {
  const shares = remain.map(() => 0);
  const seats = remain.flatMap((left, seat) => (left === 0 ? [] : seat)).reverse();
  const base = Math.floor(amount / seats.length);
  let carry = amount - base * seats.length;
  const give = (seat: number, share: number): void => {
    shares[seat]! += share;
    remain[seat]! -= share;
  };
  for (const seat of seats) {
    const share = remain[seat]! >= base + carry ? base + carry : Math.min(base, remain[seat]!);
    give(seat, share);
    carry += base - share;
  }
  for (const seat of seats) {
    const share = Math.min(carry, remain[seat]!);
    give(seat, share);
    carry -= share;
  }
  return shares;
}

/** How much each flying item is worth, with `most` items at most. The last one takes the rest. */
export function scoreItemsOf(amount: number, most: number): number[] {
  const count = Math.min(amount, most);
  const worth = Math.floor(amount / count);
  return Array.from({ length: count }, (_, item) => (item < count - 1 ? worth : amount - worth * (count - 1)));
}
