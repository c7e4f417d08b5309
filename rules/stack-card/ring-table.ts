import type { StackCardLevel, Stage } from './levels';
import { RAINBOW, type Ring, StackCardItemConfig, StackCardSource } from './ring';
import { RingPile } from './ring-pile';

/** The start ring has this as column, row and layer, because it lies in none. */
const NOWHERE = 100;

/** The first of those that are listed least often. */
export function findLeastCommonElement(list: readonly number[]): number | undefined {
  const counts = new Map<number, number>();
  for (const each of list) counts.set(each, (counts.get(each) ?? 0) + 1);
  const least = Math.min(...counts.values());
  return list.find((each) => counts.get(each) === least);
}

export const findMaxNumber = (list: readonly number[]): number => Math.max(0, ...list);

/** Pool and spoon without the props: what rings become when they near the surface, and which may be scooped. */
export class RingTable extends RingPile {
  /** Hook: a ring that has just come free may have another animal now. */
  onSwitchAnimals: (id: string) => void = () => {};

  /** The top of the spoon, and all that was put there. */
  protected cardCollection: Ring | undefined;
  protected eraseRecord: Ring[] = [];
  protected takeCardCount = 0;
  /** After a rainbow ring the next freed one helps for sure. */
  protected passWeightSure = false;
  private stages: readonly Stage[] = [];
  private maxCardCount = 0;
  private assignedCount = 0;
  /** The depths that `takeRefreshDisplay` saw last. */
  private readonly oneLayerCardMap = new Map<string, number>();

  /** @param random From 0 up to, but not including, 1. */
  constructor(private readonly random: () => number) {
    super();
  }

  reset(): void {
    this.lay({});
    this.cardCollection = undefined;
    this.eraseRecord = [];
    this.takeCardCount = 0;
    this.passWeightSure = false;
    this.assignedCount = 0;
    this.oneLayerCardMap.clear();
  }

  init(level: StackCardLevel, stages: readonly Stage[]): void {
    if (stages.length === 0) throw new RangeError('A level needs stages to draw its rings from');
    this.stages = stages;
    this.lay(level.levelData);
    this.maxCardCount = this.getCardRemainingCount();
  }

  setStartCard(): Ring {
    const [colour, animal] = this.getTakeScheduleCardType();
    return this.putOnSpoon(
      new StackCardItemConfig('0-0-0', colour, animal, NOWHERE, NOWHERE, NOWHERE, StackCardSource.start),
    );
  }

  getCardCollection(): Ring | undefined {
    return this.cardCollection;
  }

  getTakeCardCount(): number {
    return this.takeCardCount;
  }

  getMaxCardCount(): number {
    return this.maxCardCount;
  }

  /** Gives a ring's depth. One that is near the surface for the first time gets its colour and animal. */
  checkShowSetCardType(ring: Ring): number {
    const depth = this.depthOf(ring);
    const record = this.getCard(ring.cardId);
    if (depth <= 1 && record?.colorType === 0) [record.colorType, record.cardType] = this.getTakeScheduleCardType();
    return depth;
  }

  /** Whether the ring fits the spoon. A tap takes it only if it is free, too. */
  checkIdIsEliminate(id: string): boolean {
    const ring = this.getCard(id);
    return ring !== undefined && this.fitsSpoon(ring);
  }

  /** Whether a ring can be taken, for hints and the end of a level. There a rainbow ring in the pool always fits. */
  judgmentCanTake(ring: Ring): boolean {
    return ring.colorType === RAINBOW || this.fitsSpoon(ring);
  }

  /** The free rings. */
  getTopCardList(): Ring[] {
    return this.getAllCardList().filter((ring) => this.checkShowSetCardType(ring) === 0);
  }

  getShowCardsCollection(): Ring[] {
    return this.cardCollection ? [...this.idMap.values()].filter((ring) => this.isAtHand(ring)) : [];
  }

  computeIsCanTake(): Ring | undefined {
    return this.topDown().find((ring) => this.isAtHand(ring));
  }

  takeCard(id: string): void {
    const ring = this.getCard(id);
    if (!ring) return;
    this.lift(ring);
    this.putOnSpoon(ring);
    this.takeCardCount++;
  }

  /**
   * After a take: if the spoon's colour is the rarest in sight, one ring that has just come free may get its animal.
   */
  takeRefreshDisplay(): void {
    const top = this.cardCollection;
    if (!top) return;
    const scan = this.topDown().map((ring) => ({ ring, depth: this.checkShowSetCardType(ring) }));
    const census = [top, ...scan.flatMap(({ ring, depth }) => (depth === 0 ? ring : []))];
    let isRare = top.colorType !== 0 && findLeastCommonElement(census.map((ring) => ring.colorType)) === top.colorType;
    for (const { ring, depth } of scan) if (depth <= 1 && this.modifyAnimals(ring, depth, isRare)) isRare = false;
  }

  /** For the tutorial: these rings and the spoon's get an animal. */
  guideAddCard(ids: readonly string[], animal: number): void {
    for (const ring of [...ids.map((id) => this.getCard(id)), this.cardCollection]) if (ring) ring.cardType = animal;
  }

  /** A random number from 1 to `most`. */
  getRandomNumber(most: number): number {
    return Math.floor(this.random() * most) + 1;
  }

  getCfgIndex(): number {
    const { stages, assignedCount: count } = this;
    if (count <= stages[0]!.blockCount) return 0;
    if (count >= stages[stages.length - 1]!.blockCount) return stages.length - 1;
    return stages.findIndex(({ blockCount }) => blockCount >= count);
  }

  getColorTypeCardType(index: number): [colour: number, animal: number] {
    const { colorList, cardList } = this.stages[index]!;
    return [this.pick(colorList), this.pick(cardList)];
  }

  getTakeScheduleCardType(): [colour: number, animal: number] {
    this.assignedCount++;
    return this.getColorTypeCardType(this.getCfgIndex());
  }

  protected pick(list: readonly number[]): number {
    return list[this.getRandomNumber(list.length) - 1]!;
  }

  protected putOnSpoon(ring: Ring): Ring {
    this.cardCollection = ring;
    this.eraseRecord.push(ring);
    return ring;
  }

  private fitsSpoon({ colorType, cardType }: Ring): boolean {
    const top = this.cardCollection;
    if (!top || top.colorType === RAINBOW) return true;
    return (colorType !== 0 && colorType === top.colorType) || (cardType !== 0 && cardType === top.cardType);
  }

  private isAtHand(ring: Ring): boolean {
    return this.judgmentCanTake(ring) && this.checkIdIsShow(ring.cardId);
  }

  /** Gives a ring that has just come free its chance to help the player. True when it had this chance. */
  private modifyAnimals(ring: Ring, depth: number, isRare: boolean): boolean {
    const before = this.oneLayerCardMap.get(ring.cardId);
    const tries = before === 1 && depth === 0 && (isRare || this.passWeightSure);
    if (tries) {
      this.switchAnimals(ring, this.cardCollection!);
      this.onSwitchAnimals(ring.cardId);
    }
    if (before !== 0) this.oneLayerCardMap.set(ring.cardId, depth);
    return tries;
  }

  private switchAnimals(ring: Ring, top: Ring): void {
    const chance = this.stages[this.getCfgIndex()]?.passWeight?.[0];
    const helps = this.passWeightSure
      ? ring.colorType !== top.colorType
      : chance !== undefined && chance >= this.getRandomNumber(100);
    if (helps) ring.cardType = top.cardType;
    this.passWeightSure = false;
  }
}
