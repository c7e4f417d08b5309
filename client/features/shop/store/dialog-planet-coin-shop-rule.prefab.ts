/*
 * Builds the dialog with the rules for coins, diamonds, invoices and safe payment. A section is an
 * array that starts with its heading, and rulesView turns the sections into the scrollless data of
 * one dialog, closed through the behaviour of UiDialogCloseable.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { contact, OF_AGE, type Rules, rulesView } from '../rules-view';

/**
 * A function, so that contact() is asked when the prefab is built and not on import.
 */
const rules = (): Rules => [
  [
    '星球币使用规则',
    '星球币可以通过签到、任务、小游戏和观看视频获得，也可以用钻石兑换：1钻石兑换100星球币。',
    '自2026年1月1日起，星球币不再直接出售，此前获得的星球币照常使用。',
    '星球币只在本游戏内使用，可用于星球里的小游戏、装扮和兑换，退出星球不会消失。',
    '各种途径得到的星球币合并计算，先得到的先消耗。',
    '每天看视频领取星球币的次数有限，持有过多时暂时不能领取；部分兑换每日限购。星球币不能换回钻石或现金。',
  ],
  [
    '钻石充值说明',
    '1元可购买10钻石，部分档位另有加赠。',
    '钻石可以兑换星球币和蘑菇，也可以代替视频获得道具、复活，或用于活动补签。',
    `${OF_AGE}不能充值；其他未成年玩家有充值限额，请先征得监护人同意。`,
    '钻石仅限本账号使用，不能交易或转赠，也不能在不同平台之间转移。',
    '钻石是虚拟商品，充值成功后不支持退款。',
  ],
  ['发票说明', '发票按实际支付的金额开具，加赠部分不计入。', `需要发票时，准备好订单号和发票抬头，${contact()}。`],
  [
    '充值安全提示',
    '请只在游戏内的商店充值，不要相信代充、低价钻石等信息。',
    '不要把账号、密码或验证码告诉任何人，咪波们不会向你索要。',
    `已付款却没有到账时，先重新打开商店；仍未到账或发现账号异常，${contact()}。`,
  ],
];

/** What players should know before they pay. */
class DialogPlanetCoinShopRule extends UiDialogCloseable {}

export default prefab(() =>
  rulesView('dialog-planet-coin-shop-rule', '充值须知', 1060, rules(), DialogPlanetCoinShopRule),
);
