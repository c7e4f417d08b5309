import { timers } from '#engine';
import { GuideHandManager, type GuideStep } from '#ui/guide/guide-hand-manager';
import { completeStep, stepBits } from '../planet/guide-step.api';
import { guild } from './guild';

const hands = GuideHandManager.instance;

/** Lets a hand point at the first step that isn't done. Plain members get only the step to the statue. */
export function chooseGuideStep(mask: number): void {
  const isTheirs = (step: GuideStep): boolean => guild().isSelfHasAdmin() || step === 'fundRaising_fundRaisingBtn';
  const [step] = [...stepBits].find(([each, bit]) => isTheirs(each) && !(mask & bit)) ?? [];
  if (step) hands.setGuideCurrentIndex(step);
}

/** If a hand points at the last step of a guide, that guide is done, and the next one follows. */
export function finishGuide(lastStep: GuideStep): void {
  // The timer isn't the editor's, because that may have closed by then.
  if (completeStep(lastStep)) timers.add(hands, () => guild().reqGuide(), { delay: 0.5, repeat: 0 });
}
