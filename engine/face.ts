import {
  BatchableSprite,
  type Bounds,
  ExtensionType,
  extensions,
  type InstructionSet,
  Matrix,
  multiplyColors,
  Rectangle,
  type Renderer,
  Texture,
  type TextureSource,
  ViewContainer,
} from 'pixi.js';

const WHITE = 0xffffff;
/** The canvas renderer rounds sizes up. Without this, a rounding error would add a clear column to a picture. */
const NOISE = 1e-4;
/** PixiJS's status of an object that is visible, as are all its parents. */
const SEEN = 7;
/** Shared by all nodes that show nothing of their own. */
const NONE: Quad[] = [];

/** A part of a texture: the fields of PixiJS's own class that its batches read, without the listeners. */
class Part {
  source!: TextureSource;
  readonly frame = new Rectangle();
  readonly uvs = { x0: 0, y0: 0, x1: 0, y1: 0, x2: 0, y2: 0, x3: 0, y3: 0 };
  readonly rotate = 0;
  /** The canvas renderer keeps tinted copies here. */
  tintCache: object | undefined;

  get _source(): TextureSource {
    return this.source;
  }

  set(texture: Texture, x: number, y: number, width: number, height: number): void {
    const { frame, uvs } = this;
    this.source = texture.source;
    this.tintCache = undefined;
    frame.x = texture.frame.x + x;
    frame.y = texture.frame.y + y;
    frame.width = width - NOISE;
    frame.height = height - NOISE;
    uvs.x0 = uvs.x3 = frame.x / this.source.width;
    uvs.x1 = uvs.x2 = frame.right / this.source.width;
    uvs.y0 = uvs.y1 = frame.y / this.source.height;
    uvs.y2 = uvs.y3 = frame.bottom / this.source.height;
  }
}

/** One textured rectangle of a face, as PixiJS's batches take it. */
class Quad extends BatchableSprite {
  /** 0 to 1, on top of the node's own opacity. */
  alpha = 1;
  private bgr = WHITE;
  private part: Part | null = null;
  private place: Matrix | null = null;
  private placed = false;
  /** Pixels of the screen for one unit, if the corner must lie on a whole pixel. 0 if it may lie anywhere. */
  private pixels = 0;

  constructor(private readonly face: Face) {
    super();
    this.renderable = face as never;
    this.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  /** The texture is multiplied by this colour. */
  set tint(rgb: number) {
    this.bgr = ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
  }

  /** Shows a part of the texture only, in the texture's units from its upper left corner. */
  crop(x: number, y: number, width: number, height: number): void {
    this.part ??= new Part();
    this.part.set(this.texture, x, y, width, height);
    this.texture = this.part as unknown as Texture;
  }

  /** Moves, turns and scales the rectangle within the node's space. */
  transformBy(matrix: Matrix): void {
    this.place ??= new Matrix();
    this.place.copyFrom(matrix);
    this.placed = true;
  }

  /** Turns the rectangle clockwise around the origin, and then moves the origin to x, y. */
  standAt(x: number, y: number, radians: number): void {
    this.place ??= new Matrix();
    this.place.identity().rotate(radians).translate(x, y);
    this.placed = true;
  }

  /**
   * Puts the upper left corner on a whole pixel of the screen. `pixels` is how many of them make a unit. Letters are
   * painted for these pixels, and blur between them. A face that is turned or scaled stays where it is.
   */
  alignTo(pixels: number): void {
    this.pixels = pixels;
  }

  /** @internal */
  _set(texture: Texture, left: number, top: number, width: number, height: number): void {
    const { bounds } = this;
    this.texture = texture;
    bounds.minX = left;
    bounds.minY = top;
    bounds.maxX = left + width;
    bounds.maxY = top + height;
    this.tint = WHITE;
    this.alpha = 1;
    this.placed = false;
    this.pixels = 0;
  }

  override get color(): number {
    const inherited = this.face.groupColorAlpha;
    if (this.bgr === WHITE && this.alpha === 1) return inherited;
    const opacity = Math.round((inherited >>> 24) * this.alpha);
    return multiplyColors(this.bgr, inherited & WHITE) + (opacity << 24);
  }

  /** @internal Brings the rectangle to where the node stands now. */
  _follow(): void {
    const { groupTransform } = this.face;
    if (!this.placed && this.pixels === 0) {
      this.transform = groupTransform;
      return;
    }
    if (!this.transform || this.transform === groupTransform) this.transform = new Matrix();
    if (this.placed) this.transform.appendFrom(this.place!, groupTransform);
    else this.align(this.transform.copyFrom(groupTransform));
  }

  private align(transform: Matrix): void {
    const { a, b, c, d } = transform;
    if (a !== 1 || b !== 0 || c !== 0 || d !== 1) return;
    const { minX, minY } = this.bounds;
    transform.tx = Math.round((transform.tx + minX) * this.pixels) / this.pixels - minX;
    transform.ty = Math.round((transform.ty + minY) * this.pixels) / this.pixels - minY;
  }

  /** @internal */
  _addTo(bounds: Bounds): void {
    const { minX, minY, maxX, maxY } = this.bounds;
    if (maxX > minX) bounds.addFrame(minX, minY, maxX, maxY, this.placed ? this.place! : undefined);
  }
}

/** Knows what a node looks like: its `View`. */
interface Drawer {
  draw(face: Face): void;
}

/**
 * The PixiJS side of one node: a container that may also show textured rectangles of its own, beneath its children.
 * A bare sprite can't have children, and a second object for each picture would double the work of every frame.
 */
export class Face extends ViewContainer {
  /** Empty while there is nothing of its own to draw. */
  override renderPipeId = '';
  batched = true;
  private drawer: Drawer | null = null;
  private stale = false;
  private quads = NONE;
  private used = 0;

