import { Component, DESIGN, type Label, Node, type NodeFields, stage } from '#engine';
import { caption } from '#ui/kit';
import { part } from '../race/parts';
import type { StarFleetSegPointRewardInfo } from '../rank-data-manager';
import { type ArrowState, CHEST_WIDTH, rewardItem, type StarFleetRankRewardItem } from './reward-item';

/** A piece of the bar, with the chest at its right end. */
interface FillSegment {
  startScore: number;
  endScore: number;
  fillNode: Node;
  rewardItem?: StarFleetRankRewardItem;
}

/** A chest that is held at the edge stays there until its own place is this far inside. */
const FLOATING_INSET = (CHEST_WIDTH - 20) / 2;
const SMALLEST = 0.55;

/** The bar along the track: it fills with the score of the player's fleet, and carries the chests of their segment. */
export class StarFleetRankRewardComp extends Component {
  progressBg!: Node;
  progressFill!: Node;
  fillContainer!: Node;
  rewardContainer!: Node;
  progressHandle!: Node;
  pointLbl!: Label;
  screenWidth: number = DESIGN.width;
  chests: StarFleetRankRewardItem[] = [];

  private segments: FillSegment[] = [];
  /** Units of the track per point. */
  private scale = 1;
  private score = -1;
  private claimed: readonly number[] = [];
  private cameraX = Number.NaN;

  initRewards(scale: number, segments: ReadonlyMap<number, StarFleetSegPointRewardInfo>, level: number): void {
    const { segConf, pointAwards } = segments.get(level)!;
    const margin = 2 * this.screenWidth;
    this.scale = scale;
    this.progressBg.set({ x: -margin, width: segConf.highPoint * scale + 2 * margin });
    this.progressFill.set({ x: -margin, width: margin });
    this.chests = pointAwards.map((award) => {
      const chest = rewardItem(this.rewardContainer);
      chest.init(award, award.pointNum * scale);
      return chest;
    });
    const ends = [...pointAwards.map(({ pointNum }) => pointNum), segConf.highPoint, 2 * segConf.highPoint];
    this.segments = ends.map((endScore, index) => {
      const startScore = ends[index - 1] ?? 0;
      const fillNode = part(this.fillContainer, 'bar-fill', { x: startScore * scale, anchorX: 0, width: 0 });
      return { startScore, endScore, fillNode, rewardItem: this.chests[index] };
    });
  }

  refreshState(score: number, claimed: readonly number[]): void {
    this.claimed = claimed;
    for (const segment of this.segments) this.fill(segment, score);
    this.updateScore(score);
  }

  /** Only for a score that rises, as in a replay. `refreshState` takes any score. */
  updateScore(score: number): void {
    if (score === this.score) return;
    for (const segment of this.segments)
      if (segment.endScore > this.score && segment.startScore < score) this.fill(segment, score);
    this.score = score;
    this.progressHandle.x = Math.min(score, this.segments.at(-1)!.endScore) * this.scale;
    this.pointLbl.text = `${Math.floor(score)}`;
  }

  /** On each side, holds the nearest chest that is out of sight at the screen's edge. */
  adjustFloatingRewardItem(cameraX: number): void {
    if (Math.abs(cameraX - this.cameraX) < 1) return;
    this.cameraX = cameraX;
    const inset = (this.screenWidth - CHEST_WIDTH) / 2;
    const reach = (side: ArrowState): number =>
      inset - (this.chests.some(({ arrowState }) => arrowState === side) ? FLOATING_INSET : 0);
    const [leftLimit, rightLimit] = [cameraX - reach(-1), cameraX + reach(1)];
    const left = this.chests.findLast(({ posX }) => posX <= leftLimit);
    const right = this.chests.find(({ posX }) => posX >= rightLimit);
    for (const chest of this.chests) {
      const side = chest === left ? -1 : chest === right ? 1 : 0;
      if (side !== chest.arrowState) chest.changeArrowState(side);
      if (side) this.pin(chest, cameraX + side * inset, side);
    }
  }

  /** Holds a chest at the edge. It shrinks when the chest beside it comes close, so that both can be tapped. */
  private pin(chest: StarFleetRankRewardItem, x: number, side: ArrowState): void {
    const neighbour = this.chests[this.chests.indexOf(chest) - side];
    const gap = neighbour ? Math.abs(neighbour.posX - x) : CHEST_WIDTH;
    const scale = Math.max(SMALLEST, Math.min(1, gap / CHEST_WIDTH));
    chest.node.set({ scale, x: x + (side * (1 - scale) * CHEST_WIDTH) / 2 });
  }

  private fill({ startScore, endScore, fillNode, rewardItem: chest }: FillSegment, score: number): void {
    const isFull = score >= endScore;
    fillNode.width = Math.max(0, Math.min(score, endScore) - startScore) * this.scale;
    chest?.refresh(isFull, isFull && this.claimed.includes(chest.getRewardId()));
  }
}

/** The bar lies on the track, and moves with it. */
export function rewardBar(parent: Node, fields: NodeFields): StarFleetRankRewardComp {
  const node = parent.addChild(new Node({ name: 'reward-bar', ...fields }));
  const parts = {
    progressBg: part(node, 'bar', { anchorX: 0 }),
    progressFill: part(node, 'bar-fill', { anchorX: 0 }),
    fillContainer: node.addChild(new Node('fills')),
    // Where the system's bar pushes the race's buttons up, the chests move up, too.
    rewardContainer: node.addChild(new Node({ name: 'chests', y: Math.min(0, stage.covered.bottom - 78) })),
    progressHandle: node.addChild(new Node('handle')),
  };
  const pointLbl = caption(parts.progressHandle, '', { name: 'points', x: -72 }).label;
  part(parts.progressHandle, 'score', { scale: 1.3 });
  return node.add(StarFleetRankRewardComp, { ...parts, pointLbl });
}
