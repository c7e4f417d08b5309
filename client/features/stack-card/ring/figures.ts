import { assets, Node, type NodeFields, SkeletonData } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURES = {
  animal: 'stack-card/spine/animal',
  ring: 'stack-card/spine/ring',
  water: 'stack-card/spine/water',
};

/** Seconds between two poses of what only bobs or glints: every fifth frame. */
export const CALM = 0.075;
/** By the animal's animation: a paw waves in every fourth frame. All others are posed in each one. */
export const poseEvery: Record<string, number> = { 'Ani/Idle': CALM, 'Ani/Idle2': 0.06 };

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
  void spine.loadSpine(FIGURES[name]);
  spine.setNewSkin(skin);
  spine.play(animation, 0);
  return spine;
}
