import { expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { EActSceneType, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { playing } from '#testing';

await playing({ activities: ['star-fleet'], with: ['returning'], furnished: false });

test('who has just come back finds the entrance from their second hall on', async () => {
  const { MainScene } = EActSceneType;
  const master = ActMaster.instance;
  const act = master.getSceneActList(MainScene).find(({ actType }) => actType === EActType.StarFleetRankRace)!;
  expect([master.getSceneEnterCount(MainScene), act.updateEntranceVisibility(MainScene)]).toEqual([1, false]);
  master.onEnterScene(MainScene);
  await pass(1);
  expect(act.getActEntranceVisible()).toBe(true);
});
