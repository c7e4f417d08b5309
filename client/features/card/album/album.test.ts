/*
 * Plays the card album in one running game with its own server: the collection's page, claims of a
 * bag's prize, gives to friends and the gift box. The tests share the game, the player and
 * `CardDataMgr`, so a test that depends on certain cards or gifts sets them before it opens a
 * dialog. Late, failed or lost answers are arranged just before the request they should hit.
 * Results are read from toasts, open dialogs, visible words and the server's data.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Picture } from '#engine';
import { answers, pass } from '#engine/testing';
import { leftBehind, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { holdCards } from '../../../../server/features/card/prepared';
import { TopicCollectTab } from '../../collection/collection.api';
import { Costume } from '../../costume/costume.api';
import { CardItem } from '../face/card-item';
import { DialogCardGiftBox } from '../gifts/dialog-card-gift-box';
import { CardDataMgr } from '../manager/card-data-mgr';
import { DialogCardSeasonActivity } from '../panel/dialog-card-season-activity';
import { popConfig } from '../pop-config';
import { answersLate, cardsFrom, cardsOnBothSides, failsOnce, holds, isSent } from '../testing';
import { CardCollect } from './card-collect';
import { DialogCardPackageDetail } from './dialog-card-package-detail';

const game = await playing({ activities: ['cards'] });
const { server, uid, open, taps, does, sees, isSeen, shown, texts, toasts } = game;
const manager = CardDataMgr.instance;
const isOpen = (res: { path: string }): boolean => PopManagerNew.instance.isPopExist(res);
/**
 * The season's 27 cards run from 150_103 to 150_129, nine to a bag. Apple and potato are the first
 * cards of the first two bags; the horse is the last of the third, which therefore begins at
 * `HORSE - 8`, 150_121.
 */
const [APPLE, PEAR, POTATO, HORSE] = [150_103, 150_104, 150_112, 150_129];

async function opensPanel(): Promise<void> {
  await open(popConfig.seasonMainPop);
  await pass(1.5);
}

async function opensCollection(): Promise<void> {
  await open(ResConfig.topicCollectPop, { index: TopicCollectTab.Card });
  // The page asks for the cards when it opens, so its words can be read only after the answer.
  await answers();
}

const closes = (dialog: string) => does(`${dialog}/close`);
const closesBag = () => closes('dialog-card-package-detail/album');

beforeEach(() => {
  isSent(game);
  // Gives and takes of one test would otherwise use up the daily limits of the next.
  server.store.table('cardGiftDay').delete(uid);
});

test('the pictures of a bag load only when the player opens it', async () => {
  // Looks among the loaded assets instead of on the screen, with one card standing for each bag.
  const loaded = () => [APPLE, POTATO, HORSE].filter((id) => assets.find(`card/image/card/${id}`, Picture));
  await sees('咪波卡册');
  await opensPanel();
  expect(loaded()).toEqual([]);
  await does('菜园小记');
  expect(loaded()).toEqual([POTATO]);
});

describe("the collection's page", () => {
  test('lists the season and every bag with a card, the newest first and six a page', async () => {
    // Five bags get a card, and the season's three are listed even without one. That makes eight:
    // six on the first page, two on the second, and four empty pockets. The second copy of 150_001
    // adds nothing, as its bag still says 1/9.
    await holds(game, [150_001, 150_001, 150_010, 150_019, 150_091, 150_426]);
    await opensCollection();
    const words = () => texts(shown(CardCollect).node).join(' ');
    expect(words()).toBe('1/9 冬日礼物 0/9 农场朋友 0/9 菜园小记 0/9 果园丰收 1/12 十二生肖 1/9 下午茶 1/2 确定');
    await does('pager/next');
    expect(words()).toBe('1/9 上学啦 1/9 咪波日常 未开启 未开启 未开启 未开启 2/2 确定');
    await does('未开启');
    expect(toasts).toEqual(['暂未开启，敬请期待']);

    await does('上学啦', '铅笔');
    // From the collection, a card of this older bag can be neither given nor asked for, and its
    // bag has no neighbour to leaf to.
    expect(['赠送', '求赠', 'album/next'].filter(isSeen)).toEqual([]);
  });

  test('closes the collection when the cards do not come', async () => {
    await open(ResConfig.topicCollectPop);
    // Set once the collection is open, so that it hits the request made by the tap on the cards'
    // tab.
    failsOnce(game, { status: 500 });
    await taps('卡牌');
    expect([toasts, isOpen(ResConfig.topicCollectPop)]).toEqual([['卡牌数据请求失败'], false]);
  });

  test('remembers a claim, and its costume comes though the bag is closed at once', async () => {
    await holds(game, cardsFrom(150_130, 9));
    await opensCollection();
    await does('阳光海滩');
    await taps('获取');
    // Closes the bag before the test has waited for the claim, so the costume must not depend on
    // the open dialog.
    shown(DialogCardPackageDetail).close();
    await sees('椰风少年');
    expect([toasts, use(Costume)!.getHaveSkin(2784)]).toEqual([['领取成功'], true]);
    // The dialog with the new costume lies over the page and has to go before the bag can be
    // tapped again.
    PopManagerNew.instance.close(ResConfig.topicNewPop);
    await does('阳光海滩');
    expect(['获取', 'prize/claimed'].map(isSeen)).toEqual([false, true]);
  });
});

