/*
 * Runs the spring's board: it fetches the records, hands them to the slots, and signs today or
 * makes up a missed day. A successful claim opens the fortune card, the card shows the rewards,
 * and only then does board.received lead to afterRewards, which turns the bag into its award. That
 * event goes through the manager because the board that signed may be gone by then, and another
 * one open.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { setCommonRecord } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { LS2C_GetBlessingAward_Ack as AwardAck, type LS2C_GetBlessingInfo_Ack as InfoAck } from '#messages/activity';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, UiDialogCloseable } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { type Button, paintButton } from '#ui/kit';
import { pulse, rest } from '#ui/motion';
import { atTheLatest } from '../awards';
import { isSigned } from '../day-records';
import { receive } from './dialog-spring-draw';
import type { SpringSignItem } from './spring-sign-item';
import { SpringSignMgr, withCode } from './spring-sign-mgr';

const board = SpringSignMgr.instance;
const dialogs = PopManagerNew.instance;

/** Ten lucky bags: a button opens today's, and videos those that were missed. */
export class DialogSpringSign extends UiDialogCloseable {
  signBtn!: Button;
  slots: SpringSignItem[] = [];

  /**
   * Not replaced after a claim. The button and the slots read the day as signed only if the
   * manager updates these same records.
   */
  private info: InfoAck | undefined;
  private readonly latest = new Latest();

  /** Also called on each new day. */
  override async init(): Promise<void> {
    setCommonRecord(STORAGEKEY.SpringSignClick);
    // A new day can call init while an older request is still out. Only the answer to the last
    // call is used, so yesterday's can't overwrite today's.
    const isLatest = this.latest.ask();
    const info = await this.wait(board.reqInfo());
    if (!isLatest()) return;
    this.info = info;
    if (this.info?.records.length) this.updateData(this.info);
    // Without an answer, the player has already read why.
    else this.giveUp(this.info && '活动已结束');
  }

  async reqSign(): Promise<void> {
    if (!this.info) return;
    if (this.isTodaySigned) return this.tellSigned(this.info);
    const newGame = InPlay.watch();
    const { ack, failure } = await board.sign();
    // A busy failure changes nothing, so the board stays open without a message. Other failures
    // close it.
    if (failure) return failure.kind === 'busy' ? undefined : this.giveUp(withCode('签到失败', failure));
    await newGame();
    // Set up before the bag's animation, so that the card also comes when the board is closed
    // before or during it. Otherwise drawCard shows it once the bag has opened.
    const drawCard = atTheLatest(this, () => this.showSignSuccess(ack));
    if (!this.isValid) return;
    await this.slots[ack.days]?.emptyIcon.play('animation2');
    drawCard();
  }

  /**
   * The slots pass this on to the make-up dialog, which calls it after the video. The answer is
   * returned even if it failed, since the dialog hands it on to earnByVideo.
   */
  async reqResign(day: number): Promise<unknown> {
    const newGame = InPlay.watch();
    const answer = await board.makeUp(day);
    const { ack, failure } = answer;
    if (ack) {
      await newGame();
      dialogs.close(ResConfig.dialogSpringReSign);
      reportTACommon('checkin_click', { action: 2 });
      this.showSignSuccess(ack);
    } else if (failure.ack?.code === AwardAck.AckCode.ActivityEnd) this.giveUp('补签失败，活动已结束');
    else if (failure.kind !== 'busy') this.giveUp(withCode('补签失败', failure));
    return answer;
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.init, this);
    board.received.on(this.afterRewards, this);
    for (const [day, slot] of this.slots.entries()) slot.init(day, (missed) => this.reqResign(missed));
    this.signBtn.button.onClick(() => void this.reqSign(), 2 * SECOND);
    // If the card can't be shown, the rewards are shown without it, and afterRewards still
    // follows.
    dialogs.whenUnshown(ResConfig.dialogSpringDraw, receive);
  }

  private get isTodaySigned(): boolean {
    return isSigned(this.info?.records.find(({ days }) => days === this.info?.days));
  }

  private updateData({ records, days: today }: InfoAck): void {
    for (const [day, slot] of this.slots.entries()) {
      // Records are matched by their day, not by their position. A slot without one gets
      // undefined.
      const record = records.find(({ days }) => days === day);
      // Missed days are offered only after today's bag was opened.
      slot.setData(record, today, this.isTodaySigned);
    }
    this.updateBtnState();
  }

  private updateBtnState(): void {
    const { signBtn, isTodaySigned } = this;
    paintButton(signBtn, isTodaySigned ? 'white' : 'coral', 'large');
    signBtn.label.text = isTodaySigned ? '已签到' : '签到';
    // The node around the button pulses, because the button itself changes its scale when it is touched.
    const around = signBtn.node.parent!;
    // This runs after each claim and each new day, so an earlier pulse is stopped before another
    // starts.
    rest(around);
    if (!isTodaySigned) pulse(around, { by: 1.1, seconds: 0.5 });
  }

  private tellSigned({ days, records }: InfoAck): void {
    // Days count from 0, so with ten records the last is day 9. There is no tomorrow to promise
    // then.
    const isLastDay = days === records.length - 1;
    tell(isLastDay ? '签到成功' : '今天已签到，明天再来吧');
    if (isLastDay) reportTACommon('checkin_click', { action: 1 });
  }

  /** Shows the fortune card, even if the board has been closed. */
  private showSignSuccess({ days, items }: AwardAck): void {
    if (this.isValid) this.updateBtnState();
    openDialog(ResConfig.dialogSpringDraw, { items, received: () => board.received.emit(days) });
  }

  /** Called when the rewards were shown. The board may have been closed and opened again since the day was signed. */
  private afterRewards(day: number): void {
    this.updateBtnState();
    // Signing today is what makes missed days available, so all slots check again and not just the
    // signed one.
    for (const slot of this.slots) slot.showResign();
    this.scheduleOnce(() => this.slots[day]?.changeToAward(), 0.5);
  }

  /**
   * The message is given even if the board was closed in the meantime. Closing is left to a board
   * that still exists, and takes the make-up dialog along.
   */
  private giveUp(why?: string): void {
    if (why) tell(why);
    if (!this.isValid) return;
    dialogs.close(ResConfig.dialogSpringReSign);
    this.close();
  }
}
