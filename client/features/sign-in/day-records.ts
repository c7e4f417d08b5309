import { today } from '#core/time/date-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import {
  LS2C_GetBlessingAward_Ack as AwardAck,
  CheckinData,
  EActivityType,
  LS2C_GetBlessingInfo_Ack as InfoAck,
} from '#messages/activity';
import { type Answer, ask, type Way } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { claim, claims } from '#ui/reward/claim';

const { NotCheckedIn, CheckedInWithAward } = CheckinData.CheckinStatus;

export const isSigned = (record: CheckinData | undefined): boolean => Boolean(record && record.status !== NotCheckedIn);

/** Today's date and the activity's run. When either changes, the stored days are out of date. */
function occasion(): string {
  const run = ActivityDataMgr.instance.getActivityStatus(EActivityType.BlessingActivity);
  return `${today()} ${run?.activityId}`;
}

/** The days of a ten-day board, as the server sent them. They are asked for again when they may be out of date. */
export class DayRecords {
  /** The last answer, with the days that were signed since. */
  info: InfoAck | undefined;
  /** The date and run for which `info` is right. Empty when that is in doubt. */
  private holdsFor = '';
  private readonly days = new UpToDate(claims);

  async fetch(way: Way, question: object | null): Promise<Answer<InfoAck>> {
    const now = occasion();
    if (this.info && this.holdsFor === now) return { ack: this.info };
    return this.days.ask(
      () => ask(way, question, InfoAck),
      ({ ack }) => {
        [this.info, this.holdsFor] = [ack, now];
      },
    );
  }

  /** Signs today, or a missed day. */
  async claim(way: Way, question: object | null): Promise<Answer<AwardAck>> {
    const coming = ask(way, question, AwardAck, { single: true });
    // Until the answer is here, a board that is opened asks the server, which may have signed the day already.
    const { holdsFor } = this;
    this.holdsFor = '';
    const answer = await claim(coming, ({ items }) => items, [AwardAck.AckCode.Fail]);
    if (answer.ack) {
      this.take(answer.ack);
      this.holdsFor ||= holdsFor;
    } else this.holdsFor = '';
    return answer;
  }

  private take({ days, items }: AwardAck): void {
    const records = this.info?.records ?? [];
    const signed = { days, items, status: CheckedInWithAward };
    const record = records.find((each) => each.days === days);
    if (record) Object.assign(record, signed);
    else records.push(new CheckinData(signed));
  }
}
