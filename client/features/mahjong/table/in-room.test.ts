/*
 * Plays games on the real table against a test server and checks that the screen agrees with the
 * server's records. Each test starts in the pavilion with a fresh `table`, and most of them rig
 * the wall so that the course of the game is known. Time moves only when a test moves it: by
 * running frames, or by advancing the clocks while the page is hidden. Some tests disturb the game
 * with forged moves, a hidden page or a cut connection, and others count what is sent or left
 * behind.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { TEvent } from '#core/events/t-event';
import { isGone } from '#engine/owner';
import { answers, page, pass, run, tap, until } from '#engine/testing';
import { MahjongOperate, MahjongTableSync } from '#messages/mahjong';
import { chooseDiscard } from '#rules/mahjong/auto-play';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { allTiles, MahjongBlockE, MaxHeapAmount } from '#rules/mahjong/tiles';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { MINUTE, SECOND } from '#schema/times';
import { leftBehind, playing } from '#testing';
import { rigMahjong } from '../../../../server/features/mahjong/rigging';
import { shortWin } from '../../../../server/features/mahjong/testing';
import { DialogMahjongResult } from '../result/dialog-mahjong-result';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import { becomesRegular, entersPavilion, purseOf, startsGame, throws } from '../testing';
import { MahjongPlayingStage } from './playing-stage';
import { tilesOn, toBeShown } from './testing';

const game = await playing();
const { server, machine, uid, taps, sees, isSeen, shown } = game;
const room = MahjongDataMgr.instance;
const { Peng, Hu } = MahjongOperate.EOperate;
const { grass, bell, cabbage, fork } = MahjongBlockE;

/**
 * Must be fetched again after the room is entered anew, because this variable keeps the stage it
 * was given.
 */
let table: MahjongPlayingStage;

beforeEach(async () => {
  await becomesRegular(game);
  await entersPavilion(game);
  table = shown(MahjongPlayingStage);
});

// The server's state outlives a test, so the player leaves the room, the clock runs on for ten
// minutes, and the player's row in the mahjong table is deleted. Otherwise the next test could
// meet the old game.
afterEach(async () => {
  room.reqMahjongExitRoom();
  await answers();
  server.clock.advance(10 * MINUTE);
  server.store.table('mahjong').delete(uid);
});

/**
 * Compares with whatever record is the last at the time of the call, so it says nothing about
 * whether a new one has come.
 */
const expectLastRecord = () => expect(tilesOn(table)).toEqual(toBeShown(table, room.lastRecord!));
const selfDrawn = () => riggedWall([waitingHand(1, 2, 3, 4, 5)], [5]);
/**
 * The failure is used up after one time, so the connection can be made again afterwards.
 */
const cut = () => server.failures.set({ [`/gateway/ws_planet ${uid}`]: { socket: 'cut', times: 1 } });

/** Lets frames pass. Messages arrive once a second. */
async function waits(seconds: number, frameRate = 15): Promise<void> {
  // Steps are one second at most, so that answers are handled in between: 3.8 seconds become 1, 1,
  // 1 and 0.8.
  for (let left = seconds; left > 0; left--) {
    run(Math.min(left, 1), frameRate);
    await answers();
  }
}

/** Hides the page for a while. Messages still arrive there, but no frame runs. */
async function staysAway(seconds: number, { isCut = false } = {}): Promise<void> {
  page.emit('hide');
  if (isCut) cut();
  for (let second = 0; second < seconds; second++) {
    // The machine's time and the server's clock have to advance together, as no frame is run that
    // could move them.
    machine.time += SECOND;
    server.clock.advance(SECOND);
    await answers();
  }
  page.emit('show');
}

describe('the screen equals the server after every record', () => {
  // A fixed seed makes shuffles and discards the same in each run. Both cases below share the
  // generator, so the walls of the second depend on how much the first has used.
  const dice = new XorShift([4, 3, 2, 1]);

  /** Plays by taps until the result comes, and gives the number of records. */
  async function playsOut(frameRate: number): Promise<number> {
    const { groove, optionsBtnsComp: buttons } = table.parts;
    let [records, seen] = [0, undefined as MahjongTableSync | undefined];
    while (!room.lastResult) {
      // Records are compared by identity. While no new object has come, only two frames' worth of
      // time at 15 a second passes, so that a record is met soon after its arrival.
      if (room.lastRecord === seen) {
        await waits(2 / 15, frameRate);
        continue;
      }
      const record = room.lastRecord!;
      [records, seen] = [records + 1, record];
      // The quickest resident moves just after this.
      await waits(records === 1 ? 3.8 : 0.8, frameRate);
      expect(tilesOn(table)).toEqual(toBeShown(table, record));
      // After a discard the record still names the position that discarded, so the state has to be
      // asked too.
      const isInTurn = record.pos === table.parts.seats.own.pos && record.state !== MahjongTableSync.EState.Discard;
      expect(groove.canDiscard).toBe(isInTurn);
      if (isSeen('胜出')) tap(buttons.huBtn.node);
      else if (isSeen('合')) tap(buttons.pengBtn.node);
      else if (isInTurn) {
        // The discard is chosen by kind, and the groove finds a tile for it. The first tap raises
        // that tile and the second discards it.
        const { node } = groove.getDiscardNode(chooseDiscard(record, () => dice.random()))!;
        await waits(0.6, frameRate);
        tap(node);
        await waits(0.2, frameRate);
        tap(node);
      }
      await answers();
    }
    return records;
  }

  test.each([
    [60, 1],
    [15, 4],
  ])('at %i frames a second', async (frameRate, games) => {
    for (let round = 0; round < games; round++) {
      rigMahjong(server, shuffle(allTiles(), dice), round);
      await taps(round ? '再来一局' : '快速开始');
      await sees('进行中');
      expect(await playsOut(frameRate)).toBeGreaterThan(10);
      // The player has always answered in time if the table never went over to playing for them;
      // this looks for its button at the end of each game.
      expect(isSeen('取消托管')).toBe(false);
    }
  });
});

