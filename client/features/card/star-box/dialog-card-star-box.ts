/*
 * Runs the star box dialog: it lists the boxes by price, buys one for stars and previews what a
 * box can drop. Loading and buying share `isWaiting`, so a tap during either does nothing, while
 * previews still work. After a failed purchase the whole list is loaded again, which brings the
 * total and the boxes back in line with the server.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { type Label, type Node, type ScrollView, stopTweens, tween } from '#engine';
import { ItemType } from '#schema/items';
import { UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIconData } from '#ui/item/item-icon';
import type { Rows } from '#ui/rows';
import { CardDataMgr } from '../manager/card-data-mgr';
import { CardStarBox, cardStarBox } from './card-star-box';

/** The stars of duplicate cards buy boxes, each once a day. */
export class DialogCardStarBox extends UiDialogCloseable {
  starNumLabel!: Label;
  boxView!: ScrollView;
  previewBubble!: Node;
  previewItems!: Rows<ItemIconData>;

  private readonly cards = CardDataMgr.instance;
  private stars = 0;
  /** The server hasn't answered yet, for the list or for a box. */
  private isWaiting = false;

  override init(): void {
    this.previewBubble.scale = 0;
    void this.load();
  }

  private async load(): Promise<void> {
    // Set before the first `await`, so no tap gets in between when `open` falls back to this
    // method.
    this.isWaiting = true;
    const ack = await this.wait(this.cards.reqStarBoxInfo());
    if (!ack) return this.close();
    const { content } = this.boxView;
    // Sorts a copy, because `sort` would reorder the answer's own array.
    const boxes = [...ack.boxes].sort((one, other) => one.costStars - other.costStars);
    this.isWaiting = false;
    this.showStars(ack.starsNum);
    for (const [place, box] of boxes.entries()) {
      // A reload reuses the views by place: with three views and four boxes, three are refilled
      // and one is made.
      (content.children[place]?.get(CardStarBox) ?? cardStarBox(content))
        .init(box, (view) => void this.open(view))
        .bindPreviewCallback((view) => this.preview(view));
    }
    // Surplus views are hidden, not removed, so a later and longer list can show them again.
    for (const [place, view] of content.children.entries()) view.active = place < boxes.length;
  }

  private showStars(stars: number): void {
    this.stars = stars;
    this.starNumLabel.text = `${stars}`;
  }

  private async open(box: CardStarBox): Promise<void> {
    if (this.isWaiting) return;
    // A box that costs exactly the player's total passes.
    if (box.cost > this.stars) return void tell('星星数量不足，无法兑换！');
    this.isWaiting = true;
    const { ack, failure } = await this.wait(this.cards.reqOpenStarBox(box.boxId));
    this.isWaiting = false;
    // The box may be paid for though its answer was lost, or it was opened on another device.
    if (failure) return this.load();
    this.showStars(ack.starsNum);
    if (ack.items.length === 0) return;
    box.setCd();
    for (const { ItemId: num, ItemType: type } of ack.items) {
      if (type === ItemType.Card) reportTACommon('card_star', { action: box.boxId, num, star: box.cost });
    }
  }

  private preview(box: CardStarBox): void {
    const row = this.cards.getStarBoxCfg(box.boxId);
    const drop = row && ItemDataManager.instance.getDropCfg(row.dropId);
    if (!drop) return;
    // Types and ids are paired by place. Four types with three ids give three icons, so
    // `itemId[place]` exists for each.
    this.previewItems.show(
      drop.itemType.slice(0, drop.itemId.length).map((type, place) => {
        // A count of 5 is passed on, while 1 or a missing value becomes 0.
        const count = drop.itemValue[place] ?? 0;
        return {
          id: drop.itemId[place]!,
          type,
          count: count > 1 ? count : 0,
          details: true,
          showBg: type === ItemType.block,
        };
      }),
    );
    const bubble = this.previewBubble;
    // Without this, the tween of an earlier preview would go on and shrink the bubble under the
    // new one.
    stopTweens(bubble);
    bubble.set({ ...bubble.parent!.toLocal(box.getDropWdPos()), scale: 0 });
    // The bubble is gone after 0.2 + 2 + 0.1 = 2.3 seconds.
    tween(bubble).to(0.2, { scale: 1 }, { easing: 'backOut' }).delay(2).to(0.1, { scale: 0 }).start();
  }
}
