import { afterAll, beforeEach, expect } from 'vitest';
import { answers } from '#engine/testing';
import { type GameOptions, isOfHall, type RunningGame, startGame } from './running-game';

/**
 * Gives the tests of a file the whole game: a server of their own, all features, and a player in the hall. Call it at
 * the top of the file. Each test begins with a fresh screen, and no path fails any more. What the player owns and what
 * the managers know stays from test to test.
 */
export async function playing(options: GameOptions = {}): Promise<RunningGame> {
  const game = await startGame({ emptyMeadow: !isOfHall(expect.getState().testPath!), ...options });
  let tests = 0;
  beforeEach(() => (tests++ > 0 ? game.backToHall() : undefined));
  afterAll(async () => {
    // Requests that are under way would fail in the next file.
    await answers();
    await game.server.close();
  });
  return game;
}
