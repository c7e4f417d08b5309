import { LatestAsset } from '#core/assets/latest-asset';
import { Log } from '#core/log';
import {
  Component,
  clock,
  type Kind,
  Picture,
  type Playing,
  Skeleton,
  SkeletonData,
  type SkeletonEvents,
  Text,
} from '#engine';
import { Performance } from './performance';

type Play = SkeletonEvents['complete'][0];
type Done = (animation: string) => void;

/** When a figure doesn't load, callers wait no longer than this many seconds for its animation. */
const PATIENCE = 10;

/** A figure on the web: its picture and its two texts have the same address but for the ending. */
const onTheWeb: Kind<SkeletonData> = {
  async load(path, from) {
    const [picture, json, atlas] = await Promise.all([
      from.loadRemote(`${path}.png?t=1`, Picture),
      from.loadRemote(`${path}.json?t=1`, Text, '.txt'),
      from.loadRemote(`${path}.atlas?t=1`, Text, '.txt'),
    ]);
    return new SkeletonData(json.content, atlas.content, () => picture);
  },
};

/**
 * Plays the animations of its node's figure. Before the figure has loaded, callers can already say what it shall wear
 * and play. They can await each animation, and go on, too, when the figure can't be loaded.
 */
export class Spine extends Component {
  /** The name given to the last `play`. */
  playingName = '';
  readonly #figures = new LatestAsset<SkeletonData>(this);
  readonly #eventCalls = new Map<string, Done>();
  /** What a figure shall wear and play as soon as it has loaded. */
  #skin = '';
  #begin: (() => void) | null = null;
  #last: Play | null = null;
  #done: Done | undefined;
  #performance: Performance | null = null;
  #isLost = false;
  /** When the figure that is loading was asked for, in the clock's seconds. */
  #askedAt: number | null = null;
  #started: Done | undefined;

  /** The figure itself. */
  get spine(): Skeleton {
    return this.node.get(Skeleton) ?? this.node.add(Skeleton);
  }

  /** Plays an animation a number of times, or with 0 for ever, and calls `done` after the last time. */
  play(name: string, times = 1, done?: Done): Playing {
    this.playingName = name;
    return this.begin(done, () => (name ? this.spine.play(name, times) : null));
  }

  /** Plays one animation, and then another one for ever. Without `then` the last picture stays. */
  playInto(first: string, then?: string): void {
    this.play(first, 1, () => then && this.play(then, 0));
  }

  /** Plays several animations in a row, all of them a number of times, and calls `done` with the last one. */
  playQueue(names: readonly string[], times = 1, done?: Done): Playing {
    const [first, ...others] = Array.from({ length: times }, () => names).flat();
    if (first === undefined) return this.wait(0);
    return this.begin(done, () => others.reduce((_, name) => this.spine.queue(name), this.spine.play(first)));
  }

  /** Stops everything and stands as the figure was built. */
  clearTracks(): void {
    this.spine.stop();
    this.spine.setupPose();
  }

  /** Sets a function to call in place of the `done` of the present animation. */
  setCompleteCb(done?: Done): void {
    this.#done = done;
  }

  /** Sets a function to call whenever an animation begins. */
  setStartCb(started?: Done): void {
    this.#started = started;
  }

  /** Sets a function for animation events of this name. Without `call` it removes that one, and without a name all. */
  setFrameEventCb(name?: string, call?: Done): void {
    if (name === undefined) this.#eventCalls.clear();
    else if (call) this.#eventCalls.set(name, call);
    else this.#eventCalls.delete(name);
  }

  /** Puts on a skin of the figure: now, or when it has loaded. */
  setNewSkin(skin: string): void {
    if (this.spine.data) this.spine.skin = skin;
    else this.#skin = skin;
  }

  /** Shows in a slot what another skin has for it, until the next movement or skin. */
  replaceSlot(slot: string, skin: string, attachment: string): void {
    Log.Info('change cloth:', slot, skin, attachment);
    this.spine.replace(slot, this.spine.data?.attachment(skin, slot, attachment) ?? null);
  }

  /**
   * Loads another figure, from the game's files or by its address without an ending, and calls `loaded` then. Callers
   * who await this go on when the load fails. It is tried again while the figure's node is shown.
   */
  loadSpine(path: string, loaded?: () => void): Promise<void> {
    this.clear();
    this.setLost(false);
    return new Promise((goOn) => {
      const failed = (error: unknown): void => {
        Log.Error('骨骼动画加载失败', path, error);
        this.setLost(true);
        goOn();
      };
      void this.bring(path, failed, loaded).then(goOn, failed);
    });
  }

  /** Loads one of the mascot's models. Calls `ended` also when it can't be loaded. Then there is no figure. */
  async loadNewSpine(name: string, ended?: () => void): Promise<void> {
    this.spine.data = null;
    await this.loadSpine(`tuffloModel/${name}`);
    if (this.isValid) ended?.();
  }

  /** Keeps the pose, and forgets all animations and callbacks. Frees the figure if it was loaded here. */
  clear(): void {
    this.spine.stop();
    this.playingName = '';
    this.#performance?.giveUp();
    this.unschedule(this.losePatience);
    this.#skin = '';
    this.#begin = null;
    this.#last = null;
    this.#done = undefined;
    this.#eventCalls.clear();
    this.#askedAt = null;
    this.releaseAsset();
  }

  /** Frees the figure if it was loaded here. */
  releaseAsset(): void {
    if (this.#figures.clear()) this.spine.data = null;
  }

  protected override onLoad(): void {
    const { events } = this.spine;
    events.on(
      'complete',
      (play) => {
        if (play === this.#last && play.isDone) this.#done?.(play.animation.name);
      },
      this,
    );
    events.on('start', ({ animation }) => this.#started?.(animation.name), this);
    events.on('event', ({ name }) => this.#eventCalls.get(name)?.(name), this);
  }

  /** The figure has loaded. */
  protected show(figure: SkeletonData): void {
    this.spine.data = figure;
    if (this.#skin) this.spine.skin = this.#skin;
    this.#isLost = false;
    this.unschedule(this.losePatience);
    this.#begin?.();
  }

  /** While the figure can't be loaded, callers don't wait for its animations. */
  protected setLost(isLost: boolean): void {
    this.#isLost = isLost;
    this.#askedAt = clock.time;
    if (isLost) this.#performance?.giveUp();
  }

  private async bring(path: string, failed: (error: unknown) => void, loaded?: () => void): Promise<void> {
    const figure = await this.#figures.load(path, path.includes('https') ? onTheWeb : SkeletonData, failed);
    if (!figure) return;
    this.show(figure);
    loaded?.();
  }

  private begin(done: Done | undefined, start: () => Play | null): Playing {
    const performance = new Performance(this);
    if (!this.isValid) return performance;
    this.#performance?.giveUp();
    this.#performance = performance;
    if (this.#isLost) performance.giveUp();
    this.#done = done;
    this.#begin = () => {
      this.clearTracks();
      this.#last = start();
      if (this.#last) performance.begin(this.#last);
      else performance.giveUp();
    };
    this.unschedule(this.losePatience);
    const { time } = clock;
    if (this.spine.data) this.#begin();
    else this.scheduleOnce(this.losePatience, (this.#askedAt ?? time) + PATIENCE - time);
    return performance;
  }

  /** Callers of later animations don't wait anew. */
  private losePatience(): void {
    this.#isLost = true;
    this.#performance?.giveUp();
  }
}
