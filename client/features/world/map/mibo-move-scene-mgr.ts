import { EMITKEY, MiboMoveKey } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { addWorldEat, getWorldEat } from '#core/save/items';
import { Component, events, type Node, type Size, stage, stopTweens, tween } from '#engine';
import {
  type AllGiftNearByNtfInfo,
  type AllUserNearByNtfInfo,
  type GiftData,
  UserActiveData,
  type UserLoginNtfInfo,
  UserMoveAckInfo,
  type UserStateNtfInfo,
  UserTeleportAckInfo,
  type WorldNodeData,
} from '#messages/world';
import { ItemId } from '#schema/items';
import { GiftType, MaxFlagId } from '#schema/world';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Costume } from '../../costume/costume.api';
import {
  type ChallengeEndPopDetail,
  EventPlayGetFateGift,
  EventWorldCheckinUpdate,
  EventWorldInGift,
  EventWorldPosUpdated,
  type WorldPosInfo,
} from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import type { WorldRoot } from '../data/world-root';
import type { WorldEffectBase } from '../effects/world-effect-base';
import { CalcItemKey, cellSizeOn, placeOf, type TileCoord } from './cells';
import { Click } from './ground/mibo-move-item-bg';
import type { Quilt } from './ground/quilt';
import type { MiboMoveMibo } from './mibo/mibo-move-mibo';
import type { MiboMoveLineCtrl } from './mibo-move-line';
import type { ChallengeEnd } from './scene/challenge-end';
import type { CheckBubble } from './scene/check-bubble';
import type { Flight } from './scene/flight';
import { HeldTiles, type Tile } from './scene/held-tiles';
import type { MapTaps } from './scene/map-taps';
import { followOther, placeOthers } from './scene/other-players';
import { moveRefusals, teleportRefusals } from './scene/refusals';
import { directionOf, plus, type Walkers, walkTime } from './scene/walkers';
import { GiftClick } from './tile/mibo-move-item';
import { isThere } from './tile/tile-gift';

const { Free, Complete } = UserActiveData.State;
const SNOW_LANDFORM = 2;
/** Where a walk to a tile ends, seen from its clearing. */
const DOORSTEP = { x: 0, y: -60 };

const world = (): MiboWorldDataManager => MiboWorldDataManager.instance;

/** The map around the player: it holds the tiles, knows their gifts, and follows the player's steps and flights. */
export class MiboMoveSceneMgr extends Component {
  /** The point of the map that is in the middle of the screen. */
  camera!: Node;
  /** All of the map. It moves against the camera. */
  content!: Node;
  quilt!: Quilt;
  bgLayer!: Node;
  itemLayer!: Node;
  checkBubble!: CheckBubble;
  lineCtrl!: MiboMoveLineCtrl;
  effectSnow!: WorldEffectBase;
  taps!: MapTaps;
  flight!: Flight;
  challengeEnd!: ChallengeEnd;
  walkers!: Walkers;
  bgPf!: () => Node;
  itemPf!: () => Node;
  miboPf!: () => MiboMoveMibo;

  readonly _bgSize: Size = cellSizeOn(stage.root);
  readonly tiles = new HeldTiles(this);
  _mgr: WorldRoot | undefined;
  private readonly _giftMap = new Map<string, GiftData>();
  private readonly _posInfo: WorldPosInfo = { maxX: 0, maxY: 0, curX: 0, curY: 0, areaId: 0 };
  private _selfCoord: TileCoord | undefined;
  /** The world's data has the very same record. */
  private _selfData: UserActiveData | undefined;
  private _initEnd = false;
  /** Gifts that were told before there was a map. */
  private _tempGiftNtnData: AllGiftNearByNtfInfo | undefined;
  private isWalking = false;

  /** True during a walk, a flight or a challenge's end. Taps do nothing then. */
  get _moving(): boolean {
    return this.isWalking || this.flight.isUnderWay || this.challengeEnd.isShowing;
  }

  get ownTile(): Tile | undefined {
    return this.tiles.at(this._selfCoord);
  }

  get SelfUid(): string {
    return this._selfData?.uid ?? '';
  }

  /** A `State` of `UserActiveData`. */
  get SelfState(): number {
    return this._selfData?.curState ?? Free;
  }

