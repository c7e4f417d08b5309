/*
 * Plays private chats from end to end: a pen friend writes on the test server, the dialog opens,
 * time passes, and rows, unread counts and toasts are compared. One game and one `ChatDataMgr`
 * serve all the tests, so each test makes friends of its own. Disturbances come from
 * `server.failures`, set by route, and from answers that are held back or lost. Tests that talk in
 * the guild reset the guild's data at their end.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { answers, pass, until } from '#engine/testing';
import { C2CS_SendPrivateChatMsg, CS2C_SendPrivateChatMsgAck, EChatChannelT, EChatMsgT } from '#messages/chat';
import { C2FS_GetNotReadInfo, C2FS_SeenPrivateMsg } from '#messages/friend';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, leftBehind, loseAnswers, playing } from '#testing';
import { numbered, pagesUp, refusesJoins, rowsOf } from '#ui/chat/testing';
import { PopManagerNew } from '#ui/dialog';
import { Planet } from '../../planet/planet.api';
import { ChatDataMgr } from '../chat-data-mgr';
import { Composer } from '../page/composer';
import { connectsToGuild, penFriend, talkInGuild } from '../testing';

const game = await playing({ hall: false });
const { server, uid, open, taps, types, sees, shown, isSeen, toasts } = game;
const chat = ChatDataMgr.instance;
/**
 * Failures under this key hit the chat's socket. The friend server has its own key,
 * `messagePaths.friend`, so either can fail while the other works.
 */
const ROUTE = '/gateway/ws_chat';

// Closing the dialog doesn't quit the channel, so the next test would otherwise start with it
// still joined.
afterEach(() => chat.reqQuitType(EChatChannelT.Private));

async function opens(friend = penFriend(server, uid)) {
  await open(ResConfig.dialogFriendPrivate, friend.card);
  await answers();
  return friend;
}

/**
 * Waits first, because a text that follows another too quickly is refused, as the test of the
 * refusals shows.
 */
async function says(text: string): Promise<void> {
  await pass(1.1);
  await types('input/field', text);
  await taps('发送');
}

/**
 * Leaves the channel and fetches the counts anew, so the result is what the server holds and not
 * what was counted here. A caller that needs the channel afterwards has to join again.
 */
async function unread(fid: string): Promise<number> {
  chat.reqQuitType(EChatChannelT.Private);
  chat.intervalGetNotReadMsg();
  await answers();
  return chat.getPlayerNotReadMsg(fid);
}

test('a resident answers within twenty seconds, and what another friend writes is only counted', async () => {
  const other = penFriend(server, uid);
  await opens(penFriend(server, uid, { habits: { answers: true } }));
  await sees('信纸还空着，先打个招呼吧');
  await says('<b>你好</b>');
  other.writes('在吗');
  // Too soon for the resident's answer; with the 17 seconds below, the twenty are over. The row
  // must show the tags as they were typed, not bold text.
  await pass(4);
  expect(rowsOf(game)).toEqual(['<b>你好</b>']);
  await pass(17);
  expect(rowsOf(game)).toHaveLength(2);
  expect(isSeen('信纸还空着，先打个招呼吧')).toBe(false);
  expect(chat.getWhichFriends()).toEqual([other.card.fid]);
  await opens(other);
});

test('messages that came meanwhile are unread until they were shown, also after a restart', async () => {
  const friend = penFriend(server, uid);
  friend.writes('一', '二');
  // This one came from the player, so three messages give only two unread.
  friend.gets('三');
  await server.restart();
  expect(await unread(friend.card.fid)).toBe(2);
  await opens(friend);
  expect(rowsOf(game)).toEqual(['一', '二', '三']);
  // The first number is the count kept here, the second the one fetched from the server
  // afterwards.
  expect([chat.getPlayerNotReadMsg(friend.card.fid), await unread(friend.card.fid)]).toEqual([0, 0]);
});

test("a late count from before the messages were read doesn't mark them again", async () => {
  const friend = penFriend(server, uid);
  friend.writes('一', '二');
  // The friend server's next answer is kept back until the dialog has shown both messages.
  // Arriving last, it must not bring their mark back.
  const arrives = holdNextAnswer(messagePaths.friend);
  await opens(friend);
  await arrives();
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(0);
});

