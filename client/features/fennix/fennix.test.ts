/*
 * Plays the game end to end against a test server: moves on the board, starts that fail, results
 * that get lost, the ranking, the prize after noon and the layout. One `game` with one player is
 * set up once and shared by all tests, so coins, blocks and the clock carry over from one to the
 * next. Many tests therefore begin with `nextDay`, which moves to a later date and clears the
 * rooms. A failure hits the next request on its path, so the place of `fails` among the steps
 * decides which request a test breaks.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { assets, clock, DESIGN, stage, underCovers } from '#engine';
import { press } from '#engine/onlooker';
import { answers, pass, touches, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { EActivityType } from '#messages/activity';
import { C2PS_FennixMatch_RoomInfo } from '#messages/planet-game';
import { ERaceCarMissionType } from '#messages/race-car';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import { holdNextAnswer, loseAnswers, playing, watchLimits } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { timeOf } from '../../../server/frame/days';
import type { Failure } from '../../../server/frame/failures';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { Block } from '../block/block.api';
import { SetupType } from '../hall/hall.api';
import { RaceCar } from '../race-car/race-car.api';
import { FennixBlock } from './board/fennix-block';
import type { FennixBoard } from './board/fennix-board';
import { FennixGuideBoard } from './board/fennix-guide-board';
import { FennixRankPop } from './rank/fennix-rank-pop';
import { getFennixData, reqFennixRoomInfo, setFennixData } from './room';
import { StartPanel } from './start-panel';
import { boardOf, cellOf, eats, nextMove, playsGame, runsOut, startsGame, visitsStall } from './testing';

/**
 * At 200 coins a game, this pays for up to 500 starts across all the tests.
 */
const game = await playing({ activities: ['fennix-free'], give: [coins(100_000)] });
const { server, uid, taps, sees, isSeen, shown, texts, toasts } = game;
/**
 * A failing start adds a digit to this text: 1 if the payment got no answer, 2 or 3 if the board
 * is missing. A toast with the bare text comes from another request, such as the one for the room.
 */
const TROUBLE = '服务器异常,请稍后重试';
const blocks = () => server.blocks.of(uid).owned.length;
const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
/**
 * Counts the blocks that the current selection has lit, wherever they sit below the board's
 * graphic node.
 */
const lit = ({ graphicNode }: Pick<FennixGuideBoard, 'graphicNode'>) =>
  graphicNode.getAllBelow(FennixBlock).filter(({ lit }) => lit).length;
/**
 * Lifted buns are counted by opacity, since hidden children stay in the container.
 */
const lifted = ({ litCon }: FennixBoard) => litCon.children.filter(({ opacity }) => opacity > 0).length;
const fails = (path: 'planet' | 'room', failure: Failure) => server.failures.set({ [messagePaths[path]]: failure });

/** Lets time pass until this time of the next day with a free hour. Removes all rooms on the server. */
async function nextDay(hour: number, seconds = 0): Promise<void> {
  const today = server.clock.dayNumber;
  // Day numbers with remainder 6 or 0 by seven have no free hour and are skipped. From day 5 the
  // next is 8, from day 6 it is also 8, and from day 7 it is 8 as well.
  const day = today + (today % 7 === 5 ? 3 : today % 7 === 6 ? 2 : 1);
  // `sleeps` takes hours, so the distance in milliseconds is divided by HOUR.
  await game.sleeps((timeOf(day) + hour * HOUR + seconds * SECOND - server.clock.now) / HOUR);
  for (const name of ['fennix/rooms', 'fennix/eaters']) {
    const table = server.store.table(name);
    // The entries are copied first, so that deleting doesn't disturb the loop.
    for (const [key] of [...table.entries()]) table.delete(key);
  }
  await pass(4);
  // The activity's status is asked for anew, because the one from before the sleep belongs to an
  // earlier day.
  await ActivityDataMgr.instance.reqActivityStatus();
}

/**
 * Leaves four scripted rivals with 9 points in an otherwise empty town, so the outcome depends on
 * the player's moves alone. One move leaves a 9 in the lead, ten moves win.
 */
