import { use } from '#core/feature';
import { GuideHandManager, type GuideStep, guideOf } from '#ui/guide/guide-hand-manager';
import { Planet, PlanetGuideE } from './planet.api';

/** The steps of the guild's three hand guides in their order, with the bits that say they are done. */
export const stepBits: ReadonlyMap<GuideStep, PlanetGuideE> = new Map([
  ['planetDressUp_planetInfoBtn', PlanetGuideE.DressUpTouchGuide_PlanetInfo],
  ['planetDressUp_dressUpBtn', PlanetGuideE.DressUpTouchGuide_DressUpBtn],
  ['planetDressUp_ornaments', PlanetGuideE.DressUpTouchGuide_Ornaments],
  ['fundRaising_fundRaisingBtn', PlanetGuideE.FundRaisingTouchDonationBox],
  ['autoKickOut_planetInfoBtnKick', PlanetGuideE.AutoKickOutTouchPlanetInfo],
  ['autoKickOut_planetMember', PlanetGuideE.AutoKickOutTouchPlanetMember],
  ['autoKickOut_autoToggle', PlanetGuideE.AutoKickOutAutoToggle],
]);

/** Call it when the player has done a step. If a hand points at it, the guide goes on. If none does, returns false. */
export function completeStep(step: GuideStep): boolean {
  const hands = GuideHandManager.instance;
  if (!hands.getIsCurrent(step)) return false;
  hands.nextGuide(guideOf(step));
  use(Planet)?.updateGuide(stepBits.get(step)!);
  return true;
}
