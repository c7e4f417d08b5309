/*
 * Shows one applicant and sends the player's decision about them. The dialog may call `init` again
 * on a row it keeps, so `init` just overwrites what is shown, while the click listeners are added
 * once in `onLoad`. A decision waits for the server before the row goes.
 */
import { noReenter } from '#core/calls';
import { use } from '#core/feature';
import { Component, type Label, type Node } from '#engine';
import { ApplyForApproval, type PlanetApplicant } from '#messages/planet';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { Race } from '../../race/race.api';
import { regionText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { judgeRequestRed } from '../scene/request-red';

const { Agree, Refuse } = ApplyForApproval.OptionType;

/** A player who wants to join, with buttons to admit or refuse them. */
export class PlanetApplicationItem extends Component {
  labels!: Record<'name' | 'division' | 'skinCount' | 'region', Label>;
  head!: Node;
  agreeBtn!: UiButton;
  refuseBtn!: UiButton;

  /**
   * The dialog matches its rows with a fresh list by this id, and a decision is sent for it.
   */
  userId = '';

  init(applicant: PlanetApplicant, heads: HeadAtlasDialogBase): void {
    const { name, division, skinCount, region } = this.labels;
    this.userId = applicant.userId;
    name.text = applicant.name;
    // A division of 0 is shown as rank 1. Without the race feature the rank stays blank after its
    // label.
    division.text = `段位：${use(Race)?.getRankName(applicant.division || 1) ?? ''}`;
    skinCount.text = `装扮数量：${applicant.skinCount}`;
    region.text = regionText(applicant, false);
    heads.setAvatar(this.head, applicant.avatar);
  }

  protected override onLoad(): void {
    // Both buttons share one guarded function, so a refusal can't be sent while an approval still
    // waits for its answer. A guard for each button would let both through.
    const decide = noReenter((option: ApplyForApproval['option']) => this.decide(option));
    this.agreeBtn.onClick(() => void decide(Agree), 1.5 * SECOND);
    this.refuseBtn.onClick(() => void decide(Refuse), 1.5 * SECOND);
  }

  private async decide(option: ApplyForApproval['option']): Promise<void> {
    const { ack } = await PlanetDataMgr.instance.reqApplyForApproval(this.userId, option);
    // Without an accepted answer the row stays, and the player can decide again.
    if (!ack) return;
    if (this.isValid) this.node.destroy();
    // The list was closed meanwhile, and no longer counts the applicants.
    else void judgeRequestRed();
  }
}
