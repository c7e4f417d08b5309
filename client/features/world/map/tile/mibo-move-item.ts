import { use } from '#core/feature';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { getWorldEat } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { Component, Emitter, type Node, type Point, stopTweens, tween } from '#engine';
import { GiftData, type NodeUserData, type UserActiveData, type WorldNodeData } from '#messages/world';
import { AchieveTitleType } from '#schema/world';
import { openDialog } from '#ui/dialog';
import type { WorldEffectFirework } from '#ui/firework/world-effect-firework';
import { PersonalInfo } from '../../../personal-info/personal-info.api';
import { EventWorldInGift } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { CalcItemKey } from '../cells';
import type { MiboMoveItemBg } from '../ground/mibo-move-item-bg';
import type { Direction, MiboMoveMibo } from '../mibo/mibo-move-mibo';
import { playWorldSound } from '../sounds';
import { allSlots, MIDDLE, SLOTS, slotOf } from './slots';
import { isOnShow, isThere, type TileGift } from './tile-gift';
import type { TileHeads } from './tile-heads';
import type { TileMarks } from './tile-marks';
import type { TilePaint } from './tile-paint';
import type { TileTree } from './tile-tree';

export const GiftClick = 'GiftClick';

const { Astrolabe, DreamFlower, School, Travel, Garden, Salon, none } = AchieveTitleType;
const NO_GIFT = new GiftData();

const hasRing = (type: number): boolean =>
  type >= Astrolabe && type <= DreamFlower && type !== School && type !== Travel;
const titleTypeOf = (mibo?: MiboMoveMibo): number =>
  MiboWorldDataManager.instance.getTitleCfg(mibo?.data?.title)?.type ?? none;

/** The upper half of a tile: who stands there, and what lies and grows there. */
export class MiboMoveItem extends Component {
  readonly events = new Emitter<{ [GiftClick]: [MiboMoveItem] }>();
  gift!: TileGift;
  tree!: TileTree;
  marks!: TileMarks;
  heads!: TileHeads;
  paint!: TilePaint;
  firework!: WorldEffectFirework;
  miboPf!: () => MiboMoveMibo;
  /** A won gift is being handed out. */
  playFate = false;

  private selfUid = '';
  private ground!: MiboMoveItemBg;
  private mapNode!: WorldNodeData;
  private giftData: GiftData | undefined;
  /** In the order in which they came. */
  private readonly mibos = new Map<string, MiboMoveMibo>();
  private readonly freeSlots = allSlots();

  /** Prepares a pooled node for its tile. */
  setMapData(mapNode: WorldNodeData, ground: MiboMoveItemBg, selfUid: string): void {
    this.selfUid = selfUid;
    this.ground = ground;
    this.mapNode = mapNode;
    this.playFate = false;
    this.paint.use(ground);
    this.gift.clear();
    this.firework.reset();
    this.setGiftData();
    this.marks.show(mapNode);
  }

  clear(): void {
    for (const uid of [...this.mibos.keys()]) this.release(uid)?.node.destroy();
    stopTweens(this.node);
    stopTweens(this);
    this.selfUid = '';
    this.giftData = undefined;
    for (const part of [this.paint, this.gift, this.marks]) part.clear();
    this.tree.hide();
  }

  getMapData(): WorldNodeData {
    return this.mapNode;
  }

  getGiftData(): GiftData | undefined {
    return this.giftData;
  }

  getGiftUid(): string | undefined {
    return this.giftData && isOnShow(this.giftData) ? this.giftData.giftUid : undefined;
  }

  /** Draws the tile anew only if the gift or its state has changed. */
  setGiftData(record?: GiftData | null): void {
    const gift = isThere(record) ? record : NO_GIFT;
    const isMine = gift.owner?.uid === this.selfUid;
    this.ground.setIsMyGift(isMine);
    if (gift.giftId === this.giftData?.giftId && gift.giftState === this.giftData.giftState) return;
    this.giftData = gift;
    this.gift.hide();
    this.ground.setGift(isOnShow(gift));
    this.reCalcPos();
    this.node.set(this.ground.getBlockPos());
    if (gift === NO_GIFT) {
      this.growTree();
      return;
    }
    if (gift.owner && !this.mibos.has(gift.owner.uid)) this.addUser(gift.owner);
    this.tree.hide();
    if (!isOnShow(gift)) {
      this.giftData = undefined;
      return;
    }
    this.gift.show(gift, isMine);
    if (this.self) this.gift.selfIn();
  }

