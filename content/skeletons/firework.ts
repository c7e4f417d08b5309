/*
 * Makes the firework, a single figure, into a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { firework } from '../toys/firework';

export const steps = [skeletonStep(firework)];
