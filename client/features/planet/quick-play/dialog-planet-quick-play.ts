import { use } from '#core/feature';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { UiDialogCloseable } from '#ui/dialog';
import { ExitPlanetUIEvent, PlanetTasks } from '../planet.api';
import type { PlanetQuickPlayItem } from './planet-quick-play-item';

/** The games that a member can start from the guild, with a badge where a task is left. */
export class DialogPlanetQuickPlay extends UiDialogCloseable {
  items: PlanetQuickPlayItem[] = [];

  override init(): void {
    if (GameModelDataManager.instance.getActivityServerInfo('planet_mission_open'))
      use(PlanetTasks)?.reqGetMemberMissionInfo();
  }

  protected override onLoad(): void {
    for (const item of this.items) item.initData(true);
    ExitPlanetUIEvent.on(this.close, this);
    use(PlanetTasks)?.eventMgr.onGetMemberMissionInfoEvent.on(({ taskList }) => {
      // A game may have several tasks.
      const left = taskList.filter(({ progress, target }) => progress < target);
      for (const item of this.items) item.initData(!left.some(({ type }) => type === item.game.taskType));
    }, this);
  }
}
