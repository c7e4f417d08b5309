/*
 * Makes each of the mascot's runners a build step, in their order.
 */
import { skeletonStep } from '../build/skeleton';
import { runners } from '../mascot/runners';

export const steps = runners.map(skeletonStep);
