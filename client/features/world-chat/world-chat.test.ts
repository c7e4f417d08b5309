/*
 * Plays the world chat through its dialog against a test server, with lines that are cut, silent
 * or refused. The tests share one game and one server, so the pause before each test and the
 * clean-up inside some of them matter to the next. Most compare the rows on screen and the toasts
 * so far, which shows both what arrived and that nothing was said twice.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { answers, pass, until } from '#engine/testing';
import { EChatChannelT } from '#messages/chat';
import { SECOND } from '#schema/times';
import { leftBehind, playing } from '#testing';
import { heightOf, numbered, pagesUp, refusesJoins, rowsOf } from '#ui/chat/testing';
import { PersonalInfo } from '../personal-info/personal-info.api';
import { popConfig } from './world-chat-main-btn';
import { WorldChatManager } from './world-chat-manager';
import { WorldChatView } from './world-chat-view';

const game = await playing({ hall: false, controls: true });
const { server, uid, open, taps, types, sees, shown, isSeen, toasts } = game;
const ROUTE = '/gateway/ws_chat';
const OFFLINE = '网络异常，请稍后重试';

/** The server accepts the next text only after this pause. Jumps of the server's clock don't shorten it. */
beforeEach(() => pass(3));

async function opens(): Promise<void> {
  await open(popConfig.main);
  await pass(0.5);
}

async function says(text: string): Promise<void> {
  // Longer than the half second that the view passes to the send button's onClick.
  await pass(0.6);
  await types('input/field', text);
  await taps('input/send');
}

/** Adds a resident, who is the only one to speak from now on. */
function speaker() {
  server.town.empty();
  const { uid: from, fid } = server.town.script({ habits: { chats: false } });
  const writes = (texts: string[]) => {
    for (const text of texts) {
      server.chat.say(EChatChannelT.World, from, text);
      // With the numbers 1 to 120 the clock jumps after 40, 80 and 120, so the list spans several
      // send times. Words give NaN here and leave the clock alone.
      if (Number(text) % 40 === 0) server.clock.advance(SECOND);
    }
  };
  return { fid, writes };
}

test('the world chat has older messages, and a new one within a minute', async () => {
  await opens();
  const past = rowsOf(game);
  // One page holds 30 messages, and none of them is shown twice.
  expect(new Set(past).size).toBe(30);
  await pass(61);
  expect(rowsOf(game).slice(0, 30)).toEqual(past);
  expect(isSeen(rowsOf(game).at(-1)!)).toBe(true);
  expect(rowsOf(game).length).toBeGreaterThan(30);
});

test('a text shows for its writer, who then waits three seconds; a refused one stays in the input', async () => {
  speaker();
  await opens();
  await says('');
  await says('长'.repeat(51));
  await says('卖外挂');
  expect(shown(WorldChatView).commentInput.myString).toBe('卖外挂');
  // Exactly 50 characters still pass, while the 51 above were refused before anything was sent.
  await says('好'.repeat(50));
  await sees('3s');
  await says('再来');
  await sees('发送');
  expect(toasts).toEqual(['内容不能为空', '最多只能输入50个字哦~', '检测到敏感词', '点的太快了']);
  expect(rowsOf(game).filter((text) => text === '好'.repeat(50))).toHaveLength(1);
});

test('players whose session ended while they were away hear the world again', async () => {
  const { writes } = speaker();
  await opens();
  // The old session must be gone before the line is cut, so that coming back can't rely on it.
  server.store.table('sessions').clear();
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await until(() => expect(server.sockets.of('chat')).toHaveLength(1));
  writes(['早']);
  await sees('早');
  await says('早安');
  await sees('早安');
  expect(toasts).toEqual([]);
});

test('the server enforces the pause, 50 texts a day, and the silence of muted players', async () => {
  await game.sleeps(24);
  await opens();
  const sends = async (after: number) => {
    server.clock.advance(after);
    // Goes straight to the manager, because the view's own cool-down would stop the quick texts
    // before the server sees them.
    WorldChatManager.instance.reqSendTextContent('嗨');
    await answers();
  };
  const mutes = (muted: boolean) =>
    fetch(`${server.address}/controls/muted`, { method: 'PUT', body: JSON.stringify({ uid, muted }) });
  await sends(0);
  await sends(2900);
  // The first text was accepted and the one after 2.9 seconds refused. Of these 50 texts, 49 bring
  // the day to its limit of 50, and the last one is turned down.
  for (let texts = 2; texts <= 51; texts++) await sends(3000);
  await mutes(true);
  // The day's texts are used up as well, yet the player is told about the mute.
  await sends(3000);
  await mutes(false);
  expect(toasts).toEqual(['点的太快了', '今日发言次数已满', '您已被禁言，请联系客服']);
  // The day's fifty texts are spent, and later tests need to send again.
  await game.sleeps(24);
});

