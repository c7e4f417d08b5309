/*
 * Shows one applicant and sends the player's answer to them. The row is built once, and `show`
 * fills it again at each redraw of the list, often with the same applicant. A tap runs `answer`,
 * which hands the decision to `FriendDataMgr`; the row never removes itself, but goes when the
 * list is drawn without its applicant.
 */
import { use } from '#core/feature';
import { Component, type Label, type Node } from '#engine';
import { C2FS_HandleApply, type FriendUserInfo } from '#messages/friend';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { button, row } from '#ui/kit';
import type { Row } from '#ui/rows';
import { texts } from '#ui/theme';
import { Race } from '../../race/race.api';
import { FriendDataMgr } from '../friend-data-mgr';
import { line, quiet, ROW_WIDTH, regionLine } from '../row-parts';
import { showRegion } from '../texts';

const { Agree, DisAgree } = C2FS_HandleApply.ApproveEnum;

/** A player who wants to be a friend. */
export class FriendApplicationItem extends Component implements Row<FriendUserInfo> {
  heads!: HeadAtlasDialogBase;
  headSp!: Node;
  nameLabel!: Label;
  raceLabel!: Label;
  skinLabel!: Label;
  regionLabel!: Label;
  agreeBtn!: UiButton;
  refuseBtn!: UiButton;

  private fid = '';
  private btnLock = false;

  show(who: FriendUserInfo): void {
    // A redraw with the same applicant must keep the lock and the pause. Otherwise a list that
    // arrives while the answer is on its way would let a second tap through.
    if (who.fid !== this.fid) {
      // The row has another applicant now, so the lock and the pause after a tap end.
      this.btnLock = false;
      this.agreeBtn.onClick(() => void this.answer(Agree), 1.5 * SECOND);
      this.refuseBtn.onClick(() => void this.answer(DisAgree), 1.5 * SECOND);
    }
    // Has to come after the comparison above, which needs the former fid.
    this.fid = who.fid;
    this.heads.setAvatar(this.headSp, who.avatar);
    this.nameLabel.text = who.name;
    // The rank stays empty without the race feature, and a division of 0 or none counts as 1.
    this.raceLabel.text = `段位：${use(Race)?.getRankName(who.division || 1) ?? ''}`;
    this.skinLabel.text = `装扮数量：${who.skinCount}`;
    void showRegion(this.regionLabel, who.adCode);
  }

  private async answer(approval: typeof Agree | typeof DisAgree): Promise<void> {
    if (this.btnLock) return;
    // Remembered before the wait, because the row may show someone else when the answer comes.
    const { fid } = this;
    this.btnLock = true;
    // After an agreement the manager also fetches the list of friends before this ends, so the
    // lock lasts until then.
    await this.wait(FriendDataMgr.instance.reqHandleApply(fid, approval));
    // If the row passed from A to B meanwhile, the lock now belongs to B, whose own answer may be
    // on its way. The end of A's request must not release it.
    if (fid === this.fid) this.btnLock = false;
  }
}

export function friendApplicationItem(parent: Node, heads: HeadAtlasDialogBase): FriendApplicationItem {
  const node = row(parent, ROW_WIDTH, 175, { name: 'application' });
  const look = { size: 'small', width: 140, x: 218 } as const;
  return node.add(FriendApplicationItem, {
    heads,
    headSp: avatar(node, 104, { x: -236, y: 4 }),
    nameLabel: line(node, texts.line, { name: 'name', x: -170, y: 56, width: 300, overflow: 'name' }),
    regionLabel: regionLine(node, -172, 18, 300),
    raceLabel: line(node, quiet, { x: -170, y: -16, width: 300 }),
    skinLabel: line(node, quiet, { x: -170, y: -50, width: 300 }),
    agreeBtn: button(node, '通过', { ...look, paint: 'mint', y: 41 }).button,
    refuseBtn: button(node, '拒绝', { ...look, paint: 'white', y: -35 }).button,
  });
}
