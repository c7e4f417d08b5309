import type { Clip, Speaker, Voice, VoiceOptions } from './machine';

interface WebClip extends Clip {
  buffer: AudioBuffer;
}

/** Where a round of a loop begins in a file that is longer than the round. */
const LEAD = 0.1;

/** Sound by the browser's audio graph. */
export class WebSpeaker implements Speaker {
  private readonly context = new AudioContext();
  private paused = false;

  constructor(private readonly read: (address: string) => Promise<Uint8Array>) {
    // Browsers let a page sound only after the player touched it, and phones take that back after a call.
    for (const event of ['pointerup', 'keydown']) {
      window.addEventListener(event, () => void (this.paused || this.context.resume()));
    }
  }

  async load(address: string): Promise<WebClip> {
    const bytes = await this.read(address);
    return { address, buffer: await this.context.decodeAudioData(bytes.buffer as ArrayBuffer) };
  }

  play(clip: Clip, options: VoiceOptions): Voice {
    const { buffer } = clip as WebClip;
    // What waits for the first touch would all sound at once then.
    if (this.context.state !== 'running' && !this.paused && !options.loop) return new SilentVoice(buffer, options);
    return new WebVoice(this.context, buffer, options);
  }

  pause(): void {
    this.paused = true;
    void this.context.suspend();
  }

  resume(): void {
    this.paused = false;
    void this.context.resume();
  }
}

class WebVoice implements Voice {
  private readonly gain: GainNode;
  private source: AudioBufferSourceNode | null = null;
  /** On the context's clock, as if the sound had played from its beginning without a pause. */
  private begin = 0;
  /** How far it was when it was paused. */
  private place: number;
  private readonly start: number;

  constructor(
    private readonly context: AudioContext,
    private readonly buffer: AudioBuffer,
    private readonly options: VoiceOptions,
  ) {
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    this.gain.gain.value = options.volume;
    this.start = options.loop && options.round ? LEAD : 0;
    this.place = this.start;
    this.resume();
  }

  setVolume(volume: number): void {
    this.gain.gain.value = volume;
  }

  resume(): void {
    if (this.source) return;
    const { loop, round, onEnd } = this.options;
    const source = this.context.createBufferSource();
    source.buffer = this.buffer;
    source.loop = loop;
    source.loopStart = this.start;
    source.loopEnd = this.start + (round ?? this.buffer.duration);
    source.onended = () => {
      if (this.source !== source) return;
      this.stop();
      onEnd();
    };
    source.connect(this.gain);
    source.start(0, this.place);
    this.begin = this.context.currentTime - this.place;
    this.source = source;
  }

  pause(): void {
    if (!this.source) return;
    const passed = this.context.currentTime - this.begin - this.start;
    this.place = this.start + (passed % (this.options.round ?? this.buffer.duration));
    this.silence();
  }

  stop(): void {
    this.silence();
    this.gain.disconnect();
  }

  private silence(): void {
    const { source } = this;
    this.source = null;
    source?.stop();
  }
}

/** A sound that nobody hears; it only takes its time. */
class SilentVoice implements Voice {
  private readonly timer: ReturnType<typeof setTimeout>;

  constructor({ duration }: AudioBuffer, { onEnd }: VoiceOptions) {
    this.timer = setTimeout(onEnd, duration * 1000);
  }

  setVolume(): void {}
  pause(): void {}
  resume(): void {}

  stop(): void {
    clearTimeout(this.timer);
  }
}