  /** Places the other players on this tile. The player and the gift's owner stay, even if the list lacks them. */
  setUserData({ users }: Pick<NodeUserData, 'users'>): void {
    const staying = [this.selfUid, this.giftData?.owner?.uid, ...users.map(({ uid }) => uid)];
    for (const uid of [...this.mibos.keys()]) if (!staying.includes(uid)) this.removeUser(uid)?.node.destroy();
    for (const user of users.slice(0, SLOTS)) if (!this.mibos.has(user.uid)) this.addUser(user);
  }

  /** Gives the mibo, unless there is no room for it. */
  addUser(user: UserActiveData, isSelf = user.uid === this.selfUid, facing: Direction = 1): MiboMoveMibo | undefined {
    if (!user.uid) {
      Log.Error('add uid 是空');
      return undefined;
    }
    const mibo = this.mibos.get(user.uid) ?? this.admit(user.uid, isSelf);
    if (!mibo) return undefined;
    if (isSelf) this.gift.selfIn();
    mibo.setData(user);
    // The tile itself shows the player's own school tree.
    if (isSelf) mibo.worldFlag.removeSchoolNode();
    else this.heads.setHead(mibo, user);
    mibo.setScaleX(facing);
    mibo.setOnClick(() => this.greet(user, isSelf));
    this.tree.rustle();
    if (this.mibos.size > 1) this.scheduleOnce(this.lineUp);
    this.reCalcPos();
    this.calStarRing();
    return mibo;
  }

  /** Gives the mibo, which has no parent now. The caller lets it walk on, or destroys it. */
  removeUser(uid: string): MiboMoveMibo | undefined {
    if (!uid) Log.Error('remove uid 是空');
    const mibo = this.release(uid);
    if (!mibo) return undefined;
    this.reCalcPos();
    this.paint.setPaint(uid, null);
    if (uid === this.selfUid) this.gift.selfOut();
    this.calStarRing();
    return mibo;
  }

  findMibo(uid: string): MiboMoveMibo | undefined {
    return this.mibos.get(uid);
  }

  getUserByUid(uid: string): MiboMoveMibo | undefined {
    return this.findMibo(uid);
  }

  /** Where the next player who comes will stand. */
  getNextPos(): Point {
    const next = this.freeSlots.at(-1);
    return next === undefined ? { x: 0, y: 0 } : slotOf(next, this.ground.itemBg.width).pos;
  }

  setTitle(uid: string, titleId: number): void {
    const mibo = this.mibos.get(uid);
    this.tree.hideOrnaments();
    if (mibo?.data) {
      mibo.data.title = titleId;
      mibo.setFlag(titleId);
      if (mibo === this.self) mibo.worldFlag.removeSchoolNode();
    }
    this.calStarRing();
  }

  setSkin(uid: string, skinId: number): void {
    this.mibos.get(uid)?.setSkin(skinId);
  }

  showTalk(uid: string, words: string, done?: () => void): void {
    const mibo = this.mibos.get(uid);
    if (mibo) mibo.showTalk(words, done);
    else done?.();
  }

  /** The player has arrived, and eats what grows here. */
  playEat(): void {
    this.tree.eat();
  }

  showBindGiftSuccess(): void {
    this.gift.burst();
  }

  /** Shows a won gift for `delay` seconds, and then gives a copy of it to `onCopy`. */
  playFateGift(gift: GiftData, delay: number, onCopy: (copy: Node) => void): void {
    const ring = this.ground.itemBg;
    this.playFate = true;
    this.setGiftData(gift);
    stopTweens(ring);
    ring.scale = 1;
    tween(this)
      .delay(delay)
      .sequence(tween(ring).to(0.1, { scale: 1.3 }))
      .call(() => {
        onCopy(this.gift.giftCon.clone());
        this.setGiftData();
      })
      .delay(0.4)
      .call(() => {
        this.playFate = false;
      })
      .sequence(tween(ring).to(0.1, { scale: 1 }))
      .start();
  }