describe('a bag', () => {
  // No bag is claimed yet.
  beforeEach(() => {
    // The tests below claim the same few bags again and again, and a claimed bag offers no prize.
    server.store.table('cardAlbums').delete(uid);
  });

  test('marks new cards until the player has looked at them, and after the last bag comes the first', async () => {
    await holds(game, []);
    server.store.table('cardAlbums').set(uid, { copies: { [APPLE]: 1, [POTATO]: 1, [HORSE]: 1 }, claimedBags: [] });
    manager.reqReportNewCard([APPLE, POTATO, HORSE]);
    await opensPanel();
    await does('农场朋友');
    expect(texts(shown(DialogCardPackageDetail).node).filter((words) => words === '新')).toHaveLength(1);
    await does('骏马', '确定');
    expect(isSeen('新')).toBe(false);
    // The horse's bag is the third and last, so the next one is the first again.
    await does('album/next');
    expect(shown(DialogCardPackageDetail).titleTxt.text).toBe('果园丰收');
    await closesBag();
    // The horse was looked at as a card, and the apple in the bag that leafing led to. The
    // potato's bag was never open, so only its card is still new.
    expect([APPLE, POTATO, HORSE].map((id) => manager.isNewCard(id))).toEqual([false, true, false]);
  });

  test('can be claimed again after a failure, and the answer changes only the badge of that bag', async () => {
    // Eighteen cards fill the first two bags. The neighbour needs a prize of its own, or a badge
    // changed by mistake would not be noticed.
    await holds(game, cardsFrom(APPLE, 18));
    await opensPanel();
    await does('果园丰收');
    failsOnce(game, { status: 500 });
    await does('获取');
    expect([toasts, isSeen('获取')]).toEqual([['领取失败'], true]);

    const bag = shown(DialogCardPackageDetail);
    await pass(1);
    bag.exchangeBtn.exchangeRewardBtn.click();
    expect(isSeen('领取中')).toBe(true);
    // Leafs on while the claim is unanswered, so the answer arrives when another bag is on show.
    bag.nextBagBtn.click();
    await answers();
    // First whether the prize can still be claimed, then whether it is marked as claimed.
    const look = () => [bag.exchangeBtn.exchangeRewardBtnIconNode.active, bag.exchangeBtn.rewardOkTipNode.active];
    expect(look()).toEqual([true, false]);
    bag.lastBagBtn.click();
    expect(look()).toEqual([false, true]);
    await sees('摘果小能手');
  });

  // Returns to the bag while its claim is under way, and taps the waiting button to try for a
  // second claim.
  const leafsOnAndBack = async () => {
    const { nextBagBtn, lastBagBtn } = shown(DialogCardPackageDetail);
    nextBagBtn.click();
    lastBagBtn.click();
    await taps('领取中');
  };
  const closesIt = async () => {
    shown(DialogCardPackageDetail).close();
    await pass(1);
  };
  // Does not wait between closing and opening, so the new dialog has to cope with a claim that the
  // old one started.
  const opensItAnew = async (bag: string) => {
    shown(DialogCardPackageDetail).close();
    await does(bag);
  };
  // Each row gives the words for the title, the bag, the first of its nine cards, and what the
  // player does before the answer comes. A second claim, or a second handling of the answer, would
  // add a toast to the single one expected.
  test.each([
    ['leafs on and back, and taps again', '菜园小记', POTATO, leafsOnAndBack],
    ['opens it anew', '农场朋友', HORSE - 8, opensItAnew],
    ['opens it anew, and taps again', '果园丰收', APPLE, (bag: string) => opensItAnew(bag).then(() => taps('领取中'))],
    ['opens another one', '菜园小记', POTATO, () => opensItAnew('农场朋友')],
    ['closes it', '农场朋友', HORSE - 8, closesIt],
  ])('is claimed once by a player who %s on a slow line', async (_, bag, firstCard, goesOn) => {
    await holds(game, cardsFrom(firstCard, 9));
    await opensPanel();
    await does(bag);
    // Has to come before the tap, to hold back the answer to the claim; calling `arrives` lets it
    // through.
    const arrives = answersLate();
    await taps('获取');
    await pass(1.1);
    await goesOn(bag);
    await arrives();
    await sees('topic-new-pop');
    expect(toasts).toEqual(['领取成功']);
  });

  test('whose claim is on its way shows no spinner in a panel that is opened anew', async () => {
    await holds(game, cardsFrom(APPLE, 9));
    await opensPanel();
    await does('果园丰收');
    const arrives = answersLate();
    await taps('获取');
    shown(DialogCardPackageDetail).close();
    shown(DialogCardSeasonActivity).close();
    await opensPanel();
    const isLoading = () => shown(DialogCardSeasonActivity).exchangeBtn.exchangeLoadingNode.active;
    // Checked twice: the new panel must not take over the spinner of the old claim, nor show one
    // when the answer comes in.
    expect(isLoading()).toBe(false);
    await arrives();
    expect(isLoading()).toBe(false);
    await sees('topic-new-pop');
  });

  test('leaves nothing behind', async () => {
    await opensPanel();
    // The panel is opened outside the visit and stays open, so anything left over comes from the
    // bag.
    const visit = async () => {
      await taps('果园丰收');
      await pass(0.6);
      shown(DialogCardPackageDetail).close();
    };
    expect(await leftBehind(game, visit)).toEqual({});
  });
});

