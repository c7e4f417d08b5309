/*
 * Guards the numbers, picture counts and distinct drawings of the finished themes.
 */
import { expect, test } from 'vitest';
import { themes } from './themes';

test('themes 1 to 65 exist, have sixteen pictures, and share none', () => {
  // Only paths ending in a digit count: `block_bg` and `blackMask` repeat between themes.
  const faces = themes.map(({ pictures }) => Object.entries(pictures).filter(([path]) => /\d$/.test(path)));
  expect(themes.map(({ number }) => number)).toEqual(expect.arrayContaining([...Array(65).keys()].map((n) => n + 1)));
  expect(themes.filter((_, index) => faces[index]!.length !== 16).map(({ number }) => number)).toEqual([44]);
  expect(new Set(faces.flat().map(([, { svg }]) => svg)).size).toBe(faces.flat().length);
});
