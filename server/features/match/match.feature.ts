import { allOf } from '../../services/feature';
import { room } from './confirmed/room';
import { shuffles } from './dealt/shuffles';
import { maps } from './maps';
import { results } from './results';
import { shares } from './shares';
import { topics } from './topics';

/** Board games, from their maps to their results. */
export const match = allOf(maps, results, room, shuffles, shares, topics);
