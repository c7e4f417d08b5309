/*
 * Makes the card bag and the card flip into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { cardBag } from '../toys/card-bag';
import { cardFlip } from '../toys/card-flip';

export const steps = [skeletonStep(cardBag), skeletonStep(cardFlip)];
