/*
 * Checks the table against the rules: a `MahjongGame` makes the moves, `tell` passes its state to
 * the table as a record, and `expectToShow` compares the tiles on the screen with what the player
 * may see of the game. The first group does this over many games and under trouble, the second
 * taps as a player would. The last runs the table on its local server, which makes the moves
 * itself. Time passes by `pass` and `run`, so a comparison needs enough of it for the movements to
 * end.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { assets, Sound } from '#engine';
import { page, pass, run } from '#engine/testing';
import { type MahjongGameOver, MahjongTableSync } from '#messages/mahjong';
import { chooseDiscard } from '#rules/mahjong/auto-play';
import { MahjongGame } from '#rules/mahjong/game';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { allTiles, MahjongBlockE } from '#rules/mahjong/tiles';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { HandTile } from './hand/hand-tile';
import { getPosOfIndex } from './hand/places';
import type { MahjongPlayingStage } from './playing-stage';
import { MahjongPlayingTest } from './test-scenes/mahjong-playing-test';
import { entersTestTable, OWN, recordOf, tilesOn, toBeShown, watches } from './testing';

const { taps, sees, isSeen, texts, shown } = await playing();

const { grass, carrot, corn, stump, fork, bell, straw_pile } = MahjongBlockE;

/** Makes the next move as a resident would. */
function step(game: MahjongGame, dice: XorShift): void {
  if (game.step === 'Discard') {
    for (const pos of game.claimants) game.claim(pos, game.claimOf(pos)!);
    game.closeClaims();
  } else if (!game.claim(game.pos, 'hu')) {
    game.discard(
      game.pos,
      chooseDiscard(game.seenFrom(game.pos), () => dice.random()),
    );
  }
}

/**
 * Holds only for a table at rest, since it also compares the places of the hand's tiles.
 */
function expectToShow(table: MahjongPlayingStage, game: MahjongGame): void {
  expect(tilesOn(table)).toEqual(toBeShown(table, game.seenFrom(OWN)));
  const { groove } = table.parts;
  expect(groove.canDiscard).toBe(game.inTurn === OWN);
  // Each tile lies at its place in the sorted rows.
  const rows = groove.blockContainerNode
    .getAllBelow(HandTile)
    .map(({ node, kind }) => ({ kind, x: node.x, row: node.y > -96 ? 0 : 1 }));
  // Reading order: the row first, then from left to right. With nine tiles, indices 0 to 6 are
  // expected in the first row and 7 and 8 in the second.
  rows.sort((one, other) => one.row - other.row || one.x - other.x);
  const kinds = groove.getCurBlockIdArr().sort((one, other) => one - other);
  expect(rows).toEqual(
    kinds.map((kind, at) => ({ kind, x: expect.closeTo(getPosOfIndex(at).x), row: at < 7 ? 0 : 1 })),
  );
}

const raised = ({ parts }: MahjongPlayingStage): number[] => parts.groove.getPengBlockNode().map(({ kind }) => kind);

/**
 * The first tap raises the tile and the second throws it. Both go to the tile found at the start,
 * even when the hand holds more of its kind.
 */
async function throws(kind: MahjongBlockE): Promise<void> {
  const tile = await sees(`blocks/${MahjongBlockE[kind]}`);
  await taps(tile);
  await pass(0.2);
  await taps(tile);
}

/** Lets the table show the deal, and then East's discard of a bell. */
async function bellThrown(...hands: number[][]) {
  // The bell is the first tile of the rest of the wall, so position 0 draws it and can throw it.
  const game = new MahjongGame(riggedWall(hands, [bell]), 0);
  const { table, tell } = await watches(game);
  tell();
  // The deal has to be over before the discard is told.
  await pass(4);
  game.discard(0, bell);
  tell();
  await pass(0.6);
  return { game, table, tell };
}

