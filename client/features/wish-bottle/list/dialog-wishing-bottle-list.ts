/*
 * Shows the player's own or fished bottles, one tab at a time, and opens the paper or the delete
 * question for a chosen one. A tab change empties the list, raises the cover and asks the server.
 * Answers, deletions and the return from a paper all go through `setListData`, which stores the
 * list, redraws it and ends the loading state. Viewing and deleting both fetch the full bottle
 * first, as the rows hold just the base data.
 */
import type { Label, Node } from '#engine';
import type { WishBottleBaseInfo, WishBottleInfo } from '#messages/wish-bottle';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { Rows } from '#ui/rows';
import { type BottleListData, BottleTab, popConfig } from '../pop-config';
import { WishingBottleManager } from '../wishing-bottle-manager';

const bottles = WishingBottleManager.instance;

/**
 * Indexed by the tab: first the notice, then the words on its button.
 */
const emptyWords = [
  ['你还没有许过愿', '前往许愿'],
  ['你还没捞过瓶子', '前往捞取'],
] as const;

/** The bottles that the player has thrown or fished. */
export class DialogWishingBottleList extends UiDialog<BottleListData> {
  closeBtn!: UiButton;
  /** Blocks touches while the game waits for the server. */
  blockMask!: Node;
  tabList: { button: UiButton; selected: Node }[] = [];
  loadingFlag!: Node;
  emptyTipRoot!: Node;
  emptyTipLabel!: Label;
  emptyTipBtn!: Button;
  bottleView!: Rows<WishBottleBaseInfo>;
  /**
   * Must differ from both real tabs at first: `tabClickEvent` ignores the current tab, so
   * otherwise the first list would not load.
   */
  tabIndex = BottleTab.Invalid;

  private _bottleDataList: WishBottleBaseInfo[] = [];
  private data: BottleListData = {};

  override init(data: BottleListData): void {
    this.data = data;
  }

  override animAfter({ index = BottleTab.MyBottle }: BottleListData): void {
    void this.tabClickEvent(index);
  }

  async viewBottle(id: string): Promise<void> {
    const bottle = await this.fetch(id);
    if (!bottle) return;
    const paper = openDialog(popConfig.bottlePaper, { bottle, isPop: true, againCb: () => this.fishAgain() });
    await this.wait(paper.closed);
    // The paper's dialog has updated the likes and comments of `bottle`.
    const commentNum = Math.max(0, ...bottle.comments.map(({ index }) => index));
    // The row's comment count is the highest comment index, not the number of comments at hand:
    // indexes 4 to 9 give 9, and no comments give 0. If the row has gone meanwhile, the values
    // land in a throwaway object.
    Object.assign(this._bottleDataList.find((each) => each.id === id) ?? {}, { likeNum: bottle.likeNum, commentNum });
    this.setListData(this._bottleDataList);
  }

  /** Fetches the bottle's details first, because the question shows the owner. */
  async deleteBottle(id: string): Promise<void> {
    const bottle = await this.fetch(id);
    if (!bottle) return;
    // A bottle without an owner's comment gives empty strings, so the question can still open.
    const { uid = '', name: nickname = '', avatar = '', adCode: areaCode = '' } = bottles.getOwnerComment(bottle) ?? {};
    openDialog(popConfig.delete, { bottleId: id, uid, skinId: bottle.ownerSkinId, nickname, avatar, areaCode });
  }

  protected override onLoad(): void {
    bottles.msgEvent.onBottleDelete.on(this.onBottleDelete, this);
    this.closeBtn.onClick(() => this.close());
    this.emptyTipBtn.button.onClick(() => this.onClickEmptyBtn(), SECOND);
    for (const [tab, { button }] of this.tabList.entries()) button.onClick(() => void this.tabClickEvent(tab));
  }

  private async tabClickEvent(tab: BottleTab): Promise<void> {
    if (tab === this.tabIndex) return;
    this.tabIndex = tab;
    for (const [index, { selected }] of this.tabList.entries()) selected.active = index === tab;
    this.showLoading();
    await this.askForList();
  }

  /** Without an answer the list stays as it is. */
  private async askForList(): Promise<void> {
    const { tabIndex } = this;
    const coming = tabIndex === BottleTab.MyBottle ? bottles.reqMyBottles() : bottles.reqMyGetBottles();
    const { ack } = await this.wait(coming);
    // An answer for a tab that has been left is dropped, or it would fill the other tab with the
    // wrong bottles. A failed request passes the old list on, because `setListData` also takes
    // away the cover and the loading sign.
    if (this.tabIndex === tabIndex) this.setListData(ack?.bottles ?? this._bottleDataList);
  }

  private async fetch(id: string): Promise<WishBottleInfo | null | undefined> {
    this.blockMask.active = true;
    const entry = this._bottleDataList.find((each) => each.id === id);
    // Cleared in the stored entry as well as on the slip, since the next `setListData` draws from
    // these entries and would bring the dots back.
    if (entry) entry.likeRedDot = entry.commentRedDot = false;
    const { ack, failure } = await this.wait(bottles.reqBottleView(id));
    this.blockMask.active = false;
    // The owner of a bottle may have deleted it, or the player on another device.
    if (failure?.kind === 'refused') void this.askForList();
    return ack?.bottle;
  }

  private showLoading(): void {
    this.blockMask.active = this.loadingFlag.active = true;
    this.emptyTipRoot.active = false;
    this._bottleDataList = [];
    this.bottleView.show([]);
  }

  private hideLoading(isEmpty: boolean): void {
    this.blockMask.active = this.loadingFlag.active = false;
    this.emptyTipRoot.active = isEmpty;
    [this.emptyTipLabel.text, this.emptyTipBtn.label.text] = emptyWords[this.tabIndex as 0 | 1];
  }

  private setListData(list: WishBottleBaseInfo[]): void {
    this._bottleDataList = list;
    this.hideLoading(list.length === 0);
    this.bottleView.show(list, { keepPlace: true });
  }

  private onClickEmptyBtn(): void {
    // The button follows the words of the tab: throw a bottle for the own ones, fish for the
    // others. Both callbacks are optional, and the dialog closes even without one.
    (this.tabIndex === BottleTab.MyBottle ? this.data.openSendCb : this.data.getOneCb)?.();
    this.close();
  }

  private fishAgain(): void {
    this.data.getOneCb?.();
    this.close();
  }

  private onBottleDelete(isDeleted: boolean, bottleId: string): void {
    // Going through `setListData` brings up the empty notice when the last bottle goes. An id from
    // the other tab matches nothing and removes no row.
    if (isDeleted) this.setListData(this._bottleDataList.filter(({ id }) => id !== bottleId));
  }
}
