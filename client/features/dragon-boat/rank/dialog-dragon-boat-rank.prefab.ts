/*
 * Builds the rank dialog's node tree in code and hands the parts that change later to
 * `DialogDragonBoatRank`. The board is drawn back to front, with the canes before the beams, the
 * ribbon and the tabs. The tabs start blank, because their texts depend on the room and are filled
 * in by the dialog's `init`. The three names after the factory are passed to `prefab` next to it.
 */
import { Node, type NodeFields, prefab } from '#engine';
import { contributionRows } from '#live/guild-race/contribution-rows';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, closeButton, picture, ribbon, veil } from '#ui/kit';
import { DialogDragonBoatRank } from './dialog-dragon-boat-rank';

export default prefab(
  () => {
    const node = new Node('dialog-dragon-boat-rank');
    const shade = veil(node);
    const board = node.addChild(new Node({ name: 'board', width: 660, height: 1000, y: -30 }));
    const part = (name: string, fields: NodeFields) => picture(board, `dragon-boat-boards/${name}`, fields);
    part('leaves', { x: 322, y: -300, angle: 20 });
    part('leaves', { x: -322, y: 240, angle: 160 });
    // Ten canes spread evenly around the middle: x runs from -283.5 to 283.5 in steps of 63. Two
    // pictures alternate, and y cycles through -8, 0 and 8.
    for (let cane = 0; cane < 10; cane++) part(`cane-${cane % 2}`, { x: (cane - 4.5) * 63, y: (cane % 3) * 8 - 8 });
    for (const y of [440, -446]) part('beam', { y, width: 690 });
    part('lantern', { x: -280, y: 470 });
    ribbon(board, '贡献榜', { paint: 'coral', y: 486 });
    const close = closeButton(board, { x: 306, y: 480 });

    // The order matters: the dialog pairs tab 0, the left one, with its first team.
    const tabs = [-1, 0, 1].map((place) => {
      const tab = button(board, '', { name: 'tab', size: 'small', paint: 'white', width: 194, x: place * 200, y: 372 });
      Object.assign(tab.label, { overflow: 'name' }).node.setSize(166, 40);
      return tab;
    });
    const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 2048, y: 300 } });
    const members = contributionRows(board, 596, 748, heads, { y: -48 });
    return node.add(DialogDragonBoatRank, { popNode: board, closeBtnArray: [close], veil: shade, tabs, members }).node;
  },
  'dragon-boat-boards',
  'guild-race',
  'medal',
);