describe('the screen equals the game', () => {
  // Shared by the tests of this group, so the games of a test depend on how many numbers the tests
  // before it have used.
  const dice = new XorShift([9, 8, 7, 6]);

  /** Plays games to their last record. `between` shows a record, lets time pass, and says if the table is at rest. */
  async function plays(games: number, between: (tell: () => void, isDeal: boolean) => boolean): Promise<void> {
    for (let round = 0; round < games; round++) {
      const game = new MahjongGame(shuffle(allTiles(), dice), round % 4);
      const { table, tell } = await watches(game);
      // The step comes after the comparison, so the state compared is the one just told. The loop
      // ends at an outcome, which is not shown.
      for (let records = 0; !game.outcome; records++, step(game, dice)) {
        if (between(tell, records === 0)) expectToShow(table, game);
      }
    }
  }

  test.each([
    [60, 3],
    [15, 8],
  ])('after every record, at %i frames a second', (frameRate, games) =>
    plays(games, (tell, isDeal) => {
      tell();
      // The deal takes longer to show than a later move.
      run(isDeal ? 5 : 1.4, frameRate);
      return true;
    }),
  );

  test('after bursts of records, and after some were missed or came twice', () =>
    plays(8, (tell, isDeal) => {
      // One number decides the whole case. Below 0.1 the record is missed, from there to 0.2 it
      // comes twice, and below 0.7 the next one follows after a third of the number in seconds:
      // 0.6 gives 0.2 seconds. From 0.7 on the table gets its full time and is compared.
      const luck = dice.random();
      if (luck < 0.1) return false;
      tell();
      if (luck < 0.2) tell();
      run(luck < 0.7 ? luck / 3 : isDeal ? 5 : 1.4, 15);
      return luck >= 0.7;
    }));

  test('at the next record, when the hand went wrong or the page slept', async () => {
    const { game, table, tell } = await bellThrown();
    const complaints = vi.spyOn(Log, 'Error').mockImplementation(() => {});
    // Restores the log even if an expectation fails, so that later tests don't run with the silent
    // one.
    onTestFinished(() => complaints.mockRestore());
    // Leaves a single wrong tile in the hand and wakes the page; the next record alone has to put
    // both right.
    table.parts.groove.updateGrooveImmediately([grass]);
    page.emit('show');
    step(game, dice);
    tell();
    run(1.4);
    expectToShow(table, game);

    table.parts.groove.updateGrooveImmediately([grass]);
    // Now without waking the page. `hasThrown` is read before the step, so the last round resolves
    // the claims on the player's own discard, and its record is still told by the loop's update.
    for (let hasThrown = false; !hasThrown; tell()) {
      hasThrown = game.step === 'Discard' && game.pos === OWN;
      step(game, dice);
      run(0.5);
    }
    run(1.4);
    expectToShow(table, game);
  });

  test('after a record of a win, which shows every seat anew', async () => {
    const { game, table } = await bellThrown([], [bell, bell]);
    game.claim(1, 'peng');
    game.closeClaims();
    // Emitted straight to the table with a changed state. No time passes before the comparison, so
    // the seats must be right at once.
    table.localServer.eventMgr.emit(Object.assign(recordOf(game), { state: MahjongTableSync.EState.Hu }), -1);
    expect(tilesOn(table)).toEqual(toBeShown(table, game.seenFrom(OWN)));
  });

  test('when the player has passed up a win just before a rebuild', async () => {
    const game = new MahjongGame(riggedWall([[], [], waitingHand(1, 2, 3, 4, 16)], [16]), OWN);
    const { table, tell } = await watches(game);
    // The player holds a winning hand after the draw but discards. The table is told nothing
    // before this, so its first record comes after the win was passed up.
    game.discard(OWN, straw_pile);
    tell();
    run(1.4);
    expectToShow(table, game);
  });
});

