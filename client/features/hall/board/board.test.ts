/*
 * Publishes made-up boards through the test server and checks which entries players see, which
 * count as new, and how posters treat missing pictures and reminders. `publish` both sets the
 * server's answer and loads it, so the menu's dot is up to date when it returns. All tests share
 * one game, so the channel and the last seen id are reset after each.
 */
import { afterEach, expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { assets, Sprite } from '#engine';
import { playIn } from '#host/testing';
import { playing } from '#testing';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { type BoardEntry, currentEntries, requestBoard } from './board';
import { BoardItem } from './board-item';
import { BoardPop } from './board-pop';

const { server, open, shown, taps, isSeen, toasts } = await playing();
const hasDot = () => RedDotManager.instance.getRedDotCount('game,menu,notice') > 0;
const items = () => shown(BoardPop).node.getAllBelow(BoardItem);

async function publish(...entries: Partial<BoardEntry>[]): Promise<void> {
  const usual = { boardId: 7, index: 0, start: [2026, 1, 1, 0, 0, 0], end: [2027, 1, 1, 0, 0, 0], detail: '' };
  // An entry's own fields come last and override the usual ones. By default `desc` is the id, by
  // which posters can be told apart.
  const body = entries.map((entry) => ({ ...usual, desc: `${entry.boardId}`, ...entry }));
  server.failures.set({ '/datas_test/gd_board_data.json': { body } });
  await requestBoard();
}

afterEach(async () => {
  getUserData().channel = 0;
  await setUserSetting('board_id', 0);
});

test('an entry is current from its first second until before its last', async () => {
  const now = new Date(DateManager.instance.serverTime);
  // The same second is the start of entry 1 and the end of entry 2, so only the first is current.
  // The date has to match the day on the game's clock.
  const moment: BoardEntry['start'] = [2026, 1, 5, now.getHours(), now.getMinutes(), now.getSeconds()];
  await publish({ boardId: 1, start: moment }, { boardId: 2, end: moment });
  expect(currentEntries().map(({ boardId }) => boardId)).toEqual([1]);
});

test.each([
  [0, [5], true],
  [3, [], true],
  [3, [3, 5], true],
  [3, [5], false],
])('in channel %i, the menu leads to an entry for the channels %j, with a dot: %s', async (own, channel, isFor) => {
  // Channel 0 counts as having none, so such a player sees even an entry meant for channel 5.
  getUserData().channel = own;
  await publish({ channel });
  await open(ResConfig.mainMenuPop);
  expect([hasDot(), isSeen('公告')]).toEqual([isFor, isFor]);
});

test('the newest entry counts as seen wherever it hangs, and stays seen when an older board comes', async () => {
  await setUserSetting('board_id', 8);
  await publish({ boardId: 9, index: 1 }, { boardId: 7, index: 2 }, { boardId: 8, index: 1 });
  await open(ResConfig.boardPop);
  // Entry 7 has the highest index and hangs on top. Entries 9 and 8 share an index and keep the
  // order in which they were published. Only 9 is above the stored 8.
  expect(items().map(({ descTxt, newTag }) => `${descTxt.text}${newTag.active ? '新' : ''}`)).toEqual([
    '7',
    '9新',
    '8',
  ]);
  await requestBoard();
  expect([hasDot(), userSetting.board_id]).toEqual([false, 9]);
  await publish({ boardId: 7 });
  await open(ResConfig.boardPop);
  // The older board has nothing new, so opening it leaves the stored 9 alone.
  expect(userSetting.board_id).toBe(9);
});

test('a poster stays blank if its picture can’t be loaded', async () => {
  await publish({ boardId: 2 }, { boardId: 999 });
  await open(ResConfig.boardPop);
  expect(items().map(({ sp }) => sp.get(Sprite)!.picture === assets.picture('board/blank'))).toEqual([false, true]);
});

test('only in WeChat can players subscribe, and those who have are not asked again', async () => {
  await publish({ subscriptionId: 'news' });
  await open(ResConfig.boardPop);
  expect(isSeen('订阅游戏活动提醒')).toBe(false);
  const answer = { news: 'reject' };
  const { calls } = playIn(Platform.wx, { requestSubscribeMessage: answer });
  // Whether the button is visible is decided when a poster is filled, so the wall must be opened
  // again after the change of platform.
  await open(ResConfig.boardPop);
  // The first refusal isn't stored, so the second tap asks again. That acceptance is, so the last
  // 'reject' is never asked for: three toasts, but two requests.
  for (const said of ['reject', 'accept', 'reject']) {
    answer.news = said;
    await taps('订阅游戏活动提醒');
  }
  expect(toasts).toEqual(['订阅失败', '订阅成功', '您已成功订阅游戏更新提醒']);
  expect(calls('requestSubscribeMessage')).toHaveLength(2);
});
