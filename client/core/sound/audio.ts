import { Sound, sounds } from '#engine';
import { AssetHandler } from '../assets/asset-handler';
import { isDasmirOS } from '../environment/data-env';
import { StackCardPlayBgmEvent } from '../events/event-bus';
import { GameManager } from '../game/game-manager';
import { GAMETYPE } from '../game/game-type';
import { Log } from '../log';
import { SetupKey } from '../player/user-setting';
import { isMusicOn, isOn, SoundPlayer } from './sound-player';

/** Games with a music of their own. */
const pieces: Partial<Record<GAMETYPE, string>> = {
  [GAMETYPE.GAME_Planet]: 'planet/sound/planet_bgm',
  [GAMETYPE.GAME_Mahjong]: 'mahjong/sound/bgm',
  [GAMETYPE.GAME_Zandor]: 'audio/sound/zandor/game_cycle',
  [GAMETYPE.GAME_Fennix]: 'audio/music/fennix_bgm',
};

/** The music of what is being played, and the effects of the whole game. What played once stays loaded. */
class GameAudio extends SoundPlayer {
  private readonly clips = new Map<string, AssetHandler<Sound>>();

  /** Falls silent, then begins the music of the current game type. The log tells the reason. */
  playBGM(reason: string): void {
    if (this.refusesMusic) return;
    this.stopBGM();
    Log.Info('playBGM ###', reason);
    if (!isMusicOn()) return;
    const type = GameManager.instance.gameType;
    if (type === GAMETYPE.GAME_StackCard) {
      StackCardPlayBgmEvent.emit();
      return;
    }
    const common = type === GAMETYPE.GAMEMAIN ? 'main_music' : 'game_cycle';
    this.playAudioMusic(pieces[type] ?? `audio/music/${common}${isDasmirOS() ? '_Global' : ''}.mp3`, true);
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
    if (isMusic) void this.startMusic(clip, true);
    else clip.loadOnComplete((sound) => this.startEffect(sound));
  }
}

export const Audio = new GameAudio();