describe('the player', () => {
  test('raises a tile with one tap and discards it with the next, once and only in turn', async () => {
    const game = new MahjongGame(riggedWall([[], [], [grass, carrot]], [bell]), OWN);
    const { table, tell } = await watches(game);
    const sent = vi.spyOn(table.localServer, 'discardBlock');
    tell();
    await pass(2.5);
    // The deal is still being shown, so these two taps must not send anything. The list of calls
    // at the end proves it.
    await throws(grass);
    await sees('选择打出一张牌');
    await taps('blocks/grass');
    await sees('出牌');
    await throws(carrot);
    await pass(0.2);
    // A second throw in the same turn must not be sent either.
    await throws(carrot);
    expect(sent.mock.calls).toEqual([[OWN, carrot]]);
    // The rules game hears nothing of this discard and no record follows, yet the hand must still
    // show a carrot.
    expect(tilesOn(table).hand).toContain(carrot);
  });

  test('is offered a peng, waits for it, and is shown once what to throw then', async () => {
    const { game, table, tell } = await bellThrown([], [], [bell, bell, grass, grass, carrot]);
    expect(texts()).toEqual(expect.arrayContaining(['有牌可合', '合', '跳过']));
    // The pair that would make the triple is raised, and a win is not offered.
    expect([isSeen('胜出'), raised(table)]).toEqual([false, [bell, bell]]);
    await taps('合');
    // The choice closes the buttons before the server has answered.
    expect(isSeen('跳过')).toBe(false);

    game.claim(OWN, 'peng');
    game.closeClaims();
    tell();
    await pass(1.2);
    const { guideHandNode, blockContainerNode } = table.parts.groove;
    // The first tile that occurs once in the hand: of [1, 1, 2] that is 2. The pointing hand has
    // to stand over it.
    const [first] = tilesOn(table).hand.filter((kind, _, all) => all.indexOf(kind) === all.lastIndexOf(kind));
    expect(guideHandNode).toMatchObject({ active: true, x: blockContainerNode.find(MahjongBlockE[first!])!.x });
  });

  test.each([
    ['合', true],
    ['跳过', false],
  ])('taps %s, and a nearer seat takes the tile', async (choice, isTold) => {
    // Positions 1 and 2 both hold a pair of bells, and 1 comes first after the discarder.
    const { game, table, tell } = await bellThrown([], [bell, bell], [bell, bell]);
    await taps(choice);
    game.claim(1, 'peng');
    game.closeClaims();
    tell();
    await pass(0.6);
    // A player who chose the peng is told of the loss, one who passed is not. The raised pair goes
    // down in both cases.
    expect([isSeen('被上家截了...'), isSeen('可恶'), raised(table)]).toEqual([isTold, isTold, []]);
    expectToShow(table, game);
  });

  test('wins beside another: both shout, and the hands are turned over', async () => {
    const { game, table, tell } = await bellThrown([], waitingHand(1, 2, 3, 4, bell), waitingHand(5, 6, 7, 8, bell));
    expect(['有牌可胡', '胜出', '合', '跳过'].map(isSeen)).toEqual([true, true, false, false]);
    for (const pos of game.claimants) game.claim(pos, 'hu');
    game.closeClaims();
    tell();
    await pass(1);
    expect(texts().filter((words) => words === '俺赢了')).toHaveLength(2);
    expect(texts()).toEqual(expect.arrayContaining(['我真棒', '有缘再会啦', '谢谢各位～']));
    // The claimed bell has left the discards of position 0 and lies open before both winners.
    expect(tilesOn(table).seats.map(({ open, discards }) => [open, discards])).toEqual([
      [[], []],
      [[bell], []],
      [[bell], []],
      [[], []],
    ]);
    // By then the shouts have gone, and so have the backs of the hidden tiles.
    await pass(2);
    expect(isSeen('俺赢了')).toBe(false);
    expect(isSeen('seat-right/hand/tile/item')).toBe(false);
    await taps('我真棒');
    expect(table.parts.seats.own.chatItem.textLabel.text).toBe('我真棒');
  });
});

