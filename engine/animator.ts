import { type Clip, poserOf } from './clip';
import { Component } from './component';
import { Emitter } from './emitter';
import { Playing } from './playing';

export interface ClipOptions {
  /** Seconds of the clip that count as played already. */
  from?: number;
  speed?: number;
  loop?: boolean;
  backwards?: boolean;
}

/** Seconds. A moment that is due this soon counts as reached. Otherwise a rounding error could cost a whole frame. */
const SOON = 1e-9;

/** A clip that was started. */
export class ClipPlay extends Playing {
  /** 2 is twice as fast, 0 stands still. It may change at any time. */
  speed: number;
  readonly loop: boolean;
  private readonly backwards: boolean;
  private readonly pose: (time: number) => void;
  /** Seconds since the present pass began, also when it plays backwards. */
  private played: number;
  /** The clip's events in the order in which a pass reaches them, and how many of them this pass has sent. */
  private readonly moments: { at: number; name: string }[];
  private told: number;

  constructor(
    readonly name: string,
    private readonly clip: Clip,
    private readonly animator: Animator,
    { from = 0, speed = 1, loop = clip.loop ?? false, backwards = false }: ClipOptions,
  ) {
    super(animator);
    const { seconds, events = [] } = clip;
    this.speed = speed;
    this.loop = loop && seconds > 0;
    this.backwards = backwards;
    this.played = this.loop ? from % seconds : Math.min(from, seconds);
    this.moments = events.map(([at, name]) => ({ at: backwards ? seconds - at : at, name }));
    if (backwards) this.moments.reverse();
    this.told = this.moments.filter(({ at }) => at < this.played).length;
    this.pose = poserOf(clip, animator.node);
    this.pose(this.time);
  }

  /** The node has the clip's pose at this second. */
  get time(): number {
    return this.backwards ? this.clip.seconds - this.played : this.played;
  }

  stop(): void {
    this.end();
  }

  finish(): void {
    if (!this.loop) this._advance(this.clip.seconds);
  }

  /** @internal */
  _advance(seconds: number): void {
    const length = this.clip.seconds;
    let left = this.played + seconds;
    while (!this.isOver) {
      const passEnds = left >= length - SOON;
      this.played = passEnds ? length : left;
      this.pose(this.time);
      this.tell();
      // A listener may have stopped the clip.
      if (!passEnds || this.isOver) return;
      if (!this.loop) {
        this.end();
        this.animator.events.emit('end', this.name);
      }
      left = Math.max(0, left - length);
      this.told = 0;
    }
  }

  private tell(): void {
    while (!this.isOver && this.told < this.moments.length && this.moments[this.told]!.at <= this.played + SOON) {
      this.animator.events.emit('event', this.moments[this.told++]!.name, this.name);
    }
  }
}

/** Plays clips on its node and the children, one at a time. The last pose stays. */
export class Animator extends Component {
  readonly events = new Emitter<{ event: [name: string, clip: string]; end: [clip: string] }>();
  clips: Record<string, Clip> = {};
  /** The clip that `play()` takes when it gets no name. If this is empty, it takes the first one. */
  defaultClip = '';
  playOnLoad = false;
  #last: ClipPlay | null = null;

  get playing(): ClipPlay | null {
    return this.#last?.isOver ? null : this.#last;
  }

  /** Plays a clip instead of the one that is playing. The node takes its first pose at once. */
  play(name = this.defaultClip || Object.keys(this.clips)[0]!, options: ClipOptions = {}): ClipPlay {
    const clip = this.clips[name];
    if (!clip) throw new Error(`"${this.node.path}" has no clip "${name}"`);
    this.stop();
    this.#last = new ClipPlay(name, clip, this, options);
    return this.#last;
  }

  stop(): void {
    this.#last?.stop();
  }

  protected override onLoad(): void {
    if (this.playOnLoad && !this.#last) this.play();
  }

  protected override onUpdate(seconds: number): void {
    const { playing } = this;
    if (playing && playing.speed > 0) playing._advance(seconds * playing.speed);
  }

  /** @internal */
  override _detached(): void {
    this.stop();
  }
}
