/*
 * Draws one friend with name, region, last activity, planet, pin and unread badge. friendListItem
 * builds the nodes and show fills them. The dialog uses it for its rows and the console for its
 * copy of the tapped row; they differ in the controls they pass in. setRed can run alone when
 * messages change.
 */
import { use } from '#core/feature';
import { activityText } from '#core/text/time-texts';
import { Component, type Label, Node } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { picture, redDot, row, tag, text } from '#ui/kit';
import type { Mibo } from '#ui/mascot/mibo';
import type { Row } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { Chat } from '../../chat/chat.api';
import { jump } from '../chorus';
import { FriendDataMgr } from '../friend-data-mgr';
import { line, miboOnLawn, quiet, ROW_WIDTH, regionLine } from '../row-parts';
import { showRegion } from '../texts';

/**
 * Shared with the dialog, which spaces its rows by it, and with the console, which works out from
 * the height where its buttons go.
 */
export const FRIEND_ROW = { height: 132, spacing: 4 };

/** A friend in the list. */
export class FriendListItem extends Component implements Row<FriendUserInfo> {
  heads!: HeadAtlasDialogBase;
  btn!: UiButton;
  /** What a tap does. */
  controls!: (friend: FriendUserInfo, row: Node) => void;
  headSp!: Node;
  miboSpineSetter!: Mibo;
  nameLabel!: Label;
  regionLabel!: Label;
  stateLabel!: Label;
  havePlanet!: Node;
  nonePlanet!: Node;
  planetNameLabel!: Label;
  pin!: Node;
  redNode!: Node;
  redCountLabel!: Label;

  /**
   * Kept so that setRed can be called later without the friend at hand.
   */
  private fid = '';

  show(friend: FriendUserInfo): void {
    this.fid = friend.fid;
    this.btn.onClick(() => this.controls(friend, this.node));
    this.heads.setAvatar(this.headSp, friend.avatar);
    jump(this.miboSpineSetter, friend.skin);
    // The name is asked of FriendDataMgr by fid and not read from the friend.
    this.nameLabel.text = FriendDataMgr.instance.getFriendName(friend.fid);
    this.stateLabel.text = activityText(friend.lastLoginTime);
    // Not awaited: the label is written again by itself when the areas have loaded.
    void showRegion(this.regionLabel, friend.adCode);
    this.havePlanet.active = friend.planetName !== '';
    // Exactly one of the two planet nodes is shown, and an empty name means no planet.
    this.nonePlanet.active = !this.havePlanet.active;
    this.planetNameLabel.text = friend.planetName;
    this.pin.active = Boolean(friend.toppingTime);
    // White is set explicitly, so that a row which showed a pinned friend before loses its tint.
    this.node.tint = friend.toppingTime ? colours.own : colours.white;
    // Comes after fid is set, since the count is looked up by it.
    this.setRed();
  }

  /** Shows how many of their messages are unread. */
  setRed(): void {
    // Without the chat feature the count is 0, which hides the badge.
    const count = use(Chat)?.getPlayerNotReadMsg(this.fid) ?? 0;
    this.redNode.active = count > 0;
    this.redCountLabel.text = `${count}`;
    // Needs the new text first, as the label's width follows it. The badge is never narrower than
    // it is high: at height 30, a label of 10 gives 30 and a label of 40 gives 56.
    this.redNode.width = Math.max(this.redNode.height, this.redCountLabel.node.width + 16);
  }
}

export function friendListItem(parent: Node, parts: Pick<FriendListItem, 'heads' | 'controls'>): FriendListItem {
  const node = row(parent, ROW_WIDTH, FRIEND_ROW.height, { name: 'friend' });
  const headSp = avatar(node, 92, { x: -243, y: 4 });
  const havePlanet = node.addChild(new Node({ name: 'planet', x: -172, y: -32 }));
  picture(havePlanet, 'friends/planet', { scale: 0.85 });
  // The planet's name starts 14 after this word and ends at 344 whatever the word's width. A word
  // 40 wide puts it at 22 + 40 + 14 = 76, with 268 left for the name.
  const word = text(havePlanet, '星球', quiet, { x: 22, anchorX: 0 }).node;
  // In other languages this word may need more room.
  const x = word.x + word.width + 14;
  const nonePlanet = node.addChild(new Node({ name: 'no-planet', x: -172, y: -32 }));
  picture(nonePlanet, 'friends/no-planet', { scale: 0.85 });
  text(nonePlanet, '暂无星球', quiet, { x: 22, anchorX: 0 });
  const unread = redDot(node, '', { name: 'unread', x: -212, y: 36 });
  return node.add(FriendListItem, {
    ...parts,
    btn: node.add(UiButton, { defaultAnim: false }),
    headSp,
    nameLabel: line(node, texts.line, { name: 'name', x: -186, y: 37, width: 236, overflow: 'name' }),
    stateLabel: tag(node, '', 'mint', { name: 'state', x: 126, y: 35, scale: 0.9 }).label,
    regionLabel: regionLine(node, -186, 0, 330),
    havePlanet,
    nonePlanet,
    planetNameLabel: line(havePlanet, texts.mark, { x, width: 344 - x, overflow: 'name' }),
    miboSpineSetter: miboOnLawn(node, { x: 246, y: -40 }),
    pin: picture(node, 'friends/pin', { name: 'pin', x: -284, y: 44 }).node,
    redNode: unread.node,
    redCountLabel: unread.label,
  });
}
