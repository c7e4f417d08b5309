/*
 * Plays the ring game on small boards and compares free rings, colours and animals with fixed
 * results. `begun` gives the game a random source with one constant value, so the same moves lead
 * to the same position. `board` builds on it with one stage per draw, which lets a test choose the
 * look of each ring. The tutorial tests play the first level as it is.
 */
import { describe, expect, test } from 'vitest';
import { getFirstLevel, getFirstPatternData, getSecondLevel, type Layers, LESSON, type Stage } from './levels';
import { StackCardPropType } from './ring';
import { Allowances, StackCardGameMgr } from './stack-card-game-mgr';

/**
 * `reset` has to come before `init`, because it empties the prop stocks that `init` fills from the
 * level. The start ring is set before the loop and so takes the first draw.
 */
function begun(level = getFirstLevel(), stages = getFirstPatternData(), random = () => 0, allowances?: Allowances) {
  const game = new StackCardGameMgr(random, allowances);
  game.reset();
  game.init(level, stages);
  game.setStartCard();
  for (const ring of game.topDown()) game.checkShowSetCardType(ring);
  return game;
}

/** Rings are "layer-column-row". They draw these colours and animals in turn, after the start ring. */
function board(ids: string[], draws: [colour: number, animal: number][], chance = 100, allowances?: Allowances) {
  const layers: Layers = {};
  for (const [layerNum = 0, rolNum = 0, rowNum = 0] of ids.map((id) => id.split('-').map(Number)))
    layers[layerNum] = [...(layers[layerNum] ?? []), { layerNum, rolNum, rowNum }];
  const stages = draws.map(
    ([colour, animal], at): Stage => ({
      id: at + 1,
      blockCount: at + 1,
      colorList: [colour],
      cardList: [animal],
      passWeight: [chance],
    }),
  );
  // 0.495 lies between the chances 49 and 50 used below: 50 lets the help through, 49 doesn't. A
  // pick among four takes the second, as 0.495 * 4 is 1.98.
  return begun(getSecondLevel(layers), stages, () => 0.495, allowances);
}

const looks = (game: StackCardGameMgr) => game.topDown().map(({ colorType, cardType }) => [colorType, cardType]);

function take(game: StackCardGameMgr, id: string): void {
  game.takeCard(id);
  game.takeRefreshDisplay();
}

describe('the tutorial', () => {
  // The layer alone doesn't tell the depth: 1-28-36 lies 2 deep, but 3-20-20, two layers higher,
  // lies 9 deep.
  test.each([
    ['9-28-28', 0],
    ['8-24-24', 1],
    ['7-20-36', 2],
    ['1-28-36', 2],
    ['6-16-32', 3],
    ['3-20-20', 9],
  ])('%s lies %i deep', (id, depth) => {
    const [layer, column, row] = id.split('-').map(Number);
    expect(begun().checkSuperposition(layer!, column!, row!)).toBe(depth);
  });

  test('every order of play meets the one dead end, and then empties the pool', () => {
    const ends = new Set<string>();
    // Walks the tree of moves depth first. Each call replays its moves in a new game, since taking
    // a ring changes the game and would spoil the other branches. As `ends` is a set, a single
    // entry means that all orders finished alike.
    const follow = (moves: string[]): void => {
      const game = begun();
      const deadEnds: string[] = [];
      for (const id of moves) {
        game.takeCard(id);
        const free = game.getTopCardList().map(({ cardId }) => cardId);
        if (game.computeIsCanTake() || free.length === 0) continue;
        deadEnds.push(free.join());
        game.guideAddCard(LESSON.deadEnd, LESSON.animal);
      }
      const next = game.getShowCardsCollection();
      if (next.length === 0) ends.add(`${game.getCardRemainingCount()} left after ${deadEnds.join(' and ')}`);
      for (const { cardId } of next) follow([...moves, cardId]);
    };
    follow([]);
    expect([...ends]).toEqual(['0 left after 7-20-36,7-20-28']);
  });
});

test('a ring fits by colour or by animal, but no animal is no match; a rainbow ring takes any', () => {
  const ids = ['1-0-0', '1-8-0', '1-16-0'];
  const game = board(ids, [
    [1, 0],
    [1, 5],
    [2, 0],
    [3, 5],
  ]);
  // The start ring is colour 1 without an animal, so only 1-0-0 (1, 5) fits. Once that is on the
  // spoon, 1-16-0 (3, 5) fits by its animal.
  const fits = () => ids.map((id) => game.checkIdIsEliminate(id));
  expect(fits()).toEqual([true, false, false]);
  game.takeCard('1-0-0');
  expect(fits()).toEqual([false, false, true]);
  game.useDealCardProp();
  expect(fits()).toEqual([false, true, true]);
  expect(game.checkIsUseRandomProp()).toBe(false);
});

