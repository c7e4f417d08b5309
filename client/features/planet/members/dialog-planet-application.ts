import { tell } from '#core/events/tell';
import type { Label, Node } from '#engine';
import type { PlanetApplicant } from '#messages/planet';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiDialogCloseable } from '#ui/dialog';
import { memberCountText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ApplyForApprovalEvent, ExitPlanetUIEvent } from '../planet.api';
import { countRequests } from '../scene/request-red';
import { PlanetApplicationItem } from './planet-application-item';

/** Lists the players who want to join the guild. */
export class DialogPlanetApplication extends UiDialogCloseable {
  countLabel!: Label;
  content!: Node;
  empty!: Node;
  heads!: HeadAtlasDialogBase;
  makeRow!: (parent: Node) => PlanetApplicationItem;

  override init(): void {
    this.countLabel.text = memberCountText();
    void this.load();
  }

  protected override onLoad(): void {
    ApplyForApprovalEvent.on(() => void this.load(), this);
    ExitPlanetUIEvent.on(this.close, this);
  }

  private async load(): Promise<void> {
    const { ack, failure } = await PlanetDataMgr.instance.reqApplicationList();
    // The red dot needs the count even if this list was closed meanwhile.
    if (ack) countRequests(ack.member);
    if (!this.isValid) return;
    if (ack) return this.list(ack.member);
    // The listed applicants may still be waiting.
    if (failure.kind !== 'refused' && this.content.children.length > 0) return;
    this.content.destroyChildren();
    this.empty.active = true;
    tell('加载失败');
  }

  private list(applicants: readonly PlanetApplicant[]): void {
    // Keep the rows of applicants who are still there: one may be waiting for the answer to a decision.
    const rows = new Map(this.content.getAllBelow(PlanetApplicationItem).map((row) => [row.userId, row]));
    for (const [place, applicant] of applicants.entries()) {
      const row = rows.get(applicant.userId) ?? this.makeRow(this.content);
      rows.delete(applicant.userId);
      row.node.zIndex = place;
      row.init(applicant, this.heads);
    }
    for (const { node } of rows.values()) node.destroy();
    this.empty.active = applicants.length === 0;
    this.countLabel.text = memberCountText();
  }
}