test("read messages have no mark, even if the server's confirmation is lost", async () => {
  const friend = penFriend(server, uid);
  friend.writes('一');
  loseAnswers(C2FS_SeenPrivateMsg);
  await opens(friend);
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(0);
});

test('only new messages are unread when the chat closes before its page has loaded', async () => {
  const friend = await opens();
  friend.writes('一', '二');
  await answers();
  expect(await unread(friend.card.fid)).toBe(0);
  PopManagerNew.instance.closeAll();
  friend.writes('三');
  // The slow socket lets the dialog close after the connection stands but before the history is
  // there. The third message then gets stored without having been shown, so it alone is unread.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 500 } });
  await open(ResConfig.dialogFriendPrivate, friend.card);
  await until(() => chat.chatPrivateConnected);
  PopManagerNew.instance.closeAll();
  await until(() => chat.getPrivateMsgList(friend.card.fid).length === 3);
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(1);
});

test('the server learns which messages were read, even if the first request fails', async () => {
  const friend = await opens();
  // Exactly one request fails, the one that reports the message as read. The count here is 0 at
  // once, while the server still says 1 until the report has been repeated.
  server.failures.set({ [messagePaths.friend]: { status: 500, times: 1 } });
  friend.writes('一');
  await answers();
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(0);
  // Until the server knows, a count marks the message again.
  expect(await unread(friend.card.fid)).toBe(1);
  await pass(3);
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(0);
});

test('reading much while the server fails causes few requests, and the server soon knows', async () => {
  const friend = await opens();
  server.failures.set({ [messagePaths.friend]: { status: 500 } });
  for (const text of numbered(1, 8)) {
    friend.writes(text);
    await pass(1);
  }
  const asked = vi.spyOn(game.machine, 'request');
  // All readings of one friend share a single `tell` in `PrivateUnread`. If each of the eight
  // messages had its own, every one would go on repeating its request during these twelve seconds.
  await pass(12);
  expect(asked.mock.calls.filter(([{ address }]) => address.includes(messagePaths.friend)).length).toBeLessThan(5);
  asked.mockRestore();
  server.failures.set({});
  await pass(8);
  expect(await unread(friend.card.fid)).toBe(0);
});

test("after a drop a late count doesn't remove the mark of a newer message", async () => {
  const other = penFriend(server, uid);
  void chat.initNet();
  chat.reqJoinType(EChatChannelT.Private);
  await until(() => chat.chatPrivateConnected);
  other.writes('一');
  await answers();
  // The held list was asked for after the drop and knows only the first message. The second is
  // counted while the list is on its way, so the late 1 must not replace the 2.
  const arrives = holdNextAnswer(messagePaths.friend);
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await pass(5);
  other.writes('二');
  await answers();
  await arrives();
  expect(chat.getPlayerNotReadMsg(other.card.fid)).toBe(2);
});

test('a friend who wrote during a drop is marked, even if the first count is lost', async () => {
  const friend = penFriend(server, uid);
  void chat.initNet();
  chat.reqJoinType(EChatChannelT.Private);
  await until(() => chat.chatPrivateConnected);
  await answers();
  loseAnswers(C2FS_GetNotReadInfo);
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  // Waits until the client has noticed the cut. What the friend writes now can't come over the
  // socket, so only a count reveals it, and the first count is lost.
  while (chat.inConnected) await pass(0.1);
  friend.writes('一');
  await pass(6);
  expect(chat.getPlayerNotReadMsg(friend.card.fid)).toBe(1);
});

test('once a day one of the friends writes first', async () => {
  const friends = [1, 2].map(() => penFriend(server, uid, { habits: { writesFirst: true } }));
  await game.sleeps(24);
  let letters = 0;
  for (let hour = 0; hour < 3; hour++) {
    // Unread letters stay in the server's count, so a sum over the three hours would count one
    // letter three times. The last round has the total of both friends.
    letters = 0;
    for (const { card } of friends) letters += await unread(card.fid);
    await game.sleeps(1);
  }
  expect(letters).toBe(1);
});

test('120 messages page upward to the newest 100, without a jump', async () => {
  const friend = penFriend(server, uid);
  friend.writes(...numbered(1, 120));
  await opens(friend);
  // A page has 20 messages, so the newest of 120 are 101 to 120.
  expect([rowsOf(game), isSeen('120')]).toEqual([numbered(101, 120), true]);
  for (const first of [81, 61, 41, 21]) {
    // The topmost row before paging: 101 when the rows from 81 on are to come in. A move of 0
    // means that the rows in view stayed where they were.
    const top = `${first + 20}`;
    const moved = await pagesUp(game, top);
    expect([rowsOf(game), moved]).toEqual([numbered(first, 120), 0]);
  }
  // Rows 21 to 120 are already 100, so paging further adds nothing.
  await pagesUp(game, '21');
  expect(rowsOf(game)).toHaveLength(100);
});

