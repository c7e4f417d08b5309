import { ESlotType } from '#messages/costume';
import { BlockSlotDataManager } from '../block-slot-data-manager';

const blocks = BlockSlotDataManager.instance;

interface SlotKind {
  /** Asks the server for all that its panel shows. Rejects when something doesn't come. */
  load(): Promise<void>;
  pathOf(slot: number): string | undefined;
  holds(blockId: number): boolean;
  equip(slot: number, blockId: number): Promise<boolean>;
}

async function loadFaces(): Promise<void> {
  await blocks.getSeverSlotInfo();
  await blocks.getSeverBlockList();
}

/** How the slots for the board differ from those of the block-moving game. */
export const slotKinds: Record<ESlotType, SlotKind> = {
  [ESlotType.Normal]: {
    load: loadFaces,
    pathOf: (slot) => blocks.getSlotImagePath(slot),
    holds: (id) => blocks.judgeBlockEquip(id),
    equip: (slot, id) => blocks.equipBlock(slot, id),
  },
  [ESlotType.Move]: {
    load: () => blocks.reqZandorSlots().then(loadFaces),
    pathOf: (slot) => blocks.getZandorIconPath(slot),
    holds: (id) => blocks.judgeZandorEquip(id),
    equip: (slot, id) => blocks.reqEquipZandorSlot(slot, id),
  },
};
