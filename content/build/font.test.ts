/*
 * Plays a newcomer's first visit, gathers the texts on the screen, and checks that the first two
 * parts of the font cover them. Texts that depend on the player or the day are added from their
 * tables, for one visit can't show them all.
 */
import { expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { areas } from '../../server/services/areas';
import { residentGuilds } from '../../server/services/guilds/resident-guilds';
import { items } from '../items/items';
import { texts } from '../tables/texts';
import { LATIN, signsBeyond, signsOfGame } from './font';

const game = await playing({ calendar: true, emptyMeadow: false });

test("the hall's font has every letter that newcomers can read on their first visit", async () => {
  await game.sees('参与咪波咪波拉力赛，丰厚奖励等你拿');
  // Read before the tap, for closing the dialog changes what is on the screen.
  const read = game.texts();
  await game.taps('dialog-race-car-welcome/panel/close');
  await game.sees('连续登录奖励');
  await pass(1);
  read.push(...game.texts());
  // Newcomers may live in any province, any of ten guilds may lead, and on some days they get coins.
  const provinces = [...areas().values()].map(({ province }) => province);
  const guilds = [...residentGuilds().values()].slice(0, 10).map(({ name }) => name);
  const coins = items.find(({ id }) => id === ItemId.PlanetCoin)!.desc;
  // A sign that only `later` has counts as missing.
  const { first, hall } = await signsOfGame('', texts.zh!);
  const missing = signsBeyond(LATIN + first + hall, [...read, ...provinces, ...guilds, coins].join(''));
  expect(missing, 'Let HALL or TOLD in content/build/font.ts have them').toBe('');
});
