import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { FeatureFile } from '#live/feature-file';

const when = (): boolean => GameModelDataManager.instance.isOpen('planetOfferOpen');

/** The recruiting board. Nothing of it runs until it is opened. `planet/` shows the guild behind a post. */
export const planetOffer: FeatureFile = {
  prefabs: {
    offerSend: () => import('./posting/dialog-offer-send.prefab'),
    offerSendConfirm: () => import('./posting/dialog-offer-send-confirm.prefab'),
    offerUserInfo: () => import('./details/dialog-offer-user-info.prefab'),
  },
  guests: [
    { at: 'planet-chat/offer', order: 0, res: () => import('./board/planet-offer-panel.prefab') },
    { at: 'hall/menu', order: 70, when, res: () => import('./menu-entry.prefab') },
    { at: 'hall/top-left', order: 35, when, res: () => import('./main-btn.prefab') },
  ],
};
