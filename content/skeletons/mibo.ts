/*
 * Makes build steps of the mascot, then all its players, then the tomb.
 */
import { skeletonStep } from '../build/skeleton';
import { mascot } from '../mascot/mascot';
import { players } from '../mascot/players';
import { tomb } from '../mascot/tomb';

export const steps = [mascot, ...players, tomb].map(skeletonStep);