function meetsWeakRivals(): void {
  server.town.empty();
  for (const _ of [1, 2, 3, 4]) server.town.script({ habits: { fennixScores: [9] } });
}

/** Wins a room, and waits in the hall for a day, until it has been settled. */
async function winsRoom(): Promise<void> {
  await nextDay(14);
  meetsWeakRivals();
  await visitsStall(game);
  await playsGame(game, 10);
  await sees('确定');
  await game.backToHall();
  // A room day ends at noon, so 24 hours from about 14:00 lead past its end and into the next one.
  await game.sleeps(DAY / HOUR);
}

/**
 * Opens the question from the settings and picks one of its two answers: '继续挑战' goes on playing,
 * '放弃挑战' ends the game.
 */
async function givesUp(answer: string): Promise<void> {
  for (const each of ['settings', '放弃挑战']) await taps(each);
  await sees('确定要放弃挑战吗？');
  await taps(answer);
  await pass(2);
}

describe('the board', () => {
  test('one finger catches buns, which are eaten only if they make ten', async () => {
    await visitsStall(game);
    const board = await startsGame(game);
    const { startRow, startCol, endRow, endCol } = nextMove(board)!;
    const [from, to] = [cellOf(board, startRow, startCol), cellOf(board, endRow, endCol)];

    touches.press(1, cellOf(board, 0, 0));
    // The point lies far beyond the lower right corner, so the selection covers all 16 rows of 10
    // cells, which makes 160.
    touches.move(1, { x: 5000, y: -5000 });
    await pass(0.2);
    expect([lit(board), lifted(board)]).toEqual([160, 160]);
    // A second finger that draws a valid move meanwhile changes nothing. The first finger then
    // lifts off a selection that isn't worth ten, so the score stays 0.
    touches.press(2, from);
    touches.lift(2, to);
    touches.lift(1, { x: 5000, y: -5000 });
    expect([lit(board), lifted(board), board.score]).toEqual([0, 0, 0]);

    touches.press(1, cellOf(board, 15, 9));
    touches.move(1, cellOf(board, 14, 9));
    // After more than five seconds without a move of the first finger, the second one takes over.
    // It draws from the last cell back to the first, and the step is still stored with its start
    // before its end. The late lift of the first finger adds no step.
    await pass(5.1);
    touches.press(2, to);
    touches.lift(2, from);
    touches.lift(1, cellOf(board, 14, 9));
    expect(board.steps).toEqual([{ startRow, startCol, endRow, endCol }]);
    expect(lit(board)).toBe(0);
    await sees(`已吃<color=#ffea00> ${board.score} </c>`);
  });

  test('a game that is given up, or ends in the background, is not sent', async () => {
    const told = vi.spyOn(server.gameEnded, 'tell');
    await visitsStall(game);
    const board = await startsGame(game);
    await givesUp('继续挑战');
    expect(board.playing).toBe(true);
    await givesUp('放弃挑战');
    await eats(await startsGame(game), 1);
    // 127 seconds in the background, given in hours. The time runs out there, so the player finds
    // the game ended on coming back.
    await game.sleeps(127 / 3600);
    await sees('时间耗尽，挑战结束');
    await taps('返回');
    // Looks for a voice with a sound of this game. It is heard in the stall and must be gone in
    // the hall, where the frame rate is 30 as well.
    const playsOwnMusic = () => [...game.machine.speaker.voices].some(({ address }) => address.includes('fennix'));
    expect(playsOwnMusic()).toBe(true);
    await taps('exit');
    await sees('立即加入');
    expect([told.mock.calls, clock.frameRate, playsOwnMusic()]).toEqual([[], 30, false]);
  });

  test('when the time is up, the question whether to give up closes, and no other dialog', async () => {
    await visitsStall(game);
    const board = await startsGame(game);
    for (const each of ['settings', '放弃挑战']) await taps(each);
    await sees('确定要放弃挑战吗？');
    // This second dialog lies on top of the question, so closing simply the topmost one, or all of
    // them, would fail the test.
    openDialog(ResConfig.commonSecondaryPop2, { substanceStr: '您已经被踢出了星球' });
    await sees('您已经被踢出了星球');
    await runsOut(game, board);
    expect(['确定要放弃挑战吗？', '您已经被踢出了星球'].map(isSeen)).toEqual([false, true]);
  });

  test('a lesson is solved only with all of its buns, and its hand comes back after a miss', async () => {
    await visitsStall(game, { isNew: true });
    for (const each of ['我知道了', '开始游戏']) await taps(each);
    await sees('touches/hint');
    const lesson = shown(FennixGuideBoard);
    const drags = (toCol: number) => {
      touches.press(1, cellOf(lesson, 2, 2));
      touches.lift(1, cellOf(lesson, 2, toCol));
    };
    // `cellOf` takes fractions of a column. This drag ends 20/70 of a column short of column 3 and
    // misses the last bun; the one below ends 17/70 short and catches it, so the limit lies
    // between the two.
    drags(3 - 20 / 70);
    expect(isSeen('touches/hint')).toBe(false);
    await sees('touches/hint');
    drags(3 - 17 / 70);
    await sees('多选相加也可消除');
  });
});

