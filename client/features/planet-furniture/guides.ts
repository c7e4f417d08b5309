import { timers } from '#engine';
import { type Guide, GuideHandManager, type GuideStep } from '#ui/guide/guide-hand-manager';
import { PlanetGuideE } from '../planet/planet.api';
import { guild } from './guild';

/** The steps of the guild's three hand guides in their order, with the bits that say they are done. */
const steps = new Map<GuideStep, PlanetGuideE>([
  ['planetDressUp_planetInfoBtn', PlanetGuideE.DressUpTouchGuide_PlanetInfo],
  ['planetDressUp_dressUpBtn', PlanetGuideE.DressUpTouchGuide_DressUpBtn],
  ['planetDressUp_ornaments', PlanetGuideE.DressUpTouchGuide_Ornaments],
  ['fundRaising_fundRaisingBtn', PlanetGuideE.FundRaisingTouchDonationBox],
  ['autoKickOut_planetInfoBtnKick', PlanetGuideE.AutoKickOutTouchPlanetInfo],
  ['autoKickOut_planetMember', PlanetGuideE.AutoKickOutTouchPlanetMember],
  ['autoKickOut_autoToggle', PlanetGuideE.AutoKickOutAutoToggle],
]);

const hands = GuideHandManager.instance;

/** Lets a hand point at the first step that isn't done. Plain members are only shown the statue. */
export function chooseGuideStep(mask: number): void {
  const isTheirs = (step: GuideStep): boolean => guild().isSelfHasAdmin() || step === 'fundRaising_fundRaisingBtn';
  const [step] = [...steps].find(([each, bit]) => isTheirs(each) && !(mask & bit)) ?? [];
  if (step) hands.setGuideCurrentIndex(step);
}

/** If a hand points at the last step of a guide, that guide is done, and the next one follows. */
export function finishGuide(guide: Guide, step: GuideStep): void {
  if (!hands.getIsCurrent(step)) return;
  hands.nextGuide(guide);
  guild().updateGuide(steps.get(step)!);
  // The editor may be gone by then.
  timers.add(hands, () => guild().reqGuide(), { delay: 0.5, repeat: 0 });
}
