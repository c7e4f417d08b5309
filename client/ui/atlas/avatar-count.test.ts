/*
 * Checks that faces loaded on one day are reported once, by the first face of the next day. The
 * sender of `reports` is replaced to collect the counts, and the machine's clock is moved by hand.
 */
import { expect, test } from 'vitest';
import { initTA, reports } from '#core/analytics/analytics';
import type { Report } from '#core/analytics/report-queue';
import { setBaseConfig } from '#core/switches/base-config';
import { headless, run } from '#engine/testing';
import { MINUTE } from '#schema/times';
import { cacheLoadTimes } from './avatar-count';

const machine = headless();

test("the makers hear once of a day's count, when the next day has begun", () => {
  const counts: unknown[] = [];
  reports.post = async (batch: Report[]) => {
    counts.push(...batch.filter(({ name }) => name === 'avatar_load').map(({ properties }) => properties?.count));
  };
  initTA();
  setBaseConfig({ report: { beta: 1 } });
  machine.time = Date.parse('2025-03-07T23:59');
  for (let i = 0; i < 3; i++) cacheLoadTimes();
  // From 23:59 to 00:01. The first face after this reports 3 and begins a new count, which the
  // second only raises.
  machine.time += 2 * MINUTE;
  for (let i = 0; i < 2; i++) cacheLoadTimes();
  run(2);
  expect(counts).toEqual([3]);
});
