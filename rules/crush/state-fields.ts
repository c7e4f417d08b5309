/*
 * Wraps one game state and passes reads and writes straight through to it. It keeps nothing but
 * the reference, so code that holds the same state sees each change at once. The arrays come out
 * as the state's own, not as copies: a push on one of them alters the state, though they have no
 * setter here. Counts that are missing read as 0.
 */
import { type BlockRuntimeData, type CrushGameState, type EBlockAreaType, ECrushModeItemType } from './state';

/** Gives names to the fields of a state. Setting them changes that very state. */
export class StateFields {
  constructor(private readonly state: CrushGameState) {}

  getGameState(): CrushGameState {
    return this.state;
  }

  get allBlockRuntimeData(): BlockRuntimeData[] {
    return this.state.allBlockRuntimeData;
  }

  get moveOutAreaBlocks(): number[][] {
    return this.state.moveOutAreaBlocks;
  }

  get crushAreaBlocks(): number[] {
    return this.state.crushAreaBlocks;
  }

  get latestInsertCardComeFromArea(): EBlockAreaType {
    return this.state.latestInsertBlockComeFrom.comeFromArea;
  }

  /**
   * Writes into the existing nested object, so that object must be there. The position has its own
   * setter: whoever records an insertion has to set both.
   */
  set latestInsertCardComeFromArea(value: EBlockAreaType) {
    this.state.latestInsertBlockComeFrom.comeFromArea = value;
  }

  get latestInsertCardComeFromPos(): number {
    return this.state.latestInsertBlockComeFrom.moveOutAreaPos;
  }

  set latestInsertCardComeFromPos(value: number) {
    this.state.latestInsertBlockComeFrom.moveOutAreaPos = value;
  }

  get latestInsertBlockSlotIndex(): number {
    return this.state.latestInsertBlockSlotIndex;
  }

  set latestInsertBlockSlotIndex(value: number) {
    this.state.latestInsertBlockSlotIndex = value;
  }

  get crushedBlockCount(): number {
    return this.state.crushedBlockCount ?? 0;
  }

  set crushedBlockCount(value: number) {
    this.state.crushedBlockCount = value;
  }

  /**
   * The enum values are negative, so the minus sign turns them into an index: RemoveBlock is -1
   * and its count is entry 1.
   */
  get removeItemCount(): number {
    return this.state.itemsCount[-ECrushModeItemType.RemoveBlock] ?? 0;
  }

  set removeItemCount(value: number) {
    this.state.itemsCount[-ECrushModeItemType.RemoveBlock] = value;
  }

  get cancelItemCount(): number {
    return this.state.itemsCount[-ECrushModeItemType.CancelBlock] ?? 0;
  }

  set cancelItemCount(value: number) {
    this.state.itemsCount[-ECrushModeItemType.CancelBlock] = value;
  }

  get randomItemCount(): number {
    return this.state.itemsCount[-ECrushModeItemType.RandomBlocks] ?? 0;
  }

  set randomItemCount(value: number) {
    this.state.itemsCount[-ECrushModeItemType.RandomBlocks] = value;
  }

  get reliveCount(): number {
    return this.state.itemsCount[-ECrushModeItemType.Relive] ?? 0;
  }

  /**
   * Writes entry 4. On a shorter array this leaves gaps, which the getters read as 0.
   */
  set reliveCount(value: number) {
    this.state.itemsCount[-ECrushModeItemType.Relive] = value;
  }

  get alienItemCount(): number {
    return this.state.itemsCount[-ECrushModeItemType.Alien] ?? 0;
  }

  set alienItemCount(value: number) {
    this.state.itemsCount[-ECrushModeItemType.Alien] = value;
  }
}
