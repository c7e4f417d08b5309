/*
 * Makes the rising trophy, rank star and runner moods into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { rankStar, risingTrophy, runnerMoods } from '../race/figures';

export const steps = [risingTrophy, rankStar, runnerMoods].map(skeletonStep);
