import { Component, type Label, Node, type NodeFields, type Picture, type Sprite, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { tag } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { colours } from '#ui/theme';
import { CardDataMgr } from '../manager/card-data-mgr';
import { CARD, cardFace, cardPicturePath, frameOf, starFrames } from './card-face';

/** The opacity of the picture while the player lacks the card. */
const PALE = 84;

type CardTap = (cardId: number, count: number) => void;

/** One card: its picture in the frame of its stars, its name and how many the player has. */
export class CardItem extends Component {
  bg!: Sprite;
  icon!: Sprite;
  countNode: Node | null = null;
  btn: UiButton | null = null;
  countTxt: Label | null = null;
  nameTxt: Label | null = null;
  bgStarFrames: readonly Picture[] = [];
  bgWhiteFrames: readonly Picture[] = [];
  cardId = 0;
  cardName = '';

  private count = -1;
  private isCountShown = true;

  setData(cardId: number, count: number, isCountShown = true, onTap?: CardTap): void {
    const isOwned = count > 0;
    const cfg = CardDataMgr.instance.getCardCfg(cardId);
    Object.assign(this, { cardId, isCountShown, cardName: cfg?.cardName ?? '' });
    this.btn?.onClick(() => onTap?.(cardId, this.count), SECOND);
    this.btn?.setState(onTap !== undefined);
    if (this.nameTxt) {
      this.nameTxt.text = this.cardName;
      this.nameTxt.node.tint = isOwned ? colours.ink : colours.faded;
    }
    this.bg.picture = frameOf(isOwned ? this.bgStarFrames : this.bgWhiteFrames, cfg?.cardStar);
    this.icon.grey = !isOwned;
    this.icon.node.opacity = isOwned ? 255 : PALE;
    void showPicture(this.icon.node, '');
    void showPicture(this.icon.node, cardPicturePath(cardId));
    this.updateCount(count);
  }

  /** Changes only the count on the card. */
  updateCount(count: number, isAnimated = false): void {
    const { countNode, countTxt, count: before } = this;
    if (!countNode || !countTxt) return;
    this.count = count;
    countNode.active = count > 1 && this.isCountShown;
    if (count <= 0) return;
    stopTweens(countTxt.node);
    countTxt.node.scale = 1;
    countTxt.text = `x${isAnimated ? before : count}`;
    if (!isAnimated) return;
    const write = (): void => {
      countTxt.text = `x${count}`;
    };
    tween(countTxt.node).to(0.15, { scale: 2 }).call(write).to(0.15, { scale: 1 }).start();
  }

  getCount(): number {
    return this.count;
  }

  /** A copy of the card that takes no taps. It is destroyed with this view, if not before. */
  copy(scale: number): Node {
    const copy = this.node.clone().set({ x: 0, y: 0, scale, active: true });
    this.whenGone(() => copy.destroy());
    return copy;
  }

  /** A copy may have been made before the picture was here. */
  protected override onLoad(): void {
    if (this.cardId) void showPicture(this.icon.node, cardPicturePath(this.cardId));
  }
}

export function cardItem(parent: Node, fields?: NodeFields): CardItem {
  const size = { width: CARD.width, height: CARD.height };
  const node = parent.addChild(new Node({ name: 'card', ...size, ...fields }));
  // The card's owner scales the root. A tap scales this node.
  const body = node.addChild(new Node({ name: 'body', ...size }));
  const face = cardFace(body);
  const count = tag(body, 'x2', 'sun', { name: 'count', x: -62, y: 108, scale: 1.15, active: false });
  return node.add(CardItem, {
    ...face,
    countNode: count.node,
    countTxt: count.label,
    btn: body.add(UiButton, { clickScale: 0.95 }),
    bgStarFrames: starFrames('owned'),
    bgWhiteFrames: starFrames('missing'),
  });
}
