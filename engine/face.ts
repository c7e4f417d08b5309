import {
  BatchableSprite,
  ExtensionType,
  extensions,
  type InstructionSet,
  multiplyColors,
  type Renderer,
  Texture,
  ViewContainer,
} from 'pixi.js';

const WHITE = 0xffffff;

/**
 * The PixiJS side of one node: a container that may also show one texture, stretched over the node's box. A bare
 * sprite can't have children, and a second object for each picture would double the work of every frame.
 */
export class Face extends ViewContainer {
  /** Empty while there is nothing of its own to draw. */
  override renderPipeId = '';
  batched = true;
  texture: Texture = Texture.EMPTY;
  /** Multiplies this texture only, not the children; blue, green, red as PixiJS keeps colours. */
  colour = WHITE;
  /** The part of the node's box that the texture's pixels cover, y down. */
  readonly area = { minX: 0, maxX: 0, minY: 0, maxY: 0 };

  constructor() {
    super({ label: '' });
    this.allowChildren = true;
  }

  /** Shows a texture in a box, or none. */
  show(texture: Texture | null): void {
    const pipe = texture ? 'face' : '';
    this.texture = texture ?? Texture.EMPTY;
    if (pipe === this.renderPipeId) return;
    this.renderPipeId = pipe;
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  setArea(left: number, top: number, width: number, height: number): void {
    const { area, texture } = this;
    const { trim, orig } = texture;
    if (trim) {
      area.minX = left + (trim.x / orig.width) * width;
      area.minY = top + (trim.y / orig.height) * height;
      area.maxX = area.minX + (trim.width / orig.width) * width;
      area.maxY = area.minY + (trim.height / orig.height) * height;
    } else {
      area.minX = left;
      area.minY = top;
      area.maxX = left + width;
      area.maxY = top + height;
    }
    if (this.renderPipeId) this.onViewUpdate();
  }

  setColour(rgb: number): void {
    this.colour = ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
    if (this.renderPipeId) this.onViewUpdate();
  }

  protected updateBounds(): void {
    const { minX, minY, maxX, maxY } = this.area;
    this._bounds.set(minX, minY, maxX, maxY);
  }
}

/** One textured quad of a batch, in the face's own colour. */
class BatchableFace extends BatchableSprite {
  constructor(private readonly face: Face) {
    super();
    this.renderable = face as never;
    this.transform = face.groupTransform;
    this.bounds = face.area;
  }

  override get color(): number {
    const inherited = this.face.groupColorAlpha;
    if (this.face.colour === WHITE) return inherited;
    return multiplyColors(this.face.colour, inherited & WHITE) + (inherited & 0xff000000);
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
    this.renderer.renderPipes.batch.addToBatch(this.quadOf(face), instructions);
  }

  updateRenderable(face: Face): void {
    const quad = this.quadOf(face);
    quad._batcher.updateElement(quad);
  }

  validateRenderable(face: Face): boolean {
    const quad = this.quadOf(face);
    return !quad._batcher.checkAndUpdateTexture(quad, face.texture);
  }

  destroy(): void {}

  private quadOf(face: Face): BatchableFace {
    const own = face._gpuData as Record<number, BatchableFace>;
    own[this.renderer.uid] ??= new BatchableFace(face);
    const quad = own[this.renderer.uid]!;
    quad.texture = face.texture;
    return quad;
  }
}

extensions.add(FacePipe);
