/*
 * Builds the picker for a home: a trail of signposts on top, a scrolling grid of areas below it,
 * and one button for the steps. The nodes hold no choice of their own. `DialogChooseAddress` gets
 * the two sets of rows and hands each row its data through `show`, which sets the pictures, words
 * and colours anew.
 */
import { assets, Layout, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, dialog, list, picture, text, well } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { type Row, rowsIn } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { AddressPickLevel } from './address-steps';
import { type AddressItem, type AddressStep, DialogChooseAddress } from './dialog-choose-address';

const GRID = { width: 600, gap: 8 };
const stepNames = ['省份', '城市', '区县'];

export default prefab(() => {
  const { node, panel, title, close } = dialog('dialog-choose-address', '选择你的咪波队', 680, 1150);
  title.node.parent!.width = 470;
  title.node.width = 420;
  panel.y = -24;

  const country = picture(panel, 'area-picker/country', { y: 400 }).node;
  miboFigure(country, { x: -250, y: -80, scale: 0.42 }).wear('own');
  const trail = country.addChild(new Node({ name: 'trail', x: 52, y: -38 }));
  trail.add(Layout, { flow: 'row', spacingX: 2 });

  const ground = well(panel, 620, 716, { y: -66 });
  const { content, scroll } = list(ground, GRID.width, 708);
  // Turns the list into a grid. The 34 provinces make nine rows of four, and 9 × 72 + 8 × 6 = 696
  // fits into the list's height of 708.
  Object.assign(content.get(Layout)!, {
    flow: 'grid',
    align: 'left',
    spacingX: GRID.gap,
    spacingY: 6,
    padding: [0, 6, 0, 6],
  });
  const changeBtn = button(panel, '下一步', { name: 'change', paint: 'white', width: 340, y: -492 });

  node.add(DialogChooseAddress, {
    popNode: panel,
    closeBtnArray: [close],
    changeBtn,
    scroll,
    items: rowsIn(content, addressTile),
    signposts: rowsIn(trail, signpost),
  });
  return node;
}, 'area-picker');

function signpost(parent: Node): Row<AddressStep> {
  const board = picture(parent, 'area-picker/signpost', { name: 'signpost' });
  const label = text(board.node, '', texts.note, { x: -5, y: 16, width: 130, height: 40, overflow: 'shrink' });
  return {
    node: board.node,
    show({ name, isHere }, level) {
      board.picture = assets.picture(isHere ? 'area-picker/signpost-here' : 'area-picker/signpost');
      // A step without a name yet shows what it asks for, such as 城市 at level 1. Longer names are
      // cut to five characters.
      label.text = name?.slice(0, 5) ?? stepNames[level]!;
      // Only steps that are still ahead are faded; the current one is dark even before it has a
      // name.
      label.node.tint = name || isHere ? colours.ink : colours.faded;
    },
  };
}

/** All provinces fit on the screen at once. Cities and districts have longer names, which may take two lines. */
function addressTile(parent: Node): Row<AddressItem> {
  const face = picture(parent, 'area-picker/tile', { name: 'address-item' });
  const { node } = face;
  const tap = node.add(UiButton, { clickScale: 0.95 });
  const label = text(node, '', texts.note, { name: 'address', y: 3, wrap: true, overflow: 'shrink' });
  return {
    node,
    show({ name, level, isChosen, choose }) {
      // The size depends on the step, so it is set with the data and not when the tile is built.
      const [columns, height] = level === AddressPickLevel.province ? [4, 72] : [3, 84];
      // Counts one gap per column, then takes it off again, since the last column needs none. Four
      // columns give 608 / 4 - 8 = 144, which fills the 600 exactly. Three give 202 - 8 = 194, and
      // 3 × 194 + 2 × 8 = 598 still fits because of the rounding down.
      const width = Math.floor((GRID.width + GRID.gap) / columns) - GRID.gap;
      node.set({ width, height });
      label.node.set({
        width: width - 20,
        height: height - 16,
        tint: isChosen ? colours.white : colours.ink,
      });
      label.text = name;
      face.picture = assets.picture(isChosen ? 'area-picker/tile-chosen' : 'area-picker/tile');
      // The action belongs to the item, so it is handed over with each `show`.
      tap.onClick(choose);
    },
  };
}
