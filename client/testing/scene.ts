import type { GameOptions, RunningGame } from './running-game';

interface SceneOptions extends GameOptions {
  /** The picture is made so many seconds after the preparation. Without it: when all has come to rest. */
  after?: number;
}

type Preparation = (game: RunningGame) => unknown;

/** A view of the game, with what leads there. */
export interface Scene {
  options: SceneOptions;
  prepare: Preparation;
}

/**
 * For the record that a file `<name>.scenes.ts` exports. Each scene has a game of its own, and begins in the hall.
 * What is logged as an error spoils it, unless it names `failures`.
 */
export function scene(...args: [Preparation?] | [SceneOptions, Preparation?]): Scene {
  const [options, prepare = () => {}] = typeof args[0] === 'object' ? args : [{}, args[0]];
  return { options: options as SceneOptions, prepare };
}
