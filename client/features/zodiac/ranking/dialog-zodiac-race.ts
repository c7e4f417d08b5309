import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { today } from '#core/time/date-manager';
import { type Label, type Node, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { type LS2C_GetZodiacMatchInfo_Ack as Ranking, ZodiacData } from '#messages/seasonal-zodiac';
import { MsgMarkerKey, MsgMarkerManager } from '#net/msg-marker-manager';
import { SECOND } from '#schema/times';
import { CAMPS } from '#schema/zodiac';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { type Button, paintButton } from '#ui/kit';
import { type RaceData, ZodiacCfg } from '../zodiac-cfg';
import type { ZodiacIcons } from '../zodiac-icons';
import { ZodiacMgr } from '../zodiac-mgr';
import { CampRow } from './camp-row';

/** Tells the server that the player has seen the reward, and tells it again on the same day if the first try fails. */
async function markSeen(): Promise<void> {
  const day = today();
  const mark = () => MsgMarkerManager.instance.removeMsgMarker(MsgMarkerKey.zodiac_award);
  if (!(await mark()) && day === today()) await mark();
}

/** Ranks the camps by a day's clears. The button gives that day's reward, or leads to today's level. */
export class DialogZodiacRace extends UiDialogCloseable<RaceData> {
  iconSf!: ZodiacIcons;
  getBtn!: Button;
  redDot!: Node;
  helpBtn!: UiButton;
  tipTxt!: Label;
  container!: Node;
  itemNode!: Node;

  private rows: CampRow[] = [];
  private state!: RaceData['data'];
  private ranking: Ranking | undefined;
  private isEnded = false;
  private isToday = false;
  private isRewardWaiting = false;
  private isGrowing = false;

  protected override onLoad(): void {
    this.isEnded = !ActivityDataMgr.instance.isStillOpen(EActivityType.ZodiacActivity);
    this.getBtn.button.onClick(() => (this.isGrowing ? this.finishGrowing() : this.act()), 2 * SECOND);
    this.helpBtn.onClick(() => openDialog(ZodiacCfg.popRes.rule), SECOND);
    OnDayPassedEvent.on(this.beginDay, this);
  }

  override async animAfter({ data }: RaceData): Promise<void> {
    // An open dialog can be opened again. Asking again would show each camp twice.
    const isAsked = this.state !== undefined;
    this.state = data;
    if (isAsked) return;
    const { ack, failure } = await this.wait(ZodiacMgr.instance.reqRanking());
    if (ack) this.build(ack);
    else tell(failure.kind === 'refused' ? `获取排名信息失败:${failure.code}` : '获取排名信息失败');
  }

  override onTouchCloseBtn(): void {
    if (this.isGrowing) this.finishGrowing();
    else this.leave();
  }

  /** At midnight the winners are known and a new level begins, so the dialog closes and opens anew. */
  private beginDay(): void {
    this.leave();
    void ZodiacMgr.instance.reqInfo();
  }

  private build(ranking: Ranking): void {
    this.ranking = ranking;
    this.isToday = `${ranking.lastMatchTime}` === today();
    this.isRewardWaiting = ranking.items.length > 0 && (this.isEnded || !this.isToday);
    // Not when the dialog closes: that may be after midnight, and would take away the news of the next reward.
    if (this.isRewardWaiting) void markSeen();
    this.tipTxt.text = this.isToday ? '今日生肖关卡通关排行' : '上轮生肖关卡通关排行';
    this.showRows(ranking);
    const seconds = this.isGrowing ? 1.5 : 0.1;
    this.scheduleOnce(() => {
      this.isGrowing = false;
    }, seconds);
    this.showButton(seconds);
  }

  /** A camp's bar grows only the first time that the player sees it with clears. */
  private showRows({ lastMatchTime, zodiacData }: Ranking): void {
    const before: Partial<Ranking> = getItem(STORAGEKEY.ZodiacRace);
    const seen = (before.lastMatchTime === lastMatchTime && before.zodiacData) || [];
    setItem(STORAGEKEY.ZodiacRace, { lastMatchTime, zodiacData });
    const missing = CAMPS.filter((camp) => !zodiacData.some(({ zodiac }) => zodiac === camp));
    const camps = [...zodiacData, ...missing.map((zodiac) => new ZodiacData({ zodiac }))];
    const most = Math.max(...camps.map(({ winCount }) => winCount));
    const pictures = this.iconSf.smallIconSfs;
    this.rows = camps.map((camp, index) => {
      const node = this.itemNode.clone().set({ y: -index * this.itemNode.height, active: true });
      const row = this.container.addChild(node).get(CampRow)!;
      row.init(camp, most, pictures[camp.zodiac - 1]!, camp.zodiac === this.state.selectZodiac);
      if (camp.winCount > 0 && !seen.some(({ zodiac, winCount }) => zodiac === camp.zodiac && winCount > 0)) {
        row.grow();
        this.isGrowing = true;
      }
      return row;
    });
  }

  private showButton(pulseAfter: number): void {
    const { node, label } = this.getBtn;
    this.redDot.active = this.isRewardWaiting;
    if (this.isRewardWaiting) {
      label.text = '获取排名奖励';
      paintButton(this.getBtn, 'coral', 'large');
    } else if (this.isEnded) label.text = '已结束';
    else if (this.isToday && this.state.todayPassed) label.text = '今日已通关';
    else if (this.isToday) {
      // The button scales itself under the finger, so the node around it pulses.
      const around = node.parent!;
      const beat = tween(around).to(0.1, { scale: 1.1 }).to(0.1, { scale: 1 });
      tween(around).delay(pulseAfter).forever(tween(around).repeat(2, beat).delay(2)).start();
    }
  }

  private finishGrowing(): void {
    this.isGrowing = false;
    for (const row of this.rows) row.finish();
  }

  private act(): void {
    if (!this.ranking) return;
    if (this.isRewardWaiting || this.isEnded) this.leave();
    else if (this.isToday && this.state.todayPassed) tell('你今日已通关，明天再来');
    else {
      GoToGameTypeEvent.emit(GAMETYPE.GAME_Zodiac);
      this.close();
    }
  }

  /** Closes, and shows the reward that waits. */
  private leave(): void {
    this.close();
    if (!this.isRewardWaiting) return;
    this.isRewardWaiting = false;
    void ItemDataManager.instance.showBooked(this.ranking!.items);
  }
}
