/*
 * Draws one work as a paper card pegged to a line, and switches its look between liked and not
 * liked. workCard builds the nodes and hands them to the component; init then fills in the texts,
 * setPic follows once the picture has arrived, and doVoteSuccess plays the change after a like.
 * The paper helper is shared with the dialogs that show a single work.
 */
import { Component, type Label, Node, type NodeFields, type Picture, Sprite } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { popIn } from '#ui/motion';
import { colours, texts } from '#ui/theme';

/** The card of one work, with its name and its likes. */
export class DialogDrawSkinVoteItem extends Component {
  button!: UiButton;
  pic!: Sprite;
  loading!: Node;
  titleBar!: Node;
  nameLabel!: Label;
  amountLabel!: Label;
  /** These two show that the player likes it. */
  okMark!: Node;
  okFrame!: Node;

  /**
   * Stays 0 until init gives the card its work.
   */
  private id = 0;

  get worksId(): number {
    return this.id;
  }

  init({ id, name, isOk, amount }: { id: number; name: string; isOk: boolean; amount: number }): void {
    this.id = id;
    this.nameLabel.text = name;
    this.amountLabel.text = `${amount}`;
    this.showLiked(isOk);
  }

  /**
   * The spinner turns from the card's creation until this call, so a picture that is late or has
   * failed leaves it turning.
   */
  setPic(picture: Picture): void {
    this.pic.picture = picture;
    this.loading.active = false;
  }

  /**
   * Changes only the look. The number in amountLabel stays as init wrote it until the list is
   * loaded again.
   */
  doVoteSuccess(): void {
    this.showLiked(true);
    popIn(this.okMark, { scale: 0.7, easing: 'elasticOut' });
  }

  /**
   * The one place that sets the liked look, so mark, frame, bar and name colour can't disagree.
   */
  private showLiked(isLiked: boolean): void {
    this.okMark.active = isLiked;
    this.okFrame.active = isLiked;
    this.titleBar.tint = isLiked ? colours.mint : colours.ink;
    this.nameLabel.node.tint = isLiked ? colours.ink : colours.white;
  }
}

/** A sheet of paper with room for a drawing of that size, and a peg that holds it. */
export function paper(parent: Node, size: number, foot: number, fields?: NodeFields): { node: Node; pic: Sprite } {
  // The drawing gets a margin of 10 at the sides, and foot adds room below it. A size of 176 with
  // a foot of 40 gives 196 by 240, just the size of a card.
  const { node } = picture(parent, 'vote/paper', {
    name: 'paper',
    width: size + 20,
    height: size + 24 + foot,
    ...fields,
  });
  // Half the foot lifts the drawing, so the spare room ends up beneath it.
  const pic = node.addChild(new Node({ name: 'work', width: size, height: size, y: foot / 2 + 2 }));
  picture(node, 'vote/peg', { y: node.height / 2 + 6 });
  return { node, pic: pic.add(Sprite, { autoSize: false }) };
}

export function workCard(parent: Node, fields: NodeFields): DialogDrawSkinVoteItem {
  const node = parent.addChild(new Node({ name: 'card', width: 196, height: 240, ...fields }));
  // The frame is 8 wider than the sheet on either side and 7 higher above and below, so it shows
  // as a rim.
  const okFrame = picture(node, 'vote/liked', { width: 212, height: 254 }).node;
  const { pic } = paper(node, 176, 40);
  const titleBar = picture(node, 'vote/bar', { y: -90 }).node;
  const nameLabel = text(node, '', texts.mark, { y: -90, width: 168, height: 34, overflow: 'shrink' });
  const likes = picture(node, 'ui/counter', { x: 44, y: -50, width: 112, height: 52, scale: 0.8 }).node;
  picture(likes, 'vote/heart-empty', { x: -54, scale: 0.7 });
  // Lies exactly over the empty heart, so switching it on fills the heart.
  const okMark = picture(likes, 'vote/heart', { name: 'liked', x: -54, scale: 0.7 }).node;
  const amountLabel = text(likes, '', texts.line, {
    name: 'amount-label',
    x: 8,
    width: 76,
    height: 40,
    overflow: 'shrink',
  });
  const parts = {
    pic,
    okFrame,
    okMark,
    titleBar,
    nameLabel,
    amountLabel,
    loading: spinner(node, { y: 30, scale: 0.6 }),
  };
  return node.add(DialogDrawSkinVoteItem, { ...parts, button: node.add(UiButton) });
}
