import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component } from '#engine';

/** The map has no music: now and then a bird calls in its place. */
export class BirdCalls extends Component {
  birdAudio1 = 'audio/sound/world/bird1.mp3';
  birdAudio2 = 'audio/sound/world/bird2.mp3';

  protected override onLoad(): void {
    if (Audio.getMusicCan()) this.schedule(this.call, rnd(10, 15));
  }

  private call(): void {
    if (Audio.getMusicCan()) Audio.playAudioMusic(rnd(1) ? this.birdAudio1 : this.birdAudio2);
  }
}
