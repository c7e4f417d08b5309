import { Align, DESIGN, Layout, Node, prefab, stage } from '#engine';
import { UiButton } from '#ui/dialog';
import { turn } from '#ui/first-screen/garden';
import { ground, HORIZON } from '#ui/first-screen/ground';
import { legalLines } from '#ui/first-screen/legal-lines';
import { button, caption, link, picture, pill, progress, text, tickBox } from '#ui/kit';
import { fontTipsLayer } from '#ui/layers/font-tips-layer';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { LoadLayer } from './load-layer';

export default prefab(() => {
  const node = ground('load-layer');
  turn(node.find('backdrop')!, HORIZON);
  // Tall phones have room for a large one.
  const scale = 1 + (stage.visible.height - DESIGN.height) / 1200;
  const runner = node.addChild(new Node({ name: 'runner', y: HORIZON - 8, scale })).add(Spine);
  const loadProgressBar = progress(node, { width: 460, y: -120 });
  loadProgressBar.progress = 0;
  const statusTxt = text(node, '', texts.note, { y: -168 });
  const beginNode = button(node, '开始游戏', { size: 'large', width: 425, y: -270 });

  const userPrivacyBox = pill(node, '', { width: 640, height: 76, y: -412 }).node;
  const line = userPrivacyBox.addChild(new Node('line'));
  line.add(Layout, { spacingX: 4 });
  const choose = line.addChild(new Node({ name: 'choose', width: 162, height: 76 }));
  const { mark: tick } = tickBox(choose, { x: -57 });
  text(choose, '我同意', texts.line, { x: 30 });
  const userNode = link(line, '《用户协议》');
  text(line, '与', texts.line);
  const privacyNode = link(line, '《隐私政策》');

  const age = picture(node, 'ui/square-mint').node;
  text(age, '8+', texts.tab, { y: 3 });
  caption(age, '适龄提示', { y: -54 });
  age.add(Align, { to: 'screen', right: 26, top: 14 });
  const legal = text(node, legalLines().join('\n'), texts.mark);
  legal.node.add(Align, { to: 'screen', bottom: 40 });
  const dialogs = node.addChild(new Node('dialogs'));
  fontTipsLayer(node);
  node.add(LoadLayer, {
    loadProgressBar,
    statusTxt,
    runner,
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
