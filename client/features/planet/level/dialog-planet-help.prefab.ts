/*
 * Lays out the help dialog: the rules at the top, and below them a table with a fixed header and
 * an empty list. The rows aren't built here, because their number depends on the level
 * configuration. Instead `helpItem` is handed to `DialogPlanetHelp`, which calls it once for each
 * level and fills in the row it gets.
 */
import { Layout, Node, prefab } from '#engine';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { fill, picture, text, well } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { galaxyDialog } from '../galaxy/galaxy';
import { DialogPlanetHelp, PlanetHelpItem } from './dialog-planet-help';

const RULES = [
  '完成星球任务越多，星球等级越高。',
  '星球最多容纳20人，14级之后，每增加7000个星球经验值，星球上升一个等级。',
  '若球长14天未上线，系统将会球长职务转移给其他活跃度的玩家。',
  '若星球内所有人均14天未上线，则星球自动解散。',
];
/**
 * The keys are the header's words and the values the x of each column. Header and rows both read
 * this, so they stay aligned, and the order of the entries decides which label becomes `label1`,
 * `label2` and `label3`.
 */
const COLUMNS = { 等级: -200, 所需经验: -20, 可容纳人数: 180 };
const ROW = { width: 560, height: 38 };

function helpItem(parent: Node): PlanetHelpItem {
  const node = parent.addChild(new Node({ name: 'level', ...ROW }));
  // The new row is already among the children when they are counted: the first row sees 1 and gets
  // the white stripe, the second sees 2 and stays clear.
  const bg1 = fill(node, colours.white, { ...ROW, opacity: parent.children.length % 2 ? 150 : 0 });
  const bg2 = picture(node, 'ui/tag-sun', { name: 'current', ...ROW });
  const [label1, label2, label3] = Object.values(COLUMNS).map((x) => text(node, '', texts.mark, { x }));
  for (const label of [label1, label2, label3]) label!.node.add(AutoLayerItem);
  return node.add(PlanetHelpItem, { label1, label2, label3, bg1, bg2: bg2.node });
}

export default prefab(() => {
  const { node, panel, close } = galaxyDialog('dialog-planet-help', '星球等级', 660, 1090);
  const rules = panel.addChild(new Node({ name: 'rules', width: 550, anchorY: 1, x: 16, y: 462 }));
  rules.add(Layout, { flow: 'column', spacingY: 22 });
  for (const rule of RULES) {
    const line = text(rules, rule, texts.mark, { width: 550, wrap: true, align: 'left', anchorY: 1 }).node;
    picture(line, 'planet/star', { x: -294, y: -16, scale: 0.5 });
  }
  const table = well(panel, 590, 660, { y: -172 });
  const header = picture(table, 'planet/level-plate', { y: 298, width: 590, height: 64 }).node;
  for (const [words, x] of Object.entries(COLUMNS)) text(header, words, texts.note, { x, y: 2 });
  const list = table.addChild(new Node({ name: 'levels', width: ROW.width, anchorY: 1, y: 258 }));
  const containerList = [table.addChild(new Node({ name: 'words', zIndex: 10 }))];
  node.add(DialogPlanetHelp, {
    popNode: panel,
    closeBtnArray: [close],
    itemContainer: list.add(Layout, { flow: 'column' }),
    helpItem,
    layers: table.add(AutoLayerContainerParentShowNotUpdate, { containerList }),
  });
  return node;
}, 'planet');
