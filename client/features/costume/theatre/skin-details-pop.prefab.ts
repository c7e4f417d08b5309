/*
 * Builds the dialog for a single costume, from top to bottom: the stage with the figure, the plate
 * with the name, the way to win it, and the row of buttons. Texts and button states are
 * placeholders that SkinDetailsPop sets when it opens.
 */
import { Layout, Node, prefab } from '#engine';
import { button, dialog, picture, richText, tag, text, well } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { SkinDetailsPop } from './skin-details-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('skinDetailsPop', '装扮', 620, 1000);
  const stage = picture(panel, 'theatre/solo', { y: 176 }).node;
  const light = picture(stage, 'theatre/solo-beam', { name: 'light' }).node;
  const miboSpineSetter = miboFigure(stage, { y: -160 });
  const plate = picture(panel, 'ui/pill', { name: 'plate', y: -62, width: 380, height: 76 }).node;
  // The fixed box with `shrink` keeps a long translated name on the plate.
  const nameLabel = text(plate, '', texts.heading, { width: 330, height: 56, overflow: 'shrink' });

  const way = well(panel, 548, 176, { y: -232 });
  tag(way, '获取方式', 'lilac', { y: 88 });
  const words = richText(way, '', texts.line, { y: -8, width: 500, height: 130, wrap: true, overflow: 'shrink' });

  const row = panel.addChild(new Node({ name: 'buttons', y: -400, height: 92 }));
  row.add(Layout, { flow: 'row', spacingX: 24 });
  const collectBtn = button(row, '收藏', { paint: 'white' });
  // Moves the word to the right to make room for the star.
  collectBtn.label.node.x = 26;
  const starNode = picture(collectBtn.node, 'theatre/star', { x: -64, y: 4 }).node;
  const equipBtn = button(row, '装备');
  const noEquip = button(row, '未获得', { paint: 'white', active: false });

  // `collectBtn` and `equipBtn` go over whole, since their labels and paint change. Of `noEquip`
  // only the node is switched, and its button joins the close buttons.
  node.add(SkinDetailsPop, {
    ...{ veil, light, miboSpineSetter, nameLabel, collectBtn, starNode, equipBtn },
    popNode: panel,
    closeBtnArray: [close, noEquip.button],
    richText: words,
    noEquipBtn: noEquip.node,
  });
  return node;
}, 'theatre');
