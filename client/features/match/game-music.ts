import { AssetHandler } from '#core/assets/asset-handler';
import { noReenter } from '#core/calls';
import { isDasmirOS } from '#core/environment/data-env';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { isMusicOn } from '#core/sound/sound-player';
import { Component, Sound, sounds } from '#engine';

/** A jingle that takes longer to load than this many seconds isn't played. */
const PATIENCE = 3;

/** The music on the board. The first game after a start of the app begins with a jingle. */
export class GameMusic extends Component {
  private beginBGM = false;

  playGameBgMusic(): void {
    if (this.beginBGM || !isMusicOn()) Audio.playBGM('gameLayer');
    else {
      Audio.stopBGM();
      void this.playJingle();
    }
  }

  /** Players who leave and come back while the jingle loads hear it once. */
  private readonly playJingle = noReenter(async () => {
    const jingle = new AssetHandler(`audio/music/game_begin${isDasmirOS() ? '_Global' : ''}.mp3`, Sound, this);
    try {
      const sound = await this.wait(jingle.loadAsync(), PATIENCE);
      if (!sound) this.goOn();
      else if (this.isRunning) sounds.playEffect(sound, { onEnd: this.goOn });
    } catch (error) {
      Log.Warn('开场音乐播放错误', error);
      this.goOn();
    }
  });

  private readonly goOn = (): void => {
    this.beginBGM = true;
    if (this.isRunning) Audio.playBGM('gameLayer');
  };
}
