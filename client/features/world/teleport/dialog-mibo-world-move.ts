import { tell } from '#core/events/tell';
import type { EditBox } from '#engine';
import { UserActiveData } from '#messages/world';
import { NO_ANSWER } from '#net/ask';
import type { Net } from '#net/socket/net';
import { ItemId } from '#schema/items';
import { type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

declare module '#core/res-config' {
  interface Dialogs {
    miboWorldMove: { net?: Net };
  }
}

const data = MiboWorldDataManager.instance;

/** The number in a text or an edit box. An empty text keeps the number from before. */
function read(typed: string | EditBox, before: number): number {
  return typed === '' ? before : Number.parseInt(typeof typed === 'string' ? typed : typed.text, 10);
}

/** The player writes a place on a ticket, and flies there for a card. */
export class DialogMiboWorldMove extends UiDialog<{ net?: Net }> {
  closeBtn!: UiButton;
  moveBtn!: UiButton;
  xEdit!: EditBox;
  yEdit!: EditBox;
  xPos = 0;
  yPos = 0;

  override init(map: { net?: Net }): void {
    // Each request that the server grants costs a card, so only one is sent at a time.
    const teleport = async () => {
      const { net } = map;
      // Without a connection the number of cards isn't known yet, so the connection is checked first.
      const refusal = net ? this.refusal() : NO_ANSWER;
      if (refusal) tell(refusal);
      else await data.requestTransfer(this.xPos, this.yPos, net);
    };
    this.moveBtn.onClick(teleport, 0, { single: true });
  }

  xEditString(typed: string | EditBox): void {
    this.xPos = read(typed, this.xPos);
  }

  yEditString(typed: string | EditBox): void {
    this.yPos = read(typed, this.yPos);
  }

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.close());
    data.event.move.on((isMoving) => isMoving && this.close(), this);
    for (const event of ['change', 'end'] as const) {
      this.xEdit.events.on(event, () => this.xEditString(this.xEdit), this);
      this.yEdit.events.on(event, () => this.yEditString(this.yEdit), this);
    }
  }

  private refusal(): string | undefined {
    if (data.curState === UserActiveData.State.BindGift) return '当前状态不可传送';
    if (ItemDataManager.instance.getItemCount(ItemId.WorldMoveCard) <= 0) return '传送卡数量不足';
    return this.xPos > 0 && this.yPos > 0 ? undefined : '传送坐标不合法';
  }
}
