/*
 * Connects the shared fortune to the game. On start it publishes the manager through the feature's
 * API and lets it hear of opened bags of cards. The hall's button, the display and the four
 * dialogs are given as functions with dynamic imports, so nothing here has to load them up front.
 */
import type { FeatureFile } from '#live/feature-file';
import { CardBagOpenedEvent } from '../card/card.api';
import { SpringFortune } from './spring-fortune.api';
import {
  DISPLAY,
  SpringFortuneBoxRewardPop,
  SpringFortuneMgr,
  SpringFortunePrePop,
  SpringFortuneProceedPop,
  SpringFortuneWelcomePop,
} from './spring-fortune-mgr';

/** In spring every card that anybody draws brings all players nearer to five chests. */
export const springFortune: FeatureFile = {
  start() {
    const { instance } = SpringFortuneMgr;
    SpringFortune.manager = instance;
    // The method is passed detached, so its instance goes along as the second argument.
    CardBagOpenedEvent.on(instance.addCardFlyCount, instance);
  },
  guests: [{ at: 'hall/bottom', order: 45, res: () => import('./main-btn.prefab') }],
  prefabs: {
    [DISPLAY]: () => import('./display/display.prefab'),
    [SpringFortunePrePop.path]: () => import('./dialogs/pre.prefab'),
    [SpringFortuneWelcomePop.path]: () => import('./dialogs/welcome.prefab'),
    [SpringFortuneProceedPop.path]: () => import('./dialogs/proceed-pop.prefab'),
    [SpringFortuneBoxRewardPop.path]: () => import('./dialogs/box-reward-pop.prefab'),
  },
};
