import type { Voice, VoiceOptions } from './machine';

/** A sound that nobody hears; it only takes its time, in seconds. */
export class SilentVoice implements Voice {
  private readonly timer: ReturnType<typeof setTimeout>;

  constructor(duration: number, { onEnd }: VoiceOptions) {
    this.timer = setTimeout(onEnd, duration * 1000);
  }

  setVolume(): void {}
  pause(): void {}
  resume(): void {}

  stop(): void {
    clearTimeout(this.timer);
  }
}
