/*
 * Makes the drift bottle, a single figure, into a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { driftBottle } from '../toys/drift-bottle';

export const steps = [skeletonStep(driftBottle)];