describe('a start', () => {
  // The last value is the digit in the toast. With 'planet' the payment's answer is lost, with
  // 'room' the board's.
  test.each([
    ['planet', { reply: 'cut' }, 1],
    ['room', { status: 500 }, 2],
    ['room', { reply: 'cut' }, 2],
    ['room', { body: '' }, 3],
    ['planet', { reply: 'never' }, 1],
    ['room', { reply: 'never' }, 2],
  ] as const)(
    'that fails at the %s server (%o) is paid once, also with the last coins',
    async (path, failure, code) => {
      await nextDay(14);
      // Takes everything but the price of one game. After the failed start the purse can't pay
      // again, so the second start works only because `mayBeOwed` lets it through `canPay` and the
      // server doesn't charge twice.
      const rest = purse() - 200;
      server.wallet.pay(uid, coins(rest));
      onTestFinished(() => void server.wallet.grant(uid, [coins(rest)]));
      await visitsStall(game);
      const timesOut = watchLimits();
      // Set after the stall is open, so that it hits the start and not the request for the room.
      // It strikes once, which lets the second try succeed.
      fails(path, { ...failure, times: 1 });
      await taps('开始游戏');
      await pass(2.1);
      await timesOut();
      expect(toasts).toEqual([`${TROUBLE}${code}`]);
      await startsGame(game);
      expect([purse(), ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)]).toEqual([0, 0]);
    },
  );

  test('does not wait for ever for a room that never comes', async () => {
    await nextDay(14);
    const timesOut = watchLimits();
    const before = purse();
    // Set before the visit, so here the request for the room goes unanswered. A tap on the start
    // meanwhile brings the toast to wait and costs nothing.
    fails('planet', { reply: 'never', times: 1 });
    await visitsStall(game);
    await taps('开始游戏');
    await pass(2.1);
    await timesOut();
    expect([toasts, purse()]).toEqual([['正在准备，请稍候', TROUBLE], before]);
    await startsGame(game);
  });

  test('that is slow keeps the player from leaving the game that is being paid for', async () => {
    await nextDay(14);
    await visitsStall(game);
    // Holds back the answer to the payment until `arrives` is called, which keeps the start
    // pending while the player taps the exit.
    const arrives = holdNextAnswer(messagePaths.planet);
    await taps('开始游戏');
    await taps('exit');
    expect(toasts).toEqual(['正在准备，请稍候']);
    await arrives();
    await boardOf(game);
  });

  test('that is slow closes ranking, settings and rules, so that the player can’t buy a second game there', async () => {
    await nextDay(14);
    await visitsStall(game);
    await game.open(ResConfig.fennixRulePop, { playFun() {} });
    const roomInfo = (await reqFennixRoomInfo())!;
    await game.open(ResConfig.fennixRankPop, { roomInfo, oldData: roomInfo });
    await game.open(ResConfig.setupPop, { setupType: SetupType.Fennix });
    // Called directly, because the open dialogs cover the button. They must be gone once the board
    // is there.
    shown(StartPanel).onPlay();
    await boardOf(game);
    expect(['开始挑战', '当前赛况', 'setup-pop'].filter(isSeen)).toEqual([]);
  });

  test('is possible without the room, until five minutes before noon', async () => {
    // This is 11:54:45, a quarter of a minute before starts are closed for the settling.
    await nextDay(11, 54 * 60 + 45);
    fails('planet', { status: 500, times: 1 });
    await visitsStall(game);
    const before = purse();
    // Waits by the client's idea of the server time, since `fetchToken` refuses a late start
    // before asking the server.
    await until(() => expect(DateManager.instance.serverTime % HOUR).toBeGreaterThanOrEqual(55 * MINUTE));
    await taps('开始游戏');
    expect([toasts, purse()]).toEqual([[TROUBLE, '赛况结算中'], before]);
    // Five minutes lead past noon, where a new room day begins and the start costs its 200 coins
    // again.
    await game.sleeps(5 / 60);
    await startsGame(game);
    expect(purse()).toBe(before - 200);
  });

  test('is free from the hall in the free hour, and the stall says when that is over', async () => {
    // Half an hour before the free hour at 20:00, so the dialog can be opened but only tells how
    // long to wait.
    await nextDay(19, 30 * 60);
    await game.backToHall();
    await taps('限时免费');
    await taps('免费畅玩');
    expect(toasts).toEqual(['还有0小时28分可免费畅玩']);
    // 1.45 hours are 87 minutes, which lead from 19:30 to shortly before the end at 21:00.
    await game.sleeps(1.45);
    await sees('0小时1分后结束');
    await pass(4);
    await ActivityDataMgr.instance.reqActivityStatus();
    // The fresh status has put the free dialog into the hall's queue, as it wasn't shown on this
    // day yet.
    expect(MainAutoPopShowQueueMgr.instance.hasFunc(ResConfig.fennixFreePop)).toBe(true);
    const before = purse();
    await taps('免费畅玩');
    await sees('每日20:00-21:00免费');
    await pass(2);
    await startsGame(game);
    expect(purse()).toBe(before);
    await givesUp('放弃挑战');
    await sees('限时免费');
    // Two more minutes pass 21:00 while the stall is open, so its button must change back to the
    // price by itself.
    await game.sleeps(2 / 60);
    expect(['开始游戏', '-200', '每日20:00-21:00免费'].map(isSeen)).toEqual([true, true, false]);
  });

  test("isn't offered for free once the last free hour of the week is over", async () => {
    await nextDay(21);
    await game.backToHall();
    const { endTime } = ActivityDataMgr.instance.getActivityStatus(EActivityType.FennixFreeActivity)!;
    // `endTime` is in seconds, the clock in milliseconds and `left` in seconds, and the result is
    // in hours.
    const sleepsUntil = (left: number) => game.sleeps((endTime * 1000 - server.clock.now) / HOUR - left / 3600);
    // Stays online for some seconds after midnight, or the player would count as a returning one next week.
    await sleepsUntil(60);
    await pass(12);
    // The dialog opens five seconds before the activity ends and has to close itself with a toast.
    await sleepsUntil(5);
    await taps('限时免费');
    await sees('免费畅玩');
    await until(() => expect(isSeen('免费畅玩')).toBe(false));
    expect(toasts).toContain('活动未开启');
  });

  test("isn't offered for free while the server lists no free hour", async () => {
    await game.switches({ eat_free_time: '' });
    openDialog(ResConfig.fennixFreePop);
    await pass(1);
    expect([toasts, PopManagerNew.instance.isPopExist(ResConfig.fennixFreePop)]).toEqual([['活动未开启'], false]);
    // Puts the free hour back, because later tests use the same game.
    await game.switches({ eat_free_time: '20' });
  });
});

