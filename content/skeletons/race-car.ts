/*
 * Makes the kart and the start light into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { kart, startLight } from '../race-car/figures';

export const steps = [kart, startLight].map(skeletonStep);
