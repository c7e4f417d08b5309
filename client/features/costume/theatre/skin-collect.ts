import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { Node } from '#engine';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { Pager } from '#ui/pager';
import { CollectPage } from '../../collection/collection.api';
import { CollectOrderChanged, CollectSkin, Costume, EquipmentSkin, EventServerSkinUpdated } from '../costume.api';
import { FakeCollect } from './fake-collect';
import { invert } from './inverted';
import type { SkinCollectItem } from './skin-collect-item';
import { offerBatchGuide, offerShowGuide } from './skin-guides';
import { SkinCollectMode, SkinCollectSecondaryMode, SkinPages } from './skin-pages';
import type { SkinSearch } from './skin-search';

const { none, collect, sort } = SkinCollectSecondaryMode;

/** A button that turns a mode on and off. While the mode is on, `cancelNode` says that a tap ends it. */
export interface ModeButton extends Button {
  cancelNode: Node;
}

/** The costumes' page of the collection: the player leafs through them, searches, and marks and sorts favourites. */
export class SkinCollect extends CollectPage {
  skinItemList!: SkinCollectItem[];
  pager!: Pager;
  search!: SkinSearch;
  /** Hangs in place of the search while the favourites show. */
  favouritesSign!: Node;
  /** All buttons. They show once the costumes are loaded. */
  controls!: Node;
  showCollectBtn!: UiButton;
  showAllBtn!: UiButton;
  saveBtn!: UiButton;
  batchCollectionBtn!: ModeButton;
  manualSortingBtn!: ModeButton;
  loading!: Node;
  emptyTip!: Node;

  currentCollectMode = none;
  /** While sorting: the costume that was chosen first. */
  currentExchangeId: number | null = null;

  private readonly costumes = use(Costume)!;
  private readonly pages = new SkinPages(this.costumes);
  private readonly marks = new FakeCollect(this.costumes);
  private isInit = false;
  /** A change of the favourites is on its way to the server. */
  private isAsking = false;

  async init(): Promise<void> {
    if (this.isInit) return;
    this.isInit = true;
    await this.wait(this.costumes.getServerSkinInfo());
    this.pages.calculationPageInfo();
    this.listen();
    this.loading.active = false;
    this.controls.active = true;
    this.takeFavourites();
    await offerBatchGuide(this, this.costumes, () => this.switchCollectMode(collect));
  }

  override switchOut(): void {
    this.search.clearSearchRed();
  }

  isMarked(id: number): boolean {
    return this.marks.has(id);
  }

  fakeCollect(id: number): void {
    this.marks.toggle(id);
  }

  onTapSkin(id: number): void {
    if (!this.showsFavourites || this.currentCollectMode === none) this.openDetails(id);
    else if (this.currentCollectMode === sort) void this.exchange(id);
  }

  private get showsFavourites(): boolean {
    return this.pages.currentMode === SkinCollectMode.collect;
  }

  private listen(): void {
    EquipmentSkin.on(this.draw, this);
    for (const event of [CollectSkin, CollectOrderChanged]) event.on(this.takeFavourites, this);
    // The page of cards hands out costumes too.
    EventServerSkinUpdated.on(this.takeOwned, this);
    this.search.onSearch = (text) => this.searchByFilter(text);
    this.pager.onTurn((page) => {
      this.pages.setPage(page);
      this.draw();
    });
    this.showCollectBtn.onClick(() => this.showFavourites());
    this.showAllBtn.onClick(() => this.switchMode(SkinCollectMode.skin));
    this.batchCollectionBtn.button.onClick(() => {
      if (this.currentCollectMode === none) this.switchCollectMode(collect);
      else this.checkSaveState(this.currentCollectMode === sort ? collect : none);
    });
    this.manualSortingBtn.button.onClick(() => {
      if (this.showsFavourites) this.checkSaveState(this.currentCollectMode === sort ? none : sort);
      else tell('请在收藏列表进行操作');
    });
    this.saveBtn.onClick(() => {
      void this.collectList();
      offerShowGuide(this.costumes, () => this.showFavourites());
    });
  }

  // ---------------------------------------------------------------- views

