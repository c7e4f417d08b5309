import { Log } from '#core/log';
import { checkTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import {
  Component,
  escapeMarkup,
  type Label,
  type Node,
  type Playing,
  type RichText,
  type Sprite,
  signsOf,
  tween,
} from '#engine';
import { GiftData, type UserActiveData } from '#messages/world';
import { GiftType, isCostumeGift } from '#schema/world';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { countdown } from '#ui/countdown';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { familyOf, giftPicture } from '../../data/gift-looks';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { MapFigure } from '../figures';
import { playWorldSound } from '../sounds';
import { replacePicture } from './fitted-picture';

const { OwnerLess, Occupied } = GiftData.GiftState;

/** The animations of the bubble or cloud that carries a gift. */
enum Base {
  free = 1,
  steppingIn,
  inside,
  steppingOut,
  bursting,
  held,
}

/** How far above the clearing's middle a gift floats: by itself, and over the player's head. */
const HEIGHT = { alone: 58, overhead: 175 };
const PLATE = { right: 22, lowest: -146 };
const NAME_LENGTH = 6;

/** False for a record without a gift, and for a gift whose time ran out before anybody took it. */
export const isThere = (gift?: GiftData | null): gift is GiftData =>
  !!gift && gift.giftId > 0 && (!!gift.owner || !gift.endTime || gift.endTime >= DateManager.instance.serverSeconds);

export const isOnShow = ({ giftState }: GiftData): boolean => giftState === OwnerLess || giftState === Occupied;

/** Shows a tile's gift: in a bubble with the time that is left, or on a cloud with the name of its holder. */
export class TileGift extends Component {
  giftDown!: MapFigure;
  shadow!: Node;
  giftCon!: Node;
  giftImg!: Sprite;
  giftTxt!: Label;
  /** Shows above the player's own gift. */
  giftTip!: Node;
  skin!: ScatteredSpineSetter;
  /** The plate with the holder's name. It lies above all tiles, so that players on the next one can't cover it. */
  owner!: Node;
  ownerHead!: Node;
  ownerName!: RichText;
  timeNode!: Node;
  timeTxt!: RichText;
  heads!: HeadAtlasDialogBase;
  /** Hook: the gift's time is over, and nobody took it. */
  onExpired: () => void = () => {};

  private family = 1;
  private isFree = false;
  private plateY = 0;
  private rising: Playing | undefined;

  /** `onLoad` would be too late: it never runs on tiles that never show a gift, and those have a plate, too. */
  constructor() {
    super();
    this.whenGone(() => this.owner.destroy());
  }

  /** The picture stays loaded, because a flying copy of the gift may still need it. */
  hide(): void {
    this.unschedule(this.pop);
    this.rising?.finish();
    this.isFree = false;
    this.giftTxt.text = '';
    this.skin.reset();
    const { giftImg, skin, giftTip, owner, timeNode, shadow, node } = this;
    for (const part of [giftImg.node, skin.node, giftTip, owner, timeNode, shadow, node]) part.active = false;
  }

  clear(): void {
    this.hide();
    replacePicture(this.giftImg, '');
    this.float(HEIGHT.alone);
  }

  show(gift: GiftData, isMine: boolean): void {
    this.node.active = true;
    this.shadow.active = true;
    this.family = familyOf(gift.giftId);
    this.isFree = gift.giftState === OwnerLess;
    if (this.isFree) {
      this.giftDown.play(this.base(isMine ? Base.inside : Base.free), 0);
      this.resetGiftTime(gift.endTime);
    } else {
      this.giftDown.play(this.base(Base.held), 0);
      if (isMine) this.giftTip.active = true;
      else this.showOwner(gift.owner);
    }
    playWorldSound('gift');
    if (gift.giftType === GiftType.Item) this.showPrize(gift.giftId);
    else if (isCostumeGift(gift.giftType)) {
      this.skin.node.active = true;
      this.skin.wear(gift.giftId, '2_Gift1');
    }
  }

  /** Puts the holder's plate just below all feet. Faces would cover it higher up, and the next tile further down. */
  writeBelow(lowestFeet: number): void {
    this.plateY = Math.max(lowestFeet - 52, PLATE.lowest);
  }

  selfIn(): void {
    this.float(HEIGHT.overhead);
    if (this.isFree) this.giftDown.playInto(this.base(Base.steppingIn), this.base(Base.inside));
  }

  selfOut(): void {
    this.float(HEIGHT.alone);
    if (this.isFree) this.giftDown.playInto(this.base(Base.steppingOut), this.base(Base.free));
  }

  /** The player has taken the gift, so its bubble bursts. */
  burst(): void {
    this.skin.play('2_Gift2', 0);
    this.giftDown.play(this.base(Base.bursting), 1, () => {
      this.giftTip.active = false;
      this.giftDown.play(this.base(Base.held), 0);
      this.skin.play('2_Gift1', 0);
    });
    this.scheduleOnce(this.pop, 1 / 3);
  }

  protected override onLateUpdate(): void {
    const { x, y, scale } = this.node.parent!;
    this.owner.set({ x: x + PLATE.right * scale, y: y + this.plateY * scale, scale });
  }

  private float(y: number): void {
    this.rising?.stop();
    this.rising = tween(this.node).to(0.25, { y }, { easing: 'backOut' }).start();
    if (!this.node.active) this.rising.finish();
  }

  private base(animation: Base): string {
    return `7Gift${this.family}_${animation}`;
  }

  private pop(): void {
    playWorldSound('bubble-explosion');
  }

  private showOwner(owner?: UserActiveData | null): void {
    const name = owner ? escapeMarkup(signsOf(owner.nikeName).slice(0, NAME_LENGTH).join('')) : '--';
    this.owner.active = true;
    this.ownerName.text = `<color=#ffff00>${name}</c>在挑战中`;
    this.heads.setAvatar(this.ownerHead, owner?.icon ?? '');
  }

  private showPrize(giftId: number): void {
    const award = MiboWorldDataManager.instance.getAwardCfg(giftId);
    if (!award) {
      Log.Warn('礼包不存在', giftId);
      return;
    }
    this.giftImg.node.active = true;
    replacePicture(this.giftImg, giftPicture(award));
    this.giftTxt.text = award.giftType === 0 ? award.showName : '';
  }

  private resetGiftTime(endTime: number): void {
    // A gift without an end time needs no countdown.
    if (endTime < DateManager.instance.serverSeconds) return;
    this.timeNode.active = true;
    const format = (left: number): string => {
      // The countdown shows two seconds less, so that players who still see a second can take the gift.
      const seconds = Math.max(0, left - 2);
      return `<color=#ffff00>${checkTime(Math.floor(seconds / 60))}:${checkTime(seconds % 60)}</c>后消失`;
    };
    countdown(this.timeTxt, endTime, { format, onEnd: () => this.onExpired() });
  }
}
