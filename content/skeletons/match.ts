import { skeletonStep } from '../build/skeleton';
import { propShow } from '../toys/prop-show';

export const steps = [propShow].map(skeletonStep);
