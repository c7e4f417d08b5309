/*
 * Makes build steps of the machine's figures first, then of the entrances.
 */
import { skeletonStep } from '../build/skeleton';
import { entrances } from '../star-fleet/entrances';
import { machineFigures } from '../star-fleet/machine';

export const steps = [...machineFigures, ...entrances].map(skeletonStep);
