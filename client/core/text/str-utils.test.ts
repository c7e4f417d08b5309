/*
 * Checks the text helpers at their edges: values that look like patterns, emoji of several code
 * units, and nested replies.
 */
import { expect, test } from 'vitest';
import { convertKeysToCamelCase, cutText, filterEmoji, formatSize, formatStr, formatStrMail } from './str-utils';

test('puts values into a text as they are', () => {
  // As a plain replacement string, `$&` would insert the matched place. `{2}` has no value and
  // stays.
  expect(formatStr('{0}-{1}-{0} {2}', '$&', 5)).toBe('$&-5-$& {2}');
  expect(formatStrMail('{name}: {rank}', { name: '小明', rank: 3 })).toBe('小明: 3');
});

// Room may be overdrawn by the last sign: `a` leaves 1.5 of 2, `一` 0.5, and `二` still fits.
test.each([
  ['abcdefghijklmnop', 7, 'abcdefghijklmn'],
  ['一二三四五六七八九十', 7, '一二三四五六七'],
  ['a一二', 2, 'a一二'],
  ['ab😀😀😀', 2, 'ab😀'],
  ['一👍🏽二', 2, '一👍🏽'],
])('cuts %s to a width of %i', (text, width, expected) => {
  expect(formatSize(text, width)).toBe(expected);
});

// The thumb with its skin tone has 4 units: 5 + 4 is over 8, so all of it goes.
test.each([
  ['一二三四五六七八九', '一二三四五六七八'],
  ['一二三四五六😀七', '一二三四五六😀'],
  ['一二三四五👍🏽', '一二三四五'],
  ['一二三👨‍👩‍👧', '一二三'],
  ['一二三四五六🇨🇭', '一二三四五六'],
])('%s is cut to %s', (text, kept) => expect(cutText(text, 8)).toBe(kept));

test.each([
  [' 你好😀世界 ', '你好[表情]世界'],
  ['👍|☀️|5️⃣|©', '[表情]|[表情]|[表情]|[表情]'],
  ['👨‍👩‍👧‍👦|👍🏽|🇨🇳|🏳️‍🌈|❤️‍🔥|😀😀', '[表情]|[表情]|[表情]|[表情]|[表情]|[表情][表情]'],
  ['100% #1 * 「好」', '100% #1 * 「好」'],
])('covers the emoji of %s', (text, expected) => {
  expect(filterEmoji(text)).toBe(expected);
});

test('renames the fields of a reply, deep inside too', () => {
  expect(convertKeysToCamelCase({ err_code: 0, map_md5: [{ item_id: 1 }, null] })).toEqual({
    errCode: 0,
    mapMd5: [{ itemId: 1 }, null],
  });
});
