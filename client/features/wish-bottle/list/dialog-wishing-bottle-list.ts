import type { Label, Node } from '#engine';
import type { WishBottleBaseInfo, WishBottleInfo } from '#messages/wish-bottle';
import { openDialog, PopManagerNew, type UiButton, UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { Rows } from '#ui/rows';
import { type BottleListData, BottleTab, popConfig } from '../pop-config';
import { WishingBottleManager } from '../wishing-bottle-manager';

const bottles = WishingBottleManager.instance;
const pops = PopManagerNew.instance;

const emptyWords = [
  ['你还没有许过愿', '前往许愿'],
  ['你还没捞过瓶子', '前往捞取'],
] as const;

/** The bottles that the player has thrown, and those that they have fished. */
export class DialogWishingBottleList extends UiDialog<BottleListData> {
  closeBtn!: UiButton;
  /** Takes touches while the server is asked. */
  blockMask!: Node;
  tabList: { button: UiButton; selected: Node }[] = [];
  loadingFlag!: Node;
  emptyTipRoot!: Node;
  emptyTipLabel!: Label;
  emptyTipBtn!: Button;
  bottleView!: Rows<WishBottleBaseInfo>;
  tabIndex = BottleTab.Invalid;

  private _isInit = false;
  private _bottleDataList: WishBottleBaseInfo[] = [];
  /** The bottle whose details are awaited. The paper asks for details too, and its answers may come after it has closed. */
  private _viewingBottleId = '';
  private _deletingBottleId = '';
  private _getOneCb: (() => void) | undefined;
  private _openSendCb: (() => void) | undefined;

  override init({ getOneCb, openSendCb }: BottleListData): void {
    this._getOneCb = getOneCb;
    this._openSendCb = openSendCb;
  }

  override animAfter({ index = BottleTab.MyBottle }: BottleListData): void {
    this.tabClickEvent(index);
    this._isInit = true;
  }

  viewBottle(id: string): void {
    this.blockMask.active = true;
    this._viewingBottleId = id;
    const entry = this._bottleDataList.find((each) => each.id === id);
    if (entry) entry.likeRedDot = entry.commentRedDot = false;
    void bottles.reqBottleView(id);
  }

  /** The question shows the owner, whom only the bottle's details name. */
  deleteBottle(id: string): void {
    this._deletingBottleId = id;
    this.viewBottle(id);
  }

  protected override onLoad(): void {
    const { onMyBottles, onMyGetBottles, onBottleView, onBottleDelete, onNetDisconnect } = bottles.msgEvent;
    for (const [tab, event] of [onMyBottles, onMyGetBottles].entries()) {
      event.on((list) => this.tabIndex === tab && this.setListData(list), this);
    }
    onBottleView.on(this.onBottleView, this);
    onBottleDelete.on(this.onBottleDelete, this);
    onNetDisconnect.on(this.onNetDisconnect, this);
    this.closeBtn.onClick(() => this.close());
    this.emptyTipBtn.button.onClick(() => this.onClickEmptyBtn(), 1000);
    for (const [tab, { button }] of this.tabList.entries())
      button.onClick(() => this._isInit && this.tabClickEvent(tab));
  }

  private tabClickEvent(tab: BottleTab): void {
    if (tab === this.tabIndex) return;
    this.tabIndex = tab;
    for (const [index, { selected }] of this.tabList.entries()) selected.active = index === tab;
    this.showLoading();
    if (tab === BottleTab.MyBottle) void bottles.reqMyBottles();
    else void bottles.reqMyGetBottles();
  }

  private showLoading(): void {
    this.blockMask.active = this.loadingFlag.active = true;
    this.emptyTipRoot.active = false;
    this.bottleView.show([]);
  }

  private hideLoading(isEmpty: boolean): void {
    this.blockMask.active = this.loadingFlag.active = false;
    this.emptyTipRoot.active = isEmpty;
    [this.emptyTipLabel.text, this.emptyTipBtn.label.text] = emptyWords[this.tabIndex as 0 | 1];
  }

  private setListData(list: WishBottleBaseInfo[] = []): void {
    this._bottleDataList = list;
    this.hideLoading(list.length === 0);
    this.bottleView.show(list, { keepPlace: true });
  }

  private onClickEmptyBtn(): void {
    (this.tabIndex === BottleTab.MyBottle ? this._openSendCb : this._getOneCb)?.();
    this.close();
  }

  private onBottleView(bottle?: WishBottleInfo): void {
    if (!this._viewingBottleId || (bottle && bottle.id !== this._viewingBottleId)) return;
    this._viewingBottleId = '';
    this.blockMask.active = false;
    if (!bottle) this._deletingBottleId = '';
    else if (pops.isPopExist(popConfig.bottlePaper) || pops.isPopExist(popConfig.delete)) return;
    else if (this._deletingBottleId) this.askToDelete(bottle);
    else openDialog(popConfig.bottlePaper, { bottle, isPop: true, againCb: () => this.fishAgain() });
  }

  private fishAgain(): void {
    this._getOneCb?.();
    this.close();
  }

  private askToDelete(bottle: WishBottleInfo): void {
    const { uid = '', name: nickname = '', avatar = '', adCode: areaCode = '' } = bottles.getOwnerComment(bottle) ?? {};
    const closeCb = () => {
      this._deletingBottleId = '';
    };
    const owner = { uid, skinId: bottle.ownerSkinId, nickname, avatar, areaCode };
    openDialog(popConfig.delete, { bottleId: bottle.id, ...owner, closeCb }, { onLost: closeCb });
  }

  /** The question outlasts a failure and a drop, and can be answered again: so the answer names its bottle. */
  private onBottleDelete(isDeleted: boolean, bottleId: string): void {
    this._deletingBottleId = '';
    if (isDeleted) this.setListData(this._bottleDataList.filter(({ id }) => id !== bottleId));
  }

  private onNetDisconnect(): void {
    this._viewingBottleId = this._deletingBottleId = '';
    this.blockMask.active = false;
    if (this.loadingFlag.active) this.setListData();
  }
}
