/*
 * Plays whole games on a headless stage through the real rules, board and views, with clock and
 * taps driven by hand. `begin` lays out levels written as strings of letters, `take` taps blocks
 * by letter, and `slots` reads the crush area back as such a string. Nothing moves unless `run` is
 * called, so expectations right after a tap see the state before any animation, and later ones see
 * how it settled.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { Atlas, assets, events, Node, stage } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { GameMap } from '#messages/level-map';
import { EBlockMetaType, type LevelMap } from '#rules/block';
import { levelOf } from '#rules/testing';
import type { Values } from '#schema/message';
import { BlockLook } from './block-look';
import { getBlockBackgroundImagePath } from './block-paths';
import { BlockPrefab } from './block-prefab';
import { type GameBoard, gameBoard } from './game-board';

headless();
await assets.open('content/resources.json');
(await assets.load('block', Atlas)).addRef();
afterEach(clearStage);

const seed = [1, 2, 3, 4];

/** Lays out levels whose blocks stand side by side, and waits for the first to come to rest. */
function begin(...levels: (string | LevelMap)[]): GameBoard {
  // Makes the level as wide as its bottom layer has blocks, so 'ABCD' gets a `widthNum` of 4. Only
  // the first level is ready afterwards: its input opens after 0.7 seconds, well within the 5 that
  // run here, while a later level needs its own wait.
  const { width, height } = stage.visible;
  const board = gameBoard(stage.root.addChild(new Node({ x: width / 2, y: height / 2 })));
  const maps = levels.map((level) => {
    const map = typeof level === 'string' ? levelOf(level) : level;
    return new GameMap({ ...map, widthNum: map.levelData[0]!.list.length } as Values<GameMap>);
  });
  board.begin(maps, seed);
  run(5);
  return board;
}

/**
 * Type 1 gives character 65, 'A', and type 7 gives 'G', which is why gold levels below name `val:
 * 7` and write G.
 */
const letterOf = (view: BlockPrefab): string => String.fromCharCode(64 + view.block.type);

/** What is seen in the slots from left to right. */
const slots = ({ crushArea }: GameBoard): string =>
  crushArea.node
    .getAllBelow(BlockPrefab)
    .sort((one, other) => one.node.x - other.node.x)
    .map(letterOf)
    .join('');

/** Taps free blocks one after the other, with `seconds` between them. */
function take({ chessboard }: GameBoard, letters: string, seconds = 0, frameRate = 60): void {
  // Takes the last match in the tree, so of several equal blocks the rightmost in a row goes
  // first. A letter that is no longer on the board makes the tap throw. With 0 seconds no time
  // passes between taps.
  for (const letter of letters) {
    const view = chessboard.node.getAllBelow(BlockPrefab).findLast((each) => letterOf(each) === letter);
    tap(view!.node);
    run(seconds, frameRate);
  }
}

// At 15 frames a second each step is four times as long, so moves that end in separate frames at
// 60 may end in the same one here.
describe.each([60, 15])('at %i frames a second, however fast the player taps,', (frameRate) => {
  // The second B slips in before C and the second A before the Bs: ABC, ABBC, AABBC, AABBCD.
  test('blocks go beside the last of their kind', () => {
    const board = begin('ABBCACD');
    take(board, 'ABCBAD');
    run(1, frameRate);
    expect(slots(board)).toBe('AABBCD');
  });

  // Nine views are in the slots at first, since the three As stay until they have come to rest.
  // Once they vanish six are left, fewer than the seven that lose a game.
  test('an eighth block is taken while a triple settles', () => {
    const failed = vi.fn();
    const board = begin('AAABCDEFGH');
    board.events.on('failed', failed);
    take(board, 'AAABCDEFG');
    expect(slots(board)).toHaveLength(9);
    run(1, frameRate);
    expect([slots(board), failed.mock.calls]).toEqual(['BCDEFG', []]);
  });

  test.each([0, 0.07, 0.14, 0.2])('a triple waits until all have made room (%f s between taps)', (seconds) => {
    // The last B comes from the left, and would be there before the others.
    const board = begin('BCAAABB');
    take(board, 'AABB', 0.5, frameRate);
    const places: number[] = [];
    vi.spyOn(board.crushArea, 'crush').mockImplementation((triple) => {
      places.push(...triple.map(({ node }) => (node.x / 96) % 1));
    });
    take(board, 'AB', seconds, frameRate);
    run(1, frameRate);
    // Slots left of the centre yield -0, which `toEqual` tells apart from 0.
    expect(places.map(Math.abs)).toEqual(Array(6).fill(0));
  });

  // The Cs are laid with the last tap, while all six taken blocks are still visible. Their level
  // opens 1.5 seconds later, hence two runs of one second before they are tapped. Only the first
  // level's end is celebrated, because `crush` does so only while the board isn't open for input.
  test('the next level comes while the last triples vanish', () => {
    const board = begin('AAABBB', 'CCC');
    const celebrates = vi.spyOn(board.crushArea, 'celebrate');
    take(board, 'ABABAB');
    expect([slots(board), board.chessboard.node.getAllBelow(BlockPrefab).length]).toEqual(['AAABBB', 3]);
    run(1, frameRate);
    expect(slots(board)).toBe('');
    run(1, frameRate);
    const won = vi.fn();
    board.events.on('won', won);
    take(board, 'CCC');
    run(1, frameRate);
    expect([won.mock.calls.length, celebrates.mock.calls.length]).toEqual([1, 1]);
  });
});

