/*
 * Makes the shop's signs and the optional chest into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { optionalChest } from '../toys/chest';
import { shopSigns } from '../toys/shop-signs';

export const steps = [shopSigns, optionalChest].map(skeletonStep);
