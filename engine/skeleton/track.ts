import type { Animation, FrameEvent } from './animation';

/** An animation that a track plays or will play. */
export class Play {
  /** Seconds into the present pass. */
  time = 0;
  /** Passes that have ended. */
  passes = 0;

  constructor(
    readonly animation: Animation,
    /** Passes in all; 0 for ever. */
    readonly times: number,
  ) {}

  /** The last pass has ended. The pose stays at its end until something else plays. */
  get isDone(): boolean {
    return this.times > 0 && this.passes >= this.times;
  }
}

/** Hears what happens on a track. */
export interface TrackListener {
  started(play: Play): void;
  completed(play: Play): void;
  said(event: FrameEvent, play: Play): void;
}

/** Plays one animation after the other. */
export class Track {
  current: Play | null = null;
  private queue: Play[] = [];

  constructor(private readonly listener: TrackListener) {}

  /** Plays at once, in place of everything that the track had to play. */
  play(play: Play): void {
    this.queue = [];
    this.begin(play);
  }

  /** Plays when everything before it is done; an endless one gives way at the end of a pass. */
  add(play: Play): void {
    if (!this.current || this.current.isDone) this.begin(play);
    else this.queue.push(play);
  }

  advance(seconds: number): void {
    let left = seconds;
    while (this.current && !this.current.isDone) {
      const play = this.current;
      const { duration } = play.animation;
      const end = play.time + left;
      const passEnds = end >= duration && (duration > 0 || play.times > 0);
      this.say(play, passEnds ? Number.POSITIVE_INFINITY : end);
      // Whoever listens may start something else: then the rest of this step isn't its business.
      if (play !== this.current) return;
      if (!passEnds) {
        play.time = end;
        return;
      }
      left = end - duration;
      play.passes++;
      play.time = play.isDone ? duration : 0;
      this.listener.completed(play);
      if (play !== this.current) return;
      const next = play.isDone || play.times === 0 ? this.queue.shift() : null;
      if (next) this.begin(next);
    }
  }

  private begin(play: Play): void {
    this.current = play;
    this.listener.started(play);
  }

  /** Tells the events from the present time on, up to another one. */
  private say(play: Play, until: number): void {
    for (const event of play.animation.events) {
      if (event.time >= play.time && event.time < until && play === this.current) this.listener.said(event, play);
    }
  }
}
