import { Component, type Node, type Particles } from '#engine';
import { swell } from '../swell';
import { ThemeDataMgr } from '../theme-data-mgr';

const data = ThemeDataMgr.instance;

/** Seconds from one thing that pops in to the next, and between two bursts over the last stage. */
const PACE = 0.25;
const BURSTS = 4;

/** The cake and its decorations, which grow with the player's passes. */
export class ThemeStage extends Component {
  /** One for each stage. */
  cakeList!: Node[];
  secondStage!: Node[];
  thirdStage!: Node[];
  forthStage!: Node[];
  particle!: Particles[];

  private shown = -1;
  private isGrowing = false;

  protected override onStart(): void {
    // After a new pass the scene begins with the stage before it, which then grows.
    this.show(data.newStage ? Math.max(0, Math.min(data.getStage(), data.getPassCount() - 1)) : data.getStage());
  }

  /** Looks in every frame, because the server's answer may come after the scene. */
  protected override onUpdate(): void {
    if (this.isGrowing) return;
    this.isGrowing = data.newStage;
    if (this.isGrowing) this.scheduleOnce(this.grow, 1);
    else if (this.shown !== data.getStage()) this.show(data.getStage());
  }

  /** Shows a stage, and returns its nodes. */
  private show(stage: number): Node[] {
    const decorations = [[], this.secondStage, this.thirdStage, this.forthStage];
    const seen = [this.cakeList[stage]!, ...decorations[stage]!];
    for (const node of [...this.cakeList, ...decorations.flat()]) node.active = seen.includes(node);
    this.shown = stage;
    if (decorations[stage] === this.forthStage) this.schedule(this.burst, BURSTS);
    else this.unschedule(this.burst);
    return seen;
  }

  private readonly grow = (): void => {
    const seen = this.show(data.getStage());
    for (const [order, node] of seen.entries()) {
      node.scale = 0;
      swell(node, order * PACE).start();
    }
    this.scheduleOnce(() => {
      data.setUpdateStageFalse();
      this.isGrowing = false;
    }, seen.length * PACE);
  };

  private readonly burst = (): void => {
    for (const each of this.particle) {
      each.node.active = true;
      each.restart();
    }
  };
}
