/*
 * Checks the two dialogs about the terms. The first test moves the clock by hand and counts the
 * blocks on the page between two ticks of `PrivacyUserPop`; the second replaces the end of the
 * game with a spy and refuses in two apps.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { scenes } from '#engine';
import { run } from '#engine/testing';
import { playIn } from '#host/testing';
import { playing } from '#testing';
import { PrivacyUserPop } from './privacy-user-pop';
import { terms } from './texts';

const { open, shown, taps, texts, isSeen } = await playing({ hall: false });

// Blocks come on every third tick. `privacy` starts its count at 1, so its second block comes
// after two ticks and the later ones after three; `user` starts at 0 and waits three ticks each
// time.
test.each([
  ['user', [1, 1, 1, 2, 2, 2, 3]],
  ['privacy', [1, 1, 2, 2, 2, 3, 3]],
] as const)('the text "%s" appears block by block, with dots until it is complete', async (type, counts) => {
  // The advice on age is one joined block whose dots go at once, hence a single child. The second
  // `init` must clear it away.
  await open(ResConfig.privacyUserPop, { type: 'age' });
  const dialog = shown(PrivacyUserPop);
  const { content } = dialog.page;
  expect(content.children).toHaveLength(1);
  dialog.init({ type });
  // Half a tick, so that each check falls safely between two ticks.
  run(0.05);
  for (const count of counts) {
    // The dots are the last child and don't count as a block.
    expect(content.children.length - 1).toBe(count);
    expect(texts(content.children.at(-1))).toEqual([expect.stringMatching(/^\.{1,6}$/)]);
    run(0.1);
  }
  // Enough for the longest text: the eighth block of `privacy` comes 20 ticks, or 2 seconds, after
  // the first.
  run(3);
  // The extra one is the section from `contact`; the dots are gone by now.
  expect(content.children).toHaveLength(terms[type].sections.length + 1);
  await taps('关闭');
  expect(dialog.isValid).toBe(false);
});

test.each([
  [Platform.ks, 0],
  [Platform.qq, 1],
])('refusing the terms in app %i ends the game %i times', async (platform, times) => {
  const end = vi.spyOn(scenes, 'end').mockReturnValue();
  await open(ResConfig.userAgreementPop);
  playIn(platform);
  await taps('拒 绝');
  // 同 意 stays visible in both apps, because a refusal never closes the dialog itself.
  expect([end.mock.calls.length, isSeen('同 意')]).toEqual([times, true]);
  end.mockRestore();
});
