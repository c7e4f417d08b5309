/*
 * Plays one game through both tests: the first resizes the machine's window and measures named
 * nodes against the visible stage, the second wins the game and looks at the party. Both share
 * `game`, so the second starts with the window size that the first set last.
 */
import { expect, test } from 'vitest';
import { type Box, stage } from '#engine';
import { spot } from '#engine/onlooker';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { PartyPrefab } from './party/party-prefab';
import { beginsGame, wins } from './testing';

const game = await playing();

function resize(width: number, height: number): void {
  Object.assign(game.machine.size, { width, height });
  game.machine.events.resize();
}

const boxOf = (name: string): Box => spot(name)!.worldBox;
/**
 * `y` is the lower edge of a box and counts upwards.
 */
const topOf = ({ y, height }: Box): number => y + height;

test('at any window size the controls keep to the edges and the land fills the window', async () => {
  await beginsGame(game);
  for (const [width, height] of [
    [390, 844],
    [390, 750],
    [820, 1180],
    [219, 390],
    [320, 568],
    [750, 1334],
  ] as const) {
    resize(width, height);
    const screen = stage.visible;
    const [gear, land] = [boxOf('game-ui/settings'), boxOf('ground/backdrop')];
    // Distances from the left edge, from the top, and twice from the bottom.
    const places = [gear.x, screen.height - topOf(gear), boxOf('game-ui/props').y, boxOf('tray').y];
    expect(places, `${width} × ${height}`).toEqual([22, 40, 40, 200.5].map((each) => expect.closeTo(each, 0)));
    // The tighter side keeps its design length: 390 × 844 shows about 750 × 1623 units.
    expect(Math.min(screen.width / 750, screen.height / 1334)).toBeCloseTo(1);
    expect(Math.min(land.width / screen.width, land.height / screen.height)).toBeCloseTo(1);
  }
});

test('all guests of the party have ground under their feet, and the level has no sign any more', async () => {
  await wins(game);
  await game.sees('- 点击跳过 -');
  await pass(1);
  const feet = stage.root.getAllBelow(PartyPrefab).map(({ node }) => node.worldPosition.y);
  expect(feet.length).toBeGreaterThan(0);
  // Even the highest feet must be more than 40 below the planet's top.
  expect(Math.max(...feet)).toBeLessThan(topOf(boxOf('ground/backdrop/planet')) - 40);
  expect(game.isSeen('第 2 关')).toBe(false);
});
