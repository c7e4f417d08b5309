/*
 * Makes each skeleton in the list of dogs a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { dogSkeletons } from '../toys/dogs';

export const steps = dogSkeletons.map(skeletonStep);
