import type { Owner } from '../owner';
import { Playing } from '../playing';
import type { Animation, FrameEvent } from './animation';

/** An animation that a track plays or will play. */
export class Play extends Playing {
  /** Seconds into the present pass. */
  time = 0;
  /** Passes that have ended. */
  passes = 0;

  constructor(
    readonly animation: Animation,
    /** Passes in all; 0 for ever. */
    readonly times: number,
    private readonly track: Track,
    owner: Owner,
  ) {
    super(owner);
  }

  /** The last pass has ended. The pose stays at its end until something else plays. */
  get isDone(): boolean {
    return this.times > 0 && this.passes >= this.times;
  }

  /** Stops its whole track. */
  stop(): void {
    if (!this.isOver) this.track.stop();
  }

  finish(): void {
    this.track.finish(this);
  }

  /** @internal */
  _end(): void {
    this.end();
  }
}

/** Hears what happens on a track. */
export interface TrackListener {
  started(play: Play): void;
  completed(play: Play): void;
  said(event: FrameEvent, play: Play): void;
  /** The track is about to stop in the middle of an animation. */
  stopping(): void;
}

/** Plays one animation after the other. */
export class Track {
  current: Play | null = null;
  private queue: Play[] = [];
  /** Animations that are to be finished at once. */
  private readonly hurried: Play[] = [];
  private isBusy = false;

  constructor(private readonly listener: TrackListener) {}

  /** Plays an animation at once, instead of everything that the track had to play. */
  play(play: Play): void {
    this.clear();
    this.begin(play);
  }

  stop(): void {
    this.listener.stopping();
    this.clear();
  }

  /** Skips to the end of an animation, past all those before it. For an endless one it skips to the beginning. */
  finish(play: Play): void {
    this.hurried.push(play);
    // A listener may call this in the middle of a step. That step ends first.
    if (!this.isBusy) this.advance(0);
  }

  /** Plays an animation when everything before it is done. An endless one before it ends with its present pass. */
  add(play: Play): void {
    if (!this.current || this.current.isDone) this.begin(play);
    else this.queue.push(play);
  }

  advance(seconds: number): void {
    this.isBusy = true;
    try {
      if (this.hurried.length === 0) this.step(seconds);
      for (let play = this.hurried.shift(); play; play = this.hurried.shift()) {
        while (this.current && !play.isOver && (play !== this.current || play.times > 0)) this.endPass(this.current);
      }
    } finally {
      this.isBusy = false;
    }
  }

  private step(seconds: number): void {
    let left = seconds;
    while (this.current && !this.current.isDone) {
      const play = this.current;
      const { duration } = play.animation;
      const end = play.time + left;
      if (end < duration || (duration === 0 && play.times === 0)) {
        this.say(play, end);
        if (play === this.current) play.time = end;
        return;
      }
      left = end - duration;
      // If a listener has started something else, the rest of this step doesn't belong to that.
      if (!this.endPass(play)) return;
    }
  }

  /** False when a listener has started something else meanwhile. */
  private endPass(play: Play): boolean {
    this.say(play, Number.POSITIVE_INFINITY);
    if (play !== this.current) return false;
    play.passes++;
    play.time = play.isDone ? play.animation.duration : 0;
    this.listener.completed(play);
    if (play !== this.current) return false;
    const next = play.isDone || play.times === 0 ? this.queue.shift() : null;
    if (play.isDone || next) play._end();
    if (next) this.begin(next);
    return true;
  }

  private clear(): void {
    const plays = [this.current, ...this.queue];
    this.current = null;
    this.queue = [];
    for (const play of plays) play?._end();
  }

  private begin(play: Play): void {
    this.current = play;
    this.listener.started(play);
  }

  /** Sends the events between the present time and `until`. */
  private say(play: Play, until: number): void {
    for (const event of play.animation.events) {
      if (event.time >= play.time && event.time < until && play === this.current) this.listener.said(event, play);
    }
  }
}
