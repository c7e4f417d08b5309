/*
 * Makes the guide's hand, the only figure here, a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { guideHand } from '../toys/guide-hand';

export const steps = [guideHand].map(skeletonStep);
