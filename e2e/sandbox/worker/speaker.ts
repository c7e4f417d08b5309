import type { Files } from './files';

/** Plays nothing, but knows which sounds would be heard. */
export class Speaker {
  private readonly playing = new Set<{ src: string; loop: boolean }>();

  constructor(private readonly files: Files) {}

  /** How many loops sound now. */
  get loops(): number {
    return [...this.playing].filter(({ loop }) => loop).length;
  }

  /** The result of the host's `createInnerAudioContext`. All sounds but loops end at once. */
  createPlayer(): object {
    const ends: (() => void)[] = [];
    const player = {
      src: '',
      loop: false,
      volume: 1,
      onEnded: (call: () => void) => void ends.push(call),
      pause: () => void this.playing.delete(player),
      destroy: () => void this.playing.delete(player),
      play: () => {
        if (!this.files.read(player.src)) throw new Error(`There is no sound at ${player.src}`);
        this.playing.add(player);
        if (!player.loop) setTimeout(() => this.playing.delete(player) && ends.map((call) => call()));
      },
    };
    return player;
  }
}
