/*
 * Lays a dialog about full slots over the sample board. It is added last, to lie on top, and as a
 * child, so returning the board returns both.
 */
import { assets, Node, prefab, Skeleton, SkeletonData } from '#engine';
import { button, dialog, text, textButton } from '#ui/kit';
import { texts } from '#ui/theme';
import { board } from './board.sheet';

const mibos = await assets.load('mibo/dynamicAtlasSpine/Mibos', SkeletonData);

/** A dialog as it stands over a game. */
export default prefab(() => {
  const screen = board();
  const { node, panel } = dialog('dialog', '槽位已满', 605, 639);
  node.y = 20;
  screen.addChild(node);
  panel
    .addChild(new Node({ name: 'mibo', y: -15, scale: 0.85 }))
    .add(Skeleton, { data: mibos, skin: mibos.skinNames[1] });
  text(panel, '复活一次，移出三块继续？', texts.body, { y: -60 });
  button(panel, '复活继续', { size: 'large', y: -184 });
  // The panel is 639 high and ends near -320, so this button stands below it.
  textButton(panel, '放弃挑战', { y: -371 });
  return screen;
}, 'block');
