import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { UndefinedAreaId } from '#core/player/address-data-manager';
import { type NoData, ResStruct } from '#core/res-config';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { events } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityMask, runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import {
  C2LS_GetThemeActivityReward,
  C2LS_SyncThemeActivityPlayer,
  C2LS_ThemeActivityInfo,
  LS2C_GetThemeActivityReward_Ack as ClaimAck,
  LS2C_SyncThemeActivityPlayer_Ack,
  LS2C_ThemeActivityInfo_Ack,
  type ThemePlayer,
  type ThemeReward,
} from '#messages/seasonal-theme';
import { AreaLevel, AreaRankings } from '#net/area-rankings';
import { type Answer, answerOf, ask } from '#net/ask';
import { postToServer } from '#net/messages';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { ItemType } from '#schema/items';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim, claims } from '#ui/reward/claim';
import { CardCollection } from '../card/card.api';
import type { ThemeManager } from './theme.api';

/** Bits of the activity's mask. */
export enum EThemeActivityMaskValue {
  isHaveGuide,
}

type ParadePlayer = Partial<Pick<ThemePlayer, 'fid' | 'avatar' | 'skin'>>;

/** The prizes in the server's answer to a result. */
interface Awards {
  award_list?: { award_type: number; award_id: number; award_count: number }[];
}

/** With fewer players than this, the parade is filled up from the hall's ranking. */
const PARADE = 20;
const LAST_STAGE = 3;

/** How the player stands in the theme event, and who walks in its parade. */
export class ThemeDataMgr implements ThemeManager {
  static readonly instance = new ThemeDataMgr();
  readonly activityType = EActivityType.ThemeActivity;
  readonly resConfig = {
    themePrePop: new ResStruct<NoData>('theme/prefab/dialog-theme-pre'),
    themeRewardPop: new ResStruct<{ inGame: boolean }>('theme/prefab/dialog-theme-reward-panel'),
  };
  readonly eventMgr = {
    onOpenDoor: new TEvent(),
    resetCake: new TEvent(),
    showMibo: new TEvent(),
    showGuide: new TEvent(),
    rewarded: new TEvent(),
  };

  todayWin = false;
  /** A pass was counted, and the stage hasn't grown for it yet. */
  newStage = false;
  /** 0 until the server has answered; then 2 when it allows the guide to the cake, else 1. */
  guideCount = 0;

  private passCount = 0;
  private cakeNum = 0;
  private rewards: ThemeReward[] = [];
  private players: ParadePlayer[] = [];
  private playerIndex = 0;
  private readonly standing = new UpToDate(claims);
  private readonly mask = runMask(this.activityType, [EActivityStatus.Effective, EActivityStatus.Settle]);

  get maskValueMgr(): ActivityMask | undefined {
    return this.mask();
  }

  checkHaveGuide(): boolean {
    return this.maskValueMgr?.getValueAt(EThemeActivityMaskValue.isHaveGuide) ?? false;
  }

  setHaveGuide(): void {
    this.maskValueMgr?.changeMaskValueAt(true, EThemeActivityMaskValue.isHaveGuide);
  }

  setTodayWin(won: boolean): void {
    this.todayWin = won;
  }

  getEndTime(): number {
    return ActivityDataMgr.instance.getActivityStatus(this.activityType)?.endTime ?? 0;
  }

  getStage(): number {
    return Math.min(this.passCount, LAST_STAGE);
  }

  getPassCount(): number {
    return this.passCount;
  }

  addPassCount(count: number): void {
    this.passCount += count;
    this.todayWin = true;
    this.newStage = true;
  }

  setUpdateStageFalse(): void {
    this.newStage = false;
  }

  getRewardData(): readonly ThemeReward[] {
    return this.rewards;
  }

  getCakeNum(): number {
    return this.cakeNum;
  }

  /** The next player of the parade, in turn. Without players the record is empty. */
  getOneMibo(): ParadePlayer {
    if (this.playerIndex >= this.players.length) this.playerIndex = 0;
    return this.players[this.playerIndex++] ?? {};
  }

  get isOver(): boolean {
    return !ActivityDataMgr.instance.isStillOpen(this.activityType);
  }

