/*
 * Runs small helpers for numbers, texts, records and nodes through one table of calls and expected
 * answers. Two helpers need more than a row: the random one is judged by its distribution, and the
 * one for pictures needs a canvas from the headless machine.
 */
import { expect, test } from 'vitest';
import { Node } from '#engine';
import { headless } from '#engine/testing';
import { base64_encode } from './encodings';
import { getWorldScale } from './nodes';
import { fixNumber, fixValue, getGrid, inRect, isInt, lerpAngle, repeat, unsignInt } from './numbers';
import { randomNum, rndArray } from './random';
import { arrayRemoveEqu, countArray, getAverage, getKey, isType, parseToObject, toArray } from './records';
import { getMiboAnimationName } from './spine-action-config';
import { extractBrackets, fixLength, formatNumber, getByteLen, hasEmoji, simpleSplit } from './text/str-utils';
import { getRemainingDays } from './text/time-texts';
import { getPointAlpha, getQueryString } from './web';

const machine = headless();

/**
 * Each call is wrapped in a function, so that it runs inside its own test and an error fails that
 * row alone. Some rows fix less obvious rules. From 350 to 10 the angle takes the short way of
 * +20, a quarter of which gives 355; a factor of 2 stops at the target, given as -10 and not as
 * 350. The byte length counts 咪 as two and é as one, unlike UTF-8. 90,061 seconds are 1501 full
 * minutes, 25 full hours or 1 full day.
 */
const cases: [() => unknown, unknown][] = [
  [() => repeat(-30, 360), 330],
  [() => lerpAngle(350, 10, 0.25), 355],
  [() => lerpAngle(10, 350, 2), -10],
  [() => fixNumber(1.237, 2, 'floor'), 1.23],
  [() => [fixValue(7.6, undefined, 5), fixValue(0.2, 1), fixValue(2.5)], [5, 1, 3]],
  [() => [unsignInt(-3), unsignInt(1.2, 'ceil')], [0, 2]],
  [() => [isInt(3, 0, 3), isInt(4, 0, 3), isInt(1.5)], [true, false, false]],
  [() => [inRect(4, 2, 1, 1, 3, 1), inRect(4, 3, 1, 1, 3, 1)], [true, false]],
  [() => getGrid(3, 2, 10, 20)[4], { x: 10, y: 20 }],
  [() => formatNumber(1234567.891, true, 2), '1,234,567.89'],
  [() => formatNumber(-123456.12345), '-123,456.12345'],
  [
    () => [fixLength(7, 3), fixLength(12345, 3), fixLength(12345, 3, 1), fixLength(7, 3, 1, '_')],
    ['007', '345', '123', '7__'],
  ],
  [() => [simpleSplit('a=b=c', '='), simpleSplit('a', '=')].flat(), ['a', 'b=c', 'a', '']],
  [() => extractBrackets('{a}{} {{b}c}'), ['a', 'b']],
  [() => getByteLen('a咪é'), 4],
  [() => ['a😀', 'b😀', 'c'].map(hasEmoji), [true, true, false]],
  [() => ['a', 'ab', 'abc'].map(base64_encode), ['YQ==', 'YWI=', 'YWJj']],
  [() => [1, 2, 3, 4, 5].map((unit) => getRemainingDays(90_061, unit)), [90_061, 1501, 25, 1, 0]],
  [() => [isType([], 'array'), isType(null, 'object')], [true, false]],
  [() => arrayRemoveEqu([2, 1, '2', 1]), [2, 1]],
  [() => [countArray([1, '1', 2], 1), countArray([1, '1', 2], 1, true)], [2, 1]],
  [() => getKey({ a: 1, b: 2 }, '2'), 'b'],
  [() => toArray({ a: [1], b: 2 }, true), ['a', [1], 'b', 2]],
  [() => getAverage({ a: 1, b: 2 }), 1.5],
  [() => [parseToObject({ a: { b: 1 } }, 'a.b'), parseToObject({ a: { b: 1 } }, 'a/b', 0, '/')], [1, 0]],
  [() => rndArray([1, 2, 3]).sort(), [1, 2, 3]],
  [() => ['ROOM', 'none'].map((name) => getQueryString(name, '?a=1&room=%E5%92%AA')), ['咪', undefined]],
  [() => [25, 26, 40, 41].map(getMiboAnimationName), ['0Idle1', 'Jewelry/2Bath', 'Kart/1Racing1', undefined]],
  [() => getWorldScale(new Node({ scale: 2 }).addChild(new Node({ scale: 3 }))), 6],
];

test.each(cases)('%s', (make, expected) => expect(make()).toEqual(expected));

test('the ends of a rounded range come half as often', () => {
  // Rounding gives 1 the whole stretch from 0.5 to 1.5, but 0 and 2 just half a unit each, hence a
  // share of 0.5 instead of a third. The check allows 0.05 either way, about ten standard
  // deviations for 10,000 draws, so chance practically never fails it.
  const middles = Array.from({ length: 10_000 }, () => randomNum(0, 2)).filter((drawn) => drawn === 1);
  expect(middles.length / 10_000).toBeCloseTo(0.5, 1);
});

test('tells where a picture is solid', () => {
  const picture = machine.createCanvas(4, 4);
  // One opaque pixel at x 2, y 1. Asking for (1, 2) as well would reveal swapped coordinates.
  picture.getContext('2d')!.fillRect(2, 1, 1, 1);
  expect([getPointAlpha(picture, 2, 1), getPointAlpha(picture, 1, 2)]).toEqual([255, 0]);
});
