/*
 * Builds the ranking dialog: a list of drivers and, below it, the player's own row. Both come from
 * `rankRow`, so they look and react alike. All rows draw their faces from one atlas on the
 * dialog's node. `RaceCarRankPop` receives the list and the own row and fills them.
 */
import { Node, type NodeFields, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { dialog, picture, row, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { medal } from '#ui/medal';
import { rows } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { RaceCarRankItem } from './race-car-rank-item';
import { RaceCarRankPop } from './race-car-rank-pop';

const ROW = { width: 606, height: 116 };

/**
 * `fields` comes last and can replace the name and the position, which only the own row needs.
 */
function rankRow(parent: Node, heads: HeadAtlasDialogBase, fields?: NodeFields): RaceCarRankItem {
  const node = parent.addChild(new Node({ name: 'driver', ...ROW, ...fields }));
  const boxBg = row(node, ROW.width, ROW.height);
  const light = picture(node, 'race-car/image/glow', { x: 244, width: 110, height: 104 }).node;
  const nameBg = picture(node, 'race-car/image/slip', { x: 18, y: 24, width: 330, height: 40 }).node;
  // Shared by the name and the region. The name gives its own `overflow` after the spread, which
  // replaces `shrink`.
  const line = { y: 24, height: 36, overflow: 'shrink' } as const;
  // Anchored at its left end, so a new width moves only the right end. No width is set here,
  // because `show` works it out from the score.
  const proBar = picture(node, 'race-car/image/charge', { x: -144, y: -24, anchorX: 0, height: 20 }).node;
  return node.add(RaceCarRankItem, {
    heads,
    boxBg,
    light,
    nameBg,
    proBar,
    fullWidth: 230,
    rank: medal(node, { x: -264 }),
    headImg: avatar(node, 76, { x: -192 }),
    nameLabel: text(node, '', texts.note, { ...line, x: -34, width: 206, align: 'left', overflow: 'name' }),
    regionLabel: text(node, '', texts.mark, { ...line, x: 124, width: 100, align: 'right' }),
    integralLabel: text(node, '', texts.note, { y: -24, anchorX: 0 }),
    mibo: miboFigure(node, { x: 244, y: -44, scale: 0.27 }),
    passLabel: tag(node, '冲线', 'coral', { x: 250, y: -38, scale: 0.85 }).node,
    clickNode: node.add(UiButton, { defaultAnim: false }),
  });
}

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-race-car-rank', '排行榜', 666, 1060);
    const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 512, y: 96 } });
    text(panel, '活动结束后将根据排名发放丰富奖励', faded(texts.note), { y: 432 });
    // The function runs once for each row that the list needs. At a height of 116, no more than
    // six whole rows fit into 750.
    const list = rows(panel, ROW.width, 750, (parent) => rankRow(parent, heads), { y: 28 });
    // Stands outside the list, so scrolling doesn't move it.
    const selfItem = rankRow(panel, heads, { name: 'own', y: -426 });
    return node.add(RaceCarRankPop, { popNode: panel, closeBtnArray: [close], list, selfItem }).node;
  },
  'race-car',
  'medal',
);
