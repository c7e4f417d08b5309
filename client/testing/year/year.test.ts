import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { HOUR } from '#schema/times';
import type { Traces } from './life';

/** `npm run year` lives the whole year, and `npm test` a month of it. */
const isWholeYear = process.env.npm_lifecycle_event === 'year';
const DAYS = isWholeYear ? 365 : 30;
/** After this many days the player starts the game anew, with nothing but what the device has stored. */
const RUN = isWholeYear ? 40 : 16;

const data = mkdtempSync(join(tmpdir(), 'year-'));
afterAll(() => rmSync(data, { recursive: true }));

test(`lives for ${DAYS} days`, { timeout: HOUR }, async () => {
  const faults: string[] = [];
  const note = (fault: string): void => {
    faults.push(fault);
    if (isWholeYear) console.log(fault);
  };
  let traces: Traces = { data, day: 1 };
  while (traces.day <= DAYS) {
    const [begun, first] = [performance.now(), traces.day];
    vi.resetModules();
    const { lives } = await import('./life');
    traces = await lives(traces, (day) => day <= DAYS && day < first + RUN, note);
    if (isWholeYear) {
      const size = statSync(join(data, 'store.jsonl')).size / 1e6;
      const seconds = Math.round((performance.now() - begun) / 1000);
      console.log(`day ${first} to ${traces.day - 1}: ${seconds} s, ${size.toFixed(1)} MB`);
    }
  }
  expect(faults).toEqual([]);
});
