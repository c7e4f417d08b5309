import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { Component } from '#engine';

const ENGINES = 'race-car/sound/engine';

export const playSound = (name: 'ready' | 'start' | 'get-fuel'): void =>
  void AudioManager.playSound(`race-car/sound/${name}`);

/** Plays the road's music and the hum of the engines. Players who switch the music off don't hear the hum either. */
export class RaceMood extends Component {
  /** Karts are on the road. */
  hasEngines = false;
  private isHumming = false;

  protected override onEnable(): void {
    Audio.stopBGM();
    AudioManager.playMusic('race-car/sound/bgm');
  }

  protected override onUpdate(): void {
    this.hum(this.hasEngines && Audio.getMusicCan());
  }

  protected override onDisable(): void {
    this.hum(false);
    AudioManager.stopMusic();
    Audio.playBGM('main-rank');
  }

  private hum(isWanted: boolean): void {
    if (isWanted === this.isHumming) return;
    this.isHumming = isWanted;
    if (isWanted) void AudioManager.playSound(ENGINES, true);
    else AudioManager.stopSoundByName(ENGINES);
  }
}
