/*
 * Plays the guild's chat through the real screens against a server in the same process, with other
 * members scripted to write. The helpers act for the player, for the other members and for the
 * switches, and the tests compare rows, toasts, red dots and stored messages. Most time passes
 * only when a test lets it, with `pass`, `until` or `answers`. Failures of the socket are set on
 * the server to delay, cut or close the line at a chosen moment.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { answers, pass, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { ChatMsgInfo, EChatChannelT, EChatMsgT, SendChatMsgAck } from '#messages/chat';
import { LitePlayerInfo } from '#messages/common';
import { leftBehind, playing } from '#testing';
import { numbered, pagesUp, rowsOf } from '#ui/chat/testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { putInGuild } from '../../../../server/services/guilds/prepared';
import {
  type CardGiveRequest,
  GetCardDataEvent,
  OpenCardGainEvent,
  OpenCardSendToFriendEvent,
} from '../../card/card.api';
import { Mahjong } from '../../mahjong/mahjong.api';
import { EPlanetTaskType, ExitPlanetUIEvent, PlanetWays } from '../../planet/planet.api';
import { ChatSubType, PlanetChatPage, PlanetChatSendCardSuccEvent } from '../chat.api';
import { ChatDataMgr } from '../chat-data-mgr';
import { Composer } from '../page/composer';
import { connectsToGuild, opensGuildChat, talkInGuild } from '../testing';

/**
 * One game serves the whole file. The tests share its player and the chat's manager.
 */
const game = await playing({ hall: false });
const { server, uid, open, taps, types, sees, shown, isSeen, toasts } = game;
const chat = ChatDataMgr.instance;
const { Planet } = EChatChannelT;

async function says(text: string): Promise<void> {
  // The send button ignores taps for a `SECOND` after the last one, so this waits slightly longer.
  await pass(1.1);
  await types('input/field', text);
  await taps('发送');
}

/**
 * Goes straight to the server, so it works while the player is offline or hasn't opened the chat.
 */
function writes(from: string, texts: string[]): void {
  for (const text of texts) server.guildChat.say(from, text);
}

/** Sets the switches for this test, whatever the server says. */
function switches(values: Record<string, boolean>): void {
  // A switch that isn't named in `values` counts as closed.
  const spy = vi.spyOn(GameModelDataManager.instance, 'isOpen').mockImplementation((name) => values[name] ?? false);
  onTestFinished(() => spy.mockRestore());
}

test('residents greet a newcomer and answer their first words', async () => {
  putInGuild(server, uid, { size: 5, isNew: true });
  await opensGuildChat(game);
  await sees('空降到了星球');
  await pass(26);
  // Two different greetings must have come, as a set would merge equal ones.
  expect(new Set(rowsOf(game)).size).toBe(2);
  await says('大家好');
  await pass(16);
  // Two greetings, then the player's words in the third row, then one answer.
  expect([rowsOf(game).length, rowsOf(game)[2]]).toEqual([4, '大家好']);
});

test('texts are unread until the page has shown them, also after a restart; news of joins never are', async () => {
  const unread = () => RedDotManager.instance.getRedDotCount('game,planet,chat,chatUnread');
  const [chief] = talkInGuild(game);
  writes(chief!, ['一', '二']);
  // The new member causes news of a join. The count of 2 below shows that only the two texts are
  // unread.
  server.guilds.add(server.guilds.of(uid)!.id, server.town.script({ habits: { answers: false } }).uid);
  await connectsToGuild();
  expect(unread()).toBe(2);
  await open(ResConfig.planetChatPop);
  await taps('panel/close');
  // Written after the page has closed, so it is the only unread text. The restart shows that the
  // others are remembered as seen.
  writes(chief!, ['三']);
  await server.restart();
  await connectsToGuild();
  expect(unread()).toBe(1);
});

