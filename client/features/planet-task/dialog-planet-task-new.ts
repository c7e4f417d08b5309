/*
 * Runs the board: it turns between the two pages, says when new tasks come and closes on request.
 * A tab leads through onToggle to its page, which is built and started on first use and kept from
 * then on. Turning to a page hides the other one and sets the span that the caption counts down,
 * which a timer then keeps fresh.
 */
import { ResConfig } from '#core/res-config';
import { getRemainTime } from '#core/text/time-texts';
import { CALENDAR } from '#core/time/calendar';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import type { Label, Node, Toggle } from '#engine';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { ExitPlanetUIEvent } from '../planet/planet.api';
import type { DialogPlanetTaskDaily } from './daily/dialog-planet-task-daily';
import { PlanetTaskMgr } from './planet-task-mgr';
import type { DialogPlanetTeamTask } from './team/dialog-planet-team-task';

/** Says how long it takes until there are new tasks for the day or the week. */
export function refreshText(now: number, span: CALENDAR): string {
  // The span before a page is shown, for which there is nothing to count down.
  if (span === CALENDAR.YEAR) return '';
  const today = Math.floor((new Date(now).setHours(23, 59, 59) - now) / 1000);
  // Full days left until Sunday night: 6 on a Monday, and 0 on a Sunday, where the remainder turns
  // 7 into 0.
  const days = span === CALENDAR.WEEK ? (7 - new Date(now).getDay()) % 7 : 0;
  // At least 1, because the count for today reaches 0 in the last second of the day.
  return `任务刷新时间：${getRemainTime(Math.max(1, today + days * SECONDS_A_DAY))}`;
}

/** The cork board, with a page for the member's own tasks and one for the guild's. */
export class DialogPlanetTaskNew extends UiDialog {
  tabs!: Toggle[];
  taskContainer!: Node;
  /** Each page is built when it is first shown. */
  selfTaskPrefab!: () => DialogPlanetTaskDaily;
  teamTaskPrefab!: () => DialogPlanetTeamTask;
  cdLabel!: Label;
  mask!: Node;
  closeBtn!: UiButton;
  ruleBtn!: UiButton;

  private selfPanel: DialogPlanetTaskDaily | null = null;
  private teamPanel: DialogPlanetTeamTask | null = null;
  private cdType = CALENDAR.YEAR;

  get isTeam(): boolean {
    // Also true before the member's page is built.
    return !this.selfPanel?.node.active;
  }

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.closeEvent());
    this.mask.on('touchend', this.closeEvent, this);
    for (const [index, tab] of this.tabs.entries()) tab.events.on('change', () => this.onToggle(index), this);
    this.ruleBtn.onClick(() => openDialog(ResConfig.planetTaskRulePop, { isTeam: this.isTeam }));
    this.schedule(this.onTimer, 10);
    ExitPlanetUIEvent.on(this.closeEvent, this);
  }

  override init(): void {
    this.onToggle(0);
  }

  onToggle(index: number): void {
    // Sets every tab, so that exactly one is marked, even if the player touches the one already
    // on.
    for (const [place, tab] of this.tabs.entries()) tab.checked = place === index;
    if (index === 0) this.showSelfPanel();
    else this.showPlanetPanel();
  }

  closeEvent(): void {
    this.close();
    PlanetTaskMgr.instance.judgeHasRedTag(true);
  }

  private showSelfPanel(): void {
    this.selfPanel ??= this.pinUp(this.selfTaskPrefab());
    this.turnTo(this.selfPanel.node, CALENDAR.DAY);
  }

  private showPlanetPanel(): void {
    this.teamPanel ??= this.pinUp(this.teamTaskPrefab());
    this.turnTo(this.teamPanel.node, CALENDAR.WEEK);
  }

  /**
   * Runs once for each page. The page is in the container before init is called.
   */
  private pinUp<Page extends { node: Node; init(): void }>(page: Page): Page {
    this.taskContainer.addChild(page.node);
    page.init();
    return page;
  }

  private turnTo(page: Node, span: CALENDAR): void {
    for (const each of this.taskContainer.children) each.active = each === page;
    this.cdType = span;
    // Updates the caption at once, or it would show the other page's time until the next tick.
    this.onTimer();
  }

  private onTimer(): void {
    this.cdLabel.text = refreshText(DateManager.instance.serverTime, this.cdType);
  }
}
