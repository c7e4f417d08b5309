import type { Component, Label, PrefabSource } from '#engine';
import type { UiButton } from '#ui/dialog';
import { type StickerLook, sticker, stickerPrefab } from '../entrance/sticker';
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

/** The same for all others. */
export const activityBtnPrefab = (
  type: new () => Component & { mainBtn: UiButton; remainTimeLabel: Label | null },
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
