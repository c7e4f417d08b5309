import { Audio } from '#core/sound/audio';
import { BoneFollower, Component, type Label, Node, type Picture, type Sprite, tween } from '#engine';
import { picture } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { Spine } from '#ui/mascot/spine';
import { cardFace, cardPicturePath, frameOf, newMark, starFrames } from '../face/card-face';
import { CardDataMgr } from '../manager/card-data-mgr';

const MOST_STARS = 5;
/** Seconds until a card with the most stars shows its face. */
const SUSPENSE = 1.8;
/** The layer of the cards that lie open. Those that turn are above it, the best on top. */
const FACES = 1;

/** A card that a bag throws out face down, and that then turns over. */
export class CardGetItem extends Component {
  icon!: Sprite;
  bg!: Sprite;
  nameTxt!: Label;
  bgSpine!: Spine;
  face!: BoneFollower;
  /** The card's back while it flies. */
  defaultNode!: Node;
  newRed!: Node;
  bgStarFrames: readonly Picture[] = [];

  private star = 1;
  private isNew = false;

  /** Sets the card, and begins to load its picture and its flip. */
  setData(cardId: number, isNew: boolean): this {
    const card = CardDataMgr.instance.getCardCfg(cardId);
    this.star = card?.cardStar || 1;
    this.isNew = isNew;
    this.bg.picture = frameOf(this.bgStarFrames, this.star);
    this.nameTxt.text = card?.cardName ?? '';
    if (card) void showPicture(this.icon.node, cardPicturePath(cardId));
    void this.bgSpine.loadSpine('card/spine/card-flip');
    return this;
  }

  showMask(): void {
    this.bgSpine.node.active = false;
    this.defaultNode.active = true;
  }

  /** Turns the card over. Ends when its face is up. */
  async showFlap(): Promise<void> {
    const { bgSpine, newRed, star } = this;
    bgSpine.node.active = true;
    this.defaultNode.active = false;
    this.node.zIndex = FACES + star;
    newRed.set({ active: this.isNew, scale: 0 });
    const unlock = () => Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    if (star === MOST_STARS) {
      Audio.playAudioMusic('card/sound/ui_card_rankup.mp3');
      this.scheduleOnce(unlock, SUSPENSE);
    } else unlock();
    await bgSpine.play(`lv${star}flap`);
    if (newRed.active) tween(newRed).to(0.1, { scale: 2 }).to(0.1, { scale: 1 }).start();
    bgSpine.play(`lv${star}idle`, 0);
    this.settle();
  }

  /** Leaves the card's light beneath all cards, and puts its face above, so that no light pales a face. */
  private settle(): void {
    const { face, node } = this;
    face.enabled = false;
    face.node.moveTo(node.parent!);
    face.node.set({ x: node.x, y: node.y, scale: 1, zIndex: FACES });
    node.zIndex = -1;
  }
}

/** Makes a card that is hidden until the bag throws it. */
export function cardGetItem(parent: Node): CardGetItem {
  const node = parent.addChild(new Node({ name: 'thrown-card', active: false }));
  const bgSpine = node.addChild(new Node('flip')).add(Spine);
  const face = bgSpine.node.addChild(new Node('face')).add(BoneFollower, { bone: 'face' });
  const parts = cardFace(face.node);
  const newRed = face.node.addChild(new Node({ name: 'new', x: 72, y: 116 }));
  newMark(newRed, { scale: 1.15 });
  const defaultNode = picture(node, 'card/image/frame/back', { name: 'back' }).node;
  return node.add(CardGetItem, { ...parts, bgSpine, face, newRed, defaultNode, bgStarFrames: starFrames('owned') });
}