test('forged moves change nothing, and the game goes on', async () => {
  await startsGame(game, shortWin());
  // No tile has been dealt yet.
  room.discardBlock(bell);
  await sees('选择打出一张牌');
  const first = room.lastRecord;
  expect(first).toMatchObject({ state: MahjongTableSync.EState.Draw, heapBlocksAmount: MaxHeapAmount });
  // None of these is a kind that the player could discard: zero, a negative one, and numbers that
  // are too large.
  for (const kind of [0, -grass, 16, 99]) room.discardBlock(kind);
  // Peng and Hu exist but nothing is offered to claim yet, and 99 isn't an operation that this
  // test knows.
  for (const operate of [Peng, Hu, 99]) room.playingOperate(operate);
  await pass(0.5);
  // Identity is enough here, since an accepted move would have brought a new record object.
  expect(room.lastRecord).toBe(first);

  await throws(game, bell);
  room.discardBlock(cabbage);
  room.playingOperate(Peng);
  await sees('合');
  // Only the claim of a pair is offered now, so neither a win nor a discard may take its place.
  room.playingOperate(Hu);
  room.discardBlock(fork);
  await taps('合');
  await throws(game, cabbage);
  await taps('胜出');
  await sees('+300');
});

describe.each([
  ['the page is hidden', () => staysAway(9)],
  ['the page is hidden and loses its connection', () => staysAway(9, { isCut: true })],
  ['the room is entered anew', () => game.backToHall().then(() => entersPavilion(game))],
])('%s', (_, interrupts) => {
  test.each([
    ['in the deal', () => sees('剩余牌数：55')],
    ['in a claim', () => throws(game, bell).then(() => sees('合'))],
  ])('%s: the table is right again', async (_, reaches) => {
    await startsGame(game, wallWithoutHurry());
    await reaches();
    await interrupts();
    table = shown(MahjongPlayingStage);
    const last = room.lastRecord;
    // Without a new record the check could pass on the one from before the interruption.
    await until(() => expect(room.lastRecord).not.toBe(last));
    await until(expectLastRecord, 1);
    // Nine seconds away can be long enough for the player to be replaced, which has to be ended
    // before the hand can be used again.
    if (room.trusteeship) await taps('取消托管');
    expect([room.trusteeship, isSeen('取消托管')]).toEqual([false, false]);
    await until(() => expect(table.parts.groove.canDiscard).toBe(true));
    expectLastRecord();
  });
});

/** The player may take South's first discard, and nobody is near a win. */
function wallWithoutHurry(): number[] {
  // Seven kinds twice make a hand of 14 tiles without three of a kind.
  const pairs = [8, 9, 10, 11, 12, 14, 15].flatMap((kind) => [kind, kind]);
  // The first hand holds two forks, and bell and fork are next in the wall. Once the bell is
  // thrown, the pair can claim a fork.
  return riggedWall([[grass, grass, grass, fork, fork], pairs], [bell, fork]);
}

test.each([
  ['the page is hidden', () => staysAway(20)],
  ['the connection is cut', cut],
])('%s while the table shows the win: the result opens once', async (_, interrupts) => {
  const opened = vi.spyOn(DialogMahjongResult.prototype, 'init');
  onTestFinished(() => opened.mockRestore());
  await startsGame(game, selfDrawn());
  await taps('胜出');
  await sees('俺赢了');
  await interrupts();
  await sees('+500');
  await pass(8);
  // Counts the dialogs on which init ran, not the calls, so the set has one member if a single
  // dialog was opened.
  expect([new Set(opened.mock.contexts).size, purseOf(game), isSeen('2500')]).toEqual([1, 2500, true]);
  await taps('再来一局');
  await sees('进行中');
});

test('two listed phrases within five seconds both show, but only one is sent', async () => {
  const sent = vi.spyOn(room, 'sendChat');
  onTestFinished(() => sent.mockRestore());
  await startsGame(game, shortWin());
  for (const phrase of ['这把稳了', '喂你一个']) {
    await taps('speak');
    await taps(phrase);
    // Two rounds of 1.1 seconds keep the second phrase well within the five seconds.
    await pass(1.1);
    expect([table.parts.seats.own.chatItem.textLabel.text, isSeen('可恶')]).toEqual([phrase, false]);
  }
  expect(sent.mock.calls).toEqual([[3]]);
});

test('further games leave no more nodes, textures, timers or listeners than the first', async () => {
  const heard = vi.spyOn(TEvent.prototype, 'on');
  onTestFinished(() => heard.mockRestore());
  const listeners: number[] = [];
  const growth = await leftBehind(game, async () => {
    rigMahjong(server, selfDrawn());
    await taps(listeners.length ? '再来一局' : '快速开始');
    await waits(12);
    await taps('胜出');
    await waits(14);
    await sees('+500');
    // The spy remembers each event on which `on` was called, and the set counts an event once. The
    // listeners are read by reflection because they aren't public.
    const all = [...new Set(heard.mock.contexts as TEvent[])].flatMap((event) => Reflect.get(event, 'listeners'));
    // Listeners whose target is gone don't count, but those without a target do.
    listeners.push(all.filter(({ target }) => !target || !isGone(target)).length);
  });
  // The last count is compared with the second one, listeners[1], so what the first game sets up
  // once doesn't count as growth.
  expect([growth, listeners.at(-1)]).toEqual([{}, listeners[1]]);
});
