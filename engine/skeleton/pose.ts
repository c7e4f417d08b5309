import { Matrix } from 'pixi.js';
import type { Attachment, Colour } from './attachment';
import { colourOf } from './attachment';
import type { BoneJson, Inherit, SlotJson } from './format';
import { type Place, placeOf } from './place';

const parentPart = new Matrix();

/** One bone of one skeleton on the stage. */
export class Bone implements Place {
  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  shearX = 0;
  shearY = 0;
  /** From the bone's space to that of the skeleton's node; y down. */
  readonly matrix = new Matrix();
  private readonly setup: Readonly<Place>;
  private readonly inherit: Inherit;

  constructor(
    json: BoneJson,
    private readonly parent: Bone | null,
  ) {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = json;
    this.setup = { x, y, rotation, scaleX, scaleY, shearX, shearY };
    this.inherit = json.transform ?? 'normal';
  }

  reset(): void {
    Object.assign(this, this.setup);
  }

  /** Brings the matrix up to date; that of the parent must be so already. */
  settle(): void {
    placeOf(this.matrix, this);
    const parent = this.parent?.matrix;
    if (!parent) return;
    if (this.inherit === 'normal') {
      this.matrix.prepend(parent);
      return;
    }
    const { x, y } = parent.apply({ x: this.x, y: 0 - this.y });
    this.matrix.prepend(handedDown(parent, this.inherit));
    this.matrix.tx = x;
    this.matrix.ty = y;
  }
}

/** The part of a parent's matrix that a bone with a special inheritance still follows. */
function handedDown({ a, b, c, d }: Matrix, inherit: Inherit): Matrix {
  if (inherit === 'onlyTranslation') return parentPart.identity();
  const mirrored = a * d - b * c < 0 ? -1 : 1;
  const length = Math.hypot(a, b) || 1;
  const cos = a / length;
  const sin = b / length;
  if (inherit === 'noScale') return parentPart.set(cos, sin, 0 - sin * mirrored, cos * mirrored, 0, 0);
  if (inherit === 'noScaleOrReflection') return parentPart.set(cos, sin, 0 - sin, cos, 0, 0);
  // What is left of the parent once its turn is undone: its size and slant.
  return parentPart.set(length, 0, cos * c + sin * d, (cos * d - sin * c) * mirrored, 0, 0);
}

/** One slot of one skeleton on the stage: a place in the drawing order that shows one attachment at a time. */
export class Slot {
  readonly name: string;
  /** The name under which the skin is asked for what to show. */
  wanted: string | null = null;
  colour: Colour;
  /** Shown instead of what skin and animation say, also when it is nothing. */
  replacement: Attachment | null | undefined;
  private readonly setupColour: Colour;

  constructor(
    private readonly json: SlotJson,
    readonly bone: Bone,
  ) {
    this.name = json.name;
    this.setupColour = colourOf(json.color);
    this.colour = this.setupColour;
  }

  reset(): void {
    this.wanted = this.json.attachment ?? null;
    this.colour = this.setupColour;
  }
}

/** How one skeleton stands at the moment. */
export class Pose {
  readonly bones = new Map<string, Bone>();
  readonly slots = new Map<string, Slot>();
  /** The slots from the one drawn first to the one drawn last. */
  order: readonly Slot[];
  private readonly setupOrder: readonly Slot[];

  constructor(bones: readonly BoneJson[], slots: readonly SlotJson[]) {
    for (const bone of bones) this.bones.set(bone.name, new Bone(bone, this.bones.get(bone.parent ?? '') ?? null));
    for (const slot of slots) this.slots.set(slot.name, new Slot(slot, this.bones.get(slot.bone)!));
    this.setupOrder = [...this.slots.values()];
    this.order = this.setupOrder;
  }

  /** Back to how the skeleton was built. */
  reset(): void {
    for (const bone of this.bones.values()) bone.reset();
    for (const slot of this.setupOrder) slot.reset();
    this.order = this.setupOrder;
  }

  /** Brings all bones up to date, parents first. */
  settle(): void {
    for (const bone of this.bones.values()) bone.settle();
  }
}
