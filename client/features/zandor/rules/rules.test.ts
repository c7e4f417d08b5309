/*
 * Checks the rules and the deals, the rules on boards that are drawn as strings. A picture becomes
 * a board, a method of ZandorGameMgr is called on tiles picked by id, and the board is drawn again
 * to show what changed. The deals of the second level are random, so many draws are tested for
 * what must hold in each.
 */
import { describe, expect, test } from 'vitest';
import { headless } from '#engine/testing';
import { XorShift } from '#rules/xor-shift';
import { boardOf, type Cell, ZandorMoveDirection } from './cells';
import { firstLevel, reshuffled, secondLevel } from './deals';
import { ZandorBackState, ZandorGameMgr } from './zandor-game-mgr';

// The rules report missing cells, which needs an engine.
headless();

const { Up, Down, Left, Right } = ZandorMoveDirection;
const { Eliminate, Choice, None } = ZandorBackState;

/** Rows from the top, separated by slashes. A digit is a kind, and a dot a gap. */
function board(picture: string) {
  // A picture starts with the top row and a Board with the lowest, hence the reversal here and in
  // drawn. A dot becomes NaN, which boardOf turns into an empty cell. Ids start at the bottom
  // left: in '.1/1.' the tiles are 1 and 4.
  const rows = picture.split('/').reverse();
  const rules = new ZandorGameMgr();
  rules.generateMap(boardOf(rows[0]!.length, [...rows.join('')].map(Number)));
  const cell = (id: number): Cell => ({ ...rules.mapList.flat()[id - 1]! });
  const drawn = () =>
    rules.mapList
      .map((row) => row.map(({ blockId }) => blockId ?? '.').join(''))
      .reverse()
      .join('/');
  return { rules, cell, drawn };
}

const ids = (cells: Cell[] = []) => cells.map(({ id }) => id);

// In the fourth case tile 5 sees 4, 2 and 8, listed in the search order left, down, up. A choice
// removes nothing, so the picture stays.
test.each([
  ['1..1', 1, Eliminate, [1, 4], '....'],
  ['12.1', 1, None, [], '12.1'],
  ['.1/1.', 1, None, [], '.1/1.'],
  ['.1./11./.1.', 5, Choice, [4, 2, 8], '.1./11./.1.'],
  ['...', 2, None, [], '...'],
])('on the board %s a tap on tile %i finds its partners', (picture, id, state, list, after) => {
  const { rules, cell, drawn } = board(picture);
  const check = rules.checkBlockNormal(cell(id));
  expect([check.state, 'blockList' in check ? ids(check.blockList) : [], drawn()]).toEqual([state, list, after]);
});

// Dragging 5 left pushes 4 and 3 towards two gaps. Dragging 4 right pushes 5 by one cell, until
// tile 7 blocks the way. Id 2 is a gap, so it has no reach although cell 1 is free.
test.each([
  [5, Left, [4, 3], 2],
  [4, Right, [5], 1],
  [3, Left, [], 2],
  [3, Up, [], 0],
  [2, Left, [], 0],
])('a drag of tile %i in direction %i pushes tiles %o by up to %i cells', (id, direction, train, reach) => {
  const { rules, cell } = board('..123.4.');
  const { canMove, adjointList, moveIndex } = rules.judgeMove(cell(id), direction);
  expect([canMove, ids(adjointList), moveIndex]).toEqual([reach > 0, train, reach]);
});

// An undefined picture means that the slide is refused. In '112.' tile 2 pushes another tile, so
// it looks only up and down where it lands and misses the 1 behind it.
test.each([
  ['a train lands over a partner', '..123/..3..', 10, Left, 2, '123../..3..'],
  ['a train that is one step short goes back', '..123/..3..', 10, Left, 1, undefined],
  ['a single tile sees back along its way', '11..', 2, Right, 2, '1..1'],
  ['a train does not see back', '112.', 2, Right, 1, undefined],
  ['neighbours pair without a step', '11.', 2, Right, 0, '11.'],
  ['down', '1./2./.1/..', 7, Down, 2, '../../11/2.'],
])('slides: %s', (_, picture, id, direction, steps, after) => {
  const { rules, cell, drawn } = board(picture);
  const train = [cell(id), ...rules.judgeMove(cell(id), direction).adjointList];
  // Given a board, the method only tries the slide on a copy; without one it also writes a
  // successful slide to mapList. So the picture must survive this call, and both calls must agree.
  const tried = rules.judgeChangeMove(train, direction, steps, cell(id), rules.mapList);
  expect(drawn()).toBe(picture);
  expect(rules.judgeChangeMove(train, direction, steps, cell(id))).toEqual(tried);
  expect([tried.canMove, drawn()]).toEqual([Boolean(after), after ?? picture]);
});

