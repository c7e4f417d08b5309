/*
 * Loads the season's tables and the player's carrots, then either shows the current state or plays
 * how the carrots of a race are added. Control runs from animAfter through startInit and load;
 * with new carrots it goes on to settlement, otherwise the division is shown directly. The skip
 * function and the button lock are shared state: setShow changes them together, and the handlers
 * look at them before they act.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { getCountdownCharacters } from '#core/text/time-texts';
import { type Label, type Node, Timeline, tween } from '#engine';
import type { LS2C_GetSeasonAwardInfo_Ack } from '#messages/race';
import { ItemType } from '#schema/items';
import type { RaceSeasonInfo, RaceSeasonRank } from '#schema/race';
import { SECOND } from '#schema/times';
import { countdown, stopCountdown } from '#ui/countdown';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import type { FlyItem } from '#ui/fly/fly-item';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { EventStartGame } from '../../hall/hall.api';
import type { RaceStartData } from '../dialogs';
import { RaceDataManager } from '../race-data-manager';
import { NO_NETWORK } from '../race-seasons';
import type { CarrotLadder } from './carrot-ladder';
import type { Division } from './division';
import type { RaceStartReward } from './race-start-reward';

const races = RaceDataManager.instance;

/** The player's season: the trophy of their division above their carrots. After a race the new carrots fly in. */
export class RaceStartPop2 extends UiDialog<RaceStartData> {
  mask!: Node;
  skipTip!: Node;
  seasonLabel!: Label;
  timeLabel!: Label;
  loadingLabel!: Label;
  closeBtn!: UiButton;
  helpBtn!: UiButton;
  startBtn!: UiButton;
  boardBtn!: UiButton;
  iconBtn!: UiButton;
  division!: Division;
  reward!: RaceStartReward;
  ladder!: CarrotLadder;
  flyItem!: FlyItem;
  basket!: Node;

  /** While the dialog loads or adds carrots, the buttons for a game and for the board do nothing. */
  private btnLock = true;
  /** The dialog has opened in its turn, with yesterday's carrots. Others in the queue wait until it closes. */
  private holdsQueue = false;
  /** Set while carrots are being added. A call ends that at once. */
  private skip: (() => void) | null = null;

  /**
   * Also called by showBoard when the board can't be shown, so it must do no more than choose the
   * button.
   */
  override init(): void {
    this.boardBtn.node.active = races.checkInRace();
    this.startBtn.node.active = !races.checkInRace();
  }

  /**
   * A count matters only together with `settlement`; otherwise startInit gets 0 and adds no
   * carrots.
   */
  override animAfter({ settlement = false, count = 0 }: RaceStartData = {}): void {
    this.holdsQueue = settlement;
    void this.startInit(settlement ? count : 0);
  }

  protected override onLoad(): void {
    for (const area of [this.mask, this.popNode!]) area.on('touchend', this.onTouch, this);
    // Works while the dialog loads, too, so that a slow server doesn't keep the player here.
    this.closeBtn.onClick(() => (this.skip ? undefined : this.close()));
    this.helpBtn.onClick(() => {
      reportTACommon('race_click', { action: 5 });
      openDialog(ResConfig.raceHelpPop);
    });
    this.startBtn.onClick(() => {
      if (this.btnLock) return;
      EventStartGame.emit(GAMETYPE.GAMEDAILY);
      reportTACommon('race_click', { action: 3 });
      this.close();
    });
    this.boardBtn.onClick(() => this.showBoard(), SECOND, { single: true });
  }

  /**
   * During the show a touch ends it. While the dialog is still loading there is nothing to skip,
   * so the touch is just logged.
   */
  private onTouch(): void {
    if (this.skip) this.skip();
    else if (this.btnLock) Log.Info('还没初始化完');
  }

  private async showBoard(): Promise<void> {
    if (this.btnLock) return;
    reportTACommon('race_click', { action: 2 });
    // A failed request counts as a board that wasn't shown, so it ends in the hint below and not
    // in an unhandled rejection.
    const isShown = await this.wait(races.showRaceInfo(false, this).catch(() => false));
    // While this dialog holds the queue, the others can't come until it closes. Opened in another
    // way, it stays.
    if (isShown && this.holdsQueue) this.close();
    if (isShown) return;
    // The race may have ended at midnight. Then the button for a game takes the place of the board's.
    this.init();
    tell(races.checkInRace() ? '暂时看不到赛况，请稍后重试' : '这场竞赛已结束，去挑战今天的吧');
  }

