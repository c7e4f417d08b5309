/*
 * Sends one finger through the rooms of a single running game and compares what the hall uses
 * before and after. A visit taps its way in, collects the paths of the buttons there and goes
 * home, and those paths serve as doors for further visits. The first reading comes after a few
 * warm-up visits, so that things made once and kept don't count as growth.
 */
import { expect, test, vi } from 'vitest';
import { Page, timers } from '#engine';
import { stage } from '#engine/testing';
import { XorShift } from '#rules/xor-shift';
import { MINUTE } from '#schema/times';
import { playing } from '#testing';
import { listeners } from '../listeners';
import { lets, WildFinger } from './finger';

/**
 * The spy must stand before the game starts, or pages that are taken up during the start would be
 * missing from the sum.
 */
const uses = vi.spyOn(Page.prototype, 'addRef');
const game = await playing({
  furnished: true,
  with: [
    ...'guild-chief blessing cards dinner dragon-boat fennix-free invite linked-game mahjong race-car-driver'.split(
      ' ',
    ),
    ...'rally-player rocket shearing skin-vote spring-fortune sprint stack-card star-fleet takeaway'.split(' '),
    ...'theme turn-of-year wish-bottle world-activity zodiac'.split(' '),
  ],
});
const finger = new WildFinger(game, new XorShift());

/** How much of the machine the hall uses now. */
function takes() {
  let nodes = 0;
  stage.root.walk(() => nodes++);
  // A page appears once for each call of addRef, so the set keeps it from being counted twice.
  // Pages that are no longer valid hold no pixels.
  const pages = new Set((uses.mock.contexts as Page[]).filter(({ isValid }) => isValid));
  const pixels = [...pages].reduce((sum, { source }) => sum + source.pixelWidth * source.pixelHeight, 0);
  const sockets = Object.keys(game.server.gateway.traffic()).length;
  return { nodes, listeners: listeners(), timers: timers.size, sockets, pixels };
}

/** Goes somewhere from the hall, and comes back. Returns the paths of all buttons there. */
async function visits(...way: string[]): Promise<string[]> {
  for (const step of way) await game.taps(step);
  await lets(2);
  const found = finger.buttons().map(({ path }) => path);
  if (!(await finger.goesHome())) throw new Error(`Nothing leads back from ${way}`);
  // Captions are parts of other buttons.
  return found.filter((path) => !/close|caption$/.test(path));
}

test(
  'after a visit to everything the hall takes no more than before',
  async () => {
    await finger.goesHome();
    // Boards and managers are made at the first visit, and stay.
    for (const door of ['主题挑战/btn', 'main/guild', '咪波矿场/body']) await visits(door);
    await lets(20);
    const before = takes();
    // Without a step, visits stays in the hall and returns the hall's own buttons.
    for (const door of await visits()) await visits(door);
    for (const door of await visits('menu')) await visits('menu', door);
    for (const game of ['zandor', 'fennix', 'mahjong', 'stackCard']) {
      await visits('main/guild', 'play_game_btn', `list/content/${game}`);
    }
    await lets(20);
    const after = takes();
    expect(after).toEqual({ ...before, pixels: expect.any(Number) });
    // Pixels may grow by less than a fifth: 10 million before allow just under 12 million after.
    expect(after.pixels).toBeLessThan(1.2 * before.pixels);
  },
  10 * MINUTE,
);
