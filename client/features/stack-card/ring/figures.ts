import { assets, Node, type NodeFields, SkeletonData } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURES = {
  animal: 'stack-card/spine/animal',
  ring: 'stack-card/spine/ring',
  water: 'stack-card/spine/water',
};

/** Seconds between two poses of figures that only bob or glint. They move in every fifth frame. */
export const CALM = 0.075;
/** Seconds between two poses, by the animal's animation. In all other animations it moves in every frame. */
export const poseEvery: Record<string, number> = { 'Ani/Idle': CALM, 'Ani/Idle2': 0.06 };

/** The skin for a picture's number. 0 shows no animal. */
export const animalSkin = (picture: number): string => `Ani${picture ? String(picture).padStart(3, '0') : 0}`;

/** Adds one of the figures that are loaded before a level begins. */
export function figure(parent: Node, name: keyof typeof FIGURES, fields?: NodeFields): Spine {
  const spine = parent.addChild(new Node({ name, ...fields })).add(Spine);
  spine.spine.data = assets.find(FIGURES[name], SkeletonData) ?? null;
  return spine;
}

/** Adds a figure for decoration. It loads by itself, and repeats its animation for ever. */
export function scenery(parent: Node, name: keyof typeof FIGURES, animation: string, skin = 'default'): Spine {
  const spine = parent.addChild(new Node(name)).add(Spine);
  void spine.loadSpine(FIGURES[name]);
  spine.setNewSkin(skin);
  spine.play(animation, 0);
  return spine;
}