test('texts stay unread when the chat closes before they are here', async () => {
  const [chief] = talkInGuild(game);
  writes(chief!, ['一', '二']);
  // The delay leaves a moment in which the line is open but the messages haven't arrived. The page
  // is opened and closed in that moment.
  server.failures.set({ '/gateway/ws_chat': { socket: 'delay', delay: 500 } });
  await connectsToGuild();
  await until(() => chat.inConnected);
  await open(ResConfig.planetChatPop);
  PopManagerNew.instance.closeAll();
  await until(() => chat.getMsgListByType(Planet).length === 2);
  expect(RedDotManager.instance.getRedDotCount('game,planet,chat,chatUnread')).toBe(2);
});

// The line is mended in two ways: it recovers by itself, or `initNet` opens it anew. Both must end
// with the same count.
test.each([
  ['comes back', () => {}],
  ['is opened anew', () => void chat.initNet()],
])('when a broken line %s, only what it missed is unread', async (_, mends) => {
  const [chief] = talkInGuild(game);
  writes(chief!, ['一', '二']);
  await connectsToGuild();
  // A single cut, so that the next attempt to connect succeeds.
  server.failures.set({ '/gateway/ws_chat': { socket: 'cut', times: 1 } });
  while (chat.inConnected) await pass(0.1);
  writes(chief!, ['三']);
  await pass(0.1);
  // This visit during the break shows only the first two texts, so it must not mark the third as
  // seen.
  await open(ResConfig.planetChatPop);
  PopManagerNew.instance.closeAll();
  mends();
  await until(() => chat.getMsgListByType(Planet).length === 3);
  expect(RedDotManager.instance.getRedDotCount('game,planet,chat,chatUnread')).toBe(1);
  // Index 1 is the second text, the last that was on the page. The server must hold exactly its
  // time.
  expect(server.store.table('guildChatsSeen').get(uid)).toBe(chat.getMsgListByType(Planet)[1]!.sendTime);
});

test('the chat pages upward until nothing is older, and a gap of two pages is filled in order', async () => {
  const [chief] = talkInGuild(game);
  writes(chief!, numbered(1, 35));
  await opensGuildChat(game);
  // Of 35 messages the newest 20 are shown first, so the top row is 16. One step upward brings the
  // other 15, up to 1.
  expect([await pagesUp(game, '16'), await pagesUp(game, '1')]).toEqual([0, 0]);
  server.failures.set({ '/gateway/ws_chat': { socket: 'cut' } });
  // Sent over the cut line, so it gets no answer and returns to the input. The last line checks
  // that it is still there after the gap has closed.
  await says('还在吗');
  // These 45 are missed during the break. Together with the first 35 they stay under the 100 rows
  // that a transcript shows at most.
  writes(chief!, numbered(36, 80));
  server.failures.set({});
  await sees('80');
  await pass(1);
  expect([rowsOf(game), shown(Composer).editBox.myString]).toEqual([numbered(1, 80), '还在吗']);
});

test('when the guild replaces the connection, the open page goes on and can be paged through again', async () => {
  const [chief] = talkInGuild(game);
  writes(chief!, numbered(1, 25));
  // The first 20 of 25 begin at 6, and the step upward adds the remaining five. The next one, from
  // row 1, has nothing older to add.
  await opensGuildChat(game);
  await pagesUp(game, '6');
  await pagesUp(game, '1');
  server.failures.set({ '/gateway/ws_chat': { socket: 'close', code: 4000, times: 1 } });
  await answers();
  writes(chief!, numbered(26, 28));
  await server.restart();
  await sees('28');
  await pagesUp(game, '28');
  // Comparing the complete list also catches rows that are doubled or out of order after the
  // reload.
  expect(rowsOf(game)).toEqual(numbered(1, 28));
});

test("an invitation to mahjong over a broken line doesn't leave the channel", async () => {
  const [chief] = talkInGuild(game);
  await opensGuildChat(game);
  server.failures.set({ '/gateway/ws_chat': { socket: 'cut', times: 1 } });
  while (chat.inConnected) await pass(0.1);
  // The invitation can't be sent now. The text that the chief writes later must still arrive,
  // which shows that the player is still in the channel.
  chat.reqMahjongShareToPlanet('1');
  await pass(1);
  writes(chief!, ['一']);
  await answers();
  expect([rowsOf(game), toasts]).toEqual([['一'], ['邀请发送失败']]);
});

