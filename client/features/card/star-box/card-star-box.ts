/*
 * Shows a star box with its price and keeps the button in step with the wait after a purchase.
 * cardStarBox builds the views, then init must supply the box and the handler that opens it. A tap
 * leads to that handler or, during the wait, to a toast with the time left. The component works on
 * the very StarBox it was given, and setCd writes into it.
 */
import { tell } from '#core/events/tell';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY, SECONDS_A_MINUTE, SECONDS_AN_HOUR } from '#core/time/dates';
import { assets, Component, type Label, Node, type Picture, type Point, type Sprite } from '#engine';
import type { StarBox } from '#messages/card';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { button, picture } from '#ui/kit';
import { swing } from '#ui/motion';

/**
 * Server time, because cd is compared with it; the phone's own clock may be wrong.
 */
const now = (): number => DateManager.instance.serverSeconds;

/** Says in how many days, hours or minutes a box can be bought again. `left` is in seconds. */
export function cooldownText(left: number): string {
  // Smaller units are dropped: 93784 seconds are 1 day, 2 hours and 3 minutes, but the text names
  // only the day. 3725 gives 1 hour 2 minutes, and 65 gives 1 minute 5 seconds.
  const [days, hours, minutes] = [
    left / SECONDS_A_DAY,
    (left % SECONDS_A_DAY) / SECONDS_AN_HOUR,
    (left % SECONDS_AN_HOUR) / SECONDS_A_MINUTE,
  ].map(Math.floor);
  if (days) return `${days}天后可再次兑换`;
  return hours ? `${hours}小时${minutes}分后可再次兑换` : `${minutes}分${left % SECONDS_A_MINUTE}秒后可再次兑换`;
}

/** A box that players buy with stars, with its price on a button. */
export class CardStarBox extends Component {
  starNumLabel!: Label;
  btn!: UiButton;
  btnFace!: Sprite;
  previewBtn!: UiButton;
  boxIcon!: Sprite;
  boxIconFrames: readonly Picture[] = [];

  private box?: StarBox;
  private open?: (view: CardStarBox) => void;

  get boxId(): number {
    return this.box?.id ?? 0;
  }

  get cost(): number {
    return this.box?.costStars ?? 0;
  }

  get inCd(): boolean {
    // cd is the moment when the wait ends. Without a box, or from that very second on, the answer
    // is false.
    return (this.box?.cd ?? 0) > now();
  }

  protected override onLoad(): void {
    this.btn.onClick(() => this.onTouchOpen(), SECOND);
    // Repaints each second, so the button lights up by itself when the wait runs out.
    this.schedule(this.paintButton, 1);
  }

  init(box: StarBox, open: (view: CardStarBox) => void): this {
    const frames = this.boxIconFrames;
    this.box = box;
    this.open = open;
    this.node.name = `box-${box.id}`;
    this.starNumLabel.text = `${box.costStars}`;
    // Id 1 takes the first picture, and so does 0. An id beyond the list takes the last.
    this.boxIcon.picture = frames[Math.max(0, box.id - 1)] ?? frames.at(-1)!;
    this.paintButton();
    return this;
  }

  bindPreviewCallback(preview: (view: CardStarBox) => void): this {
    this.previewBtn.onClick(() => preview(this), SECOND);
    return this;
  }

  getDropWdPos(): Point {
    return this.previewBtn.node.worldPosition;
  }

  /** Begins the wait for a box that was just bought. The server's own time comes with the next list. */
  setCd(): void {
    if (this.box) this.box.cd = now() + SECONDS_A_DAY;
    this.paintButton();
  }

  getCdTip(): string {
    // Meant for use during the wait, when the difference is positive; onTouchOpen checks inCd
    // first.
    return this.box?.cd ? cooldownText(this.box.cd - now()) : '数据异常，请稍后重试';
  }

  private onTouchOpen(): void {
    if (this.inCd) tell(this.getCdTip());
    else if (this.open) this.open(this);
    else tell('宝箱异常，请稍后重试');
  }

  private paintButton(): void {
    // Grey is only a look: the button still takes taps, so that it can tell the time left.
    this.btnFace.grey = this.inCd;
    this.btn.node.opacity = this.inCd ? 120 : 255;
  }
}

export function cardStarBox(parent: Node): CardStarBox {
  const node = parent.addChild(new Node({ name: 'box', width: 206, height: 400 }));
  const boxIconFrames = [1, 2, 3].map((id) => assets.picture(`card/image/star-box/${id}`));
  const floating = node.addChild(new Node({ name: 'floating', y: 40 }));
  // The node counts among its parent's children already. Each further box gets a value 0.35
  // higher, so neighbours don't swing in step.
  swing(floating, 1.4, { y: 50 }, { y: 40 }, parent.children.length * 0.35);
  const boxIcon = picture(floating, 'card/image/star-box/1', { name: 'preview' });
  const open = button(node, '', { name: 'open', width: 188, y: -136 });
  picture(open.node, 'card/image/star-box/star', { x: -48, y: 4, width: 52, height: 52 });
  open.label.node.x = 24;
  const parts = { starNumLabel: open.label, btn: open.button, btnFace: open.face, boxIcon, boxIconFrames };
  return node.add(CardStarBox, { ...parts, previewBtn: boxIcon.node.add(UiButton) });
}
