/*
 * Draws one bottle of the list as a slip with its date, the beginning of the wish, two counters
 * and two buttons. `bottleItem` builds the nodes, the callbacks are bound after that, and `show`
 * fills the slip with a bottle and remembers its id for the buttons.
 */
import { Component, type Label, type Node } from '#engine';
import type { WishBottleBaseInfo } from '#messages/wish-bottle';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { button, picture, pressable, redDot, text } from '#ui/kit';
import type { Row } from '#ui/rows';
import { faded, texts } from '#ui/theme';

type Handler = (bottleId: string) => void;

/** One bottle of a list. */
export class WishingBottleBottleItem extends Component implements Row<WishBottleBaseInfo> {
  date!: Label;
  title!: Label;
  likeNum!: Label;
  commentNum!: Label;
  likeRedDot!: Node;
  commentRedDot!: Node;
  viewBtn!: UiButton;
  deleteBtn!: UiButton;
  bottleId = '';

  bindViewCb(view: Handler): void {
    // Reads the id at the tap and not at the binding, so after another `show` the same handler
    // acts on the new bottle. The dots go out at once, without waiting for the server.
    this.viewBtn.onClick(() => {
      view(this.bottleId);
      this.likeRedDot.active = this.commentRedDot.active = false;
    }, SECOND);
  }

  bindDeleteCb(remove: Handler): void {
    this.deleteBtn.onClick(() => remove(this.bottleId), SECOND);
  }

  show({ id, content, timestamp, likeNum, commentNum, likeRedDot, commentRedDot }: WishBottleBaseInfo): void {
    // The timestamp is in seconds, while `Date` wants milliseconds. Month and day follow the
    // device's time zone, and `getMonth` counts from 0.
    const date = new Date(timestamp * 1000);
    this.bottleId = id;
    this.title.text = shortened(content, 30);
    this.date.text = `${date.getMonth() + 1} 月 ${date.getDate()} 日`;
    this.likeNum.text = `点赞：${likeNum}`;
    this.commentNum.text = `留言：${commentNum}`;
    this.likeRedDot.active = likeRedDot;
    this.commentRedDot.active = commentRedDot;
  }
}

/**
 * Cuts to `most` signs including the ellipsis: with 30, a wish of 30 signs stays whole, and one of
 * 31 becomes 29 signs and "…".
 */
function shortened(words: string, most: number): string {
  // Spreading splits by code points, so an emoji stored as two UTF-16 units is not cut in half.
  const signs = [...words];
  return signs.length > most ? `${signs.slice(0, most - 1).join('')}…` : words;
}

/** A slip of paper with the beginning of the wish. */
export function bottleItem(parent: Node): WishingBottleBottleItem {
  const { node } = picture(parent, 'wish-bottle/slip', { name: 'bottle-item', width: 600, height: 206 });
  const quiet = faded(texts.mark);
  const count = (x: number) => text(node, '', texts.note, { x, y: -56, anchorX: 0 });
  // Each dot sits 6 left of its counter's edge, -278 beside -272 and -96 beside -90, so the two
  // pairs must be moved together.
  const dot = (x: number) => redDot(node, '', { x, y: -38, scale: 0.45 }).node;
  const words = {
    x: -272,
    y: 14,
    anchorX: 0,
    width: 490,
    height: 80,
    wrap: true,
    align: 'left',
    overflow: 'clamp',
  } as const;
  return node.add(WishingBottleBottleItem, {
    date: text(node, '', quiet, { x: -272, y: 74, anchorX: 0 }),
    title: text(node, '', texts.line, words),
    likeNum: count(-272),
    commentNum: count(-90),
    likeRedDot: dot(-278),
    commentRedDot: dot(-96),
    viewBtn: button(node, '查看', { size: 'small', paint: 'sun', x: 205, y: -54 }).button,
    deleteBtn: pressable(picture(node, 'wish-bottle/bin', { name: 'delete', x: 256, y: 62, scale: 0.85 }).node),
  });
}
