/*
 * Shows the guild's weekly task and replays the way from the remembered progress to the present
 * one. `init` asks for the mission, and `onMissionInfo` takes the answer, sets the page to what
 * the member saw last and starts `entrance`. That runs the bar forward, then shows vouchers of
 * rounds not yet settled, and at last brings the members to the table. `missionInfo` holds the
 * latest successful answer and has to be set before the helpers that read it. Until such an answer
 * comes, the note and the photo are transparent and blocked.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { assets, Component, Label, type Node, type ProgressBar, type RichText, Sprite, Timeline, tween } from '#engine';
import { PS2C_GetPlanetMissionInfo_Ack as WeeklyAck } from '#messages/planet-task';
import { furniturePositions } from '#schema/planet-room';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import { EPlanetTaskType, Planet } from '../../planet/planet.api';
import {
  furnitureIcon,
  furniturePicture,
  LobbyDressup,
  PlanetDressUpPopConfig,
  WHOLE_FLOOR,
} from '../../planet-furniture/planet-furniture.api';
import { goPlay, NO_TASK } from '../board';
import { PlanetTaskMgr, type TeamProgress } from '../planet-task-mgr';
import type { DialogPlanetTeamTable } from './dialog-planet-team-table';

export interface DialogPlanetTeamTableCfg {
  type: EPlanetTaskType;
  contentPrefab(): DialogPlanetTeamTable;
}

const VOUCHER = '星球装扮兑换券';

const tasks = PlanetTaskMgr.instance;

/** The page of the guild's weekly task. It plays what has happened since the member last looked. */
export class DialogPlanetTeamTask extends Component {
  taskRoot!: Node;
  noTaskRoot!: Node;
  floor!: { whole: Node; tiles: Node[] };
  tableContainer!: Node;
  tableCfgList!: DialogPlanetTeamTableCfg[];
  taskContainer!: Node;
  progressBar!: ProgressBar;
  progressLabel!: Label;
  progressRotate!: Node;
  taskDesc!: RichText;
  /** Each has a child "label" and a child "num". */
  awardItems!: Node[];
  goBtn!: UiButton;
  completeBtn!: UiButton;
  blockMask!: Node;
  /** Keeps the voucher's picture loaded. */
  voucherFrame!: Node;

  private missionInfo!: WeeklyAck;
  private tableType = EPlanetTaskType.none;
  private teamTable: DialogPlanetTeamTable | null = null;
  private show: Timeline | null = null;

  /** Moves the bar and the star that runs round it, from 0 to 1. */
  get progress(): number {
    return this.progressBar.progress;
  }
  /**
   * An accessor, so that the tween in `playProgress` can animate bar and star as one property. A
   * part of 0.25 turns the star by 90 degrees.
   */
  set progress(part: number) {
    this.progressBar.progress = part;
    this.progressRotate.angle = 360 * part;
  }

  protected override onLoad(): void {
    this.goBtn.onClick(() => this.tableType !== EPlanetTaskType.none && goPlay(this.tableType), SECOND);
    this.completeBtn.onClick(() => tell('任务已完成'));
    void showPicture(this.voucherFrame, furnitureIcon('voucher'));
    void this.drawFloor();
  }

  init(): void {
    // Listens before it asks, so that the answer can't come too early.
    tasks.eventMgr.onGetPlanetMissionInfoEvent.on(this.onMissionInfo, this);
    this.setReady(false);
    tasks.reqGetPlanetMissionInfo();
  }

  /** Draws the floor of the lobby, which is plain until the guild's furniture is known. */
  private async drawFloor(): Promise<void> {
    const setter = use(LobbyDressup)?.getSfSetter();
    // Without a known floor, the plain piece of the last furniture position is taken.
    const id = use(Planet)?.getFloorId() ?? furniturePositions.at(-1)!.plain;
    const row = use(Planet)?.getFurnitureCfg(id);
    if (!setter || !row) {
      Log.Error(setter ? `planet no floor cfg [${id}]` : 'planet no setter');
      return;
    }
    const { whole, tiles } = this.floor;
    await this.wait(
      Promise.all([whole, ...tiles].map((node) => setter.setNodeSpriteFrame(node, furniturePicture(row.res)))),
    );
    // The same picture is loaded into the whole floor and the tiles, and its width tells which of
    // them to show. A picture as wide as `WHOLE_FLOOR` covers the floor alone; any other, or none,
    // leaves it to the tiles.
    const picture = whole.get(Sprite)?.picture;
    whole.active = picture?.width === WHOLE_FLOOR;
    if (picture) whole.setSize(picture.width, picture.height);
    for (const tile of tiles) tile.active = !whole.active;
  }

  private onMissionInfo(ack?: WeeklyAck): void {
    const hasTask = ack?.code === WeeklyAck.AckCode.Success;
    // A show from an earlier answer would go on moving the progress that is set below.
    this.show?.stop();
    this.taskRoot.active = hasTask;
    this.noTaskRoot.active = !hasTask;
    // No answer counts as a network error. A failure other than `NoMission` brings up the page
    // without a task, but no message.
    if (!ack) tell('网络错误');
    else if (ack.code === WeeklyAck.AckCode.NoMission) tell(NO_TASK);
    if (!hasTask) return;
    this.missionInfo = ack;
    const seen = tasks.getLocalProgress(ack.missionId);
    // Comes before `setDesc`, which leaves out the description while `tableType` is `none`.
    this.setTable();
    // Bar, label and round start from the remembered state, or from 0 without one. `playProgress`
    // then moves them on.
    this.progress = this.partOf(seen?.process ?? 0);
    this.progressLabel.text = `${seen?.process ?? 0}/${ack.target}`;
    this.setDesc(seen?.round ?? 0);
    this.setAwards();
    this.goBtn.node.active = ack.round < ack.settledRound || ack.process < ack.target;
    // Both buttons lie in the same place, so exactly one of them is shown.
    this.completeBtn.node.active = !this.goBtn.node.active;
    void this.entrance(seen);
  }

