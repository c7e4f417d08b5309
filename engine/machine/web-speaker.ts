import type { Clip, Speaker, Voice, VoiceOptions } from './machine';
import { SilentVoice } from './silent-voice';

interface WebClip extends Clip {
  buffer: AudioBuffer;
  /** Seconds of silence that the encoder put in front. They are skipped, so that effects don't come late. */
  silence: number;
}

/** Seconds into a music file at which the loop begins, if the file is longer than one round. */
const LEAD = 0.1;

/** Sound by the browser's audio graph. */
export class WebSpeaker implements Speaker {
  private graph: AudioContext | null = null;
  private paused = false;

  constructor(private readonly read: (address: string) => Promise<Uint8Array>) {
    // Browsers let a page sound only after the player touched it, and phones take that back after a call.
    for (const event of ['pointerup', 'keydown']) {
      window.addEventListener(event, () => void (this.paused || this.context.resume()));
    }
  }

  /** Starting it takes a while, so it is made only for the first sound or touch. */
  private get context(): AudioContext {
    if (this.graph) return this.graph;
    this.graph = new AudioContext();
    if (this.paused) void this.graph.suspend();
    return this.graph;
  }

  async load(address: string): Promise<WebClip> {
    const bytes = await this.read(address);
    const buffer = await this.context.decodeAudioData(bytes.buffer as ArrayBuffer);
    const first = buffer.getChannelData(0).findIndex((value) => Math.abs(value) > 0.001);
    return { address, buffer, silence: Math.max(0, first) / buffer.sampleRate };
  }

  play(clip: Clip, options: VoiceOptions): Voice {
    const webClip = clip as WebClip;
    // Effects that wait for the first touch, or until the page is shown again, would all sound at once then.
    if (this.context.state !== 'running' && !options.loop) return new SilentVoice(webClip.buffer.duration, options);
    return new WebVoice(this.context, webClip, options);
  }

  pause(): void {
    this.paused = true;
    void this.graph?.suspend();
  }

  resume(): void {
    this.paused = false;
    void this.graph?.resume();
  }
}

class WebVoice implements Voice {
  private readonly gain: GainNode;
  private source: AudioBufferSourceNode | null = null;
  /** When the file would have begun on the context's clock, if it had played from its start without a pause. */
  private begin = 0;
  /** Seconds into the file at which it goes on when it is resumed. */
  private place: number;
  private readonly buffer: AudioBuffer;
  /** The part of the file that is played, again and again in a loop. */
  private readonly start: number;
  private readonly end: number;

  constructor(
    private readonly context: AudioContext,
    { buffer, silence }: WebClip,
    private readonly options: VoiceOptions,
  ) {
    this.buffer = buffer;
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    this.gain.gain.value = options.volume;
    this.start = options.round ? LEAD : silence;
    this.end = options.round ? LEAD + options.round : buffer.duration;
    this.place = this.start;
    this.resume();
  }

  setVolume(volume: number): void {
    this.gain.gain.value = volume;
  }

  resume(): void {
    if (this.source) return;
    const { loop, onEnd } = this.options;
    const source = this.context.createBufferSource();
    source.buffer = this.buffer;
    source.loop = loop;
    source.loopStart = this.start;
    source.loopEnd = this.end;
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
    this.place = this.start + (passed % (this.end - this.start));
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
