/*
 * Checks how drawn cards reach the player and are counted: from bags, reward boxes, star boxes and
 * parcels. One running game with its test server serves the whole file, so wallet, clock and
 * collection carry over from test to test. A test therefore sets the owned cards with holds where
 * they matter, grants or buys on the server side, and then taps through the client's dialogs. The
 * recurring question is whether client and server end with the same cards, whichever of the
 * collection and the reward came first.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { assets, SkeletonData } from '#engine';
import { answers, pass } from '#engine/testing';
import { C2LS_CardExchangeGiftBox, LS2C_CardExchangeGiftBox_Ack, LS2C_GetCardModuleInfoAck } from '#messages/card';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { holdStars } from '../../../../server/features/card/prepared';
import { TestPlayer } from '../../../../server/testing';
import { SupplementOrderEvent } from '../../pay/pay.api';
import { CardDataMgr } from '../manager/card-data-mgr';
import { popConfig } from '../pop-config';
import { cooldownText } from '../star-box/card-star-box';
import { answersLate, cardsOnBothSides, failsOnce, holds, SEASON_CARDS } from '../testing';
import { DialogCardGet2 } from './dialog-card-get-2';

const game = await playing({ activities: ['cards'] });
const { server, uid, open, taps, sees, isSeen, toasts } = game;
const cards = CardDataMgr.instance;
const { NormalCardBox, AdvancedCardBox } = ItemId;
/**
 * The fallback of 0 only satisfies the index check of the types; the tests need a season with at
 * least two cards.
 */
const [apple = 0, pear = 0] = SEASON_CARDS;
const card = (ItemId: number, ItemCount = 1) => ({ ItemId, ItemType: ItemType.Card, ItemCount });
const newCount = () => RedDotManager.instance.getRedDotCount('game,collect,card');

/** The names of the cards that lie open. */
function lyingOpen(): string[] {
  // A face without a name yields no text here, so the result can be shorter than the table. The
  // mark 新 is dropped because it is a text on the face as well.
  const faces = game.shown(DialogCardGet2).table.children.filter(({ name }) => name === 'face');
  return faces.flatMap((face) => game.texts(face).filter((text) => text !== '新'));
}

function expectSameCards(): void {
  const [theirs, ours] = cardsOnBothSides(game);
  expect(ours).toEqual(theirs);
}

test.each([1, 2, 3, 5, 7])('a bag of %i cards can be closed only after the last card has turned', async (count) => {
  await holds(game, []);
  // The last card has five stars, and takes longest.
  const drawn = SEASON_CARDS.slice(9 - count, 9);
  const closeCb = vi.fn();
  await open(ResConfig.getCard, { cards: drawn, type: 2, closeCb });
  // A set keeps the order of insertion, so the comparison after the loop checks the order of
  // turning as well as the names. Names are gathered before the loop looks again for the title or
  // the button, so a card that opens in the last step is still included.
  const seen = new Set<string>();
  while (!isSeen('获得卡牌') && !isSeen('确定')) {
    await pass(0.1);
    for (const name of lyingOpen()) seen.add(name);
  }
  expect([...seen]).toEqual(drawn.map((id) => cards.getCardCfg(id)!.cardName));
  await taps('确定');
  expect([closeCb.mock.calls.length, newCount()]).toEqual([1, count]);
});

// Of the four cards only the apple is owned, which leaves three marks: two pears and the unknown
// id. The red dot counts kinds, not copies, so it reads 2. The unknown card has no name, so three
// names lie open.
test('both copies of a new card are marked, one that was owned is not, and an unknown card has no name', async () => {
  await holds(game, [apple]);
  cards.openCardGetPop([pear, apple, pear, 159_999]);
  await sees('确定');
  expect(game.texts(game.shown(DialogCardGet2).node).filter((text) => text === '新')).toHaveLength(3);
  expect([lyingOpen().length, newCount()]).toEqual([3, 2]);
});

// Each row gives the box, the reward list, the cards expected in the bag and the number of entries
// that remain. A normal box asks for one card, yet takes both apples, since an entry is never
// split. In the third row null is skipped and the entry with a count of 0 yields nothing, so it is
// the one left over.
test.each([
  ['an entry is taken whole', NormalCardBox, [card(apple, 2), card(pear)], [apple, apple], 1],
  ['three of four', AdvancedCardBox, [apple, pear, apple, pear].map((id) => card(id)), [apple, pear, apple], 1],
  ['an unknown box holds three', 7, [null, card(apple, 0), card(pear), card(apple)], [pear, apple], 1],
  ['no cards, no bag', NormalCardBox, [], [], 0],
])('a box takes its cards out of the list: %s', async (_, box, list, taken, left) => {
  const closed = vi.fn();
  // The list is changed in place, so several boxes can draw on one reward without taking the same
  // card twice.
  expect(cards.openCardBoxPop(box, list, closed)).toEqual(taken);
  expect(list.filter(Boolean)).toHaveLength(left);
  // An empty box opens no bag, so there is no button to tap, but its callback must still have run.
  if (taken.length > 0) await taps('确定');
  expect(closed).toHaveBeenCalledOnce();
});