describe('a result', () => {
  test.each(['room', 'planet'] as const)('counts once when three answers of the %s server are lost', async (path) => {
    await nextDay(14);
    const told = vi.spyOn(server.gameEnded, 'tell');
    await visitsStall(game);
    const score = await playsGame(game, 3);
    // Three answers are cut and the fourth attempt gets through. `submit` begins with the check
    // again each time, so the server sees the same result repeatedly but must count it once.
    fails(path, { reply: 'cut', times: 3 });
    await sees('结算中');
    await sees('确定');
    expect(told.mock.calls).toEqual([[expect.objectContaining({ kind: 'fennix', score })]]);
    told.mockRestore();
  });

  test.each(['room', 'planet'] as const)('is sent again when the %s server never answers', async (path) => {
    await nextDay(14);
    await visitsStall(game);
    const score = await playsGame(game, 2);
    const timesOut = watchLimits();
    fails(path, { reply: 'never', times: 1 });
    await pass(1);
    await timesOut();
    await sees('结算中');
    await sees('确定');
    // A lost answer is no refusal, so `submit` shows no toast for it.
    expect([toasts, getFennixData()?.historyMaxScore]).toEqual([[], score]);
  });

  test.each([
    ['it is sent four times in vain', 0, 'room', 4],
    ['its room does not come', 1, 'planet', 1],
  ] as const)('shows the buttons even when %s', async (_, after, path, times) => {
    await nextDay(14);
    await visitsStall(game);
    await playsGame(game, 1);
    // The pause of one second in the 'planet' case lets the result through first, so that the
    // failure hits the request for the room that follows. In the 'room' case it hits the result
    // itself, on all four attempts.
    await pass(after);
    fails(path, { status: 500, times });
    await sees('重新开始');
    expect([toasts, isSeen('结算中')]).toEqual([[TROUBLE], false]);
    await taps('buttons/rank');
    await sees('当前赛况');
  });

  test.each([
    ['better', 5],
    ['worse', 0],
  ])('that is %s is in the ranking that the player opens, even if the room did not come at first', async (_, moves) => {
    await nextDay(14);
    meetsWeakRivals();
    await visitsStall(game);
    const first = await playsGame(game, 1);
    await taps('确定');
    await taps('重新开始');
    await pass(1);
    const board = await boardOf(game);
    await eats(board, moves);
    loseAnswers(C2PS_FennixMatch_RoomInfo);
    await runsOut(game, board);
    await taps('buttons/rank');
    await sees('当前赛况');
    // The button asks for the room again, and the record is the better of the two games, whichever
    // came last.
    await until(() => expect(getFennixData()?.historyMaxScore).toBe(Math.max(first, board.score)));
    expect(toasts).toEqual([TROUBLE]);
  });

  test('waits for a dialog that did not load at first', async () => {
    await nextDay(14);
    await visitsStall(game);
    const board = await startsGame(game);
    await eats(board, 2);
    const lost = vi.spyOn(assets, 'load').mockRejectedValue(new Error('offline'));
    await runsOut(game, board);
    // While the dialog is missing, something still covers the board, so the player can't reach the
    // settings of a finished game.
    expect(() => press('panels/settings')).toThrow('covers');
    await until(() => lost.mock.calls.length > 1);
    lost.mockRestore();
    await taps('重试');
    await sees(`你干了<color=#ffea00> ${board.score} </c>`);
  });

  test('that comes too late scores nothing', async () => {
    await nextDay(14);
    await visitsStall(game);
    const board = await startsGame(game);
    await eats(board, 2);
    await runsOut(game, board);
    // The server's clock jumps between the end of the game and the sending of its result. The
    // check then refuses with a time error, which is final and isn't sent again.
    server.clock.advance(HOUR);
    onTestFinished(() => server.clock.set({ time: server.clock.now - HOUR, stopped: true }));
    await sees('重新开始');
    expect([toasts, isSeen('你干了<color=#ffea00> 0 </c>')]).toEqual([['挑战超时'], true]);
  });
});

