/*
 * Builds the tip's window: a frame, a hill with a saucer over it, a line of text and a button.
 * Title, text and button start empty, and DialogPlanetTip fills them from its options. The
 * figures' positions and scales given here are also the resting places that Beaming reads when it
 * loads and animates to and from.
 */
import { Mask, Node, prefab } from '#engine';
import { button, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { galaxyDialog } from '../galaxy/galaxy';
import { Beaming } from './beaming';
import { DialogPlanetTip } from './dialog-planet-tip';
import { saucer } from './saucer';

const GROUND = -170;

/** A window on a hill by night, over which the saucer comes. */
function hill(panel: Node): Beaming {
  const { node } = picture(panel, 'planet-tip/hill', { name: 'hill', y: 112 });
  const view = node.addChild(new Node({ name: 'view', width: node.width, height: node.height - 12 }));
  // Cuts off what lies outside the view. Beaming makes the saucer wait 250 above its y of 100, at
  // 350, until it comes down.
  view.add(Mask);
  const footLight = picture(view, 'planet-lobby/foot-light', { y: GROUND }).node;
  // The anchor sits 0.097 up the picture, so about 29 of its 300 units reach below the ground
  // line.
  const beam = picture(view, 'planet-lobby/beam', { y: GROUND, anchorY: 0.097, width: 210, height: 300 }).node;
  const mibo = miboFigure(view, { y: GROUND, scale: 0.62 });
  return node.add(Beaming, { footLight, beam, mibo, saucer: saucer(view, { y: 100, scale: 0.7 }) });
}

export default prefab(
  () => {
    const { node, panel, title, close, veil } = galaxyDialog('dialog-planet-tip', '', 640, 890);
    node.add(DialogPlanetTip, {
      popNode: panel,
      veil,
      closeBtnArray: [close],
      closeBtn: close,
      titleLabel: title,
      beaming: hill(panel),
      tipLabel: text(panel, '', texts.line, { y: -200, width: 540, height: 96, wrap: true, overflow: 'shrink' }),
      okBtn: button(panel, '', { name: 'ok', size: 'large', width: 420, y: -332 }),
    });
    return node;
  },
  'planet',
  'planet-lobby',
  'planet-tip',
);
