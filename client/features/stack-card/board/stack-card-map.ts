import { Component, type Node, type Point, stage, tween } from '#engine';
import type { StackCardLevel } from '#rules/stack-card/levels';
import { minBlockNum, type Ring } from '#rules/stack-card/ring';
import type { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import type { StackCardProp } from '../props/stack-card-prop';
import { figure } from '../ring/figures';
import { coveredOrder } from '../ring/ring-look';
import { RING_SIZE, ringView } from '../ring/ring-view';
import type { StackCardItem } from '../ring/stack-card-item';
import { StackCardClickSpoonEvent, StackCardPlayIdleEvent, stackCardMapCfg } from '../stack-card-config';
import type { StackCardCollection } from './stack-card-collection';
import type { StackCardMapBowl } from './stack-card-map-bowl';

export const contentWidth = 750;

/** The pool on the screen. It lays out the rings, and tells them and the spoon what happens in the game. */
export class StackCardMap extends Component {
  /** The parents of the covered rings, and above them of the free ones. Their origin is the upper left corner. */
  blockArea!: Node;
  blockArea2!: Node;
  stackCardCollection!: StackCardCollection;
  stackCardProp!: StackCardProp;
  /** After a level, a copy of the first node slides out. The second node is the copy's parent. */
  checkerboardBox!: Node;
  copyParentNode!: Node;
  spoonBtn!: UiButton;
  mapBowl!: StackCardMapBowl;

  private readonly idNodeMap = new Map<string, StackCardItem>();
  private blockWidth = RING_SIZE;
  /** An invisible figure that sets the beat: whenever its animation ends, all animals bob. */
  private cardSpine: Spine | undefined;

  protected override onLoad(): void {
    this.spoonBtn.onClick(() => StackCardClickSpoonEvent.emit());
  }

  reset(): void {
    this.unscheduleAll();
    this.idNodeMap.clear();
    this.stackCardCollection.reset();
    this.blockArea.destroyChildren();
    this.blockArea2.destroyChildren();
    this.stackCardProp.reset();
  }

  init(level: StackCardLevel): void {
    this.mapBowl.init(level.mapSize);
    this.generateMap(level);
    this.playCatIdle();
    this.stackCardProp.deal.init(level.dealCardCount, level.dealCardCountAD);
    this.stackCardProp.revocation.init(level.revocationCount, level.revocationCountAD);
  }

  setStartCard(ring: Ring): void {
    this.stackCardCollection.setStartCard(ring, stackCardMapCfg.cardScale);
  }

  /** Drops this many rainbow rings into their tray when the pool has slid in. */
  startAct(cardPropCount: number): void {
    this.scheduleOnce(() => this.stackCardProp.deal.startAct(cardPropCount), 1.5);
  }

  gameStartAfter(free: readonly Ring[]): void {
    for (const view of this.viewsOf(free)) view.gameStartAfter();
    this.stackCardCollection.current?.gameStartAfter();
    for (const view of this.idNodeMap.values()) view.gameStart();
  }

  getView(id: string): StackCardItem | undefined {
    return this.idNodeMap.get(id);
  }

  getItemPos({ rolNum, rowNum }: Ring): Point {
    const at = (units: number) => (units / minBlockNum + 0.5) * this.blockWidth;
    return { x: at(rolNum), y: -at(rowNum) };
  }

  takeCard(ring: Ring): void {
    const view = this.getView(ring.cardId);
    if (!view) return;
    view.takeCard();
    this.stackCardCollection.takeCard(ring, view);
  }

  useDealProp(ring: Ring): void {
    this.stackCardCollection.useCardProp(ring, this.stackCardProp.useCardProp(ring));
  }

  useRevocationProp(ring: Ring): void {
    this.stackCardCollection.useRevocationProp(ring, this.getItemPos(ring));
  }

  /** Animals that fit raise a paw, and the others lower theirs. The spoon's animal raises its paw if any fits. */
  prompt(way: 'immediatelyPrompt' | 'clickSpoonPrompt', fitting: readonly Ring[], others: readonly Ring[]): void {
    for (const view of this.viewsOf(fitting)) view[way]();
    this.stackCardCollection.current?.[fitting.length > 0 ? way : 'irreducible']();
    for (const view of this.viewsOf(others)) view.irreducible();
  }

  /** The shuffle runs over the pool row by row, from left to right. */
  useRandomProp(rings: readonly Ring[]): void {
    const sorted = [...rings].sort((one, other) => one.rowNum - other.rowNum || one.rolNum - other.rolNum);
    for (const [index, ring] of sorted.entries()) this.getView(ring.cardId)?.useRandomProp(ring, index, sorted.length);
  }

  useReviveProp(rings: readonly Ring[]): void {
    for (const ring of rings) this.getView(ring.cardId)?.useReviveProp(ring);
    this.stackCardCollection.current?.cancelOver();
  }

  guideAddCard(ids: readonly string[], animal: number): void {
    for (const id of ids) this.getView(id)?.openCardType();
    this.stackCardCollection.openCardType(animal);
  }

  overAnim(rings: readonly Ring[]): void {
    const views = this.viewsOf(rings);
    if (views.length === 0) return;
    for (const view of views) view.overAnim();
    this.scheduleOnce(() => {
      for (const view of [...views, this.stackCardCollection.current]) view?.overAnim2();
    }, 0.6);
  }

  /** A copy of the pool leaves to the left, while the real one is made ready for the next level. */
  nextAnim(): void {
    const copy = this.copyParentNode.addChild(this.checkerboardBox.clone());
    tween(copy)
      .to(1, { x: -(contentWidth + stage.visible.width) / 2 }, { easing: 'quartOut' })
      .call(() => copy.destroy())
      .start();
  }

  private generateMap({ widthNum, levelData }: StackCardLevel): void {
    this.blockWidth = contentWidth / widthNum;
    const scale = this.blockWidth / RING_SIZE;
    stackCardMapCfg.setCardScale(scale);
    for (const ring of Object.values(levelData).flat()) {
      const fields = { name: ring.cardId, zIndex: coveredOrder(ring), scale, ...this.getItemPos(ring) };
      const view = ringView(this.blockArea, fields);
      view.init(ring, { parentNode: this.blockArea, parentNode2: this.blockArea2 });
      this.idNodeMap.set(ring.cardId, view);
    }
  }

  private playCatIdle(): void {
    this.cardSpine ??= figure(this.node, 'animal', { name: 'metronome' });
    this.cardSpine.spine.poseEvery = Number.POSITIVE_INFINITY;
    this.cardSpine.play('Ani/Idle', 1, () => {
      StackCardPlayIdleEvent.emit();
      this.playCatIdle();
    });
  }

  private viewsOf(rings: readonly Ring[]): StackCardItem[] {
    return rings.flatMap(({ cardId }) => this.getView(cardId) ?? []);
  }
}