test('a full crush area loses the game when all blocks lie still, and it goes on after a relive', () => {
  const failed = vi.fn();
  const touches: boolean[] = [];
  events.on(EMITKEY.SHOWMASKLAYER, () => touches.push(false));
  events.on(EMITKEY.HIDEMASKLAYER, () => touches.push(true));
  const board = begin('ABCDEFGH');
  board.events.on('failed', failed);
  // `begin` clears the board, which hides the mask and has already logged a `true`.
  touches.length = 0;
  take(board, 'ABCDEFGH');
  expect([slots(board), touches, failed.mock.calls]).toEqual(['ABCDEFG', [false], []]);
  run(1);
  expect([touches, failed.mock.calls]).toEqual([[false, true], [[]]]);
  // The relive moves A, B and C out of the slots, so H fits in behind DEFG. A second relive finds
  // nothing to do.
  expect([board.rebornGameFunc(), board.rebornGameFunc()]).toEqual([true, false]);
  take(board, 'H');
  run(1);
  expect([slots(board), failed.mock.calls]).toEqual(['DEFGH', [[]]]);
});

test('a block that comes back is where it was, and can be taken at once', () => {
  const board = begin('ABCD');
  const block = board.chessboard.node.getBelow(BlockPrefab)!;
  const { x, y, width } = block.node.worldBox;
  take(board, 'AB');
  run(0.1);
  // Both blocks are called back 0.1 seconds after the taps. The third undo has no step left.
  expect([board.cancelOneStep(), board.cancelOneStep(), board.cancelOneStep()]).toEqual([true, true, false]);
  run(0.2);
  const home = block.node.worldBox;
  expect([home.x, home.y, home.width]).toEqual([x, y, width].map((value) => expect.closeTo(value, 5)));
  take(board, 'A');
  board.cancelOneStep();
  tap(block.node);
  run(1);
  expect(slots(board)).toBe('A');
});

test('no hidden face is seen while the blocks rain down, and only the free ones are after that', () => {
  const { levelData } = levelOf('AB', 'C');
  const hidden = Object.values(levelData).map(({ list }) => ({ list: list.map((node) => ({ ...node, moldType: 2 })) }));
  const board = gameBoard(stage.root.addChild(new Node()));
  // Spreading the array restores an object with the layer numbers 0 and 1 as keys.
  board.begin([new GameMap({ levelData: { ...hidden }, widthNum: 2 } as Values<GameMap>)], [1, 2, 3, 4]);
  const faces = () => board.chessboard.node.getAllBelow(BlockPrefab).map(({ look }) => look.getBlockImgState().s[2]);
  run(0.5);
  expect(faces()).toEqual([0, 0, 0]);
  run(3);
  expect(faces()).toEqual([0, 255, 255]);
});

