/** The published JSON format of skeletons, version 3.8, as far as this engine plays it. Angles are in degrees. */
export interface SkeletonJson {
  bones: BoneJson[];
  slots?: SlotJson[];
  skins?: SkinJson[];
  events?: Record<string, EventValues>;
  animations?: Record<string, AnimationJson>;
}

/** What a bone takes over from its parent besides the place. */
export type Inherit = 'normal' | 'onlyTranslation' | 'noRotationOrReflection' | 'noScale' | 'noScaleOrReflection';

export interface BoneJson {
  name: string;
  parent?: string;
  transform?: Inherit;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
}

export interface SlotJson {
  name: string;
  bone: string;
  /** Red, green, blue and alpha as eight hexadecimal digits. */
  color?: string;
  attachment?: string | null;
}

export interface SkinJson {
  name: string;
  /** By slot, then by the name under which slots and animations ask for it. */
  attachments?: Record<string, Record<string, AttachmentJson>>;
}

export interface AttachmentJson {
  type?: string;
  name?: string;
  /** The region's name where it isn't the attachment's. */
  path?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width: number;
  height: number;
  color?: string;
}

export interface EventValues {
  int?: number;
  float?: number;
  string?: string;
}

/** A key of a timeline. `curve` leads to the next one: linear, a jump at its end, or a Bézier curve with c2 to c4. */
export interface KeyJson {
  time?: number;
  curve?: number | 'stepped';
  c2?: number;
  c3?: number;
  c4?: number;
}

export type TurnKeyJson = KeyJson & { angle?: number };
export type PairKeyJson = KeyJson & { x?: number; y?: number };

export interface AnimationJson {
  bones?: Record<
    string,
    { rotate?: TurnKeyJson[]; translate?: PairKeyJson[]; scale?: PairKeyJson[]; shear?: PairKeyJson[] }
  >;
  slots?: Record<
    string,
    { attachment?: { time?: number; name: string | null }[]; color?: (KeyJson & { color: string })[] }
  >;
  drawOrder?: { time?: number; offsets?: { slot: string; offset: number }[] }[];
  events?: ({ time?: number; name: string } & EventValues)[];
}
