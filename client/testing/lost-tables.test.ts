/*
 * Checks that views which need a data table still show its content when loading it fails or hangs.
 * The cases share one running game with a furnished guild, disturb the files whose path matches a
 * pattern, and then look for a text on the screen.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Json } from '#engine';
import { pass } from '#engine/testing';
import { DINNER_PRIZES } from '#schema/dinner';
import { playing } from '#testing';
import { PersonalInfo } from '../features/personal-info/personal-info.api';
import { popRes } from '../features/race-car/race-car-res';
import { hangFiles, loseFiles } from './hold-files';

const game = await playing({ activities: ['race-car'], day: 23, furnished: true });
const { uid, server, open, sees, taps, isSeen } = game;

/**
 * Looks for a guild of exactly twenty members, since the expected text is “(20/20)”. Without such
 * a guild the lookup throws.
 */
const visits = () =>
  use(PersonalInfo)!.visitPlanet(server.guilds.all().find(({ members }) => members.length === 20)!.id);

test.each<[string, { table: RegExp; opens(): Promise<unknown>; text: string }]>([
  ['a visited guild', { table: /planet_level/, opens: async () => void visits(), text: '(20/20)' }],
  ['a title', { table: /badge/, opens: () => open(ResConfig.personalPop, { uid }), text: '咪波咪波熟手' }],
  ["the maker's games", { table: /guide_act/, opens: () => open(ResConfig.veltraOtherGame), text: '1 / 2' }],
  ['missions', { table: /racecar_mission/, opens: () => open(popRes.taskPop), text: 'Zandor通关' }],
  ['prizes', { table: /dinner_prize/, opens: () => open(ResConfig.preNewYearRule), text: '云朵旅行社颈枕' }],
])('an open view gets %s after all, though both tries for the table failed', async (_, { table, opens, text }) => {
  loseFiles(table);
  await opens();
  await sees(text);
});

test('a table that hung is there as soon as the line is back and the player opens its view again', async () => {
  // The table goes first, so that the view can't be served from a copy loaded earlier.
  assets.find(DINNER_PRIZES, Json)!.destroy();
  const mendLine = hangFiles(/dinner_prize/);
  await open(ResConfig.preNewYearRule);
  await pass(12);
  await taps('preNewYear-rule/panel/close');
  mendLine();
  await open(ResConfig.preNewYearRule);
  // `isSeen` looks just once, while `sees` would wait, so the text must be there when `open`
  // returns.
  expect(isSeen('云朵旅行社颈枕')).toBe(true);
});
