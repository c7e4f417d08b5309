/*
 * Makes every figure of the dragon boat race a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { figures } from '../dragon-boat/figures';

export const steps = figures.map(skeletonStep);
