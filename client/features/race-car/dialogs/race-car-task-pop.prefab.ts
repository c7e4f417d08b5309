/*
 * Builds the mission dialog and the template for its rows. `taskRow` assembles one row and
 * attaches `RaceCarTaskItem` to it; `rowsIn` receives that function along with the container, and
 * the resulting `tasks` is what `RaceCarTaskPop` fills. Texts that depend on a mission start
 * empty, and `setData` writes them later.
 */
import { Layout, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { dialog, picture, progress, row, tag, text } from '#ui/kit';
import { rowsIn } from '#ui/rows';
import { colours, faded, texts } from '#ui/theme';
import { GAS_ICON } from '../race-car-res';
import { RaceCarTaskItem } from './race-car-task-item';
import { RaceCarTaskPop } from './race-car-task-pop';

function taskRow(parent: Node): RaceCarTaskItem {
  const node = row(parent, 600, 156, { name: 'task' });
  // Holds what `setData` dims when the mission is done. The go button and the finished tag hang on
  // `node` instead, so they keep their full opacity.
  const con = node.addChild(new Node('content'));
  const gameIcon = con.addChild(new Node({ name: 'game', x: -238, width: 88, height: 88 }));
  const taskNameTxt = text(con, '', texts.line, { x: -180, y: 44, anchorX: 0 });
  const progressBar = progress(con, { x: -44, y: -2, width: 272 });
  // Must be a child of the bar, because `setData` works out its x from the bar's middle and width.
  const progressDot = progressBar.node.addChild(new Node('next-step'));
  picture(progressDot, 'race-car/image/step', { y: -6 });
  const words = progressDot.addChild(new Node({ y: -48 }));
  words.add(Layout, { flow: 'row', spacingX: 2 });
  const progressIcon = picture(words, 'race-car/image/game-fennix', { width: 32, height: 32 }).node;
  const progressTxt = text(words, '', texts.mark);
  const fuel = con.addChild(new Node({ x: 204, y: 44 }));
  fuel.add(Layout, { flow: 'row' });
  picture(fuel, GAS_ICON, { width: 42, height: 42 });
  const gasTxt = text(fuel, '', { ...texts.note, colour: colours.night });
  const goBtn = picture(node, 'ui/button-small-mint', { name: 'go', x: 212, y: -22, width: 130 }).node;
  text(goBtn, '前往', texts.line, { y: 3 });
  // Shares its place with the go button. `setData` shows exactly one of the two.
  const finishNode = tag(node, '已完成', 'mint', { x: 212, y: -22, angle: 8 }).node;
  const parts = { con, gameIcon, taskNameTxt, progressBar, progressDot, progressIcon, progressTxt, gasTxt };
  // The whole row is the button, and `goBtn` is just a picture on it.
  return node.add(RaceCarTaskItem, { ...parts, goBtn, finishNode, btn: node.add(UiButton) });
}

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-race-car-task', '任务目标', 660, 1010);
    // The anchor is at the top edge, so the list hangs from y 420 and extends downwards as rows
    // are added.
    const itemRoot = panel.addChild(new Node({ name: 'tasks', y: 420, anchorY: 1 }));
    itemRoot.add(Layout, { flow: 'column', spacingY: 10 });
    text(panel, '任务每天0点更新', faded(texts.note), { y: -440 });
    return node.add(RaceCarTaskPop, { popNode: panel, closeBtnArray: [close], tasks: rowsIn(itemRoot, taskRow) }).node;
  },
  'race-car',
  'race-car-entrance',
);
