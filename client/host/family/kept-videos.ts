import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { RewardedVideo, VideoError, VideoLoaded, VideoResult } from './video';

export interface VideoListeners {
  Load?(loaded?: VideoLoaded): void;
  Close?(result?: VideoResult): void;
  Error?(error: VideoError): void;
}

type Listener = (told: never) => void;

/** The app's videos, by the ids of our ad units. Each has one set of listeners at a time. */
export class KeptVideos {
  private readonly kept = new Map<string, { video: RewardedVideo; stop(): void }>();

  get ids(): string[] {
    return [...this.kept.keys()];
  }

  get(id: string): RewardedVideo | undefined {
    return this.kept.get(id)?.video;
  }

  /** The video of an ad unit, which is created if there is none. From now on only these listeners hear it. */
  hear(id: string, create: () => RewardedVideo | undefined, listeners: VideoListeners): RewardedVideo | undefined {
    const video = this.drop(id) ?? create();
    if (video) this.kept.set(id, { video, stop: listen(video, listeners) });
    return video;
  }

  /** Forgets the video of an ad unit, and returns it so that the caller can destroy it. */
  drop(id: string): RewardedVideo | undefined {
    const entry = this.kept.get(id);
    this.kept.delete(id);
    entry?.stop();
    entry?.video.removeAllListeners?.();
    return entry?.video;
  }
}

/** Gives a function that ends the listening. Not every app can remove listeners, so ours go deaf as well. */
function listen(video: RewardedVideo, listeners: VideoListeners): () => void {
  const calls = video as unknown as Record<string, ((listener?: Listener) => void) | undefined>;
  let isHeard = true;
  const bound = Object.entries(listeners).map(([event, call]: [string, Listener | undefined]) => {
    const listener: Listener = (told) => void (isHeard && call?.(told));
    if (call) calls[`on${event}`]?.(listener);
    // Huawei can only remove all listeners of an event at once.
    const which: [Listener?] = isPlatform(Platform.hw) ? [] : [listener];
    return () => call && calls[`off${event}`]?.(...which);
  });
  return () => {
    isHeard = false;
    for (const unbind of bound) unbind();
  };
}
