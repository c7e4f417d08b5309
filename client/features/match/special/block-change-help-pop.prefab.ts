/*
 * Explains blocks that change their picture whenever others are removed, with a row of three
 * sample tiles. BlockChangeHelpPop gets the middle one as the tile to change.
 */
import { Node, prefab } from '#engine';
import { EBlockMetaType, EBlockMoldType } from '#rules/block';
import { button, dialog, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { BlockLook } from '../board/block-look';
import { BlockChangeHelpPop } from './block-change-help-pop';

/**
 * All three tiles share this block. Their pictures differ only by the type passed beside it.
 */
const block = {
  ...{ id: '', cardId: 0, rolNum: 0, rowNum: 0, layerNum: 0, metaData: 0, type: 1 },
  moldType: EBlockMoldType.normal,
  metaType: EBlockMetaType.ColorChangedWhenCrush,
};

export default prefab(() => {
  const { node, panel, close, veil } = dialog('block-change-help-pop', '特殊砖块', 605, 620);
  text(panel, '当有砖块消除!', texts.body, { y: 190 });
  const stage = well(panel, 500, 190, { y: 50 });
  // The tiles stand at x -142, 0 and 142 with types 1, 1 and 2. The pattern skips the first and
  // takes the second.
  const [, changing] = [1, 1, 2].map((type, index) =>
    stage
      .addChild(new Node({ name: 'tile', width: 120, height: 135, x: (index - 1) * 142 }))
      .add(BlockLook, { block, type }),
  );
  const words = '每当消除发生时，\n砖块图案将发生变化。';
  text(panel, words, texts.line, { name: 'explanation', y: -106 });
  const ok = button(panel, '我知道了', { name: 'ok', paint: 'mint', y: -216 });
  node.add(BlockChangeHelpPop, { popNode: panel, closeBtnArray: [close, ok.button], veil, changing });
  return node;
});
