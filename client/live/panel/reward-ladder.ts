import { Component, type Label, type Node } from '#engine';
import { SECOND } from '#schema/times';
import type { Button } from '#ui/kit';

/** The width of a step in a ladder of prizes, and how much of it a bar takes up to the bubble with the step's goal. */
export const STEP = 217;
export const WAY = 138;
/** Where a step's bar begins, beneath the bubble before. */
export const BAR_X = -179;

/** A step's bar runs from the goal before it to its own bubble, and beneath that once it is reached. */
export function barWidth(count: number, goal: number, previous: number, isTaken = false): number {
  if (isTaken || count >= goal) return STEP;
  return goal > previous ? Math.floor((WAY * Math.max(0, count - previous)) / (goal - previous)) : 0;
}

/** One step: a reward with its button, its goal, and the bar that leads there. */
export abstract class LadderStep extends Component {
  claimBtn!: Button;
  getFlag!: Node;
  proBar!: Node;
  proBubble!: Node;
  /** All parts that show the way to the goal, such as bar and bubble. The free reward shows `iconBig` instead. */
  way!: readonly Node[];
  iconBig!: Node;
  scoreTxt!: Label;

  protected override onLoad(): void {
    this.claimBtn.button.onClick(() => void this.claim(), 2 * SECOND);
  }

  protected setGoal(goal: number): void {
    this.iconBig.active = goal === 0;
    for (const part of this.way) part.active = goal > 0;
    this.scoreTxt.text = `x${goal}`;
  }

  /** Returns whether the reward can be claimed now. */
  protected paint(count: number, goal: number, previous = 0, isTaken = false): boolean {
    const isReached = count >= goal;
    const isDue = isReached && !isTaken;
    this.getFlag.active = isTaken;
    this.claimBtn.node.active = isDue;
    this.proBubble.tint = isReached ? 0x42ff00 : 0x474747;
    this.proBar.width = barWidth(count, goal, previous, isTaken);
    return isDue;
  }

  protected abstract claim(): Promise<void>;
}

/** How far a ladder is scrolled when it opens: the end of its bar is in the middle of three steps. */
export function ladderOffset(goals: readonly number[], count: number, barX = BAR_X, width = STEP): number {
  const next = goals.findIndex((goal) => goal > count);
  const reached = (next < 0 ? goals.length : next) - 1;
  const from = goals[reached] ?? 0;
  const way = next > 0 && count > from ? width + barX + (WAY * (count - from)) / (goals[next]! - from) : 0;
  return Math.max(0, width * (reached - 1) + way);
}

/** Waits for the answer to a step's claim. Its button says so, and takes no further tap. */
export async function whileClaiming<Answer>(
  owner: Component,
  { button, label }: Pick<Button, 'button' | 'label'>,
  coming: Promise<Answer>,
): Promise<Answer> {
  const show = (isClaiming: boolean): void => {
    button.setState(!isClaiming);
    Object.assign(label, isClaiming ? { text: '领取中', size: 24 } : { text: '领取', size: 30 });
  };
  show(true);
  const answer = await owner.wait(coming);
  show(false);
  return answer;
}
