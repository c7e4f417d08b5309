import { plugIn } from '#live/feature-file';
import { ui } from '#ui/ui.feature';
import * as features from './features';

/** Gives the game all that floors and features add to it. */
export function openFeatures(): void {
  for (const feature of [ui, ...Object.values(features)]) plugIn(feature);
}
