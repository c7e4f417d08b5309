/*
 * Shows one recommended player in a row and sends an application to them. `addFriendItem` builds
 * the nodes once, and each call of `show` refills the same row with another player. A tap goes to
 * `FriendDataMgr.addFriend`, and the outcome comes back later as a `FriendAddEvent`. The row takes
 * it only if the event's fid is still its own, and then swaps one button for the other.
 */
import { tell } from '#core/events/tell';
import { activityText } from '#core/text/time-texts';
import { Component, type Label, type Node } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { button, row } from '#ui/kit';
import type { Mibo } from '#ui/mascot/mibo';
import type { Row } from '#ui/rows';
import { texts } from '#ui/theme';
import { type Chorus, jump } from '../chorus';
import { ALREADY_APPLIED, FriendAction, FriendDataMgr } from '../friend-data-mgr';
import { FriendAddEvent } from '../friends.api';
import { line, miboOnLawn, quiet, ROW_WIDTH, regionLine } from '../row-parts';
import { showRegion } from '../texts';

export interface Recommended {
  cfg: FriendUserInfo;
  /** Lets all mibos on the page jump in step. */
  chorus: Chorus;
}

/** A player whom the server recommends. */
export class AddFriendItem extends Component implements Row<Recommended> {
  heads!: HeadAtlasDialogBase;
  headSp!: Node;
  miboSpineSetter!: Mibo;
  nameLabel!: Label;
  regionLabel!: Label;
  stateLabel!: Label;
  applicationBtn!: UiButton;
  appliedBtn!: UiButton;

  private fid = '';
  private reqLock = false;

  protected override onLoad(): void {
    this.applicationBtn.onClick(() => this.apply());
    this.appliedBtn.onClick(() => tell(ALREADY_APPLIED));
    FriendAddEvent.on(this.onAnswer, this);
  }

  show({ cfg, chorus }: Recommended): void {
    this.fid = cfg.fid;
    // A request for the former player may still be on its way. Its answer won't match the new
    // `fid`, so nothing else would release the lock for the new player.
    this.reqLock = false;
    // The manager's map outlives the row, so a player applied to earlier in this run comes up with
    // the applied button straight away.
    this.showApplied(FriendDataMgr.instance.reqAddCacheMap.has(cfg.fid));
    this.heads.setAvatar(this.headSp, cfg.avatar);
    // The mibo joins once its costume is on, so the chorus counts only dressed mibos. On a page of
    // four, the fourth to join starts the jump for all.
    jump(this.miboSpineSetter, cfg.skin, () => chorus.join(this.miboSpineSetter));
    this.nameLabel.text = cfg.name;
    this.stateLabel.text = activityText(cfg.lastLoginTime);
    void showRegion(this.regionLabel, cfg.adCode);
  }

  private apply(): void {
    // While the lock is on, `||=` skips the call, so more taps send nothing. `addFriend` returns
    // false if friends are closed or the player is a friend already; the lock then stays off, and
    // the next tap tells the reason again.
    this.reqLock ||= FriendDataMgr.instance.addFriend(this.fid, FriendAction.AddRecommended);
  }

  private onAnswer(isSent: boolean | undefined, fid: string): void {
    // The event reports applications from other places too, such as the dialog about a found
    // player.
    if (fid !== this.fid) return;
    this.reqLock = false;
    if (isSent) this.showApplied(true);
  }

  private showApplied(hasApplied: boolean): void {
    this.appliedBtn.node.active = hasApplied;
    this.applicationBtn.node.active = !hasApplied;
  }
}

export function addFriendItem(parent: Node, heads: HeadAtlasDialogBase): AddFriendItem {
  const node = row(parent, ROW_WIDTH, 132, { name: 'recommended' });
  // Both buttons take the same place, because `showApplied` has exactly one of them active.
  const look = { size: 'small', width: 136, x: 222, y: 4 } as const;
  return node.add(AddFriendItem, {
    heads,
    headSp: avatar(node, 92, { x: -243, y: 4 }),
    nameLabel: line(node, texts.line, { name: 'name', x: -186, y: 37, width: 236, overflow: 'name' }),
    regionLabel: regionLine(node, -186, 0, 236),
    stateLabel: line(node, quiet, { name: 'state', x: -184, y: -32, width: 200 }),
    miboSpineSetter: miboOnLawn(node, { x: 100, y: -40 }),
    applicationBtn: button(node, '加好友', { ...look, paint: 'mint' }).button,
    appliedBtn: button(node, '已申请', { ...look, paint: 'white' }).button,
  });
}
