/*
 * Shows the rules of the dinner above a table of its prizes. The dates in the rules are worked out
 * from the start time of the running activity, while the prizes come from a JSON file that is
 * loaded when the dialog opens. The table's heading and its prizes are both built by `prizeRow`,
 * which keeps their columns in line. Prizes go through `show` of the row, but the heading's labels
 * are written directly.
 */
import { bringJsonData } from '#core/assets/load-utils';
import { SECONDS_A_DAY } from '#core/time/dates';
import { Component, type Label, Node, prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingDate } from '#live/panel/opening-text';
import { runDates } from '#live/panel/run-dates';
import { type ActivityStatusInfo, EActivityType } from '#messages/activity';
import { DINNER_DAYS, DINNER_PRIZES, type DinnerPrize } from '#schema/dinner';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog, fill, list, text } from '#ui/kit';
import { type Row, type Rows, rows } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { bringPrizeLetters } from '../dinner-dialog';

const WIDTH = 610;
const NAME_X = -144;
const SHIPPING_DAYS = 28;

function rulesText(info: ActivityStatusInfo): string {
  const [first, last] = runDates(info, DINNER_DAYS);
  const end = `${last}23:59`;
  // `startTime` is in seconds. The shipping date lies `SHIPPING_DAYS` after the `DINNER_DAYS` of
  // the run, so it moves along when either number changes.
  const shipped = openingDate({ endTime: info.startTime + (DINNER_DAYS + SHIPPING_DAYS) * SECONDS_A_DAY });
  return [
    `1. 活动时间：${first}00:00至${end}。`,
    '2. 预约直播、邀请3名好友进入游戏、常规关卡进度达80%，各得1次抽奖机会。',
    '3. 奖品有实物、兑换码和游戏道具，见下表。',
    `4. 实物奖品请在${end}前填写收件人、手机号和中国大陆的详细地址，逾期视为放弃；${shipped}前发出，偏远地区顺延。`,
    '5. 兑换码请在奖品详情页复制，并在有效期内前往品牌方的小程序兑换，逾期作废。',
  ].join('\n');
}

/** One prize of the table. The prize for all other cards has no quantity, and its name fills the row. */
class DialogPreNewYearHelpItem extends Component implements Row<DinnerPrize> {
  labels!: [name: Label, quantity: Label, chance: Label];
  ground!: Node;

  /**
   * An empty quantity marks the prize for all other cards: its name moves to the middle, its
   * chance stays blank and the ground gets its own colour. Otherwise rows alternate, white for
   * index 0 and cream for index 1. Both cases set the same properties, so nothing is left from a
   * prize shown before.
   */
  show({ name, quantity = '', chance }: DinnerPrize, index: number): void {
    const [label1, label2, label3] = this.labels;
    label1.text = name;
    label1.node.x = quantity ? NAME_X : 0;
    label2.text = quantity;
    label3.text = quantity && `${chance}%`;
    this.ground.tint = quantity ? [colours.white, colours.cream][index % 2]! : colours.own;
  }
}

function prizeRow(parent: Node, height = 52): DialogPreNewYearHelpItem {
  const node = parent.addChild(new Node({ name: 'prize', width: WIDTH, height }));
  const ground = fill(node, colours.white, { width: WIDTH, height });
  const cell = (x: number, width: number) => text(node, '', texts.mark, { x, width, height: 40, overflow: 'shrink' });
  return node.add(DialogPreNewYearHelpItem, { ground, labels: [cell(NAME_X, 310), cell(68, 104), cell(218, 164)] });
}

/** The rules with the run's dates, and all prizes with their chances. */
class DialogPreNewYearRule extends UiDialogCloseable {
  words!: Label;
  prizes!: Rows<DinnerPrize>;

  /**
   * The rules are written before the wait, so they can be read while the prizes are still loading.
   * Without a running activity there is no start time to count from, and a short notice takes
   * their place.
   */
  override async init(): Promise<void> {
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ReunionDinnerActivity);
    this.words.text = info ? rulesText(info) : '活动未开启';
    bringPrizeLetters();
    this.prizes.show(await this.wait(bringJsonData<DinnerPrize>(DINNER_PRIZES)));
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('preNewYear-rule', '活动规则', 680, 1100);
  // The three parts meet edge to edge: the rules reach from 461 down to 109, the heading from 109
  // to 51 and the prizes from 51 to -497. A new height for one of them means moving its
  // neighbours.
  const { content } = list(panel, WIDTH, 352, { name: 'rules', y: 285 });
  const words = text(content, '', texts.note, { width: WIDTH - 10, wrap: true, align: 'left' });
  const head = prizeRow(panel, 58);
  head.node.y = 80;
  head.ground.tint = colours.coral;
  for (const [at, title] of ['奖品名称', '奖品数量', '中奖概率（%）'].entries()) head.labels[at]!.text = title;
  const prizes = rows(panel, WIDTH, 548, (parent) => prizeRow(parent), { y: -223, spacing: 0 });
  return node.add(DialogPreNewYearRule, { popNode: panel, closeBtnArray: [close], words, prizes }).node;
});
