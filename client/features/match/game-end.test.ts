/*
 * Checks how the ends of a game work together with a bar that another feature adds. `Bar` is
 * plugged in at `match/end-bar`, notes in `heard` what its host tells it, and keeps running until
 * a test calls `endRun`. So a test decides how long the buttons have to wait.
 */
import { expect, test } from 'vitest';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { Node, prefab } from '#engine';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { Guest } from '#ui/place';
import { noGrants } from './result/grants';
import { fillsRow } from './testing';

let heard: unknown[] = [];
let endRun: () => void;

class Bar extends Guest<'match/end-bar'> {
  protected override async onLoad(): Promise<void> {
    const { gameType, isWon, counted } = this.host;
    // The bar registers before it awaits `counted`; otherwise the buttons could come before the
    // dialog knew of it.
    this.host.showBar(
      new Promise<void>((resolve) => {
        endRun = resolve;
      }),
    );
    heard = [gameType, isWon, await counted];
  }
}

const res = async () => ({ default: prefab(() => new Node('race').add(Bar).node) });
const game = await playing({ plugIns: [{ guests: [{ at: 'match/end-bar', order: 0, res }] }] });
const { GAMEDAILY } = GAMETYPE;

// In the second row the server refuses the result with code 28003, and the bar must hear `false`.
test.each([
  [{}, true],
  [{ '/mibo/v1/game/game_over_ex': { code: 28003 } }, false],
])(
  'the bar of a lost game hears whether the game counted, and the buttons wait for the bar: %j',
  async (failures, isCounted) => {
    await fillsRow(game);
    game.server.failures.set(failures);
    await game.taps('refuse');
    await pass(3);
    // Three seconds are over, but the bar still runs, so the button to begin anew is held back.
    expect([heard, game.isSeen('重新挑战')]).toEqual([[GAMEDAILY, false, isCounted], false]);
    endRun();
    await pass(0.5);
    expect(game.isSeen('重新挑战')).toBe(true);
  },
);

test('a winner can leave after a while, even if the bar never ends', async () => {
  // The dialog is opened without a game sent to the server, so the bar hears that nothing was
  // counted.
  await game.open(ResConfig.winPop, { ...noGrants, gameType: GAMEDAILY });
  await pass(5);
  expect([heard, game.isSeen('返回咪波群')]).toEqual([[GAMEDAILY, true, false], false]);
  // `endRun` isn't called here. After 13.5 seconds in all, the 10 that `GameEnd` grants a bar have
  // run out, and the button comes anyway.
  await pass(8.5);
  expect(game.isSeen('返回咪波群')).toBe(true);
});
