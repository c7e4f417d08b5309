import { tell } from '#core/events/tell';
import { Component, Label, Node, type Picture } from '#engine';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/dialog';
import { text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { leadToCard } from '../../ground/parts/mibo-rally-head';
import { drawn, nothingHere, plank } from '../frames';

const RECEIVED = { tint: colours.white, words: '已领取', outline: 0xb1b1b1, opacity: 80 };
const WAITING = { tint: colours.sun, words: '领取', outline: 0x000000, opacity: 255 };

/** The tab for a guild's gifts. Nothing sends any, so it only says that it is empty. */
export class MiboRallyMsgGiftPanel extends Component {
  bigAwardSfArray: readonly Picture[] = [];

  init(bigAwardSfArray: readonly Picture[]): void {
    this.bigAwardSfArray = bigAwardSfArray;
  }

  /** Gives a copy of the row "item-gift" its look. */
  setReceived(row: Node, isReceived: boolean): void {
    const { tint, words, outline, opacity } = isReceived ? RECEIVED : WAITING;
    const label = row.find('get-txt')!.get(Label)!;
    for (const part of row.children) part.opacity = part === label.node || part.name === 'bg' ? 255 : opacity;
    row.find('bg')!.tint = tint;
    label.text = words;
    label.outline = { colour: outline, width: 3 };
    row.find('btn-get')!.get(UiButton)!.setState(!isReceived);
  }

  /** Lets the face in a copy of the row open the giver's card. Nothing calls this, because no gifts come. */
  setGiver(row: Node, fid: string): void {
    leadToCard(row.find('head-sprite')!.get(UiButton)!, fid, SECOND);
  }

  tellEnd(): void {
    tell('没有更多消息了');
  }
}

export function giftPage(parent: Node): MiboRallyMsgGiftPanel {
  const node = nothingHere(parent, '暂无星球消息～');
  const row = node.addChild(new Node({ name: 'item-gift', active: false }));
  plank(row, 600, 150, { name: 'bg' });
  avatar(row, 96, { name: 'head-sprite', x: -226, y: 3 }).add(UiButton);
  drawn(row, 'plank-chosen', { name: 'btn-get', x: 200, width: 150, height: 84 }).add(UiButton);
  text(row, WAITING.words, texts.label, { name: 'get-txt', x: 200, y: 3 });
  return node.add(MiboRallyMsgGiftPanel);
}
