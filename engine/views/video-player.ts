import { assets } from '../assets/assets';
import { readFile } from '../assets/download';
import { Component } from '../component';
import { Emitter } from '../emitter';
import { stage } from '../engine';
import { type Film, machine } from '../machine/machine';

/**
 * A silent video in its node's box. Machines draw it above all that the game draws, so it is gone while its node is
 * hidden or it `isCovered`. Put a still picture beneath it, for those times and for machines without video.
 */
export class VideoPlayer extends Component {
  path = '';
  /** Hook: tells whether something of the game lies over the video now. */
  isCovered: () => boolean = () => false;
  readonly events = new Emitter<{ end: []; error: [] }>();

  #isWanted = false;
  /** The video that is open or being opened. Each opening has its own record, which tells late answers apart. */
  #showing: { film: Film | null; place: string } | null = null;

  /** Brings a video's file to the device ahead of time. */
  static async preload(path: string): Promise<void> {
    await readFile(assets.addressOf(path, 'mp4'));
  }

  /** Plays from the beginning, now or as soon as it can be seen. */
  play(): void {
    this.#isWanted = true;
    this.#showing?.film?.play();
  }

  protected override onLateUpdate(): void {
    if (!this.#isWanted || this.isCovered()) this.onDisable();
    else if (this.#showing) this.follow();
    else void this.open();
  }

  protected override onDisable(): void {
    this.#showing?.film?.remove();
    this.#showing = null;
  }

  private async open(): Promise<void> {
    const showing = { film: null as Film | null, place: '' };
    this.#showing = showing;
    const error = (): void => {
      if (this.#showing !== showing) return;
      this.#isWanted = false;
      this.onDisable();
      this.events.emit('error');
    };
    const film = await machine()
      .openFilm(assets.addressOf(this.path, 'mp4'), { end: () => this.events.emit('end'), error })
      .catch(error);
    if (this.#showing !== showing) return film?.remove();
    showing.film = film ?? null;
    this.follow();
    film?.play();
  }

  private follow(): void {
    const showing = this.#showing!;
    const box = stage.toScreen(this.node.worldBox);
    const place = Object.values(box).join();
    if (!showing.film || place === showing.place) return;
    showing.place = place;
    showing.film.move(box);
  }
}
