import { use } from '#core/feature';
import { Label, type Node, tween } from '#engine';
import { Guest } from '#ui/place';
import { Planet } from '../../planet/planet.api';

/** A task that a game has finished. `reach_num` of the day's `total_num` tasks are done now. */
interface FinishedTask {
  desc: string;
  reach_num: number;
  total_num: number;
}

/** The room between the end of a row's words and the end of its ground. */
const MARGIN = 13;

/** The strip on the fail and the win dialog that tells which of the guild's tasks the game has finished. */
export class GameEndTask extends Guest<'match/end-edges'> {
  strip!: Node;
  titleLabel!: Label;
  rows!: Node;
  /** Hidden. It has a ground "bg" and words "label", both anchored at their left. */
  rowTemplate!: Node;

  protected override async onStart(): Promise<void> {
    const { counted, buttonsShown, isWon } = this.host;
    // On the fail dialog there is room only below the words of the tomb.
    if (!isWon) this.strip.y -= 170;
    // Without an answer `missionData` is still that of an earlier game.
    if (!(await this.wait(counted))) return;
    await this.wait(buttonsShown);
    await this.wait(isWon ? 0.2 : 0.4);
    this.setData(use(Planet)?.missionData?.planet_mission_show as FinishedTask[] | undefined);
  }

  setData(tasks: readonly FinishedTask[] = []): void {
    const [first] = tasks;
    this.strip.active = first !== undefined;
    if (!first) return;
    for (const row of [...this.rows.children]) row.destroy();
    this.titleLabel.text = `星球任务更新(${first.reach_num}/${first.total_num})`;
    for (const [index, { desc }] of tasks.entries()) {
      const row = this.rows.addChild(this.rowTemplate.clone());
      const [ground, words] = [row.find('bg')!, row.find('label')!];
      words.get(Label)!.text = desc;
      ground.width = words.width + words.x - ground.x + MARGIN;
      row.width = ground.x + ground.width;
      row.set({ active: true, x: -row.width - 5, y: -index * row.height });
      tween(row).to(0.5, { x: 0 }, { easing: 'backOut' }).start();
    }
  }
}
