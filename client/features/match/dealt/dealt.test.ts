/*
 * Plays dealt games against the test server and checks that the board shows the same block types
 * as the server's record. The tests share one running game, which faces level two anew before each
 * of them. Expected boards are worked out with the rules from the level and seed that the server
 * holds, and whole wins are then tapped out to see that the server replies to them. The shuffle
 * tests hold back the server's answer to reach the client's own fallback.
 */
import { beforeEach, expect, test } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { saveDailyData } from '#core/player/player';
import { getUserData, saveUserData } from '#core/save/save';
import { events } from '#engine';
import { answers, pass, tap } from '#engine/testing';
import { Game as Rules } from '#rules/game';
import { Solver } from '#rules/solver';
import { planWin } from '#rules/testing';
import { playing } from '#testing';
import { levelOf } from '../../../../server/features/match/dealt/deal';
import { BlockPrefab } from '../board/block-prefab';
import { GameBoard } from '../board/game-board';
import { days, facesLevelTwo, gameOnServer, takes } from '../testing';

/**
 * Must equal the address to which `useRandomProp` posts, or the failures set below would not touch
 * the shuffle.
 */
const SHUFFLE = '/mibo/v1/game/random_item';
// The usual level of this day has gold blocks. Dealt ones have none.
const game = await playing({ with: ['dealt'], ...days.gold });
const { server, shown, taps } = game;

beforeEach(async () => {
  saveDailyData(false);
  await facesLevelTwo(game);
});

const views = () => shown(GameBoard).chessboard.node.getAllBelow(BlockPrefab);
/**
 * Sorted by `cardId`, so that the list can be compared index by index with the blocks of the rules
 * and the server's `types`, whatever the order of the nodes.
 */
const typesSeen = (): number[] =>
  views()
    .sort((a, b) => a.block.cardId - b.block.cardId)
    .map(({ look }) => look.type);

/**
 * Reads the server's record on each call, so a call after a restart gives the new deal. The rules
 * are built anew too, and a test may shuffle or play them without disturbing the next call.
 */
function dealt(): { level: ReturnType<typeof levelOf>; rules: Rules } {
  const level = levelOf(gameOnServer(game));
  return { level, rules: new Rules([level], gameOnServer(game).mapSeed) };
}

/**
 * Returns right after the tap, without waiting for the answer, so that a test can look at the
 * board in the meantime.
 */
async function shuffles(): Promise<void> {
  saveUserData({ ...getUserData(), prop_random: 1 });
  tap(await game.sees('洗牌'));
}

// The two events are those that the fail dialog emits, in the same order: the first when the
// gravestone comes, the second when the player begins anew. `first` is kept from before them,
// because `dealt` reads the new deal afterwards.
test('the board shows the deal of the server, and another one when the game begins anew', async () => {
  const first = dealt().rules.board.blocks.map(({ type }) => type);
  expect([typesSeen(), game.isSeen('gold-block-layer')]).toEqual([first, false]);
  events.emit(EMITKEY.GAMEOVERRESTART);
  await answers();
  events.emit(EMITKEY.RESTARTNOWLEVEL);
  await game.sees('第 1 关');
  await game.rests();
  shown(GameBoard).playNextLevelMap();
  expect(typesSeen()).toEqual(dealt().rules.board.blocks.map(({ type }) => type));
  expect(typesSeen()).not.toEqual(first);
});

// The rules get the server's types before the solver runs, so the way it finds fits the shuffled
// board and not the one first dealt. Log entries with a negative id are dropped, and the other ids
// are tapped in order.
test('the shuffle of the server is shown, and the win after it counts', async () => {
  await shuffles();
  await pass(2);
  const { types } = gameOnServer(game).shuffle!;
  expect(typesSeen()).toEqual(types);
  const { level, rules } = dealt();
  rules.updateBlockArea(types);
  const { log } = new Solver(level).finish(rules)!;
  await takes(
    game,
    log.flatMap(({ id }) => (id >= 0 ? id : [])),
  );
  await game.sees('- 点击跳过 -');
  expect(gameOnServer(game).reply).toBeDefined();
});

// The client waits 1.5 seconds for a shuffle. The tap comes after 1 second, so it must change
// nothing; 3 seconds later the wait is over and the client has shuffled by itself. The server did
// record a shuffle whose answer never came, and the board must differ from it. Calling
// `updateBlockArea` without types repeats the client's own shuffle, so the planned win fits the
// board shown.
test('the board takes no taps while it waits for a shuffle, then makes its own, and that win counts too', async () => {
  server.failures.set({ [SHUFFLE]: { reply: 'never' } });
  const before = typesSeen();
  await shuffles();
  await pass(1);
  const free = views().find(({ checkIsLight }) => checkIsLight)!;
  free.tapped(free);
  expect(typesSeen()).toEqual(before);
  await pass(3);
  expect([GameManager.instance.miboMark.propRandomCount, typesSeen().length]).toEqual([1, before.length]);
  expect(typesSeen()).not.toEqual(gameOnServer(game).shuffle!.types);

  const { rules } = dealt();
  rules.updateBlockArea();
  const shuffled = { blockTypeData: {}, levelData: { 1: { list: rules.board.blocks } } };
  await takes(game, planWin(shuffled, [1, 2, 3, 4]));
  await game.sees('- 点击跳过 -');
  expect(gameOnServer(game).reply).toBeDefined();
});

// The 3 seconds outlast the client's wait of 1.5, so the shuffle call ends after the player has
// left. The count of 0 shows that its late result was dropped.
test('a shuffle does nothing when the player has left the game before its answer', async () => {
  server.failures.set({ [SHUFFLE]: { reply: 'never' } });
  await shuffles();
  events.emit(EMITKEY.SHOWMAINLAYER);
  await pass(3);
  expect(GameManager.instance.miboMark.propRandomCount).toBe(0);
  await taps('menu');
});