test.each(['after the bags', 'while a bag waits', 'before the reward'])(
  'two boxes show two bags, and each copy counts once when the collection comes %s',
  async (moment) => {
    await holds(game, []);
    const items = server.wallet.grant(uid, [{ id: NormalCardBox }, { id: AdvancedCardBox }]);
    // The two boxes come first in what was granted, and the cards drawn from them follow.
    const drawn = items.slice(2).map((item) => item.ItemId);
    if (moment === 'before the reward') await cards.reqCardModuleInfo();
    // Not awaited, because the test itself has to close the bags in the meantime.
    void ItemDataManager.instance.receiveReward(items);
    await sees('确定');
    if (moment === 'while a bag waits') await cards.reqCardModuleInfo();
    await game.sleeps(1);
    expect(lyingOpen()).toHaveLength(1);
    await taps('确定');
    await sees('确定');
    expect(lyingOpen()).toHaveLength(3);
    await taps('确定');
    await pass(1);
    expectSameCards();
    // Two copies of one kind make one red dot: four drawn cards with one repeat would give 3.
    expect([isSeen('dialog-card-get'), newCount()]).toEqual([false, new Set(drawn).size]);
  },
);

test('however many boxes come at once, the collection is asked for twice at most', async () => {
  await holds(game, []);
  // The spy still calls the real decode, so the client gets its collection while the arriving
  // answers are counted.
  const told = vi.spyOn(LS2C_GetCardModuleInfoAck, 'decode');
  const boxes = server.wallet.grant(uid, [{ id: NormalCardBox }, { id: AdvancedCardBox }, { id: NormalCardBox }]);
  void ItemDataManager.instance.receiveReward(boxes);
  await answers();
  expect(told.mock.calls.length).toBeLessThanOrEqual(2);
  for (let bags = 0; bags < 3; bags++) await taps('确定');
  expectSameCards();
});

test('the cards of a bag that cannot be loaded count all the same', async () => {
  await holds(game, []);
  const load = vi.spyOn(assets, 'load').mockRejectedValue(new Error('lost'));
  // The loader is shared by the whole game, so it must work again for the next test even if this
  // one fails.
  onTestFinished(() => load.mockRestore());
  const closed = vi.fn();
  cards.openCardGetPop([apple], closed);
  await pass(12);
  // The callback runs and the copy is booked although the dialog never came up.
  expect([closed.mock.calls.length, cards.countCopies(apple), isSeen('dialog-card-get')]).toEqual([1, 1, false]);
});

test('a bag whose figures hang shows its cards all the same, and can be closed', async () => {
  await holds(game, []);
  // The real method is taken before the spy replaces it. The delayed calls need it to load the
  // figures in the end.
  const { load } = SkeletonData;
  let goOn = (): void => {};
  const line = new Promise<void>((done) => {
    goOn = done;
  });
  vi.spyOn(SkeletonData, 'load').mockImplementation(async (path, from) => {
    await line;
    return load.call(SkeletonData, path, from);
  });
  // The order matters: first new calls get the real method again, then the held ones are released,
  // and then their answers are awaited so that none runs on into the next test.
  onTestFinished(async () => {
    vi.mocked(SkeletonData.load).mockRestore();
    goOn();
    await answers();
  });
  await open(ResConfig.getCard, { cards: [apple, pear, pear] });
  await pass(14);
  expect(lyingOpen()).toHaveLength(3);
  await taps('确定');
});

test('a card whose reward was never shown is new, and its next copy counts, too', async () => {
  await holds(game, []);
  // The first copy is granted on the server without a reward being shown, so the client learns of
  // it only from the collection.
  server.wallet.grant(uid, [{ id: apple }]);
  await cards.reqCardModuleInfo();
  await game.sleeps(1);
  void ItemDataManager.instance.receiveReward(server.wallet.grant(uid, [{ id: apple }]));
  await taps('确定');
  // Two copies are owned, but they are of one kind, so the dot reads 1.
  expect([cards.countCopies(apple), newCount()]).toEqual([2, 1]);
});

