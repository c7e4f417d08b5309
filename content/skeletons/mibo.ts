import { skeletonStep } from '../build/skeleton';
import { mascot } from '../mascot/mascot';

export const steps = [skeletonStep(mascot)];
