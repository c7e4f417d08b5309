import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Component, type Label, type Node } from '#engine';
import { ApplyForApproval, ApplyForApprovalAck, type PlanetApplicant } from '#messages/planet';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { Race } from '../../race/race.api';
import { regionText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ApplyForApprovalEvent } from '../planet.api';

/** Seconds after which an answer on the guild's connection counts as lost. */
export const PATIENCE = 10;

const { AckCode } = ApplyForApprovalAck;
const { Agree, Refuse } = ApplyForApproval.OptionType;

const FAILED = '操作失败，请稍候重试';
/** After these the decision can be tried again. */
const obstacles: Partial<Record<number, string>> = {
  [AckCode.JobDenied]: '权限不足无法操作',
  [AckCode.MembersFull]: '成员已达上限，无法加入',
};
/** After these nothing is left to decide. */
const settled: Partial<Record<number, string>> = {
  [AckCode.Joined]: '已加入星球',
  [AckCode.JoinedOther]: '已加入别的星球',
};

/** Somebody who wants to join, with the two answers to that. */
export class PlanetApplicationItem extends Component {
  labels!: Record<'name' | 'division' | 'skinCount' | 'region', Label>;
  head!: Node;
  agreeBtn!: UiButton;
  refuseBtn!: UiButton;

  userId = '';
  /** The decision that is on its way. */
  private option: ApplyForApproval['option'] | undefined;

  init(applicant: PlanetApplicant, heads: HeadAtlasDialogBase): void {
    const { name, division, skinCount, region } = this.labels;
    this.userId = applicant.userId;
    name.text = applicant.name;
    division.text = `段位：${use(Race)?.getRankName(applicant.division || 1) ?? ''}`;
    skinCount.text = `装扮数量：${applicant.skinCount}`;
    region.text = regionText(applicant, false);
    heads.setAvatar(this.head, applicant.avatar);
  }

  protected override onLoad(): void {
    this.agreeBtn.onClick(() => this.decide(Agree), 1500);
    this.refuseBtn.onClick(() => this.decide(Refuse), 1500);
    ApplyForApprovalEvent.on(({ uid, code }) => uid === this.userId && this.end(code), this);
  }

  private decide(option: ApplyForApproval['option']): void {
    if (this.option) return;
    this.option = option;
    this.scheduleOnce(this.giveUp, PATIENCE);
    PlanetDataMgr.instance.reqApplyForApproval(this.userId, option);
  }

  private giveUp(): void {
    this.end(AckCode.Fail);
  }

  private end(code: number): void {
    if (!this.option) return;
    const success = this.option === Agree ? '新球员空降！' : '拒绝加入';
    const done = code === AckCode.Success ? success : settled[code];
    this.option = undefined;
    this.unschedule(this.giveUp);
    tell(done ?? obstacles[code] ?? FAILED);
    if (done) this.node.destroy();
  }
}
