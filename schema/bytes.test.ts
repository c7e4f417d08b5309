/*
 * Compares `utf8Of` with the platform's `TextEncoder` where the byte count changes.
 */
import { expect, test } from 'vitest';
import { utf8Of } from './bytes';

test.each(['', 'a\u007f\u0080é\u07ff\u0800咪\uffff🐣', 'half \ud83d of one'])('%j has its standard bytes', (text) => {
  expect([...utf8Of(text)]).toEqual([...new TextEncoder().encode(text)]);
});
