/*
 * Makes the world's travel button, one figure, a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { worldButton } from '../world/travel/button';

export const steps = [worldButton].map(skeletonStep);
