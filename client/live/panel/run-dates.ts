import { SECONDS_A_DAY } from '#core/time/dates';
import { type ActivityStatusInfo, EActivityStatus } from '#messages/activity';
import { openingDate } from './opening-text';

/**
 * The first and the last day of play, as "3月5日". The server tells the end only during play. At other times it follows
 * from the number of `days`.
 */
export function runDates({ status, startTime, endTime }: ActivityStatusInfo, days: number): [string, string] {
  const closes = status === EActivityStatus.Effective ? endTime : startTime + days * SECONDS_A_DAY;
  // Noon is on the right day, also after a change of the clocks.
  return [openingDate({ endTime: startTime }), openingDate({ endTime: closes - SECONDS_A_DAY / 2 })];
}