test('a star box completes the season though the collection came first, and is sold again after 24 hours', async () => {
  await holds(game, SEASON_CARDS.slice(1));
  holdStars(server, uid, 120);
  await open(popConfig.starBox);
  // 120 stars are too few for box 3 at 150, hence the message. Box 1 costs 50 and leaves the 70
  // that is checked below. Its first card is one the player lacks, which can only be the apple.
  await game.does('box-3/open', 'box-1/open');
  expect(toasts).toEqual(['星星数量不足，无法兑换！']);
  await taps('确定');
  expectSameCards();
  expect([isSeen('70'), cards.isNewCard(apple), cards.isFirstGetAllCard()]).toEqual([true, true, true]);
  await game.does('box-1/open');
  expect(toasts.at(-1)).toBe('23小时59分后可再次兑换');
  // Settles the pending show of the full set, which no panel has played here.
  cards.finishPlayGetAllCard();
  await game.sleeps(24);
  await game.does('box-1/open', '确定');
  expectSameCards();
});

test('when the answer to an opening is lost, the stars, the box and the cards are those of the server', async () => {
  await holds(game, []);
  holdStars(server, uid, 250);
  await open(popConfig.starBox);
  // The server carries out the opening, and only its reply is cut off. The client has to find out
  // by itself what it now owns.
  failsOnce(game, { reply: 'cut' });
  await game.does('box-2/open');
  expectSameCards();
  expect(cards.getAllHasCardId()).toHaveLength(3);
  // 250 stars less 100 for the lost opening leave 150, just enough for box 3. Box 2 is refused
  // because the server has already sold it.
  await game.does('box-2/open', 'box-3/open', '确定');
  expect(toasts).toEqual(['网络异常，请稍后再试', '23小时59分后可再次兑换']);
});

test('a star box that was opened on another device says when it is sold again, and its cards are here', async () => {
  await holds(game, []);
  // The test before this one bought boxes 2 and 3 for the same player. A day's sleep puts those
  // purchases 24 hours back.
  await game.sleeps(24);
  holdStars(server, uid, 250);
  await open(popConfig.starBox);
  // Another connection with the same token acts for the same player, behind the back of this
  // client.
  const elsewhere = Object.assign(new TestPlayer(server), { token: getUserData().token });
  await elsewhere.ask('card', new C2LS_CardExchangeGiftBox({ boxId: 2 }), LS2C_CardExchangeGiftBox_Ack);
  // The first tap meets the server's refusal, and the second already knows the remaining time, so
  // the two messages differ.
  await game.does('box-2/open', 'box-2/open');
  expect(toasts).toEqual(['24小时内仅可兑换一次哦～', '23小时59分后可再次兑换']);
  expectSameCards();
});

test('a star box whose dialog was closed before the answer still shows its bag', async () => {
  await holds(game, SEASON_CARDS.slice(2));
  await game.sleeps(24);
  holdStars(server, uid, 50);
  await open(popConfig.starBox);
  // Must be set up before the tap, so that the answer is held back until the dialog is closed.
  const arrives = answersLate();
  await game.does('box-1/open', 'panel/close');
  await arrives();
  await sees('获得卡牌');
  expectSameCards();
  expect(newCount()).toBe(1);
});

test('without its list the dialog of the star boxes closes', async () => {
  // The failure is prepared first because the dialog asks for its list as it opens.
  failsOnce(game, { status: 500 });
  await open(popConfig.starBox);
  await answers();
  expect([toasts, isSeen('星星宝箱')]).toEqual([['宝箱数据获取失败!!'], false]);
});

// 125 seconds are 2 minutes and 5 seconds. Below a minute the minutes stay as a 0.
test.each([
  [86_400, '1天后可再次兑换'],
  [125, '2分5秒后可再次兑换'],
  [45, '0分45秒后可再次兑换'],
])('%i seconds of waiting read %s', (seconds, words) => expect(cooldownText(seconds)).toBe(words));

test('cards of a parcel that comes long after they were listed count once', async () => {
  await holds(game, [apple]);
  server.wallet.grant(uid, [{ id: pear, type: ItemType.Card }]);
  await cards.reqCardModuleInfo();
  // Over a minute lies between listing and parcel, so the client can't rely on the two coming
  // close together to see that they are the same card.
  await pass(61);
  SupplementOrderEvent.emit([card(pear)]);
  await taps('确定');
  await pass(2);
  expectSameCards();
});

test('the chest of a late parcel comes up when the cards beside it have been seen', async () => {
  const chest = { ItemId: ItemId.OptionalTreasure, ItemType: ItemType.OptionalTreasure, ItemCount: 1 };
  server.wallet.grant(uid, [{ id: pear, type: ItemType.Card }, { id: chest.ItemId }]);
  // An earlier answer with the counts was lost.
  ItemDataManager.instance.dueChests = 1;
  SupplementOrderEvent.emit([card(pear), chest]);
  await sees('确定');
  // The chest waits while the bag is open, and closing the bag brings it up.
  expect(isSeen('prize')).toBe(false);
  await taps('确定');
  await sees('prize');
});
