/*
 * Makes the donation box and the donation welcome into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { donationBox, donationWelcome } from '../toys/donation';

export const steps = [donationBox, donationWelcome].map(skeletonStep);
