/*
 * Makes the theme's entrance and the cake guide into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { cakeGuide, entrance } from '../pastry/figures';

export const steps = [entrance, cakeGuide].map(skeletonStep);