  /** The three steps of a flight: the player's mibo is lifted off, is set down, and stands again with its title. */
  miboMove(): void {
    this.self?.ride('lift_01');
  }

  miboMove2(): void {
    this.self?.ride('lift_02');
  }

  miboMove3(): void {
    if (this.self?.data) this.setTitle(this.selfUid, this.self.data.title);
  }

  onGiftItemClick(): void {
    openDialog(ResConfig.worldBeginChallengePop, { gift: this.giftData });
  }

  protected override onLoad(): void {
    for (const node of [this.gift.giftTip, this.gift.giftCon, this.marks.checkNode]) {
      node.on('touchend', () => this.events.emit(GiftClick, this), this);
    }
    this.gift.onExpired = () => {
      this.setGiftData();
      EventWorldInGift.emit(true);
    };
  }

  private get self(): MiboMoveMibo | undefined {
    return this.mibos.get(this.selfUid);
  }

  private admit(uid: string, isSelf: boolean): MiboMoveMibo | undefined {
    const index = isSelf ? -1 : this.freeSlots.pop();
    if (index === undefined) return undefined;
    const mibo = this.miboPf();
    mibo.setPos(index, isSelf ? MIDDLE : slotOf(index, this.ground.itemBg.width));
    mibo.node.name = `mascot_${uid}`;
    this.mibos.set(uid, mibo);
    this.node.addChild(mibo.node);
    return mibo;
  }

  private release(uid: string): MiboMoveMibo | undefined {
    const mibo = this.mibos.get(uid);
    if (!mibo) return undefined;
    if (mibo.getPosIdx() >= 0) this.freeSlots.push(mibo.getPosIdx());
    this.mibos.delete(uid);
    this.heads.remove(mibo);
    mibo.node.removeFromParent();
    return mibo;
  }

  /** Mibos react to a tap only on the player's own tile. */
  private greet({ fid }: UserActiveData, isSelf: boolean): void {
    if (!this.self) return;
    if (fid) use(PersonalInfo)?.showInfo({ fid });
    playWorldSound(isSelf ? 'mibo1' : 'mibo2');
  }

  private lineUp(): void {
    for (const mibo of this.mibos.values()) {
      mibo.setScaleX(1);
      mibo.showInit();
    }
  }

  private growTree(): void {
    const { nodeCoord, province, discovery, cityId } = this.mapNode;
    if (this.tree.treeId > 0 || discovery || cityId || !province) return;
    if (getWorldEat().includes(CalcItemKey(nodeCoord!))) return;
    const treeType = MiboWorldDataManager.instance.getMapAreaMap(province)?.type ?? 0;
    this.tree.grow(this.ground.initRandom(nodeCoord!), treeType);
  }

  /** Fits the clearing to its mibos, and gives each of them its place. */
  private reCalcPos(): void {
    this.ground.resetSize(this.mibos.size);
    this.paint.setPaintSize();
    for (const [uid, mibo] of this.mibos) {
      const index = mibo.getPosIdx();
      if (index < 0) continue;
      const slot = slotOf(index, this.ground.itemBg.width);
      mibo.setPos(index, slot);
      this.paint.move(uid, slot.pos);
    }
    this.gift.writeBelow(Math.min(MIDDLE.pos.y, ...[...this.mibos.values()].map(({ node }) => node.y)));
  }

  /** The highest title here sets the ring and the pose of all mibos. The player's own may add a tree or fireworks. */
  private calStarRing(): void {
    const type = Math.max(none, ...[...this.mibos.values()].map(titleTypeOf).filter(hasRing));
    const own = titleTypeOf(this.self);
    if (type === none) this.ground.removeStarRing();
    else this.ground.addStarRing(type, getUserData().userID === this.selfUid);
    this.tree.showSchoolTree(own);
    this.firework.showFirework(own === Garden);
    for (const [uid, mibo] of this.mibos) {
      this.paint.setPaint(uid, type === Salon ? mibo.node : null);
      mibo.setMiboUnifyTitleAnim(type);
    }
  }
}