  set SelfState(state: number) {
    if (this._selfData) this._selfData.curState = state;
  }

  get getSelfData(): UserActiveData | undefined {
    return this._selfData;
  }

  /** The gift on the player's tile. */
  get inGift(): GiftData | undefined {
    const gift = this._selfCoord && this._giftMap.get(CalcItemKey(this._selfCoord));
    return isThere(gift) ? gift : undefined;
  }

  get canHelpOther(): boolean {
    const owner = this.inGift?.owner;
    return !!owner && owner.uid !== this.SelfUid;
  }

  get getChallengeSkinId(): number {
    return this.inGift?.giftType === GiftType.Skin2 ? this.inGift.giftId : 0;
  }

  get getCurrentMoveItem(): Tile['content'] | undefined {
    return this.ownTile?.content;
  }

  get getCurrentMoveItemGiftUid(): string | undefined {
    return this.getCurrentMoveItem?.getGiftUid();
  }

  init(root: WorldRoot): void {
    this.clear();
    this._mgr = root;
    events.on(MiboMoveKey.changeTitle, this.onChangeTitle, this);
    events.on(EMITKEY.CHANGEMIBOCLOTHES, this.onChangeSkin, this);
    EventWorldCheckinUpdate.on(this.calCheckTip, this);
    EventPlayGetFateGift.on(this.onFateGift, this);
    world().event.move.on(this.onTeleporting, this);
  }

  /** The player's record stays, and so does a result that has yet to be shown. */
  clear(): void {
    this.discardMap();
    this._mgr = undefined;
    this._tempGiftNtnData = undefined;
    events.offOwner(this);
    EventWorldCheckinUpdate.off(this.calCheckTip, this);
    EventPlayGetFateGift.off(this.onFateGift, this);
    world().event.move.off(this.onTeleporting, this);
  }

  /** After a new login on the same tile the map stays, but the player may be in another state by now. */
  initMap({ userData, mapInfo, mapMaxX, mapMaxY }: UserLoginNtfInfo): void {
    const coord = userData?.curCoord;
    if (!userData || !coord) return;
    this.taps.release();
    if (this._initEnd && this.tiles.at(coord) === this.ownTile) {
      this.adopt(userData);
      this.onChangeTitle(userData.title);
      return;
    }
    this.discardMap();
    this.adopt(userData);
    this._selfCoord = coord;
    this.checkEat(coord);
    this.addWorldNodes(mapInfo);
    const own = this.ownTile;
    if (!own) return;
    own.content.addUser(userData, true);
    Object.assign(this._posInfo, { maxX: mapMaxX, maxY: mapMaxY });
    this.camera.set(own.ground.getBlockPos());
    this._initEnd = true;
    this.arrive(own);
    if (this._tempGiftNtnData) this.onAllGiftNearByNtfInfo(this._tempGiftNtnData);
    this._tempGiftNtnData = undefined;
    this.onChangeTitle(userData.title);
    this.showChallengeEndPop();
  }

  onSceneMove(answer: UserMoveAckInfo): void {
    this.taps.release();
    const refusal = moveRefusals[answer.code];
    if (refusal) tell(refusal);
    else if (answer.code === UserMoveAckInfo.AckCode.Success) this.step(answer);
  }

  onUserTeleport(answer: UserTeleportAckInfo): void {
    this.taps.release();
    const refusal = teleportRefusals[answer.code];
    if (refusal) tell(refusal);
    if (answer.code !== UserTeleportAckInfo.AckCode.Success) return;
    ItemDataManager.instance.countLeft(ItemId.WorldMoveCard, answer.teleportTickets, 1);
    world().event.move.emit(true, () => this.step(answer, { isFlown: true }));
  }

  /** Tiles that the notice doesn't name keep what they show. */
  onAllGiftNearByNtfInfo(notice: AllGiftNearByNtfInfo): void {
    if (!this._initEnd) {
      this._tempGiftNtnData = notice;
      return;
    }
    this._giftMap.clear();
    for (const gift of notice.gifts) this.takeGift(gift);
    EventWorldInGift.emit(true);
  }

  updateGiftData(gift?: GiftData | null): void {
    if (gift && this.takeGift(gift) && this._selfCoord) EventWorldInGift.emit(true);
  }

