/*
 * Shows a theme's name, pictures and source, and lets the player equip it as a whole. `init`
 * decides once whether that is possible, and the button's label, paint and action all follow from
 * it. `equip` waits for the result, reports it, and closes the dialog only on success.
 */
import type { Label, RichText } from '#engine';
import { ESlotType } from '#messages/costume';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { tellChange } from '../questions/asking';
import type { BlockGrid } from './block-grid';

interface DetailsData {
  topicId: number;
  /**
   * When it is left out, the theme can be equipped, as only `Move` rules that out.
   */
  slotType?: ESlotType;
  /** Called when the theme was put into the slots. */
  callBack?: () => void;
}

const blocks = BlockSlotDataManager.instance;

/** One theme, and how to get it. Players who have all of it can put it into the slots. */
export class BlockTopicDetailsPop extends UiDialogCloseable<DetailsData> {
  bannerLabel!: Label;
  grid!: BlockGrid;
  richText!: RichText;
  topicBtn!: Button;

  override init({ topicId, slotType, callBack }: DetailsData): void {
    // The first config row speaks for the whole theme. Without a row, name and source stay blank.
    const [first] = blocks.getTopicCfgMap(topicId);
    this.grid.show(blocks.getBlockCfgListByTopicId(topicId));
    this.bannerLabel.text = first?.topicName ?? '';
    this.richText.text = first?.access ?? '';

    // The theme must not be equipped already, and the player must own all of its pictures.
    // Otherwise the button merely closes the dialog.
    const canReplaced =
      slotType !== ESlotType.Move && topicId !== blocks.getCurrentEquipTopicId() && blocks.topicAggregation(topicId);
    this.topicBtn.label.text = canReplaced ? '整套更换' : '确定';
    paintButton(this.topicBtn, canReplaced ? 'coral' : 'white');
    const act = async () => (canReplaced ? this.equip(topicId, callBack) : this.close());
    this.topicBtn.button.onClick(act, 0, { single: true });
  }

  private async equip(theme: number, callBack?: () => void): Promise<void> {
    const isDone = await this.wait(blocks.equipTopicBlock(theme));
    tellChange(isDone);
    // After a failure the dialog stays open, so the player can try again.
    if (!isDone) return;
    this.close();
    // Runs after this dialog has closed. The album uses it to close itself too.
    callBack?.();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicDetailsPop: DetailsData;
  }
}
