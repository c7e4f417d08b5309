/*
 * Plays the costume page through taps and typing in one running game, and compares what shows with
 * what the server has saved. The tests share that game, so those that need certain favourites
 * begin with `enters`. `server.failures` makes requests fail, and `holdNextAnswer` keeps an answer
 * back until the test lets it through.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import {
  getUserSetting,
  isUniversalMaskTrue,
  setUserSetting,
  UniversalMaskE,
  userSetting,
} from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { Skeleton } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { holdNextAnswer, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { pathOfPage } from '#ui/mascot/wardrobe';
import type { Failure } from '../../../../server/frame/failures';
import { aCostume } from '../../../../server/services/gifts';
import { loseFiles } from '../../../testing/hold-files';
import { Costume } from '../costume.api';
import { SkinCollect } from './skin-collect';
import { SkinDetailsPop } from './skin-details-pop';
import { enterTheatre } from './testing';

const WON = Array.from({ length: 12 }, (_, index) => 101 + index);
const game = await playing({ give: WON.map(aCostume) });
const { server, uid, machine, open, shown, taps, types, sees, sleeps, isSeen, texts, toasts } = game;
const costumes = use(Costume)!;

const FAVOUR = '/mibo/v1/game/skin/collect';
const SWAP = '/mibo/v1/game/skin/exchange';
const WEAR = '/mibo/v1/game/update_user_skin';

const stands = () => shown(SkinCollect).skinItemList.filter(({ node }) => node.active);
const standing = () => stands().map(({ skinId }) => skinId);
const standOf = (id: number) => stands().find(({ skinId }) => skinId === id)!;
const moves = () => stands().map(({ miboSpineSetter }) => miboSpineSetter.playingName);
const saved = () =>
  server.costumes
    .of(uid)
    .owned.filter(({ is_collect }) => is_collect)
    .sort((one, other) => one.collect_order - other.collect_order)
    .map(({ id }) => id);

async function tapsAll(...steps: string[]): Promise<void> {
  for (const step of steps) await taps(step);
}

/**
 * Fetches the list first, because `collectOrCancel` takes favourites away as well as adding them:
 * those left by an earlier test must be known to be cancelled. The new ones then get their order
 * from the argument.
 */
async function enters(favourites: number[] = []): Promise<void> {
  await costumes.getServerSkinInfo();
  await costumes.collectOrCancel(costumes.getCollectList().map(({ id }) => id));
  await costumes.collectOrCancel(favourites);
  await enterTheatre(game);
}

test('when the full list fails, the page shows what is known, and asks again when it next opens', async () => {
  server.failures.set({ '/mibo/v1/game/skin/info_new': { status: 500, times: 1 } });
  await enterTheatre(game);
  await pass(0.1);
  // The twelve won costumes are not known yet, so costume 1 leads. The failure is set for one
  // request, and the second visit gets the list.
  expect([standing()[0], isSeen('1/3'), isSeen('go/red-dot')]).toEqual([1, true, true]);
  await taps('close');
  await pass(1);
  await enterTheatre(game);
  expect(standing()).toEqual(WON);
});

test('a player who opens the page anew while its list is still on the way sees the whole list', async () => {
  await enters([105]);
  // The server makes 104 a favourite but its answer is cut off. The game can learn of it from the
  // full list alone, which is held back while the page is closed and opened again.
  server.failures.set({ [FAVOUR]: { reply: 'cut', times: 1 } });
  await costumes.collectOrCancel([104]);
  const arrives = holdNextAnswer('/mibo/v1/game/skin/info_new');
  for (const step of ['close', 'collect', 'close', 'collect']) {
    await taps(step);
    await pass(1);
  }
  await arrives();
  await taps('显示收藏');
  expect(standing()).toEqual([105, 104]);
});

test('the red dot of the search is gone for good after the first visit', async () => {
  await getUserSetting();
  await enterTheatre(game);
  // The first test still saw the dot at this same moment of its visit, so this test relies on the
  // visits before it.
  await pass(0.1);
  expect([isSeen('go/red-dot'), isUniversalMaskTrue(UniversalMaskE.CollectSkinSearch)]).toEqual([false, true]);
});

