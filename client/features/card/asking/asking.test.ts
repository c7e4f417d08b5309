/*
 * Plays through asking for cards and giving them, in the guild's chat and by links in WeChat, and
 * checks some of the manager's rules directly. One running game and its server serve all the
 * tests, so a test that depends on counts first sets the player's cards with `holds`. Results are
 * read from the toasts, the nodes on the screen and the server's own tables. Several tests delay
 * an answer or let it fail, and then look at what the player can do meanwhile.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import { Share } from '#host/share';
import { playIn } from '#host/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { CardGift } from '#messages/card';
import { ChatSubType } from '#schema/chat';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { opensGuildChat, talkInGuild } from '../../chat/testing';
import { CardShareGainType, OpenCardGainEvent } from '../card.api';
import { CardItem } from '../face/card-item';
import { CardDataMgr } from '../manager/card-data-mgr';
import { popConfig } from '../pop-config';
import { answersLate, cardsOnBothSides, failsOnce, holds, SEASON_CARDS } from '../testing';
import { DialogCardGainShare } from './dialog-card-gain-share';

const game = await playing({ activities: ['cards'] });
const { server, uid, open, taps, does, sees, isSeen, shown, toasts } = game;
const cards = CardDataMgr.instance;
const [apple = 0, pear = 0, orange = 0] = SEASON_CARDS;
const CONFIRM = 'dialog-send-to-friend-confirm';

/**
 * Reads what the server has stored, so an ask counts here only if it has really arrived.
 */
const asks = () =>
  server.guildChat.of(server.guilds.of(uid)!.id).filter(({ subType }) => subType === ChatSubType.CardAsk);

test('the card that the player has least of is asked for in the guild, and a resident gives it', async () => {
  // The counts are 2 apples, 1 pear and no orange, so the dialog marks the orange without a tap.
  await holds(game, [apple, apple, pear]);
  talkInGuild(game);
  await opensGuildChat(game);
  await does('求赠', 'panel/ask');
  expect([toasts, asks().map(({ content }) => Number(content))]).toEqual([['求赠成功'], [orange]]);
  await sees('正在求赠橘子卡');

  // The step back from the first bag wraps round to the last one. The second ask comes too soon
  // and is refused, and the dialog stays open on that bag.
  await does('求赠', 'previous', 'panel/ask');
  expect([toasts.at(-1), isSeen('小猪')]).toEqual(['点的太快了~', true]);
  await game.sleeps(1 / 30);
  await cards.reqCardModuleInfo();
  // The listener is set up before the request, so that the answer can't slip past it.
  const list = cards.eventMgr.onCardGiftInfoArrive.once();
  await cards.reqCardGiftInfo();
  expect((await list)?.giftList).toMatchObject([{ cardId: orange, isReceived: false }]);
});

test('a collection that comes late doesn’t change the card that the player has chosen', async () => {
  await holds(game, [apple, apple, pear]);
  talkInGuild(game);
  await opensGuildChat(game);
  await does('求赠');
  const { node } = shown(DialogCardGainShare);
  // The apple is the card with the most copies here, so it would never be marked by default. If
  // the refill after the late collection forgot the choice, the ask would be for the orange.
  await taps(node.getAllBelow(CardItem).find(({ cardId }) => cardId === apple)!.node);
  await cards.reqCardModuleInfo();
  await does('panel/ask');
  expect(asks().map(({ content }) => Number(content))).toEqual([apple]);
});

test('the player can choose a card though the tables failed to load when the game started', async () => {
  await cards.reqCardModuleInfo();
  // Leaves the collection in place but takes the tables away, so the dialog has to load them
  // itself before it can lay out a card.
  Object.assign(cards, { cards: [], loading: undefined });
  await open(popConfig.gainShare, { shareGainType: CardShareGainType.Planet });
  expect(shown(DialogCardGainShare).node.getAllBelow(CardItem).length).toBeGreaterThan(0);
});

test('a choice of cards that comes late does not open over another dialog', async () => {
  // Without a collection the choice has to wait for the server, which leaves time for the other
  // dialog to open first.
  Object.assign(cards, { cardModuleInfo: undefined });
  const arrives = answersLate();
  OpenCardGainEvent.emit(CardShareGainType.Main, () => {});
  await open(ResConfig.boardPop);
  await arrives();
  await pass(1);
  expect([isSeen('board-pop'), isSeen('选择一张卡牌，向好友求赠。')]).toEqual([true, false]);
});

test('a player who gets no answer can ask the guild again, and the dialog closes with the first yes', async () => {
  await holds(game, [apple, apple, pear]);
  talkInGuild(game);
  await opensGuildChat(game);
  await does('求赠');
  server.failures.set({ '/gateway/ws_chat': { socket: 'delay', delay: 5 * SECOND } });
  await does('panel/ask');
  const { shareGainBtn: button } = game.shown(DialogCardGainShare);
  expect(button.enableState).toBe(false);
  // After 3 of the 5 seconds the button works again, though nothing has been answered and no toast
  // has come.
  await pass(3);
  expect([button.enableState, toasts]).toEqual([true, []]);
  await taps('panel/ask');
  // Now 5 seconds have passed since the first ask, so its yes arrives while the second is still
  // open. One toast shows that the success is told once.
  await pass(2);
  expect([toasts, isSeen('panel/ask')]).toEqual([['求赠成功'], false]);
});

