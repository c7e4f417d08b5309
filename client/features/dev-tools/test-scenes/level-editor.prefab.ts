import { tell } from '#core/events/tell';
import { prefab } from '#engine';
import { testScene } from '#live/test-scenes/test-scene-base';
import { panel } from '#ui/kit';
import { editorCell } from './block-editor-prefab';
import { countRow } from './set-bloack-num-prefab';

/** The face and the mould of each cell. */
const CELLS = [
  [0, 1],
  [1, 1],
  [2, 2],
  [0, 2],
] as const;

const COUNTS = { 1: 4, 2: 0, 3: 12 };

/** The two parts of a level editor. Toasts tell what they would ask the editor for. */
export default prefab(() => {
  const { node, content } = testScene('level-editor');
  const board = panel(content, 660, 680, { y: 40 });
  for (const [column, [face, mould]] of CELLS.entries()) {
    const cell = editorCell(board, face);
    cell.node.setPosition(column * 146 - 219, 220);
    cell.setBlockLayerNum(column, 0, column + 1, mould, (...place) => tell(`删除 ${place.join(', ')}`));
    cell.setBlockImgType(face, mould);
  }
  for (const face of Object.keys(COUNTS).map(Number)) {
    const count = countRow(board, face);
    count.node.y = 180 - face * 134;
    count.initBlockNumNode(face, COUNTS, (type, groups) => tell(`砖块 ${type} 使用 ${groups} 组`));
  }
  return node;
}, 'block');
