import { isAlipayFarmOrTest, isDasmirOS } from '#core/environment/data-env';
import { release } from '#core/environment/release';
import { host } from '#host/hosts';
import { nativeApp } from '#host/native/native-app';

const advice = [
  '健康游戏忠告',
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
];

/** What the law wants to be read on the first screen. Numbers that a release doesn't have aren't named. */
export function legalLines(): string[] {
  if (isDasmirOS()) return [];
  const { owner, publisher, approval, number, software, farmSoftware, icp } = release.publication;
  const line = (...parts: [name: string, value: string][]) =>
    parts.flatMap(([name, value]) => (value ? `${name}：${value}` : [])).join('。');
  const isApp = host() === nativeApp;
  const registered = line(['软著登记号', isAlipayFarmOrTest() ? farmSoftware : software]);
  const lines =
    host().isNewLogo && !isAlipayFarmOrTest()
      ? [
          line(['著作权人', owner], ['出版服务单位', publisher]),
          line(['批准文号', approval], ['出版物号', number]),
          isApp ? line(['ICP备案号', icp]) : registered,
        ]
      : [registered, line(['著作权人', owner])];
  return [...advice, ...lines.filter(Boolean)];
}
