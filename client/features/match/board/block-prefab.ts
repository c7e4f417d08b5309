import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Point, type RunningTween, type Touch, tween } from '#engine';
import { vibrateShort } from '#host/sdk';
import { type BlockNode, EBlockMetaType, EBlockMoldType } from '#rules/block';
import { beginRotate } from '#ui/fly/rotate-block';
import type { BlockLook } from './block-look';

/** How much larger a block is under the finger. */
const LIFTED = 1.4;
/** After this many seconds a pressed block lies down again, even if the finger is still on it. */
const LONGEST_PRESS = 3;

/** How many faces roll past before a changed one, and before a hidden one. */
export const ChangeRandNum = 4;
export const BEFORE_HIDDEN = 12;
/** A type for a face that rolls past. */
const anyType = (): number => rnd(1, 8);

/** A block as players see and touch it, wherever it lies. The rules decide what may be done with it. */
export class BlockPrefab extends Component {
  look!: BlockLook;
  /** Called when the finger was lifted from a free block. */
  tapped!: (view: BlockPrefab) => void;
  /** The scale at rest. */
  restScale = 1;
  /** The block is on its way, or its face rolls: taps don't count. */
  isChoosed = true;

  private isLight = true;
  private moving: RunningTween | null = null;
  private pressing: RunningTween | null = null;

  get block(): BlockNode {
    return this.look.block;
  }

  getMetaType(): EBlockMetaType {
    return this.block.metaType;
  }

  getCardObj(): { cardDataObj: BlockNode; isCanMove: boolean } {
    return { cardDataObj: this.block, isCanMove: this.canBeTaken };
  }

  /** Whether the block is free, and looks so. */
  get checkIsLight(): boolean {
    return this.isLight;
  }

  setStatus(isFree: boolean): void {
    if (isFree === this.isLight) return;
    this.isLight = isFree;
    this.node.takesTaps = isFree;
    this.look.light(isFree);
  }

  /** Moves the block to another area's node. It stays where it is on the screen. */
  changeTo(area: Node, takesTaps: boolean): void {
    this.isChoosed = !takesTaps;
    this.node.takesTaps = takesTaps && this.isLight;
    this.node.zIndex = 0;
    this.node.moveTo(area, { keepPlace: true });
  }

  /** Moves the block straight to a place in its area, and changes its size on the way. */
  goTo(place: Point, scale: number, seconds: number, done = (): void => {}): void {
    this.rest();
    this.restScale = scale;
    if (seconds === 0) this.node.set({ ...place, scale });
    this.moving = tween(this.node)
      .to(seconds, { ...place, scale })
      .call(done)
      .start();
  }

  /** Stops the block where it is. `done` isn't called then. */
  rest(): void {
    this.moving?.stop();
    this.pressing?.stop();
    this.unschedule(this.reductionBlock);
  }

  /** Squashes the block for a moment, because it has landed. */
  land(): void {
    const { restScale: scale } = this;
    this.pressing?.stop();
    this.pressing = tween(this.node)
      .to(0.05, { scaleX: scale * 1.08, scaleY: scale * 0.9 })
      .to(0.1, { scaleX: scale, scaleY: scale }, { easing: 'sineOut' })
      .start();
  }

  /** Lets the block circle a place, show its new face, and come back. */
  beginRotate(centre: Point, home: Point, done: () => void): void {
    this.isChoosed = true;
    this.scheduleOnce(this.setNewType, 0.5);
    this.moving = beginRotate(this.node, centre, home, () => {
      this.isChoosed = false;
      done();
    });
  }

  /** Shows the type that the block has now. On a block that changes colours, other faces roll past first. */
  readonly setNewType = (): void => {
    const { look, block } = this;
    const before = [look.type, ...Array.from({ length: ChangeRandNum - 1 }, anyType)];
    look.type = block.type;
    if (block.metaType === EBlockMetaType.ColorChangedWhenCrush) this.rollFaces(before, 0.7);
    else look.refresh();
  };

  /** Shows a hidden face, if the block is free. */
  reveal(): void {
    if (!this.isLight || this.block.moldType !== EBlockMoldType.randomTypeShow) return;
    this.rollFaces(Array.from({ length: BEFORE_HIDDEN }, anyType), 1);
  }

  /** Lays the block down again, because it wasn't taken or the finger has left it. */
  readonly reductionBlock = (): void => {
    this.unschedule(this.reductionBlock);
    this.node.zIndex = 0;
    this.scaleTo(this.restScale);
  };

  protected override onLoad(): void {
    this.node.on('touchstart', this.press);
    this.node.on('touchend', this.lift);
    this.node.on('touchcancel', this.letGo);
  }

  private rollFaces(before: readonly number[], seconds: number): void {
    this.isChoosed = true;
    this.look.runFaces(before, anyType(), seconds, () => {
      this.isChoosed = false;
    });
  }

  private get canBeTaken(): boolean {
    return this.isLight && !this.isChoosed;
  }

  private readonly press = (touch: Touch): void => {
    touch.stop();
    if (!this.canBeTaken) return;
    vibrateShort();
    Audio.playAudioMusic('audio/sound/clickBlock.mp3');
    this.node.zIndex = 1;
    this.scaleTo(this.restScale * LIFTED);
    this.scheduleOnce(this.reductionBlock, LONGEST_PRESS);
  };

  private readonly lift = (touch: Touch): void => {
    touch.stop();
    if (this.canBeTaken) this.tapped(this);
    else this.letGo();
  };

  private readonly letGo = (): void => {
    if (this.node.zIndex > 0) this.reductionBlock();
  };

  protected scaleTo(scale: number, seconds = 0.1): void {
    this.pressing?.stop();
    this.pressing = tween(this.node).to(seconds, { scale }).start();
  }
}
