/*
 * Makes the opening present, lucky bag and fortune card into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { fortuneCard, luckyBag, openingPresent } from '../sign-in/toys';

export const steps = [openingPresent, luckyBag, fortuneCard].map(skeletonStep);
