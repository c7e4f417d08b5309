import { assets, Node, type NodeFields, SkeletonData } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURES = {
  animal: 'stack-card/spine/animal',
  ring: 'stack-card/spine/ring',
  water: 'stack-card/spine/water',
};

/** Seconds between two poses of what only bobs: every fifth frame; and of what waves or glints: every third. */
const BOBBING = 0.075;
export const CALM = 0.045;
/** By the animal's animation. All others are posed in every frame. */
export const poseEvery: Record<string, number> = { 'Ani/Idle': BOBBING, 'Ani/Idle2': CALM };

/** Of a picture's number; 0 is nobody. */
export const animalSkin = (picture: number): string => `Ani${picture ? String(picture).padStart(3, '0') : 0}`;

/** One of the figures of a level, which are here before it begins. */
export function figure(parent: Node, name: keyof typeof FIGURES, fields?: NodeFields): Spine {
  const spine = parent.addChild(new Node({ name, ...fields })).add(Spine);
  spine.spine.data = assets.find(FIGURES[name], SkeletonData) ?? null;
  return spine;
}

/** A figure for the eye alone. It loads itself, and plays for ever. */
export function scenery(parent: Node, name: keyof typeof FIGURES, animation: string, skin = 'default'): Spine {
  const spine = parent.addChild(new Node(name)).add(Spine);
  void spine.loadSpine(FIGURES[name], () => spine.setNewSkin(skin));
  spine.play(animation, 0);
  return spine;
}