  private async startInit(won: number): Promise<void> {
    this.btnLock = true;
    const stages = await this.load();
    const info = races.getCurrentRankInfo();
    // The player can close the dialog during loading, so its nodes may be gone by now.
    if (!this.isValid) return;
    // Unlocked before the check for missing data, so that the buttons work after a failed load,
    // too.
    this.btnLock = false;
    if (!stages || !info) {
      this.loadingLabel.text = NO_NETWORK;
      return;
    }
    this.loadingLabel.text = '';
    this.ladder.node.active = true;
    this.ladder.generateRewardList(stages.stageAwardList);
    // Begins with the carrots from before the race: with 23 in total and 5 won, the ladder starts
    // at 18. Signs already reached get their mark without a motion.
    this.ladder.setProgress(Math.max(0, stages.radishTotalNum - won));
    if (won > 0) return this.settlement(info, stages, won);
    // When the season has ended, the player is shown at the start of the new one: the end division
    // in the current season, with the other fields taken from the current rank.
    const start = { ...info.current_rank, division: info.end_division, season_id: info.current_season_id };
    this.setRankReveal(info, info.end_state === 1 ? start : info.current_rank);
    if (races.checkHasSettleTodo()) this.close();
  }

  private async load(): Promise<LS2C_GetSeasonAwardInfo_Ack | undefined> {
    try {
      // Both tables must be there before the ladder is built, since its signs look up their drops
      // and the division its row.
      await this.wait(Promise.all([races.startLoadRaceCfg(), ItemDataManager.instance.loadDropCfg()]));
    } catch (error) {
      Log.Warn('赛季数据获取失败', error);
      return undefined;
    }
    const season = races.getCurrentSeasonId();
    if (season !== -1) return this.wait(races.reqRaceStageAward(season));
    tell('数据错误');
    this.close();
    return undefined;
  }

  /** Shows how the carrots are added, and then the prizes. Players who skip this get the prizes without a dialog. */
  private async settlement(info: RaceSeasonInfo, stages: LS2C_GetSeasonAwardInfo_Ack, won: number): Promise<void> {
    const { last_rank: last, current_rank: current } = info;
    const total = stages.radishTotalNum;
    const show = new Timeline(this);
    // Set before the first wait, so that a touch can end the show from its beginning. It jumps to
    // the final division and total, then unlocks the buttons.
    this.setShow(() => {
      show.stop();
      this.flyItem.stop();
      this.setRankReveal(info, current);
      this.ladder.setProgress(total);
      this.setShow(null);
    });
    this.setRankReveal(info, last);
    await show.wait(0.5);
    await show.wait(this.flyItem.flyTo(this.basket, won, { sound: 'radish' }));
    // A plain object for the tween to count up. With 5 won of 23 it runs from 18 to 23 in 0.15 * 5
    // = 0.75 seconds, through fractions that the ladder rounds down for its label.
    const carrots = { count: Math.max(0, total - won) };
    const onStep = (): void => this.ladder.setProgress(carrots.count, false);
    await show.play(tween(carrots, this).to(0.15 * won, { count: total }, { easing: 'cubicOut', onStep }));
    this.ladder.setProgress(total, false);

    const items: Reward[] = stages.items ? JSON.parse(stages.items) : [];
    // Entries of type ClientShow are left out. The call isn't awaited, so the check of the
    // division goes on at once.
    void ItemDataManager.instance.receiveRewardNoAdd(items.filter((item) => item.ItemType !== ItemType.ClientShow));
    // Division 0 doesn't count as a change. A real change is told by a dialog of its own, and this
    // one closes half a second later to make way for it.
    if (current.division !== 0 && current.division !== last.division) {
      const change = { lastId: last.division, curId: current.division };
      openDialog(ResConfig.raceUpgradePop2, change, { inTurn: true, jumpQueue: true });
      await show.wait(0.5);
      return this.close();
    }
    const highest = races.getMaxRankLevel(last.season_id);
    if (highest > 0 && last.division >= highest) tell('已达到最高段位！');
    this.setShow(null);
    if (races.checkHasSettleTodo()) this.close();
  }

  /**
   * Keeps the three in step: while there is something to skip, the buttons are locked and the tip
   * is visible.
   */
  private setShow(skip: (() => void) | null): void {
    this.skip = skip;
    this.btnLock = skip !== null;
    this.skipTip.active = skip !== null;
  }

  private setRankReveal(info: RaceSeasonInfo, { season_id, division }: RaceSeasonRank): void {
    const row = races.getOneSeasonRankInfo(season_id, division || 1);
    // The carrots of a season's last race come when the next season has begun.
    this.seasonLabel.text = races.getRaceName(season_id || undefined);
    if (!row) {
      Log.Error(`段位表查找失败: ${season_id}/${division}`);
      return;
    }
    this.division.show(row);
    this.showTime(info);
    // Set anew with each reveal, because the bubble must tell the prizes of the division that is
    // now on show.
    this.iconBtn.onClick(() => {
      reportTACommon('race_click', { action: 7 });
      this.reward.init(row.rankLevel);
    });
  }

  private showTime({ end_state, current_rank }: RaceSeasonInfo): void {
    if (end_state === 1) {
      // A countdown from an earlier reveal would otherwise go on writing over the text.
      stopCountdown(this.timeLabel);
      this.timeLabel.text = '新赛季已开启';
      return;
    }
    const format = (left: number): string => `赛季结算倒计时：${getCountdownCharacters(left)}`;
    countdown(this.timeLabel, current_rank.end_time || 0, { format, endText: '赛季已结束' });
  }
}