  private setTable(): void {
    const { type } = this.missionInfo;
    const layout = this.tableCfgList.filter((each) => each.type === type).at(-1);
    // The same type keeps the table with the mibos it has. A type without a layout leaves
    // `tableType` as it was, so on a fresh page the go button does nothing.
    if (type === this.tableType || !layout) return;
    this.tableType = type;
    this.teamTable?.node.destroy();
    this.teamTable = layout.contentPrefab();
    this.tableContainer.addChild(this.teamTable.node);
    this.teamTable.init(this.missionInfo);
  }

  private setDesc(round: number): void {
    const { desc, maxRound } = this.missionInfo;
    this.taskDesc.text = `${this.tableType === EPlanetTaskType.none ? '' : desc}<br/>(${round}/${maxRound})`;
  }

  private setAwards(): void {
    const { exp = 0, furnitureVoucher = 0, contribution = 0 } = this.missionInfo.reward ?? {};
    const awards = [
      { name: '星球经验', count: exp, unit: '' },
      { name: VOUCHER, count: furnitureVoucher, unit: '' },
      { name: '星球贡献', count: contribution, unit: '/次' },
    ].filter(({ count }) => count > 0);
    // Awards of 0 are dropped first, so the rows fill from the top without gaps. With 100 exp, no
    // voucher and 5 contribution, the rows read "+100" and "+5/次", and the third is hidden.
    for (const [index, row] of this.awardItems.entries()) {
      const award = awards[index];
      row.active = award !== undefined;
      if (!award) continue;
      row.find('label')!.get(Label)!.text = award.name;
      row.find('num')!.get(Label)!.text = `+${award.count}${award.unit}`;
    }
  }

  private setReady(isReady: boolean): void {
    // The areas are hidden by opacity and stay active, so the mask has to keep touches from their
    // buttons.
    this.blockMask.active = !isReady;
    for (const area of [this.tableContainer, this.taskContainer]) area.opacity = isReady ? 255 : 0;
  }

  private async entrance(seen: TeamProgress | null): Promise<void> {
    const show = new Timeline(this);
    this.show = show;
    this.setReady(true);
    await this.playProgress(show, seen);
    // The members wait here until the voucher dialog, if one opens, is closed.
    await show.wait(this.settleRounds());
    await this.teamTable?.entrance();
  }

  /** Runs round once for each completed round, and then to the progress of the current one. */
  private async playProgress(show: Timeline, seen: TeamProgress | null): Promise<void> {
    const { missionId, process, target, round } = this.missionInfo;
    // Without a remembered state this is never equal, so a first look plays from 0.
    if (seen?.process === process && seen.round === round) return;
    // Stored before the bar moves, so a page closed halfway doesn't play the same progress again.
    tasks.updateLocalProgress(missionId, process, round);
    // `pace` is the seconds for a full turn, so the time shrinks with the way left. A target
    // behind the bar gives a time of 0, not a negative one.
    const runTo = (progress: number, pace: number) =>
      show.play(tween<DialogPlanetTeamTask>(this).to(Math.max(0, progress - this.progress) * pace, { progress }));
    // Seen round 1 with 6 of 10, now round 3 with 4 of 10: the bar runs from 0.6 to 1 in 0.12
    // seconds, from 0 to 1 in 0.3, and then to 0.4 in 0.4. The round in the description goes to 2
    // and then to 3.
    for (let done = (seen?.round ?? 0) + 1; done <= round; done++) {
      await runTo(1, 0.3);
      this.progress = 0;
      this.setDesc(done);
      reportTACommon('planet', { mission: 3 });
    }
    await runTo(this.partOf(process), 1);
    this.progressLabel.text = `${process}/${target}`;
  }

  /** The guild has the vouchers already: this only shows them, once. */
  private async settleRounds(): Promise<void> {
    const { round, settledRound, reward } = this.missionInfo;
    const vouchers = reward?.furnitureVoucher ?? 0;
    // Without a new round or a voucher there is no request and no dialog.
    if (round <= settledRound || vouchers === 0) return;
    tasks.reqPlanetMissionSettleRound(round);
    // Rounds settled together are shown as one sum: round 3, settled up to 1, with 2 vouchers a
    // round gives 4.
    const itemCount = (round - settledRound) * vouchers;
    const sp = this.voucherFrame.get(Sprite)?.picture ?? assets.picture('ui/icon-gift');
    const data = { title: '上轮赛况', itemName: VOUCHER, itemCount, desc: '星球奖励，用于兑换星球装扮', sp };
    await openDialog(PlanetDressUpPopConfig.obtainNewFurniture, data, { inTurn: true }).closed;
  }

  private partOf(process: number): number {
    // A target of 0 gives an empty bar, where a division would give NaN or infinity.
    return this.missionInfo.target > 0 ? process / this.missionInfo.target : 0;
  }
}
