import type { Playing } from '#engine';
import { RAINBOW } from '#rules/stack-card/ring';
import { StackCardPlayIdleEvent } from '../stack-card-config';
import { RingLook } from './ring-look';

export enum StackCardItemAnim {
  ShowColor = 0,
  Open = 1,
  Idle = 2,
  BoxSwitch = 3,
  CatSwitch = 4,
  SpoonPrompt = 5,
  NotSpoonPrompt = 6,
  Over = 7,
  ImmediatelyPrompt = 8,
  Revive = 9,
}

const Kind = StackCardItemAnim;
const SWITCH = 0.3;

const runs = (playing: Playing | undefined): boolean => playing !== undefined && !playing.isOver;

/**
 * Decides which animation a ring may play. Some block others while they run. The fields hold the animations themselves
 * and not flags: one that is cut short counts as over, so it can't block the others for ever.
 */
export class RingPoses extends RingLook {
  /** The ring has come up to the surface. */
  protected isRise = false;
  protected playedShowColor = false;
  /** The ring fits the spoon, so its animal may raise a paw. */
  protected canRaiseHand = false;
  /** The paw is up. */
  protected isRaiseHand = false;
  /** The tutorial has chosen the animal's pose, and it stays. */
  protected isGuide = false;
  /** A rainbow ring turns, and goes on turning. */
  protected isAnimLoop = false;
  /** The player has lost. The animal stays sad until the game goes on. */
  protected isOver = false;
  /** While this runs, only a revive may begin. */
  protected blocking: Playing | undefined;
  private revealing: Playing | undefined;
  private rising: Playing | undefined;
  private reviving: Playing | undefined;
  private raisingHand: Playing | undefined;

  playSpineAnim(kind: StackCardItemAnim): void {
    if ((runs(this.revealing) && kind !== Kind.Open) || runs(this.rising) || runs(this.reviving)) return;
    if (kind === Kind.Revive) {
      this.cartonSpine.play('Ring/Idle');
      this.reviving = this.cardSpine.play('Ani/Partytime');
    } else if (runs(this.blocking)) return;
    else if (kind === Kind.Open) this.rise();
    else if (kind === Kind.ShowColor) this.reveal();
    else if (this.isRise && !this.isGuide && !this.isAnimLoop) this.pose(kind);
  }

  activateIdle(): void {
    this.stopIdle();
    StackCardPlayIdleEvent.on(this.onBeat, this);
  }

  protected stopIdle(): void {
    StackCardPlayIdleEvent.off(this.onBeat, this);
  }

  /** The animal comes up, with its paw in the air if it fits the spoon. */
  protected surface(): Playing {
    this.isRaiseHand = this.canRaiseHand;
    return this.cardSpine.play(this.canRaiseHand ? 'Ani/Open2' : 'Ani/Open');
  }

  private onBeat(): void {
    this.playSpineAnim(Kind.Idle);
  }

  private rise(): void {
    this.raisingHand = this.surface();
    this.rising = this.cartonSpine.play('Ring/Rise');
  }

  private reveal(): void {
    this.playedShowColor = true;
    this.showParts('ring');
    this.revealing = this.cartonSpine.play('Ring/Rise0', 1, () => this.rest());
  }

  private pose(kind: StackCardItemAnim): void {
    const { cardSpine: animal, cartonSpine: ring } = this;
    if (this.cardInfo.colorType === RAINBOW) {
      this.isAnimLoop = true;
      animal.play('Ani/Idle', 0);
      ring.play('Ring/SP', 0);
    } else if (this.isOver) return;
    else if (kind === Kind.Over) {
      this.isOver = true;
      animal.playInto('Ani/Over', 'Ani/Over2');
      this.calmRing();
    } else if (kind === Kind.NotSpoonPrompt) this.lowerHand();
    else if (this.hasTake) this.poseOnSpoon(kind);
    else if (!runs(this.raisingHand)) this.poseInPool(kind);
  }

  private poseOnSpoon(kind: StackCardItemAnim): void {
    if (kind === Kind.Idle) this.idle();
    if (kind === Kind.BoxSwitch) this.cartonSpine.play('Ring/Switch');
    if (kind === Kind.CatSwitch) this.cardSpine.play('Ani/Switch');
    if (kind === Kind.BoxSwitch || kind === Kind.CatSwitch) this.blocking = this.wait(SWITCH);
  }

  private poseInPool(kind: StackCardItemAnim): void {
    if (kind === Kind.Idle) this.idle();
    if (kind === Kind.SpoonPrompt) this.cartonSpine.play('Ring/Action2');
    if (this.isRaiseHand || (kind !== Kind.SpoonPrompt && kind !== Kind.ImmediatelyPrompt)) return;
    this.isRaiseHand = true;
    this.raisingHand = this.cardSpine.play('Ani/Action2_1');
  }

  private lowerHand(): void {
    if (!this.isRaiseHand) return;
    this.isRaiseHand = false;
    this.raisingHand = this.cardSpine.play('Ani/Action2_0');
    this.calmRing();
  }

  private idle(): void {
    this.isRaiseHand = this.canRaiseHand;
    this.cardSpine.play(this.canRaiseHand ? 'Ani/Idle2' : 'Ani/Idle', 0);
    this.calmRing();
  }

  /** An idle ring has no animation, which saves time in each frame. */
  private calmRing(): void {
    this.cartonSpine.clearTracks();
  }
}
