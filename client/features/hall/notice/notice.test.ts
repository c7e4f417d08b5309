/*
 * Checks when a notice is shown, when it counts as read, and how its pages and links behave. The
 * server's answer is replaced by `news` or a variant of it, and `requestNotice` stands for a visit
 * to the hall. What has been read is kept in `userSetting.notice` as the id of a notice, so most
 * tests compare that number and whether the dialog is open.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { pass, until } from '#engine/testing';
import { GameTypeChangeEvent } from '#live/game-type-base';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { Pay } from '../../pay/pay.api';
import { type Notice, requestNotice } from './notice';
import { NoticePageItem } from './notice-page-item';
import { NoticePop } from './notice-pop';

const { server, machine, open, shown, taps, does, drags, isSeen, toasts } = await playing();
const news: Notice = { id: 5, status: 1, report: { beta: 1 }, date: '今天', zh: ['一', '二', '三'] };
const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.noticePop);

// One below the id of `news`, so the notice is unread at the start of each test.
beforeEach(() => {
  userSetting.notice = 4;
});

test.each<[string, Partial<Notice>, isShown: boolean]>([
  ['that is published', {}, true],
  ['that is over', { status: 0 }, false],
  ['for another app', { report: { wx: 1 } }, false],
  ['for players who pay', { type: 'vip' }, false],
])('a notice %s comes once, or counts as read', async (_, change, isShown) => {
  server.failures.set({ '/datas_test/notice_v2.json': { body: { ...news, ...change } } });
  await requestNotice();
  // The three that aren't shown have nothing to close, yet they too raise the setting from 4 to 5.
  if (isShown) await taps('notice-pop/panel/close');
  expect([isOpen(), userSetting.notice]).toEqual([false, 5]);
  await requestNotice();
  expect(isOpen()).toBe(false);
});

test('a notice that failed to load comes with the next visit, and one that waits for its turn comes once', async () => {
  server.failures.set({ '/datas_test/notice_v2.json': { body: news } });
  // The dialog's code can't be loaded, so the first visit ends in a toast and the notice must
  // remain unread.
  const load = vi.spyOn(assets, 'importCode').mockRejectedValue(new Error('lost'));
  await requestNotice();
  await until(() => expect(toasts).toEqual(['弹窗加载失败']));
  load.mockRestore();
  openDialog(ResConfig.boardPop, {}, { inTurn: true });
  // Both visits happen while the board is open, so the notice has to wait. If each visit queued
  // it, a second copy would open after the first is closed, which the pause below would reveal.
  for (let visit = 0; visit < 2; visit++) await requestNotice();
  await does('board-pop/panel/close', 'notice-pop/panel/close');
  await pass(1);
  expect([isOpen(), userSetting.notice]).toEqual([false, 5]);
});

test('a notice that comes when a game has begun waits for the next visit', async () => {
  server.failures.set({ '/datas_test/notice_v2.json': { body: news } });
  const seen: boolean[] = [];
  // The place changes between the request and its answer. In the first round the player is in a
  // game when the answer comes, so nothing opens and the notice stays unread. In the second the
  // player is still in the hall, and it opens.
  for (const place of [GAMETYPE.GAMEDAILY, GAMETYPE.GAMEMAIN]) {
    GameTypeChangeEvent.emit(GAMETYPE.GAMEMAIN);
    const answered = requestNotice();
    GameTypeChangeEvent.emit(place);
    await answered;
    seen.push(isOpen());
  }
  expect(seen).toEqual([false, true]);
});

test('a notice for players who pay is shown to a player who has paid', async () => {
  server.failures.set({ '/datas_test/notice_v2.json': { body: { ...news, type: 'vip' } } });
  await use(Pay)!.payOrder(3002);
  // Comes after the payment and before the notice, so that the client knows of the purchase when
  // it decides.
  await use(Pay)!.reqUserCardInfo();
  await requestNotice();
  expect(PopManagerNew.instance.isPopExist(ResConfig.noticePop)).toBe(true);
});

test('a notice opens on its last page, and arrows and swipes turn its pages as far as they go', async () => {
  await open(ResConfig.noticePop, news);
  const { pageView, left, right } = shown(NoticePop);
  const all: unknown[] = [];
  const swipes = (way: number) => () => drags('pages/view', way, 0);
  // From page 2 the arrow leads to 1 and a swipe to 0. The next swipe finds no page further left,
  // and one of 50 is too short to turn, so both stay at 0. The last one, of 200, leads to 1.
  for (const step of [() => {}, () => taps('left'), swipes(200), swipes(200), swipes(-50), swipes(-200)]) {
    await step();
    await pass(1);
    // The offset divided by the width gives the index of the page, and a whole number only once
    // the view has come to rest.
    all.push([pageView.scroll.offset.x / pageView.node.width, left.node.active, right.node.active]);
  }
  const [first, second, third] = [
    [0, false, true],
    [1, true, true],
    [2, true, false],
  ];
  expect(all).toEqual([third, second, first, first, first, second]);
});

// The notice is meant for another app only, so it has no page to show here, not even its first
// text.
test('a notice that is not published here says so, without arrows', async () => {
  await open(ResConfig.noticePop, { ...news, report: { wx: 1 } });
  expect(['暂无公告', 'left', 'right', '一'].map(isSeen)).toEqual([true, false, false, false]);
});

test.each([
  ['https://example.com/news', ['https://example.com/news']],
  ['javascript:alert(1)', []],
])('a link to %s opens %j', async (address, opened) => {
  // The list is shared by the cases, so the address opened in one would still be there in the
  // next.
  machine.opened.length = 0;
  // The address is the link's `param`, which reaches `contentClick` by a tap on the text. The web
  // address is opened, the script is not.
  await open(ResConfig.noticePop, { ...news, zh: [`<on click="contentClick" param="${address}">看这里看这里</on>`] });
  await taps(shown(NoticePageItem).contentLabel.node);
  expect(machine.opened).toEqual(opened);
});
