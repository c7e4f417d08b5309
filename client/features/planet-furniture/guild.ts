import { use } from '#core/feature';
import type { Places } from '#ui/place';
import { Planet, type PlanetManager } from '../planet/planet.api';

/** The guild's manager. There always is one, because only members see furniture. */
export const guild = (): PlanetManager => use(Planet)!;

export type Lobby = Places['planet/room'];

/** The code of success in all answers. */
export const SUCCESS = 0;
