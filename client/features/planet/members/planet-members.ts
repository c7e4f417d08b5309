/*
 * Shows the guild's members in a scrolling list, with their count and a button for applications.
 * Each update event leads to a full redraw from the shared PlanetDataMgr, so the page keeps no
 * list of its own. A row hands itself to the page, which opens the console beside it, and a change
 * to the people concerned closes that console again.
 */
import { tell } from '#core/events/tell';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import type { Label } from '#engine';
import type { MemberInfo } from '#messages/planet';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ScrollingRows } from '#ui/rows';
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
  list!: ScrollingRows<MemberInfo>;
  console!: PlanetMembersConsole;
  applicationsBtn!: UiButton;

  protected override onLoad(): void {
    this.applicationsBtn.onClick(() => openDialog(ResConfig.planetApplicationPop), SECOND);
    if (guild.isSelfHasAdmin()) completeStep('autoKickOut_planetMember');
    PlanetMemberUpdateEvent.on(this.onMemberUpdate, this);
    // After a drop the snapshot tells what happened meanwhile.
    PlanetInfoInitEvent.on(this.refresh, this);
    this.refresh();
    // The list shows at once from what is known, and is drawn again when this configuration has
    // loaded.
    void this.wait(AddressDataManager.instance.loadCfg()).then(() => this.refresh());
  }

  /** Opens the actions for a member at their row. */
  arouseConsole({ member, node }: PlanetMembersItem): void {
    const { scrollView } = this.list;
    scrollView.scrollTo(scrollView.offset);
    this.console.init(member, node);
  }

  private onMemberUpdate(code: number, userId: string, change: EMemberChangeType): void {
    // Failed changes and other kinds of change leave the list and the open console as they are.
    if (code !== SUCCESS || ![Job, Join, Leave].includes(change)) return;
    // The console's buttons were chosen for the former jobs.
    if ([this.console.userInfo, guild.getPlanetOwnInfo()].some((each) => each?.userId === userId)) this.console.close();
    this.refresh();
    if (change !== Join) tell('球员信息已变更');
  }

  private refresh(): void {
    // Sorting works in place, so a copy keeps the manager's own array in its order.
    const members = [...guild.getPlanetInfo().members];
    // Lower job numbers come first, and within a job the more active. Jobs 1, 2, 2 with
    // activations 5, 10, 30 come out as 1 with 5, 2 with 30, 2 with 10.
    members.sort((one, other) => one.job - other.job || other.activation - one.activation);
    this.list.show(members, { keepPlace: true });
    this.countLabel.text = memberCountText();
    // Set on each refresh, since a job change can give or take the player's own admin rights while
    // the page is open.
    this.applicationsBtn.node.active = guild.isSelfHasAdmin();
  }
}
