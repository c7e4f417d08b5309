/*
 * Draws one gift of the gift box in a row that can be used again for other gifts. `giftRow` builds
 * the nodes and click handlers once, and its `show` fills them from an entry and remembers it in
 * `shown`. Taps go through `shown`, so they reach the gift on display at that moment. The entry's
 * state decides the button, the spinner and the fading.
 */
import { use } from '#core/feature';
import { formatSize } from '#core/text/str-utils';
import { escapeMarkup, Node } from '#engine';
import type { CardGift } from '#messages/card';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, picture, richText, row } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { spinner } from '#ui/loading/spinner';
import type { Row } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { cardFace, cardPicturePath, frameOf, starFrames } from '../face/card-face';
import { CardDataMgr } from '../manager/card-data-mgr';

export interface GiftEntry {
  gift: CardGift;
  state: 'waiting' | 'claiming' | 'received';
  /**
   * Called on a tap. The row itself changes nothing then, and displays a new state at the next
   * `show`.
   */
  claim(): void;
}

export const GIFT_ROW = { width: 620, height: 170 };
const MESSAGE = { left: -184, margin: 16, widest: 350 };
const words = { waiting: '领取', claiming: '领取中...', received: '已领取' };

/** A row of the gift box: who has sent which card, and the button to take it. */
export function giftRow(parent: Node, heads: HeadAtlasDialogBase): Row<GiftEntry> {
  const node = row(parent, GIFT_ROW.width, GIFT_ROW.height);
  const parts = node.addChild(new Node('parts'));
  const face = avatar(parts, 100, { name: 'head-sprite', x: -244, y: 4 });
  const slip = picture(parts, 'ui/caption', { name: 'msg-bg', x: MESSAGE.left, y: 44, anchorX: 0, height: 48 }).node;
  const message = richText(parts, '', texts.note, { x: MESSAGE.left + MESSAGE.margin, y: 44, anchorX: 0 });
  const card = cardFace(parts.addChild(new Node({ name: 'item-gift', x: 252, y: 3, scale: 0.48, angle: -4 })));
  const take = button(parts, '', { name: 'btn-get', size: 'small', width: 190, y: -30 });
  const loading = spinner(parts, { name: 'loading', x: 146, y: -36, scale: 0.3 });
  let shown: GiftEntry | undefined;
  take.button.onClick(() => shown?.claim());
  face.add(UiButton).onClick(() => use(PersonalInfo)?.showInfo({ fid: shown?.gift.playerInfo?.fid }), SECOND);

  function show(entry: GiftEntry): void {
    shown = entry;
    const { cardId, playerInfo } = entry.gift;
    const cfg = CardDataMgr.instance.getCardCfg(cardId);
    // Escaped last, so `formatSize` works on the plain name, and markup in a nickname shows as
    // text.
    const sender = escapeMarkup(formatSize(playerInfo?.nickname ?? '', 6));
    message.text = `<color=#0036ff>${sender}</color>送给你1张<color=#ff00a2>${cfg?.cardName ?? ''}</color>卡!`;
    // Long messages shrink to fit: a width of 500 gives the scale 0.7 and, below, a slip of 350 +
    // 32 = 382. A width of 200 keeps the scale 1 and gets a slip of 232.
    message.node.scale = Math.min(1, MESSAGE.widest / message.node.width);
    slip.width = Math.min(MESSAGE.widest, message.node.width) + 2 * MESSAGE.margin;
    heads.setAvatar(face, playerInfo?.avatar ?? '');
    card.bg.picture = frameOf(starFrames('owned'), cfg?.cardStar);
    card.nameTxt.text = cfg?.cardName ?? '';
    void showPicture(card.icon.node, cardPicturePath(cardId));

    const isReceived = entry.state === 'received';
    node.tint = isReceived ? colours.white : colours.sun;
    parts.opacity = isReceived ? 80 : 255;
    // Stays on during a claim, when a tap ends in the entry's `claim` and not in a second request.
    take.button.setState(!isReceived);
    take.label.text = words[entry.state];
    loading.active = entry.state === 'claiming';
  }
  return { node, show };
}