test('a room day: a new leader, a game without news, a restart of the server, and the chest after noon', async () => {
  const claim = vi.fn();
  // The manager is swapped for a copy whose claim is a mock, and put back at the end.
  const { manager } = RaceCar;
  RaceCar.manager = { ...manager, reqClaimRaceCarMissionReward: claim };
  onTestFinished(() => {
    RaceCar.manager = manager;
  });
  await nextDay(14);
  meetsWeakRivals();
  const middle = () => shown(FennixRankPop).places.find(({ node }) => node.x === 0)!;
  const replays = async (moves: number) => {
    await taps('重新开始');
    await pass(1);
    const board = await boardOf(game);
    await eats(board, moves);
    // The server restarts in the middle of a game, so the room and the running game must outlive
    // it for the result to count.
    await server.restart();
    await runsOut(game, board);
    return board.score;
  };

  await visitsStall(game);
  await playsGame(game, 1);
  await sees('确定');
  // After one move a rival with 9 points holds the middle place, and the room still looks for
  // players.
  expect([texts(middle().node), isSeen('匹配中'), isSeen('light')]).toEqual([['9'], true, true]);
  await taps('确定');
  await pass(0.6);
  expect(claim.mock.calls).toEqual([[ERaceCarMissionType.ERaceCarFennix]]);

  const best = await replays(10);
  await sees('确定');
  expect([texts(middle().node), middle().crown.active, isSeen('light')]).toEqual([[`${best}`], true, false]);
  // The player has moved to the middle, and the highlight of the own place has moved along.
  expect(shown(FennixRankPop).selfBg.x).toBe(0);
  await taps('确定');

  await replays(1);
  await sees('重新开始');
  // A worse score changes nothing in the ranking, so the buttons come without the ranking's '确定'
  // before them. The rank is still 1.
  expect(texts().filter((text) => ['1', '确定'].includes(text))).toEqual(['1']);
  await taps('返回');

  const before = blocks();
  await game.sleeps(DAY / HOUR);
  // The player stayed in the stall over noon, and the stored room has expired. The start is then
  // refused with `NeedSettle`, which makes `fetchToken` ask for the room, and that brings the old
  // ranking, the chest with two blocks and a new room without players.
  expect(getFennixData()).toBeNull();
  await taps('开始游戏');
  await sees('上轮赛况');
  await until(() => expect(PopManagerNew.instance.isPopExist(ResConfig.blockPackagePop)).toBe(true));
  expect([toasts, blocks(), getFennixData()?.players]).toEqual([['需要先结算上一场赛事'], before + 2, []]);
});

