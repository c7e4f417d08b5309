/*
 * Deals small states from letters through a real `Board`, then checks the answers and the changed
 * state after taps, undos and shuffles. The shuffle and the dealt states are also compared with
 * the classic board, since both sets of rules must agree on types and on random draws. Because the
 * rules change their state in place, the tests keep JSON snapshots wherever they need to show that
 * nothing moved.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Board } from '../board';
import { Game } from '../game';
import {
  CrushGameStateOperate,
  crushLog,
  deepCopyBlockRuntimeData,
  EBlockAreaType,
  EBlockMetaType,
  ECrushGamePhase,
  ECrushOperateResultType,
  EGameType,
  gameStateWrapLevelDataMap,
  isValidItemType,
  JsonToFirstGameStateSyncV0,
  stateOfDeal,
} from '../shared-index';
import { levelOf } from '../testing';
import { XorShift } from '../xor-shift';

const { BlockCrushed, BlockPlacedInCrushArea, GameFailed, GamePassed, NeedFullSync, Relive } = ECrushOperateResultType;
const seed = [1, 2, 3, 4];
const info = { gameType: EGameType.GameDaily, widthNum: 8 };
/**
 * Each string is a layer and each character a place in it. The fifth count is the one that
 * `reliveCount` reads.
 */
const syncOf = (layers: string[], relives = 0) =>
  stateOfDeal(new Board(levelOf(...layers), seed).blocks, info, [0, 0, 0, 0, relives, 0]);
const rulesOf = (letters: string, relives = 0) => new CrushGameStateOperate(syncOf([letters], relives).gameState);
/**
 * Taps in the given order but returns just the last answer, so the earlier taps only prepare the
 * area.
 */
const tap = (rules: CrushGameStateOperate, ...ids: number[]) => ids.map((id) => rules.crushBlock(id)).at(-1);

/**
 * The log is one object shared by all tests, so the spy must go when its test ends, or later tests
 * would count its calls too.
 */
function hear(level: keyof typeof crushLog) {
  const spy = vi.spyOn(crushLog, level);
  onTestFinished(() => spy.mockRestore());
  return spy;
}

describe('a tap', () => {
  // Columns: name, letters, tapped ids, relives, then the last result, its list and the area
  // afterwards. In 'ABA', block 2 finds its like in slot 0 and enters slot 1, so the area is [0,
  // 2, 1] and the answer names 0 as its left neighbour. In 'AABCDEA' six slots are taken, but the
  // seventh tap vanishes with its pair before the area can count as full.
  test.each([
    ['into the empty area', 'ABA', [1], 0, BlockPlacedInCrushArea, [-1, 1], [1]],
    ['of a new type goes to the end', 'ABC', [1, 0, 2], 0, BlockPlacedInCrushArea, [0, 2], [1, 0, 2]],
    ['goes beside its like', 'ABA', [0, 1, 2], 0, BlockPlacedInCrushArea, [0, 2], [0, 2, 1]],
    ['takes its pair with it', 'ABAA', [0, 1, 2, 3], 0, BlockCrushed, [0, 2, 3], [1]],
    ['into the last slot still crushes', 'AABCDEA', [0, 1, 2, 3, 4, 5, 6], 0, BlockCrushed, [0, 1, 6], [2, 3, 4, 5]],
    ['clears the level', 'AAA', [2, 0, 1], 0, GamePassed, [2, 0, 1], []],
    ['fills the area', 'ABCDEFG', [0, 1, 2, 3, 4, 5, 6], 0, GameFailed, [5, 6], [0, 1, 2, 3, 4, 5, 6]],
    ['fills it with a relive left', 'ABCDEFG', [0, 1, 2, 3, 4, 5, 6], 1, Relive, [5, 6], [0, 1, 2, 3, 4, 5, 6]],
  ])('%s', (_, letters, ids, relives, resultType, crushedBlockList, area) => {
    const rules = rulesOf(letters, relives);
    expect(tap(rules, ...ids)).toEqual({ resultType, crushedBlockList });
    expect(rules.crushAreaBlocks).toEqual(area);
    // A pending relive doesn't end the game, though the area is just as full as in a failed one.
    expect(rules.isGameEnded()).toBe(resultType === GamePassed || resultType === GameFailed);
    expect(rules.reliveCount).toBe(relives);
  });

  test('on a block that was taken is logged, and changes nothing', () => {
    const [rules, errors] = [rulesOf('AAAB'), hear('error')];
    tap(rules, 0, 1, 2, 3);
    const before = JSON.stringify(rules.getGameState());
    // Block 0 has vanished and block 3 lies in the crush area. Both are refused before the undo
    // information is cleared, so that stays as well.
    expect([tap(rules, 0), tap(rules, 3)]).toEqual([{ resultType: NeedFullSync }, { resultType: NeedFullSync }]);
    expect(JSON.stringify(rules.getGameState())).toBe(before);
    expect(errors).toHaveBeenLastCalledWith('要消除的砖块(Id: 3) 区域不合法(1)');
  });

  test('on a moved-out block that no column holds is logged, and goes on', () => {
    const [rules, errors] = [rulesOf('AB'), hear('error')];
    rules.allBlockRuntimeData[1]!.AreaType = EBlockAreaType.RemoveArea;
    expect(tap(rules, 1)?.resultType).toBe(BlockPlacedInCrushArea);
    expect(rules.latestInsertCardComeFromPos).toBe(-1);
    expect(errors).toHaveBeenCalledOnce();
  });

  test('counts from 0 in a state that has no count', () => {
    const rules = rulesOf('AAA');
    // Adding 3 to a missing count would give NaN, which is never at least the number of blocks,
    // and the level could not pass.
    rules.getGameState().crushedBlockCount = undefined;
    tap(rules, 0, 1, 2);
    expect(rules.getGamePhase()).toBe(ECrushGamePhase.GamePassed);
  });
});

