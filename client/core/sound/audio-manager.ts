import { clock, Sound, sounds } from '#engine';
import { AssetHandler } from '../assets/asset-handler';
import { Log } from '../log';
import { SetupKey } from '../player/user-setting';
import { isMusicOn, isOn, SoundPlayer } from './sound-player';

/** Music and lasting sounds of single features. They stay loaded only for as long as they play. */
class FeatureAudio extends SoundPlayer {
  /** The piece that a feature wants, also while music is switched off. */
  private musicPath = '';
  /** Effects that will play when they are loaded, by their paths. */
  private readonly waiting = new Map<string, AssetHandler<Sound>>();

  playMusic(path: string, loop = true): void {
    if (this.refusesMusic) return;
    this.musicPath = path;
    if (!isMusicOn()) return;
    const clip = new AssetHandler(path, Sound);
    void this.startMusic(clip, loop).finally(() => clip.release());
  }

  override stopMusic(): void {
    this.musicPath = '';
    super.stopMusic();
  }

  /** The player switched music on. Paused music goes on. If nothing has played yet, the wanted piece begins. */
  openMusic(): void {
    if (this.hasPlayedMusic) sounds.resumeMusic();
    else if (this.musicPath) this.playMusic(this.musicPath);
  }

  /** The player switched music off. */
  closeMusic(): void {
    sounds.pauseMusic();
  }

  /** From 0 to 1. */
  setMusicVolume(volume: number): void {
    sounds.musicVolume = volume;
  }

  setEffectsVolume(volume: number): void {
    sounds.effectsVolume = volume;
  }

  /**
   * Gives the number by which to stop the effect: none when effects are off, −1 when it doesn't play. While a file is
   * loading, one effect waits for it and further ones are dropped.
   */
  async playSound(path: string, loop = false): Promise<number | undefined> {
    if (this.refusesEffects || !isOn(SetupKey.Sound)) return undefined;
    if (this.waiting.has(path)) return -1;
    const clip = new AssetHandler(path, Sound);
    const since = clock.time;
    this.waiting.set(path, clip);
    try {
      const sound = await clip.loadAsync();
      return this.waiting.get(path) === clip ? this.startEffect(sound, since, loop) : -1;
    } catch (error) {
      Log.Warn('音效加载失败', path, error);
      return -1;
    } finally {
      if (this.waiting.get(path) === clip) this.waiting.delete(path);
      clip.release();
    }
  }

  stopSound(id: number): void {
    sounds.stopEffect(id);
  }

  /** Stops the effects from a path, also those that are still loading. */
  stopSoundByName(path: string): void {
    this.waiting.delete(path);
    sounds.stopEffects(path);
  }
}

export const AudioManager = new FeatureAudio();
