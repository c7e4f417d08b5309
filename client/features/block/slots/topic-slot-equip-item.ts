/*
 * Fills one place of the picker's page with a block and hands its id to the caller on a tap. The
 * caller decides what is selected and reports it through `setSelectState`; places are reused, so
 * `init` undoes what `setDefault` hid.
 */
import { Component, type Node, type Sprite } from '#engine';
import type { ESlotType } from '#messages/costume';
import type { UiButton } from '#ui/dialog';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { showFace } from '../face';
import { slotKinds } from './slot-kinds';

export enum SlotEquipSelectState {
  Default = 0,
  Unchecked = 1,
  Select = 2,
}

/** One block that the picker offers. */
export class TopicSlotEquipItem extends Component {
  button!: UiButton;
  icon!: Sprite;
  checkMark!: Node;
  newNode!: Node;

  /** The block is in a slot already, so it can't be chosen. */
  private notOptional = false;

  init({
    blockId,
    slotType,
    selectFunc,
  }: {
    blockId: number;
    slotType: ESlotType;
    selectFunc(id: number): void;
  }): void {
    this.node.active = true;
    this.notOptional = slotKinds[slotType].holds(blockId);
    this.button.onClick(() => {
      // A block that sits in a slot still takes the tap but reports nothing.
      if (!this.notOptional) selectFunc(blockId);
    });
    showFace(this.icon, BlockSlotDataManager.instance.getBlockPath(blockId));
    this.setSelectState();
    this.setNew(blockId);
  }

  setSelectState(state = SlotEquipSelectState.Default): void {
    // `Default` and `Unchecked` look alike here: only `Select` shows the mark, and not on a block
    // in use.
    this.checkMark.active = state === SlotEquipSelectState.Select && !this.notOptional;
  }

  setNew(blockId = 0): void {
    this.newNode.active = BlockSlotDataManager.instance.redBlockId.has(blockId);
  }

  /** Leaves this place of the page empty. */
  setDefault(): void {
    showFace(this.icon);
    this.setSelectState();
    this.setNew();
    this.node.active = false;
  }
}
