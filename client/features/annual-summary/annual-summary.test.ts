/*
 * Plays the summary in a running game with a test server: opening the book, waiting for its
 * report, choosing pages, saving the portrait and claiming the costume. The tests share one game
 * and one `AnnualSummaryDataMgr`, so a report from an earlier test may still be there; tests that
 * need its absence hide it. Failures and held answers are set up before the step that sends the
 * request.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { SUMMARY_COSTUME } from '#schema/summary';
import { holdNextAnswer, playing } from '#testing';
import { hangFiles } from '../../testing/hold-files';
import { AnnualSummaryDataMgr } from './annual-summary-data-mgr';
import { hadYear, readsTo, yearsEnd } from './testing';

const game = await playing(yearsEnd);
const { server, uid, sees, isSeen, does, taps, toasts, machine } = game;
const PATH = '/mibo/v1/game/activity/annual_report';
/**
 * The addresses of all voices now playing, joined so that a test can look for part of a name.
 */
const music = () => [...machine.speaker.voices].map(({ address }) => address).join();

test('when a page doesn’t load, the book closes and the hall’s music is back; later the book opens', async () => {
  const mendLine = hangFiles(/summary-\d/);
  await does('年度总结');
  expect(music()).toContain('annual_summary');
  // Long enough for the book to stop waiting for its pages, which hang rather than fail.
  await pass(10);
  expect([toasts, isSeen('pages')]).toEqual([['页面加载超时，请重试'], false]);
  expect(music()).toContain('main_music');
  // Lets the files through again, to show that the failed opening doesn't block a later one.
  mendLine();
  await does('年度总结');
  expect(isSeen('点击查看报告')).toBe(true);
});

test('the first page waits for a report that comes late', async () => {
  const arrives = holdNextAnswer(PATH);
  // Hides the report that the manager may already hold, or the page would have no reason to wait.
  const none = vi.spyOn(AnnualSummaryDataMgr.instance, 'getAnnualInfo').mockReturnValue(undefined);
  await does('年度总结', '点击查看报告');
  await pass(6);
  expect(isSeen('天啦！')).toBe(false);
  // Restored before the answer comes, so that the page can read the report once it is there.
  none.mockRestore();
  await arrives();
  await sees('hint');
  expect(isSeen('天啦！')).toBe(true);
});

test('without a report the book closes', async () => {
  server.failures.set({ [PATH]: { status: 500 } });
  await does('年度总结');
  expect([toasts, isSeen('点击查看报告')]).toEqual([['获取数据错误'], false]);
});

test('when the report fails while the first page waits for it, the book closes with one message', async () => {
  server.failures.set({ [PATH]: { status: 500 } });
  const arrives = holdNextAnswer(PATH);
  // With the old report hidden, the first page is still waiting when the failure arrives. Both the
  // page and the book could react to it, so the list of toasts must hold exactly one.
  const none = vi.spyOn(AnnualSummaryDataMgr.instance, 'getAnnualInfo').mockReturnValue(undefined);
  await does('年度总结', '点击查看报告');
  await pass(6);
  await arrives();
  await pass(1);
  none.mockRestore();
  expect([toasts, isSeen('pages')]).toEqual([['获取数据错误'], false]);
});

// Reading stops at the last page listed, so the rows ending in 4 say nothing of later pages. Page
// 3 appears for wins at 22 and 6 o'clock but not at 21. After 6 days the book goes from page 1
// straight to 8, while 8 days are enough for the pages between.
test.each([
  [8, 22, [1, 2, 3, 4, 5, 6, 7, 8]],
  [8, 6, [1, 2, 3, 4]],
  [8, 21, [1, 2, 4]],
  [6, 23, [1, 8]],
])('a player who came %i days ago and won at %i o’clock reads the pages %j', async (days, hour, pages) => {
  hadYear(game, days, hour);
  expect(await readsTo(game, pages.at(-1)!)).toEqual(pages);
});

