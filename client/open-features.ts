import { plugIn } from '#live/feature-file';
import { live } from '#live/live.feature';
import * as features from './features';

/** Gives the game all that its features add to it. */
export function openFeatures(): void {
  for (const feature of [live, ...Object.values(features)]) plugIn(feature);
}
