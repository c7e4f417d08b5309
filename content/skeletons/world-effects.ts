import { skeletonStep } from '../build/skeleton';
import { titles } from '../world/effects/titles';

export const steps = [titles].map(skeletonStep);
