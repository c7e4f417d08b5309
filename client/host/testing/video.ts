import type { FakeApp } from './fake-app';

/** The player watches a video to its end or quits it; it fails to load with a code; or the app says nothing any more. */
export type VideoEnd = 'watched' | 'quit' | 'silent' | { errCode: number };

type Listener = (told?: object) => void;

/** What `createRewardedVideoAd` gives. It goes by the app's `videos`. */
export class FakeVideo {
  private readonly listeners = { Load: new Set<Listener>(), Error: new Set<Listener>(), Close: new Set<Listener>() };

  constructor(private readonly app: FakeApp) {
    for (const [event, all] of Object.entries(this.listeners)) {
      Object.assign(this, {
        [`on${event}`]: (call: Listener) => void all.add(call),
        [`off${event}`]: (call?: Listener) => void (call ? all.delete(call) : all.clear()),
      });
    }
  }

  async load(): Promise<void> {
    const [end] = this.app.videos;
    if (end && end !== 'watched' && end !== 'quit') this.app.videos.shift();
    await (end === 'silent' ? new Promise(() => {}) : null);
    if (typeof end !== 'object') return this.tell('Load', {});
    this.tell('Error', end);
    throw end;
  }

  async show(): Promise<void> {
    const isEnded = this.app.videos.shift() !== 'quit';
    setTimeout(() => this.tell('Close', { isEnded }));
  }

  destroy(): void {
    for (const all of Object.values(this.listeners)) all.clear();
  }

  private tell(event: keyof FakeVideo['listeners'], told: object): void {
    for (const call of [...this.listeners[event]]) call(told);
  }
}
