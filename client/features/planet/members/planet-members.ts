import { tell } from '#core/events/tell';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import type { Label, ScrollView } from '#engine';
import { openDialog, type UiButton } from '#ui/dialog';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { completeStep } from '../guide-step.api';
import { memberCountText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { SUCCESS } from '../manager/planet-roster';
import { EMemberChangeType, PlanetInfoInitEvent, PlanetMemberUpdateEvent } from '../planet.api';
import type { PlanetMembersConsole } from './planet-members-console';
import type { PlanetMembersItem } from './planet-members-item';

const guild = PlanetDataMgr.instance;
const { Job, Join, Leave } = EMemberChangeType;

/** The guild's members, by job and by how active they are. Managers act on them here. */
export class PlanetMembers extends MultiTabContent {
  countLabel!: Label;
  scroll!: ScrollView;
  makeRow!: () => PlanetMembersItem;
  console!: PlanetMembersConsole;
  applicationsBtn!: UiButton;

  private readonly memberMap = new Map<string, PlanetMembersItem>();

  protected override onLoad(): void {
    this.applicationsBtn.node.active = guild.isSelfHasAdmin();
    this.applicationsBtn.onClick(() => openDialog(ResConfig.planetApplicationPop), 1000);
    if (guild.isSelfHasAdmin()) completeStep('autoKickOut_planetMember');
    PlanetMemberUpdateEvent.on(this.onMemberUpdate, this);
    // After a drop the snapshot tells what happened meanwhile.
    PlanetInfoInitEvent.on(this.refresh, this);
    this.refresh();
    void this.wait(AddressDataManager.instance.loadCfg()).then(() => this.refresh());
  }

  private onMemberUpdate(code: number, userId: string, change: EMemberChangeType): void {
    if (code !== SUCCESS || ![Job, Join, Leave].includes(change)) return;
    // Its buttons were chosen for the ranks of before.
    if ([this.console.userInfo, guild.getPlanetOwnInfo()].some((each) => each?.userId === userId)) this.console.close();
    this.refresh();
    if (change !== Join) tell('球员信息已变更');
  }

  private refresh(): void {
    for (const [userId, row] of this.memberMap) {
      if (guild.getPlanetMember(userId)) continue;
      row.node.destroy();
      this.memberMap.delete(userId);
    }
    const members = [...guild.getPlanetInfo().members];
    members.sort((one, other) => one.job - other.job || other.activation - one.activation);
    for (const [place, member] of members.entries()) {
      const row = this.memberMap.get(member.userId) ?? this.addRow(member.userId);
      row.node.zIndex = place;
      row.init(member);
    }
    this.countLabel.text = memberCountText();
  }

  private addRow(userId: string): PlanetMembersItem {
    const row = this.makeRow();
    row.btn.onClick(() => {
      const member = guild.getPlanetMember(userId);
      this.scroll.scrollTo(this.scroll.offset);
      if (member) this.console.init(member, row.node);
    });
    this.memberMap.set(userId, row);
    return row;
  }
}