test('a page loads only its own costumes, and after quick paging every mibo wears the right one', async () => {
  await enters();
  const reads = vi.spyOn(machine, 'read');
  onTestFinished(() => reads.mockRestore());
  await taps('next');
  const pageOf = (id: number) =>
    pathOfPage(standOf(id).miboSpineSetter.spine.data!.skin(costumes.getSkinName(id))!.attachments[0]!.region.page);
  const own = standing().map((id) => pageOf(id).split('/').at(-1)!);
  const fetched = reads.mock.calls.map(([address]) => address.split('/').at(-1)!.split('.')[0]!);
  // Without this the next check would also pass if nothing had been loaded.
  expect(fetched.length).toBeGreaterThan(6);
  expect(fetched.filter((file) => file.startsWith('Mibos') && !own.includes(file))).toEqual([]);

  const { leftBtn, rightBtn } = shown(SkinCollect).pager;
  // The clicks do not wait for files, so loads overlap. From page 2 they lead to 3, 2 and 1, then
  // back to 2 and 3; the fourth and the last have no page to go to.
  for (const arrow of [rightBtn, leftBtn, leftBtn, leftBtn, rightBtn, rightBtn, rightBtn]) arrow.click();
  await answers();
  expect(standing()).toEqual([13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24]);
  for (const { miboSpineSetter: mibo, skinId, loading } of stands()) {
    expect([mibo.spine.skin, mibo.spine.enabled, loading.active]).toEqual([costumes.getSkinName(skinId), true, false]);
  }
  // The page holds 13 to 24, so these are costumes 20 and 21.
  expect(moves().slice(7, 9)).toEqual(['', 'Unlock1']);
  expect([isSeen('next'), isSeen('3/3')]).toEqual([false, true]);
});

test('a costume is no longer new once the player has looked at it, and the mark of the worn one moves', async () => {
  await enters();
  await taps('stand-2/show');
  await taps('装备');
  expect([toasts, server.costumes.of(uid).worn]).toEqual([['装备成功'], 102]);
  // Costume 101 was on the page too but not opened, so it stays new.
  expect(['stand-1/show/new', 'stand-2/show/new', 'stand-2/show/worn'].map(isSeen)).toEqual([true, false, true]);
  expect(moves().slice(0, 3)).toEqual(['', 'Jump1', '']);
});

test.each([
  [1, ['咪波', '默认装扮。我只是一只孤独的美咪波咪波。', '装备']],
  [9, ['武生', '在话题战 <color=#FF0000>书生vs武生</color> 中，通关后获得。', '收藏', '装备']],
  [102, [expect.any(String), '常规模式或活动模式通关后获得。', '收藏', '已装备']],
  [77777, ['???', '资源异常，版本更新后将恢复显示', '未获得']],
])('the details of costume %i', async (skinId, expected) => {
  // Decides which row says '已装备'. The buttons say '收藏' because the test before left no favourites.
  // Costume 1 has no such button, and 77777 gets placeholder texts.
  await costumes.changeSkin(102);
  await open(ResConfig.skinDetailsPop, { skinId });
  const said = texts(shown(SkinDetailsPop).node).filter((text) => !['装扮', '获取方式'].includes(text));
  expect(said).toEqual(expected);
});

/**
 * In the first two cases the server does not carry out the request. In the last two it does, and
 * the game does not hear of it.
 */
const failures: [string, Failure][] = [
  ['refused', { code: 10001 }],
  ['failing', { status: 500 }],
  ['done but cut off', { reply: 'cut' }],
  ['done but never answered', { reply: 'never' }],
];

test.each(failures)('when a request is %s, the details say so, and both buttons work again', async (_, failure) => {
  await enters();
  // Each run ends with 103 worn, and its details would then have no '装备' button to tap in the next
  // run.
  await costumes.changeSkin(1);
  const timesOut = watchLimits();
  for (const [path, words] of [
    [FAVOUR, '收藏'],
    [WEAR, '装备'],
  ] as const) {
    await taps('stand-3/show');
    server.failures.set({ [path]: failure });
    await taps(words);
    await timesOut();
    server.failures.set({});
    // Where the server had already done it, this second tap must leave 103 a favourite and not
    // take it away again.
    await taps(words);
  }
  expect(toasts).toEqual(['设置失败', '收藏成功', '设置失败', '装备成功']);
  expect([saved(), server.costumes.of(uid).worn]).toEqual([[103], 103]);
});

