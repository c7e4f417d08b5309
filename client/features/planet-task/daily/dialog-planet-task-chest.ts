import { Component, type Label, type Particles } from '#engine';
import type { Spine } from '#ui/mascot/spine';

/** How fast the chest moves in each state, whether it is open, and how often it plays. 0 times is for ever. */
const states = {
  idle: { timeScale: 0, isOpen: false, times: 1 },
  /** The page starts the waiting chests, so that they shake in step. */
  waiting: { timeScale: 0, isOpen: false, times: 0 },
  opening: { timeScale: 1, isOpen: true, times: 1 },
  opened: { timeScale: 10_000, isOpen: true, times: 1 },
};
type ChestState = keyof typeof states;

/** A chest on the bar of stars. */
export class DialogPlanetTaskChest extends Component {
  chestSpine!: Spine;
  starLabel!: Label;
  waitingEffect!: Particles;
  chestId = 1;
  isFurnitureChest = false;

  private state: ChestState | undefined;

  protected override onLoad(): void {
    void this.chestSpine.loadSpine('planet-task/chest');
    this.pose();
  }

  init(threshold: number): void {
    this.starLabel.text = `${threshold}`;
  }

  get chestState(): ChestState | undefined {
    return this.state;
  }
  set chestState(state: ChestState) {
    if (state === this.state) return;
    this.state = state;
    this.chestSpine.spine.timeScale = states[state].timeScale;
    this.waitingEffect.node.active = state === 'waiting';
    this.pose();
  }

  shake(): void {
    if (this.state === 'waiting') this.chestSpine.spine.timeScale = 1;
  }

  private pose(): void {
    if (!this.state) return;
    const { isOpen, times } = states[this.state];
    this.chestSpine.play(`1TaskBox${1 + Number(isOpen) + 2 * Number(this.isFurnitureChest)}`, times);
  }
}
