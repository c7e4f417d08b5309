/*
 * Describes the tile game to the app: the managers that other features reach through `Match` and
 * `ShareChances`, and the prefabs of its layers and dialogs. Each prefab is a function around a
 * dynamic import, so its module loads only when that function is called.
 */
import type { FeatureFile } from '#live/feature-file';
import { BlockLoadManager } from './board/block-load-manager';
import { Match, ShareChances } from './match.api';
import { ShareDataManager } from './props/share-data-manager';

/** The tile game, from its start to its end. */
export const match: FeatureFile = {
  start() {
    // Other features import only the api objects, so these assignments are what connects them to
    // the classes behind.
    Match.manager = BlockLoadManager.instance;
    ShareChances.manager = ShareDataManager.instance;
  },
  prefabs: {
    'game/prefab/cake-layer': () => import('./special/cake-layer.prefab'),
    'game/prefab/coin-block-layer': () => import('./special/coin-block-layer.prefab'),
    'game/prefab/cool-down-layer': () => import('./special/cool-down-layer.prefab'),
    'game/prefab/gold-block-layer': () => import('./special/gold-block-layer.prefab'),
    // The key is the name that counts, and it may differ from the file's: `dialogRskHelp` loads
    // `dialog-ask-help.prefab`. The data for six of these dialogs, such as `failPop` and `winPop`,
    // is typed in `match.api`.
    abnormalPop: () => import('./result/abnormal-pop.prefab'),
    blockChangeHelpPop: () => import('./special/block-change-help-pop.prefab'),
    cakeBlockHelpPop: () => import('./special/cake-block-help-pop.prefab'),
    challengeSucPop: () => import('./win/challenge-suc-pop.prefab'),
    challengeSuccShare: () => import('./win/dialog-challenge-succ-share.prefab'),
    chessboardInputBlock: () => import('./party/dialog-chessboard-input-block.prefab'),
    dialogRskHelp: () => import('./small/dialog-ask-help.prefab'),
    exitPop: () => import('./small/exit-pop.prefab'),
    failPop: () => import('./fail/fail-pop.prefab'),
    gameLayer: () => import('./game-layer.prefab'),
    getPropPop: () => import('./props/get-prop-pop.prefab'),
    goldBlockHelpPop: () => import('./special/gold-block-help-pop.prefab'),
    loseLovePop: () => import('./fail/lose-love-pop.prefab'),
    matchMode: () => import('./confirmed/match-mode.prefab'),
    nextLevelPop: () => import('./start/next-level-pop.prefab'),
    nothingPop: () => import('./start/nothing-pop.prefab'),
    stagePop: () => import('./start/stage-pop.prefab'),
    themeModePrefab: () => import('./theme-mode.prefab'),
    winPop: () => import('./win/win-pop.prefab'),
  },
};
