/*
 * Makes the rally's puller and its entrance into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { entrance, puller } from '../rally/figures';

export const steps = [puller, entrance].map(skeletonStep);
