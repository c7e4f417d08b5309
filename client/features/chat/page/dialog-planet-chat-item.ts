import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import { filterEmoji } from '#core/text/str-utils';
import { Component } from '#engine';
import { type ChatMsgInfo, EChatMsgT } from '#messages/chat';
import { EJob } from '#messages/planet';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { ChatBubble } from '#ui/chat/chat-bubble';
import { isOwn } from '#ui/chat/own-message';
import { BUBBLE_TOP, type SenderLine, type Slip } from '#ui/chat/sender-line';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { Planet } from '../../planet/planet.api';
import { type ChatFriend, ChatSubType } from '../chat.api';
import { cardAsk, mahjongInvite } from './link-views';

export enum ChatItemType {
  SELF_MSG = 0,
  OTHER_MSG = 1,
  /** Somebody has joined the guild. */
  NEW = 2,
}

const jobColours: Record<number, number> = { [EJob.Chief]: 0xff009c, [EJob.Admin]: 0x0a8f00 };

/** The space below a bubble of words. */
const AIR = 22;

/** One message of the guild's chat or of a private one: who sent it, and its words or its link. */
export class DialogPlanetChatItem extends Component {
  type = ChatItemType.OTHER_MSG;
  sender!: SenderLine;
  nickname!: Slip;
  /** The line that says who has joined has neither a job nor a bubble. */
  job: Slip | null = null;
  bubble: ChatBubble | null = null;
  /** Hook: runs when the slips have their widths. */
  onFitted = (): void => {};

  /** Shows a private message. */
  init(msg: ChatMsgInfo, atlas: HeadAtlasDialogBase, friend: ChatFriend): this {
    const { nickName, avatar } = getUserData();
    // If the host app hasn't told the player's name or face, the server's are shown.
    const own = { name: nickName || (msg.fromUser?.Name ?? ''), avatar: avatar || (msg.fromUser?.Avatar ?? '') };
    return this.show(msg, atlas, isOwn(msg) ? own : friend);
  }

  /** Shows a message of the guild, also one whose sender has left it. */
  setContent(msg: ChatMsgInfo, atlas: HeadAtlasDialogBase): this {
    const planet = use(Planet);
    const userId = msg.fromUser?.UserId ?? '';
    const { avatar = '', fid = '', job = EJob.Member } = planet?.getPlanetMember(userId) ?? {};
    if (this.job) {
      this.job.label.text = planet?.getJobLanguage(job) ?? '';
      this.job.label.node.tint = jobColours[job] ?? colours.ink;
      this.nickname.board.tint = this.job.label.node.tint;
    }
    if (this.type === ChatItemType.OTHER_MSG && avatar && fid) {
      this.sender.onHeadTap(() => use(PersonalInfo)?.showInfo({ fid }));
    }
    return this.show(msg, atlas, { name: planet?.getPlanetMemberName(userId) ?? '', avatar });
  }

  private show(msg: ChatMsgInfo, atlas: HeadAtlasDialogBase, { name, avatar }: Omit<ChatFriend, 'fid'>): this {
    this.nickname.label.text = name;
    this.sender.fitLayout();
    this.onFitted();
    atlas.setAvatar(this.sender.head, avatar);
    if (this.bubble) this.node.height = this.fill(this.bubble, msg);
    return this;
  }

  /** Fills the bubble, and returns the height that the message needs. */
  private fill(bubble: ChatBubble, msg: ChatMsgInfo): number {
    if (msg.msgType !== EChatMsgT.LinkMsg) {
      bubble.setText(filterEmoji(msg.content));
      return BUBBLE_TOP + bubble.ground.height + AIR;
    }
    if (msg.subType === ChatSubType.MahjongInvite) {
      bubble.setSize(436, 225);
      mahjongInvite(bubble.ground).setClick(msg.content);
      return 330;
    }
    bubble.setSize(412, 160);
    cardAsk(bubble.ground).setContent(msg);
    return 265;
  }
}