describe('a ring that comes free', () => {
  const ids = ['1-0-0', '1-4-8', '2-2-4', '2-20-0'];
  test.each([
    ["gets the spoon's animal while the spoon's colour is rarest; only one ring does", [1, 7], 50, [7, 4]],
    ["keeps its own animal when its stage's chance says so", [1, 7], 49, [3, 4]],
    ['keeps its own animal while another colour is rarer', [2, 7], 100, [3, 4]],
  ] as const)('%s', (_, cover, chance, animals) => {
    const game = board(ids, [[1, 1], [...cover], [1, 2], [2, 3], [3, 4]], chance);
    // This ring lies apart and goes first because a level's first take brings no help. The next
    // take is the one under test.
    take(game, '2-20-0');
    take(game, '2-2-4');
    expect(looks(game).map(([, animal]) => animal)).toEqual(animals);
  });

  test("helps for sure after a rainbow ring, and never at a level's first take", () => {
    const draws: [number, number][] = [
      [1, 1],
      [1, 7],
      [1, 2],
      [2, 3],
      [3, 4],
    ];
    const first = board(ids, draws);
    take(first, '2-2-4');
    expect(first.getCard('1-0-0')!.cardType).toBe(3);
    // With chance 0, only the `passWeightSure` that the rainbow ring sets can bring the help. It
    // changes the animal from 3 to 7 and leaves the colour at 2.
    const sure = board(ids, draws, 0);
    take(sure, '2-20-0');
    sure.useDealCardProp();
    take(sure, '2-2-4');
    expect(looks(sure)).toEqual([
      [2, 7],
      [3, 4],
    ]);
  });
});

test("the shuffle gives the spoon's colour to the free ring with most neighbours, and draws for the others", () => {
  const game = board(
    ['1-0-0', '1-8-0', '2-4-0', '2-30-0'],
    [
      [1, 1],
      [2, 2],
      [4, 3],
      [3, 4],
      [3, 5],
    ],
  );
  // Free rings come first, then those one deep. 2-4-0 touches two others and 2-30-0 none, so 2-4-0
  // and its neighbours turn to colour 1. 2-30-0 draws the second of the colours 1, 2, 4, 3.
  expect(game.useRandomProp().map(({ cardId }) => cardId)).toEqual(['2-4-0', '2-30-0', '1-0-0', '1-8-0']);
  expect(looks(game)).toEqual([
    [1, 2],
    [2, 3],
    [1, 4],
    [1, 5],
  ]);
});

test('rainbow rings are refilled once, and the one revive colours all rings that have a colour like the spoon', () => {
  const allowances = new Allowances();
  const game = board(
    ['1-0-0', '2-0-0', '3-0-0'],
    [
      [1, 1],
      [2, 2],
      [3, 3],
    ],
    0,
    allowances,
  );
  const dealThree = () => [1, 2, 3].map(() => game.useDealCardProp().cardId);
  // Two, not three: the lowest ring has no colour yet, so the revive passes over it.
  expect(game.useReviveProp()).toHaveLength(2);
  expect(looks(game)).toEqual([
    [1, 2],
    [1, 3],
    [0, 0],
  ]);
  expect(game.useReviveProp()).toBeUndefined();
  // An id is `most` minus `left`, which starts at the size of the refill, here 3, and not at 0.
  expect(dealThree()).toEqual(['Prop-3', 'Prop-4', 'Prop-5']);
  game.obtainDealProp();
  expect(allowances.getResidualCount(StackCardPropType.deal)).toBe(0);
  dealThree();
  // Six uses have reached the level's most, so this adds nothing.
  game.obtainDealProp();
  expect(game.checkIsUseProp(StackCardPropType.deal)).toBe(false);
});

test('an undo puts a scooped ring back, and no other', () => {
  const game = board(['1-0-0', '2-4-0'], [[1, 1]]);
  expect(game.useRevocationCard()).toBeUndefined();
  game.takeCard('2-4-0');
  expect(game.useRevocationCard()?.cardId).toBe('2-4-0');
  expect([game.checkIdIsShow('1-0-0'), game.getTakeCardCount(), game.getCardCollection()?.cardId]).toEqual([
    false,
    0,
    '0-0-0',
  ]);
});
