import { Component, Node, tween } from '#engine';
import { picture } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import type { Mibo } from '#ui/mascot/mibo';
import { GuildRaceConfig } from './race-config';

export type SeatedMove = 'idle' | 'Rowing' | 'Cheer';

const POLL = 0.5;

/** A member's mibo on a seat. It pops up when it is told to, and puts its costume on again after it was hidden. */
export class SeatedMibo extends Component {
  spine!: Mibo;
  /** What pops up, with the mibo in it. */
  figure!: Node;
  loadingNode!: Node;
  isLoadSpineFinish = false;
  curSeatIndex = 0;
  /** 1 in the front row, 2 in the one behind: each has moves of its own. */
  seatType: 1 | 2 = 1;

  /** Takes a seat, unseen. The whole front row is drawn over the other one. */
  takeSeat(seat: number, lineLength: number): void {
    this.curSeatIndex = seat;
    this.seatType = seat % 2 ? 2 : 1;
    this.node.zIndex = seat % 2 ? seat - lineLength : seat + 2 * lineLength;
    this.figure.scale = 0;
  }

  /** Takes a costume's name in the skeleton, with its group. Does nothing when the mibo wears it already. */
  dress(skin: string): void {
    if (skin === this.spine.skinName) return;
    this.isLoadSpineFinish = false;
    this.spine.setSkin(skin, () => this.onDressed());
  }

  /** Asks again for a costume that hasn't come. */
  reloadSpine(): void {
    if (!this.isLoadSpineFinish) this.spine.setSkin(this.spine.skinName);
  }

  /** Lets the mibo pop up, though the name says the opposite. */
  disappear(delay: number): void {
    this.loadingNode.active = true;
    tween(this.figure)
      .delay(delay)
      .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
      .call(() => this.markLoading())
      .start();
  }

  immediatelyDisappear(): void {
    this.figure.scale = 1;
    this.markLoading();
  }

  /** Begins after a random pause, so that the crew doesn't move in step. */
  playCheerAni(): void {
    this.scheduleOnce(() => this.act('Cheer'), Math.random() * 0.36);
  }

  protected act(move: SeatedMove): void {
    this.spine.play(`1ACT_${move}${this.seatType}`, 0);
  }

  protected onDressed(): void {
    if (!this.isValid) return;
    this.isLoadSpineFinish = true;
    this.act('idle');
    this.markLoading();
  }

  private markLoading(): void {
    this.loadingNode.active = !this.isLoadSpineFinish;
  }
}

/** What a `SeatedMibo` needs, under its node; the feet are at `y`. Needs the atlas `guild-race`. */
export function seatedParts(node: Node, scale: number, y = 0): Pick<SeatedMibo, 'spine' | 'figure' | 'loadingNode'> {
  const loadingNode = picture(node, 'guild-race/loading', { name: 'loading', y: y + 100 * scale, active: false }).node;
  tween(loadingNode)
    .forever(tween(loadingNode).by(1, { angle: -360 }))
    .start();
  const figure = node.addChild(new Node({ name: 'figure', y }));
  return { spine: crowdMibo(figure.addChild(new Node({ name: 'mibo', scale })), (scale * 4) / 3), figure, loadingNode };
}

/** Waits until all costumes are here. Gives up and returns false after some seconds for each seat. */
export async function judgeIsAllReady(
  owner: Component,
  crew: readonly SeatedMibo[],
  seats = crew.length,
): Promise<boolean> {
  for (let waited = POLL; waited <= GuildRaceConfig.maxWaitDuration * seats; waited += POLL) {
    await owner.wait(POLL);
    if (crew.every(({ isLoadSpineFinish }) => isLoadSpineFinish)) return true;
  }
  return false;
}

/** Like `judgeIsAllReady`, for a race: it waits for a whole crew no longer than for one member. */
export const whenCrewIsReady = (owner: Component, crew: readonly SeatedMibo[]): Promise<boolean> =>
  judgeIsAllReady(owner, crew, 1);

/** Lets the faces of a crew grow together, once its last mibo pops up. */
export function showFaces(faces: readonly Node[], isOwnCrew: boolean): void {
  const { boatShowDuration, userShowDelay, onceDelay } = GuildRaceConfig.showAniConfig;
  const delay = boatShowDuration + faces.length * onceDelay + (isOwnCrew ? userShowDelay - onceDelay : 0);
  for (const face of faces) tween(face).delay(delay).to(0.25, { scale: 1 }).start();
}

/** Seconds by which the other crews come later than the player's, when each vehicle has this many seats. */
export function rivalsDelay(seats: number): number {
  const { boatShowDuration, userShowDelay, onceDelay } = GuildRaceConfig.showAniConfig;
  return boatShowDuration + userShowDelay + onceDelay * seats;
}