test('a message that is too old to be kept adds no row', async () => {
  const [chief] = talkInGuild(game);
  writes(chief!, ['一']);
  await opensGuildChat(game);
  // A time of 5 lies long before the text that is already there. The message is pushed as an
  // answer to the player, so it takes the same way as one just sent.
  const msg = new ChatMsgInfo({ chatType: Planet, msgType: EChatMsgT.TextMsg, sendTime: 5, content: '旧' });
  server.sockets.push('chat', uid, new SendChatMsgAck({ code: SendChatMsgAck.AckCode.Success, msg }));
  await answers();
  expect([rowsOf(game), chat.getMsgListByType(Planet).length]).toEqual([['一'], 1]);
});

test('only members write and hear, and only texts; members who have left show without their name', async () => {
  const [chief, leaver] = talkInGuild(game);
  writes(leaver!, ['再见']);
  server.guilds.remove(leaver!);
  await opensGuildChat(game);
  // Without a member's entry the name is made from the last four characters of the user's id.
  await sees(`星球成员${leaver!.slice(-4)}`);
  // The three attempts match the three toasts in order: a kind that players can't send, a channel
  // without permission, and the guild after the player has left it.
  await chat.reqSendChatMsg(Planet, EChatMsgT.SystemMsg, '假的');
  await chat.reqSendChatMsg(EChatChannelT.World, EChatMsgT.TextMsg, '走错了');
  server.guilds.remove(uid);
  writes(chief!, ['悄悄话']);
  await chat.reqSendChatMsg(Planet, EChatMsgT.TextMsg, '还有我');
  expect(toasts).toEqual(['发送失败', '发送失败，无权限', '发送失败，无权限']);
  // The text written after the player's removal is missing from the list, and so are the three
  // refused ones.
  expect(chat.getMsgListByType(Planet).map(({ content }) => content)).toEqual(['再见']);
});

test('a newcomer reads nothing of what was said before they came', async () => {
  const [chief] = talkInGuild(game);
  const { id } = server.guilds.of(uid)!;
  // The player leaves and comes back, so only what is said after the return may show, beside the
  // news of the join.
  server.guilds.remove(uid);
  writes(chief!, ['悄悄话']);
  await pass(2);
  server.guilds.add(id, uid);
  writes(chief!, ['欢迎']);
  await opensGuildChat(game);
  expect([rowsOf(game), isSeen('空降到了星球')]).toEqual([['欢迎'], true]);
});

test('a request for a card can be answered once the card is known, and shows when it was answered', async () => {
  const [chief, other] = talkInGuild(game);
  const ask = server.guildChat.say(chief!, '7', ChatSubType.CardAsk)!;
  await opensGuildChat(game);
  // Nothing answers `GetCardDataEvent` yet, so the card stays unknown and the tap brings the
  // notice.
  await taps('card-ask/give');
  expect([toasts, isSeen('赠送')]).toEqual([['卡牌数据读取中，请稍后...'], false]);

  const requests: CardGiveRequest[] = [];
  const picnic = { cardBagId: 1, cardName: '野餐', cardStar: 3, slot: 1, cardWeight: [] };
  // `on` returns the function that removes the listener. It is handed to `onTestFinished` so that
  // no later test gets this answer.
  onTestFinished(GetCardDataEvent.on((cardId, answer) => answer({ ...picnic, cardId }))!);
  onTestFinished(OpenCardSendToFriendEvent.on((request) => requests.push(request))!);
  // The player's own request shows the tip but no button, hence two tips and one button below.
  server.guildChat.say(uid, '8', ChatSubType.CardAsk);
  await opensGuildChat(game);
  expect(
    game
      .texts()
      .filter((text) => text.includes('赠'))
      .sort(),
  ).toEqual(['正在求赠野餐卡', '正在求赠野餐卡', '赠送']);
  await taps('赠送');
  expect(requests).toMatchObject([{ cardId: 7, sendTime: ask.sendTime, fromUid: chief, reqType: 'planet' }]);
  // Stands in for the card collection, which reports how many copies the player has. The count
  // must appear on the shared copy.
  requests[0]!.setInfoCb('count', 4);
  expect(requests[0]!.itemNode.find('count')!.active).toBe(true);

  server.guildChat.answer(ask, other!);
  // The answer has changed the button's text, yet it still takes taps and explains why nothing can
  // be given. The number of messages stays 2, as the answer updates one instead of adding another.
  await taps('已赠送');
  expect([toasts.at(-1), chat.getMsgListByType(Planet).length]).toEqual(['已被其他球员赠送！', 2]);
  PlanetChatSendCardSuccEvent.emit(7, new LitePlayerInfo({ fid: 'm1' }));
  await sees('已将野餐卡赠送给该玩家');
});

