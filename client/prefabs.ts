import type { PrefabSource } from '#engine';

/**
 * Every prefab by its registry path. A prefab's code loads when somebody asks for it: this is the one place in the
 * house that may say `import()`.
 */
export const prefabs: Record<string, () => Promise<{ default: PrefabSource }>> = {
  'pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip': () => import('./ui/confirm/dialog-confirm-tip.prefab'),
};
