/*
 * Builds the offer of the week card: a tilted ticket with the price, and below it the button that
 * buys the card. `DialogWeeklyCardPackage` fills in the prices and the time, and switches between
 * the button and the ribbon.
 */
import { ResConfig } from '#core/res-config';
import { Node, prefab } from '#engine';
import { button, closeButton, picture, pill, ribbon, text, veil } from '#ui/kit';
import { oldPrice } from '#ui/old-price';
import { light } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { ruleButton } from '../rules-view';
import { DialogWeeklyCardPackage } from './dialog-weekly-card-package';
import { BESIDE_STUB, cardPromise, MonthlyCardItem } from './monthly-card-item';

export default prefab(
  () => {
    const node = new Node('dialog-weekly-card-package');
    veil(node).opacity = 230;
    const offer = node.addChild(new Node({ name: 'offer', width: 700, height: 1000 }));
    const rays = light(offer, { y: 120 });
    // Left to the scheduler, so that the rays don't start while the tree is still being built.
    rays.scheduleOnce(rays.shine);
    ribbon(offer, '限时周卡', { y: 450, width: 420 });
    picture(offer, 'tickets/holder', { y: 214 });
    const ticket = picture(offer, 'tickets/offer', { name: 'ticket', y: -66, angle: 3 }).node;
    text(ticket, cardPromise(7), texts.line, { x: BESIDE_STUB, y: 100 });
    // These words stay on the button until a price is known, when `MonthlyCardItem.init` replaces
    // them.
    const pay = button(offer, '暂未上架', { name: 'pay', size: 'large', y: -340 });
    // Shares its place with the pay button, so just one of the two may be active; `onTimer` sees
    // to that.
    const takeBtn = ribbon(offer, '周卡生效中', { name: 'running', paint: 'mint', y: -318 }).node;
    const time = pill(offer, '', { y: -441, width: 420 });
    ruleButton(offer, '规则详情', ResConfig.weeklyCardPackageRule, { y: -514 });
    return node.add(DialogWeeklyCardPackage, {
      popNode: offer,
      closeBtnArray: [closeButton(offer, { x: 300, y: 460 })],
      cardItem: offer.add(MonthlyCardItem, { payBtn: pay.button, payBtnLabel: pay.label }),
      amountLabel: text(ticket, '', { ...texts.sign, size: 104 }, { name: 'price', x: BESIDE_STUB, y: 8 }),
      amountOriginalLabel: oldPrice(ticket, { x: BESIDE_STUB, y: -92 }),
      timeLabel: time.label,
      takeBtn,
      buyBtn: pay.node,
    }).node;
  },
  'tickets',
  'reward',
);
