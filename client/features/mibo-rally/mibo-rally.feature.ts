import type { FeatureFile } from '#live/feature-file';
import { ShareCardInEvent } from '../hall/hall.api';
import { CheerCards } from './entrance/cheer-cards';
import { MiboRallyAct } from './entrance/mibo-rally-act';
import { MiboRally } from './mibo-rally.api';
import { ENTRANCE, rallyView, resConfig } from './rally-res';

/** The tug of war among four guilds. */
export const miboRally: FeatureFile = {
  start() {
    const cards = CheerCards.instance;
    MiboRally.manager = cards;
    ShareCardInEvent.on((query) => cards.keep(query));
  },
  acts: [MiboRallyAct],
  prefabs: {
    [ENTRANCE]: () => import('./entrance/mibo-rally-main-btn.prefab'),
    [rallyView.mainRes.path]: () => import('./ground/screen/mibo-rally-main-new.prefab'),
    [resConfig.rulePop.path]: () => import('./ground/rules.prefab'),
  },
};
