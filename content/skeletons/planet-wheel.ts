/*
 * Makes the wheel's box, frame, step and sign into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { wheelBox, wheelFrame, wheelSign, wheelStep } from '../toys/wheel';

export const steps = [wheelBox, wheelFrame, wheelStep, wheelSign].map(skeletonStep);
