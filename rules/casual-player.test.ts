/*
 * Plays levels with the simulated player, on a flat board and on stacks.
 */
import { expect, test } from 'vitest';
import { measureHardness, playOn } from './casual-player';
import { Game } from './game';
import { lettersOf, levelOf } from './testing';
import { XorShift } from './xor-shift';

test('a casual player completes triples first, and is lost where nobody can win without props', () => {
  const game = new Game([levelOf('ABCABCABC')], [1, 2, 3, 4]);
  expect(lettersOf(playOn(game, new XorShift()))).toMatch(/^(AAA|BBB|CCC){3}$/);
  // Each letter becomes a layer, so only one block is free and seven different types fill the
  // area.
  const tower = (letters: string) => levelOf(...letters);
  expect(measureHardness(tower('AAABBBCCC'))).toBe(0);
  expect(measureHardness(tower('ABCDEFGABCDEFGABCDEFG'))).toBe(1);
});
