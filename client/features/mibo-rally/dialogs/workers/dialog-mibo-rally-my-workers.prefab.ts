/*
 * Builds the dialog about the player's workers: a pill for the number of idle ones, a list, and a
 * tip for when nobody is busy. Filling them is left to `DialogMiboRallyMyWorkers`.
 */
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { list, pill, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { drawn, mineCart, nothingHere, rallyDialog } from '../frames';
import { DialogMiboRallyMyWorkers } from './dialog-mibo-rally-my-workers';
import { workingRow } from './working-row';

export default rallyDialog(() => {
  const { node, panel, close } = mineCart('my-workers', '俺的小咪波', 960);
  const idle = pill(panel, '空闲：', { y: 372, width: 330 });
  idle.label.node.x = -16;
  drawn(idle.node, 'worker-defend', { x: -124, y: 6, scale: 0.8 });
  const { content } = list(panel, 600, 740, { y: -48 });
  // The row template is built inside `content`, the same node that is passed as the container, so
  // the container isn't empty at the start.
  return node.add(DialogMiboRallyMyWorkers, {
    popNode: panel,
    closeBtnArray: [close],
    idleAmountLabel: text(idle.node, '', texts.body, { name: 'idle', x: 82 }),
    itemContainerNode: content,
    itemPrefabNode: workingRow(content),
    noInfoTip: nothingHere(panel, '暂无忙碌小咪波～'),
    atlasComp: node.add(HeadAtlasDialogBase),
  }).node;
});