describe('a give', () => {
  // Made once for all tests of this group. With `sendsCards` off, he does not add gifts that would
  // disturb the counts.
  const friend = server.town.script({ nickName: '阿福', habits: { sendsCards: false } });
  server.friendships.begin(uid, friend.uid);

  test('counts on the card, in its bag and in the limit, and a last copy stays', async () => {
    // With two apples, one give leaves the last copy, which may not go. The three pears then show
    // what is left of the day's limit.
    await holds(game, [APPLE, APPLE, PEAR, PEAR, PEAR]);
    await opensPanel();
    await does('果园丰收', '苹果', '赠送', '阿福', 'send');
    await sees('dialog-send-to-friend-success');
    await does('确定', '赠送');
    expect(toasts).toEqual(['您没有多余卡牌可赠送！']);
    await does('确定');
    expect(shown(DialogCardPackageDetail).node.getBelow(CardItem)!.getCount()).toBe(1);
    await does('香梨', '赠送');
    expect(texts().join()).toMatch(/今天还可以赠送<.+?> 4 </);
    // One of five gives is used, which leaves 4; the new day brings back all 5 in the dialog that
    // is already open.
    OnDayPassedEvent.emit();
    expect(texts().join()).toMatch(/今天还可以赠送<.+?> 5 </);
    // The game and the server must agree: one apple is gone, and the refused give took nothing.
    expect(cardsOnBothSides(game)).toEqual(Array(2).fill([APPLE, PEAR, PEAR, PEAR]));
  });

  test('is possible again after midnight, on a card that was open all the time', async () => {
    await holds(game, [APPLE, APPLE]);
    // Five gives are the whole limit of the day.
    server.store.table('cardGiftDay').set(uid, { day: server.clock.day, record: { sentCount: 5, receivedCount: 0 } });
    await opensPanel();
    await does('果园丰收', '苹果', '赠送');
    expect(toasts).toEqual(['今日赠送次数已达上限！']);
    // The server's count goes before the event, so that neither side still refuses the next give.
    server.store.table('cardGiftDay').delete(uid);
    OnDayPassedEvent.emit();
    await does('赠送');
    expect([toasts.length, isOpen(ResConfig.dialogSendToFriend)]).toEqual([1, true]);
  });

  test('leaves one copy when the others were given on another device, also in the bag', async () => {
    await holds(game, [APPLE, APPLE, APPLE]);
    await opensPanel();
    await does('果园丰收', '苹果', '赠送', '阿福');
    // Only the server learns of the loss; the game still believes in three apples until it tries
    // to send one.
    holdCards(server, uid, [APPLE]);
    await does('send', '赠送', '确定');
    // The first refusal answers the send. The second comes from the corrected count, which now
    // knows of a last copy only.
    expect(toasts).toEqual(['卡牌不足', '您没有多余卡牌可赠送！']);
    expect(shown(DialogCardPackageDetail).node.getBelow(CardItem)!.getCount()).toBe(1);
  });

  test('that gets no answer closes the card and its bag, and the panel counts anew', async () => {
    await holds(game, [APPLE, APPLE, APPLE]);
    await opensPanel();
    await does('果园丰收', '苹果', '赠送', '阿福');
    failsOnce(game, { reply: 'never' });
    await does('send');
    expect(isSeen('赠送中...')).toBe(true);
    // Long enough for the request to time out, which brings the toast and closes both dialogs.
    await pass(3);
    expect([toasts, isOpen(popConfig.detail), isOpen(popConfig.packageDetail)]).toEqual([['网络超时'], false, false]);
    await does('果园丰收');
    expect(isSeen('x2')).toBe(true);
  });
});

