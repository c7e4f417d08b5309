/*
 * Hooks the rally into the program. At the start it installs the keeper of cheer cards as the
 * feature's manager and lets it listen for cards that come in by sharing, so a card can be kept
 * before a rally screen is there. The prefabs are functions that import their module when they are
 * called, so a dialog's code need not be loaded until its path is wanted.
 */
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
    // Comes before the listener, so that whoever asks for `holdsCard` after a card has come in
    // reaches the object that keeps it.
    MiboRally.manager = cards;
    ShareCardInEvent.on((query) => cards.keep(query));
  },
  acts: [MiboRallyAct],
  prefabs: {
    [ENTRANCE]: () => import('./entrance/mibo-rally-main-btn.prefab'),
    [rallyView.mainRes.path]: () => import('./ground/screen/mibo-rally-main-new.prefab'),
    // The key is what counts, not the module's name: this path ends in `dialog-mibo-rally-rule`,
    // though the module is `rules.prefab`.
    [resConfig.rulePop.path]: () => import('./ground/rules.prefab'),
    [resConfig.trackInfoPop.path]: () => import('./dialogs/track-info/dialog-mibo-rally-track-info.prefab'),
    [resConfig.myWorkersPop.path]: () => import('./dialogs/workers/dialog-mibo-rally-my-workers.prefab'),
    [resConfig.giveUpPop.path]: () => import('./dialogs/workers/dialog-mibo-rally-give-up.prefab'),
    [resConfig.powerPropUsePop.path]: () => import('./dialogs/mushroom/dialog-mibo-rally-power-prop-use.prefab'),
    [resConfig.lordListPop.path]: () => import('./dialogs/room/dialog-mibo-rally-lord-list.prefab'),
    [resConfig.msgPop.path]: () => import('./dialogs/messages/dialog-mibo-rally-msg.prefab'),
    [resConfig.memberContributionRank.path]: () =>
      import('./dialogs/rankings/dialog-mibo-rally-member-contribution-rank.prefab'),
    [resConfig.mushroomContributionRank.path]: () =>
      import('./dialogs/rankings/dialog-mibo-rally-mushroom-contribution-rank.prefab'),
    [resConfig.award.path]: () => import('./dialogs/award/dialog-mibo-rally-award.prefab'),
    [resConfig.refreshConfirmPop.path]: () => import('./dialogs/notices/dialog-mibo-rally-refresh-tip.prefab'),
    [resConfig.itemNewPop.path]: () => import('./dialogs/notices/dialog-mibo-rally-item-new.prefab'),
    [resConfig.preheatPop.path]: () => import('./dialogs/notices/dialog-mibo-rally-preheat.prefab'),
    [resConfig.welcomePop.path]: () => import('./dialogs/notices/dialog-mibo-rally-welcome.prefab'),
  },
};
