/*
 * Makes the mahjong effects, which are one figure, a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { mahjongEffects } from '../toys/mahjong-effects';

export const steps = [mahjongEffects].map(skeletonStep);