  onAllUserNearByNtfInfo(notice: AllUserNearByNtfInfo): void {
    placeOthers(this, notice);
  }

  onUserStateNtfInfo({ showData }: UserStateNtfInfo): void {
    const user = showData?.user;
    if (!showData?.curCoord || !user?.uid) return;
    if (user.uid !== this.SelfUid) {
      if (this._initEnd) followOther(this, user, showData);
      return;
    }
    const hasOtherTitle = user.title !== this._selfData?.title;
    user.skin = use(Costume)?.getCurrentSkinId() ?? user.skin;
    this.adopt(user);
    // The server has replaced the player's title with its next grade.
    if (hasOtherTitle) this.onChangeTitle(user.title);
  }

  showBindGiftSuccess(): void {
    this.getCurrentMoveItem?.showBindGiftSuccess();
  }

  showChallengeEndPop(delay = 1.5): void {
    void this.challengeEnd.run(delay);
  }

  showOwnGift(): void {
    this.getCurrentMoveItem?.setGiftData(this.inGift);
    EventWorldInGift.emit(true);
  }

  /** Draws a line from the player to each tile around that can be seen. */
  setLine(): void {
    const own = this.ownTile;
    this.lineCtrl.clear();
    if (!own) return;
    for (const down of [-1, 0, 1]) {
      for (const across of [-1, 0, 1]) {
        const tile = this.tiles.at(plus(own.ground.coord, { x: across, y: down }));
        if (!tile || tile === own || !this.isInSight(tile.ground.itemBg)) continue;
        this.lineCtrl.addLine(own.ground.getBlockPos(), tile.ground.getBlockPos(), tile.key);
      }
    }
  }

  /** Paints all that lies beyond the tiles in an area's colour. */
  setCameraBg(areaId: number): void {
    const colour = world().getMapAreaMap(areaId)?.color ?? '#CBFF8D';
    this.quilt.setColour(Number.parseInt(colour.replace('#', ''), 16));
  }

  protected override onLoad(): void {
    this.quilt.fit(this._bgSize);
    this.onLateUpdate();
  }

  protected override onLateUpdate(): void {
    this.content.setPosition(-this.camera.x, -this.camera.y);
    this.quilt.follow(this.camera);
  }

  /** Also ends walks, flights and a challenge's end. Without the tiles they would never finish. */
  private discardMap(): void {
    this._initEnd = false;
    this.isWalking = false;
    stopTweens(this.camera);
    this.taps.release();
    this.flight.cancel();
    this.challengeEnd.cancel();
    this.walkers.clear();
    this.tiles.discard();
    this._giftMap.clear();
    this.lineCtrl.clear();
    this.effectSnow.stop();
    this.checkBubble.node.active = false;
  }

  /** Makes this the one record of the player, here and in the world's data. */
  private adopt(user: UserActiveData): void {
    this._selfData = user;
    world().setUserInfo(user);
    world().setCurrentTitleId(user.title);
    const mibo = this.getCurrentMoveItem?.findMibo(user.uid);
    if (mibo) mibo.data = user;
  }

  private addWorldNodes(mapInfo: readonly WorldNodeData[]): void {
    for (const mapNode of mapInfo) {
      if (!mapNode.nodeCoord) continue;
      const { key, ground, content } =
        this.tiles.at(mapNode.nodeCoord) ?? this.tiles.add(mapNode, this.SelfUid, this.getAchieveBg());
      ground.events.on(Click, this.taps.sceneClick, this.taps);
      content.events.on(GiftClick, this.taps.onItemGiftClick, this.taps);
      content.setGiftData(this._giftMap.get(key));
    }
    this.tiles.calcItemZIndex();
  }

  /** False if the gift doesn't show yet, because its tile is still handing out a won one. */
  private takeGift(gift: GiftData): boolean {
    if (!gift.curCoord) return false;
    this._giftMap.set(CalcItemKey(gift.curCoord), gift);
    const content = this.tiles.at(gift.curCoord)?.content;
    if (content?.playFate) return false;
    content?.setGiftData(gift);
    return true;
  }

