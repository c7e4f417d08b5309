import { rnd } from '#core/random';
import { Component, Emitter, type Node, type Point, type Size, stopTweens, type Touch, tween } from '#engine';
import type { WorldNodeData } from '#messages/world';
import { XorShift } from '#rules/xor-shift';
import { AchieveTitleType } from '#schema/world';
import { showPicture } from '#ui/loaded-picture';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { TileEffects } from '../../effects/tile-effects';
import { BgW, CalcItemKey, initRandom, placeOf, ringOffset, type TileCoord } from '../cells';
import type { MagpieBridge } from './magpie-bridge';
import type { Patch } from './patch';
import type { TitleRing } from './title-ring';

export const Click = 'MoveItemBg.Click';

/** The lower half of a tile: its field of the quilt, and the clearing in it with what titles put there. */
export class MiboMoveItemBg extends Component {
  readonly events = new Emitter<{ [Click]: [WorldNodeData] }>();
  blockBg!: Patch;
  /** The pond, where nobody can walk. */
  lockBg!: Node;
  /** The clearing. While the tile is in use it lies in the layer, above all fields. */
  itemBg!: Node;
  normalBg!: Node;
  giftBg!: Node;
  /** The halo of the player's own gift. */
  giftMask!: Node;
  /** A tuft to copy, with a child for each of its two looks. */
  glass!: Node;
  titleRing!: TitleRing;
  bridge!: MagpieBridge;
  effects!: TileEffects;
  paintMask!: Node;
  paintBg!: Node;
  paintImg!: Node;
  /** Hook: finds the tile for which a touch is meant. Large clearings reach over their neighbours. */
  meantAt: (point: Point) => MiboMoveItemBg | undefined = () => this;

  data!: WorldNodeData;
  /** The landform that is shown, or 0. */
  landform = 0;
  private tufts: Node[] = [];
  private hasGift = false;
  private isMyGift = false;
  private count = 0;

  get starRing(): Node {
    return this.titleRing.starRing;
  }

  get coord(): TileCoord {
    return this.data.nodeCoord!;
  }

  /** Prepares a pooled node that is in its place. `achieveBg` is a landform that replaces the area's, or 0. */
  init(size: Size, mapNode: WorldNodeData, layer: Node, achieveBg: number): void {
    const { node, itemBg } = this;
    const { province, discovery } = mapNode;
    this.data = mapNode;
    layer.addChild(node);
    layer.addChild(itemBg);
    for (const each of [node, this.lockBg]) each.setSize(size.width, size.height);
    this.blockBg.fit(size);
    this.titleRing.reset();
    this.landform = 0;
    this.count = 0;
    this.isMyGift = false;
    this.showGift(false);
    this.lockBg.active = province === 0;
    const offset = discovery ? { x: 0, y: 0 } : ringOffset(this.coord, size);
    itemBg.setPosition(node.x + offset.x, node.y + offset.y);
    itemBg.set({ name: `ring_${CalcItemKey(this.coord)}`, active: province > 0 && !discovery });
    this.layTufts(size);
    this.updateBg(achieveBg);
  }

  clear(): void {
    for (const tuft of this.tufts.splice(0)) tuft.destroy();
    this.effects.drop();
    this.bridge.drop();
    this.titleRing.reset();
    stopTweens(this.itemBg);
    this.node.addChild(this.itemBg).setSize(BgW, BgW);
    void showPicture(this.normalBg, '');
  }

  updateBg(achieveBg: number): void {
    const { province } = this.data;
    const landform = achieveBg || (MiboWorldDataManager.instance.getMapAreaMap(province)?.landforms ?? 0);
    this.blockBg.show(this.coord, province > 0 ? landform : 0);
    if (landform === this.landform) return;
    this.landform = landform;
    void showPicture(this.normalBg, province > 0 && landform > 0 ? `mibo-move/bg/circle_${landform}` : '');
  }

  initRandom(coord: TileCoord): XorShift {
    return initRandom(coord);
  }

  /** The place of the clearing. Everything on the tile stands there. */
  getBlockPos(): Point {
    return placeOf(this.itemBg);
  }

