import type { Clip, Speaker, Voice, VoiceOptions } from '../machine';
import { SilentVoice } from '../silent-voice';
import type { Api, AudioPlayer } from './api';

/** Seconds that an effect takes when nobody hears it: hosts don't tell how long a file is. */
const UNHEARD = 1;

/** Sound by the host's audio players, one for each voice. */
export class HostSpeaker implements Speaker {
  /** The audio players that sound, or would if the speaker weren't paused. */
  private readonly running = new Set<AudioPlayer>();
  private isPaused = false;

  constructor(
    private readonly api: Api,
    /** Gives the path by which the host finds the file of an address. */
    private readonly locate: (address: string) => Promise<string>,
  ) {}

  async load(address: string): Promise<Clip> {
    return { address: await this.locate(address) };
  }

  play({ address }: Clip, options: VoiceOptions): Voice {
    const { volume, loop, onEnd } = options;
    // Effects that start while the game is hidden would all sound at once when it is shown again.
    if (this.isPaused && !loop) return new SilentVoice(UNHEARD, options);
    const player = Object.assign(this.api.createInnerAudioContext(), { src: address, volume, loop });
    let isOver = false;
    const voice: Voice = {
      setVolume: (volume) => Object.assign(player, { volume }),
      pause: () => this.running.delete(player) && player.pause(),
      resume: () => {
        if (isOver || this.running.has(player)) return;
        this.running.add(player);
        if (!this.isPaused) player.play();
      },
      stop: () => {
        if (isOver) return;
        isOver = true;
        this.running.delete(player);
        // Phones have only a few audio players.
        player.destroy();
      },
    };
    const end = (): void => {
      if (isOver || loop) return;
      voice.stop();
      onEnd();
    };
    player.onEnded(end);
    voice.resume();
    // This comes last. Otherwise an audio player that fails at once would call `onEnd` before it has begun.
    player.onError?.(end);
    return voice;
  }

  pause(): void {
    this.isPaused = true;
    for (const player of this.running) player.pause();
  }

  resume(): void {
    this.isPaused = false;
    for (const player of this.running) player.play();
  }
}
