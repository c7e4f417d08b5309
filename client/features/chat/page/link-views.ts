/*
 * Builds what a link shows inside its chat bubble, an invitation to mahjong or a request for a
 * card, and returns the component that runs it. The bubble must have its size before, because the
 * content copies its width and height. The caller then passes the message's data to the returned
 * component, which sets up the taps.
 */
import { assets, Node } from '#engine';
import { WholePiece } from '#ui/chat/flat-list';
import { UiButton } from '#ui/dialog';
import { button, caption, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { CardGainChatContent } from './card-gain-chat-content';
import { MahjongInviteChatContent } from './mahjong-invite-chat-content';

/** Holds what a link shows in its bubble. It is a `WholePiece` because the content changes later. */
function content(bubble: Node, name: string): Node {
  return bubble.addChild(new Node({ name, width: bubble.width, height: bubble.height })).add(WholePiece).node;
}

export function mahjongInvite(bubble: Node): MahjongInviteChatContent {
  const node = content(bubble, 'mahjong-invite');
  text(node, '谁来和我大战三百回合？', texts.line, { y: 74 });
  picture(node, 'chat-links/mahjong', { x: -102, y: -28 });
  text(node, '多人在线游戏', faded(texts.mark), { x: 96, y: 16 });
  const joinBtn = button(node, '加入房间', {
    name: 'join',
    size: 'small',
    paint: 'mint',
    width: 180,
    x: 96,
    y: -52,
  }).button;
  return node.add(MahjongInviteChatContent, { joinBtn });
}

export function cardAsk(bubble: Node): CardGainChatContent {
  const node = content(bubble, 'card-ask');
  // The card's parts are its children, so a clone of this node carries the picture, stars, name
  // and count along.
  const card = picture(node, 'chat-links/card', { name: 'card', x: -126, angle: 4, scale: 0.96 }).node;
  const cardIcon = card.addChild(new Node({ name: 'icon', width: 95, height: 106, y: 13.5 }));
  // Hidden until the card's configuration tells how many stars it has.
  const starFrame = picture(card, 'chat-links/stars-1', { name: 'stars', active: false });
  const cardName = text(card, '', texts.line, { y: -57, width: 158, height: 38, scale: 0.54, overflow: 'shrink' });
  caption(card, '', { name: 'count', x: 40, y: 58 });
  // Its width of 246 is the limit to which the tip is scaled down. Its height above the button
  // depends on whose request it is.
  const tipBox = node.addChild(new Node({ name: 'tip', x: 62, width: 246 }));
  // This outer node takes the taps from the start, so a player who taps before the card is known
  // still gets a notice.
  const give = node.addChild(new Node({ name: 'give', x: 62, y: -32, width: 170, height: 70 }));
  // Label and paint are left open here, since they depend on whether the request has been
  // answered.
  const giveLook = button(give, '', { size: 'small', width: 170, active: false });
  // Taps go to `give`, because `giveLook` is hidden at first.
  giveLook.node.remove(giveLook.button);
  // The button's own click sound is off because the component plays one itself at each tap. The
  // star pictures must stay in ascending order, as they are looked up by the number of stars less
  // one.
  return node.add(CardGainChatContent, {
    card,
    cardIcon,
    starFrame,
    cardName,
    starFrames: [1, 2, 3, 4, 5].map((stars) => assets.picture(`chat-links/stars-${stars}`)),
    tipBox,
    tip: caption(tipBox, ''),
    giveBtn: give.add(UiButton, { clickSound: false }),
    giveLook,
    commonCardIcon: assets.picture('chat-links/card'),
  });
}
