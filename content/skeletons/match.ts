/*
 * Makes build steps of the prop show, the gold guide and the saucer.
 */
import { skeletonStep } from '../build/skeleton';
import { goldGuide } from '../toys/gold-guide';
import { propShow } from '../toys/prop-show';
import { ufo } from '../toys/ufo';

export const steps = [propShow, goldGuide, ufo].map(skeletonStep);
