/*
 * Puts the legal text at the foot of a first screen, on a bank with plants. The text is laid out
 * first, since its height decides how high the bank is and where the garden stands. Which
 * publication numbers are named depends on the edition, the logo and whether the game runs as a
 * native app.
 */
import { isAlipayFarmOrTest, isDasmirOS } from '#core/environment/data-env';
import { isNativeApp } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Align, Layout, machine, Node, page, stage } from '#engine';
import { isWebAddress } from '#engine/machine/machine';
import { host } from '#host/hosts';
import { UiButton } from '#ui/dialog';
import { fill, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

const advice = [
  '健康游戏忠告',
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
];

/** What grows on the near bank: where, and how large. */
const GARDEN = [
  ['daisy', -170, 1.15],
  ['sprout', -104, 1.15],
  ['stone', 52, 1.15],
  ['mushroom', -14, 1.5],
  ['flower', 112, 1.25],
  ['grass', 166, 1.2],
] as const;

/** What the law wants to be read at the foot of the first screens. */
export function legalFoot(screen: Node): void {
  if (isDasmirOS()) return;
  const foot = screen.addChild(new Node('legal'));
  // At index 1 the bank comes right after the screen's first child, and so lies behind the words.
  const bank = screen.addChild(new Node('bank'), 1);
  const column = foot.add(Layout, { flow: 'column', spacingY: 4 });
  text(foot, [...advice, ...publication()].join('\n'), texts.mark);
  const { icp } = release.publication;
  if (isNativeApp() && icp) {
    const { node } = text(foot, `ICP备案号：${icp}`, texts.mark);
    fill(node, texts.mark.colour, { width: node.width, height: 2, y: -16 });
    if (isWebAddress(release.icpPortal)) node.add(UiButton).onClick(() => machine().openAddress(release.icpPortal));
  }
  // Sets the foot's height now, because the bank is measured by it below.
  column.run();
  foot.add(Align, { to: 'screen', bottom: 40 });
  // A near bank under the words, and a garden behind it where a tall phone has room for one.
  const height = foot.height + 104;
  // A foot 200 high gives a bank of 304 with the plants at 260. The bank's picture is added later
  // and so covers their lowest 44.
  const garden = bank.addChild(new Node({ name: 'garden', y: height - 44 }));
  for (const [plant, x, scale] of GARDEN) picture(garden, `load/${plant}`, { x, scale, anchorY: 0 });
  picture(bank, 'load/bank', { name: 'edge', height, anchorY: 0 });
  bank.add(Align, { to: 'screen', bottom: 0 });
  const adapt = (): void => {
    garden.active = stage.visible.height > 1500;
  };
  adapt();
  page.on('resize', adapt, bank);
}

/** Numbers that a release doesn't have aren't named. */
function publication(): string[] {
  const { owner, publisher, approval, number, software, farmSoftware } = release.publication;
  // Pairs without a value drop out, so a line can end up empty; the filter at the end of
  // `publication` removes such lines.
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
