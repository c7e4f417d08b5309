/*
 * Lists the players of the room by guild and sends the player to a chosen ground. After the
 * opening animation it asks the manager for the room, and the `getRoomInfo` event brings it to
 * `showRoom`, which fills the tabs and `dataCache`. `showMembers` draws the current tab from that
 * cache. A visit is only announced by an event, and others carry it out.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Node, Picture } from '#engine';
import type { FarmRoomUser } from '#messages/rally';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import type { SmallAwards } from '../../rally-res';
import { checkTab, type PlankTab } from '../frames';

const rally = MiboRallyNewManager.instance;

enum ELordListTab {
  planet1,
  planet2,
  planet3,
  planet4,
}

/** The grounds of the room, guild by guild, with what lies on them. */
export class DialogMiboRallyLordList extends UiDialogCloseable<SmallAwards> {
  tabs: PlankTab[] = [];
  members!: Rows<FarmRoomUser>;
  noInfoTip!: Node;
  smallAwardSfArray: readonly Picture[] = [];
  private currentTabIndex: number = ELordListTab.planet1;
  /** The members of each tab that has a guild. */
  private readonly dataCache: FarmRoomUser[][] = [];

  override init({ smallAwardSfArray }: SmallAwards): void {
    this.smallAwardSfArray = smallAwardSfArray;
  }

  override animAfter(): void {
    void rally.reRoomInfo(true);
  }

  onCheckTab(index: number): void {
    if (index === this.currentTabIndex) return;
    this.currentTabIndex = index;
    if (this.dataCache[index]) this.showMembers();
    else Log.Error('该星球没有数据', index);
  }

  go(fid: string): void {
    if (rally.isShown(fid)) {
      tell('目前正在此人家！');
      return;
    }
    rally.event.changeDomainsScene.emit(fid);
    this.close();
  }

  protected override onLoad(): void {
    for (const [index, { button }] of this.tabs.entries()) {
      button.onClick(() => this.onCheckTab(index));
      // Tabs stay hidden until `showRoom` finds a guild for them.
      button.node.active = false;
    }
    rally.event.getRoomInfo.on(this.showRoom, this);
  }

  private showRoom(): void {
    const isOwn = ({ planetId }: { planetId: string }) => Number(planetId === rally.selfPlanetId);
    // Puts the player's guild first: it counts 1 and the others 0. The sort is stable, so the
    // others keep their order, and it works on a copy of the manager's list.
    const teams = [...rally.planetVisitInfo].sort((one, other) => isOwn(other) - isOwn(one));
    for (const [index, { button, label }] of this.tabs.entries()) {
      const team = teams[index];
      if (team) {
        this.dataCache[index] = team.users;
        // A guild without a name at index 2 becomes 星球3.
        label.text = team.planetName || `星球${index + 1}`;
      }
      // With two guilds only indexes 0 and 1 are in the cache, so the last two tabs stay hidden.
      button.node.active = index in this.dataCache;
    }
    this.showMembers();
  }

  private showMembers(): void {
    const users = this.dataCache[this.currentTabIndex] ?? [];
    // One user without a `fid` is enough to close the dialog, since a visit needs that id.
    if (users.some(({ fid }) => !fid)) {
      this.close();
      tell('数据不全');
      return;
    }
    checkTab(this.tabs, this.currentTabIndex);
    this.noInfoTip.active = users.length === 0;
    this.members.show(users);
  }
}
