import { Mask, Node, prefab } from '#engine';
import { closeButton, list, picture, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { PlayPlayPop } from './play-play-pop';

/** A fairground street at night, behind a gate on which three wolves skid in. */
export default prefab(() => {
  const node = new Node('play-play-pop');
  const shade = veil(node);
  const panel = node.addChild(new Node({ name: 'panel', width: 700, height: 1180, y: -10 }));
  const perch = panel.addChild(new Node({ name: 'wolves', width: 700, height: 150, y: 546 }));
  perch.add(Mask);
  const wolves = [1, 2, 3].map(
    (each) => picture(perch, `promotion-wall/wolf-${each}`, { x: -460, y: -14, scale: 0.9 }).node,
  );
  picture(panel, 'promotion-wall/street', { width: 700, height: 1040, y: -70 });
  const { scroll } = list(panel, 660, 930, { y: -98 });
  text(picture(panel, 'promotion-wall/gate', { y: 432 }).node, '更多好玩', texts.title, { y: 2 });
  return node.add(PlayPlayPop, {
    popNode: panel,
    closeBtnArray: [closeButton(panel, { x: 322, y: 446 })],
    veil: shade,
    scrollView: scroll,
    wolves,
    emptyTip: text(panel, '摊位还没开张，稍后再来吧', texts.bare, { active: false }).node,
  }).node;
}, 'promotion-wall');
