import { Component, type Label, Node, stopTweens, tween } from '#engine';
import type { CampInfo } from '#messages/rally';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture, text } from '#ui/kit';
import { bounce } from '#ui/motion';
import { texts } from '#ui/theme';
import { image } from '../parts/pictures';
import { playSound } from '../sounds';
import { outwards, playShowAni } from './track-measures';

type Cheers = CampInfo['cheers'];

const SLOT = 44;
const MOST_SLOTS = 9;
/** How far the card's nearer edge is from the item. */
const NEAR = 156;
/** On a smaller card the faces couldn't be told apart. */
const LEAST_SCALE = 0.62;
/** The size of a folded card, which shows only the count. */
const SLIP = { width: 62, height: 36 };

/** The faces of those who cheer for a camp: two by two, on a bowl three by three. */
export class SupporterCard extends Component {
  friendHeadBgNode!: Node;
  /** Holds the frames and the faces. */
  slotsNode!: Node;
  friendHeadNodeArray: Node[] = [];
  friendCardNodeArray: Node[] = [];
  friendAmountLabel!: Label;
  private slots = 4;
  private side = 1;
  private size = SLIP;

  setSupportSize(isGrandPrize: boolean, isDefend: boolean): void {
    const columns = isGrandPrize ? 3 : 2;
    const side = outwards(isDefend);
    this.slots = columns ** 2;
    this.side = side;
    this.size = { width: SLOT * columns + 16, height: SLOT * columns + 36 };
    this.friendCardNodeArray.forEach((frame, index) => {
      const x = SLOT * ((index % columns) - (columns - 1) / 2);
      const y = SLOT * ((columns - 1) / 2 - Math.floor(index / columns)) - side * 12;
      for (const node of [frame, this.friendHeadNodeArray[index]!]) node.set({ x, y });
    });
  }

  /** Keeps the card within `room` from the item: it shrinks, and at last folds up. Gives how far it reaches. */
  fit(room: number): number {
    const { node, side } = this;
    const fitting = Math.min(1, (room - NEAR) / this.size.height);
    const isOpen = fitting >= LEAST_SCALE;
    const size = isOpen ? this.size : SLIP;
    this.slotsNode.active = isOpen;
    this.friendHeadBgNode.set(size);
    this.friendAmountLabel.node.y = side * (size.height / 2 - 19);
    node.scale = isOpen ? fitting : 1;
    const height = size.height * node.scale;
    node.y = side * (NEAR + height / 2);
    return NEAR + height;
  }

  show(cheers: Cheers, before: Cheers, heads: HeadAtlasDialogBase, idx: number): void {
    const supporters = Object.entries(cheers);
    const isFirst = Object.keys(before).length === 0;
    this.node.active = true;
    this.friendAmountLabel.text = `${supporters.length}/${this.slots}`;
    this.friendCardNodeArray.forEach((frame, index) => {
      const face = this.friendHeadNodeArray[index]!;
      const [fid, url = ''] = supporters[index] ?? [];
      frame.active = index < this.slots;
      face.active = frame.active && fid !== undefined;
      if (isFirst) bounce(frame, { by: 1.3 });
      else playShowAni(frame, idx);
      heads.setAvatar(face, url);
      if (fid !== undefined && !(fid in before)) this.playSupportAni(index);
    });
    if (isFirst) playSound('support');
  }

  /** A face is stamped onto its slot. */
  playSupportAni(slot: number): void {
    const face = this.friendHeadNodeArray[slot];
    if (!face) return;
    stopTweens(face);
    tween(face).set({ scale: 10, opacity: 0 }).to(0.5, { scale: 1, opacity: 255 }, { easing: 'quartIn' }).start();
  }

  hideFriend(): void {
    this.node.active = false;
    this.friendAmountLabel.text = '';
  }
}

export function supporterCard(parent: Node): SupporterCard {
  const node = parent.addChild(new Node({ name: 'friend-card', active: false }));
  const all = (make: () => Node) => Array.from({ length: MOST_SLOTS }, make);
  const friendHeadBgNode = picture(node, image('cheer-card')).node;
  const slotsNode = node.addChild(new Node('slots'));
  return node.add(SupporterCard, {
    friendHeadBgNode,
    slotsNode,
    friendCardNodeArray: all(() => picture(slotsNode, image('cheer-slot')).node),
    friendHeadNodeArray: all(() => avatar(slotsNode, SLOT - 2)),
    friendAmountLabel: text(node, '', texts.mark),
  });
}
