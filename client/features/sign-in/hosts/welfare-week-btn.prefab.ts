/*
 * Builds the entrance button of the welfare week from the common sticker, with a taller ribbon and
 * a label that wraps, and hands both button and label to `ActEntranceComp`.
 */
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { sticker, stickerPrefab } from '#live/entrance/sticker';

export default stickerPrefab(() => {
  const look = { name: '福利周', picture: 'sign-in-entrances/week', paint: 'mint' } as const;
  const { node, mainBtn, remainTimeLabel } = sticker(look);
  // The remaining time is too long for one line.
  const ribbon = remainTimeLabel.node.parent!;
  ribbon.set({ height: 58, y: ribbon.y - 4 });
  remainTimeLabel.node.setSize(112, 50);
  remainTimeLabel.wrap = true;
  return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
}, 'sign-in-entrances');
