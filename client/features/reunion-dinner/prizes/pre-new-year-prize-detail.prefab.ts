/*
 * Shows one prize, either just drawn or picked from the player's list. `init` finds it by its
 * index and `setPrize` switches the parts on that fit its type: a code with its buttons, a parcel
 * with the address button, or item icons. The buttons are wired once in `onLoad` and read the code
 * and the shop at the moment of the tap, so `setPrize` only has to replace the values.
 */
import { ResConfig } from '#core/res-config';
import { type Label, Layout, Node, prefab } from '#engine';
import { copyToClipboard } from '#host/sdk';
import type { Item } from '#messages/common';
import { PreNewYearRewardType } from '#schema/dinner';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { type Button, button, dialog, picture, text, well } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DinnerLeaf } from '../dinner-dialog';
import { PreNewYearDataManager, type PreNewYearReward } from '../pre-new-year-data-manager';
import { type PrizeDetailData, PrizeFrom } from './prize-detail-data';

const manager = PreNewYearDataManager.instance;

/** Shows a prize, and how the player gets it: with a code, by mail, or at once. */
class DialogPreNewYearPrizeDetail extends DinnerLeaf<PrizeDetailData> {
  prizeTxt!: Label;
  prizeNode!: Node;
  code!: Label;
  bottomNode!: Node;
  copyBtn!: UiButton;
  okBtn!: UiButton;
  prizeDesc!: Label;
  parcel!: Node;
  addressBtn!: Button;
  slots!: ItemIcon[];
  ItemTips!: Node;
  /**
   * Set by `setPrize`. The handler reads it through `this`, so it gets the shown prize's values
   * and not these empty ones.
   */
  private shop = { appId: '', path: '' };

  protected override onLoad(): void {
    this.okBtn.onClick(() => manager.jumpSponsor(this.shop.appId, this.shop.path), 2 * SECOND);
    this.copyBtn.onClick(() => copyToClipboard(this.code.text));
    this.addressBtn.button.onClick(() => {
      openDialog(ResConfig.preNewYearInfo);
      this.leave();
    }, 2 * SECOND);
  }

  override async init({ itemIndex, type, data }: PrizeDetailData): Promise<void> {
    const info = await this.wait(manager.getUserInfoData().catch(() => undefined));
    // A listed prize comes from the player's record, a fresh one from the draw's result that was
    // passed in. A failed read or an index without a prize gives undefined, and the dialog then
    // stays as it was built.
    const prize = (type === PrizeFrom.List ? info?.rewardList : data?.rewards)?.[itemIndex];
    if (!prize) return;
    if (type === PrizeFrom.List) this.addressBtn.label.text = '修改地址';
    else {
      // Puts the shown prize at the same index in the last draw's result and in the player's
      // record. The wait above gives the record time to load first.
      manager.updateRewardData(itemIndex, prize);
      manager.updateUserData(itemIndex, prize);
    }
    this.setPrize(prize);
  }

  private setPrize({ type, title, content, desc, appId, extension, items }: PreNewYearReward): void {
    const isGoods = type === PreNewYearRewardType.Goods;
    // Takes in each type other than goods and items, not only `Code`.
    const isCode = !isGoods && type !== PreNewYearRewardType.Items;
    this.prizeTxt.text = title;
    this.parcel.active = this.addressBtn.node.active = isGoods;
    this.prizeNode.active = this.bottomNode.active = isCode;
    this.code.text = content;
    this.prizeDesc.text = isCode ? desc : '';
    // A `Code` prize without an appId leaves only the copy button. For goods and items this flag
    // has no visible effect, because the button lies inside `bottomNode`, which is hidden then.
    this.okBtn.node.active = appId !== '' || type !== PreNewYearRewardType.Code;
    this.shop = { appId, path: extension };
    // Other types pass an empty list, which switches the slots and the tip off. Items beyond the
    // two slots are left out.
    this.showItems(type === PreNewYearRewardType.Items ? items.slice(0, this.slots.length) : []);
  }

  private showItems(items: readonly Item[]): void {
    // Goes through the slots and not the items, so slots that are left over get hidden: one item
    // fills the first and turns the second off.
    for (const [at, slot] of this.slots.entries()) {
      const item = items[at];
      // A block gets a background but neither a count nor details; other items are the reverse.
      const isBlock = item?.ItemType === ItemType.block;
      slot.node.active = item !== undefined;
      if (item)
        slot.init({
          id: item.ItemId,
          type: item.ItemType,
          count: isBlock ? 0 : item.ItemCount,
          showBg: isBlock,
          details: !isBlock,
        });
    }
    // Coins among the items bring up the tip that a block the player couldn't take was turned into
    // them.
    this.ItemTips.active = items.some((item) => item.ItemId === ItemId.PlanetCoin);
  }
}

export default prefab(() => {
  const { node, panel, close, veil } = dialog('preNewYear-prizeDetail', '中奖了', 640, 720);
  const sideBySide = (name: string, y: number, spacingX: number): Node => {
    const line = panel.addChild(new Node({ name, y }));
    line.add(Layout, { flow: 'row', spacingX });
    return line;
  };
  for (const x of [-256, 256]) picture(panel, 'dinner/lantern', { x, y: 234 });
  text(panel, '恭喜你获得以下奖品', faded(texts.note), { y: 254 });
  const prizeTxt = text(panel, '', texts.heading, { y: 180, width: 430, height: 64, overflow: 'shrink' });
  const prizeNode = well(panel, 540, 100, { name: 'code', y: 60, active: false });
  text(prizeNode, '兑换码：', texts.line, { x: -246, anchorX: 0 });
  // This row, the address button and the coin tip share the height -244. They can't overlap,
  // because `setPrize` shows each for different prize types. The two buttons take 240 + 20 + 310 =
  // 570 of the panel's 640.
  const bottomNode = sideBySide('bottom', -244, 20);
  const items = sideBySide('items', -40, 60);
  return node.add(DialogPreNewYearPrizeDetail, {
    popNode: panel,
    closeBtnArray: [close],
    veil,
    prizeTxt,
    prizeNode,
    code: text(prizeNode, '', texts.body, { x: 66, width: 370, height: 50, overflow: 'shrink' }),
    prizeDesc: text(panel, '', texts.note, { y: -80, width: 520, wrap: true }),
    bottomNode,
    copyBtn: button(bottomNode, '一键复制', { paint: 'sun', width: 240 }).button,
    okBtn: button(bottomNode, '点击跳转绑定', { width: 310 }).button,
    parcel: picture(panel, 'dinner/parcel', { y: -10, active: false }).node,
    addressBtn: button(panel, '填写地址', { y: -244, width: 320, active: false }),
    slots: [0, 1].map(() => itemIcon(items, 220, { active: false })),
    ItemTips: text(panel, '砖块已满，自动转化为星球币', texts.note, { y: -244, active: false }).node,
  }).node;
}, 'dinner');