test('a winner who misses the first answer after noon sees the ranking before the next game, and gets the chest once', async () => {
  await winsRoom();
  const before = blocks();
  // Loses the answer that would have shown the ranking on entering, so the tap on the start has to
  // fetch it.
  fails('planet', { reply: 'cut', times: 1 });
  await visitsStall(game);
  expect([toasts, isSeen('上轮赛况')]).toEqual([[TROUBLE], false]);
  await taps('开始游戏');
  await sees('上轮赛况');
  await until(() => expect(PopManagerNew.instance.isPopExist(ResConfig.blockPackagePop)).toBe(true));
  await game.backToHall();
  await visitsStall(game);
  // A second visit shows no ranking and adds no blocks: the prize stays at two.
  expect([isSeen('上轮赛况'), blocks()]).toEqual([false, before + 2]);
  expect(differencesIn(game)).toEqual([]);
  await startsGame(game);
});

test.each([
  ['before the room is known', reqFennixRoomInfo],
  [
    'while the chest opens',
    async () => {
      await visitsStall(game);
      await sees('上轮赛况');
      await game.backToHall();
    },
  ],
])('a winner who leaves %s gets the prize all the same', async (_, leaves) => {
  await winsRoom();
  const before = server.blocks.lacking(uid);
  await leaves();
  await answers();
  // The blocks that the server no longer misses are the prize. The list of two also proves that
  // there are exactly two, and the client must know both.
  const won = before.filter((id) => !server.blocks.lacking(uid).includes(id));
  expect(won.map((id) => use(Block)!.judgeBlockHave(id))).toEqual([true, true]);
});

test('a winner who lacks one block sees that first, and only then reads that the other became coins', async () => {
  // Read before `lacking` is mocked, so that it is a block which the player really lacks.
  const [last] = server.blocks.lacking(uid);
  const lacking = vi.spyOn(server.blocks, 'lacking').mockReturnValue([last!]);
  onTestFinished(() => lacking.mockRestore());
  await winsRoom();
  await visitsStall(game);
  await sees('item-new-pop/confirm');
  expect(toasts).toEqual([]);
  await taps('item-new-pop/confirm');
  await until(() => expect(toasts).toEqual(['砖块已满，将自动兑换为星球币！']));
});