  constructor() {
    super({ label: '' });
    this.allowChildren = true;
  }

  /** From now on `drawer` draws the face. With null the face is empty. */
  drawnBy(drawer: Drawer | null): void {
    this.drawer = drawer;
    this.renderPipeId = drawer ? 'face' : '';
    this.stale = true;
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  /** The face is drawn anew before the next picture that shows it. */
  redraw(): void {
    this.stale = true;
    if (this.renderPipeId) this.onViewUpdate();
  }

  /** For the drawer: shows a texture in a box of the node's space. y points down here, as everywhere in PixiJS. */
  add(texture: Texture, left: number, top: number, width: number, height: number): Quad {
    if (this.quads === NONE) this.quads = [];
    this.quads[this.used] ??= new Quad(this);
    const quad = this.quads[this.used++]!;
    quad._set(texture, left, top, width, height);
    return quad;
  }

  /** @internal All rectangles, drawn anew if need be. */
  _settled(): readonly Quad[] {
    if (!this.stale) return this.quads;
    this.stale = false;
    this.used = 0;
    this.drawer?.draw(this);
    // Rectangles that are no longer needed stay, without a size: taking them out would rebuild every batch.
    for (let i = this.used; i < this.quads.length; i++) this.quads[i]!._set(Texture.EMPTY, 0, 0, 0, 0);
    return this.quads;
  }

  protected updateBounds(): void {
    this._bounds.clear();
    for (const quad of this._settled()) quad._addTo(this._bounds);
  }
}

/** Puts faces into PixiJS's batches. */
class FacePipe {
  static readonly extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.WebGPUPipes, ExtensionType.CanvasPipes],
    name: 'face',
  };

  constructor(private readonly renderer: Renderer) {}

  addRenderable(face: Face, instructions: InstructionSet): void {
    for (const quad of face._settled()) {
      quad._follow();
      this.renderer.renderPipes.batch.addToBatch(quad, instructions);
    }
  }

  updateRenderable(face: Face): void {
    for (const quad of face._settled()) {
      quad._follow();
      quad._batcher.updateElement(quad);
    }
  }

  /** True when the batches must be built anew. */
  validateRenderable(face: Face): boolean {
    if (face.globalDisplayStatus < SEEN) return false;
    return face._settled().some((quad) => !quad._batcher?.checkAndUpdateTexture(quad, quad.texture));
  }

  destroy(): void {}
}

extensions.add(FacePipe);