// The day of arrival counts as the first, so 0 days ago reads 1 and 3 days ago reads 4.
test.each([
  [0, '1'],
  [3, '4'],
])('a player who came %i days ago reads %s as the number of days', async (days, told) => {
  hadYear(game, days, 12);
  await readsTo(game, 1);
  await sees('hint');
  // Keeps the texts that are nothing but a whole number, and leaves out the year.
  expect(game.texts().filter((words) => /^-?\d+$/.test(words) && words !== '2026')).toContain(told);
});

// In the first case the app calls `fail` and one second is enough. In the second it never calls
// back, and the hint must be there again after 10.1 seconds all the same.
test.each([
  ['says that it failed', 1],
  ['never says how it went', 10.1],
])('the portrait is saved without its button and the hint, which are back when the app %s', async (_, seconds) => {
  const seenThen: boolean[] = [];
  playIn(Platform.wx);
  const toTempFilePath = ({ fail }: { fail(): void }) => {
    // Records what is on screen at the moment of the picture: the button and the hint are gone,
    // the player's 评价 stays.
    seenThen.push(...['save', 'hint', '评价'].map(isSeen));
    if (seconds === 1) fail();
  };
  hadYear(game, 100, 12);
  await readsTo(game, 7);
  await sees('hint');
  await pass(1.9);
  const { canvas } = machine;
  Object.assign(machine, { canvas: { width: 750, height: 1334, toTempFilePath } });
  await taps('save');
  await pass(seconds);
  Object.assign(machine, { canvas });
  expect([seenThen, isSeen('hint')]).toEqual([[false, false, true], true]);
});

// A missing portrait and a promise that never settles must both lead on to the gift page instead
// of holding the reader.
test.each<[string, () => Promise<undefined>]>([
  ['without a portrait', async () => undefined],
  ['when the portraits never come', () => new Promise(() => {})],
])('%s the book turns to its last page', async (_, answer) => {
  vi.spyOn(AnnualSummaryDataMgr.instance, 'getMiboByRegisterTime').mockImplementationOnce(answer);
  hadYear(game, 100, 12);
  await readsTo(game, 7);
  await sees('拆礼物');
  await pass(5);
  expect(['save', 'hint'].map(isSeen)).toEqual([false, false]);
});

// The three openings of the gift give the three toasts in order: a failed claim, a granted one,
// and a refusal because the report now says that the costume was received.
test('after a failed claim the player can close the book, and a later claim gives the costume once', async () => {
  hadYear(game, 1, 12);
  // Fails one time only, so the second claim reaches the server.
  server.failures.set({ [`${PATH}_share_award`]: { status: 500, times: 1 } });
  await readsTo(game, 8);
  await pass(5);
  expect(isSeen('hint')).toBe(false);
  await does('拆礼物', 'slide');
  await readsTo(game, 8);
  await does('拆礼物', 'topic-new-pop/confirm');
  await readsTo(game, 8);
  await does('拆礼物');
  await sees('点击屏幕关闭');
  expect(toasts).toEqual(['奖励领取失败，请稍后重试', '奖励领取成功', '您已经领过奖励了']);
  expect(server.costumes.of(uid).owned.filter(({ id }) => id === SUMMARY_COSTUME)).toHaveLength(1);
});

test('after a claim whose answer was lost, the next try says that the player has the costume', async () => {
  // Without a grant on record, the first claim can be granted.
  server.store.table('grants').delete(`${uid} annual-summary`);
  // The server does its work but the reply is cut off. The manager then fetches the report again,
  // which says that the reward was received.
  server.failures.set({ [`${PATH}_share_award`]: { reply: 'cut', times: 1 } });
  await readsTo(game, 8);
  // The first round sends the claim and leaves time for the new report. The second sends none:
  // `claimReward` sees the updated report and just tells the player.
  for (const _ of ['lost', 'told']) {
    await does('拆礼物');
    await pass(1.5);
  }
  expect(toasts).toEqual(['奖励领取失败，请稍后重试', '您已经领过奖励了']);
});
