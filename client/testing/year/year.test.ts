import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { answers } from '#engine/testing';
import { playing } from '#testing';
import { timeOf } from '../../../server/frame/days';
import { differencesIn } from '../goods';
import { chores } from './chores';
import { clearsScreen, waits } from './time';

/** `npm run year` lives it all. */
const isWholeYear = process.env.npm_lifecycle_event === 'year';
const DAYS = isWholeYear ? 365 : 30;
/** After which days the player stays away, and how long. */
const absences: Record<number, number> = { 17: 8, 100: 31, 200: 8, 250: 31 };
/** In the nights after these the server restarts. */
const isRestart = (day: number): boolean => day % 13 === 0;

const faults: string[] = [];
let moment = '';
function note(fault: string): void {
  faults.push(`${moment}: ${fault}`);
  if (isWholeYear) console.log(faults.at(-1));
}

const data = mkdtempSync(join(tmpdir(), 'year-'));
afterAll(() => rmSync(data, { recursive: true }));
// The player comes back without a session after a month, and gets a new one.
const log = (line: string) => line.includes('Please log in again') || note(`The server says: ${line}`);
const game = await playing({ calendar: true, with: ['classic'], data, log });
vi.spyOn(console, 'error').mockImplementation((...words) => void note(`The client says: ${words.join(' ')}`));
vi.spyOn(console, 'warn').mockImplementation(() => {});

/** Lets the player do something, and look at all that comes of it. Then both sides must agree on what they have. */
async function does(day: number, what: string, act: () => Promise<unknown>): Promise<void> {
  moment = `day ${day}, ${what}`;
  let isDone = false;
  const end = act()
    .catch(({ stack }: Error) => note(`${stack}`))
    .finally(() => {
      isDone = true;
    });
  await Promise.race([end, answers()]);
  for (let seconds = 0; !isDone && seconds < 60; seconds++) await waits(1);
  if (!isDone) note('This never ends');
  await answers();
  await clearsScreen();
  differencesIn(game).forEach(note);
}

/** Lets time pass until ten on the next day. */
function passesNight(): void {
  const { clock } = game.server;
  const time = timeOf(clock.dayNumber + 1 + 10 / 24) - clock.now;
  game.machine.time += time;
  clock.advance(time);
}

test(`lives for ${DAYS} days`, { timeout: 3_600_000 }, async () => {
  for (let day = 1; day <= DAYS; day++) {
    const begun = performance.now();
    await does(day, 'the morning', async () => {
      await waits(10);
      await clearsScreen(2);
      await game.backToHall();
      await waits(3);
    });
    for (const [name, { when, does: act }] of Object.entries(chores))
      if (when?.(day) !== false) await does(day, name, () => act(day, game));
    if (isWholeYear && day % 10 === 0) {
      const size = statSync(join(data, 'store.jsonl')).size / 1e6;
      console.log(`day ${day}: ${Math.round(performance.now() - begun)} ms, ${size.toFixed(1)} MB`);
    }
    const away = absences[day] ?? 1;
    for (let night = 0; night < away; night++) passesNight();
    day += away - 1;
    if (isRestart(day)) await game.server.restart();
  }
  expect(faults).toEqual([]);
});
