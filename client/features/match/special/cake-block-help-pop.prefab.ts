/*
 * Builds the dialog that explains cake blocks. The figure starts transparent and the tip and both
 * ways out start inactive, because `CakeBlockHelpPop` reveals them one after another as its
 * animation plays.
 */
import { Node, prefab } from '#engine';
import { button, dialog, text, well } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { CakeBlockHelpPop } from './cake-block-help-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('cake-block-help-pop', '特殊砖块', 660, 740);
  const stage = well(panel, 580, 360, { y: 100 });
  const spine = stage.addChild(new Node({ name: 'figure', opacity: 0 })).add(Spine);
  const words = '※饼干碎前尽快收集，收得越多，蛋糕层数越高。';
  const tip = text(panel, words, texts.line, { name: 'tip', y: -145, width: 500, wrap: true, active: false }).node;
  const ok = button(panel, '我知道了', { name: 'ok', paint: 'mint', y: -270, active: false }).button;
  // The pop fades in both nodes of `closeBtnArray` at its end, so this one has to start hidden
  // like `ok`.
  close.node.active = false;
  return node.add(CakeBlockHelpPop, { popNode: panel, closeBtnArray: [close, ok], veil, spine, tip }).node;
});
