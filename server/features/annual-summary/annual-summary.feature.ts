/*
 * Gathers a record for each player and calendar year from finished games and steps in the world,
 * and serves it as a report while the summary is open. The same condition guards the client's
 * switch, the report and the costume, which is granted once. Counting goes on all year, whether
 * the summary is open or not.
 */
import { SS2C_AnnualReportSharedAward as AwardAck, SS2C_GetAnnualReport as Report } from '#messages/seasonal-report';
import { bytesOf } from '#schema/message';
import { SUMMARY_COSTUME, summaryYear } from '#schema/summary';
import { SECOND } from '#schema/times';
import { dayOf, timeOf } from '../../frame/days';
import type { Feature } from '../../services/feature';
import { aCostume } from '../../services/gifts';

const PATH = '/mibo/v1/game/activity/annual_report';
const AWARD = 'annual-summary';
/** December and January. */
const MONTHS = [11, 0];

/** A player's year. The dates are in seconds. */
interface Year {
  passCount: number;
  bigWorldMoveStepCount: number;
  earliestPassDate: number;
  latestPassDate: number;
}

const blank: Year = { passCount: 0, bigWorldMoveStepCount: 0, earliestPassDate: 0, latestPassDate: 0 };
/**
 * Only the time within the day counts for the earliest and latest win, not the date.
 */
const timeOfDay = (seconds: number): number => seconds * SECOND - timeOf(dayOf(seconds * SECOND));

/** Keeps count of each player's year, and tells it at the year's end. */
export const annualSummary: Feature = ({
  routes,
  store,
  players,
  costumes,
  wallet,
  gameEnded,
  worldDays,
  switches,
  calendar,
  extras,
  clock,
}) => {
  const years = store.table<Year>('years');
  const season = calendar.always('turn-of-year');
  let isAsked = false;
  // The extra overrides both the season and the month. `getMonth` counts from 0, so 11 is
  // December.
  const isOpen = () => isAsked || (Boolean(season.effective) && MONTHS.includes(new Date(clock.now).getMonth()));
  switches.add({ annual_summary_2024_open: isOpen });
  extras.offer('annual-summary', 'shows the player’s year in any month', () => {
    isAsked = true;
  });

  // The year is part of the key, so the first news in January starts from a blank record.
  const count = (uid: string, news: (year: Year) => Partial<Year>) =>
    years.update(`${uid} ${new Date(clock.now).getFullYear()}`, (year = blank) => ({ ...year, ...news(year) }));

  gameEnded.on(({ uid, kind, won, bestBefore }) => {
    // A player whose best was already 100 has had this win counted.
    if (kind !== 'daily' || !won || bestBefore === 100) return;
    const { seconds } = clock;
    // Side -1 keeps the earlier time of day, side 1 the later. With 05:30 kept and 14:00 now, side
    // -1 gives a positive product and 05:30 stays. A kept 0 means no win yet and is replaced.
    const beats = (kept: number, side: number) =>
      kept && side * (timeOfDay(kept) - timeOfDay(seconds)) >= 0 ? kept : seconds;
    count(uid, (year) => ({
      passCount: year.passCount + 1,
      earliestPassDate: beats(year.earliestPassDate, -1),
      latestPassDate: beats(year.latestPassDate, 1),
    }));
  });

  worldDays.on((uid, what) => {
    if (what === 'steps') count(uid, (year) => ({ bigWorldMoveStepCount: year.bigWorldMoveStepCount + 1 }));
  });

  routes.get(PATH, ({ uid }) => {
    if (!isOpen()) return bytesOf(new Report());
    return bytesOf(
      new Report({
        code: Report.AckCode.Success,
        ...years.get(`${uid} ${summaryYear(clock.now)}`),
        registerTime: players.get(uid).registered,
        totalSkinCount: costumes.of(uid).owned.length,
        hasReceivedShareReward: wallet.granted(uid, AWARD) !== undefined,
      }),
    );
  });

  routes.get(`${PATH}_share_award`, ({ uid }) => {
    const isGranted = isOpen() && wallet.grantOnce(uid, AWARD, [aCostume(SUMMARY_COSTUME)]);
    return bytesOf(new AwardAck({ code: isGranted ? AwardAck.AckCode.Success : AwardAck.AckCode.Fail }));
  });
};
