import type { PrefabSource } from '#engine';

/**
 * Every prefab by its registry path. A prefab's code loads when somebody asks for it: this is the one place in the
 * house that may say `import()`.
 */
export const prefabs: Record<string, () => Promise<{ default: PrefabSource }>> = {
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary': () =>
    import('./ui/confirm/dialog-common-secondary.prefab'),
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary2': () =>
    import('./ui/confirm/dialog-common-secondary.prefab'),
  'pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip': () => import('./ui/confirm/dialog-confirm-tip.prefab'),
  'pop-dialog/dialog-gameLoading/prefab/gameLoading': () => import('./ui/loading/game-loading.prefab'),
};
