/*
 * Plays through a year by setting a stopped clock to chosen dates, then reads the report and
 * claims the costume over HTTP as a client would. The clock stays in the following January for the
 * reading, since the summary is closed in other months.
 */
import { expect, test } from 'vitest';
import { SS2C_AnnualReportSharedAward as AwardAck, SS2C_GetAnnualReport as Report } from '#messages/seasonal-report';
import { TestPlayer, testServer } from '../../testing';

const at = (date: string): number => new Date(date).getTime();

test('January tells of the year before: its wins by time of day, and its steps. The costume comes once', async () => {
  const server = await testServer({
    activities: ['turn-of-year'],
    clock: { time: at('2026-03-01T12:00'), stopped: true },
  });
  const get = async (path = '') => {
    const reply = await (await TestPlayer.enter(server)).fetch(`/mibo/v1/game/activity/annual_report${path}`);
    return new Uint8Array(await reply.arrayBuffer());
  };
  const { uid } = await TestPlayer.enter(server);
  // The second win of 2 March adds a step but no win, so 23:10 stays the latest. The last date
  // belongs to 2027. That leaves three wins and four steps for 2026.
  for (const date of [
    '2026-03-02T23:10',
    '2026-03-02T23:50',
    '2026-05-05T05:30',
    '2026-06-06T14:00',
    '2027-01-02T01:00',
  ]) {
    server.clock.set({ time: at(date), stopped: true });
    server.gameEnded.tell({ uid, kind: 'daily', won: true });
    server.worldDays.add(uid, 'steps');
  }
  expect(Report.decode(await get())).toMatchObject({
    passCount: 3,
    bigWorldMoveStepCount: 4,
    earliestPassDate: at('2026-05-05T05:30') / 1000,
    latestPassDate: at('2026-03-02T23:10') / 1000,
    registerTime: at('2026-03-01T12:00'),
  });
  const claims = [await get('_share_award'), await get('_share_award')];
  expect(claims.map((bytes) => AwardAck.decode(bytes).code)).toEqual([1, 0]);
  // One month later the summary is closed, and the report without a code reads as Fail.
  server.clock.set({ time: at('2027-02-01T00:00'), stopped: true });
  expect(Report.decode(await get()).code).toBe(Report.AckCode.Fail);
});
