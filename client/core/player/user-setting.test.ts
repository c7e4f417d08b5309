/*
 * Checks the settings and the review prompt against an in-memory server put in as
 * `settings.keeper`. The assignment has to come before the first read, since the default keeper
 * has no answer to give. The tests share one server object, one settings record and one headless
 * machine, so what a test writes or switches stays in place for those after it.
 */
import { expect, test, vi } from 'vitest';
import { headless } from '#engine/testing';
import { setItem } from '../save/items';
import { STORAGEKEY } from '../save/storage-key';
import { ReviewPrompt } from './review';
import {
  getTtMiniPaySelected,
  getUserSetting,
  isUniversalMaskTrue,
  SetupKey,
  setSetup,
  settings,
  setUniversalMaskValue,
  setUserSetting,
  UniversalMaskE,
  userSetting,
} from './user-setting';

const machine = headless();
const server = { setup: SetupKey.Music, universal_mask: 2 ** 40, has_request_review: 0 };
settings.keeper = {
  read: async () => ({ ...server }),
  // `Object.assign` returns the server object itself, which is truthy, so a write always counts as
  // taken.
  write: async (key, value) => Boolean(Object.assign(server, { [key]: value })),
  later() {},
};

test('flags are set and cleared among those that other clients know', async () => {
  await getUserSetting();
  const { StackCardGuild, StackCardPropGuild } = UniversalMaskE;
  await setUniversalMaskValue(StackCardGuild, true);
  expect([StackCardGuild, StackCardGuild | StackCardPropGuild].map(isUniversalMaskTrue)).toEqual([true, false]);
  // 2 ** 40 lies above the low 32 bits: its high word, 256, has to come through unchanged while 32
  // is added below.
  expect(server.universal_mask).toBe(2 ** 40 + StackCardGuild);
  await setSetup(SetupKey.Sound, true);
  await setSetup(SetupKey.Music, false);
  expect([server.setup, userSetting.setup]).toEqual([SetupKey.Sound, SetupKey.Sound]);
});

test('players who came to Douyin by an ad pay in place of watching videos, until they choose', async () => {
  expect(getTtMiniPaySelected()).toBe(2);
  machine.host = 'douyin';
  expect(getTtMiniPaySelected()).toBe(0);
  setItem(STORAGEKEY.TtAdUser, 1);
  expect(getTtMiniPaySelected()).toBe(1);
  await setUserSetting('tt_mini_pay_selected', 2);
  expect(getTtMiniPaySelected()).toBe(2);
});

test('players are asked for a review once, after a new costume', async () => {
  const prompt = new ReviewPrompt();
  prompt.askHost = vi.fn(async () => true);
  await prompt.tryRequestReview();
  expect(prompt.askHost).not.toHaveBeenCalled();
  for (let costumes = 0; costumes < 2; costumes++) {
    prompt.signNeedRequestReview();
    await prompt.tryRequestReview();
  }
  expect(prompt.askHost).toHaveBeenCalledOnce();
  expect(server.has_request_review).toBe(1);
});