test.each([
  ['a tap before a slide', '1../.11', { click: [2, 3] }],
  ['left before right, and the shortest', '11.1/..1.', { move: [3, Left, 1] }],
  ['the lower tile', '.1./1..', { move: [1, Right, 1] }],
  ['up where nothing else pairs', '1./2./31', { move: [2, Up, 2] }],
  ['nothing', '23/32', {}],
])('the search for a move finds %s', (_, picture, found) => {
  const { rules, drawn } = board(picture);
  const { eliminate, click, move } = rules.judgeEliminate();
  const seen = {
    click: click && ids(click.blockList),
    move: move && [move.originalTargetInfo.id, move.direction, move.moveIndex],
  };
  expect([seen, eliminate, drawn()]).toEqual([found, Object.keys(found).length > 0, picture]);
});

test('a choice takes only two tiles of a kind, and a shuffle leaves each tile in its place', () => {
  const { rules, cell, drawn } = board('1.2/.21');
  expect(rules.judgeTwoBlock(cell(2), cell(3)).state).toBe(None);
  expect(rules.judgeTwoBlock(cell(2), { x: 9, y: 9, id: 99 }).state).toBe(None);
  // The kinds go to the occupied cells in the order of their ids: 2, 3, 4 and 6.
  rules.resetFlower([5, 6, 6, 5]);
  expect([drawn(), rules.getOneBlockIdAll(6)]).toEqual(['6.5/.56', [3, 4]]);
  // Tiles 2 and 6 share neither a row nor a column: judgeTwoBlock compares kinds and leaves the
  // line of sight to its caller.
  expect([rules.judgeTwoBlock(cell(2), cell(6)).state, drawn()]).toEqual([Eliminate, '6../..6']);
});

describe('deals', () => {
  const source = new XorShift();
  const random = () => source.random();
  const sorted = (kinds: (number | undefined)[]) => kinds.map(Number).sort((a, b) => a - b);
  const counts = (pool: number[]) =>
    [...new Set(sorted(pool))].map((kind) => pool.filter((each) => each === kind).length).join('');

  test('the first level has nine kinds of four', () => {
    expect(counts(firstLevel().pool)).toBe('4'.repeat(9));
  });

  // After one win, 5 open pairs, 32 fours and 1 more pair make 10 + 128 + 2 = 140 tiles. From two
  // wins on it is 10 + 120 + 10.
  test.each([
    [1, `22222${'4'.repeat(32)}2`],
    [2, `22222${'4'.repeat(30)}22222`],
  ])('after %i wins the second level has five open pairs among 140 tiles', (wins, copies) => {
    for (let deal = 0; deal < 200; deal++) {
      const { map, pool } = secondLevel(wins, random);
      expect([map.length, counts(pool)]).toEqual([14, copies]);
      expect(sorted(map.flat().map(({ blockId }) => blockId))).toEqual(sorted(pool));
      for (let kind = 1; kind <= 5; kind++) {
        const [one, other] = map.flat().filter(({ blockId }) => blockId === kind) as [Cell, Cell];
        expect(Math.hypot(other.x - one.x, other.y - one.y)).toBe(1);
      }
    }
  });

  test('a shuffle lays ten tiles in pairs, and mixes more', () => {
    const ten = [3, 1, 2, 3, 1, 4, 2, 4, 3, 3];
    expect(reshuffled(ten, random)).toEqual([3, 3, 3, 3, 1, 1, 2, 2, 4, 4]);
    // A random number of 0 makes each swap use the first place, which sends the first kind to the
    // end and moves the others one forward.
    expect(reshuffled([...ten, 5, 5], () => 0)).toEqual([...ten.slice(1), 5, 5, 3]);
  });
});
