/*
 * Makes the chest of the tasks, a single figure, a build step.
 */
import { skeletonStep } from '../build/skeleton';
import { taskChest } from '../toys/task-chest';

export const steps = [skeletonStep(taskChest)];
