/*
 * Builds the dialog that shows one piece of furniture and how it is obtained. Title, way and
 * picture start empty, and `DialogFurnitureDescPop` fills them in `init`.
 */
import { Node, prefab, Sprite } from '#engine';
import { button, dialog, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogFurnitureDescPop } from './dialog-furniture-desc-pop';

export default prefab(() => {
  const { node, panel, close, title: nameLabel, veil } = dialog('dialog-planet-furniture-desc', '', 600, 720);
  const pictureNode = well(panel, 500, 320, { y: 116 }).addChild(new Node('piece')).add(Sprite).node;
  tag(panel, '获取方式', 'sun', { y: -90 });
  const wayLabel = text(panel, '', texts.line, { y: -146 });
  const closeBtnArray = [close, button(panel, '确定', { y: -258 }).button];
  return node.add(DialogFurnitureDescPop, { popNode: panel, closeBtnArray, veil, nameLabel, wayLabel, pictureNode })
    .node;
});
