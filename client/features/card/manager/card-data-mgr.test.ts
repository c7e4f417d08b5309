/*
 * Checks that the player's cards are counted once on client and server, even when answers are
 * lost, late or refused. All tests but the last play in one shared game, so each of them first
 * sets the collection with `holds`, directly or through `preparesGifts`. `answersLate` keeps an
 * answer back until the function it returns is called, which lets a test choose the order of
 * arrival. `expectCards` then compares the two sides.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { answers, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { coins } from '../../../../server/services/gifts';
import { penFriend } from '../../chat/testing';
import { MailPagePage } from '../../mail/mail.api';
import { opensWheel, raises, spinsTo } from '../../planet-wheel/testing';
import { endsGame } from '../../race/testing';
import { lay, playsZandor } from '../../zandor/testing';
import { CardBagOpenedEvent } from '../card.api';
import { popConfig } from '../pop-config';
import { answersLate, cardsOnBothSides, failsOnce, holds, isSent, SEASON_CARDS } from '../testing';
import { CardDataMgr } from './card-data-mgr';
import { CardTables } from './card-tables';

const game = await playing({ activities: ['cards', 'wish-bottle', 'star-fleet'] });
const { server, uid, open, taps, does, sees, isSeen, toasts } = game;
const cards = CardDataMgr.instance;
const [apple = 0] = SEASON_CARDS;
const CONFIRM = 'dialog-send-to-friend-confirm/panel/send';

/**
 * `theirs` is the server's list and `ours` the client's. They must be equal as lists and have
 * `count` entries.
 */
function expectCards(count: number): void {
  const [theirs, ours] = cardsOnBothSides(game);
  expect([ours, theirs.length]).toEqual([theirs, count]);
}

const sources = {
  async mail() {
    // Leaves one mail with a box of one card and a box of three, hence the bags [1, 3] below.
    server.store.table('mail').delete(uid);
    server.mail.send(uid, {
      title: '卡盒',
      text: '',
      gifts: [{ id: ItemId.NormalCardBox }, { id: ItemId.RareCardBox }],
    });
    await open(ResConfig.mailPop, { pageType: MailPagePage.mail });
    await does('卡盒', 'item/button');
  },
  async bottle() {
    server.town.empty();
    server.town.script({ habits: { bottleComments: 0, bottlePrize: [{ id: ItemId.AnyCard }] } });
    await does('许愿瓶', '捞一个', '留言');
    await game.types('input-row/input', '好');
    await taps('发送');
  },
  async wheel() {
    server.wallet.grant(uid, [coins(5000)]);
    await opensWheel(game);
    // Three bells at twenty times the bet pass the first stage that pays cards.
    await raises(game, 5);
    await spinsTo(game, 8);
  },
  async zandor() {
    server.wallet.grant(uid, [coins(5000)]);
    await playsZandor(game);
    lay(game, '1..1');
    await taps('tile-1');
  },
  async 'daily game'() {
    await endsGame(game, 100);
  },
};

test.each([
  ['mail', [1, 3]],
  ['wheel', [1]],
  ['bottle', [1]],
  ['zandor', [1]],
  ['daily game', [1, 1, 3]],
] as const)('the cards of the %s are shown once', async (source, bags) => {
  await holds(game, []);
  const opened: number[] = [];
  // The game outlives this case, so the listener has to go when the case ends.
  onTestFinished(CardBagOpenedEvent.on((count) => opened.push(count))!);
  await sources[source]();
  // Confirms each bag as it turns up. The loop runs for its full 30 seconds, so a bag that came a
  // second time would be noticed.
  for (let second = 0; second < 30; second++) {
    await pass(1);
    if (isSeen('confirm')) await taps('confirm');
  }
  expect(opened).toEqual(bags);
  expectCards(opened.reduce((sum, count) => sum + count));
  await game.backToHall();
});

// A refused give leaves all 3 cards. With a cut reply the server has done the give, so 2 are left,
// and the client must find that out although it tells the player of a failure.
test.each([
  ['is refused', { status: 500 }, 3],
  ['loses its answer', { reply: 'cut' }, 2],
] as const)('after a give that %s the client has the server’s cards, and the cover goes', async (_, failure, left) => {
  await holds(game, [apple, apple, apple]);
  penFriend(server, uid, { nickName: `朋友${left}`, habits: { sendsCards: false } });
  await does('咪波卡册', '果园丰收', '苹果', '赠送', `朋友${left}`);
  failsOnce(game, failure);
  await does(CONFIRM);
  expectCards(left);
  expect([toasts, isSeen('waiting-cover')]).toEqual([['赠送失败'], false]);
});

test('a bag that was opened long after the collection had listed its cards counts them once', async () => {
  await holds(game, []);
  server.wallet.grant(uid, [{ id: ItemId.RareCardBox }]);
  await cards.reqCardModuleInfo();
  const [bag] = cardsOnBothSides(game);
  // The collection has these cards already, so reporting the bag later must not add them again: 3
  // cards, not 6.
  cards.expectBag(bag);
  await game.sleeps(1 / 30);
  cards.reqReportNewCard(bag);
  expectCards(3);
});

