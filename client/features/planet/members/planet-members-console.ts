import { ResConfig } from '#core/res-config';
import { Component, type Layout, type Node } from '#engine';
import { EJob, type MemberInfo } from '#messages/planet';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { type PlanetMembersItem, ROW } from './planet-members-item';

const guild = PlanetDataMgr.instance;

/** The question before each action, and the job that it gives. Without a job the member is removed. */
const actions = {
  transfer: { title: '转让球长', text: '确认卸任球长，将此人设为新的球长', job: EJob.Chief },
  promote: { title: '设为管理', text: '确认将此咪波设为管理', job: EJob.Admin },
  demote: { title: '取消管理', text: '确认将此咪波取消管理', job: EJob.Member },
  remove: { title: '踢出星球', text: '确认将此咪波踢出星球', job: undefined },
};

/** The buttons stay above this height of the page. */
const FLOOR = -560;

/** What a manager can do to a member of a lower rank: buttons beside a copy of that member's row. */
export class PlanetMembersConsole extends Component {
  item!: PlanetMembersItem;
  box!: Layout;
  transferBtn!: Button;
  adminBtn!: Button;
  removeBtn!: Button;
  maskBtn!: UiButton;

  /** The member to act on. Undefined once a request was sent. */
  userInfo: MemberInfo | undefined;

  init(member: MemberInfo, row: Node): void {
    const own = guild.getPlanetOwnInfo();
    // The lower number is the higher rank.
    if (!own || !guild.isSelfHasAdmin() || own.job >= member.job) return;
    this.userInfo = member;
    this.node.active = true;
    this.item.show(member);
    for (const { node } of [this.transferBtn, this.adminBtn]) node.active = own.job === EJob.Chief;
    this.adminBtn.label.text = member.job === EJob.Admin ? '撤销管理' : '设为管理';
    this.box.run();

    const { y } = row.toSpaceOf(this.node, { x: 0, y: 0 });
    const { height } = this.box.node;
    const reach = (ROW.height + height) / 2 + 8;
    this.item.node.y = y;
    this.box.node.y = y - reach - height / 2 >= FLOOR ? y - reach : y + reach;
  }

  close(): void {
    this.unschedule(this.close);
    this.userInfo = undefined;
    this.node.active = false;
  }

  protected override onLoad(): void {
    this.maskBtn.onClick(() => this.close(), SECOND);
    this.item.btn.onClick(() => this.close());
    this.transferBtn.button.onClick(() => this.ask('transfer'), SECOND);
    this.adminBtn.button.onClick(() => this.ask(this.userInfo?.job === EJob.Admin ? 'demote' : 'promote'), SECOND);
    this.removeBtn.button.onClick(() => this.ask('remove'), SECOND);
  }

  private ask(action: keyof typeof actions): void {
    if (!this.userInfo) return;
    const { userId } = this.userInfo;
    const { title, text, job } = actions[action];
    const confirmCb = (): void => {
      if (!this.isValid) return;
      if (job) guild.reqSetJob(userId, job);
      else guild.reqRemoveUserFromPlanet(userId);
      // The console has closed already if the member's job changed meanwhile.
      if (!this.userInfo) return;
      this.userInfo = undefined;
      this.scheduleOnce(this.close, 0.2);
    };
    const words = { title, substanceStr: text, confirmStr: '确认', cancelStr: '再想想' };
    openDialog(ResConfig.commonSecondaryPop2, { ...words, showUfo: Boolean(job), showMascot: !job, confirmCb });
  }
}
