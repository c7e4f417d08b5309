import type { GameOptions, RunningGame } from './running-game';

interface SceneOptions extends GameOptions {
  /** Seconds from the preparation to the picture. When left out, the picture waits until everything rests. */
  after?: number;
}

type Preparation = (game: RunningGame) => unknown;

/** A view of the game, with what leads there. */
export interface Scene {
  options: SceneOptions;
  prepare: Preparation;
}

/**
 * Makes a scene for the record that a file `<name>.scenes.ts` exports. Each scene has a game of its own, and begins in
 * the hall. An error in the log makes it fail, unless it names `failures`.
 */
export function scene(...args: [Preparation?] | [SceneOptions, Preparation?]): Scene {
  const [options, prepare = () => {}] = typeof args[0] === 'object' ? args : [{}, args[0]];
  return { options: options as SceneOptions, prepare };
}
