import { Node, type PrefabSource } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { ActEntranceComp } from './act-entrance-comp';
import { type Sticker, type StickerLook, sticker, stickerPrefab } from './sticker';

/** A sticker with a figure in place of its picture. The figure is drawn around its origin, about 80 units wide. */
export function figureSticker(look: Omit<StickerLook, 'picture'>, path: string): Sticker & { spine: Spine } {
  const made = sticker({ ...look, picture: 'ui/plain' });
  const sign = made.mainBtn.node.children[1]!;
  const figure = made.mainBtn.node.addChild(new Node({ name: 'figure', y: sign.y, scale: 0.92 }));
  figure.siblingIndex = sign.siblingIndex;
  sign.destroy();
  const spine = figure.add(Spine);
  void spine.loadSpine(path);
  return { ...made, spine };
}

/** The whole prefab of an entrance that only has a figure and its time. The figure repeats its animation. */
export const figureEntrancePrefab = (
  look: Omit<StickerLook, 'picture'>,
  path: string,
  animation: string,
): PrefabSource =>
  stickerPrefab(() => {
    const { node, mainBtn, remainTimeLabel, spine } = figureSticker(look, path);
    spine.play(animation, 0);
    return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
  });