test('marks stay when a costume becomes a favourite in its details', async () => {
  await enters();
  await tapsAll('批量收藏', 'stand-1/star', 'stand-3/star');
  await costumes.collectOrCancel([103]);
  expect([101, 102, 103].map((id) => shown(SkinCollect).isMarked(id))).toEqual([true, false, true]);
  await taps('保存');
  // 103 is no longer a change, so 101 alone is left to save and comes after it.
  expect(saved()).toEqual([103, 101]);
});

test.each(failures)('marks stay when saving them is %s', async (_, failure) => {
  await enters([101, 102]);
  await tapsAll('批量收藏', 'stand-4/star', 'stand-1/star', 'stand-3/star');
  server.failures.set({ [FAVOUR]: failure });
  const timesOut = watchLimits();
  await taps('保存');
  await timesOut();
  server.failures.set({});
  await taps('批量收藏');
  // Costumes without a mark play 'Collect' here. 101 lost its mark and 105 had none, while 102,
  // 103 and 104 are still marked after the failure.
  expect(
    moves()
      .slice(0, 5)
      .map((move) => move === 'Collect'),
  ).toEqual([true, false, false, false, true]);
  await taps('批量收藏');
  await sees('是否保存当前修改');
  await taps('保存');
  expect([toasts, saved()]).toEqual([
    ['设置失败', '设置成功'],
    [102, 104, 103],
  ]);
  expect(costumes.getCollectList().map(({ id }) => id)).toEqual(saved());
});

test('the player is asked about marks only when some have changed, and the cross drops them', async () => {
  await enters();
  // Marking and unmarking the same costume is no change, so the mode is left without a question.
  // The last tap finds a costume that has no star, and while marking it does not open the details
  // either.
  await tapsAll('显示收藏', '批量收藏', 'stand-1/star', 'stand-1/star', '批量收藏', '批量收藏', 'next', 'stand-1/show');
  expect([isSeen('stand-1/star'), PopManagerNew.instance.isPopExist(ResConfig.skinDetailsPop)]).toEqual([false, false]);
  await tapsAll('stand-2/star', '批量收藏', 'skinSavePop/panel/close', '批量收藏', '保存');
  // The one toast comes from asking for favourites when there were none. Saving without changes
  // adds no second one.
  expect([toasts, saved(), isSeen('显示收藏')]).toEqual([['还没有收藏皮肤'], [], true]);
});

test('two favourites on different pages swap once, however often the player taps, and the pen follows', async () => {
  await costumes.changeSkin(1);
  // Thirteen favourites make two pages, with 5 alone on the second.
  await enters([...WON, 5]);
  const pen = await sees('pen');
  const isInPen = (id: number) => pen.getAllBelow(Skeleton).some(({ skin }) => skin === costumes.getSkinName(id));
  await tapsAll('显示收藏', '手动排序', 'stand-1/show');
  expect([moves()[0], isSeen('stand-1/exchange'), isSeen('stand-2/exchange')]).toEqual(['2_Gift2', false, true]);
  server.failures.set({ [SWAP]: { status: 500, times: 1 } });
  await taps('stand-2/exchange');
  // A failed swap also ends the choice of 101, so it has to be tapped again before the next try.
  expect([toasts, isSeen('交换'), standing(), isInPen(5)]).toEqual([['设置失败,请重试'], false, WON, false]);

  await tapsAll('stand-1/show', 'next');
  const { exchangeBtn } = standOf(5);
  exchangeBtn.click();
  // Comes before the first answer. A second swap of the same two would undo the first.
  exchangeBtn.click();
  await answers();
  expect([standing(), saved()]).toEqual([[101], [5, ...WON.slice(1), 101]]);
  expect([5, 101].map(isInPen)).toEqual([true, false]);
});

test.each(['cut', 'never'] as const)('a swap whose answer is lost (%s) shows in the server’s order', async (reply) => {
  await enters([101, 102, 103]);
  server.failures.set({ [SWAP]: { reply } });
  const timesOut = watchLimits();
  await tapsAll('显示收藏', '手动排序', 'stand-1/show', 'stand-3/exchange');
  await timesOut();
  // The server has swapped them although its answer was lost, so the page shows the new order and
  // no failure.
  expect([toasts, standing(), saved()]).toEqual([[], [103, 102, 101], [103, 102, 101]]);
});

