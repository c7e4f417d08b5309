/*
 * Starts the background music of a visit and keeps it going with a timer. Each piece is played
 * without looping, and after its `seconds` from `bgmList` the timer moves `audioPlayIndex` on and
 * plays the next.
 */
import { StackCardPlayBgmEvent } from '#core/events/event-bus';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { Component } from '#engine';
import { bgmList } from '../stack-card-config';

/** Plays the pool's pieces of music one after the other. The first one is played only once in a visit. */
export class PoolMusic extends Component {
  private audioPlayIndex = 0;

  protected override onStart(): void {
    GameManager.instance.setGameType(GAMETYPE.GAME_StackCard);
    StackCardPlayBgmEvent.on(this.playBgmOnce, this);
    this.playBgmOnce();
  }

  protected override onDisable(): void {
    AudioManager.stopMusic();
  }

  private playBgmOnce(): void {
    const { path, seconds } = bgmList[this.audioPlayIndex]!;
    Audio.stopBGM();
    AudioManager.playMusic(path, false);
    this.unschedule(this.playNext);
    this.scheduleOnce(this.playNext, seconds);
  }

  private playNext(): void {
    // With three pieces the index runs 0, 1, 2, 1, 2: at 2 the remainder is 0, and adding 1 skips
    // the first piece.
    this.audioPlayIndex = (this.audioPlayIndex % (bgmList.length - 1)) + 1;
    this.playBgmOnce();
  }
}
