import { MiboMoveKey } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { type Dialogs, ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { events, type Label, type Node } from '#engine';
import type { Net } from '#net/socket/net';
import { AchievementId } from '#schema/world';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { JournalTab } from './dialogs';
import { monthDay, reportClick } from './page';
import type { WorldDynamicTab } from './world-dynamic-tab';

/** The action that analytics gets when the player chooses a tab. */
const actions = [7, 13, 11, 3];
const HELP_ACTION = 10;

/** The bar's colour for each activity. The first one is for the ghosts'. */
const barColours = [
  0xa3baff, 0x88eaff, 0xffdbe3, 0x79ebff, 0xffcb5d, 0xcec0fd, 0xb7eeff, 0xc1f0ff, 0xcef9bf, 0x3d2cdd, 0xfff9de,
  0x5de3ff, 0x2a0078, 0xe9e7e3, 0xffd3df, 0xa396c1, 0xffeedc, 0xdcfaff, 0xffadbc, 0xd6ffad,
];

/** The width that all tabs share. */
export const BAR_WIDTH = 465;

export interface Bookmark {
  button: UiButton;
  /** Shows while the tab's page is open. */
  selected: Node;
  page: WorldDynamicTab;
}

/** The player's travel journal: news, check-ins, titles, and the activity that runs. */
export class WorldDynamicPop extends UiDialog<Dialogs['worldDynamicPop']> {
  tabs!: Bookmark[];
  bottomNode!: Node;
  dateLabel!: Label;
  helpBtn!: UiButton;
  closeBtn!: UiButton;

  private current: JournalTab | undefined;
  private net: Net | undefined;
  private closesAfterEquip = false;

  protected override onLoad(): void {
    this.helpBtn.onClick(() => {
      reportClick(HELP_ACTION);
      openDialog(ResConfig.worldHelpPop, { isAll: true });
    });
    for (const [index, { button }] of this.tabs.entries()) button.onClick(() => this.select(index));
    this.closeBtn.setSoundName('world/off-phone');
    this.closeBtn.onClick(() => this.stepBack());
    this.showDate();
    OnDayPassedEvent.on(this.showDate, this);
    events.on(MiboMoveKey.closeDynamic, this.closeAfterEquip, this);
    events.on(MiboMoveKey.changeTitle, this.titleChanged, this);
  }

  override init({ net, tagIndex = JournalTab.activity }: Dialogs['worldDynamicPop']): void {
    this.net = net;
    this.select(tagIndex);
    this.arrangeBar(MiboWorldDataManager.instance.achievementId);
  }

  private showDate(): void {
    this.dateLabel.text = monthDay(DateManager.instance.serverTime);
  }

  private select(wanted: JournalTab): void {
    const isEmpty = wanted === JournalTab.activity && !MiboWorldDataManager.instance.achievementId;
    const index = isEmpty ? JournalTab.trend : wanted;
    if (index === this.current) return;
    // Players who choose another tab want to read on, so a new title doesn't close the journal any more.
    this.closesAfterEquip = false;
    if (this.current !== undefined) this.tabs[this.current]!.page.hide();
    reportClick(actions[index]!);
    this.current = index;
    for (const [each, { selected }] of this.tabs.entries()) selected.active = each === index;
    this.tabs[index]!.page.init(this.net);
  }

  /** Without an activity the other three tabs take its room. */
  private arrangeBar(activity: number): void {
    this.bottomNode.tint = barColours[activity - AchievementId.Ghost] ?? this.bottomNode.tint;
    const count = activity ? this.tabs.length : JournalTab.activity;
    const width = BAR_WIDTH / count;
    for (const [index, { button, selected }] of this.tabs.entries()) {
      button.node.set({ active: index < count, width, x: (index + 0.5) * width - BAR_WIDTH / 2 });
      selected.width = width;
    }
  }

  private stepBack(): void {
    const titles = this.tabs[JournalTab.achievement]!.page.cntBox;
    if (titles?.active) titles.active = false;
    else this.close();
  }

  private closeAfterEquip(): void {
    this.closesAfterEquip = true;
  }

  private titleChanged(): void {
    if (this.closesAfterEquip) this.close();
  }
}
