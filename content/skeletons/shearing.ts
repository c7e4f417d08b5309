/*
 * Makes the cut of the wool, one figure, a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { woolCut } from '../toys/woolly';

export const steps = [skeletonStep(woolCut)];
