/*
 * Chooses and builds the empty row for a chat message: a bubble at the right or left for texts and
 * links, or a centred line for news of a join. The returned item holds the parts of its row, and
 * its own methods fill them in later. Since names have no width before that, the join line hands
 * over an `onFitted` hook that arranges it afterwards.
 */
import { Log } from '#core/log';
import { Node } from '#engine';
import { type ChatMsgInfo, EChatMsgT } from '#messages/chat';
import { isOwn } from '#ui/chat/own-message';
import { chatRow, senderLine } from '#ui/chat/sender-line';
import { divider } from '#ui/kit';
import { colours } from '#ui/theme';
import { ChatSubType } from '../chat.api';
import { ChatItemType, DialogPlanetChatItem } from './dialog-planet-chat-item';

export const ROW_WIDTH = 670;

/**
 * Links of other subtypes get no view and are logged as unknown.
 */
const links = [ChatSubType.MahjongInvite, ChatSubType.CardAsk];
const nameSlip = { tint: colours.night, colour: colours.white };

/** An empty view for this kind of message. Undefined for unknown kinds. It needs the atlas `chat-links`. */
export function chatItemOf(msg: ChatMsgInfo): DialogPlanetChatItem | undefined {
  const { msgType, subType } = msg;
  if (msgType === EChatMsgT.SystemMsg) return joinLine();
  if (msgType === EChatMsgT.TextMsg || (msgType === EChatMsgT.LinkMsg && links.includes(subType))) {
    return messageItem(isOwn(msg));
  }
  Log.Info('未知消息', msgType, subType);
  return undefined;
}

function messageItem(isMine: boolean): DialogPlanetChatItem {
  const tint = isMine ? colours.own : colours.white;
  const { node, sender, bubble } = chatRow(ROW_WIDTH, isMine ? 'right' : 'left', [nameSlip, { margin: 22 }], tint);
  // The slips come back in the order in which they were described to `chatRow`: first the name,
  // then the job.
  const [nickname, job] = sender.slips;
  const type = isMine ? ChatItemType.SELF_MSG : ChatItemType.OTHER_MSG;
  bubble.margin = { x: 60, y: 20 };
  return node.add(DialogPlanetChatItem, { type, sender, nickname, job, bubble });
}

/** Says who has joined: a small face, a name and the news, between two lines. */
function joinLine(): DialogPlanetChatItem {
  // Anchored at its top, so the offsets of the parts below are negative.
  const node = new Node({ name: 'join', width: ROW_WIDTH, height: 84, anchorY: 1 });
  const sender = senderLine(node, 'left', [nameSlip, { tint: colours.mint }]);
  const { head } = sender;
  const [nickname, tip] = sender.slips;
  tip!.label.text = '空降到了星球';
  head.set({ scale: 0.62, y: nickname!.board.y });
  // Each line is anchored at its inner end and so grows outward: side -1 gives the anchor 1, side
  // 1 gives 0.
  const lines = [-1, 1].map((side) => divider(node, 0, { anchorX: (1 - side) / 2, y: -44 }));
  const onFitted = (): void => {
    // Moves the small face close to its slips.
    head.x += 18;
    // The group reaches from the face to the end of the tip. If it goes from 20 to 240, `half` is
    // 110 and the sender moves to x -130, which centres it.
    const [left, right] = [head.x - 26, tip!.board.x + tip!.board.width / 2];
    const half = (right - left) / 2;
    sender.node.setPosition(-left - half, -44 - head.y);
    // With a `half` of 110 each line is 185 wide and begins 126 from the centre, so it ends 24
    // before the row's edge. A long name leaves less, and a line of 24 or under is hidden.
    const width = ROW_WIDTH / 2 - half - 40;
    for (const [index, line] of lines.entries()) {
      line.set({ x: (index ? 1 : -1) * (half + 16), width, active: width > 24 });
    }
  };
  return node.add(DialogPlanetChatItem, { type: ChatItemType.NEW, sender, nickname, onFitted });
}
