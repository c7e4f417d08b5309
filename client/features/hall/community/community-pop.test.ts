/*
 * Gives only Discord an address and then taps two buttons, so the list of opened pages shows both
 * that Twitter's tap was ignored and that Discord's worked.
 */
import { expect, test } from 'vitest';
import { release } from '#core/environment/release';
import { ResConfig } from '#core/res-config';
import { playing } from '#testing';

const { machine, open, taps } = await playing();

test('a button opens the page that the release names for its service, and without one does nothing', async () => {
  release.community.Discord = 'https://example.com/talk';
  await open(ResConfig.communityPop);
  await taps('Twitter');
  await taps('Discord');
  expect(machine.opened).toEqual(['https://example.com/talk']);
});
