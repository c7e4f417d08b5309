/*
 * Builds the first screen as a tree of nodes: the bar with its status line, the begin button, the
 * box for the terms, the age mark, the legal lines and a parent for dialogs. Nothing here reacts
 * to the player. The parts are handed to LoadLayer at the end, which shows, hides and wires them.
 */
import { Align, earlyPrefab, Layout, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { legalFoot } from '#ui/first-screen/legal-lines';
import { runningGround } from '#ui/first-screen/running-ground';
import { button, caption, link, picture, pill, progress, text, tickBox } from '#ui/kit';
import { fontTipsLayer } from '#ui/layers/font-tips-layer';
import { texts } from '#ui/theme';
import { LoadLayer } from './load-layer';

export default earlyPrefab(() => {
  const node = runningGround('load-layer');
  const loadProgressBar = progress(node, { width: 460, y: -120 });
  // LoadLayer takes the larger of the bar's present value and the loaded share in each update, so
  // the bar has to begin at 0.
  loadProgressBar.progress = 0;
  const statusTxt = text(node, '', texts.note, { y: -168 });
  const beginNode = button(node, '开始游戏', { name: 'begin', size: 'large', width: 425, y: -270 });

  const userPrivacyBox = pill(node, '', { width: 640, height: 76, y: -412 }).node;
  const line = userPrivacyBox.addChild(new Node('line'));
  line.add(Layout, { spacingX: 4 });
  const choose = line.addChild(new Node({ name: 'choose', width: 162, height: 76 }));
  const { mark: tick } = tickBox(choose, { x: -57 });
  text(choose, '我同意', texts.line, { x: 30, width: 96, height: 50, overflow: 'shrink' });
  const userNode = link(line, '《用户协议》');
  text(line, '与', texts.line);
  const privacyNode = link(line, '《隐私政策》');

  const age = picture(node, 'ui/square-mint').node;
  text(age, '8+', texts.tab, { y: 3 });
  caption(age, '适龄提示', { y: -54 });
  // Below the game's name, because host apps use the corner above it.
  age.add(Align, { to: 'screen', right: 26, top: 380 });
  legalFoot(node);
  const dialogs = node.addChild(new Node('dialogs'));
  // Toasts appear between the runner and the bar, because the game's name is at the upper edge.
  fontTipsLayer(node, -92);
  // LoadLayer uses these parts as soon as it loads, so it is added when all of them exist.
  node.add(LoadLayer, {
    loadProgressBar,
    statusTxt,
    beginNode,
    userPrivacyBox,
    chooseBg: choose.add(UiButton),
    tick,
    ageNode: age.add(UiButton),
    userNode,
    privacyNode,
    dialogs,
  });
  return node;
}, 'load');
