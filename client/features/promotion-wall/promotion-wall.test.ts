import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { removeItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { pass, until } from '#engine/testing';
import { entersIn } from '#live/testing';
import { playing } from '#testing';
import { trialTip } from './trials';
import { cacheShowPost, type GamePlayModel, loadWall, showReport } from './wall-list';
import { cardsOf } from './wall-order';

const game = await playing();
const { machine, server, uid, taps, sees, isSeen, toasts } = game;
const reported = () => Object.fromEntries(server.store.table<number>('wallReports').entries());
const entry = (fields: Partial<GamePlayModel>): GamePlayModel => ({ app_id: 'a', url: '', icon: '', ...fields });

test.each([
  [8, 59, '饺子排排坐'],
  [9, 0, '奶茶铺开张啦'],
  [12, 0, '奶茶铺开张啦'],
  [12, 1, '饺子排排坐'],
])('at %i:%i the wall begins with %s', async (hour, minute, name) => {
  const { list } = (await loadWall())!;
  const cards = cardsOf(list!, new Date(2026, 0, 9, hour, minute).getTime());
  expect(cards[0]![0]!.name).toBe(name);
  expect(cards.map(({ length }) => length).filter((length) => length > 1)).toEqual([3, 4]);
});

test('a group that another game splits makes two cards, and cards without a dog of their own get one in turn', () => {
  const list = [{ group: 1 }, { group: 1 }, { bg_img: 21 }, { group: 1 }, { bg_img: 9 }, {}].map(entry);
  expect(cardsOf(list, 0).map((card) => card.map(({ head_idx }) => head_idx))).toEqual([[1, 1], [21], [2], [1], [3]]);
});

test('the time of a trial is told in minutes and seconds', () => {
  expect([45, 60, 125].map((seconds) => trialTip(seconds).slice(2, -7))).toEqual(['45秒', '1分钟', '2分5秒']);
});

test('only cards in view count, and views during a report go with the next one', async () => {
  const app = await entersIn(game, Platform.wx);
  await taps('更多好玩');
  await pass(1.5);
  await taps('试玩');
  expect(app.calls('navigateToMiniProgram')).toMatchObject([{ extraData: { uid } }]);
  const report = showReport('1');
  cacheShowPost([entry({ ext: 'game-1' })]);
  await report;
  const views = (count: number) => ({
    'view game-1': count,
    'view game-2': 1,
    'view game-3': 1,
    'view game-4': 1,
    'view game-6': 1,
  });
  expect(reported()).toEqual({ click_btn: 1, ...views(1) });
  await pass(122);
  expect(reported()).toEqual({ click_btn: 1, ...views(2) });
});

test('a moving icon that can’t be loaded is only logged', async () => {
  const { read } = machine;
  const lost = (file: string) => (/\.gif/.test(file) ? Promise.reject(new Error('lost')) : read(file));
  const reading = vi.spyOn(machine, 'read').mockImplementation(lost);
  const complaint = vi.spyOn(console, 'warn');
  await entersIn(game, Platform.wx);
  await taps('更多好玩');
  await until(() => complaint.mock.calls.some((words) => words.join(' ').includes('gif加载失败')));
  reading.mockRestore();
  complaint.mockRestore();
});

test('a trial can be claimed after its time, even in a new hall, and pays once even if an answer is lost', async () => {
  await entersIn(game, Platform.wx);
  for (const each of ['更多好玩', '前往']) await taps(each);
  await pass(40);
  expect(isSeen('领取')).toBe(false);
  await game.backToHall();
  await taps('更多好玩');
  server.failures.set({ '/cps/report/reward': { reply: 'cut', times: 1 } });
  for (let time = 0; time < 2; time++) await taps('领取');
  expect(toasts).toEqual(['请求失败，请稍后再试', '奖励已经领取过了']);
  expect([isSeen('领取'), server.mail.of(uid).filter(({ title }) => title === '试玩奖励').length]).toEqual([false, 1]);
});

test('the dog disappears when the player dismisses it, and while there is no wall', async () => {
  await entersIn(game, Platform.wx);
  for (const each of ['更多好玩', 'panel/close', 'dismiss']) await taps(each);
  await pass(2);
  expect(isSeen('更多好玩')).toBe(false);
  await game.backToHall();
  await sees('更多好玩');
  removeItem(STORAGEKEY.CPSGameData);
  server.failures.set({ '/cps/list': { status: 500 } });
  await pass(302);
  expect(isSeen('更多好玩')).toBe(false);
  server.failures.set({});
  await pass(302);
  await taps('更多好玩');
});
