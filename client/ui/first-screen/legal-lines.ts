import { isAlipayFarmOrTest, isDasmirOS } from '#core/environment/data-env';
import { isNativeApp } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Align, Layout, machine, Node } from '#engine';
import { isWebAddress } from '#engine/machine/machine';
import { host } from '#host/hosts';
import { UiButton } from '#ui/dialog';
import { fill, text } from '#ui/kit';
import { texts } from '#ui/theme';

const advice = [
  '健康游戏忠告',
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
];

/** What the law wants to be read at the foot of the first screens. */
export function legalFoot(screen: Node): void {
  if (isDasmirOS()) return;
  const foot = screen.addChild(new Node('legal'));
  const column = foot.add(Layout, { flow: 'column', spacingY: 4 });
  text(foot, [...advice, ...publication()].join('\n'), texts.mark);
  const { icp } = release.publication;
  if (isNativeApp() && icp) {
    const { node } = text(foot, `ICP备案号：${icp}`, texts.mark);
    fill(node, texts.mark.colour, { width: node.width, height: 2, y: -16 });
    if (isWebAddress(release.icpPortal)) node.add(UiButton).onClick(() => machine().openAddress(release.icpPortal));
  }
  column.run();
  foot.add(Align, { to: 'screen', bottom: 40 });
}

/** Numbers that a release doesn't have aren't named. */
function publication(): string[] {
  const { owner, publisher, approval, number, software, farmSoftware } = release.publication;
  const line = (...parts: [name: string, value: string][]) =>
    parts.flatMap(([name, value]) => (value ? `${name}：${value}` : [])).join('。');
  const registered = line(['软著登记号', isAlipayFarmOrTest() ? farmSoftware : software]);
  const lines =
    host().isNewLogo && !isAlipayFarmOrTest()
      ? [
          line(['著作权人', owner], ['出版服务单位', publisher]),
          line(['批准文号', approval], ['出版物号', number]),
          isNativeApp() ? '' : registered,
        ]
      : [registered, line(['著作权人', owner])];
  return lines.filter(Boolean);
}
