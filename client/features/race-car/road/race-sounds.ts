import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { Component, clock } from '#engine';

const ENGINES = 'race-car/sound/engine';

const FRAME_RATE = 59;

export const playSound = (name: 'ready' | 'start' | 'get-fuel'): void =>
  void AudioManager.playSound(`race-car/sound/${name}`);

/** What holds while the road is shown: its music, its frame rate, and the hum of the engines, which counts as music. */
export class RaceMood extends Component {
  /** Karts are on the road. */
  hasEngines = false;
  private isHumming = false;
  private frameRateOutside = 0;

  protected override onEnable(): void {
    this.frameRateOutside = clock.frameRate;
    clock.frameRate = FRAME_RATE;
    Audio.stopBGM();
    AudioManager.playMusic('race-car/sound/bgm');
  }

  protected override onUpdate(): void {
    this.hum(this.hasEngines && Audio.getMusicCan());
  }

  protected override onDisable(): void {
    clock.frameRate = this.frameRateOutside;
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
