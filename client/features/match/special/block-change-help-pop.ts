import { UiDialogCloseable } from '#ui/dialog';
import type { BlockLook } from '../board/block-look';

/** Shows how a tile changes its face whenever a triple vanishes. */
export class BlockChangeHelpPop extends UiDialogCloseable {
  /** The tile in the middle of three. Its neighbours stay as they are. */
  changing!: BlockLook;

  protected override onLoad(): void {
    this.schedule(this.roll, 2.5);
  }

  private readonly roll = (): void => {
    this.changing.type = 2;
    this.changing.runFaces([2, 1, 2, 1], 1, 0.7, () => {});
  };
}
