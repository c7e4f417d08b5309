import { Asset } from './assets/asset';
import { type Assets, withoutEnding } from './assets/assets';
import { download } from './assets/download';
import { page } from './engine';
import { type Clip, machine, type Voice } from './machine/machine';

/** A piece of music or an effect. */
export class Sound extends Asset {
  constructor(
    /** The path it was loaded by, without an ending. */
    readonly path: string,
    /** @internal */ readonly clip: Clip,
    /** @internal Seconds of one round of a loop, where the file is longer. */ readonly round?: number,
  ) {
    super();
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Sound> {
    const address = from.addressOf(path, 'mp3');
    const clip = await download(address, () => machine().speaker.load(address));
    return new Sound(withoutEnding(path), clip, from.roundOf(address));
  }
}

interface EffectOptions {
  loop?: boolean;
  /** Called when the effect is over, but not when it was stopped. */
  onEnd?: () => void;
}

interface Playing {
  sound: Sound;
  voice: Voice;
}

/**
 * All that can be heard: one piece of music, and any number of effects. Both fall silent while the page is hidden. What
 * plays is held until it is over or stopped.
 */
export class Sounds {
  private music: Playing | null = null;
  private readonly effects = new Map<number, Playing>();
  private lastId = 0;
  private loudness = { music: 1, effects: 1 };

  constructor() {
    page.on('hide', () => this.pauseAll());
    page.on('show', () => this.resumeAll());
  }

  /** The paths of all that plays, the music first. */
  get playing(): string[] {
    return [...(this.music ? [this.music] : []), ...this.effects.values()].map(({ sound }) => sound.path);
  }

  /** 0 to 1, as all volumes. */
  get musicVolume(): number {
    return this.loudness.music;
  }
  set musicVolume(volume: number) {
    this.loudness.music = volume;
    this.music?.voice.setVolume(volume);
  }

  get effectsVolume(): number {
    return this.loudness.effects;
  }
  set effectsVolume(volume: number) {
    this.loudness.effects = volume;
    for (const { voice } of this.effects.values()) voice.setVolume(volume);
  }

  /** Plays music instead of what is playing. Throws when the machine can't play. */
  playMusic(sound: Sound, loop = true): void {
    const last = this.music;
    const playing = this.start(sound, this.loudness.music, loop, () => {
      if (this.music === playing) this.music = null;
    });
    this.music = playing;
    if (last) stop(last);
  }

  pauseMusic(): void {
    this.music?.voice.pause();
  }

  resumeMusic(): void {
    this.music?.voice.resume();
  }

  stopMusic(): void {
    const { music } = this;
    this.music = null;
    if (music) stop(music);
  }

  /** Plays an effect and returns its id, which is never 0. Throws when the machine can't play. */
  playEffect(sound: Sound, { loop = false, onEnd }: EffectOptions = {}): number {
    const id = ++this.lastId;
    const playing = this.start(sound, this.loudness.effects, loop, () => {
      this.effects.delete(id);
      onEnd?.();
    });
    this.effects.set(id, playing);
    return id;
  }

  stopEffect(id: number): void {
    const effect = this.effects.get(id);
    this.effects.delete(id);
    if (effect) stop(effect);
  }

  /** Stops every effect that was started from a path. */
  stopEffects(path: string): void {
    for (const [id, { sound }] of this.effects) if (sound.path === withoutEnding(path)) this.stopEffect(id);
  }

  /** Stops music and effects. */
  stopAll(): void {
    this.stopMusic();
    for (const id of this.effects.keys()) this.stopEffect(id);
  }

  /** Keeps everything silent until `resumeAll`; then it goes on where it was. */
  pauseAll(): void {
    machine().speaker.pause();
  }

  resumeAll(): void {
    machine().speaker.resume();
  }

  private start(sound: Sound, volume: number, loop: boolean, whenOver: () => void): Playing {
    const onEnd = () => {
      whenOver();
      sound.decRef();
    };
    const voice = machine().speaker.play(sound.clip, { volume, loop, round: sound.round, onEnd });
    return { sound: sound.addRef(), voice };
  }
}

function stop({ sound, voice }: Playing): void {
  voice.stop();
  sound.decRef();
}

export const sounds = new Sounds();
