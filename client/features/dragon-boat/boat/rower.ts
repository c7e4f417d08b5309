/*
 * Builds a seated rower whose oar is a second spine, and keeps the two in step. `rower` makes the
 * node and its parts, then `init` must run to give the rower its seat and skin, and `onDressed`
 * moves the oar out of the rower's node. From then on a change of move goes through `act`, which
 * sets both animations, while a change of speed alone goes through `setPace`.
 */
import { use } from '#core/feature';
import { Node, tween } from '#engine';
import { SeatedMibo, type SeatedMove, seatedParts } from '#live/guild-race/seated-mibo';
import { PLAIN_SKIN } from '#ui/mascot/mibo';
import type { Spine } from '#ui/mascot/spine';
import { CostumeKeeper } from '#ui/reward/keepers';
import { figure } from '../figure';
import type { DragonBoatPlayerData } from '../room/room-model';

const OAR_SCALE = 0.5;
const OAR_Y = -16;
const oarMoves = { idle: '5Idle', Rowing: '5Rowing', Cheer: '5Cheer' };

/** A member's mibo with its oar. The two always move together. */
export class DragonBoatRacePlayerItem extends SeatedMibo {
  oarSpine!: Spine;
  private playerInfo!: DragonBoatPlayerData;
  private playerAmountEachLine = 4;
  private oarLayer: Node | undefined;

  /** `oarLayer` holds the oar. Without it the oar lies among the rowers. */
  init(player: DragonBoatPlayerData, seat: number, lineLength: number, oarLayer?: Node): void {
    // These fields and the seat come before `dress`, because `onDressed` reads them to place the
    // oar.
    this.playerInfo = player;
    this.playerAmountEachLine = lineLength;
    this.oarLayer = oarLayer;
    this.takeSeat(seat, lineLength);
    this.oarSpine.node.scale = 0;
    this.dress(use(CostumeKeeper)?.getGroupSkin(player.spineSkin) ?? PLAIN_SKIN);
  }

  getPlayerInfo(): DragonBoatPlayerData {
    return this.playerInfo;
  }

  /**
   * The oar grows from the 0 that `init` gave it to its full scale, after the same delay as the
   * base class gets.
   */
  override disappear(delay: number): void {
    super.disappear(delay);
    tween(this.oarSpine.node).delay(delay).to(0.5, { scale: OAR_SCALE }, { easing: 'elasticOut' }).start();
  }

  override immediatelyDisappear(): void {
    super.immediatelyDisappear();
    this.oarSpine.node.scale = OAR_SCALE;
  }

  /** Each seat of a line begins a `step` later than the one before. */
  rush(step: number): void {
    this.inTurn(step, () => this.act('Rowing', 5));
  }

  /**
   * Changes only the speed, so each rower keeps the move that it is playing.
   */
  startRowing(step: number): void {
    this.inTurn(step, () => this.setPace(2));
  }

  stopRush(): void {
    this.setPace(2);
  }

  slowRowing(): void {
    this.setPace(1);
  }

  /**
   * Pace 0 freezes both spines in mid-move. `idle` sets them going again, because `act` falls back
   * to pace 1.
   */
  stopRowing(): void {
    this.setPace(0);
  }

  idle(): void {
    this.act('idle');
  }

  protected override act(move: SeatedMove, pace = 1): void {
    super.act(move);
    this.oarSpine.play(`${oarMoves[move]}${this.seatType}`, 0);
    this.setPace(pace);
  }

  protected override onDressed(): void {
    if (!this.isValid) return;
    super.onDressed();
    const { node, curSeatIndex: seat, playerAmountEachLine: line } = this;
    const oar = this.oarSpine.node;
    oar.moveTo(this.oarLayer ?? node.parent!);
    // The oar is no longer a child of the rower, so it needs the rower's own position plus the
    // offset, and an `oarLayer` must share the coordinates of the rower's parent. With 4 to a
    // line, seat 5 gets zIndex 17 if its type is 1, otherwise 4.
    oar.set({ x: node.x, y: node.y + OAR_Y, zIndex: this.seatType === 1 ? seat + 3 * line : line });
  }

  private setPace(timeScale: number): void {
    this.spine.spine.timeScale = this.oarSpine.spine.timeScale = timeScale;
  }

  private inTurn(step: number, begin: () => void): void {
    // The remainder is the place within the line: with 4 to a line and a step of 0.1, seats 2 and
    // 6 both wait 0.2 seconds.
    this.scheduleOnce(begin, (this.curSeatIndex % this.playerAmountEachLine) * step);
  }
}

/** The mibo sits a little behind the node's place, beneath its face. */
export function rower(parent: Node, x: number, y: number): DragonBoatRacePlayerItem {
  const node = parent.addChild(new Node({ name: 'rower', x, y, width: 44, height: 64, anchorX: 0.85, anchorY: 0.2 }));
  const parts = seatedParts(node, 0.27, -24);
  parts.figure.x = parts.loadingNode.x = -16;
  return node.add(DragonBoatRacePlayerItem, { ...parts, oarSpine: figure(node, 'oar', { y: OAR_Y }) });
}
