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

/** The date and the run: with another of either, the days are other ones. */
function occasion(): string {
  const run = ActivityDataMgr.instance.getActivityStatus(EActivityType.BlessingActivity);
  return `${today()} ${run?.activityId}`;
}

/** The days of a ten-day board as the server told them, kept for as long as they can be trusted. */
export class DayRecords {
  /** The last answer, with the days that were signed since. */
  info: InfoAck | undefined;
  /** The occasion for which it holds; empty when it is in doubt. */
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

  /** Signs a day, or makes up for one. */
  async claim(way: Way, question: object | null): Promise<Answer<AwardAck>> {
    const coming = ask(way, question, AwardAck, { single: true });
    // A board that is opened before the answer is here asks the server, which knows the day already.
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
