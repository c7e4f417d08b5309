/*
 * Registers the developer tools when the game starts. Shortcuts work at once, while the inspector,
 * the overlay and the two prefabs are imported only when they are asked for.
 */
import { listenForShortcuts } from '#core/key-map';
import type { FeatureFile } from '#live/feature-file';
import { DevTools } from './dev-tools.api';

/** Tools with which developers look into the running game. */
export const devTools: FeatureFile = {
  start() {
    listenForShortcuts();
    DevTools.manager = {
      inspect: async (node) => (await import('./runtime-debug')).RuntimeDebug.show(node),
      showOverlay: async (parent) => (await import('./debug-tip')).debugTip(parent),
    };
  },
  prefabs: {
    'prefab/runtime-debug': () => import('./runtime-debug.prefab'),
    // The key has to match the `inputBlock` entry that `dev-tools.api` adds to `Dialogs`.
    inputBlock: () => import('./dialog-block-input.prefab'),
  },
};
