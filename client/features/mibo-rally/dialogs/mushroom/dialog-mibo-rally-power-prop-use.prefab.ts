/*
 * Builds the mushroom dialog's panel and hands its labels, nodes and buttons to
 * `DialogMiboRallyPowerPropUse` as fields. The owned count, the bonus and the number start as
 * empty texts, because `setPageInfo` there writes them.
 */
import { button, pill, text, well } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { crate, drawn, rallyDialog, stepButton } from '../frames';
import { DialogMiboRallyPowerPropUse } from './dialog-mibo-rally-power-prop-use';

export default rallyDialog(() => {
  const { node, panel, close } = crate('power-prop-use', '攒劲的蘑菇', 650, 850);
  const feast = drawn(panel, 'feast', { y: 226 });
  text(panel, '使用后提升所有上阵小咪波拉力', texts.line, { y: 56 });
  const bonus = pill(panel, '', { name: 'bonus', y: -16, width: 250, style: texts.heading });
  // Moves the text to the right, off the arrow that is drawn at -80 on the same pill.
  bonus.label.node.x = 22;
  drawn(bonus.node, 'arrow-mint', { x: -80, angle: 90 });
  const numLabel = text(well(panel, 200, 84, { y: -124 }), '', texts.heading, { name: 'number' });
  text(panel, '长按可连续增减数量', faded(texts.mark), { y: -198 });
  // The bonus and number labels go in twice: as labels to be written, and as the nodes that bounce
  // after each change.
  return node.add(DialogMiboRallyPowerPropUse, {
    popNode: panel,
    closeBtnArray: [close],
    possessAmountLabel: text(feast, '', { ...texts.label, size: 42 }, { name: 'possess', y: -80 }),
    upPercentageLabelArray: [bonus.label],
    numLabel,
    scaleNodeArray: [bonus.label.node, numLabel.node],
    subBtn: stepButton(panel, 'minus', { x: -164, y: -124 }),
    addBtn: stepButton(panel, 'plus', { x: 164, y: -124 }),
    buyBtn: button(panel, '购买', { paint: 'sun', x: -140, y: -296, width: 240 }).button,
    useBtn: button(panel, '使用！', { x: 140, y: -296, width: 240 }).button,
  }).node;
});
