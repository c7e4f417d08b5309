/*
 * Shows the chests for places and points, and claims the place prize once the race has settled.
 * `init` takes the room and the fleet, then loads the podium and the point list side by side; each
 * ends in `refresh`, which also runs on every reward update. The podium path goes on to claim and
 * open the fleet's own chest. Prizes from that claim wait in `unshown` until `handOver` shows
 * them, after the flight or when the dialog is destroyed.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Label, Node } from '#engine';
import type { Item } from '#messages/common';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { List } from '#ui/kit';
import { dialogStarFleetTask } from '../dialogs';
import { StarFleetScoreRewardUpdateEvent } from '../events';
import { NO_DATA } from '../race/parts';
import { StarFleetRankDataManager } from '../rank-data-manager';
import type { StarFleetFleetInfo, StarFleetRoomInfo } from '../room';
import { DialogStarFleetRankAwardBoxItem } from './award-box-item';
import { awardItem, type DialogStarFleetRankAwardItem } from './award-item';
import { showPrizes } from './chests';

const league = StarFleetRankDataManager.instance;

/** The chests for places and for points. After the week the chest for the fleet's place opens by itself. */
export class DialogStarFleetRankAward extends UiDialogCloseable {
  /** Where the chests stand. The first one is for the winner. */
  boxPlaces: Node[] = [];
  ownMark!: Node;
  pointList!: List;
  scoreLabel!: Label;
  pointRankBtn!: UiButton;
  inputCover!: Node;
  /** Holds a chest while it opens. */
  spareContainer!: Node;

  private room: StarFleetRoomInfo | undefined;
  private fleet!: StarFleetFleetInfo;
  private boxes: DialogStarFleetRankAwardBoxItem[] = [];
  private rows: DialogStarFleetRankAwardItem[] = [];
  /** The prizes of the chest that is opening. */
  private unshown: Item[] = [];

  override init(): void {
    // A repeated call must not load the chests or subscribe a second time.
    if (this.room) return;
    const [room, fleet] = [league.getRoomInfo(), league.getSelfFleetData()];
    if (!room || !fleet) {
      tell(NO_DATA);
      this.close();
      return;
    }
    Object.assign(this, { room, fleet });
    this.scoreLabel.text = `${fleet.totalScore}`;
    this.showBoxes(room).catch((error) => Log.Error('飞船赛排名奖励加载失败', error));
    void this.showPointList(room);
    StarFleetScoreRewardUpdateEvent.on(this.refresh, this);
  }

  protected override onLoad(): void {
    this.pointRankBtn.onClick(() => openDialog(dialogStarFleetTask, { index: 1 }));
  }

  protected override onDestroy(): void {
    this.handOver();
  }

  /**
   * Boxes and rows load separately, so either list may still be empty here. The current room is
   * preferred because it holds the latest claims.
   */
  private refresh(): void {
    const { claimedPointRewards, isRankRewardClaimed } = league.getRoomInfo() ?? this.room!;
    const { totalScore, rank } = this.fleet;
    for (const row of this.rows) row.refresh(totalScore, claimedPointRewards.includes(row.award.box));
    // A fleet without points has no chest, but the server says that it is claimed.
    if (!this.inputCover.active)
      for (const box of this.boxes) box.refreshState(rank, isRankRewardClaimed && totalScore > 0);
  }

  private async showBoxes(room: StarFleetRoomInfo): Promise<void> {
    const { rank, rankLevel } = this.fleet;
    const awards = (await this.wait(league.getRoomRankRewardConfigs())).filter((each) => each.rankLevel === rankLevel);
    // Awards are matched to places by position, so they must come sorted by `groupRank` from 1.
    // The own mark and `boxes[rank - 1]` below count on that.
    this.boxes = awards.slice(0, this.boxPlaces.length).map((award, index) => {
      const box = DialogStarFleetRankAwardBoxItem.on(this.boxPlaces[index]!);
      box.init(award);
      return box;
    });
    const own = this.boxPlaces[rank - 1];
    if (own) this.ownMark.set({ active: true, x: own.x + 70, y: own.y + 104 });
    this.refresh();
    // Goes on only after settlement and with the prize unclaimed; otherwise the poses set by
    // `refresh` are final.
    if (!league.activityIsSettle() || room.isRankRewardClaimed) return;
    // While the cover is active, `refresh` leaves the chests alone, so an update arriving during
    // the claim cannot show the chest open before it has flown.
    this.inputCover.active = true;
    await this.wait(0.5);
    // A fleet without a chest here, such as one in fourth place, makes no claim and only gets the
    // cover lifted.
    const box = this.boxes[rank - 1];
    if (box) await this.openBox(box, await league.reqClaimRankReward());
    else this.inputCover.active = false;
  }

  private async openBox(box: DialogStarFleetRankAwardBoxItem, items: Item[] = []): Promise<void> {
    reportTACommon('airship', { level_reward: this.fleet.rank });
    // Stored before the flight, so that closing the dialog halfway still shows the prizes through
    // `onDestroy`. A claim without a result counts as an empty list and ends in the failure
    // message.
    this.unshown = items;
    if (items.length === 0) tell('领取失败, 请稍后再试');
    else if (this.isValid) await box.claimReward(this.spareContainer);
    if (this.isValid) this.inputCover.active = false;
    this.handOver();
  }

  private handOver(): void {
    // `splice(0)` empties the list as it hands it over, so a second call shows nothing twice.
    if (this.unshown.length > 0) showPrizes(this.unshown.splice(0));
  }

  private async showPointList({ claimedPointRewards }: StarFleetRoomInfo): Promise<void> {
    const segments = [...(await this.wait(league.getSegPointRewardMap())).values()];
    const { content, scroll } = this.pointList;
    // The rows come from the last segment's awards. Each belongs to the first segment whose
    // `highPoint` reaches its goal: with high points of 100 and 300, a goal of 150 falls to the
    // second. This needs segments in rising order, and a last one that covers every goal.
    this.rows = (segments.at(-1)?.pointAwards ?? []).map((award) => {
      const row = awardItem(content);
      row.init(
        segments.find(({ segConf }) => segConf.highPoint >= award.pointNum)!.segConf,
        award,
        this.fleet.rankLevel,
      );
      return row;
    });
    this.refresh();
    const within = this.rows.filter(({ isReachable }) => isReachable);
    // Aims at the first unclaimed chest within reach, due or not. If all of those are claimed, the
    // list goes to the first one.
    const target = within.find(({ award }) => !claimedPointRewards.includes(award.box)) ?? within[0];
    if (!target) return;
    await this.wait(0);
    // The offset is the distance down from the first row: rows at -56 and -280 give 224.
    scroll.scrollTo({ y: this.rows[0]!.node.y - target.node.y });
  }
}
