import { mixerOf } from './colour';
import { bezier, curveOf, type Easing } from './easing';
import type { Point } from './geometry';
import { isGone, isPaused, type Owner } from './owner';
import { Playing } from './playing';
import { report } from './report';
import { timers } from './timers';

/** The numbers for the fields that move. A field may have an easing of its own. */
type Goals<T> = {
  [Field in keyof T as T[Field] extends number ? Field : never]?: number | { value: number; easing: Easing };
};

interface MoveOptions {
  /** For every field that has no easing of its own. Without it the speed is even. */
  easing?: Easing;
  /** Called after every change, with the part of the time that has passed. */
  onStep?: (ratio: number) => void;
}

/** Plays a part for some more seconds. Returns the seconds that it didn't need, or −1 while it isn't done. */
type Run = (seconds: number) => number;

/** Begins a part of a chain. Only the `Run` that it returns has a state, so a part can begin again. */
type Part = (playing: RunningTween) => Run;

/** Seconds. A part that ends this soon ends now. Otherwise a rounding error could cost a whole frame. */
const SOON = 1e-9;

/**
 * A chain of moves on the numeric fields of one object: written first, then started.
 *
 * It stands still while its owner is hidden or doesn't run, and ends with it. The owner is the target itself; a plain
 * record names the node or component it belongs to.
 */
export class Tween<T extends object = object> {
  private readonly parts: Part[] = [];
  private name = '';

  constructor(
    private readonly target: T,
    private readonly owner: Owner = target,
  ) {}

  /** Moves fields to these values, from wherever they are when the move begins. */
  to(seconds: number, goals: Goals<T>, options?: MoveOptions): this {
    return this.move(seconds, goals, options, false);
  }

  /** Moves fields on by these amounts. */
  by(seconds: number, goals: Goals<T>, options?: MoveOptions): this {
    return this.move(seconds, goals, options, true);
  }

  /** Moves a node along a cubic Bézier curve: two control points, then the end. */
  bezierTo(
    this: Tween<T & Point>,
    seconds: number,
    [first, second, end]: [Point, Point, Point],
    options: MoveOptions = {},
  ): Tween<T & Point> {
    const { target } = this;
    const curve = curveOf(options.easing ?? 'linear');
    return this.add(
      lasting(seconds, () => {
        const { x, y } = target;
        return (ratio) => {
          const done = curve(ratio);
          target.x = bezier(done, x, first.x, second.x, end.x);
          target.y = bezier(done, y, first.y, second.y, end.y);
          options.onStep?.(ratio);
        };
      }),
    );
  }

  set(fields: Partial<T>): this {
    return this.call(() => Object.assign(this.target, fields));
  }

  delay(seconds: number): this {
    return this.add(lasting(seconds, () => () => {}));
  }

  call(call: () => void): this {
    return this.add(lasting(0, () => () => call()));
  }

  /** Plays other chains, one after the other. */
  sequence(...tweens: Tween[]): this {
    for (const tween of tweens) this.add(tween.whole);
    return this;
  }

  /** Plays other chains at the same time and goes on when the longest is done. */
  parallel(...tweens: Tween[]): this {
    return this.add(together(tweens.map((tween) => tween.whole)));
  }

  /** Plays another chain a number of times. */
  repeat(times: number, tween: Tween): this {
    return this.add(again(times, tween.whole));
  }

  /** Plays another chain again and again until this one is stopped. */
  forever(tween: Tween): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween);
  }

  /** A name by which `stopTweens` finds this chain when it runs. */
  tag(tag: string): this {
    this.name = tag;
    return this;
  }

  /** Lets the chain run. Its first part begins in this frame, but only the next frame's time counts. */
  start(): RunningTween {
    const playing = new RunningTween(this.whole, this.owner, this.target, this.name);
    running.add(playing);
    return playing;
  }

  /** The chain as a part of another one, which decides when it runs. If its owner is destroyed, the part ends. */
  private get whole(): Part {
    const { parts, owner } = this;
    return (playing) => {
      let next = 0;
      let run: Run | null = null;
      return (seconds) => {
        let left = seconds;
        while (next < parts.length && !isGone(owner)) {
          if (playing.isOver || (isPaused(owner) && !playing._hurries)) return -1;
          try {
            run ??= parts[next]!(playing);
            left = run(left);
          } catch (error) {
            // The chain goes on. Otherwise code that awaits its end would wait for ever.
            report(error);
          }
          if (left < 0) return -1;
          run = null;
          next++;
        }
        return left;
      };
    };
  }

  private add(part: Part): this {
    this.parts.push(part);
    return this;
  }

  private move(seconds: number, goals: Goals<T>, options: MoveOptions = {}, relative: boolean): this {
    const fields = this.target as Record<string, number>;
    return this.add(
      lasting(seconds, () => {
        const ways = Object.entries(goals as Record<string, number | { value: number; easing: Easing }>).map(
          ([field, goal]) => {
            const from = fields[field]!;
            const { value, easing } = typeof goal === 'number' ? { value: goal, easing: options.easing } : goal;
            const to = relative ? from + value : value;
            return { field, from, to, curve: curveOf(easing ?? 'linear'), mix: mixerOf(field) };
          },
        );
        return (ratio) => {
          for (const { field, from, to, curve, mix } of ways) fields[field] = mix(from, to, curve(ratio));
          options.onStep?.(ratio);
        };
      }),
    );
  }
}

