import { throttlingRun } from '#core/calls';
import { Audio } from '#core/sound/audio';
import { assets, Component, Node, type Picture, type Playing, type Sprite, tween } from '#engine';
import { SECOND } from '#schema/times';
import { picture } from '#ui/kit';

/** The distance from one cell to the next. */
export const CELL = 70;

/** When a finger catches a whole row at once, only one sound is played. */
const soundCatch = throttlingRun(() => Audio.playAudioMusic('audio/sound/fennix/select.mp3'), 0.03 * SECOND);

/** A bun with a digit, which lights up while it is in the player's rectangle. */
export class FennixBlock extends Component {
  con!: Node;
  bg!: Sprite;
  num!: Sprite;
  /** Shows a lit digit once more, above the rectangle. Moving the digit itself there would rebuild the board's batches. */
  lifted!: Sprite;
  private digit = 0;
  private isLit = false;
  private pulse: Playing | undefined;

  /** 0 is an empty cell. */
  get blockType(): number {
    return this.digit;
  }
  set blockType(digit: number) {
    this.digit = digit;
    this.lifted.picture = this.frameOf('-lit');
    this.dress();
  }

  get lit(): boolean {
    return this.isLit;
  }

  showLight(isLit: boolean): void {
    if (isLit === this.isLit) return;
    const { con } = this;
    this.isLit = isLit;
    this.dress();
    this.pulse?.stop();
    con.scale = 1;
    this.lifted.node.opacity = 0;
    if (!isLit) return;
    soundCatch();
    this.pulse = tween(con)
      .to(0.05, { scale: 1.2 })
      .to(0.05, { scale: 1 })
      .call(() => this.lift())
      .start();
  }

  private lift(): void {
    const { x, y } = this.node;
    this.lifted.node.set({ x, y, opacity: 255 });
  }

  private dress(): void {
    const look = this.isLit ? '-lit' : '';
    this.bg.picture = assets.picture(`fennix/bun${look}`);
    this.num.picture = this.frameOf(look);
  }

  private frameOf(look: string): Picture | null {
    return this.digit ? assets.picture(`fennix/digit${look}-${this.digit}`) : null;
  }
}

/** `above` lies over `parent`, with the same origin. */
export function fennixBlock(parent: Node, above: Node, name: string, blockType: number): FennixBlock {
  const node = parent.addChild(new Node({ name, width: CELL, height: CELL }));
  const bg = picture(node, 'fennix/bun', { name: 'con' });
  const num = picture(bg.node, 'fennix/digit-1', { name: 'num' });
  const lifted = picture(above, 'fennix/digit-lit-1', { name: 'lifted', opacity: 0 });
  return node.add(FennixBlock, { con: bg.node, bg, num, lifted, blockType });
}
