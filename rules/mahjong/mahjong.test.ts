/*
 * Checks the hand rules on bare lists of kinds, then plays games move by move through
 * `MahjongGame`. Walls from `riggedWall` fix who holds what, so that a test knows who can claim;
 * shuffled ones leave the choices to `chooseDiscard`. A turn is a discard, then the claims on it,
 * then `closeClaims`, without which no seat can go on.
 */
import { describe, expect, test } from 'vitest';
import { shuffle } from '../random-util';
import { XorShift } from '../xor-shift';
import { chooseDiscard } from './auto-play';
import { MahjongGame } from './game';
import { claimOn, judgeIsHu, sorted, takeOutTriples } from './hand';
import { riggedWall, waitingHand } from './testing';
import { allTiles } from './tiles';

describe('a hand', () => {
  // Triples are counted by kind: six equal tiles make two, but four and two leave 1, 2, 2 over,
  // although six divides by three.
  test.each([
    [[2, 1, 2, 1, 1, 2], true],
    [[4, 4, 4, 4, 4, 4], true],
    [[1, 2, 3], false],
    [[1, 1, 1, 2, 2], false],
    [[1, 1, 1, 1, 2, 2], false],
  ])('%j wins: %s', (hand, wins) => expect(judgeIsHu(hand)).toBe(wins));

  // Tiles inside a triple can't claim: of five 7s two are left to take the discard, of three 7s
  // none.
  test.each([
    [[7, 7, 1, 2, 3], 'peng'],
    [[7, 7, 1, 1, 1], 'hu'],
    [[7, 7, 7, 1, 2], undefined],
    [[7, 7, 7, 7, 7, 1, 2, 3], 'peng'],
    [[7, 1], undefined],
  ])('%j answers a discarded 7 with %s', (hand, claim) => expect(claimOn(hand, 7)).toBe(claim));

  // In sorted order the third 1 turns the loose pair into a triple, and the fourth starts anew as
  // a loose tile.
  test('keeps the fourth of a kind beside its triples', () => {
    expect(takeOutTriples([5, 1, 2, 1, 2, 1, 2, 1])).toEqual({ triples: [1, 2], loose: [1, 5] });
  });
});

describe('a discard', () => {
  /** South has drawn a 16 and thrown it. */
  function thrown(...hands: number[][]): MahjongGame {
    // Seat 1 starts, so the one rigged draw reaches it as its fifteenth tile.
    const game = new MahjongGame(riggedWall(hands, [16]), 1);
    game.discard(1, 16);
    return game;
  }

  test('goes to the nearest seat that asked for it, which plays on without a draw', () => {
    const game = thrown([16, 16], [], [16, 16], [16, 16]);
    expect(game.claimants).toEqual([2, 3, 0]);
    // Seat 0 calls first, but seat 3 comes sooner after seat 1. Seat 2 would come sooner still,
    // but doesn't ask.
    game.claim(0, 'peng');
    game.claim(3, 'peng');
    game.closeClaims();
    expect(game).toMatchObject({ step: 'Peng', inTurn: 3 });
    expect(game.seenFrom(3).sides[3]).toMatchObject({ pengBlocks: [16], handBlocksAmount: 12 });
    expect(game.table.seat(1).discard).toEqual([]);

    // Seat 0's losing peng must be forgotten by now: if kept, it would take this discard, and the
    // step would be `Peng`.
    game.discard(3, game.table.seat(3).hand[0]!);
    game.closeClaims();
    expect(game).toMatchObject({ step: 'Draw', inTurn: 0 });
  });

  test('wins for all who call hu, before any peng', () => {
    const game = thrown(waitingHand(1, 2, 3, 4, 16), [], [16, 16], waitingHand(5, 6, 7, 8, 16));
    // The order of the calls doesn't matter: winners are listed by turn after the discarder.
    for (const pos of [2, 0, 3]) game.claim(pos, game.claimOf(pos)!);
    game.closeClaims();
    expect(game.outcome).toEqual({ winners: [3, 0], discarder: 1 });
    // The winning 16 is added for the result alone, so its pair isn't listed as a concealed
    // triple.
    expect(game.finishOf(0)).toMatchObject({
      handBlocks: [...waitingHand(1, 2, 3, 4, 16), 16],
      pengBlocks: [-1, -2, -3, -4],
    });
    expect(game.finishOf(1).discardBlocks).toEqual([]);
  });

  test('is safe from moves out of turn and false claims', () => {
    const game = thrown(waitingHand(1, 2, 3, 4, 16), [], [16, 16], [16, 1]);
    // `seenFrom` copies the lists, so later moves can't alter this snapshot.
    const before = game.seenFrom(2);
    const refused = [game.discard(1, game.table.seat(1).hand[0]!), game.discard(2, 16), game.claim(1, 'hu')];
    refused.push(game.claim(0, 'peng'), game.claim(2, 'hu'), game.claim(3, 'peng'));
    expect(refused).not.toContain(true);
    expect(game.seenFrom(2)).toEqual(before);

    // The sight doesn't show noted claims. That seat 2 simply draws proves that no refused one was
    // kept.
    game.closeClaims();
    expect(game).toMatchObject({ step: 'Draw', inTurn: 2 });
    expect([game.discard(2, 0 as never), game.claim(0, 'hu'), game.closeClaims()]).not.toContain(true);
  });
});

test('a self-drawn win ends the game at once', () => {
  const game = new MahjongGame(riggedWall([waitingHand(1, 2, 3, 4, 5)], [5]), 0);
  expect(game.claim(0, 'hu')).toBe(true);
  expect(game.outcome).toEqual({ winners: [0] });
  expect(game.discard(0, 5)).toBe(false);
});

test('the game is drawn when nobody takes the last discard', () => {
  const game = new MahjongGame(allTiles(), 0);
  let discards = 0;
  for (; !game.outcome; discards++) {
    game.discard(game.pos, game.table.seat(game.pos).hand[0]!);
    game.closeClaims();
  }
  // Of 112 tiles 56 are dealt. Without claims each of the others is drawn once and followed by one
  // discard.
  expect([game.outcome, discards]).toEqual([{ winners: [] }, 56]);
});

test('residents keep their triples, lose no tile, and mostly find a winner in about 40 discards', () => {
  const dice = new XorShift();
  const games = 200;
  let [discards, drawn] = [0, 0];
  for (let round = 0; round < games; round++) {
    const game = new MahjongGame(shuffle(allTiles(), dice), round % 4);
    // `claim` both asks and acts: it ends the game if the drawn tile wins, else it changes
    // nothing.
    while (!game.outcome && !game.claim(game.pos, 'hu')) {
      const { hand } = game.table.seat(game.pos);
      const { triples } = takeOutTriples(hand);
      game.discard(
        game.pos,
        chooseDiscard(game.seenFrom(game.pos), () => dice.random()),
      );
      // `hand` is the table's own list and has already lost the discard, while `triples` was taken
      // before.
      expect(takeOutTriples(hand).triples).toEqual(triples);
      discards++;
      for (const pos of game.claimants) game.claim(pos, game.claimOf(pos)!);
      game.closeClaims();
    }
    expect(sorted(game.table.tiles)).toEqual(allTiles());
    if (!game.outcome?.winners.length) drawn++;
  }
  expect(Math.abs(discards / games - 40)).toBeLessThan(10);
  expect(drawn / games).toBeLessThan(0.15);
});
