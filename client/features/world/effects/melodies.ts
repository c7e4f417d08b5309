import { TEvent } from '#core/events/t-event';
import { AudioManager } from '#core/sound/audio-manager';
import { Component } from '#engine';
import { MaxFlagId } from '#schema/world';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

/** A mibo with this title begins to walk. */
export const WorldPartyPlayEvent = new TEvent<[titleId: number]>();
export const WorldWinterPlayEvent = new TEvent<[titleId: number]>();

/** A tune that sounds note by note: one with each step of the player, and of others who wear the same title. */
abstract class WalkingMelody extends Component {
  /** Degrees of the scale; those with a minus are an octave lower. */
  abstract readonly noteList: readonly string[];
  /** How many notes have sounded since the tune last began. */
  playKey = 0;

  protected abstract readonly steps: TEvent<[titleId: number]>;
  protected abstract readonly titleId: number;
  protected abstract readonly folder: string;

  play(): void {
    this.playKey = (this.playKey % this.noteList.length) + 1;
    this.playAudioOnce(this.noteList[this.playKey - 1]!);
  }

  /** Does nothing: the last note ends by itself, and later the tune goes on from there. */
  stop(): void {}

  playAudioOnce(note: string): void {
    void AudioManager.playSound(this.folder + note, false);
  }

  protected override onLoad(): void {
    this.steps.on(this.hear, this);
  }

  protected override onDestroy(): void {
    this.steps.off(this.hear, this);
  }

  private hear(walkersTitle: number): void {
    const ownTitle = MiboWorldDataManager.instance.getCurrentTitleId();
    if (walkersTitle === this.titleId && ownTitle === this.titleId) this.play();
    else this.stop();
  }
}

const notes = (...phrases: string[]): string[] => phrases.join(' ').split(' ');

/** The birthday song of the party's guests. */
export class WorldPartyMusic extends WalkingMelody {
  readonly noteList = notes('-5 -5 -6 -5 1 -7', '-5 -5 -6 -5 2 1', '-5 -5 5 3 1 -7 -6', '4 4 3 1 2 1');
  protected readonly steps = WorldPartyPlayEvent;
  protected readonly titleId = MaxFlagId.Party;
  protected readonly folder = 'audio/sound/party/';
}

/** The carol of players who wear the winter's title. */
export class WorldWinterMusic extends WalkingMelody {
  readonly noteList = notes(
    '-5 -6 -5 3 -5 -6 -5 3 2 2 -7 -7 1 1 -5',
    '-6 -6 1 -7 -6 -5 -6 -5 -3',
    '-6 -6 1 -7 -6 -5 -6 -5 -3',
    '-6 -6 1 -7 -6 -5 -6 -5 -3',
    '2 2 4 2 -7 1 3 1 -5 -3 -5 -4 -2 -1',
  );
  protected readonly steps = WorldWinterPlayEvent;
  protected readonly titleId = MaxFlagId.Winter;
  protected readonly folder = 'audio/sound/winter/';
}
