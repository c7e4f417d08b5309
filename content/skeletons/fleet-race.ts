/*
 * Makes each of the star fleet's shows a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { shows } from '../star-fleet/shows';

export const steps = shows.map(skeletonStep);
