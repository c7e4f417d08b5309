import { noReenter } from '#core/calls';
import { ResConfig } from '#core/res-config';
import { Component, Node, type NodeFields, type Playing, type ProgressBar, tween } from '#engine';
import { openDialog, UiButton } from '#ui/dialog';
import { caption, picture, progress } from '#ui/kit';
import { bounce, pulse, rest } from '#ui/motion';
import { type Row, type Rows, rowsIn } from '#ui/rows';
import { colours } from '#ui/theme';
import { type ClaimState, claimState } from './claim-button';
import { awaitDrops, explainReward, type Prize, rewardIcon, rewardsOf, showReward } from './reward-row';

interface Milestone {
  /** What it takes; each takes more than the one before. */
  goal: number;
  prize: Prize;
  isTaken: boolean;
}

/** How large a prize is, and how far above the bar its middle stands. */
const PRIZE = 72;
const ABOVE = 86;
/** The bar goes on so far beyond its last milestone, whose prize must not stand out at the side. */
const TAIL = 24;

/** A milestone as it is seen. */
interface Stop {
  milestone: Milestone;
  state: ClaimState;
  x: number;
}

/** How far along the bar a value is, from 0 to 1. All milestones are the same way apart, whatever they take. */
export function wayOf(value: number, goals: readonly number[]): number {
  const next = goals.findIndex((goal) => goal > value);
  if (next < 0) return goals.length > 0 ? 1 : 0;
  const last = goals[next - 1] ?? 0;
  return (next + Math.max(0, value - last) / (goals[next]! - last)) / goals.length;
}

/** A bar with prizes along it. A tap claims one that is due, and tells of any other. */
class Milestones extends Component {
  bar!: ProgressBar;
  stops!: Rows<Stop>;

  #milestones: readonly Milestone[] = [];
  readonly #count = { value: 0 };
  #reached = 0;
  #growing: Playing | null = null;
  #claim: ((index: number) => Promise<unknown>) | null = null;
  readonly #claimOnce = noReenter(async (index: number) => this.#claim?.(index));

  show(milestones: readonly Milestone[], value: number): void {
    this.#growing?.stop();
    this.#milestones = milestones;
    this.#count.value = value;
    this.renew();
    awaitDrops(
      this,
      milestones.map(({ prize }) => prize),
      () => this.renew(),
    );
  }

  /** Fills up to another value. Prizes become due as it passes them. */
  grow(value: number, seconds = 1): Playing {
    this.#growing?.stop();
    const options = { easing: 'sineOut', onStep: () => this.follow() } as const;
    this.#growing = tween(this.#count, this).to(seconds, { value }, options).start();
    return this.#growing;
  }

  /** Further taps claim nothing until that is over; then the caller shows how it went. */
  onClaim(claim: (index: number) => Promise<unknown>): void {
    this.#claim = claim;
  }

  /** A prize was tapped. */
  tap({ milestone: { prize }, state }: Stop, index: number, node: Node): void {
    const rewards = rewardsOf(prize);
    if (state === 'due' && this.#claim) void this.#claimOnce(index);
    else if (typeof prize === 'number' && rewards.length > 1) {
      const mountWorldPos = node.toWorld({ x: 0, y: PRIZE * 0.62 });
      openDialog(ResConfig.dialogRewardPreview, { dropIdList: [prize], mountWorldPos });
    } else if (rewards[0]) explainReward(rewards[0]);
  }

  private renew(): void {
    this.#reached = -1;
    this.follow();
  }

  private follow(): void {
    const { value } = this.#count;
    const goals = this.#milestones.map(({ goal }) => goal);
    const { width } = this.node;
    const way = wayOf(value, goals);
    this.bar.progress = way === 1 ? 1 : (way * (width - TAIL)) / width;
    const reached = goals.filter((goal) => goal <= value).length;
    if (reached === this.#reached) return;
    this.#reached = reached;
    this.stops.show(
      this.#milestones.map((milestone, index) => ({
        milestone,
        state: claimState(index < reached, milestone.isTaken),
        x: ((index + 1) / goals.length) * (width - TAIL) - width / 2,
      })),
    );
  }
}

function stop(parent: Node, owner: Milestones): Row<Stop> {
  const node = parent.addChild(new Node('milestone'));
  const knob = picture(node, 'ui/knob', { name: 'knob' }).node;
  const goal = caption(node, '', { name: 'goal', y: -48 }).label;
  const heart = node.addChild(new Node({ name: 'heart', y: ABOVE }));
  const icon = rewardIcon(heart, PRIZE, { name: 'prize' });
  const tick = picture(heart, 'ui/taken', { name: 'taken', x: 32, y: 32 }).node;
  const button = icon.node.add(UiButton);
  let shown: Stop | undefined;
  return {
    node,
    show(next, index) {
      const { milestone, state, x } = next;
      const [first] = rewardsOf(milestone.prize);
      node.x = x;
      goal.text = `${milestone.goal}`;
      knob.tint = state === 'locked' ? colours.white : colours.sun;
      icon.bg!.tint = state === 'due' ? colours.sun : colours.white;
      icon.node.opacity = state === 'taken' ? 150 : 255;
      tick.active = state === 'taken';
      if (first && (shown?.milestone !== milestone || !icon.node.active)) showReward(icon, first);
      icon.node.active = first !== undefined;
      if (state !== 'due') rest(heart);
      else if (shown?.state !== 'due') pulse(heart);
      if (shown?.milestone === milestone && shown.state === 'locked' && state !== 'locked') bounce(knob);
      button.onClick(() => owner.tap(next, index, heart));
      shown = next;
    },
  };
}

/** A bar of a width, with room for prizes above and goals below. They need 100 units each: a long one goes into a `ScrollView`. */
export function milestones(parent: Node, width: number, fields?: NodeFields): Milestones {
  const node = parent.addChild(new Node({ name: 'milestones', width, ...fields }));
  const bar = progress(node, { width });
  bar.progress = 0;
  const owner: Milestones = node.add(Milestones, { bar });
  owner.stops = rowsIn(node.addChild(new Node('stops')), (under) => stop(under, owner));
  return owner;
}
