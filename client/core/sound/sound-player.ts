import { calm, clock, type Sound, sounds } from '#engine';
import type { AssetHandler } from '../assets/asset-handler';
import { insist } from '../calls';
import { tell } from '../events/tell';
import { Log } from '../log';
import { SetupKey, userSetting } from '../player/user-setting';
import { GameBgmSwitch, getBaseConfig } from '../switches/base-config';

/** An effect that loads later than this is left out, because it wouldn't fit what the player sees. */
const LATE = 0.5;

/** Whether the player wants to hear a kind of sound. */
export const isOn = (kind: SetupKey.Sound | SetupKey.Music): boolean => (userSetting.setup & kind) === 0;

/** Whether music may play. `BaseConfig` can switch it off for all players. */
export const isMusicOn = (): boolean => isOn(SetupKey.Music) && getBaseConfig().bgm !== GameBgmSwitch.close;

/** Stands for the piece that was asked for last. All sound players share it, because only one piece plays at a time. */
let wanted: object | null = null;

/** Starts sounds. After the machine has refused music or an effect, no more of that kind is tried. */
export abstract class SoundPlayer {
  protected refusesMusic = false;
  protected refusesEffects = false;
  protected hasPlayedMusic = false;

  /** Plays a piece in place of all others as soon as it is loaded, if it is still wanted then. */
  protected async startMusic(clip: AssetHandler<Sound>, loop: boolean): Promise<void> {
    const wish = {};
    wanted = wish;
    // While the game is still loading, nobody misses the music.
    await calm();
    const isWanted = (): boolean => wanted === wish;
    if (!isWanted()) return;
    try {
      const sound = await insist(() => clip.loadAsync(), isWanted);
      if (isWanted() && isMusicOn()) this.tryMusic(sound, loop);
    } catch (error) {
      Log.Warn('音乐加载失败', clip.path, error);
    }
  }

  /** Stops the music that plays or is still loading. */
  protected stopMusic(): void {
    wanted = null;
    sounds.stopMusic();
  }

  /** Gives the effect's number, or −1 when it can't play or comes too late. `since` is the time of the request. */
  protected startEffect(sound: Sound, since: number, loop = false): number {
    if (this.refusesEffects || (!loop && clock.time - since > LATE)) return -1;
    try {
      return sounds.playEffect(sound, { loop });
    } catch (error) {
      this.refusesEffects = true;
      Log.Error('音效播放错误', error);
      return -1;
    }
  }

  private tryMusic(sound: Sound, loop: boolean): void {
    try {
      sounds.playMusic(sound, loop);
      this.hasPlayedMusic = true;
    } catch (error) {
      this.refusesMusic = true;
      Log.Error('播放音乐错误', error);
      tell('播放音乐错误，暂时无法再播放了');
    }
  }
}
