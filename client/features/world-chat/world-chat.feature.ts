import type { FeatureFile } from '#live/feature-file';

/** The one chat that all players share. Nothing of it runs while its dialog is closed. */
export const worldChat: FeatureFile = {
  prefabs: {
    'pop-dialog/dialog-world-chat/prefab/dialog-world-chat-main': () => import('./dialog-world-chat-main.prefab'),
  },
  guests: [
    { at: 'hall/banner', order: 10, res: () => import('./main-btn.prefab') },
    { at: 'hall/menu', order: 60, res: () => import('./menu-entry.prefab') },
  ],
};
