/*
 * Makes the first two reads of the award table fail and checks that a single `loadCfg` still
 * brings its rows.
 */
import { expect, test, vi } from 'vitest';
import { until } from '#engine/testing';
import { playing } from '#testing';
import { WorldTables } from './world-tables';

const { machine } = await playing();

test('a table that fails to load twice still reaches the map', async () => {
  // Taken before the spy replaces it, so that the mock can pass reads on without calling itself.
  const { read } = machine;
  let lost = 0;
  const reading = vi.spyOn(machine, 'read').mockImplementation((file) => {
    if (!/gd_award_data/.test(file) || lost === 2) return read(file);
    lost++;
    return Promise.reject(new Error('lost'));
  });
  const tables = new WorldTables();
  void tables.loadCfg();
  await until(() => tables.getAwardCfg(30001) !== undefined);
  reading.mockRestore();
  expect(lost).toBe(2);
});