test('every call and phrase has its sound', async () => {
  const calls = [...Array.from({ length: 16 }, (_, at) => `block_${at + 1}`), 'peng', 'win'];
  // The voices repeat those in `VOICES` of the seats, so a new voice there has to be added here.
  // Three voices with 18 calls make 54 names.
  const names = ['female-1', 'male-1', 'male-2'].flatMap((voice) => calls.map((call) => `${voice}/${call}`));
  names.push(...MahjongPlayingChatListConfig.map(({ key }) => `quick-chat/${key}`));
  // A load that rejects fails the test.
  for (const name of names) await assets.load(`mahjong/sound/${name}`, Sound);
});

describe('without a room', () => {
  test('the test table plays to its result', async () => {
    await entersTestTable();
    // Bots throw the forks they draw, and the player's hand waits for one, so the win comes from a
    // discard and the loser's 200 is shown.
    await taps('胜出');
    await sees('俺赢了');
    await sees('+300');
    await sees('再来一局');
    expect(texts()).toEqual(expect.arrayContaining(['点炮', '-200', '-1']));
  });

  test('the shortcuts for the console show a result, and let coins fly', async () => {
    (await entersTestTable()).hide();
    const scene = shown(MahjongPlayingTest);
    scene.testFlyGold();
    await pass(0.2);
    expect(PopManagerNew.instance.isPopExist(ResConfig.collectCoinPop)).toBe(true);
    scene.testResultEffect();
    await sees('+300');
  });

  test('the test table throws forks for a player who does nothing, and the bots play on', async () => {
    const table = await entersTestTable();
    const records: MahjongTableSync[] = [];
    table.localServer.eventMgr.on((record) => void records.push(record));
    const ownDiscards = () =>
      records.filter(({ state, pos }) => state === MahjongTableSync.EState.Discard && pos === OWN);
    // Bots that hold no pair of forks neither claim nor win.
    await pass(0.6);
    // Fourteen different kinds without a fork. The hands are changed in place, because the local
    // game goes on with the same table.
    for (const pos of [0, 1, 3])
      table.localServer.table.seat(pos).hand.splice(0, 14, 1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15);
    // The player's time has to run out, so the clock moves in whole seconds until the first own
    // discard is recorded.
    while (!ownDiscards().length) run(1, 15);
    run(1, 15);
    // The fork drawn makes a fifth triple, which would win. As nobody taps, the newest tile is
    // thrown and four triples remain.
    expect(tilesOn(table).seats[OWN]).toMatchObject({ concealed: [grass, carrot, corn, stump], discards: [fork] });
    expect(tilesOn(table)).toEqual(toBeShown(table, records.at(-1)!));
  });

  test('the game that teaches leads through two pengs to a self-drawn win', async () => {
    const table = await entersTestTable();
    const { localServer, parts } = table;
    // Stops what the table has scheduled for itself, so that it doesn't cut into the script.
    table.unscheduleAll();
    // By position, East first. The local server gives the user South and the others West, North
    // and East, and the seats must know the same ids.
    const ids = ['d', getUserData().userID, 'b', 'c'];
    parts.seats.initPlayers(
      ids.map((userId, pos) => ({ userId, pos, fid: '', name: userId, avatar: '', skin: 1 })),
      1,
    );
    const steps: number[] = [];
    const results: MahjongGameOver[] = [];
    localServer.eventMgr.on((_, index) => void steps.push(index));
    localServer.gameOverEvent.on((result) => void results.push(result));
    localServer.startGuide();
    // The tiles that the script has the player throw after the first and the second peng.
    for (const spare of [bell, MahjongBlockE.cabbage]) {
      await taps('合');
      await sees('选择打出一张牌');
      await pass(0.5);
      await throws(spare);
    }
    await taps('胜出');
    // A step may send several records, so repeats are dropped; what counts is that the eight steps
    // came in order.
    expect([...new Set(steps)]).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
    expect(results).toMatchObject([{ isZiMo: true, winnerIds: [ids[1]], dianpaoLoserId: '' }]);
    // In the order of the deal: South, West, North, East.
    expect(results[0]!.finishDatas.map(({ pengBlocks }) => pengBlocks)).toEqual([
      [corn, MahjongBlockE.feeder],
      [bell],
      [],
      [stump],
    ]);
  });
});