describe('the gift box', () => {
  test('opens by itself for a new gift only, lists waiting gifts first, and the panel counts taken ones', async () => {
    await holds(game, []);
    // The pear was taken already. The horse waits, and is listed first although it was sent
    // second.
    isSent(game, -PEAR, HORSE);
    await opensPanel();
    expect(texts(shown(DialogCardGiftBox).node).filter((words) => /^已?领取$/.test(words))).toEqual(['领取', '已领取']);
    PopManagerNew.instance.closeAll();
    // The horse still waits, but the box has shown it once, so it does not open by itself again.
    await opensPanel();
    expect(isOpen(popConfig.gift)).toBe(false);

    await does('礼物箱', '领取');
    expect([toasts, texts().join().includes('今日已领取卡牌:1/5')]).toEqual([['领取成功!'], true]);
    await closes('dialog-card-gift-box/panel');
    // The player held no cards, so the horse alone makes one of 27.
    await sees('1/27');
  });

  test('no longer offers a gift that was taken on another device', async () => {
    isSent(game, APPLE);
    await opensPanel();
    await sees('领取');
    const boxes = server.store.table<{ isReceived: boolean }[]>('cardGifts');
    // Changes the server's list behind the game's back, so the button on the screen is out of
    // date.
    boxes.update(uid, (gifts = []) => gifts.map((gift) => ({ ...gift, isReceived: true })));
    await does('领取', 'dialog-card-gift-box/panel/close', '礼物箱');
    expect([toasts, isSeen('领取'), isSeen('已领取')]).toEqual([['已经领取'], false, true]);
  });

  test('lets the player take five gifts a day', async () => {
    isSent(game, ...cardsFrom(APPLE, 6));
    await opensPanel();
    const { entries } = shown(DialogCardGiftBox) as unknown as { entries: { claim(): void }[] };
    // Waits for each answer before the next claim, because the box handles one at a time. The
    // sixth claim meets the limit of five.
    for (const entry of entries) {
      entry.claim();
      await answers();
    }
    expect(toasts).toEqual([...Array(5).fill('领取成功!'), '每日最多可领取5张来自好友赠送的卡牌！']);

    server.store.table('cardGiftDay').delete(uid);
    OnDayPassedEvent.emit();
    await pass(2.1);
    // The gift refused above is still there and becomes the first of the new day.
    entries[5]!.claim();
    await answers();
    expect([toasts.at(-1), isSeen('今日已领取卡牌:1/5       今日已赠送卡牌:0/5')]).toEqual(['领取成功!', true]);
  });

  test('allows one claim at a time, and closes with the panel when a claim gets no answer', async () => {
    isSent(game, APPLE, PEAR);
    await opensPanel();
    await sees('领取');
    failsOnce(game, { reply: 'never' });
    await taps('领取');
    await taps('领取');
    await taps('dialog-card-gift-box/panel/close');
    await pass(3);
    // One toast each for the second claim, the attempt to close the box, and the timeout, which
    // then closes box and panel.
    expect(toasts).toEqual(['正在领取别的礼物', '请等待礼物领取完成', '网络超时']);
    expect([popConfig.gift, popConfig.seasonMainPop].filter(isOpen)).toEqual([]);
  });

  test('says so when its list is lost, and the star boxes still open', async () => {
    await opensPanel();
    failsOnce(game, { status: 500 });
    // Called directly, so the failure hits this refresh and not the opening of the box.
    await manager.reqCardGiftInfo();
    await does('礼物箱', '星星宝箱');
    expect([toasts, isOpen(popConfig.starBox)]).toEqual([['获取礼物信息失败'], true]);
  });

  test.each([
    ['an older list', () => {}],
    ['the failure of an older question', () => failsOnce(game, { code: 10001 })],
  ])('keeps a new gift though %s comes late', async (_, prepare) => {
    await opensPanel();
    prepare();
    const arrives = answersLate();
    const older = manager.reqCardGiftInfo();
    // Gives the older request time to reach the server before the gift exists, so its answer
    // cannot contain the apple.
    await answers();
    isSent(game, APPLE);
    await manager.reqCardGiftInfo();
    // The older answer comes after the newer one and must not overwrite it.
    await arrives();
    await older;
    await does('礼物箱');
    await sees('领取');
  });
});
