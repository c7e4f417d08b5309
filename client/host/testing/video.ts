import { Platform } from '#core/environment/platform';
import type { Calls, FakeApp } from './fake-app';

/** A video that fails. The app tells its listeners and rejects the call, or does `only` one of the two. */
interface Failure {
  errCode: number;
  errMsg?: string;
  /** The video loads, and fails when it is shown. */
  at?: 'show';
  only?: 'tells' | 'rejects';
}

/**
 * The player watches a video to its end or quits it; it is `playing` until the test `closes` it; it fails; or the app
 * says nothing any more.
 */
export type VideoEnd = 'watched' | 'quit' | 'playing' | 'silent' | Failure;

/** Where an app's videos differ from those of WeChat. */
interface Dialect {
  create?: string;
  /** A video loads as soon as it is made; again after it was closed. */
  loadsItself?: 'first' | 'next';
  /** The app can remove listeners only all at once, or never. */
  off?: 'all' | 'never';
  result?(isWatched: boolean): object;
  error?(code: number, text: string): object;
}

const counted = (isEnded: boolean) => ({ isEnded, count: Number(isEnded) });

const dialects: Partial<Record<Platform, Dialect>> = {
  [Platform.wx]: { loadsItself: 'next' },
  [Platform.qq]: { loadsItself: 'next' },
  [Platform.xhs]: { loadsItself: 'next' },
  [Platform.tt]: { loadsItself: 'next', result: counted },
  [Platform.ks]: { result: counted, error: (code, msg) => ({ code, msg, errMsg: msg }) },
  [Platform.alipay]: {
    create: 'createRewardedAd',
    off: 'never',
    error: (error, errorMessage) => ({ error, errorMessage }),
  },
  [Platform.jd]: {
    create: 'createRewardedAd',
    loadsItself: 'first',
    off: 'all',
    result: (isCompleted) => ({ isCompleted }),
    error: (code, errorMessage) => ({ errCode: code, errMsg: JSON.stringify({ error: { code, errorMessage } }) }),
  },
};

/** The app's call that makes a video. Calls of the video itself go by "video.load" and so on. */
export function videos(app: FakeApp): Calls {
  const dialect = dialects[app.platform] ?? {};
  const create = (): object => {
    app.video = new FakeVideo(app, dialect);
    return app.video.api;
  };
  return { [dialect.create ?? 'createRewardedVideoAd']: create };
}

type Listener = (told?: object) => void;

const never = () => new Promise<never>(() => {});

/** A video that ends as the app's `videos` say. */
export class FakeVideo {
  readonly api: Record<string, unknown>;
  private readonly listeners = { Load: new Set<Listener>(), Error: new Set<Listener>(), Close: new Set<Listener>() };
  private isPlaying = false;

  constructor(
    private readonly app: FakeApp,
    private readonly dialect: Dialect,
  ) {
    const forget = (): void => {
      for (const all of Object.values(this.listeners)) all.clear();
    };
    const calls: Calls = { load: () => this.load(), show: () => this.show() };
    for (const [event, all] of Object.entries(this.listeners)) {
      calls[`on${event}`] = (call: Listener) => void all.add(call);
      if (!dialect.off) calls[`off${event}`] = (call?: Listener) => void (call ? all.delete(call) : all.clear());
    }
    if (dialect.off !== 'never') calls[dialect.off ? 'removeAllListeners' : 'destroy'] = forget;
    if (app.platform === Platform.wx) calls.reportShareBehavior = () => {};
    this.api = app.thing('video', calls);
    if (dialect.loadsItself === 'first') this.load().catch(() => {});
  }

  /** The video leaves the screen, with this result. */
  closes(result?: object): void {
    this.isPlaying = false;
    this.tells('Close', result);
    if (this.dialect.loadsItself === 'next') this.tells('Load', {});
  }

  tells(event: keyof FakeVideo['listeners'], told?: object): void {
    for (const call of [...this.listeners[event]]) call(told);
  }

  private async load(): Promise<void> {
    const [end] = this.app.videos;
    const stops = end === 'silent' || (typeof end === 'object' && !end.at);
    if (stops) this.app.videos.shift();
    // Apps never answer at once.
    await null;
    if (stops) await this.stop(end);
    this.tells('Load', {});
  }

  private async show(): Promise<void> {
    if (this.isPlaying) return;
    const end = this.app.videos.shift() ?? 'watched';
    await null;
    if (end === 'silent' || typeof end === 'object') return this.stop(end);
    this.isPlaying = true;
    const isEnded = end === 'watched';
    if (end !== 'playing') setTimeout(() => this.closes(this.dialect.result?.(isEnded) ?? { isEnded }));
  }

  private stop(end: Failure | 'silent'): Promise<never> {
    if (end === 'silent') return never();
    const { errCode, errMsg = 'no video', only } = end;
    const error = this.dialect.error?.(errCode, errMsg) ?? { errCode, errMsg };
    if (only !== 'rejects') this.tells('Error', error);
    return only === 'tells' ? never() : Promise.reject(error);
  }
}
