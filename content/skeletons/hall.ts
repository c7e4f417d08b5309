/*
 * Makes the hall's planet and its saucer into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { homePlanet, homeUfo } from '../toys/home';

export const steps = [homePlanet, homeUfo].map(skeletonStep);
