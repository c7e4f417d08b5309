import { expect, test } from 'vitest';
import { answers, until } from '#engine/testing';
import { playing } from '#testing';
import { PlanetDataMgr } from './planet-data-mgr';

await playing({ with: ['guild-member'] });
test('a member gets a snapshot and moves', async () => {
  const m = PlanetDataMgr.instance;
  await m.initNetFromPlanet();
  await until(() => m.infoInitFinish);
  expect(m.getPlanetInfo().members).toHaveLength(12);
  m.reqMove(4);
  await answers();
  expect(m.getPlanetOwnInfo()!.tableId).toBe(4);
});
