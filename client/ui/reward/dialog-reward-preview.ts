import { Layout, type Node, type Point, stage } from '#engine';
import { UiDialog } from '#ui/dialog';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** What `ResConfig.dialogRewardPreview` is opened with. */
interface RewardPreviewData {
  dropIdList: readonly number[];
  /** Where the bubble points, in the world's coordinates. */
  mountWorldPos: Point;
}

/** Seconds until the bubble closes by itself. */
const STAY = 3;
/** Units between the bubble and the edge of the screen. */
const EDGE = 12;

/** A bubble that tells what is inside, until the player taps anywhere. */
export class DialogRewardPreview extends UiDialog<RewardPreviewData> {
  touchClose!: Node;
  /** Holds the bubble and the tip that points. */
  infoNode!: Node;
  bubble!: Node;
  rewardContainer!: Node;
  /** Adds a place for one more item. */
  makeItem!: (parent: Node) => DynamicItem;

  protected override onLoad(): void {
    this.touchClose.on('touchend', () => this.close(), this);
  }

  override init({ dropIdList, mountWorldPos }: RewardPreviewData): void {
    const { instance: items } = ItemDataManager;
    this.rewardContainer.destroyChildren();
    for (const awardid of dropIdList) {
      const drop = items.getDropCfg(awardid);
      for (const [index, id] of drop?.itemId.entries() ?? []) {
        const type = items.getItemOnceCf(id)?.itemType;
        if (type) this.makeItem(this.rewardContainer).init({ id, type, awardid, count: drop!.itemValue[index] });
      }
    }
    // In the next frame the bubble is as large as what it holds.
    this.infoNode.opacity = 0;
    this.unscheduleAll();
    this.scheduleOnce(() => this.place(mountWorldPos));
    this.scheduleOnce(() => this.close(), STAY);
  }

  private place(point: Point): void {
    const { infoNode, bubble } = this;
    bubble.get(Layout)!.run();
    const { x, y } = infoNode.parent!.toLocal(point);
    infoNode.setPosition(x, y);
    infoNode.opacity = 255;
    // Beside the edge of the screen the bubble moves, and only its tip stays where it points.
    const room = Math.max(0, (stage.visible.width - bubble.width) / 2 - EDGE);
    bubble.x = Math.min(room, Math.max(0 - room, x)) - x;
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogRewardPreview: RewardPreviewData;
  }
}
