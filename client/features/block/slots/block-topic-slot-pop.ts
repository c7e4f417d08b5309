import type { Node } from '#engine';
import { ESlotType } from '#messages/costume';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { type Pager, pagesOf } from '#ui/pager';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { tellChange } from '../questions/asking';
import { slotKinds } from './slot-kinds';
import { SlotEquipSelectState, type TopicSlotEquipItem } from './topic-slot-equip-item';

interface PickerData {
  /** Without a slot, the dialog only shows all blocks that the player owns. */
  slot?: number;
  slotType?: ESlotType;
  /** Redraws the slot from which this dialog was opened. */
  setIcon?: () => void;
}

const blocks = BlockSlotDataManager.instance;
const orderOf = (id: number): number => blocks.getOnceBlockCfg(id)?.order ?? Number.MAX_SAFE_INTEGER;

/** The blocks that may go into a slot, the latest first. One tap puts one there. */
export class BlockTopicSlotPop extends UiDialogCloseable<PickerData> {
  /** The cells of one page. */
  cells: TopicSlotEquipItem[] = [];
  pager!: Pager;
  equipBtn!: UiButton;
  emptyNode!: Node;

  private data: PickerData = {};
  private slotType = ESlotType.Normal;
  private pages: number[][] = [];
  private shown: number[] = [];
  private select: number | null = null;
  private equipLock = false;

  protected override onLoad(): void {
    this.pager.onTurn((page) => this.setPage(page));
    this.equipBtn.onClick(() => void this.equip());
  }

  override init(data: PickerData): void {
    this.data = data;
    this.slotType = data.slotType ?? ESlotType.Normal;
    const owned = blocks.getHaveBlockList();
    const offered = data.slot
      ? owned.filter((id) => !slotKinds[this.slotType].holds(id)).reverse()
      : owned.sort((one, other) => orderOf(one) - orderOf(other));
    this.pages = pagesOf(offered, this.cells.length);
    this.emptyNode.active = offered.length === 0;
    this.setPage(1);
  }

  private setPage(page: number): void {
    const ids = this.pages[page - 1] ?? [];
    this.shown = ids;
    for (const [index, cell] of this.cells.entries()) {
      const blockId = ids[index];
      if (blockId) cell.init({ blockId, slotType: this.slotType, selectFunc: (id) => this.selectBlock(id) });
      else cell.setDefault();
    }
    this.showSelection();
    this.pager.show(page, this.pages.length);
    this.scheduleOnce(() => blocks.eliminateRed(ids), 0.5);
  }

  private selectBlock(id: number): void {
    if (this.equipLock || !this.data.slot) return;
    this.select = id === this.select ? null : id;
    void this.equip();
    this.showSelection();
  }

  private showSelection(): void {
    const { Select, Unchecked } = SlotEquipSelectState;
    // The button is for another try, after the server has refused a block.
    this.equipBtn.node.active = this.select !== null && !this.equipLock;
    for (const [index, id] of this.shown.entries()) {
      this.cells[index]!.setSelectState(id === this.select ? Select : Unchecked);
    }
  }

  /** The slot is redrawn even if the player closes this dialog early. */
  private async equip(): Promise<void> {
    const { slot, setIcon = () => {} } = this.data;
    if (!this.select || !slot || this.equipLock) return;
    this.equipLock = true;
    const isDone = await slotKinds[this.slotType].equip(slot, this.select);
    if (!this.isValid) {
      if (isDone) setIcon();
    } else if (isDone) {
      this.whenGone(setIcon);
      await this.wait(0.2);
      tellChange(true);
      this.close();
    } else {
      this.equipLock = false;
      this.showSelection();
      tellChange(false);
    }
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicSlotPop: PickerData;
  }
}
