import { use } from '#core/feature';
import type { Places } from '#ui/place';
import { Planet, type PlanetManager } from '../planet/planet.api';

/** Furniture is only ever seen from inside a guild. */
export const guild = (): PlanetManager => use(Planet)!;

export type Lobby = Places['planet/room'];

/** The code of every answer that says yes. */
export const SUCCESS = 0;