  /** The player goes to another tile: on foot with the camera behind, or at once. */
  private step({ curCoord, mapInfo }: UserMoveAckInfo | UserTeleportAckInfo, { isFlown = false } = {}): void {
    const from = this.ownTile?.content;
    if (!from || !curCoord) return;
    this.addWorldNodes(mapInfo);
    const tile = this.tiles.at(curCoord);
    if (!tile) return;
    const { content } = tile;
    const [moveTime, dir] = [isFlown ? 0.1 : walkTime(from.node, content.node), directionOf(from.node, content.node)];
    const mibo = this.walkers.take(this.SelfUid, from);
    const stand = () => {
      content.playEat();
      return content.addUser(this._selfData!, true, dir);
    };
    this._selfCoord = curCoord;
    this.checkEat(curCoord);
    if (mibo) {
      const [title, zIndex] = [this._selfData!.title, this._posInfo.maxY + 1];
      this.walkers.walk(this.SelfUid, {
        title,
        to: plus(content.node, DOORSTEP),
        moveTime,
        dir,
        zIndex,
        arrive: stand,
      });
      mibo.raiseDust();
      mibo.worldFlag.hideCharacterAnim();
    }
    if (isFlown || !mibo) {
      stand();
      this.walkers.drop(this.SelfUid);
    }
    this.isWalking = true;
    this.lineCtrl.clear();
    EventWorldInGift.emit(true);
    this.calCheckTip(moveTime);
    stopTweens(this.camera);
    const following = tween(this.camera)
      .to(1.5 * moveTime, placeOf(content.node), { easing: 'sineInOut' })
      .call(() => {
        this.cutMap(curCoord);
        this.arrive(tile);
      })
      .start();
    if (isFlown) following.finish();
  }

  /** Called when the camera has come to the player's tile. */
  private arrive({ ground }: Tile): void {
    this.isWalking = false;
    this.calCheckTip(0);
    this.quilt.setLandform(ground.landform);
    Object.assign(this._posInfo, { curX: ground.coord.x, curY: ground.coord.y, areaId: ground.data.province });
    EventWorldPosUpdated.emit(this._posInfo);
  }

  private cutMap(middle: TileCoord): void {
    for (const { key, ground } of this.tiles.cutAround(middle)) {
      this._giftMap.delete(key);
      ground.events.offOwner(this.taps);
    }
  }

  /** Notes that the player has been on this tile: nothing grows there again today. */
  private checkEat(coord: TileCoord): void {
    const key = CalcItemKey(coord);
    if (!getWorldEat().includes(key)) addWorldEat(key);
  }

  private calCheckTip(seconds = 0.1): void {
    this.checkBubble.calCheckTip(seconds);
  }

  private isInSight({ x, y, width }: Node): boolean {
    const reach = (side: number) => side / 2 + width / 2 - 20;
    const { camera } = this;
    return Math.abs(x - camera.x) < reach(stage.root.width) && Math.abs(y - camera.y) < reach(stage.root.height);
  }

  /** Players who have won today and wear the title of snow see the whole map in snow. */
  private getAchieveBg(): number {
    return this.SelfState === Complete && this._selfData?.title === MaxFlagId.Snow ? SNOW_LANDFORM : 0;
  }

  private onChangeTitle(titleId: number): void {
    if (!this._selfData) return;
    this._selfData.title = titleId;
    const landform = this.getAchieveBg();
    for (const { ground, content } of this.tiles.all) {
      content.setTitle(this.SelfUid, titleId);
      ground.updateBg(landform);
    }
    if (this.ownTile) this.quilt.setLandform(this.ownTile.ground.landform);
    this.effectSnow.stop();
    if (landform === SNOW_LANDFORM) this.effectSnow.play();
  }

  private onChangeSkin(): void {
    const skin = use(Costume)?.getCurrentSkinId();
    if (!this._selfData || skin === undefined) return;
    this._selfData.skin = skin;
    this.getCurrentMoveItem?.setSkin(this.SelfUid, skin);
  }

  private onFateGift(gift: GiftData, detail: ChallengeEndPopDetail): void {
    this.challengeEnd.keep(gift, detail);
    if (this._initEnd) this.showChallengeEndPop();
  }

  private onTeleporting(isMoving: boolean, place: () => void): void {
    if (isMoving) void this.flight.fly(place);
  }
}
