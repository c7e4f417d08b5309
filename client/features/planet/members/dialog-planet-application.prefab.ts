/*
 * Builds the dialog of guild applicants: a title, a count, a scrolling list and a notice for when
 * it is empty. The finished parts go to `DialogPlanetApplication` as fields, and it calls
 * `makeRow` when it has an applicant without a row. Labels start blank here because the components
 * fill them once data is there.
 */
import { Node, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, list, picture, row, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { galaxyDialog } from '../galaxy/galaxy';
import { DialogPlanetApplication } from './dialog-planet-application';
import { PlanetApplicationItem } from './planet-application-item';

const WIDTH = 630;
const quiet = faded(texts.mark);

function makeRow(parent: Node): PlanetApplicationItem {
  const node = row(parent, WIDTH, 176, { name: 'applicant' });
  // Shared by three labels. Anchored at their left edge, they run from x -170 to 130, which keeps
  // long texts clear of the buttons around x 220.
  const left = { anchorX: 0, x: -170, align: 'left', overflow: 'shrink', width: 300, height: 44 } as const;
  const labels = {
    name: text(node, '', texts.line, { ...left, y: 48, overflow: 'name' }),
    division: text(node, '', quiet, { ...left, y: 1 }),
    skinCount: text(node, '', quiet, { ...left, y: -40 }),
    region: text(node, '', quiet, { x: -244, y: -48, width: 124, height: 36, overflow: 'shrink' }),
  };
  return node.add(PlanetApplicationItem, {
    labels,
    head: avatar(node, 96, { x: -244, y: 24 }),
    agreeBtn: button(node, '通过', { size: 'small', paint: 'mint', x: 220, y: 41 }).button,
    refuseBtn: button(node, '拒绝', { size: 'small', paint: 'white', x: 220, y: -35 }).button,
  });
}

export default prefab(() => {
  const { node, panel, close } = galaxyDialog('dialog-planet-application', '申请列表', 690, 980);
  const countLabel = text(panel, '', texts.line, { y: 384 });
  const { content } = list(panel, WIDTH, 800, { y: -56 });
  // Starts hidden, so that the player doesn't read that nobody applied while the first list is
  // still loading.
  const empty = panel.addChild(new Node({ name: 'empty', active: false }));
  picture(empty, 'planet/saucer', { y: 40 });
  text(empty, '没有更多的申请', faded(texts.line), { y: -50 });
  // One avatar loader on the dialog's node serves all rows: the dialog hands it to each row's
  // `init`.
  const parts = { countLabel, content, empty, makeRow, heads: node.add(HeadAtlasDialogBase) };
  return node.add(DialogPlanetApplication, { popNode: panel, closeBtnArray: [close], ...parts }).node;
}, 'planet');
