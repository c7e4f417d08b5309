/*
 * Builds the dialog for one plan: a large recipe picture with the block grid on it, and the delete
 * and use buttons side by side below. The title's text comes from the component's init, which
 * knows the plan.
 */
import { prefab } from '#engine';
import { button, dialog, picture } from '#ui/kit';
import { ALBUM_ATLASES } from '../album/block-card';
import { blockGrid } from '../album/block-grid';
import { BlockTopicDetailsCollocationPop } from './block-topic-details-collocation-pop';

export default prefab(
  () => {
    const { node, panel, title, close } = dialog('blockTopicDetailsCollocationPop', '', 640, 860);
    const card = picture(panel, 'block-album/recipe-large', { y: 52 }).node;
    return node.add(BlockTopicDetailsCollocationPop, {
      popNode: panel,
      closeBtnArray: [close],
      title,
      grid: blockGrid(card, 118, { y: -34 }),
      deleteBtn: button(panel, '删除', { paint: 'white', x: -142, y: -326 }).button,
      useBtn: button(panel, '使用', { x: 142, y: -326 }).button,
    }).node;
  },
  ...ALBUM_ATLASES,
);
