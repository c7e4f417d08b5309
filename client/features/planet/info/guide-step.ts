import { type Guide, GuideHandManager, type GuideStep } from '#ui/guide/guide-hand-manager';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import type { PlanetGuideE } from '../planet.api';

/** The player has done something. If a hand pointed at it, its guide goes on, and the server remembers. */
export function completeStep(step: GuideStep, bit: PlanetGuideE): void {
  const guides = GuideHandManager.instance;
  if (!guides.getIsCurrent(step)) return;
  guides.nextGuide(step.split('_')[0] as Guide);
  PlanetDataMgr.instance.updateGuide(bit);
}
