import { LatestAsset } from '#core/assets/latest-asset';
import { Log } from '#core/log';
import { Component, type Kind, Sprite } from '#engine';
import { GIF, RemoteGif } from './gif';

/** Plays a GIF on the sprite of its node: the one that it was asked for last. It holds the GIF while that shows. */
export class GifPlayer extends Component {
  /** The path of one of the game's own GIFs, which plays at once. */
  path = '';
  /** Whether the GIF of `path` plays for ever. */
  loop = false;
  readonly #gifs = new LatestAsset<GIF>(this);
  #gif: GIF | null = null;
  #next = 0;

  /** Loads the GIF of `path`. Rejects when it can't. */
  async preload(): Promise<void> {
    await this.load(this.path, GIF);
  }

  /** Loads a GIF from the web and plays it for ever. Rejects when it can't. */
  async loadUrl(url: string): Promise<void> {
    if (await this.load(url, RemoteGif)) this.play(true);
  }

  /** Plays from the first frame, or from where it is. Without `loop` the last frame stays. */
  play(loop = false, continuing = false): void {
    if (continuing) this.unscheduleAll();
    else this.stop();
    const gif = this.#gif;
    if (!gif) return;
    if (this.#next >= gif.length) {
      this.#next = 0;
      if (!loop) return;
    }
    const sprite = this.node.get(Sprite) ?? this.node.add(Sprite, { autoSize: this.node.width === 0 });
    sprite.picture = gif.spriteFrames[this.#next]!;
    this.scheduleOnce(() => this.play(loop, true), gif.delays[this.#next++]! / 100);
  }

  stop(): void {
    this.#next = 0;
    this.unscheduleAll();
  }

  protected override onStart(): void {
    if (!this.path) return;
    this.load(this.path, GIF).then(
      (isHere) => isHere && this.play(this.loop),
      (error) => Log.Error('gif加载失败', this.path, error),
    );
  }

  /** Returns false when another GIF is wanted by now, or this component is gone. */
  private async load(path: string, kind: Kind<GIF>): Promise<boolean> {
    const gif = await this.#gifs.load(path, kind);
    if (gif) this.#gif = gif;
    return gif !== null;
  }
}
