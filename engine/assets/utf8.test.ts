/*
 * Holds `decodeByHand` to the results of `TextDecoder`.
 */
import { expect, test } from 'vitest';
import { decodeByHand } from './utf8';

// The first text has 15,000 UTF-16 units, so it spans several batches of 4096.
test.each([
  ['all lengths of signs', Buffer.from('aé咪🐣'.repeat(3000))],
  ['a mark in front', Buffer.from('\ufeff{}')],
  ['a cut sign', Buffer.from([0x61, 0xe5, 0x92, 0x62, 0xe5])],
  ['stray bytes', Buffer.from([0x80, 0x61, 0xff])],
])('a text with %s is read as browsers read it', (_, bytes) => {
  expect(decodeByHand(bytes)).toBe(new TextDecoder().decode(bytes));
});