test('the late answer to a swap or to a new favourite also shows in a view that was opened since', async () => {
  await enters([101, 102]);
  await tapsAll('显示收藏', '手动排序', 'stand-1/show');
  const swapped = holdNextAnswer(SWAP);
  // The page that asked for the swap is closed before the answer comes, so the result must reach
  // the one opened after it.
  await tapsAll('stand-2/exchange', 'close');
  await pass(1);
  await enterTheatre(game);
  await taps('显示收藏');
  await swapped();
  expect(standing()).toEqual([102, 101]);

  await taps('stand-1/show');
  const favoured = holdNextAnswer(FAVOUR);
  await taps('已收藏');
  PopManagerNew.instance.close(ResConfig.skinDetailsPop);
  await taps('stand-1/show');
  // The answer is still held, so the details opened anew show the old state until it arrives.
  await sees('已收藏');
  await favoured();
  expect(isSeen('已收藏')).toBe(false);
});

test('when the last favourite goes, all costumes show', async () => {
  await enters([5]);
  await tapsAll('显示收藏', 'stand-1/show', '已收藏');
  // `collectPageInfo` falls back to the view of all costumes when the list is empty.
  expect([toasts, standing(), isSeen('手动排序'), isSeen('input')]).toEqual([['取消收藏'], WON, false, true]);
});

test('a search keeps the marks, and the same text is searched for once', async () => {
  await enters();
  await taps('批量收藏');
  await types('input', '没 有(这个)');
  await taps('go');
  await pass(1);
  await taps('go');
  // One toast for two taps shows that the second did not search again.
  expect([toasts, standing(), isSeen('没有这个'), isSeen('1/1')]).toEqual([['未找到相关装扮！'], [], true, true]);
  await taps('input');
  machine.typing!.events.change('书生');
  machine.typing!.events.enter();
  await tapsAll('stand-1/star', 'clear', '保存');
  // Costume 8 was marked among the search results, and its mark outlasts the return to all
  // costumes.
  expect([standing(), saved()]).toEqual([WON, [8]]);
});

test('the guides to the favourites come until the player has seen them', async () => {
  // `enterTheatre` sets both of these, so the test resets them and taps 'collect' itself.
  await setUserSetting('collect_skin', 0);
  setItem(STORAGEKEY.showCollection, 0);
  loseFiles(/hints/, 8);
  await taps('collect');
  await until(() => expect(toasts).toEqual(['弹窗加载失败']));
  await taps('批量收藏');
  await taps('保存');
  // Both guides failed to load, so neither was noted as seen, and both come again on the next
  // visit.
  await until(() => expect(toasts).toEqual(['弹窗加载失败', '弹窗加载失败']));
  await tapsAll('close', 'collect', '我知道了', '批量收藏', '保存');
  await sees('收藏的装扮都在这里哦');
  expect([userSetting.collect_skin, getItem(STORAGEKEY.showCollection)]).toEqual([1, 1]);
});

test('in Douyin the keyboard starts the search, and an empty text brings all costumes back', async () => {
  const app = playIn(Platform.tt);
  app.answers(app.events('KeyboardComplete'));
  await open(ResConfig.topicCollectPop);
  await sees('批量收藏');
  app.tells('KeyboardComplete', { value: '武 生' });
  expect([standing(), isSeen('clear')]).toEqual([[9], true]);
  app.tells('KeyboardComplete', { value: '' });
  expect([standing(), isSeen('clear')]).toEqual([WON, false]);
  await taps('close');
  // An empty list of answers shows that the closed page no longer listens to the keyboard.
  expect(app.tells('KeyboardComplete', { value: '生' })).toEqual([]);
});

test('a costume that was looked at while it was locked is new when it is won, and joins the open page at once', async () => {
  await enters();
  for (const each of ['next', 'next', 'stand-12/show', 'close']) await taps(each);
  const id = standing()[11]!;
  expect(costumes.getHaveSkin(id)).toBe(false);
  // Lets the clock move on, so that the costume is won later than it was looked at.
  await sleeps(1 / 3600);
  costumes.addNewSkin(id);
  expect([costumes.getSkinNew(id), standing()]).toEqual([true, expect.not.arrayContaining([id])]);
  for (const each of ['previous', 'previous']) await taps(each);
  // Its time of winning is the latest, so it moves from the last page to the front of the first.
  expect(standing()[0]).toBe(id);
});
