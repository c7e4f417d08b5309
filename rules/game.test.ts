/*
 * Plays short games through the public inputs of Game and checks the events and the order of
 * blocks that result. Letters stand for block types, so a string describes a level, a series of
 * taps or the content of an area. A tap only puts a block on its way; triples vanish, and games
 * end, once blocks are reported at rest, so the tests decide when that happens. That gap between
 * tap and rest is what many of the cases are about.
 */
import { describe, expect, test } from 'vitest';
import { EBlockMetaType } from './block';
import { Game, type GameEvent } from './game';
import { settle } from './settle';
import { lettersOf, levelOf, take } from './testing';

const seed = [1, 2, 3, 4];
const play = (...layers: string[]) => new Game([levelOf(...layers)], seed);
/**
 * Log entries appear as their id, other events by name. A refused input stays undefined and so
 * differs from an accepted one that led to no events, which gives an empty list.
 */
const names = (events?: readonly GameEvent[]) =>
  events?.map((event) => (event.name === 'operation' ? `${event.id}` : event.name));
describe('the crush area', () => {
  test.each([
    ['beside the last of its kind', 'ABBAA', 'AAABB'],
    ['at the end when it is the first of its kind', 'AAAB', 'AAAB'],
    ['beside a new one of its kind, not beside a complete triple', 'AAABAA', 'AAABAA'],
    ['at the end when all others of its kind are in a triple', 'BAAAA', 'BAAAA'],
  ])('takes a block %s', (_, taps, area) => {
    // Nothing is brought to rest here, so complete triples stay and their place can be read. ABBAA
    // grows as A, AB, ABB, AABB, AAABB.
    const game = play(taps);
    take(game, taps);
    expect(lettersOf(game.crushArea.blocks)).toBe(area);
  });

  test('lets a triple vanish only when all three rest', () => {
    const game = play('AAABBB');
    take(game, 'AABA');
    const [first, second, third] = game.crushArea.blocks;
    // The order of rest doesn't matter: the third and the first lead to nothing, and the second,
    // as the last to arrive, sets off the triple.
    expect([...game.rest(third!), ...game.rest(first!)]).toEqual([]);
    expect(names(game.rest(second!))).toEqual(['crushed', '-1000']);
    expect(lettersOf(game.crushArea.blocks)).toBe('B');
  });

  test('doesn’t count a triple that waits to vanish, even if a fourth equal block stands beside it', () => {
    const game = play('AAAABCDEFGH');
    take(game, 'AAAABCDEF');
    // Nine blocks stand there, less the waiting triple makes six. So G still gets in as the
    // seventh, and H is refused.
    expect(game.crushArea.getCrushBlockNum()).toBe(6);
    expect(take(game, 'G')).toBeDefined();
    expect(take(game, 'H')).toBeUndefined();
    // The triple is gone, and seven are too many.
    expect(names(settle(game))).toEqual(['crushed', '-1000', 'failed']);
    // A repeated report of rest must not announce the failure again.
    expect(game.rest(game.crushArea.blocks[0]!)).toEqual([]);
  });

  test('still lets the last level’s triple vanish in the next one, but neither logs nor undoes it', () => {
    const game = new Game([levelOf('AAA'), levelOf('AAABBB')], seed);
    expect(names(take(game, 'AAA'))).toEqual(['2', 'nextLevel']);
    // The level change has cleared the undo record, since the old blocks have no place on the new
    // board.
    expect(game.cancelOneStep()).toBeUndefined();
    take(game, 'AB');
    expect(lettersOf(game.crushArea.blocks)).toBe('AAAAB');
    // No -1000 follows, because these three blocks don't belong to the current board.
    expect(names(settle(game))).toEqual(['crushed']);
    take(game, 'AABB');
    const [last] = game.crushArea.blocks;
    expect(names(settle(game))).toEqual(['crushed', '-1000', 'crushed', '-1000', 'won']);
    // Winning sets no flag in the game. What prevents a second win event is that rest returns
    // early for a block that has already vanished.
    expect(game.rest(last!)).toEqual([]);
  });
});

describe('props', () => {
  test('remove puts three blocks aside, a relive three more on top', () => {
    const game = play('ABCDEFGHIJ');
    take(game, 'AB');
    // Refused because A and B are still moving.
    expect(game.moveOutBlock()).toBeUndefined();
    settle(game);
    expect(names(game.moveOutBlock())).toEqual(['returned', '-1']);
    expect(game.rebornGameFunc()).toBeUndefined();
    take(game, 'CDEFGHI');
    settle(game);
    expect(names(game.rebornGameFunc())).toEqual(['returned', '-4']);
    expect(game.moveOutArea.columns.map(lettersOf)).toEqual(['AC', 'BD', 'E']);
    // The list runs column by column: A, C, B, D, E. Only the top block of each column is free.
    expect(game.moveOutArea.blocks.map((block) => game.isFree(block))).toEqual([false, true, false, true, true]);
    take(game, 'D');
    expect(game.isFree(game.moveOutArea.columns[1][0]!)).toBe(true);
    // D goes back on the second column, not to the board, because its column was noted when it was
    // tapped.
    expect(names(game.cancelOneStep())).toEqual(['returned', '-2']);
    expect(game.moveOutArea.columns.map(lettersOf)).toEqual(['AC', 'BD', 'E']);
  });

  test('remove waits for a triple among the first three', () => {
    const game = play('ABBBCC');
    take(game, 'ABBC');
    settle(game);
    take(game, 'B');
    // The moving B is fourth in ABBBC, yet the prop has to wait: two blocks of its triple are
    // among the first three.
    expect(game.moveOutBlock()).toBeUndefined();
    settle(game);
    game.moveOutBlock();
    expect(lettersOf(game.moveOutArea.blocks)).toBe('AC');
  });

  test('undo takes blocks back to the board, the newest first, until a triple vanishes', () => {
    const game = play('AAABC', 'D');
    take(game, 'DBAA');
    for (const area of ['DBA', 'DB', 'D', '']) {
      game.cancelOneStep();
      expect(lettersOf(game.crushArea.blocks)).toBe(area);
    }
    expect(game.cancelOneStep()).toBeUndefined();
    // D is back as well and covers this block again.
    expect(game.isFree(game.board.blocks[0]!)).toBe(false);
    take(game, 'DBAAA');
    settle(game);
    // D and B are still in the area, but the vanished triple has ended the undo for them too.
    expect(game.cancelOneStep()).toBeUndefined();
  });
});

