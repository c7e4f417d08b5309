import { use } from '#core/feature';
import type { Places } from '#ui/place';
import { Planet, type PlanetManager } from '../planet/planet.api';

/** Furniture is only ever seen from inside a guild. */
export const guild = (): PlanetManager => use(Planet)!;

export type Lobby = Places['planet/room'];

/** The code of every answer that says yes. */
export const SUCCESS = 0;

/** Seconds that a save, a gift or a purchase waits for its answer, and what the player is told then. */
export const PATIENCE = 5;
export const NO_ANSWER = '网络错误';
