/*
 * Lists the player's newest prizes, each with its time, its title and one button. The dialog reads
 * the manager's record and hands each row a `Won`; the row then sends the player to the address
 * form for goods, or to the prize's details for anything else.
 */
import { ResConfig } from '#core/res-config';
import { getYMDHMS } from '#core/time/dates';
import { type Label, Layout, Mask, Node, prefab, stopTweens, tween } from '#engine';
import { PreNewYearRewardType } from '#schema/dinner';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, row, text } from '#ui/kit';
import { emptyTip, type Row, type Rows, rowsIn } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { PreNewYearDataManager, type PreNewYearReward } from '../pre-new-year-data-manager';
import { PrizeFrom } from './prize-detail-data';

interface Won {
  prize: PreNewYearReward;
  itemIndex: number;
  hasAddress: boolean;
}

/**
 * Three rows of 130 with two gaps of 10 take 410, so they reach from 194 down to -216 in a panel
 * 570 high.
 */
const SHOWN = 3;
const ROOM = 350;
/** Units a second. */
const CRAWL = 10;

/** A name that is too long for its room crawls to its end and back. */
function crawl({ node }: Label): void {
  // The label is anchored at its left end and the window at its middle, so the name starts at
  // -175.
  const left = -ROOM / 2;
  // A name 450 wide overflows by 100: it crawls from -175 to -275 in 10 seconds, and back in
  // another 10.
  const overflow = node.width - ROOM;
  // Ends the crawl of an earlier `show`, which would otherwise pull at the same node. The place is
  // reset before the early return, so a short name also starts at the left.
  stopTweens(node);
  node.x = left;
  if (overflow <= 0) return;
  const round = tween(node)
    .delay(0.5)
    .to(overflow / CRAWL, { x: left - overflow })
    .delay(0.5)
    .to(overflow / CRAWL, { x: left });
  tween(node).delay(0.3).forever(round).start();
}

function prizeRow(parent: Node): Row<Won> {
  const node = row(parent, 600, 130, { name: 'prize' });
  const window = node.addChild(new Node({ name: 'title', x: -100, y: 22, width: ROOM, height: 50 }));
  window.add(Mask);
  const detailLabel = text(window, '', texts.line, { anchorX: 0 });
  const timeLabel = text(node, '', faded(texts.mark), { x: -275, y: -26, anchorX: 0 });
  const go = button(node, '', { size: 'small', paint: 'sun', x: 196, width: 170 });
  const show = ({ prize, itemIndex, hasAddress }: Won): void => {
    const { y, mo, d, h, mi } = getYMDHMS(prize.timestamp);
    const isGoods = prize.type === PreNewYearRewardType.Goods;
    timeLabel.text = `${y}.${mo}.${d}  ${h}:${mi}`;
    detailLabel.text = prize.title;
    crawl(detailLabel);
    go.label.text = isGoods ? (hasAddress ? '修改地址' : '填写地址') : '查看详情';
    go.button.onClick(() => {
      if (isGoods) openDialog(ResConfig.preNewYearInfo);
      else openDialog(ResConfig.preNewYearPrizeDetail, { itemIndex, type: PrizeFrom.List });
    });
  };
  return { node, show };
}

/** The player's latest prizes. */
class DialogPreNewYearMyPrize extends UiDialogCloseable {
  prizes!: Rows<Won>;

  override async init(): Promise<void> {
    // A failed read looks like an empty list and brings up the tip.
    const info = await this.wait(PreNewYearDataManager.instance.getUserInfoData().catch(() => undefined));
    const hasAddress = Boolean(info?.address);
    // The index is taken before the cut, because the details look the prize up in the whole list.
    // Of 5 prizes the rows keep the indexes 2, 3 and 4, the newest ones.
    this.prizes.show(
      (info?.rewardList ?? []).map((prize, itemIndex) => ({ prize, itemIndex, hasAddress })).slice(-SHOWN),
    );
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('preNewYear-myPrize', '我的奖品', 660, 570);
  const content = panel.addChild(new Node({ name: 'prizes', y: 194, anchorY: 1 }));
  content.add(Layout, { flow: 'column', spacingY: 10 });
  const prizes = rowsIn(content, prizeRow, emptyTip(panel, '还没有奖品，快去抽奖吧'));
  return node.add(DialogPreNewYearMyPrize, { popNode: panel, closeBtnArray: [close], prizes }).node;
});
