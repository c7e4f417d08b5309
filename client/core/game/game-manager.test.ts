/*
 * Checks the parts of `GameManager` that depend on the device: the clock behind the operation log,
 * the size of the screen and the kind of network. The headless machine and stage stand in for a
 * real device.
 */
import { expect, test, vi } from 'vitest';
import { NetworkType } from '#engine/machine/machine';
import { headless, stage } from '#engine/testing';
import { SECOND } from '#schema/times';
import { GameManager } from './game-manager';
import { GAMETYPE } from './game-type';

const machine = headless();
const game = new GameManager();

test('the log tells the time between steps, and begins empty with every game', () => {
  const now = vi.spyOn(machine, 'now');
  const step = (time: number, id: number, color?: number) => {
    now.mockReturnValue(time);
    game.addOp(id, color);
  };
  for (const begin of [() => game.setGameType(GAMETYPE.GAMETOPIC), () => game.gameStart(true)]) {
    // Must leave no trace: neither as an entry, nor as a delay of 4000 in the next step, which has
    // to be 0.
    step(SECOND, 1);
    begin();
    step(5 * SECOND, 7, 3);
    step(5 * SECOND + 250.4, -1, -1);
    expect(game.operationList).toEqual([
      { id: 7, color: 3, delay: 0 },
      { id: -1, color: -1, delay: 250 },
    ]);
  }
});

// 540 × 1170 is tall by its ratio, as 1170 > 1080. 1080 × 2000 stays below 2160, so only the
// comparison with the design height can make it tall.
test.each([
  [750, 1334, false],
  [540, 1170, true],
  [1080, 1400, false],
  [1080, 2000, true],
])('a screen of %i × %i is tall: %s', (width, height, isTall) => {
  stage.resize({ width, height });
  expect(game.isFullScreen).toBe(isTall);
});

test.each([
  ['wifi', NetworkType.LAN],
  ['unknown', NetworkType.LAN],
  ['4G', NetworkType.WWAN],
  ['cellular', NetworkType.WWAN],
  ['none', NetworkType.NONE],
  ['NOTREACHABLE', NetworkType.NONE],
])('a connection called %s is of kind %i', async (name, type) => {
  machine.network = name;
  expect(await GameManager.getNetwork()).toBe(type);
});
