import { vi } from 'vitest';
import { answers, clearStage } from '#engine/testing';
import { timeOf } from '../../../server/frame/days';
import { differencesIn } from '../goods';
import { type RunningGame, startGame } from '../running-game';
import { chores } from './chores';
import { clearsScreen, waits } from './time';

/** What one run of the game leaves to the next. */
export interface Traces {
  /** The folder of the server's data. */
  data: string;
  day: number;
  /** What the device has stored. Some of it names the server's address, so the next run needs the same `port`. */
  saved?: ReadonlyMap<string, string>;
  port?: number;
}

/** Days after which the player stays away, and for how many days. */
const absences: Record<number, number> = { 17: 8, 100: 31, 200: 8, 250: 31 };
/** Whether the server restarts in the night after this day. */
const isRestart = (day: number): boolean => day % 13 === 0;

/** Starts the game, and plays it day after day while `wants` says so. Tells `note` everything that goes wrong. */
export async function lives(
  { data, day, saved, port }: Traces,
  wants: (day: number) => boolean,
  note: (fault: string) => void,
): Promise<Traces> {
  let moment = `day ${day}, the start`;
  const notes = (fault: string): void => note(`${moment}: ${fault}`);
  // After a month away the player's session is over, and the game gets a new one.
  const log = (line: string) => line.includes('Please log in again') || notes(`The server says: ${line}`);
  vi.spyOn(console, 'error').mockImplementation((...words) => notes(`The client says: ${words.join(' ')}`));
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const game = await startGame({ calendar: true, with: ['classic'], day, data, saved, port, log });

  while (wants(day)) {
    moment = `day ${day}, the morning`;
    await does(game, () => wakes(game), notes);
    for (const [name, { when, does: act }] of Object.entries(chores)) {
      if (when?.(day) === false) continue;
      moment = `day ${day}, ${name}`;
      await does(game, () => act(day, game), notes);
    }
    const away = absences[day] ?? 1;
    for (let night = 0; night < away; night++) passesNight(game);
    day += away;
    if (isRestart(day - 1)) await game.server.restart();
  }
  clearStage();
  await answers();
  await game.server.close();
  const { storage, origin } = game.machine;
  const kept = storage.keys().map((key) => [key, storage.get(key)!] as const);
  return { data, day, saved: new Map(kept), port: Number(new URL(origin).port) };
}

/** The hall was open at midnight. The player closes what has popped up, and enters the hall anew. */
async function wakes(game: RunningGame): Promise<void> {
  await waits(10);
  await clearsScreen(2);
  await game.backToHall();
  await waits(3);
}

/** Lets the player do something, and see what comes of it. Then game and server must agree on what the player owns. */
async function does(game: RunningGame, act: () => Promise<unknown>, note: (fault: string) => void): Promise<void> {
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
function passesNight({ server, machine }: RunningGame): void {
  const time = timeOf(server.clock.dayNumber + 1 + 10 / 24) - server.clock.now;
  machine.time += time;
  server.clock.advance(time);
}
