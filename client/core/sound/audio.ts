import { clock, Sound, sounds } from '#engine';
import { AssetHandler } from '../assets/asset-handler';
import { isDasmirOS } from '../environment/data-env';
import { StackCardPlayBgmEvent } from '../events/event-bus';
import { GameManager } from '../game/game-manager';
import { GAMETYPE } from '../game/game-type';
import { Log } from '../log';
import { SetupKey, settings, userSetting } from '../player/user-setting';
import { BaseConfigEvent } from '../switches/base-config';
import { AudioManager } from './audio-manager';
import { isMusicOn, isOn, SoundPlayer } from './sound-player';

/** Games with a music of their own. */
const pieces: Partial<Record<GAMETYPE, string>> = {
  [GAMETYPE.GAME_Planet]: 'planet/sound/planet_bgm',
  [GAMETYPE.GAME_Mahjong]: 'mahjong/sound/bgm',
  [GAMETYPE.GAME_Zandor]: 'audio/sound/zandor/game_cycle',
  [GAMETYPE.GAME_Fennix]: 'audio/music/fennix_bgm',
};

/** Abroad the partner's app has pieces of its own. */
const fileOf = (base: string): string => `${base}${isDasmirOS() ? '_Global' : ''}.mp3`;

/** The background music, and the effects of the whole game. Files stay loaded after they have played once. */
class GameAudio extends SoundPlayer {
  private readonly clips = new Map<string, AssetHandler<Sound>>();
  private musicPath = '';

  /** Stops all sounds, then begins the music of the current game type. The reason is for the log. */
  playBGM(reason: string): void {
    Log.Info('playBGM ###', reason);
    if (!this.makeRoom()) return;
    const type = GameManager.instance.gameType;
    const common = type === GAMETYPE.GAMEMAIN ? 'main_music' : 'game_cycle';
    if (type === GAMETYPE.GAME_StackCard) StackCardPlayBgmEvent.emit();
    else this.playAudioMusic(pieces[type] ?? fileOf(`audio/music/${common}`), true);
  }

  /** Stops all sounds, then begins a piece. Its name comes without the ending of the file. */
  playMusic(base: string): void {
    if (this.makeRoom()) this.playAudioMusic(fileOf(base), true);
  }

  /** Begins the last piece again. */
  updateAudioStatus(): void {
    this.playAudioMusic(this.musicPath, true);
  }

  /** Stops everything that can be heard. */
  stopBGM(): void {
    Log.Info('stopBGM ###');
    this.stopMusic();
    sounds.stopAll();
  }

  /** Whether the player wants music. */
  getMusicCan(): boolean {
    return isOn(SetupKey.Music);
  }

  /** Plays a file once, as an effect, or again and again in place of other music. */
  playAudioMusic(path: string, isMusic = false): void {
    const isHeard = isMusic ? !this.refusesMusic && isMusicOn() : isOn(SetupKey.Sound);
    if (!path || !isHeard) return;
    const clip = this.clips.get(path) ?? new AssetHandler(path, Sound);
    this.clips.set(path, clip);
    if (isMusic) {
      this.musicPath = path;
      void this.startMusic(clip, true);
      return;
    }
    const since = clock.time;
    clip.loadOnComplete((sound) => this.startEffect(sound, since));
  }

  /** Stops all sounds, unless the machine refuses music. True when music may follow. */
  private makeRoom(): boolean {
    if (this.refusesMusic) return false;
    this.stopBGM();
    return isMusicOn();
  }
}

export const Audio = new GameAudio();

BaseConfigEvent.on(() => void (isMusicOn() || Audio.stopBGM()));

/** The player has switched music on or off, or the setting has just come from the server. */
settings.UpdateEvent.on(({ setup }) => {
  if (((setup ^ userSetting.setup) & SetupKey.Music) === 0) return;
  if (Audio.getMusicCan()) {
    AudioManager.openMusic();
    Audio.playBGM('setup');
  } else {
    Audio.stopBGM();
    AudioManager.closeMusic();
  }
});
