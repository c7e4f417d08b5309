/*
 * Tries spread-out and wide spellings, and harmless text whose letters would match once joined.
 */
import { expect, test } from 'vitest';
import { hasRefusedWord } from './words';

test.each([
  ['出售外挂', true],
  ['加 微-信 123', true],
  ['你ＳＨＩＴ', true],
  ['This hit a mishit', false],
  ['今天也要加油', false],
])('"%s" is refused: %s', (text, isRefused) => {
  expect(hasRefusedWord(text)).toBe(isRefused);
});
