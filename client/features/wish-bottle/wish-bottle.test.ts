/*
 * Tests the wish bottles from the player's side, with one running game against a test server. The
 * tests share that game, its clock and the wishes made so far, so their order matters, and several
 * begin by sleeping a day to get a new wish. Failures are injected at the chat socket: messages
 * are delayed or dropped, or the connection is cut or closed. What a test changes in the
 * resident's habits it puts back at its end.
 */
import { describe, expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { TouchBlocker } from '#engine';
import { pass, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { QuitChatType, QuitChatTypeAck } from '#messages/chat';
import {
  C2CS_MyWishBottles,
  C2CS_WishBottleComment,
  C2CS_WishBottleDelete,
  C2CS_WishBottleLike,
  C2CS_WishBottleWish,
  CS2C_MyWishBottles_Ack,
  CS2C_WishBottleComment_Ack,
  CS2C_WishBottleDelete_Ack,
  CS2C_WishBottleLike_Ack,
  CS2C_WishBottleWish_Ack,
} from '#messages/wish-bottle';
import { ItemId } from '#schema/items';
import { HOUR, SECOND } from '#schema/times';
import { leftBehind, playing } from '#testing';
import { numbered } from '#ui/chat/testing';
import { UiDialog } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { TestSocket } from '../../../server/frame/sockets/testing';
import { aCostume, coins, diamonds } from '../../../server/services/gifts';
import { TestPlayer } from '../../../server/testing';
import { differencesIn } from '../../testing/goods';
import { DialogWishingBottleList } from './list/dialog-wishing-bottle-list';
import { DialogWishingBottlePaper } from './paper/dialog-wishing-bottle-paper';
import { WishingBottleCommentItem } from './paper/wishing-bottle-comment-item';
import { DialogWishingBottleActivity } from './sea/dialog-wishing-bottle-activity';
import { WishingBottleManager } from './wishing-bottle-manager';

const game = await playing({
  activities: ['wish-bottle'],
  // The first of a run's ten days: the tests take seven.
  day: 11,
  // The town gets a single resident, whose bottles carry 30 comments and whose prizes are empty.
  // Tests can thus count on comments 1 to 30, and no prize pops up unless a test asks for one.
  before: ({ town }) => {
    town.empty();
    town.script({ nickName: '阿花', habits: { bottleComments: 30, bottlePrize: [] } });
  },
});
const { server, uid, sees, shown, types, toasts, sleeps } = game;
const bottles = WishingBottleManager.instance;
const resident = () => server.town.residents[0]!.uid;

/** Buttons take one tap a second. */
async function taps(...steps: string[]): Promise<void> {
  for (const each of steps) {
    await game.taps(each);
    await pass(1.1);
  }
}
async function wishes(words: string): Promise<void> {
  await types('send-paper/wish', words);
  await taps('确定');
}
async function comments(words: string): Promise<void> {
  await taps('留言');
  await types('input-row/input', words);
  await taps('发送');
}
const dot = (list: 'my' | 'get') => RedDotManager.instance.getRedDotCount(`game,wishBottle,list,${list}`);
const paper = () => shown(DialogWishingBottlePaper);
/**
 * The indices of the comments on the paper from top to bottom. Sorting by position and not by tree
 * order shows whether they really stand in the right order.
 */
const commentsShown = () =>
  paper()
    .node.getAllBelow(WishingBottleCommentItem)
    .sort((one, other) => other.node.worldBox.y - one.node.worldBox.y)
    .map(({ commentIndex }) => commentIndex);
const range = (from: number, to: number) => numbered(from, to).map(Number);

test('one wish a day: it is checked, kept while unsent, found by a resident, and can be deleted', async () => {
  await taps('许愿瓶', '许个愿', '确定');
  await wishes('加微信');
  await types('send-paper/wish', '晴\\n\n天');
  await taps('取消', '许个愿');
  await sees('晴天');
  await taps('确定', '许个愿');
  await wishes('再来一个');
  // One refusal for each failed attempt, in order: the empty wish, the one with filtered words,
  // and the second wish of the day.
  expect(toasts).toEqual(['输入内容不能为空', '包含敏感词，请重新编辑', '今日已经许过愿了']);

  await taps('取消');
  // Gives the resident two minutes to find the bottle, like it and comment on it.
  await pass(120);
  expect(dot('my')).toBe(1);
  await taps('俺的瓶子');
  for (const each of ['点赞：1', '留言：1']) await sees(each);
  await taps('查看');
  // Reading the paper puts out the dot that was 1 a moment ago.
  expect([commentsShown(), dot('my')]).toEqual([[1], 0]);
  await taps('writing/close', 'delete', '确定删除');
  await sees('你还没有许过愿');

  await sleeps(24);
  // The connection doesn't last through the night, so the test waits until it is back before it
  // makes a wish.
  await until(() => bottles.inConnected);
  await taps('前往许愿');
  await wishes('新的一天');
  await until(() => !shown(DialogWishingBottleActivity).blockMask.active);
  // A wish that was sent leaves no draft behind, unlike the cancelled one above.
  expect(bottles.content).toBe('');

  // Opening the paper removes the red dot of earlier news, and news that come while it is open light none.
  await taps('俺的瓶子');
  await until(() => dot('my') === 1, 120);
  await taps('查看');
  // One message to the server gets lost while the paper is open. Even so, the dot must stay at 0,
  // and no toast may bother a player who has tapped nothing.
  server.failures.set({ '/gateway/ws_chat': { socket: 'drop', way: 'up', times: 1 } });
  toasts.length = 0;
  await pass(150);
  expect([commentsShown(), dot('my'), toasts]).toEqual([[1], 0, []]);
  await taps('writing/close');
  shown(DialogWishingBottleList).close();
  await taps('俺的瓶子');
  expect(dot('my')).toBe(0);
});

test('the button shows earlier news at once, and later ones within five minutes', async () => {
  await sleeps(24);
  await taps('许愿瓶', '许个愿');
  await wishes('又一天');
  await sleeps(1);
  await game.backToHall();
  await until(() => dot('my') === 1);
  // Puts the dot out by hand, so that it can only come back through the periodic refresh. The
  // limit is five minutes and a second.
  bottles.redDots.set('my', false);
  await until(() => dot('my') === 1, 301);
});

test('the list counts what the player likes and says on one of its bottles', async () => {
  await taps('许愿瓶', '捞一个', 'writing/close', '俺的瓶子', '捞来的瓶子');
  // Reads the numbers of likes and comments off the screen in order; other texts give nothing. The
  // texts '查看', '点赞：3' and '留言：12' give [3, 12].
  const counts = () =>
    game.texts().flatMap(
      (words) =>
        words
          .match(/^(?:点赞|留言)：(\d+)$/)
          ?.slice(1)
          .map(Number) ?? [],
    );
  const [likes, said, ...others] = counts();
  await taps('查看', 'like');
  await comments('真好');
  await taps('writing/close');
  // The first two numbers belong to the bottle that was opened. The rest must not have changed.
  expect(counts()).toEqual([likes! + 1, said! + 1, ...others]);
});

test('a fished bottle takes one like, and its older comments come page by page without a jump', async () => {
  await taps('许愿瓶', '捞一个', 'like');
  expect(paper().likeBtn.label.text).toMatch(/^\d+$/);
  // The paper opens with the newest 12 of the 30 comments.
  expect(commentsShown()).toEqual(range(19, 30));
  // The oldest comment shown goes from 19 to 7 and then to 1. The third round finds nothing older
  // and must change nothing.
  for (const oldest of [7, 1, 1]) {
    paper().paperView.scrollToTop();
    const first = paper().node.getAllBelow(WishingBottleCommentItem)[0]!.node;
    const { y } = first.worldBox;
    paper().paperView.events.emit('top');
    await pass(0.2);
    // The comment that was first must stay at the same height on the screen although others were
    // put above it.
    expect([commentsShown(), first.worldBox.y]).toEqual([range(oldest, 30), expect.closeTo(y)]);
  }
  await comments('<b>加油</b>');
  // Tags in a comment are shown as they were typed, not read as markup.
  await sees('<b>加油</b>');
  expect(commentsShown().at(-1)).toBe(31);

  // If the player taps again while the line is slow, the comment is sent only once.
  server.failures.set({ '/gateway/ws_chat': { socket: 'delay', delay: 3 * SECOND } });
  await comments('再来');
  await taps('发送');
  await pass(6);
  server.failures.set({});
  await sees('再来');
  await pass(4);
  // A second copy would have made this 33.
  expect(commentsShown().at(-1)).toBe(32);

  // If only the answer was lost and the player sends the comment again, it isn't there twice.
  server.failures.set({ '/gateway/ws_chat': { socket: 'drop' } });
  await comments('好运');
  // The comment went out while answers were being dropped; now the connection is cut as well. The
  // client can't know whether the server has the comment, which is the case that `sendAgain`
  // handles.
  server.failures.set({ '/gateway/ws_chat': { socket: 'cut', times: 1 } });
  await until(() => toasts.length > 0);
  await until(() => bottles.inConnected);
  await taps('发送');
  await sees('好运');
  // The resident's 30 comments and the player's three make 33. A repeated one would be 34. The one
  // toast belongs to the attempt that got no answer.
  expect([commentsShown().at(-1), toasts]).toEqual([33, ['回复失败，请稍后重试']]);
});

test('comments and likes that come while a bottle is read aren’t news afterwards, but count in the list; a deleted bottle leaves it', async () => {
  const { address } = server;
  const owner = await TestPlayer.enter(server, 'owner');
  // The second player has no client, just a socket, so the test decides exactly when that player's
  // comment, like and deletion arrive.
  const socket = await TestSocket.open(address, 'chat', owner.token, [new QuitChatType(), QuitChatTypeAck]);
  await socket.says(new C2CS_WishBottleWish({ content: '晴天' }), CS2C_WishBottleWish_Ack);
  const { bottles: thrown } = (await socket.says(new C2CS_MyWishBottles(), CS2C_MyWishBottles_Ack))!;
  await taps('许愿瓶', '捞一个');
  await game.rests();
  // Every second cast finds a resident's bottle.
  if (!game.isSeen('晴天')) await taps('再捞一个');
  await sees('晴天');
  const bottleId = thrown[0]!.id;
  await socket.says(new C2CS_WishBottleComment({ bottleId, content: '有人吗' }), CS2C_WishBottleComment_Ack);
  await sees('有人吗');
  // The comment came while the paper was open, so it must not be left as news.
  await until(() => dot('get') === 0);

  await taps('writing/close', '俺的瓶子', '捞来的瓶子');
  const { parent: row } = await sees('晴天');
  await game.taps(row!.find('button')!);
  await game.rests();
  await socket.says(new C2CS_WishBottleLike({ bottleId }), CS2C_WishBottleLike_Ack);
  await taps('writing/close');
  // The like arrived while the paper lay over the list, and the row below must show it after the
  // paper is closed.
  expect(game.texts(row!)).toContain('点赞：1');

  await socket.says(new C2CS_WishBottleDelete({ bottleId }), CS2C_WishBottleDelete_Ack);
  await game.taps(row!.find('button')!);
  // The list doesn't know of the deletion yet. Asking for the details fails, and that takes the
  // row away.
  await until(() => !game.isSeen('晴天'));
  expect(toasts).toEqual(['拉取详情失败，请稍后重试']);
});

test('a prize of three things is shown one after the other; only first comments win, three times a day', async () => {
  const { Diamond } = ItemId;
  // The prize has three parts, and the costume among them uses another dialog than coins and
  // diamonds.
  server.town.script({ uid: resident(), habits: { bottlePrize: [coins(50), aCostume(120), diamonds(2)] } });
  const before = server.wallet.count(uid, Diamond);
  await taps('许愿瓶', '捞一个');
  await comments('好');
  // The order of the dialogs follows the order of the prize. Each must be closed before the next
  // one appears.
  for (const each of [ResConfig.itemNewPop, ResConfig.topicNewPop, ResConfig.itemNewPop]) {
    await game.rests();
    expect(shown(UiDialog).holder!.name).toBe(each.path);
    shown(UiDialog).close();
    await pass(0.5);
  }
  await comments('很好');
  // The first comment brought 2 diamonds, the second on the same bottle none.
  expect(server.wallet.count(uid, Diamond)).toBe(before + 2);

  for (let cast = 0; cast < 4; cast++) {
    const { ack } = await bottles.reqOneBottle();
    await bottles.reqBottleComment(ack!.wishingBottle!.id, '好');
  }
  // Four more bottles got a first comment, but the total is 6 diamonds, three prizes of 2: the one
  // from before and two of these four.
  expect(server.wallet.count(uid, Diamond)).toBe(before + 6);
  expect(differencesIn(game)).toEqual([]);
  // The resident serves the later tests too, and they expect no prizes.
  server.town.script({ uid: resident(), habits: { bottlePrize: [] } });
});

describe.each(['cut', 'delay'] as const)('when an answer meets a %s', (how) => {
  // Does `ask` while one message is held back for 11 seconds, and waits 12, so that the late
  // message has come by then. With 'cut' the connection breaks in the meantime and has to be
  // restored.
  const loses = async (ask: () => Promise<void>) => {
    server.failures.set({ '/gateway/ws_chat': { socket: 'delay', delay: 11 * SECOND, times: 1 } });
    await ask();
    if (how === 'cut') server.failures.set({ '/gateway/ws_chat': { socket: 'cut', times: 1 } });
    await pass(12);
    await until(() => bottles.inConnected);
  };

  test('the player can go on fishing and wishing', async () => {
    await sleeps(24);
    await taps('许愿瓶');
    await loses(() => taps('捞一个'));
    await taps('许个愿');
    await loses(() => wishes(`别丢 ${how}`));
    await taps('取消', '俺的瓶子');
    // The wish had reached the server although its answer went missing, so it must be in the list.
    await sees(`别丢 ${how}`);
  });

  test("a comment's prize counts all the same, and once", async () => {
    server.town.script({ uid: resident(), habits: { bottlePrize: [coins(50)] } });
    await taps('许愿瓶', '捞一个');
    const before = server.wallet.count(uid, ItemId.PlanetCoin);
    await loses(() => comments('好'));
    // The server has paid the prize once. The next line checks that the client's goods come to
    // agree with it.
    expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBe(before + 50);
    await until(() => expect(differencesIn(game)).toEqual([]));
    server.town.script({ uid: resident(), habits: { bottlePrize: [] } });
  });

  test('a deletion that was only begun is forgotten, and one that was sent can be sent again', async () => {
    // Each bottle in the list has one such button, so this counts the bottles.
    const count = () => game.texts().filter((words) => words === '查看').length;
    await taps('许愿瓶', '俺的瓶子');
    const before = count();
    await loses(() => taps('delete'));
    await taps('查看', 'writing/close', 'delete');
    await loses(() => taps('确定删除'));
    await taps('确定删除');
    // The deletion was confirmed twice, but one bottle is gone, not two.
    expect(count()).toBe(before - 1);
    expect(shown(DialogWishingBottleList).blockMask.get(TouchBlocker)!.isRunning).toBe(false);
  });
});

test('the details of another bottle add nothing to the paper', async () => {
  await taps('许愿瓶', '捞一个', 'writing');
  const before = commentsShown();
  const { ack } = await bottles.reqMyGetBottles();
  // Asks for the comments of a different bottle while the paper is open. The answer must not mix
  // them into this one.
  await bottles.reqBottleView(ack!.bottles.at(-1)!.id, 1, 40);
  expect(commentsShown()).toEqual(before);
});

test('after a wish that is answered after midnight, the player may still make the new day’s wish', async () => {
  await taps('许愿瓶');
  // The request starts on one day and is answered on the next: the getter is switched after the
  // call but before the `await`.
  const day = vi.spyOn(bottles, 'today', 'get').mockReturnValue('yesterday');
  const coming = bottles.reqSendWishingBottle('晚安');
  day.mockReturnValue('today');
  const { ack, failure } = await coming;
  // Whether the server accepts or refuses the wish doesn't matter here, as long as it answers. The
  // new day's wish must still be free.
  expect([ack ?? failure.ack, bottles.hasSendTimes]).toEqual([expect.anything(), true]);
  day.mockRestore();
});

// The visit opens the editor's neighbours one by one, closes each again and ends in the hall, so
// that what remains after many visits can be compared with what remains after one.
test('twenty visits leave no more behind than one', async () => {
  const visit = () =>
    taps(
      '许愿瓶',
      '捞一个',
      'writing/close',
      '俺的瓶子',
      '查看',
      'writing/close',
      'delete',
      '取消',
      'panel/close',
      'dialog-wishing-bottle/back',
    );
  expect(await leftBehind(game, visit)).toEqual({});
});

test('without a connection every request is refused at once, and nothing stays covered', async () => {
  await taps('许愿瓶', '俺的瓶子', 'delete');
  server.failures.set({ '/gateway/ws_chat': { socket: 'close' } });
  await taps('确定删除', '取消', '查看', '捞来的瓶子', '前往捞取', '许个愿');
  await wishes('断线了');
  // The tap on the menu would fail if a mask still lay over the hall.
  await taps('取消', 'dialog-wishing-bottle/back', 'menu');
  expect(toasts).toEqual(Array(5).fill('网络异常，请稍后重试'));
});

test("strangers' bottles can't be read, the hundredth cast is the last, and no bottle comes twice", async () => {
  await sleeps(24);
  await taps('许愿瓶');
  // The player hasn't fished this bottle, so the request must fail; it accounts for the first
  // toast.
  await bottles.reqBottleView('r299x');
  const ids: (string | undefined)[] = [];
  for (let cast = 0; cast < 102; cast++) ids.push((await bottles.reqOneBottle()).ack?.wishingBottle?.id);
  // Casts without a bottle are filtered out, so a size of 100 proves two things: each of the
  // hundred casts found one, and no two were the same.
  expect(new Set(ids.slice(0, 100).filter(Boolean)).size).toBe(100);
  // The last two toasts come from the two casts beyond the hundredth.
  expect(toasts).toEqual(['拉取详情失败，请稍后重试', '今日捞取次数已用完', '今日次数已用完']);
});

test('when the run ends while the player is at the sea, no refusal blocks it, and an hour later it closes', async () => {
  await sleeps(24);
  await taps('许愿瓶', '俺的瓶子', '查看');
  const run = ActivityDataMgr.instance.getActivityStatus(WishingBottleManager.ActivityType)!;
  // `endTime` is in seconds and the clock in milliseconds, so both are turned into hours. The
  // player sleeps until one second after the end.
  await sleeps((run.endTime + 1) / 3600 - server.clock.now / HOUR);
  await until(() => bottles.inConnected);
  await taps('like');
  await comments('还来得及吗');
  // A refused comment stays in the input.
  expect(paper().commentInput.myString).toBe('还来得及吗');
  await taps('close-input', 'writing/close', 'delete', '确定删除', '取消', 'panel/close', '捞一个', '许个愿');
  await wishes('还来得及吗');
  await taps('取消', '俺的瓶子', '查看');
  // The like has its own message. The other four come from the comment, the deletion, the cast and
  // the wish.
  expect(toasts).toEqual(['点赞失败，请稍后重试', ...Array(4).fill('活动未开启')]);
  await sleeps(1);
  await pass(3);
  // Nobody has gone back by hand, so the menu can be tapped because the sea closed by itself.
  await taps('menu');
});
