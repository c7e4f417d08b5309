/*
 * Makes the animal, ring and water figures into build steps.
 */
import { skeletonStep } from '../build/skeleton';
import { animalFigure, ringFigure, waterFigure } from '../stack-card/figures';

export const steps = [animalFigure, ringFigure, waterFigure].map(skeletonStep);
