/*
 * Decides which reward pages a player gets and switches between them. `init` works out whether the
 * personal and the guild page apply, then opens the first that does through `onToggle`. A page is
 * built when it is first opened and kept in `panels`, so later switches only change which node is
 * active.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import { openDialog, PopManagerNew, UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Tab } from '#ui/kit';
import { Planet } from '../../planet/planet.api';
import { type AwardData, DragonBoatRaceUI } from '../dialogs';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import type { DragonBoatAwardPlanetPanel } from './planet-panel';
import type { DragonBoatAwardSelfPanel } from './self-panel';

const PERSONAL = 0;
const GUILD = 1;
const pages = [
  { tip: '※活动结束后，未领取的奖励将以邮件形式发放', action: 26 },
  { tip: '※球长、球管理可用星球装扮装饰星球', action: 27 },
];

/** The race's rewards: the player's own for zongzi, and the guild's for vouchers. */
export class DialogDragonBoatAward extends UiDialogCloseable<AwardData> {
  tabs: Tab[] = [];
  /** Shown in place of the tabs when there is only one page. */
  titleNode!: Node;
  tipLabel!: Label;
  /** These add a page to the dialog. */
  makeSelfPanel!: () => DragonBoatAwardSelfPanel;
  makePlanetPanel!: () => DragonBoatAwardPlanetPanel;

  private activityIsSettle = false;
  private readonly panels: [DragonBoatAwardSelfPanel?, DragonBoatAwardPlanetPanel?] = [];

  protected override onLoad(): void {
    for (const [index, { node }] of this.tabs.entries()) node.add(UiButton).onClick(() => this.onToggle(index));
  }

  override init({ activityIsSettle = false }: AwardData): void {
    // Stored before the checks below, because `close` reads it, even on the early way out.
    this.activityIsSettle = activityIsSettle;
    // While the race runs, the personal page is there for everyone. Once it has settled, only
    // players with zongzi still have it.
    const hasOwn = !activityIsSettle || DragonBoatDataMgr.instance.getRaceInfo().totalZongZiCount > 0;
    const hasGuild = use(Planet)?.inPlanet ?? false;
    if (!hasOwn && !hasGuild) {
      openDialog(ResConfig.activitySettle);
      this.close();
      return;
    }
    // Having neither page was handled above, so equal flags mean both pages exist and the tabs are
    // needed.
    this.titleNode.active = hasOwn !== hasGuild;
    for (const { node } of this.tabs) node.active = hasOwn === hasGuild;
    this.onToggle(hasOwn ? PERSONAL : GUILD);
  }

  override animAfter(): void {
    // Does nothing if the dialog opened on the guild page, since the personal panel was then never
    // built.
    this.panels[PERSONAL]?.animAfter();
  }

  onToggle(index: number): void {
    // A touch on the tab that is already open stops here, so it isn't reported again.
    if (this.panels[index]?.node.active) return;
    if (!this.panels[index]) {
      const panel = index === PERSONAL ? this.makeSelfPanel() : this.makePlanetPanel();
      this.panels[index] = panel;
      panel.init();
    }
    for (const [place, tab] of this.tabs.entries()) {
      tab.selected.active = place === index;
      const panel = this.panels[place];
      if (panel) panel.node.active = place === index;
    }
    const { tip, action } = pages[index]!;
    this.tipLabel.text = tip;
    reportTACommon('dragon_click', { action });
  }

  override close(): void {
    // After the race has settled, leaving the rewards closes the race's dialog as well.
    if (this.activityIsSettle) PopManagerNew.instance.close(DragonBoatRaceUI);
    super.close();
  }
}
