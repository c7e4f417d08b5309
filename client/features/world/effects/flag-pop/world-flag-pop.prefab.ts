/*
 * Builds the nodes of the dialog that offers a title, and hands them to `WorldFlagPop` as its
 * fields. Three scenes lie at the same spot, for winter, flowers and tiles; the dialog turns them
 * all off when it starts and then shows one. The name on the ribbon starts empty, because it
 * depends on the activity and is filled in by the dialog.
 */
import { Node, prefab } from '#engine';
import { button, closeButton, picture, ribbon, text, veil } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { miboItemUi } from '../../map/mibo/mibo-move-item-ui';
import { TITLES_ATLAS } from '../effect-prefab';
import { skeletonOf } from '../tile/members';
import { tileEffects } from '../tile-effects';
import { TitleFigure } from '../title/title-figure';
import { WorldFlagPop } from './world-flag-pop';

/** A place for the scenery of a title, at this scale, and one for the mibo on it. */
function scene(parent: Node, name: string, scale: number) {
  const node = parent.addChild(new Node({ name, y: -70 }));
  const set = node.addChild(new Node({ name: 'set', scale }));
  // The box is a sibling of the scenery and not its child, so the scenery's scale doesn't reach
  // the mibo, which is scaled by 1.9 in all three scenes.
  return { node, set, box: node.addChild(new Node({ name: 'box', y: -120, scale: 1.9 })) };
}

/** The scenery of a title in a beam of light, under the title's name. */
export default prefab(
  () => {
    const node = new Node('world-flag-pop');
    veil(node);
    // Everything but the veil hangs on this panel, so moving or scaling it leaves the veil as it
    // is.
    const popNode = node.addChild(new Node({ name: 'panel', width: 700, height: 1100 }));
    const light = picture(popNode, 'world-flag/light', { y: 20, scale: 2.2 }).node;
    swing(light, 4, { angle: 14 }, { angle: -14 });
    const winter = scene(popNode, 'winter', 1.3);
    const flowers = scene(popNode, 'flowers', 1.9);
    const tile = scene(popNode, 'tile', 1.3);
    picture(popNode, 'world-flag/laurel', { y: 462 });
    return node.add(WorldFlagPop, {
      popNode,
      title: ribbon(popNode, '', { paint: 'sun', y: 460 }).label,
      textLabel: text(popNode, '', texts.bare, { y: -385 }),
      closeBtn: closeButton(popNode, { x: 310, y: 540 }),
      equipBtn: button(popNode, '马上装备', { size: 'large', y: -470 }).button,
      miboUIPrefab: miboItemUi,
      ghostNode: winter.node,
      ghostMiboBox: winter.box,
      ghostSpine: winter.set.add(TitleFigure, { path: skeletonOf('winterDream-bg') }),
      schoolSeasonNode: flowers.node,
      schoolSeasonMiboBox: flowers.box,
      schoolSeasonBgSpine: flowers.set.add(TitleFigure, { path: skeletonOf('dream-flower-bg') }),
      tileNode: tile.node,
      tileMiboBox: tile.box,
      tileEffects: tileEffects(tile.set),
    }).node;
  },
  TITLES_ATLAS,
  'world-flag',
);
