import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { type Label, type Node, type ScrollView, stopTweens, tween } from '#engine';
import type { LS2C_CardExchangeGiftBox_Ack, LS2C_CardExchangeGiftBoxInfo_Ack } from '#messages/card';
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
  /** What the dialog waits for: the list, or the opening of a box. */
  private waiting: 'loading' | CardStarBox | null = 'loading';

  protected override onLoad(): void {
    super.onLoad();
    this.cards.eventMgr.onCardBoxInfoArrive.on(this.onBoxes, this);
    this.cards.eventMgr.onOpenCardBoxArrive.on(this.onOpened, this);
  }

  override init(): void {
    this.previewBubble.scale = 0;
    this.waiting = 'loading';
    void this.cards.reqStarBoxInfo();
  }

  private onBoxes(ack?: LS2C_CardExchangeGiftBoxInfo_Ack): void {
    if (!ack) return void this.close();
    const { content } = this.boxView;
    const boxes = [...ack.boxes].sort((one, other) => one.costStars - other.costStars);
    this.waiting = null;
    this.showStars(ack.starsNum);
    for (const [place, box] of boxes.entries()) {
      (content.children[place]?.get(CardStarBox) ?? cardStarBox(content))
        .init(box, (view) => this.open(view))
        .bindPreviewCallback((view) => this.preview(view));
    }
    for (const [place, view] of content.children.entries()) view.active = place < boxes.length;
  }

  private showStars(stars: number): void {
    this.stars = stars;
    this.starNumLabel.text = `${stars}`;
  }

  private open(box: CardStarBox): void {
    if (this.waiting) return;
    if (box.cost > this.stars) return void tell('星星数量不足，无法兑换！');
    this.waiting = box;
    void this.cards.reqOpenStarBox(box.boxId);
  }

  private onOpened(ack?: LS2C_CardExchangeGiftBox_Ack): void {
    // The answer may be to a dialog that was closed before this one.
    const box = this.waiting instanceof CardStarBox ? this.waiting : undefined;
    if (box) this.waiting = null;
    if (!ack) return;
    this.showStars(ack.starsNum);
    if (ack.items.length === 0) return;
    if (box) box.setCd();
    else void this.cards.reqStarBoxInfo();
    for (const { ItemId: num, ItemType: type } of ack.items) {
      if (box && type === ItemType.Card) reportTACommon('card_star', { action: box.boxId, num, star: box.cost });
    }
    this.cards.unpackStarBox(ack.items);
  }

  private preview(box: CardStarBox): void {
    const row = this.cards.getStarBoxCfg(box.boxId);
    const drop = row && ItemDataManager.instance.getDropCfg(row.dropId);
    if (!drop) return;
    this.previewItems.show(
      drop.itemType.slice(0, drop.itemId.length).map((type, place) => {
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
    stopTweens(bubble);
    Object.assign(bubble, bubble.parent!.toLocal(box.getDropWdPos()), { scale: 0 });
    tween(bubble).to(0.2, { scale: 1 }, { easing: 'backOut' }).delay(2).to(0.1, { scale: 0 }).start();
  }
}
