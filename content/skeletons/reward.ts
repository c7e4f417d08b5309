/*
 * Makes the coin, the only figure here, into a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { coin } from '../toys/coin';

export const steps = [skeletonStep(coin)];
