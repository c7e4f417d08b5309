/*
 * Builds the help on golden blocks as three cards below each other, with arrows between them.
 * Everything that `GoldBlockHelpPop` reveals starts inactive, and the scenes are handed over in
 * the order in which they are played.
 */
import { Node, prefab } from '#engine';
import { button, dialog, picture, row, text, well } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { GoldBlockHelpPop } from './gold-block-help-pop';

const captions = ['电量耗尽前，\n收集电力', '电力集满，\n召唤飞碟', '飞碟将帮助\n消除砖块'];

export default prefab(() => {
  const { node, panel, close, veil } = dialog('gold-block-help-pop', '特殊砖块', 660, 1010);
  const scenes = captions.map((caption, index) => {
    // The cards stand at 310, 85 and -140. Being 184 high, they leave gaps of 41.
    const y = 310 - index * 225;
    // Lies in the gap above its card, at 195 for the second one. The first card has none, and the
    // pop skips the pauses for it.
    const arrow = index > 0 ? picture(panel, 'match/arrow', { name: 'arrow', y: y + 110, active: false }).node : null;
    // Keeps the place until the scene comes.
    well(panel, 580, 184, { y });
    const card = row(panel, 580, 184, { name: 'scene', y, active: false });
    const figure = card.addChild(new Node({ name: 'figure', x: -160, y: 6 })).add(Spine);
    // The words of the last scene come only at its end.
    const words = text(card, caption, texts.line, { x: 112, width: 290, wrap: true, active: index < 2 }).node;
    return { card, arrow, figure, words };
  });
  const words = '※卡关了吗？不如尝试下收集电量吧！\n电量集满小飞碟即可帮你轻松通关！';
  const tip = text(panel, words, texts.note, { name: 'tip', y: -302, active: false }).node;
  const ok = button(panel, '我知道了', { name: 'ok', paint: 'mint', y: -406, active: false });
  close.node.active = false;
  node.add(GoldBlockHelpPop, {
    popNode: panel,
    closeBtnArray: [close, ok.button],
    ...{ veil, scenes, tip },
  });
  return node;
}, 'match');
