import { type Texture, TextureSource } from 'pixi.js';

/** Something loaded that several holders may share. It is freed when the last of them lets go. */
export abstract class Asset {
  private holders = 0;
  private valid = true;

  get refCount(): number {
    return this.holders;
  }

  /** False from the moment the asset is freed. */
  get isValid(): boolean {
    return this.valid;
  }

  addRef(): this {
    this.holders++;
    return this;
  }

  /** Lets go of one hold; the last one frees the asset. */
  decRef(): void {
    if (--this.holders <= 0) this.destroy();
  }

  /** Frees the asset whoever still holds it. */
  destroy(): void {
    if (!this.valid) return;
    this.valid = false;
    this.free();
  }

  protected abstract free(): void;
}

/** How far the stretched middle of a sliced picture is from each edge, in pixels. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A picture, alone or a part of an atlas page. */
export class Picture extends Asset {
  constructor(
    /** @internal */ readonly texture: Texture,
    readonly borders: Borders | null = null,
    /** Whether the pixels go with the picture; not so for a part of a shared page. */
    private readonly ownsPixels = true,
  ) {
    super();
  }

  get width(): number {
    return this.texture.orig.width;
  }

  get height(): number {
    return this.texture.orig.height;
  }

  protected free(): void {
    this.texture.destroy(this.ownsPixels && this.texture.source instanceof TextureSource);
  }
}