test('a give in the chat needs a spare copy, and counts for the day', async () => {
  // The only copy isn't spare: the refusal comes before the dialog that asks for confirmation.
  await holds(game, [apple]);
  const [chief] = talkInGuild(game);
  server.guildChat.say(chief!, `${apple}`, ChatSubType.CardAsk);
  await opensGuildChat(game);
  await does('赠送');
  expect([toasts, isSeen(CONFIRM)]).toEqual([['您没有多余卡牌可赠送！'], false]);

  await holds(game, [apple, apple, apple]);
  await opensGuildChat(game);
  await does('赠送', `${CONFIRM}/panel/send`);
  await sees('已将苹果卡赠送给该玩家');
  // One of three apples is gone, and both sides agree on the two that are left.
  expect(cardsOnBothSides(game)).toEqual([
    [apple, apple],
    [apple, apple],
  ]);
  expect([cards.getCardModuleInfo()!.sentCount, isSeen('已赠送')]).toEqual([1, true]);
});

test('while a give in the chat has no answer no second one starts, and in the end the cards are right', async () => {
  await holds(game, [apple, apple, pear, pear]);
  const [chief, other] = talkInGuild(game);
  server.guildChat.say(chief!, `${apple}`, ChatSubType.CardAsk);
  server.guildChat.say(other!, `${pear}`, ChatSubType.CardAsk);
  await opensGuildChat(game);
  await does('赠送');
  // The answer is held back for 13 seconds, so the tap on the second ask falls into the time when
  // the first give is still open.
  server.failures.set({ '/gateway/ws_chat': { socket: 'delay', delay: 13 * SECOND } });
  await does(`${CONFIRM}/panel/send`, '赠送');
  expect([toasts, isSeen(CONFIRM)]).toEqual([['正在赠送中，请稍后'], false]);
  await pass(15);
  const [theirs, ours] = cardsOnBothSides(game);
  // The player is told of a timeout, yet the give was carried out: 3 of the 4 cards are left, and
  // the two sides end up equal.
  expect([toasts.at(-1), theirs.length, ours]).toEqual(['网络超时', 3, theirs]);
});

test('the ways to cards lead to their games, and show which games have dropped theirs today', async () => {
  // The jump to a game is replaced by a plain yes, so the test can see which game was called
  // without leaving the hall. The spy sits on a shared event and must be restored for the tests
  // that follow.
  const goes = vi.spyOn(GoToGameTypeEvent, 'emit').mockReturnValue(true);
  onTestFinished(() => goes.mockRestore());
  await open(popConfig.gain, { gameStatus: { zandorStatus: 1 } });
  expect(['已获得', '在星球中求赠', '向好友求赠', '转盘奖励'].map(isSeen)).toEqual([true, true, false, false]);
  await taps('Zandor通关');
  expect([goes.mock.calls, isSeen('获取途径')]).toEqual([[[GAMETYPE.GAME_Zandor]], false]);
});

test('only a gift that was not there at the last look is new, and twenty finished links are remembered', () => {
  const gift = (giftId: string, isReceived = false) => new CardGift({ giftId, isReceived });
  // In turn: a gift already received isn't new, b is new, a missing list tells nothing, b is still
  // known after it, and c is new. The fourth look shows that a missing list doesn't wipe the
  // memory.
  const looks = [[gift('a', true)], [gift('b')], undefined, [gift('b')], [gift('b'), gift('c')]];
  expect(looks.map((list) => cards.checkHasNewGift(list))).toEqual([false, true, false, false, true]);
  // This finishes 21 links, from 0 to 20. With room for twenty the oldest drops out, so link-0 is
  // followed again while link-1 is still refused.
  for (let count = 0; count <= 20; count++) cards.sendShareOver(`link-${count}`);
  const follows = (shareId: string) => cards.checkGainCard({ shareType: 'card_gain', cardId: '1', shareId });
  expect(['link-1', 'link-0'].map(follows)).toEqual([false, true]);
  expect([cards.checkShareCardCanSend(), cards.hasSendCardInfo()]).toEqual([false, false]);
});

test('in WeChat a card is asked for by a link of the server, also after a try that failed', async () => {
  // With no cards all counts are equal, so the first card of the bag, the apple, is marked.
  await holds(game, []);
  const app = playIn(Platform.wx);
  const told = vi.fn();
  Share.shareId = 'invitation';
  OpenCardGainEvent.emit(CardShareGainType.Main, told);
  await sees('选择一张卡牌，向好友求赠。');
  // The first tap gets an error from the server and shares nothing; the second makes the one link
  // that is expected below.
  failsOnce(game, { status: 500 });
  await does('panel/ask', 'panel/ask');
  const [link] = [...server.store.table('cardLinks').entries()][0]!;
  expect(app.calls('shareAppMessage')).toMatchObject([
    {
      query: expect.stringMatching(`^shareType=card_gain&cardId=${apple}&.*&shareId=${link}$`),
      imageUrl: expect.stringContaining(`images/card/${apple}.jpg`),
    },
  ]);
  // Leaving the app and coming back ends the share: only then are the toast and the callback
  // expected. The id of the invitation must come through unchanged.
  app.hides();
  app.shows({});
  await answers();
  expect([toasts, told.mock.calls, Share.shareId]).toEqual([['分享成功'], [[true]], 'invitation']);
});

test('in WeChat a missing card is asked for from its own page, too, and again when the app says nothing', async () => {
  await holds(game, []);
  const app = playIn(Platform.wx);
  await open(popConfig.detail, { cardId: pear, amount: 0 });
  failsOnce(game, { status: 500 });
  // The first tap fails at the server and the second opens the share. The app then stays silent,
  // and after 3 seconds a third tap shares again, which makes two calls with the same card.
  await does('求赠', '求赠');
  await pass(3);
  await does('求赠');
  const link = { query: expect.stringContaining(`cardId=${pear}&`) };
  expect(app.calls('shareAppMessage')).toMatchObject([link, link]);
  app.hides();
  app.shows({});
  await pass(0.5);
  // Two shares were opened, but the return to the game is told as one success.
  expect([toasts, isSeen('求赠')]).toEqual([['分享成功'], false]);
});