describe('special blocks', () => {
  test('colours change with each triple, and no more once the block was taken', () => {
    const { levelData } = levelOf('BBCCDDEAAAFFF');
    // The first seven blocks, BBCCDDE, change colours. The plain AAA serves as the triple that
    // triggers the change.
    const list = levelData[0]!.list.map((block, index) =>
      index < 7 ? { ...block, metaType: EBlockMetaType.ColorChangedWhenCrush } : block,
    );
    const game = new Game([{ blockTypeData: {}, levelData: { 0: { list } } }], seed);
    const draws = () => game.board.mapXorShift.randTimes;
    expect(draws()).toBe(1 + 7);
    const types = lettersOf(game.board.blocks.slice(0, 7));
    // Types are only exchanged among the seven, so the sorted letters stay the same.
    expect([...types].sort().join('')).toBe('BBCCDDE');

    take(game, types[0]!);
    // Undo returns the block to the board but doesn't make it colour-changing again.
    game.cancelOneStep();
    const kept = game.board.blocks[0]!;
    expect(kept).toMatchObject({ metaType: EBlockMetaType.ColorFixed });
    take(game, 'AAA');
    expect(names(settle(game))).toEqual(['crushed', '-1000', 'colorsChanged']);
    // Six more draws, one for each block that can still change. The count matters because later
    // draws depend on how many came before.
    expect(draws()).toBe(1 + 7 + 6);
    expect(lettersOf([kept])).toBe(types[0]);
  });

  test('gold loses a piece for every other block taken while it is free', () => {
    const map = { ...levelOf('ABCDEFG', 'H'), goldBlockData: { collectCount: 2, blockList: [{ val: 1 }] } };
    const game = new Game([map], seed);
    const gold = game.board.blocks[0]!;
    expect(gold).toMatchObject({ metaType: EBlockMetaType.Gold, metaData: 4 });
    // This very tap frees it.
    take(game, 'H');
    expect(gold.metaData).toBe(4);
    expect(names(take(game, 'B'))).toEqual(['1', 'piecesLost']);
    // B has left three of the four pieces. C, D and E take those, and the block becomes a plain
    // one.
    take(game, 'CDE');
    expect(gold).toMatchObject({ metaType: EBlockMetaType.Normal, metaData: 0 });
  });

  test('the UFO completes the groups of the crush area when it has settled', () => {
    const map = { ...levelOf('GGBBBCCCGDDD'), goldBlockData: { collectCount: 2, blockList: [{ val: 7 }] } };
    const game = new Game([map], seed);
    take(game, 'BCGG');
    expect(game.playingAlien).toBe(true);
    // All four inputs are refused from the moment the second gold block is taken, even before the
    // UFO has appeared.
    expect([take(game, 'D'), game.moveOutBlock(), game.cancelOneStep(), game.updateBlockArea()]).toEqual([
      ...Array(4).fill(undefined),
    ]);
    const events = game.crushArea.moving.flatMap((block) => game.rest(block));
    const fetched = events.flatMap((event) => (event.name === 'alien' ? event.blocks : []));
    expect(lettersOf(fetched)).toBe('BBCCG');
    // One entry holds the number of draws, then comes one for each of the four blocks in the area
    // and the five fetched.
    expect(names(events)!.filter((name) => name === '-5')).toHaveLength(1 + 4 + 5);

    for (const block of fetched) {
      game.detach(block);
      game.insertCardNode(block);
    }
    expect(game.cancelOneStep()).toBeUndefined();
    // The show may end before the last triple has vanished.
    expect(game.endAlien()).toEqual([]);
    expect(names(settle(game))).toEqual(['crushed', 'crushed', 'crushed']);
    expect(game.playingAlien).toBe(false);
    take(game, 'DDD');
    expect(names(settle(game))!.at(-1)).toBe('won');
  });

  test('a UFO that finds nothing doesn’t keep the player from winning', () => {
    const game = new Game([{ ...levelOf('GGG'), goldBlockData: { collectCount: 3, blockList: [{ val: 7 }] } }], seed);
    take(game, 'GGG');
    const events = settle(game);
    // With nothing to fetch the UFO counts as gone at once, so the same call to rest can go on to
    // the win without endAlien.
    expect(events).toContainEqual({ name: 'alien', blocks: [] });
    expect([names(events)!.at(-1), game.playingAlien]).toEqual(['won', false]);
  });
});