  private draw(): void {
    const { pages, showsFavourites, currentCollectMode: mode } = this;
    this.showCollectBtn.node.active = mode !== collect && !showsFavourites;
    this.showAllBtn.node.active = mode !== collect && showsFavourites;
    this.saveBtn.node.active = mode === collect;
    this.search.node.active = !showsFavourites;
    this.favouritesSign.active = showsFavourites;
    this.manualSortingBtn.node.active = showsFavourites;
    highlight(this.batchCollectionBtn, mode === collect);
    highlight(this.manualSortingBtn, mode === sort);
    for (const [place, item] of this.skinItemList.entries()) item.init(pages.shown[place]);
    this.emptyTip.active = pages.shown.length === 0;
    this.pager.show(pages.currentPage, pages.maxPage);
  }

  private switchMode(view: SkinCollectMode, mode = none): void {
    if (view === this.pages.currentMode) return;
    this.pages.currentMode = view;
    this.pages.filterStr = '';
    if (this.showsFavourites) {
      this.search.clearFilter();
      this.search.clearSearchRed();
    }
    this.switchCollectMode(mode);
  }

  private switchCollectMode(mode: SkinCollectSecondaryMode): void {
    this.currentCollectMode = mode;
    this.currentExchangeId = null;
    this.draw();
  }

  private showFavourites(): void {
    if (this.pages.hasFavourites) this.switchMode(SkinCollectMode.collect);
    else tell('还没有收藏皮肤');
  }

  private searchByFilter(text: string): void {
    if (this.showsFavourites || text === this.pages.filterStr) return;
    if (!text) {
      this.switchMode(SkinCollectMode.skin, this.currentCollectMode);
      return;
    }
    const found = this.pages.search(text);
    if (found.length === 0) tell('未找到相关装扮！');
    reportTACommon('skin_search', { action: 1, desc: found.length ? JSON.stringify(found) : 'search result is none' });
    this.draw();
  }

  private openDetails(skinId: number): void {
    openDialog(ResConfig.skinDetailsPop, { skinId });
    // A locked costume isn't noted as seen: it will be new on the day it is won.
    if (this.costumes.getHaveSkin(skinId)) {
      setItem(STORAGEKEY.SkinNewChecked, { ...getItem<Record<number, 1>>(STORAGEKEY.SkinNewChecked), [skinId]: 1 });
    }
    this.draw();
  }

  // ---------------------------------------------------------------- favourites

  private takeOwned(): void {
    this.pages.calculationPageInfo();
    this.draw();
  }

  /** Shows the saved favourites. The details of a costume can change them, too. Marks that aren't saved yet stay. */
  private takeFavourites(): void {
    this.marks.settle();
    this.pages.collectPageInfo();
    this.draw();
  }

  /** Goes to another mode. If there are marks that aren't saved, it asks the player first. */
  private checkSaveState(target: SkinCollectSecondaryMode): void {
    if (this.marks.diffList.length === 0) {
      this.switchCollectMode(target);
      return;
    }
    const cancelCb = (): void => {
      this.marks.reset();
      this.switchCollectMode(target);
    };
    openDialog(ResConfig.skinSavePop, { cancelCb, saveCb: () => this.collectList() });
  }

  /** Saves the marks. When that fails they stay. */
  private async collectList(): Promise<void> {
    if (this.isAsking) return;
    const ids = this.marks.diffList;
    if (ids.length > 0) tell((await this.ask(this.costumes.collectOrCancel(ids))) ? '设置成功' : '设置失败');
    this.switchCollectMode(none);
  }

  /** The first tap chooses a costume, and the next one swaps it with another. A second tap on the same one cancels. */
  private async exchange(id: number): Promise<void> {
    if (this.isAsking) return;
    const chosen = this.currentExchangeId;
    if (chosen !== null && chosen !== id) {
      if (!(await this.ask(this.costumes.exchangeCollect(chosen, id)))) tell('设置失败,请重试');
    }
    this.currentExchangeId = chosen === null ? id : null;
    this.draw();
  }

  private async ask(change: Promise<boolean>): Promise<boolean> {
    this.isAsking = true;
    const isDone = await this.wait(change);
    this.isAsking = false;
    return isDone;
  }
}

function highlight(button: ModeButton, isOn: boolean): void {
  invert(button, isOn);
  button.cancelNode.active = isOn;
}