test('an undo takes the last block back to its column or the board, once, and none after a triple', () => {
  const rules = rulesOf('ABAAC');
  // Column 2 becomes [4, 2]. Block 2 must be its last, because an undo pushes a block onto the end
  // of the column.
  for (const id of [4, 2]) {
    rules.allBlockRuntimeData[id]!.AreaType = EBlockAreaType.RemoveArea;
    rules.moveOutAreaBlocks[2]!.push(id);
  }
  tap(rules, 0, 1);
  // An undo leaves this information cleared, so the snapshot must be taken in that condition to
  // compare equal.
  rules.clearLatestInsertBlockInfo();
  const before = JSON.stringify(rules.getGameState());
  for (const id of [2, 3]) {
    tap(rules, id);
    expect([rules.cancelBlock(), rules.cancelBlock()]).toEqual([id, -1]);
    expect(JSON.stringify(rules.getGameState())).toBe(before);
  }
  // Blocks 0 and 3 are the pair that vanishes with 2. That tap clears the undo information and
  // places nothing, so block 1 can't be taken back either.
  tap(rules, 3, 2);
  expect(rules.cancelBlock()).toBe(-1);
  expect(rules.getGameState()).toMatchObject({ crushAreaBlocks: [1], moveOutAreaBlocks: [[], [], [4]] });
});

