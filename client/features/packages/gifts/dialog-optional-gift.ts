import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import type { Label, Node } from '#engine';
import type { ChooseGift } from '#messages/shop';
import { ItemType } from '#schema/items';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { PackageAction, PaidGiftPackageDataManager } from '../paid-gift-package-data-manager';
import type { OptionalGiftItem } from './optional-gift-item';

const packages = PaidGiftPackageDataManager.instance;

const USUAL_PICKS = 3;
/** A player who has picked, but not claimed, may leave after this many reminders. */
const REMINDERS = 6;

/** Lets the owner of an optional chest pick what it holds. As a preview it only shows the choices. */
export class DialogOptionalGift extends UiDialogCloseable<Dialogs['optionalGift']> {
  optionalGiftItemList!: OptionalGiftItem[];
  selectQuantityLabel!: Label;
  selectQuantityLabel2!: Label;
  receiveBtn!: UiButton;
  sureBtn!: UiButton;
  notPreviewNode!: Node;

  private choices: ChooseGift[] = [];
  /** The ids of the picked gifts, in the order of picking. */
  private _selectedItems: number[] = [];
  private maxSelectCount = USUAL_PICKS;
  private _isPreview = false;
  private _isRequesting = false;
  /** The player may close the dialog, whatever is picked. */
  private isCompulsoryClose = false;
  private clickCount = 0;

  override init({ itemId, preview }: Dialogs['optionalGift']): void {
    this._isPreview = preview;
    this.notPreviewNode.active = !preview;
    this.sureBtn.node.active = preview;
    this.sureBtn.onClick(() => this.close());
    void this.loadChooseReward(itemId);
  }

  async loadChooseReward(itemId: number): Promise<void> {
    const list = await this.wait(packages.reqGetGiftList(itemId));
    const slots = this.optionalGiftItemList;
    this.choices = list ? list.gifts.filter(({ items }) => items.length > 0).slice(0, slots.length) : [];
    if (!list || this.choices.length === 0) {
      tell('获取自选奖励失败');
      return super.close();
    }
    this.maxSelectCount = Math.min(list.canChooseCount || USUAL_PICKS, this.choices.length);
    this._selectedItems = [];
    for (const [index, slot] of slots.entries()) slot.init(index, this.choices[index], this.choose);
    this.writeCounts();
    this.receiveBtn.onClick(() => void this.claim(itemId));
  }

  override close(): void {
    if (this._isPreview || this.isCompulsoryClose) super.close();
    else if (this.lacksPicks()) return;
    else if (this.clickCount++ < REMINDERS) tell('请点击奖励按钮领取奖励');
    else super.close();
  }

  private readonly choose = (id: number, index: number): void => {
    if (this._isPreview || this._isRequesting) return;
    const others = this._selectedItems.filter((each) => each !== id);
    const isPicked = others.length === this._selectedItems.length;
    if (isPicked && others.length >= this.maxSelectCount) {
      tell(`最多选择${this.maxSelectCount}个奖励`);
      return;
    }
    this._selectedItems = isPicked ? [...others, id] : others;
    this.optionalGiftItemList[index]!.setSelected(isPicked);
    this.writeCounts();
  };

  private writeCounts(): void {
    this.selectQuantityLabel.text = `已选奖励${this._selectedItems.length}/${this.maxSelectCount}个`;
    this.selectQuantityLabel2.text = `请从以下奖励中选择${this.maxSelectCount}个`;
  }

  /** Whether the player has to pick more. If so, a toast says that. */
  private lacksPicks(): boolean {
    const lacks = this._selectedItems.length < this.maxSelectCount;
    if (lacks) tell(`请选择${this.maxSelectCount}个奖励`);
    return lacks;
  }

  /** The granted goods are shown even if the dialog has closed meanwhile. */
  private async claim(itemId: number): Promise<void> {
    if (this.lacksPicks() || this._isRequesting) return;
    const { instance: items } = ItemDataManager;
    this._isRequesting = true;
    const granted = await packages.reqChooseGift(itemId, this._selectedItems);
    this.isCompulsoryClose = true;
    if (!granted) {
      this._isRequesting = false;
      return;
    }
    tell('领取奖励成功');
    items.updateItem(itemId, Math.max(0, items.getItemCount(itemId) - 1));
    void items.showBooked(granted, { queue: packages.STR.packageReceive, jumpQueue: true, noBlockPackage: true });
    this.reportDot(granted);
    if (this.isValid) this.close();
  }

  /** Reports random blocks as they were picked, and not the blocks that the player got. */
  private reportDot(granted: readonly Reward[]): void {
    const picked = this._selectedItems.flatMap((id) => this.choices.find((choice) => choice.id === id)!.items);
    const told = [
      ...granted.filter(({ ItemType: type }) => type !== ItemType.block),
      ...picked.filter(({ ItemType: type }) => type === ItemType.blockRandom),
    ];
    packages.reportDot(PackageAction.Picked, granted.length > 0 ? told.map(({ ItemId }) => ItemId) : []);
  }
}
