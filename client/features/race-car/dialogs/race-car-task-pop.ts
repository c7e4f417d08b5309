/*
 * Fetches the missions of the day, shows them in rows and fetches them again when the day changes.
 * Opening and midnight both run `fill`, which loads the settings table and the server's answer
 * together and joins them. Since two runs can overlap, `questions` lets only the newest one touch
 * the screen.
 */
import { bringJsonData } from '#core/assets/load-utils';
import { Latest } from '#core/calls';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { type Node, tween } from '#engine';
import { mustKnow } from '#net/must-know';
import type { RaceCarMissionCfg } from '#schema/race-car';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { RaceCarDataMgr } from '../race-car-data-mgr';
import type { TaskPopData } from '../race-car-res';
import type { Task } from './race-car-task-item';

/** Today's missions. At midnight the new day's missions replace them. */
export class RaceCarTaskPop extends UiDialogCloseable<TaskPopData> {
  tasks!: Rows<Task>;
  private _closeTarget: Node | undefined;
  /**
   * Once true, a lost answer neither shows a toast nor closes the dialog, because there are older
   * missions to look at.
   */
  private isFilled = false;
  private readonly questions = new Latest();

  override init({ closeTarget }: TaskPopData = {}): void {
    this._closeTarget = closeTarget;
    void this.fill();
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.fill, this);
  }

  override async onTouchCloseBtn(): Promise<void> {
    // With a target that still exists, the panel shrinks into it before the dialog closes. Its
    // world position is converted first, because the tween needs coordinates local to this dialog.
    if (this._closeTarget?.isValid) {
      const { x, y } = this.node.toLocal(this._closeTarget.worldPosition);
      await tween(this.popNode!).to(0.2, { x, y, scale: 0.1 }).start();
    }
    super.onTouchCloseBtn();
  }

  /** Old missions stay on the screen until the new ones have come. */
  private readonly fill = mustKnow(async () => {
    // Must be taken before the wait, so that a later call can outdate this one.
    const isWanted = this.questions.ask();
    const table = bringJsonData<RaceCarMissionCfg>('data/gd_racecar_mission_data');
    const coming = RaceCarDataMgr.instance.reqMissionInfo(this.isFilled);
    const [missionCfg, answer] = await this.wait(Promise.all([table, coming]));
    if (!isWanted()) return true;
    const missions = answer.ack?.missions ?? [];
    // A refusal is an answer, while other failures mean that none arrived. Without missions the
    // dialog closes, except when the answer was lost and older missions are on the screen.
    const isLost = answer.failure && answer.failure.kind !== 'refused';
    if (missions.length > 0) {
      // Ids count from 1 and the table from 0, so mission 3 reads entry 2. The filter below drops
      // missions that have no entry.
      const tasks = missions.map((mission) => ({ mission, cfg: missionCfg[mission.missionId - 1]! }));
      this.tasks.show(tasks.filter(({ cfg }) => cfg));
      this.isFilled = true;
    } else if (!isLost || !this.isFilled) this.close();
    return answer;
  }, this);
}
