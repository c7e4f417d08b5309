import type { PrefabSource } from '#engine';
import { type StickerLook, sticker, stickerPrefab } from '../entrance/sticker';
import type { MainBtnBase } from './main-btn-base';

/** The whole prefab of one that is a sticker and no more. */
export const mainBtnPrefab = (type: new () => MainBtnBase, look: StickerLook, ...atlases: string[]): PrefabSource =>
  stickerPrefab(
    () => {
      const { node, mainBtn, remainTimeLabel, redDot } = sticker(look);
      return node.add(type, { btn: mainBtn, timeTxt: remainTimeLabel, redDot }).node;
    },
    ...atlases,
  );
