import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import {
  type LS2C_GetBlessingAward_Ack as AwardAck,
  C2LS_ClaimResigningBonus,
  type LS2C_GetBlessingInfo_Ack as InfoAck,
} from '#messages/activity';
import type { Answer, Failure } from '#net/ask';
import { DayRecords } from '../day-records';

const PATH = '/mibo/v1/game/activity';

/** What went wrong, with the server's code if it gave one. */
export const withCode = (words: string, { kind, code }: Failure<unknown>): string =>
  kind === 'refused' ? `${words}:${code}` : words;

/** The days of the spring's board. The rewards of a claim are booked before it returns. */
export class SpringSignMgr {
  static readonly instance = new SpringSignMgr();
  /** Emitted when the last dialog with the rewards of a day has closed. */
  readonly received = new TEvent<[day: number]>();
  private readonly records = new DayRecords();

  async reqInfo(): Promise<InfoAck | undefined> {
    const { ack, failure } = await this.records.fetch(`GET ${PATH}/blessing_info`, null);
    if (failure) tell(withCode('春节祝福数据获取失败', failure));
    return ack;
  }

  sign(): Promise<Answer<AwardAck>> {
    return this.records.claim(`GET ${PATH}/blessing_award`, null);
  }

  makeUp(days: number): Promise<Answer<AwardAck>> {
    return this.records.claim(`POST ${PATH}/resigning`, new C2LS_ClaimResigningBonus({ days }));
  }
}
