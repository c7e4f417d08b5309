/*
 * Builds the node tree of the dialog that asks whether to give up the game, and passes its parts
 * to DialogZandorEnd, which gives them their behaviour.
 */
import { Align, Node, prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { DialogZandorEnd } from './dialog-zandor-end';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-zandor-end', '确定吗?', 605, 680);
  picture(panel, 'zandor-fail/parting', { y: 104 });
  // Hangs a new child on an edge of the panel. The ground keeps its distance from the top and the
  // buttons keep theirs from the bottom, so both stay at their edges when init changes the panel's
  // height.
  const edge = (name: string, place: Partial<Align>): Node => panel.addChild(new Node(name)).add(Align, place).node;
  const ground = edge('ground', { top: 398 });
  miboFigure(ground, { scale: 0.88 }).wear('own', '0Idle1');
  const buttons = edge('buttons', { bottom: 110 });
  node.add(DialogZandorEnd, {
    popNode: panel,
    closeBtn: close,
    txtLabel: text(ground, '你还有一次复活机会哦', texts.body, { y: -74 }),
    thanksBtn: button(buttons, '放弃', { paint: 'white', width: 250, x: -138 }).button,
    tryAgainBtn: button(buttons, '再试试!', { width: 250, x: 138 }).button,
  });
  return node;
}, 'zandor-fail');
