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
  readonly name: string;

  constructor(
    json: BoneJson,
    private readonly parent: Bone | null,
  ) {
    this.name = json.name;
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = json;
    this.setup = { x, y, rotation, scaleX, scaleY, shearX, shearY };
    this.inherit = json.transform ?? 'normal';
  }

  reset(): void {
    const { setup } = this;
    this.x = setup.x;
    this.y = setup.y;
    this.rotation = setup.rotation;
    this.scaleX = setup.scaleX;
    this.scaleY = setup.scaleY;
    this.shearX = setup.shearX;
    this.shearY = setup.shearY;
  }

  /** Brings the matrix up to date. The parent's matrix must be up to date already. */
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
  /** The name of the attachment to show, by which it is looked up in the skin. */
  wanted: string | null = null;
  colour: Colour;
  /** Shown instead of what skin and animation say. `null` shows nothing, `undefined` replaces nothing. */
  replacement: Attachment | null | undefined;
  /** @internal The last attachment that was looked up in the skin, so that this isn't done in every frame. */
  known: { name: string; attachment: Attachment | null } | null = null;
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
  /** Parents first. */
  readonly bones: readonly Bone[];
  readonly slots: readonly Slot[];
  /** The slots from the one drawn first to the one drawn last. */
  order: readonly Slot[];

  constructor(bones: readonly BoneJson[], slots: readonly SlotJson[]) {
    const named = new Map<string | undefined, Bone>();
    for (const bone of bones) named.set(bone.name, new Bone(bone, named.get(bone.parent) ?? null));
    this.bones = [...named.values()];
    this.slots = slots.map((slot) => new Slot(slot, named.get(slot.bone)!));
    this.order = this.slots;
  }

  /** Returns to the pose in which the skeleton was built. */
  reset(): void {
    for (const bone of this.bones) bone.reset();
    for (const slot of this.slots) slot.reset();
    this.order = this.slots;
  }

  /** Brings all bones up to date. */
  settle(): void {
    for (const bone of this.bones) bone.settle();
  }
}
