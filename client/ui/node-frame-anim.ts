import { Component, type Node, type Point } from '#engine';

/** One page of a flip book. */
export class AnimFrame {
  constructor(
    readonly nodes: readonly Node[] = [],
    /** In seconds. */
    readonly duration = 0.2,
  ) {}

  updateNodeActive(shown: boolean): void {
    for (const node of this.nodes) node.active = shown;
  }
}

enum AniState {
  idle,
  playing,
  finish,
}

/** How long a frame without a duration stays. */
const SHORTEST = 0.01;

/** A flip book of whole nodes: those of one frame are shown, all others hidden. */
export class NodeFrameAnim extends Component {
  frames: AnimFrame[] = [];
  loop = true;
  playOnLoad = true;
  /** The book starts by itself after x to y seconds, so that several don't move in step. */
  delayRange: Point = { x: 0, y: 0 };

  private state = AniState.idle;
  private timer = 0;
  private index = 0;

  /** Begins with the first frame. */
  play(): void {
    this.state = AniState.playing;
    this.timer = 0;
    this.index = 0;
    this.hideAll();
    this.frames[0]?.updateNodeActive(true);
  }

  /** The frame that is shown stays. */
  stop(): void {
    this.state = AniState.finish;
  }

  protected override onLoad(): void {
    this.hideAll();
    const { x, y } = this.delayRange;
    if (this.playOnLoad) this.scheduleOnce(() => this.play(), x + Math.random() * Math.max(0, y - x));
  }

  protected override onUpdate(seconds: number): void {
    const frame = this.frames[this.index];
    if (this.state !== AniState.playing || !frame) return;
    const duration = frame.duration || SHORTEST;
    this.timer += seconds;
    if (this.timer < duration) return;
    this.timer -= duration;
    this.nextFrame();
  }

  protected override copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    super.copyFrom(source, inCopy);
    this.frames = source.frames.map(({ nodes, duration }) => new AnimFrame(inCopy(nodes), duration));
  }

  private nextFrame(): void {
    if (this.index + 1 < this.frames.length) this.switchFrame(this.index + 1);
    else if (this.loop) this.switchFrame(0);
    else this.stop();
  }

  private switchFrame(index: number): void {
    this.frames[this.index]!.updateNodeActive(false);
    this.index = index;
    this.frames[index]!.updateNodeActive(true);
  }

  private hideAll(): void {
    for (const frame of this.frames) frame.updateNodeActive(false);
  }
}
