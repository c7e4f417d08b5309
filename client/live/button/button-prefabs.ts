import type { PrefabSource } from '#engine';
import { type StickerLook, sticker, stickerPrefab } from '../entrance/sticker';
import type { ActivityMainBtn } from './activity-main-btn';
import type { MainBtnBase } from './main-btn-base';

/** The whole prefab of a button that is a sticker and no more. */
export const mainBtnPrefab = (type: new () => MainBtnBase, look: StickerLook, ...atlases: string[]): PrefabSource =>
  stickerPrefab(
    () => {
      const { node, mainBtn, remainTimeLabel, redDot } = sticker(look);
      return node.add(type, { btn: mainBtn, timeTxt: remainTimeLabel, redDot }).node;
    },
    ...atlases,
  );

/** The same for the other kind. */
export const activityBtnPrefab = (
  type: new () => ActivityMainBtn,
  look: StickerLook,
  ...atlases: string[]
): PrefabSource =>
  stickerPrefab(
    () => {
      const { node, mainBtn, remainTimeLabel } = sticker(look);
      return node.add(type, { mainBtn, remainTimeLabel }).node;
    },
    ...atlases,
  );
