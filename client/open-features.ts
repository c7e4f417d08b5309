import { plugIn } from '#live/feature-file';
import { live } from '#live/live.feature';
import { ui } from '#ui/ui.feature';
import * as features from './features';

/** Gives the game all that floors and features add to it. */
export function openFeatures(): void {
  for (const feature of [ui, live, ...Object.values(features)]) plugIn(feature);
}