test('a gift that comes too late marks its request as answered', async () => {
  server.extras.turnOn(['cards']);
  const [chief, other] = talkInGuild(game);
  const ask = server.guildChat.say(chief!, '150103', ChatSubType.CardAsk)!;
  const { sendTime } = ask;
  await connectsToGuild();
  // Somebody was faster, and the news of it hasn't come yet.
  server.store.table<object[]>('guildChats').set(server.guilds.of(uid)!.id, [{ ...ask, to: other }]);
  // The client still takes the request for open, so only the server's refusal can tell it
  // otherwise.
  chat.reqPlanetChatToSendCard(sendTime, chief!);
  await answers();
  expect(chat.getOldMsg(sendTime, chief, Planet)?.toUser?.UserId).toBe('SignHasToUser');
});

test('an invitation leads to its room in the game, and closes the chat', async () => {
  const [chief] = talkInGuild(game);
  // Replaced so that the test sees where the player would be led without going there.
  const goes = vi.spyOn(use(PlanetWays)!, 'gotoByTaskType').mockImplementation(() => {});
  server.guildChat.say(chief!, '7001', ChatSubType.MahjongInvite);
  await opensGuildChat(game);
  await taps('加入房间');
  // The notice board's label is part of the chat page, so its absence shows that the dialog has
  // closed.
  expect([use(Mahjong)!.getShareRoomId(), goes.mock.calls, isSeen('公告')]).toEqual([
    '7001',
    [[EPlanetTaskType.mahjong, false]],
    false,
  ]);
});

test('while cards are in season there is a button to ask for one', async () => {
  const isOpen = vi.spyOn(ActivityDataMgr.instance, 'checkActivityOpen').mockReturnValue(false);
  talkInGuild(game);
  await opensGuildChat(game);
  expect(isSeen('求赠')).toBe(false);
  isOpen.mockReturnValue(true);
  const asks = vi.fn();
  OpenCardGainEvent.once(asks);
  // The button's visibility is decided when the page is built, so the chat has to be opened again
  // after the switch.
  await opensGuildChat(game);
  await taps('求赠');
  expect(asks).toHaveBeenCalledWith('planet', expect.any(Function));
  vi.restoreAllMocks();
});

// A closed board leads to the chat alone, whatever page was asked for. An open one without data
// gives both tabs and starts with the chat, while `showOnly` replaces the tabs with one title.
test.each([
  [false, { pageType: PlanetChatPage.offer }, ['星球聊天'], 'chat-page'],
  [true, undefined, ['星球聊天', '星际直聘'], 'chat-page'],
  [true, { pageType: PlanetChatPage.offer, showOnly: true }, ['星际直聘'], 'offer-page'],
])('with the board open: %s, %o has the titles %s over the %s', async (planetOfferOpen, data, titles, page) => {
  switches({ planetOfferOpen });
  await open(ResConfig.planetChatPop, data);
  expect(['星球聊天', '星际直聘'].filter(isSeen)).toEqual(titles);
  expect(['chat-page', 'offer-page'].filter(isSeen)).toEqual([page]);
  // Leaving the guild's screen must close the dialog too.
  ExitPlanetUIEvent.emit();
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

test('twenty visits leave no more behind than one', async () => {
  writes(talkInGuild(game)[0]!, numbered(1, 8));
  // Connecting beforehand keeps what the connection itself creates out of the comparison of
  // visits.
  await connectsToGuild();
  const visit = async () => {
    await open(ResConfig.planetChatPop);
    await taps('panel/close');
  };
  expect(await leftBehind(game, visit)).toEqual({});
});
