/*
 * Makes each figure of the road trip a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { roadTrip } from '../toys/road-trip';

export const steps = roadTrip.map(skeletonStep);