  /** Whether a point of the layer is in the clearing's square. */
  checkTouched({ x, y }: Point): boolean {
    const ring = this.itemBg;
    return this.data.province > 0 && Math.max(Math.abs(x - ring.x), Math.abs(y - ring.y)) <= ring.width / 2;
  }

  setGift(hasGift: boolean): void {
    if (hasGift === this.hasGift) this.stopPulse();
    else this.showGift(hasGift);
  }

  setIsMyGift(isMine: boolean): void {
    if (isMine === this.isMyGift) return;
    this.isMyGift = isMine;
    this.resetSize(this.count, false);
  }

  /** Fits the clearing to this number of mibos. */
  resetSize(count: number, animate = true): void {
    this.count = count;
    const width = BgW * this.factor;
    const lures = this.hasGift && !this.isMyGift;
    this.itemBg.setSize(1.2 * width, 1.2 * width);
    for (const node of [this.giftMask, ...this.giftMask.children]) node.setSize(width, width);
    this.titleRing.resize(lures ? 1.1 * width : width, this.factor);
    const grow = (circle: Node) =>
      tween(circle).to(animate ? 0.2 : 0.01, { width, height: width }, { easing: 'backOut' });
    stopTweens(this.normalBg);
    this.stopPulse();
    // Tweens don't run on the hidden circle, so it gets its size at once.
    (this.hasGift ? this.normalBg : this.giftBg).setSize(width, width);
    if (this.hasGift) {
      const grown = grow(this.giftBg).call(() => {
        this.giftMask.active = !lures;
      });
      if (lures) grown.forever(tween(this.giftBg).to(0.1, { scale: 1.1 }).to(0.1, { scale: 1 }).delay(0.5));
      grown.start();
    } else grow(this.normalBg).start();
    this.setBgEffects(this.factor);
  }

  /** `ownFoods` fills a hot pot with what the player ate. */
  addStarRing(type: number, ownFoods = false): void {
    if (type === this.titleRing.type) return;
    this.titleRing.show(type, ownFoods);
    this.setBgEffects(this.factor);
  }

  removeStarRing(): void {
    this.titleRing.remove();
    this.clearBgEffects();
  }

  addFood(ownFoods = false): void {
    this.titleRing.addFood(ownFoods);
  }

  setBgEffects(rate: number): void {
    const { type } = this.titleRing;
    this.clearBgEffects();
    this.effects.play(type, rate);
    if (type === AchieveTitleType.Qixi && rate > 1) this.bridge.open();
  }

  clearBgEffects(): void {
    this.effects.stop();
    this.bridge.close();
  }

  protected override onLoad(): void {
    this.itemBg.on('touchstart', this.onTouch, this);
    // The whole field takes taps, for a small clearing may lie under the signs at the edge of the screen.
    this.node.on('touchstart', () => this.itemBg.active && this.events.emit(Click, this.data), this);
  }

  private onTouch({ point }: Touch): void {
    const { events, data } = this.meantAt(this.itemBg.parent!.toLocal(point)) ?? this;
    events.emit(Click, data);
  }

  private get factor(): number {
    if (this.count > 1) return 2;
    return this.hasGift ? 1.5 : 1;
  }

  private showGift(hasGift: boolean): void {
    this.hasGift = hasGift;
    this.giftBg.active = hasGift;
    this.giftMask.active = hasGift;
    this.normalBg.active = !hasGift;
    this.resetSize(this.count, false);
  }

  private stopPulse(): void {
    stopTweens(this.giftBg);
    this.giftBg.scale = 1;
  }

  /** Some players see more tufts than others, but the places are the same for all. */
  private layTufts({ width, height }: Size): void {
    const within = (length: number) => -length / 2 + Math.floor(XorShift.instance.random() * length);
    this.tufts = Array.from({ length: rnd(1, 3) }, () => {
      const tuft = this.glass.clone();
      tuft.set({ x: within(width - 30), y: within(height - 40), active: true });
      tuft.children[XorShift.instance.random() > 0.5 ? 1 : 0]!.active = false;
      return this.node.addChild(tuft);
    });
  }
}
