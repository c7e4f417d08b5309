import { format } from '#core/time/dates';
import type { Label } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { UiDialogCloseable } from '#ui/dialog';

const dateOf = (seconds: number): string => format('m月d日', new Date(seconds * 1000));

/** Tells from when to when the rocket flies, and what it brings. */
export class DialogMoonSignHelp extends UiDialogCloseable {
  words!: Label;

  override init(): void {
    const run = ActivityDataMgr.instance.getActivityStatus(EActivityType.LoginActivity);
    // `endTime` is the first second after the run.
    const days = run ? `${dateOf(run.startTime)}至${dateOf(run.endTime - 1)}，` : '';
    this.words.text = `${days}登录游戏即可领取限定主题砖块及限定装扮！`;
  }
}
