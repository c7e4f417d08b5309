import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { type Label, type Node, type Point, tween } from '#engine';
import type { Item } from '#messages/common';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import type { FennixRoom } from '../fennix.api';
import { setFennixData } from '../room';
import { countRoomDay } from '../stall-views';
import { showBubble } from './bubble';
import type { FennixRankItem } from './fennix-rank-item';
import { PLACES, pickTalkers, type Seat, seatsOf } from './seating';

interface RankData {
  roomInfo: FennixRoom;
  /** The room as the player saw it last. */
  oldData?: FennixRoom | null;
}

/** Seconds in which a new leader takes the middle. */
const CHANGE = 1.5;

/** Shows the room's players at a long table and what has changed since the last time. Opens the winner's chest. */
export class FennixRankPop extends UiDialog<RankData> {
  titleTxt!: Label;
  timeTxt!: Label;
  okBtn!: UiButton;
  helpBtn!: UiButton;
  /** The places at the table. The first one is the champion's. */
  places!: FennixRankItem[];
  awardSp!: Spine;
  awardNode!: UiButton;
  awardTip!: Node;
  awardTxt!: Node;
  lightSp!: Node;
  selfBg!: Node;

  private positions: Point[] = [];
  /** The places of the other players, and whether the score there is new. */
  private readonly hasNews = new Map<number, boolean>();
  /** Each place reports twice: when its costume has loaded, and when its score is counted. */
  private reports = 0;

  protected override onLoad(): void {
    this.positions = this.places.map(({ node: { x, y } }) => ({ x, y }));
    this.okBtn.onClick(() => this.close(), 2 * SECOND);
    this.helpBtn.onClick(() => openDialog(ResConfig.fennixRulePop), 2 * SECOND);
    this.awardNode.onClick(() => showBubble(this.awardTip));
    countRoomDay(this.timeTxt);
    this.awardSp.play('Chest1', 0);
  }

  override init({ roomInfo }: RankData): void {
    this.titleTxt.text = roomInfo.isSettle ? '上轮赛况' : '当前赛况';
  }

  override async animAfter({ roomInfo, oldData }: RankData): Promise<void> {
    const seats = seatsOf(roomInfo, oldData);
    setFennixData(roomInfo.isSettle ? { roomId: roomInfo.roomId } : roomInfo);
    await this.wait(Math.max(...seats.map((seat, place) => this.fill(place, seat))));
    const leader = seats.findIndex(({ rank }) => rank === 1);
    const own = seats.findIndex(isOwn);
    if (leader > 0) void this.changeLeader(leader);
    void this.followOwn(own, own === leader ? 0 : own === 0 ? leader : own, own === leader);
    const hasPrize = roomInfo.isSettle && roomInfo.items.length > 0;
    if (hasPrize) await this.openChest();
    await this.wait(leader > 0 ? CHANGE : 0.01);
    if (hasPrize) showPrize(roomInfo.items);
    for (const { node } of [this.okBtn, this.helpBtn]) popIn(node, { seconds: 0.5 });
  }

  /** Returns how many seconds it takes until the place is up to date. */
  private fill(place: number, seat: Seat): number {
    const { player, rank, oldRank, oldScore } = seat;
    if (isOwn(seat)) this.selfBg.set({ active: true, ...this.highlightAt(place, (oldRank || rank) === 1) });
    else if (player) this.hasNews.set(place, player.maxScore !== oldScore);
    const item = this.places[place]!;
    const report = () => ++this.reports === 2 * PLACES && this.playSame();
    item.node.active = true;
    item.setEndFun(report, report);
    return item.setData(rank, player, oldScore, oldRank);
  }

  private highlightAt(place: number, isFirst: boolean) {
    const { x, y } = this.positions[place]!;
    return { x, y: y + (isFirst ? 120 : 72), scale: isFirst ? 1.5 : 1 };
  }

  /** The old and the new leader change places. */
  private async changeLeader(place: number): Promise<void> {
    const [old, next] = [this.places[0]!, this.places[place]!];
    const [middle, side] = [this.positions[0]!, this.positions[place]!];
    const walk = ({ node }: FennixRankItem, from: Point, via: number, to: Point) =>
      tween(node)
        .delay(0.2)
        .bezierTo(0.5, [from, { x: via, y: middle.y }, to])
        .start();
    old.setChange(false, false);
    next.setChange(false, false);
    walk(old, middle, middle.x - 300, side);
    await walk(next, side, middle.x + 300, middle);
    old.setChange(true, false);
    next.setChange(true, true);
  }

  /** The highlight follows the player. When another player leads, a spotlight shines on that one. */
  private async followOwn(from: number, to: number, leads: boolean): Promise<void> {
    if (from !== to) {
      const { scale, ...place } = this.highlightAt(to, leads);
      await tween(this.selfBg)
        .to(0.2, { scale: 0 }, { easing: 'cubicOut' })
        .set(place)
        .delay(0.1)
        .to(0.2, { scale }, { easing: 'cubicIn' })
        .start();
    }
    if (!leads) popIn(this.lightSp, { seconds: 0.2, easing: 'cubicOut' });
  }

  private async openChest(): Promise<void> {
    this.awardTxt.active = false;
    this.awardSp.node.zIndex = 1;
    await this.awardSp.play('Chest2');
  }

  private playSame(): void {
    const talkers = pickTalkers(this.hasNews);
    for (const [place, item] of this.places.entries()) item.playSame(talkers.includes(place));
  }
}

function showPrize(items: readonly Item[]): void {
  const inventory = ItemDataManager.instance;
  const isCoins = ({ ItemId: id }: Item) => id === ItemId.PlanetCoin;
  const others = items.filter((item) => !isCoins(item));
  void inventory.showBooked(others, { noFly: true });
  void inventory.showBooked(items.filter(isCoins), { onTurn: () => tell('砖块已满，将自动兑换为星球币！') });
}

const isOwn = ({ player }: Seat): boolean => player?.userId === getUserData().userID;

declare module '#core/res-config' {
  interface Dialogs {
    fennixRankPop: RankData;
  }
}
