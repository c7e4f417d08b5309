/*
 * Makes the titles, then each set of effects, build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { sets } from '../world/effects/sets';
import { titles } from '../world/effects/titles';

export const steps = [titles, ...sets].map(skeletonStep);
