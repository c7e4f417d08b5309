/*
 * Checks that saved data is wiped only when one known version of the server's data gives way to
 * another.
 */
import { expect, test } from 'vitest';
import { headless } from '#engine/testing';
import { getItem, setItem } from './items';
import { getUserData, isLogin, saveUserData } from './save';
import { setDataVersion } from './versions';

const { storage } = headless();

test.each([
  ['the first version', [], '7', true],
  ['the same again', ['7'], '7', true],
  ['no answer', ['7'], '', true],
  ['another version', ['7'], '8', false],
])('%s', (_, before, version, stays) => {
  for (const key of storage.keys()) storage.remove(key);
  before.forEach(setDataVersion);
  saveUserData({ ...getUserData(), userID: '42', token: 'secret' });
  setItem('gift', 1);
  setDataVersion(version);
  expect([isLogin(), getItem('gift')]).toEqual(stays ? [true, 1] : [false, null]);
  // An empty answer returns before anything is stored, so the '7' from `before` must still be
  // there.
  expect(getItem('DataVersion')).toBe(version || '7');
});