describe('the shuffle', () => {
  const letters = 'ABCDEFGHIJAB';
  const ids = [...letters].map((_, id) => id);
  const typesOf = (blocks: readonly { type: number }[]) => blocks.map(({ type }) => type);

  test('deals as the classic board does, spares special and taken blocks, and names what changed', () => {
    const [rules, board, lines] = [rulesOf(letters), new Board(levelOf(letters), seed), hear('info')];
    const { ColorFixed, ColorChangedWhenCrush, Gold } = EBlockMetaType;
    for (const blocks of [rules.allBlockRuntimeData, board.blocks]) {
      // Of these three kinds only `ColorFixed` takes part in the shuffle, so block 0 is dealt a
      // new type while 1 and 2 keep theirs.
      for (const [id, kind] of [ColorFixed, ColorChangedWhenCrush, Gold].entries()) blocks[id]!.metaType = kind;
    }
    tap(rules, 3);
    board.deleteNode(board.blocks[3]!);
    const before = typesOf(board.blocks);
    // The seeds are read before the board shuffles, so both generators start at the same point.
    // The blocks form one row, which makes board order equal to id order.
    const changed = rules.useRandomItem(new XorShift(board.mapXorShift.getSeeds()), ids, true)!;
    board.shuffleTypes();
    const after = typesOf(board.blocks);
    expect(after).not.toEqual(before);
    expect(typesOf(rules.allBlockRuntimeData)).toEqual(after);
    expect([...changed]).toEqual([...after.entries()].filter(([id, type]) => type !== before[id]));
    // The log names every block that was dealt a type, even one that got its old type back, while
    // `changed` leaves such a block out.
    expect(lines.mock.calls.flat()).toEqual([0, ...ids.slice(4)].map((id) => `${id}[${after[id]}]`));
  });

  test('does nothing with an unknown type, or without blocks', () => {
    const [rules, generator] = [rulesOf(letters), new XorShift()];
    // One unknown type among the listed blocks stops the whole shuffle before the generator draws.
    rules.allBlockRuntimeData[11]!.type = -1;
    expect([rules.useRandomItem(generator, ids), rules.useRandomItem(generator, [])]).toEqual([undefined, new Map()]);
    expect(generator.randTimes).toBe(0);
  });
});

test('only -1 to -5 are props', () => {
  expect([1, 0, -1, -1.5, -5, -6].filter(isValidItemType)).toEqual([-1, -5]);
});

test('a copied block is a record of its own', () => {
  const block = syncOf(['A', ' B']).gameState.allBlockRuntimeData[1]!;
  expect(deepCopyBlockRuntimeData(block)).toEqual(block);
  // Equality alone would also hold if the same object came back.
  expect(deepCopyBlockRuntimeData(block)).not.toBe(block);
});

describe('a dealt state', () => {
  const frame = { difficultyConf: [], heightNum: 10, widthNum: 8, levelKey: 7 };

  test('lies on the classic board as it was sent, in plain blocks', () => {
    const sent = [syncOf(['AAA']), syncOf(['ABXA', '  B'])];
    Object.assign(sent[1]!.gameState.allBlockRuntimeData[4]!, { moldType: 2, metaType: 3, metaData: 4 });
    const states = JsonToFirstGameStateSyncV0(JSON.stringify(sent));
    // The gold data must not reach the level, or the board would turn the blocks of type 1 into
    // gold.
    const files = [frame, { ...frame, levelKey: 8, goldBlockData: { collectCount: 6, blockList: [{ val: 1 }] } }];
    const level = gameStateWrapLevelDataMap(states, files)[1]!;
    expect(level).toEqual({
      ...frame,
      levelKey: 8,
      blockTypeData: { 1: 2, 2: 2, 24: 1 },
      levelData: expect.anything(),
    });
    const { blocks } = new Game([level], seed).board;
    expect(blocks.map(({ id, type }) => `${id} ${type}`).join()).toBe('0-0-0 1,0-8-0 2,0-16-0 24,0-24-0 1,1-16-0 2');
    expect(blocks[4]).toMatchObject({ rolNum: 16, moldType: 2, metaType: 0, metaData: 0 });
  });

  test('counts only listed types; a block without one draws from the pool, a negative one stays', () => {
    const sync = syncOf(['AABCD']);
    // Type 1 counts two blocks, which the board takes as triples, so its pool holds six 1s and
    // nothing else. Block 2 therefore draws a 1 whatever the seed. Type 4 isn't listed, yet its
    // block keeps it.
    sync.crushMapInfo.allBlockType = [0, 1, 9];
    sync.gameState.allBlockRuntimeData[2]!.type = 0;
    sync.gameState.allBlockRuntimeData[3]!.type = -1;
    const level = gameStateWrapLevelDataMap([sync], [frame])[0]!;
    expect(level.blockTypeData).toEqual({ 1: 2, 9: 0 });
    expect(new Board(level, seed).blocks.map(({ type }) => type)).toEqual([1, 1, 1, -1, 4]);
  });

  test('that is absent gives no levels, and a damaged one throws', () => {
    expect(gameStateWrapLevelDataMap(undefined, [frame])).toEqual([]);
    expect(() => JsonToFirstGameStateSyncV0('[{')).toThrow();
  });
});
