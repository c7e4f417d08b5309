import { machine } from '#engine';

/** No answer takes longer, in ms. */
const LONGEST_ANSWER = 60_000;

/** The entries of a list that are left when each of the others has taken one equal to it. */
function without(ids: readonly number[], others: readonly number[]): number[] {
  const left = [...ids];
  for (const id of others) if (left.includes(id)) left.splice(left.indexOf(id), 1);
  return left;
}

/** Copies that the server has listed before the player was shown them. Their bag must not count them again. */
export class EarlyCopies {
  /** The cards of the bags that wait for their turn. */
  private inBags: number[] = [];
  private early: number[] = [];
  private listedAt = 0;

  expect(cardIds: readonly number[]): void {
    this.forgetOld();
    this.inBags.push(...cardIds);
  }

  /** The server has listed the collection; `known` is what the client had until then. */
  compare(listed: readonly number[], known: readonly number[] = without(listed, this.inBags)): void {
    this.forgetOld();
    this.early.push(...without(listed, known));
    this.listedAt = machine().date();
  }

  count(cardId: number): number {
    this.forgetOld();
    return this.early.filter((id) => id === cardId).length;
  }

  /** A copy is being shown. */
  take(cardId: number): void {
    this.inBags = without(this.inBags, [cardId]);
    this.early = without(this.early, [cardId]);
  }

  /** What no answer has brought by now was won elsewhere, or its answer is lost. */
  private forgetOld(): void {
    if (machine().date() - this.listedAt < LONGEST_ANSWER) return;
    this.early = without(this.early, without(this.early, this.inBags));
  }
}
