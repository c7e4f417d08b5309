/*
 * Puts three hands on the stage, two for one guide and one for another, and moves the shared
 * `GuideHandManager` to see which hands show. The steps build on each other, as the manager keeps
 * its state.
 */
import { expect, test } from 'vitest';
import { assets, stage } from '#engine';
import { headless, pass } from '#engine/testing';
import { GuideHandManager, type GuideStep } from './guide-hand-manager';
import { guideHand } from './guide-hand-ui';

headless();
await assets.open('content/resources.json');

test('only the hand of the current step shows, one guide leaves the other alone, and the last step ends it', async () => {
  const guides = GuideHandManager.instance;
  const steps: GuideStep[] = ['planetDressUp_dressUpBtn', 'planetDressUp_ornaments', 'fundRaising_fundRaisingBtn'];
  guides.setGuideCurrentIndex('planetDressUp_dressUpBtn');
  const hands = steps.map((step) => guideHand(stage.root, step).node);
  const shown = () => hands.map(({ active }) => active);
  // The hands register and first hide or show themselves in `onStart`, which needs time to run.
  await pass(0.1);
  // Does nothing: this guide has no current step yet.
  guides.nextGuide('fundRaising');
  expect(shown()).toEqual([true, false, false]);

  guides.setGuideCurrentIndex('fundRaising_fundRaisingBtn');
  guides.nextGuide('planetDressUp');
  expect(shown()).toEqual([false, true, true]);

  // "ornaments" is the last step, so the guide's current step becomes empty and neither of its
  // hands matches.
  guides.nextGuide('planetDressUp');
  expect(shown()).toEqual([false, false, true]);
  expect(steps.map((step) => guides.getIsCurrent(step))).toEqual(shown());
});
