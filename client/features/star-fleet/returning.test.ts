/*
 * Checks that the race's entrance in the main scene stays hidden from a returning player on the
 * first entry and appears after the second. The join call fails three times first, so the test
 * waits until the player is known to be returning before it reads any counts.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { pass, until } from '#engine/testing';
import { EActSceneType, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { playing } from '#testing';
import { Returning } from '../returning/returning.api';

await playing({
  activities: ['star-fleet'],
  with: ['returning'],
  furnished: false,
  // The hall opens before the server has told that the player has just come back.
  before: (server) => server.failures.set({ '/mibo/v1/game/join_game': { status: 502, times: 3 } }),
});

test('players who have just come back find the entrance from their second visit to the hall on', async () => {
  await until(() => expect(use(Returning)!.isReturnPlayer).toBe(true));
  const { MainScene } = EActSceneType;
  const master = ActMaster.instance;
  const act = master.getSceneActList(MainScene).find(({ actType }) => actType === EActType.StarFleetRankRace)!;
  expect([master.getSceneEnterCount(MainScene), act.updateEntranceVisibility(MainScene)]).toEqual([1, false]);
  // The second entry lifts the count from 1 to 2, and the pause gives the work it starts time to
  // run before the check.
  master.onEnterScene(MainScene);
  await pass(1);
  expect(act.getActEntranceVisible()).toBe(true);
});