test('a conversation that is loaded completely can be paged through when it is opened again', async () => {
  const friend = penFriend(server, uid);
  friend.writes(...numbered(1, 35));
  await opens(friend);
  // The first page shows 16 to 35, and this brings the other 15. On the second visit all 35 are
  // stored, so the older rows have to come from the store.
  await pagesUp(game, '16');
  PopManagerNew.instance.closeAll();
  await opens(friend);
  await pagesUp(game, '16');
  expect(rowsOf(game)).toEqual(numbered(1, 35));
});

test('players who leave while messages are on their way find all of them the next time', async () => {
  talkInGuild(game);
  await connectsToGuild(); // this connection stays open
  const friend = penFriend(server, uid);
  friend.writes(...numbered(1, 30));
  // The delay keeps message 31 on its way while the player leaves the channel.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 800 } });
  await open(ResConfig.dialogFriendPrivate, friend.card);
  await until(() => chat.chatPrivateConnected);
  friend.writes('31');
  PopManagerNew.instance.closeAll();
  chat.reqQuitType(EChatChannelT.Private);
  await pass(3);
  server.failures.set({});
  friend.writes('32');
  await opens(friend);
  // The newest 20 of 32 are 13 to 32. A hole at 31 would show here.
  expect(rowsOf(game)).toEqual(numbered(13, 32));
  // The game is shared, so the guild must not stay behind for the tests that follow.
  use(Planet)!.resetData();
});

test('after a cut and a restart each message shows once and in order, and the unsent text is still there', async () => {
  const friend = penFriend(server, uid);
  friend.writes(...numbered(1, 5));
  await opens(friend);
  server.failures.set({ [ROUTE]: { socket: 'cut' } });
  await pass(5);
  await says('还在吗');
  // These 25 messages are more than one page of 20, so closing the gap after 5 takes several
  // pages, which must neither repeat nor skip a row.
  friend.writes(...numbered(6, 30));
  await pass(9);
  await server.restart();
  await sees('30');
  await pass(1);
  expect(rowsOf(game)).toEqual(numbered(1, 30));
  expect([shown(Composer).editBox.myString, toasts]).toEqual(['还在吗', ['网络异常，请稍后重试']]);
  await taps('发送');
  expect([rowsOf(game).at(-1), await unread(friend.card.fid)]).toEqual(['还在吗', 0]);
});

test("a friend's messages still come after the guild has opened the connection again", async () => {
  talkInGuild(game);
  const friend = penFriend(server, uid);
  await opens(friend);
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  // The guild may connect only after the client has noticed the cut; otherwise the old connection
  // would still count as open.
  while (chat.inConnected) await pass(0.1);
  await connectsToGuild();
  await pass(1);
  friend.writes('在吗');
  await answers();
  expect(rowsOf(game)).toEqual(['在吗']);
  // The guild's connection also replaces one that only the list of friends still needed.
  PopManagerNew.instance.closeAll();
  chat.closeNet();
  await connectsToGuild();
  friend.writes('忙吗');
  expect(await unread(friend.card.fid)).toBe(1);
  use(Planet)!.resetData();
});

test("a private chat that is opened over a broken line doesn't leave the guild's channel", async () => {
  const [chief] = talkInGuild(game);
  await connectsToGuild();
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  while (chat.inConnected) await pass(0.1);
  await opens();
  // The guild's message gets through only if opening the private chat has left the guild's channel
  // joined.
  server.guildChat.say(chief!, '一');
  await answers();
  expect(chat.getMsgListByType(EChatChannelT.Planet).at(-1)?.content).toBe('一');
  use(Planet)!.resetData();
});

test('a line that the server has closed is opened anew when a text doesn’t get through', async () => {
  const friend = await opens();
  server.failures.set({ [ROUTE]: { socket: 'close', code: 4000, times: 1 } });
  while (chat.inConnected) await pass(0.1);
  // This first try fails with the one toast expected below, and the text returns to the input. The
  // tap after the pause sends it over a new line.
  await says('在吗');
  await pass(1);
  await taps('发送');
  friend.writes('在');
  await answers();
  expect([rowsOf(game), toasts]).toEqual([['在吗', '在'], ['网络异常，请稍后重试']]);
});