/** A give and a claim, each with the number of cards that the player has after it. */
async function preparesGifts() {
  // The order of the two matters for the counts: giving one of 3 apples leaves 2, and the claim
  // then makes 3.
  await holds(game, [apple, apple, apple]);
  const friend = penFriend(server, uid, { habits: { sendsCards: false } });
  isSent(game, apple + 1);
  const [{ giftId }] = server.store.table<[{ giftId: string }]>('cardGifts').get(uid)!;
  return [
    [() => cards.reqSendGift(apple, friend.card.fid), 2],
    [() => cards.reqReceiveGift(giftId, apple + 1), 3],
  ] as const;
}

test('a give or a claim that is answered after the next look at the collection counts once', async () => {
  for (const [ask, count] of await preparesGifts()) {
    const arrives = answersLate();
    void ask();
    // The next look must already contain the change, so the server has to have made it first. The
    // client hasn't heard of it yet.
    await vi.waitFor(() => expect(cardsOnBothSides(game)[0]).toHaveLength(count));
    await cards.reqCardModuleInfo();
    // The held answer now reports a change that the look has already counted.
    await arrives();
    expectCards(count);
  }
  expect(cards.isNewCard(apple + 1)).toBe(true);
});

test('a look at the collection that is answered only after a give or a claim takes neither back', async () => {
  for (const [ask, count] of await preparesGifts()) {
    const arrives = answersLate();
    void cards.reqCardModuleInfo();
    // Lets the server answer from the collection as it was before the change. That outdated answer
    // is the one held back.
    await answers();
    await ask();
    await arrives();
    expectCards(count);
  }
});

test('a look at the collection that is answered after a bag has opened takes no card away', async () => {
  await holds(game, []);
  const arrives = answersLate();
  void cards.reqCardModuleInfo();
  await answers();
  const goods = server.wallet.grant(uid, [{ id: apple }]);
  void ItemDataManager.instance.receiveReward(goods);
  await sees('确定');
  await arrives();
  expectCards(1);
  expect(cards.isNewCard(apple)).toBe(true);
});

test('a gift counts beside an equal card of a bag that was never opened', async () => {
  await holds(game, []);
  server.wallet.grant(uid, [{ id: apple }]);
  await cards.reqCardModuleInfo();
  isSent(game, apple);
  const [{ giftId }] = server.store.table<[{ giftId: string }]>('cardGifts').get(uid)!;
  // The listed card has the same id but came from a bag, so the gift must still be added as a
  // second copy.
  await cards.reqReceiveGift(giftId, apple);
  await answers();
  expectCards(2);
});

test('a claim that failed while the server was down can be made again after its restart', async () => {
  await holds(game, []);
  isSent(game, apple);
  await does('咪波卡册');
  await sees('来自好友的赠送');
  // The claim fails and its entry returns to waiting, so the same button works after the restart.
  await server.stop();
  await does('领取');
  await server.restart();
  await does('领取');
  expect(toasts).toEqual(['领取失败', '领取成功!']);
  expectCards(1);
});

test.each(['warm', 'cold'])('in WeChat a link leads to a give from a %s start, and only once', async (start) => {
  await holds(game, [apple, apple, apple]);
  const from = penFriend(server, uid, { habits: { sendsCards: false } }).uid;
  server.store.table('cardLinks').set(start, { from, cardId: apple, time: server.clock.now });
  const link = (ts: string) => ({
    scene: 1007,
    query: { shareType: 'card_gain', cardId: `${apple}`, shareId: start, ts },
  });
  const app = playIn(Platform.wx, { getLaunchOptionsSync: start === 'cold' ? link(start) : {} });
  await game.backToHall();
  await pass(3);
  expect(PopManagerNew.instance.isPopExist(popConfig.seasonMainPop)).toBe(false);
  // After a cold start the link is kept until the player opens the album. In a running game it
  // leads to the give by itself.
  if (start === 'cold') await taps('咪波卡册');
  else app.shows(link(start));
  await does(CONFIRM);
  await sees('已将苹果卡赠送给该玩家');
  PopManagerNew.instance.closeAll();
  // The same share id comes with a new `ts`. The link is used up, so no dialog may open and no
  // second card may go.
  app.shows(link('again'));
  await pass(3);
  await answers();
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  expectCards(2);
});

test('a table that failed to load is loaded when it is next asked for', async () => {
  const tables = new CardTables();
  const lost = vi.spyOn(assets, 'load').mockRejectedValue(new Error('lost'));
  await tables.loadCfg();
  // The failure must not be remembered: with `load` restored, the second `loadCfg` has to fetch
  // the table.
  lost.mockRestore();
  expect(tables.getCardCfg(apple)).toBeUndefined();
  await tables.loadCfg();
  expect(tables.getCardCfg(apple)?.cardId).toBe(apple);
});
