/*
 * Registers the act, the dialogs and the guest button of the other games. Each prefab stands
 * behind an import function, so its module is loaded only when that function is called.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { FeatureFile } from '#live/feature-file';
import { JumpToOtherGameAct, OTHER_GAMES_ENTRANCE } from './act-jump-other-game';

/**
 * A function, so the switch is read at each call and not when this module loads.
 */
const hasLinkedGame = () => isPlatform(Platform.wx) && GameModelDataManager.instance.isOpen('linkageGame');

/** In WeChat, the maker's other games. */
export const otherGames: FeatureFile = {
  acts: [JumpToOtherGameAct],
  prefabs: {
    [OTHER_GAMES_ENTRANCE]: () => import('./entrance.prefab'),
    veltraOtherGame: () => import('./dialog-veltra-other-game.prefab'),
    linkageGame: () => import('./dialog-linkage-game.prefab'),
    toOtherGamePop: () => import('./dialog-to-other-game.prefab'),
  },
  guests: [{ at: 'match/end-edges', order: 22, when: hasLinkedGame, res: () => import('./game-end.prefab') }],
};