  /** Begins today's level. If it is passed or the event is over, says so and returns false. */
  startLevel(): boolean {
    if (this.isOver) {
      tell('活动已结束');
      return false;
    }
    if (this.todayWin) {
      tell('今日已通关，请明天再来');
      return false;
    }
    PopManagerNew.instance.closeAll();
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAME_ThemeLevel);
    reportTACommon('topic_level', { start: this.guideCount + 1 });
    return true;
  }

  countLevel(isPassed: boolean): void {
    reportTACommon('topic_level', { status: isPassed ? 1 : 2 });
    if (!isPassed) return;
    this.addPassCount(1);
    void this.reqThemeActivityInfo();
  }

  takeLateResult(answer: object, isPassed: boolean): void {
    this.openBoxes(answer);
    this.countLevel(isPassed);
  }

  /** Opens the boxes of cards that the player has won in a level. */
  openBoxes({ award_list: awards = [] }: Awards): void {
    const items = awards.map((award) => ({
      ItemId: award.award_id,
      ItemType: award.award_type,
      ItemCount: award.award_count,
    }));
    const cards = items.filter((item) => item.ItemType === ItemType.Card);
    for (const box of items)
      if (box.ItemType === ItemType.CardBox) use(CardCollection)?.openCardBoxPop(box.ItemId, cards);
  }

  readonly reqThemeActivityInfo = mustKnow(() =>
    this.standing.ask(
      () => ask('logic', new C2LS_ThemeActivityInfo(), LS2C_ThemeActivityInfo_Ack),
      ({ ack }) => {
        this.passCount = ack.passedCount;
        this.rewards = ack.rewards;
        this.cakeNum = ack.cakeNum;
        this.todayWin = ack.isPassed;
        this.guideCount = ack.canPlayCakeNewGuide ? 2 : 1;
        this.checkRed();
      },
    ),
  );

  checkRed(): void {
    const isDue = this.rewards.some(({ isGot, passCount }) => !isGot && passCount > 0 && passCount <= this.passCount);
    const isUnseen = DateManager.instance.serverSeconds > getItem(STORAGEKEY.themeLevelTip);
    RedDotManager.instance.setRedDotCount('game,themeCake,reward', Number(isDue));
    RedDotManager.instance.setRedDotCount('game,themeCake,play', Number(isUnseen));
  }

  async reqThemeMemberInfo(): Promise<void> {
    const Ack = LS2C_SyncThemeActivityPlayer_Ack;
    const coming = postToServer(new C2LS_SyncThemeActivityPlayer(), Ack, '/mibo/v1/game/theme_act/players_info');
    const { ack } = await answerOf(coming, Ack);
    if (!ack) return;
    this.players = [...ack.players];
    this.addOtherPlayer();
    this.eventMgr.showMibo.emit();
  }

  /** After a failure this asks which rewards are claimed: the answer to this claim or an earlier one may be lost. */
  async reqGetThemeReward(rewardId: number): Promise<Answer<ClaimAck>> {
    // After the end, the server sends unclaimed rewards by mail.
    const Fail = this.getEndTime() ? '领取失败' : '活动已结束';
    const terms = { toasts: { Success: '领取成功', Fail, else: '' }, single: true };
    const coming = ask('logic', new C2LS_GetThemeActivityReward({ rewardId }), ClaimAck, terms);
    const answer = await claim(coming, ({ item }) => item, [ClaimAck.AckCode.Fail]);
    if (answer.ack) {
      const reward = this.rewards[rewardId - 1];
      if (reward) reward.isGot = true;
      // Blocks can't fly to the hall's collection button, because the hall isn't on the screen.
      void ItemDataManager.instance.showBooked(answer.ack.item, { noFly: true });
      this.checkRed();
      reportTACommon('topic_level', { reward: rewardId });
    } else if (answer.failure.kind !== 'busy') await this.reqThemeActivityInfo();
    this.eventMgr.rewarded.emit();
    return answer;
  }

  private addOtherPlayer(): void {
    const ranking = AreaRankings.instance.getAreaRankDataOfLevel(AreaLevel.provincesRank, UndefinedAreaId);
    const others = ranking?.cityArray.flatMap(({ list }) => list) ?? [];
    const room = Math.max(0, PARADE - this.players.length);
    for (const { fid, avatar, skin } of others.slice(0, room)) this.players.push({ fid, avatar, skin });
  }
}
