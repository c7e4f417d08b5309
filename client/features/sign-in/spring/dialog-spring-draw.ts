import { bringJsonData } from '#core/assets/load-utils';
import { Log } from '#core/log';
import { assets, type Label, Letters, type Node, type Picture, type Sprite, tween } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { showPicture } from '#ui/loaded-picture';
import type { Spine } from '#ui/mascot/spine';
import { fadeIn, popIn } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import { atTheLatest } from '../awards';

interface DrawData {
  /** The day's rewards, which are booked already. */
  items: readonly Reward[];
  /** Called when the last dialog with these rewards has closed. */
  received?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogSpringDraw: DrawData;
  }
}

/** A row of the table of fortunes. */
interface Blessing {
  id: number;
  /** How grand it is, from 1 to 3. */
  blessingId: number;
  blessingName: string;
  blessingDesc: string;
}

/** Seconds that the card waits for its fortune, and after which the button is shown in any case. */
const [PATIENCE, AT_LAST] = [3, 5];

export const receive = ({ items, received }: DrawData): Promise<void> =>
  ItemDataManager.instance.showBooked(items, { noFly: true }).then(received);

/** A card with a random fortune. It is shown before the rewards of a day. */
export class DialogSpringDraw extends UiDialogCloseable<DrawData> {
  spine!: Spine;
  bg!: Node;
  /** Everything on the card. */
  face!: Node;
  frame!: Sprite;
  levSfs: Picture[] = [];
  art!: Node;
  title!: Label;
  desc!: Label;
  btn!: UiButton;

  override async init(award: DrawData): Promise<void> {
    const handOver = atTheLatest(this, () => receive(award));
    this.btn.onClick(() => {
      handOver();
      this.close();
    });
    this.scheduleOnce(this.offer, AT_LAST);
    await this.wait(this.draw(), PATIENCE);
    const { spine } = this;
    spine.node.active = true;
    spine.setFrameEventCb('appear', () => this.appear());
    spine.spine.timeScale = 2;
    await spine.play('animation');
    spine.spine.timeScale = 1;
    spine.play('animation2', 0);
    this.offer();
  }

  private async draw(): Promise<void> {
    try {
      const letters = assets.load('letters/blessings', Letters).catch(() => {});
      const [rows] = await this.wait(Promise.all([bringJsonData<Blessing>('data/gd_blessing_data'), letters]));
      const { id, blessingId, blessingName, blessingDesc } = rows[Math.floor(Math.random() * rows.length)]!;
      this.title.text = blessingName;
      this.desc.text = blessingDesc;
      this.frame.picture = this.levSfs[blessingId - 1]!;
      await showPicture(this.art, `pop-dialog/dialog-spring-sign/bless/${id}`);
    } catch (error) {
      Log.Error('祝福卡加载失败', error);
    }
  }

  private appear(): void {
    if (this.face.active) return;
    fadeIn(this.face);
    tween(this.bg).delay(0.3).to(0.5, { scale: 2 }).start();
  }

  private offer(): void {
    this.unschedule(this.offer);
    this.appear();
    const around = this.btn.node.parent!;
    if (!around.active) popIn(around, { seconds: 0.2 });
  }
}