test('a text whose answer was lost is posted once, even if the player sends it again', async () => {
  const friend = penFriend(server, uid);
  friend.writes('在吗');
  await opens(friend);
  // The server takes the text but its answer is lost. After the cut the history shows the text as
  // a row, while it is also back in the input. Sending it again must empty the input without
  // adding a third row.
  server.failures.set({ [ROUTE]: { socket: 'drop' } });
  await says('在');
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await until(() => rowsOf(game).length === 2 && shown(Composer).editBox.myString === '在');
  await pass(1);
  await taps('发送');
  await pass(1);
  expect([rowsOf(game), shown(Composer).editBox.myString]).toEqual([['在吗', '在'], '']);
});

test('a text that failed before the history had loaded is sent again, even if it repeats an older one', async () => {
  const friend = penFriend(server, uid);
  // The player sent the same words an hour earlier. When the history loads, that old message must
  // not pass for the text that failed, or the new one would never be posted.
  friend.gets('在吗');
  await game.sleeps(1);
  server.failures.set({ [ROUTE]: { socket: 'refuse' } });
  await opens(friend);
  await says('在吗');
  server.failures.set({});
  await until(() => rowsOf(game).length === 1);
  await says('在吗');
  await until(() => rowsOf(game).length === 2);
});

test('a text that was sent over a dead line comes back into the input', async () => {
  await opens();
  server.failures.set({ [ROUTE]: { socket: 'silent', times: 1 } });
  await says('听得到吗');
  // The input is emptied on sending, before any answer. Only when none comes within the eleven
  // seconds below does the text return.
  expect(shown(Composer).editBox.myString).toBe('');
  await pass(11);
  expect(shown(Composer).editBox.myString).toBe('听得到吗');
});

test('players are told why a text was not sent, and it comes back into the input', async () => {
  const friend = await opens();
  await says('   ');
  await says('加微信');
  expect(shown(Composer).editBox.myString).toBe('加微信');
  await says('一');
  // Goes past `says` and its pause, so it follows the last text too quickly.
  await chat.reqSendPrivateChatMsg(friend.card.fid, '二');
  await pass(1);
  // The 101 characters and the message of type `SystemMsg` don't go through the composer. The
  // server refuses both, and the player sees just the general failure text.
  await chat.reqSendPrivateChatMsg(friend.card.fid, '长'.repeat(101));
  const forged = new C2CS_SendPrivateChatMsg({ fid: friend.card.fid, content: '1', msgType: EChatMsgT.SystemMsg });
  await chat.ask(forged, CS2C_SendPrivateChatMsgAck);
  server.friendships.end(uid, friend.uid);
  await says('三');
  // One toast for each refusal, in order: blank text, forbidden words, too fast, 101 characters,
  // wrong type, friendship ended.
  expect(toasts).toEqual([
    '内容不能为空',
    '发言违规',
    '发送失败，聊天太快',
    '发送失败',
    '发送失败',
    '发送失败，无权限',
  ]);
  expect(rowsOf(game)).toEqual(['一']);
});

test.each(['refused', 'never answered'])('a join that is %s ends the wait', async (how) => {
  if (how === 'refused') refusesJoins(server, EChatChannelT.Private);
  else server.failures.set({ [ROUTE]: { socket: 'refuse' } });
  await opens();
  // A refusal ends the wait at once, while without an answer the spinner turns until the patience
  // is over. Both ways lead to the same single toast.
  expect(isSeen('panel/spinner')).toBe(how !== 'refused');
  await pass(11);
  expect([isSeen('panel/spinner'), toasts]).toEqual([false, ['网络异常，请稍后重试']]);
});

test('twenty visits leave no more behind than one', async () => {
  const friend = penFriend(server, uid);
  friend.writes(...numbered(1, 8));
  const visit = async () => {
    await opens(friend);
    await taps('panel/close');
    // Closing the dialog keeps the channel joined, so each visit has to quit it, or the open
    // channel itself would be left behind.
    chat.reqQuitType(EChatChannelT.Private);
  };
  expect(await leftBehind(game, visit)).toEqual({});
});