/** A chain that was started. */
export class RunningTween extends Playing {
  /** @internal `finish` was called: the chain doesn't wait for hidden owners. */
  _hurries = false;
  private isBusy = false;
  private readonly run: Run;
  /** The frame in which it was started. The time of that frame doesn't count. */
  private readonly born = timers.frame;
  /** @internal It has come to a part that goes on for ever. */
  _isEndless = false;

  constructor(
    whole: Part,
    owner: Owner,
    private readonly target: object,
    private readonly tag: string,
  ) {
    super(owner);
    this.run = whole(this);
  }

  stop(): void {
    running.delete(this);
    this.end();
  }

  finish(): void {
    this._hurries = true;
    // The chain may call this itself, by one of its `call` parts. That part ends first.
    if (!this.isBusy) this._advance(0);
  }

  /** @internal The owner, while the chain runs and will end. */
  get _finiteTarget(): object | null {
    return this._isEndless || isPaused(this.owner) ? null : this.owner;
  }

  /** @internal */
  _has(targetOrTag: object | string): boolean {
    return this.target === targetOrTag || this.tag === targetOrTag;
  }

  /** @internal */
  _advance(seconds: number): void {
    this.isBusy = true;
    try {
      let left = this._hurries ? -1 : this.run(this.born === timers.frame ? 0 : seconds);
      if (left < 0 && this._hurries) left = this.run(Number.POSITIVE_INFINITY);
      if (left >= 0) this.stop();
    } finally {
      this.isBusy = false;
      this._hurries = false;
    }
  }
}

const running = new Set<RunningTween>();

/** Moves `target`; see the README. `owner` is for plain records that belong to a node or component. */
export function tween<T extends object>(target: T, owner?: Owner): Tween<T> {
  return new Tween(target, owner);
}

/** Stops every running tween that was made for a target, or that has a tag. */
export function stopTweens(targetOrTag: object | string): void {
  for (const each of running) if (each._has(targetOrTag)) each.stop();
}

/** Forgets every tween; for the end of a test. */
export function clearTweens(): void {
  running.clear();
}

/** The owners of running tweens that will end. Tests wait for these. */
export const finiteTargets = (): object[] => [...running].flatMap((each) => each._finiteTarget ?? []);

export function advanceTweens(seconds: number): void {
  for (const each of running) each._advance(seconds);
}

/** A part that takes some time. `begin` reads the present values, and returns the function that changes them. */
function lasting(duration: number, begin: () => (ratio: number) => void): Part {
  return () => {
    const move = begin();
    let passed = 0;
    return (seconds) => {
      passed += seconds;
      const isDone = passed >= duration - SOON;
      move(isDone ? 1 : passed / duration);
      return isDone ? Math.max(0, passed - duration) : -1;
    };
  };
}

function together(parts: Part[]): Part {
  return (playing) => {
    const runs: (Run | null)[] = parts.map((part) => part(playing));
    return (seconds) => {
      let left = seconds;
      let isDone = true;
      for (let index = 0; index < runs.length; index++) {
        const run = runs[index];
        if (!run) continue;
        const unused = run(seconds);
        if (unused < 0) isDone = false;
        else {
          runs[index] = null;
          left = Math.min(left, unused);
        }
      }
      return isDone ? left : -1;
    };
  };
}

function again(times: number, part: Part): Part {
  return (playing) => {
    playing._isEndless ||= times === Number.POSITIVE_INFINITY;
    let rounds = 0;
    let run: Run | null = null;
    return (seconds) => {
      let left = seconds;
      while (rounds < times) {
        run ??= part(playing);
        const unused = run(left);
        if (unused < 0) return -1;
        run = null;
        rounds++;
        // An endless chain that takes no time has one round a frame.
        if (times === Number.POSITIVE_INFINITY && unused === left) return -1;
        left = unused;
      }
      return left;
    };
  };
}