test('the chat pages upward to 99; trimming moves nothing, and each face still opens its card', async () => {
  const { fid, writes } = speaker();
  writes(numbered(1, 120));
  await opens();
  // The pages add 61 to 90 and 31 to 60. The third finds only nine places left and adds 22 to 30,
  // which makes 99.
  for (const top of ['91', '61', '31']) expect(await pagesUp(game, top)).toBe(0);
  expect(rowsOf(game)).toEqual(numbered(22, 120));
  await pagesUp(game, '22');
  await sees('——— 只展示最近100条消息 ———');

  // Away from the bottom the list doesn't follow new messages, so row 63 must keep its height
  // while 25 rows leave at the top.
  shown(WorldChatView).view.scroll.scrollTo({ y: 6000 });
  const before = heightOf(game, '63');
  writes(numbered(121, 145));
  await pass(2);
  expect([rowsOf(game), heightOf(game, '63')]).toEqual([numbered(47, 145), before]);
  const showInfo = vi.spyOn(use(PersonalInfo)!, 'showInfo');
  // The faces lie on the sheet itself, not in their rows. One resident wrote everything, so
  // whichever face is tapped must give the same fid.
  const heads = shown(WorldChatView).view.sheet.children.filter(({ name, active }) => name === 'head' && active);
  await taps(heads.sort((one, other) => one.y - other.y)[3]!);
  expect(showInfo).toHaveBeenCalledWith({ fid });
});

test('a page that is lost on its way can be asked for again, which also mends the line', async () => {
  speaker().writes(numbered(1, 120));
  await opens();
  server.failures.set({ [ROUTE]: { socket: 'drop', way: 'up', times: 1 } });
  // The rows are still 91 to 120 when the third round starts, so the first two tries bring nothing
  // and the third brings the page.
  for (const seconds of [10, 3, 0]) {
    expect(rowsOf(game)).toEqual(numbered(91, 120));
    await pagesUp(game, '91');
    await pass(seconds);
  }
  expect(rowsOf(game)).toEqual(numbered(61, 120));
});

test('after a cut and a restart each message shows once and in order, and the unsent text is still there', async () => {
  const { writes } = speaker();
  writes(numbered(1, 30));
  await opens();
  server.failures.set({ [ROUTE]: { socket: 'cut' } });
  await pass(5);
  await says('还在吗');
  // These 45 messages are more than one page. A newest page of 46 to 75 leaves a hole after 30,
  // and the one before it, 16 to 45, closes it.
  writes(numbered(31, 75));
  await pass(9);
  await server.restart();
  await sees('75');
  expect(rowsOf(game).slice(-75)).toEqual(numbered(1, 75));
  expect([shown(WorldChatView).commentInput.myString, toasts]).toEqual(['还在吗', [OFFLINE]]);
});

test.each([4000, 4001])('a line closed with %i is opened anew when a text doesn’t get through', async (code) => {
  await opens();
  server.failures.set({ [ROUTE]: { socket: 'close', code, times: 1 } });
  while (WorldChatManager.instance.inConnected) await pass(0.1);
  await says('在吗');
  await pass(3);
  // Nothing is typed again: the failed text is still in the input, and this tap sends it over the
  // new line.
  await taps('input/send');
  await sees('3s');
  expect([rowsOf(game).at(-1), toasts]).toEqual(['在吗', [OFFLINE]]);
});

test.each([
  ['even if the player sends it again', false],
  ['even if the player had seen no message before', true],
])('a text whose answer was lost is posted once, %s', async (_, isBlind) => {
  speaker().writes(['一']);
  const lose = () => server.failures.set({ [ROUTE]: { socket: 'drop' } });
  // Losing the answers before the dialog opens leaves the view without any message to compare with
  // when the text is sent.
  if (isBlind) lose();
  await opens();
  lose();
  await says('在吗');
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  // The server did take the text, so it turns up with the messages fetched after the cut, although
  // its answer never came.
  await until(() => rowsOf(game).at(-1) === '在吗');
  await pass(3);
  await taps('input/send');
  await sees('3s');
  expect([rowsOf(game).slice(-2), shown(WorldChatView).commentInput.myString]).toEqual([['一', '在吗'], '']);
});

test('the button works again after a text was sent over a dead line', async () => {
  await opens();
  server.failures.set({ [ROUTE]: { socket: 'silent', times: 1 } });
  await says('听得到吗');
  // Outlasts the wait for an answer that never comes, after which the button must be free again.
  await pass(25);
  await taps('发送');
  await sees('3s');
  expect(toasts).toEqual([OFFLINE]);
});

test.each(['refused', 'never answered'])('a join that is %s ends the wait', async (how) => {
  if (how === 'refused') refusesJoins(server, EChatChannelT.World);
  else server.failures.set({ [ROUTE]: { socket: 'refuse' } });
  await opens();
  // Long enough for the wait for the first messages to run out. Either way the spinner goes and
  // the player is told just once.
  await pass(11);
  expect([isSeen('world/spinner'), toasts]).toEqual([false, [OFFLINE]]);
});

test('twenty visits leave no more behind than one', async () => {
  const visit = async () => {
    // Each visit has to end with the dialog closed, or an open one would count as left behind.
    await opens();
    await taps('panel/close');
  };
  expect(await leftBehind(game, visit)).toEqual({});
});
