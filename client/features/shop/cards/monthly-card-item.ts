import { use } from '#core/feature';
import { inYuan } from '#core/text/price';
import { Component, type Label, type Node, type NodeFields } from '#engine';
import type { Sku } from '#messages/pay';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { button, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { Pay } from '../../pay/pay.api';
import { ORDER_DONE, ShopLoadEvent } from '../store/store-events';

const [MONTH_CARD, WEEK_CARD] = [1001, 1002];

/** A card that removes the ads for some days, with the button that buys it. */
export class MonthlyCardItem extends Component {
  payBtn!: UiButton;
  payBtnLabel!: Label;
  commodityInfo: Sku | undefined;

  init(sku: Sku): void {
    this.commodityInfo = sku;
    this.payBtnLabel.text = inYuan(sku.price);
  }

  protected override onLoad(): void {
    this.payBtn.onClick(() => void this.buy(), 2 * SECOND);
  }

  private async buy(): Promise<void> {
    const pay = use(Pay);
    const skuId = this.commodityInfo?.skuId;
    if (skuId && (await pay?.buy(skuId, { busy: ShopLoadEvent.emit, toast: ORDER_DONE }))) void pay?.reqUserCardInfo();
  }
}

/** The month card and the week card. */
interface Cards {
  card1: MonthlyCardItem;
  card2: MonthlyCardItem;
}

/** Fills in the prices. A card that isn't for sale keeps the text that says so. */
export function fillCards({ card1, card2 }: Cards): void {
  for (const sku of use(Pay)?.getCommodityList() ?? []) {
    if (sku.skuId === MONTH_CARD) card1.init(sku);
    if (sku.skuId === WEEK_CARD) card2.init(sku);
  }
}

export const cardPromise = (days: number): string => `购买后连续${days}天免广告`;

/** The x of the words on a ticket, beside its stub. */
export const BESIDE_STUB = 94;

function ticket(parent: Node, name: string, title: string, days: number, fields: NodeFields): MonthlyCardItem {
  const { node } = picture(parent, `tickets/${name}`, { name, ...fields });
  text(node, title, { ...texts.title, size: 46 }, { x: BESIDE_STUB, y: 70 });
  text(node, cardPromise(days), texts.line, { x: BESIDE_STUB, y: 18 });
  const pay = button(node, '暂未上架', { name: 'pay', x: BESIDE_STUB, y: -52, height: 84 });
  return node.add(MonthlyCardItem, { payBtn: pay.button, payBtnLabel: pay.label });
}

/** Both cards as golden tickets, one above and one below `y`. */
export const cards = (parent: Node, y: number): Cards => ({
  card1: ticket(parent, 'month', '免广告月卡', 30, { y: y + 132 }),
  card2: ticket(parent, 'week', '免广告周卡', 7, { y: y - 132 }),
});