test('shuffled blocks come home with their new faces', async () => {
  const board = begin('ABCDEFGH');
  const views = board.chessboard.node.getAllBelow(BlockPrefab);
  const places = views.map(({ node }) => node.x);
  expect(await board.updateBlockArea()).toBe(true);
  const faces = () => views.map(({ look }) => look.type);
  const before = faces();
  run(0.3);
  // `look.type` is the face on show, `block.type` what the rules hold. The rules have shuffled
  // already, but the views keep their old faces until later in the animation.
  expect(faces()).toEqual(before);
  run(1);
  expect(faces()).toEqual(views.map(({ block }) => block.type));
  expect(faces()).not.toEqual(before);
  expect(views.map(({ node }) => node.x)).toEqual(places.map((x) => expect.closeTo(x, 5)));
});

// Nobody listens for `CollectAllGoldBlock`, so the board itself fetches two Bs and two Gs to
// complete the triples of the B and G taken. Of ten blocks four Cs remain.
test('when no layer shows the UFO, its blocks come by themselves', () => {
  const gold = { collectCount: 1, blockList: [{ val: 7 }] };
  const board = begin({ ...levelOf('GBBBCGGCCC'), goldBlockData: gold });
  take(board, 'BG');
  run(2);
  expect(slots(board)).toBe('');
  expect(board.chessboard.node.getAllBelow(BlockPrefab).map(letterOf).join('')).toBe('CCCC');
});

test('the log of operations begins anew with each level', () => {
  GameManager.instance.addOp(9, 9);
  const board = begin('AB', 'CCC');
  expect(GameManager.instance.operationList).toEqual([]);
  take(board, 'AB');
  // Taking B empties the board, so the next level is laid at once and resets the log along with
  // the entries for A and B.
  expect(GameManager.instance.operationList).toEqual([]);
  run(5);
  take(board, 'C');
  expect(GameManager.instance.operationList).toMatchObject([{ id: expect.any(Number), color: 3 }]);
});

// The flash comes when input opens, once for each of the three Gs. The tap redraws the block at
// once, without a frame in between.
test('a gold block flashes when the level is ready, and is drawn as a plain one once it is taken', () => {
  const flash = vi.spyOn(BlockLook.prototype, 'playEffect');
  const board = begin({ ...levelOf('GBBBGG'), goldBlockData: { collectCount: 3, blockList: [{ val: 7 }] } });
  expect(flash).toHaveBeenCalledTimes(3);
  const { look, node } = board.chessboard.node.getBelow(BlockPrefab)!;
  const redraw = vi.spyOn(look as unknown as { redraw(): void }, 'redraw');
  tap(node);
  expect([redraw.mock.calls.length > 0, getBlockBackgroundImagePath(look.block)]).toEqual([
    true,
    'block/daily/block_bg',
  ]);
});

test('changing blocks run through other faces while their level is laid out, and can be taken then', () => {
  const runs = vi.spyOn(BlockLook.prototype, 'runFaces');
  const level = levelOf('AAAB');
  const list = level.levelData[0]!.list.map((node) =>
    node.type === 2 ? { ...node, metaType: EBlockMetaType.ColorChangedWhenCrush } : node,
  );
  const board = begin({ ...level, levelData: { 0: { list } } });
  take(board, 'B', 1);
  expect([runs.mock.calls.length, slots(board)]).toEqual([1, 'B']);
});

test('the tray fades in at the start of every game', () => {
  const board = begin('AAA');
  board.begin([new GameMap({ ...levelOf('BBB'), widthNum: 3 } as Values<GameMap>)], seed);
  run(0.2);
  // A precision of -1.5 allows a difference of about 15.8, so anything from 113 to 143 passes as
  // halfway.
  expect(board.tray.node.opacity).toBeCloseTo(128, -1.5);
});

// One A lies in the move-out area and two Cs in the slots when the level is skipped. Six blocks
// under the whole board, all from the new level, show that both areas were emptied.
test('developers can skip a level from which they have taken blocks, but not the last level', () => {
  const board = begin('AAACCC', 'BBBBBB');
  take(board, 'A', 1);
  board.moveOutBlock();
  take(board, 'CC');
  expect(board.playNextLevelMap()).toBe(true);
  run(2);
  expect([board.node.getAllBelow(BlockPrefab).length, board.playNextLevelMap()]).toEqual([6, false]);
  const won = vi.fn();
  board.events.on('won', won);
  take(board, 'BBBBBB', 1);
  expect(won).toHaveBeenCalledOnce();
});
