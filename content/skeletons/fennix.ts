/*
 * Makes three figures into build steps, with sharpness 1.4 replacing their own.
 */
import { skeletonStep } from '../build/skeleton';
import { chest, help, startSignal } from '../fennix/figures';

export const steps = [startSignal, chest, help].map((figure) => skeletonStep({ ...figure, sharpness: 1.4 }));
