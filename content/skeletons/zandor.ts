/*
 * Makes the parcel, the only figure here, into a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { parcel } from '../toys/parcel';

export const steps = [skeletonStep(parcel)];
