import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Point, type RunningTween, type Touch, tween } from '#engine';
import { vibrateShort } from '#host/sdk';
import { type BlockNode, EBlockMetaType, EBlockMoldType } from '#rules/block';
import { beginRotate } from '#ui/fly/rotate-block';
import type { BlockLook } from './block-look';

/** How much larger a block is under the finger. */
const LIFTED = 1.4;
/** Seconds after which a finger is taken for one that was forgotten there. */
const LONGEST_PRESS = 3;

/** Faces that run through before a changed one is seen, and before a hidden one. */
export const ChangeRandNum = 4;
export const BEFORE_HIDDEN = 12;
/** Types whose faces run through on a tile. */
const anyType = (): number => rnd(1, 8);

/** A block as players see and touch it, wherever it lies. What may be done with it the rules decide. */
export class BlockPrefab extends Component {
  look!: BlockLook;
  /** The finger was lifted from a free block. */
  tapped!: (view: BlockPrefab) => void;
  /** The scale at rest. */
  restScale = 1;
  /** It is on its way, or its face runs: taps don't count. */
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

  /** Free, and seen as such. */
  get checkIsLight(): boolean {
    return this.isLight;
  }

  setStatus(isFree: boolean): void {
    if (isFree === this.isLight) return;
    this.isLight = isFree;
    this.node.takesTaps = isFree;
    this.look.light(isFree);
  }

  /** Belongs to another area from now on, but stays where it is on the screen. */
  changeTo(area: Node, takesTaps: boolean): void {
    this.isChoosed = !takesTaps;
    this.node.takesTaps = takesTaps && this.isLight;
    this.node.zIndex = 0;
    this.node.moveTo(area, { keepPlace: true });
  }

  /** Goes straight to a place of its area, and stays there in another size. */
  goTo(place: Point, scale: number, seconds: number, done = (): void => {}): void {
    this.rest();
    this.restScale = scale;
    if (seconds === 0) this.node.set({ ...place, scale });
    this.moving = tween(this.node)
      .to(seconds, { ...place, scale })
      .call(done)
      .start();
  }

  /** Stays where it is, and doesn't come to the end of its way. */
  rest(): void {
    this.moving?.stop();
    this.pressing?.stop();
    this.unschedule(this.reductionBlock);
  }

  /** Gives way a little, as things do that land. */
  land(): void {
    const { restScale: scale } = this;
    this.pressing?.stop();
    this.pressing = tween(this.node)
      .to(0.05, { scaleX: scale * 1.08, scaleY: scale * 0.9 })
      .to(0.1, { scaleX: scale, scaleY: scale }, { easing: 'sineOut' })
      .start();
  }

  /** Circles a place, shows another face there, and comes home. */
  beginRotate(centre: Point, home: Point, done: () => void): void {
    this.isChoosed = true;
    this.scheduleOnce(this.setNewType, 0.5);
    this.moving = beginRotate(this.node, centre, home, () => {
      this.isChoosed = false;
      done();
    });
  }

  /** Shows the type that the block has now. One that changes its colour runs through others first. */
  readonly setNewType = (): void => {
    const { look, block } = this;
    const before = [look.type, ...Array.from({ length: ChangeRandNum - 1 }, anyType)];
    look.type = block.type;
    if (block.metaType === EBlockMetaType.ColorChangedWhenCrush) this.rollFaces(before, 0.7);
    else look.refresh();
  };

  /** A face that was hidden is seen, if the block is free. */
  reveal(): void {
    if (!this.isLight || this.block.moldType !== EBlockMoldType.randomTypeShow) return;
    this.rollFaces(Array.from({ length: BEFORE_HIDDEN }, anyType), 1);
  }

  /** The owner didn't take it, or the finger went away: it lies down again. */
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
