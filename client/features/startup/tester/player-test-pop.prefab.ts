/*
 * Builds the dialog in which players apply for a test: one page for each state, and a row with the
 * input that also holds the label for the name. The pages lie on top of each other, and
 * `PlayerTestPop` receives them together with the row and the buttons.
 */
import { Node, prefab } from '#engine';
import { button, closeButton, dialog, input, picture, richText, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { PlayerTestPop, TestMode } from './player-test-pop';

const red = (words: string) => `<color=#d6404f>${words}</color>`;

/**
 * The enum's name for `mode` serves as the page's node name and as its picture's name under
 * `tester/`, so renaming a member of `TestMode` means renaming the picture too.
 */
const pages = [
  { mode: TestMode.notPass, heading: '还没申请', words: '输入您的微信号以获取测试资格' },
  {
    mode: TestMode.application,
    heading: '申请已提交！',
    words: `申请已收到，${red('1-2个工作日内')}出结果，<br/>请届时再次打开小程序查看。`,
  },
  {
    mode: TestMode.pass,
    heading: '恭喜你获得测试资格!',
    words: `欢迎来到测试服！本次测试${red('仅涉及常规关卡中的特殊方块')}，测试服的进度与正式服互不相通。<br/><br/>有任何想法，欢迎通过客服告诉我们。`,
  },
];

export default prefab(() => {
  const { node, panel, close } = dialog('player-test-pop', '获取测试资格', 640, 800);
  close.node.destroy();

  const inputRow = well(panel, 560, 96, { name: 'input-row', y: -100 });
  const field = input(inputRow, '输入微信号', { width: 540 });
  field.maxLength = 28;
  // Keeps typed words away from the clear button, which covers x from 206 to 250. This must come
  // before the next line, which works with the new width.
  field.label.node.width -= 60;
  // Lines up the left edges of typed words and placeholder at -246, whatever their widths. For a
  // node anchored in its centre, a width of 480 gives x = -6, and -6 - 240 = -246.
  for (const words of [field.label, field.placeholder!]) words.node.x = (words.node.width - 492) / 2;
  const clearBtn = closeButton(inputRow, { name: 'clear', x: 228, width: 44, height: 44 });
  // Shares the row with the input, and shows the name in its place once the player has applied.
  const nameLabel = text(inputRow, '', texts.body, { width: 500, height: 56, overflow: 'name' });
  const submitBtn = button(panel, '提交申请', { paint: 'white', width: 300, y: -202 });

  const exit = button(panel, '退出小程序', { paint: 'white', x: -145, y: -308, width: 270 });
  const ok = button(panel, '我明白了', { paint: 'mint', x: 145, y: -308, width: 270 });
  node.add(PlayerTestPop, {
    popNode: panel,
    pages: pages.map((look) => page(panel, look)),
    inputRow,
    input: field,
    clearBtn,
    nameLabel,
    submitBtn,
    exitBtn: exit.button,
    okBtn: ok.button,
  });
  return node;
}, 'tester');

function page(parent: Node, { mode, heading, words }: (typeof pages)[number]): Node {
  // Drawn first, behind the dialog's sign.
  const node = parent.addChild(new Node(TestMode[mode]), 0);
  picture(node, 'tester/workshop', { y: 250 });
  picture(node, `tester/${TestMode[mode]}`, { y: 223 });
  text(node, heading, texts.heading, { y: 90 });
  // Anchored at the top, so that texts of different lengths all begin at y 54 and grow downwards.
  richText(node, words, texts.line, { y: 54, anchorY: 1, width: 540, wrap: true });
  return node;
}
