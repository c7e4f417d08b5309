import type { StackCardLevel, Stage } from './levels';
import { areNeighbours, RAINBOW, type Ring, StackCardItemConfig, StackCardPropType, StackCardSource } from './ring';
import { findMaxNumber, RingTable } from './ring-table';

const { deal, revocation, revive } = StackCardPropType;

/** What a level still allows: one refill of each prop, and one revive. */
export class Allowances {
  private propResidualCount: Record<number, number> = {};

  reset(): void {
    this.propResidualCount = { [deal]: 1, [revocation]: 1, [revive]: 1 };
  }

  getResidualCount(type: StackCardPropType): number {
    return this.propResidualCount[type] ?? 0;
  }

  expendResidualCount(type: StackCardPropType): void {
    this.propResidualCount[type] = Math.max(0, this.getResidualCount(type) - 1);
  }
}

/** How many of a prop the player has, has used, and may have in a level at most. */
class Stock {
  used = 0;
  readonly most: number;

  constructor(
    public left = 0,
    refill = 0,
  ) {
    this.most = left + refill;
  }

  use(): void {
    this.left--;
    this.used++;
  }
}

export const getCoveringRelation = (rings: readonly Ring[], ring: Ring): Ring[] =>
  rings.filter((other) => other !== ring && areNeighbours(other, ring));

/** The rules of the game in which animals are scooped out of a pool. Callers check a prop before they use it. */
export class StackCardGameMgr extends RingTable {
  private deals = new Stock();
  private revocations = new Stock();
  private revives = new Stock(1);

  constructor(
    random: () => number,
    private readonly allowances = new Allowances(),
  ) {
    super(random);
  }

  override reset(): void {
    super.reset();
    this.deals = new Stock();
    this.revocations = new Stock();
    this.revives = new Stock(1);
    this.allowances.reset();
  }

  override init(level: StackCardLevel, stages: readonly Stage[]): void {
    super.init(level, stages);
    this.deals = new Stock(level.dealCardCount, level.dealCardCountAD);
    this.revocations = new Stock(level.revocationCount, level.revocationCountAD);
  }

  getDealPropCount(): number {
    return this.deals.left;
  }

  getRevocationPropCount(): number {
    return this.revocations.left;
  }

  getRevivePropCount(): number {
    return this.revives.left;
  }

  get propUseDealCardCount(): number {
    return this.deals.used;
  }

  get propUseRevocationCount(): number {
    return this.revocations.used;
  }

  get propUseReviveCount(): number {
    return this.revives.used;
  }

  checkIsUseProp(type: StackCardPropType): boolean {
    const stock = type === deal ? this.deals : type === revocation ? this.revocations : undefined;
    return this.cardCollection !== undefined && (stock?.left ?? 0) > 0;
  }

  /** A rainbow ring is on top of the spoon. */
  checkContinuousDealCardProp(): boolean {
    return this.cardCollection?.source === StackCardSource.dealProp;
  }

  checkIsUseRandomProp(): boolean {
    return this.cardCollection !== undefined && !this.checkContinuousDealCardProp();
  }

  useDealCardProp(): Ring {
    const id = `Prop-${this.deals.most - this.deals.left}`;
    this.deals.use();
    this.passWeightSure = true;
    return this.putOnSpoon(new StackCardItemConfig(id, RAINBOW, 0, 0, 0, 0, StackCardSource.dealProp));
  }

  obtainDealProp(): void {
    this.refill(this.deals, deal, 3);
  }

  obtainRevocationProp(): void {
    this.refill(this.revocations, revocation, 1);
  }

  /** Gives the spoon's colour to the free ring with the most neighbours, and to them. Returns all rings in sight. */
  useRandomProp(): Ring[] {
    const top = this.cardCollection!;
    const near = this.topDown().filter((ring) => this.checkShowSetCardType(ring) <= 1);
    const free = near.filter((ring) => this.depthOf(ring) === 0);
    const candidates = [...free, ...near.filter((ring) => !free.includes(ring))];
    const colours = [...new Set([top, ...near].map((ring) => ring.colorType))];
    const animals = [...new Set(near.map((ring) => ring.cardType))];
    const counts = free.map((ring) => getCoveringRelation(candidates, ring).length);
    const anchor = free[counts.lastIndexOf(findMaxNumber(counts))];
    for (const ring of candidates) {
      if (anchor && areNeighbours(ring, anchor)) ring.colorType = top.colorType;
      else [ring.colorType, ring.cardType] = [this.pick(colours), this.pick(animals)];
    }
    this.revocations.use();
    return candidates;
  }

  /** Gives the spoon's colour to all rings that have one, and returns them. Returns nothing when no revive is left. */
  useReviveProp(): Ring[] | undefined {
    if (this.revives.left <= 0) return undefined;
    this.revives.use();
    this.allowances.expendResidualCount(revive);
    const rings = this.getAllCardList().filter(({ colorType }) => colorType !== 0);
    for (const ring of rings) ring.colorType = this.cardCollection!.colorType;
    return rings;
  }

  /** The undo: a ring that was scooped goes back into the pool. */
  useRevocationCard(): Ring | undefined {
    if (this.cardCollection?.source !== StackCardSource.default) return undefined;
    const ring = this.cardCollection.clone();
    this.putBack(ring);
    this.eraseRecord.pop();
    this.cardCollection = this.eraseRecord[this.eraseRecord.length - 1];
    this.takeCardCount--;
    this.revocations.use();
    return ring;
  }

  private refill(stock: Stock, type: StackCardPropType, count: number): void {
    if (stock.used >= stock.most) return;
    stock.left += count;
    this.allowances.expendResidualCount(type);
  }
}