test('a winner who has all blocks gets coins', async () => {
  const lacking = vi.spyOn(server.blocks, 'lacking').mockReturnValue([]);
  onTestFinished(() => lacking.mockRestore());
  await winsRoom();
  // Taken after the room was won, so the price of the game is not part of the difference. The two
  // blocks bring 1000 coins.
  const before = purse();
  await visitsStall(game);
  await ItemDataManager.instance.reqItems();
  await until(() => expect(toasts).toContain('砖块已满，将自动兑换为星球币！'));
  expect([purse(), ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)]).toEqual([before + 1000, before + 1000]);
});

test.each([
  ['a short phone', 667, 20, 0],
  ['a tall one', 812, 44, 34],
])("nothing lies under the notch or the host's menu of %s", async (_, height, top, bottom) => {
  // Keeps the covered nodes of this game and drops those of other features.
  const covered = () => underCovers().flatMap(({ path }) => (path.includes('fennix') ? path : []));
  // The menu hangs 6 below the notch, at 26 on the short phone and at 50 on the tall one.
  stage.resize({ width: 375, height }, { top, bottom, menu: { x: 281, y: top + 6, width: 87, height: 32 } });
  onTestFinished(() => stage.resize(DESIGN, { top: 0, bottom: 0, menu: null }));
  await nextDay(14);
  await visitsStall(game);
  expect(covered()).toEqual([]);
  const board = await startsGame(game);
  await eats(board, 2);
  expect([covered(), board.steps.length]).toEqual([[], 2]);
  await runsOut(game, board);
  // '确定' closes the ranking and uncovers the buttons with '返回', so the order matters.
  for (const words of ['确定', '返回']) {
    await sees(words);
    await pass(1);
    expect(covered()).toEqual([]);
    await taps(words);
  }
});

test("the best score is sent to WeChat's ranking of friends, which the stall offers only there", async () => {
  await nextDay(14);
  await visitsStall(game);
  expect(isSeen('好友排行')).toBe(false);
  await game.backToHall();
  const messages: { event: string; scoreObjString: string }[] = [];
  // Stands in for WeChat and records what is posted to its open data context. The button for
  // friends appears after this.
  playIn(Platform.wx, { getOpenDataContext: () => ({ postMessage: (message: never) => messages.push(message) }) });
  await visitsStall(game);
  const score = await playsGame(game, 2);
  await taps('确定');
  await sees('让好友也挑战一下');
  for (const each of ['返回', '好友排行']) await taps(each);
  await sees('好友Quadrel榜');
  await pass(1);
  const told = messages.map(({ event, scoreObjString }) => [event, JSON.parse(scoreObjString).score]);
  // The first message stores the score, the last one asks for the list, and both carry the same
  // score.
  expect([told[0], told.at(-1)]).toEqual([
    ['update-fennixRank', score],
    ['show-fennixRank', score],
  ]);
});

test('the stall tells how long the room day lasts, also after a sleep', async () => {
  await nextDay(14);
  await visitsStall(game);
  await game.sleeps(3);
  // It is shortly after 17:00, and noon is a little less than 19 hours away. After 20 more hours
  // it is past 13:00 in the next room day, with a little less than 23 hours left.
  await sees('18小时59分');
  await game.sleeps(20);
  await sees('22小时59分');
});

test('a room that is stored in the last second before noon expires', async () => {
  await nextDay(11);
  // Half a second before noon by the client's clock, which decides when the room expires. The 1.1
  // seconds below lead past noon.
  await game.sleeps((timeOf(server.clock.dayNumber + 0.5) - 0.5 * SECOND - DateManager.instance.serverTime) / HOUR);
  setFennixData({ roomId: 'late' });
  expect(getFennixData()?.roomId).toBe('late');
  await pass(1.1);
  expect(getFennixData()).toBeNull();
});
