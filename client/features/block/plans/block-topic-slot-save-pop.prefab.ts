import { Align, prefab } from '#engine';
import { dialog, picture } from '#ui/kit';
import { ALBUM_ATLASES, cardAt } from '../album/block-card';
import { BlockTopicSlotSavePop } from './block-topic-slot-save-pop';

/** Recipe cards on the kitchen's cork board, with the baker in the free corner. */
export default prefab(
  () => {
    const { node, panel, close } = dialog('blockTopicSlotSavePop', '保存搭配', 700, 960);
    close.node.get(Align)!.right = -12;
    const board = picture(panel, 'block-album/cork', { name: 'board', y: -22 }).node;
    picture(board, 'block-album/cook', cardAt(3));
    return node.add(BlockTopicSlotSavePop, { popNode: panel, closeBtnArray: [close], board }).node;
  },
  ...ALBUM_ATLASES,
);
