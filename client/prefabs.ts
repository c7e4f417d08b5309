import type { PrefabSource } from '#engine';

/**
 * Every prefab by its registry path. A prefab's code loads when somebody asks for it: this is the one place in the
 * house that may say `import()`.
 */
export const prefabs: Record<string, () => Promise<{ default: PrefabSource }>> = {
  'game/prefab/coin-block-layer': () => import('./features/match/special/coin-block-layer.prefab'),
  'game/prefab/gold-block-layer': () => import('./features/match/special/gold-block-layer.prefab'),
  'hall/prefab/main-layer': () => import('./features/hall/hall.prefab'),
  'load-prefab/loadLayer': () => import('./features/startup/load-layer.prefab'),
  'match/prefab/game-layer': () => import('./features/match/game-layer.prefab'),
  'pop-dialog/dialog-abnormalPop/prefab/abnormalPop': () => import('./features/match/result/abnormal-pop.prefab'),
  'pop-dialog/dialog-challenge-succ-share/dialog-challenge-succ-share': () =>
    import('./features/match/win/dialog-challenge-succ-share.prefab'),
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary': () =>
    import('./ui/confirm/dialog-common-secondary.prefab'),
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary2': () =>
    import('./ui/confirm/dialog-common-secondary.prefab'),
  'pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip': () => import('./ui/confirm/dialog-confirm-tip.prefab'),
  'pop-dialog/dialog-failPop/prefab/failPop_1': () => import('./features/match/fail/fail-pop.prefab'),
  'pop-dialog/dialog-game-help/prefab/block-change-help-pop': () =>
    import('./features/match/special/block-change-help-pop.prefab'),
  'pop-dialog/dialog-game-help/prefab/gold-block-help-pop': () =>
    import('./features/match/special/gold-block-help-pop.prefab'),
  'pop-dialog/dialog-gameLoading/prefab/gameLoading': () => import('./ui/loading/game-loading.prefab'),
  'pop-dialog/dialog-getPropPop/prefab/getPropPop_1': () => import('./features/match/props/get-prop-pop.prefab'),
  'pop-dialog/dialog-item-details/prefab/blockPackagePop': () => import('./features/block/block-package-pop.prefab'),
  'pop-dialog/dialog-item-details/prefab/itemDetailsPop': () => import('./ui/item/item-details-pop.prefab'),
  'pop-dialog/dialog-item-details/prefab/itemNewPop': () => import('./ui/reward/item-new-pop.prefab'),
  'pop-dialog/dialog-login-err/prefab/loginErrPop': () => import('./features/startup/login-err-pop.prefab'),
  'pop-dialog/dialog-loseLovePop/prefab/loseLovePop': () => import('./features/match/fail/lose-love-pop.prefab'),
  'pop-dialog/dialog-nextLevelPop/prefab/nextLevelPop': () => import('./features/match/start/next-level-pop.prefab'),
  'pop-dialog/dialog-nothingPop/prefab/nothingPop': () => import('./features/match/start/nothing-pop.prefab'),
  'pop-dialog/dialog-map-update/prefab/dialog-map-update': () =>
    import('./features/hall/map-update/dialog-map-update.prefab'),
  'pop-dialog/dialog-noticePop/prefab/noticePop': () => import('./features/hall/notice/notice-pop.prefab'),
  'pop-dialog/dialog-planet-dressup/prefab/dialog-dressup-get-new': () =>
    import('./ui/reward/dialog-get-new-item.prefab'),
  'pop-dialog/dialog-privacyUserPop/prefab/PrivacyUserPop': () =>
    import('./features/startup/terms/privacy-user-pop.prefab'),
  'pop-dialog/dialog-reward-preview/prefab/dialog-reward-preview': () =>
    import('./ui/reward/dialog-reward-preview.prefab'),
  'pop-dialog/dialog-setupPop/prefab/setupBigMiboPop': () => import('./features/hall/setup/setup-big-mibo-pop.prefab'),
  'pop-dialog/dialog-setupPop/prefab/setupPop': () => import('./features/hall/setup/setup-pop.prefab'),
  'pop-dialog/dialog-topicNewPop/prefab/topic-advance-pop': () => import('./features/costume/topic-advance-pop.prefab'),
  'pop-dialog/dialog-topicNewPop/prefab/topic-limit-pop': () => import('./ui/reward/topic-limit-pop.prefab'),
  'pop-dialog/dialog-topicNewPop/prefab/topicNewPop': () => import('./features/costume/topic-new-pop.prefab'),
  'pop-dialog/dialog-user-agreement/prefab/userAgreementPop': () =>
    import('./features/startup/terms/user-agreement-pop.prefab'),
  'pop-dialog/dialog-winPop/prefab/winPop_1': () => import('./features/match/win/win-pop.prefab'),
  'prefab/dialog-privacy': () => import('./features/personal-info/dialog-privacy.prefab'),
  'scene/game': () => import('./features/startup/game.prefab'),
  'scene/main': () => import('./features/startup/main.prefab'),
};
