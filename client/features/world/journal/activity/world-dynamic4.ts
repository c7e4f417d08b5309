/*
 * Shows the panel of the current activity as a child of the tab. Each `init` first announces the
 * red dot of this tab as seen, then reads the activity's id from the world data, builds the
 * panel's path from it and hands the new panel the tab's connection.
 */
import { LatestAsset } from '#core/assets/latest-asset';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Prefab } from '#engine';
import { NO_ANSWER } from '#net/ask';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType } from '#schema/world';
import { EventEliminateRed } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { activityPanelPath } from '../dialogs';
import { WorldDynamicTab } from '../world-dynamic-tab';
import { WorldActivity } from './world-activity';

/** Loads the panel of the activity that runs. */
export class WorldDynamic4 extends WorldDynamicTab {
  private readonly panels = new LatestAsset<Prefab>(this);

  override init(net: Net | undefined): void {
    super.init(net);
    EventEliminateRed.emit(WorldDynamicRedType.collectFortune);
    const { achievementId } = MiboWorldDataManager.instance;
    // Without an id there is nothing to load. A panel already below the node stops a later `init`
    // from adding a second one.
    if (achievementId && !this.node.getBelow(WorldActivity)) void this.load(achievementId);
  }

  /** If the panel doesn't load, it is tried again when the player next chooses the tab. */
  private async load(activity: number): Promise<void> {
    try {
      const panel = await this.panels.load(activityPanelPath(activity), Prefab);
      if (panel) this.node.addChild(panel.instantiate()).get(WorldActivity)!.init(this.net);
    } catch (error) {
      Log.Error('活动面板加载失败', activity, error);
      // The load may fail after the player has left the tab, and then only the log hears of it.
      if (this.node.active) tell(NO_ANSWER);
    }
  }
}
