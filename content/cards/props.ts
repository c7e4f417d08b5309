import { type FaceName, faceOnTile } from '../blocks/faces';
import { colours } from '../drawing';
import { lettering } from '../lettering';
import { blush, face, foot, hand, leaf, stem } from '../mascot/body';
import { type Look, outfitOf } from '../mascot/costume';
import { costumes } from '../mascot/costumes';
import { eyes, marks, mouths, shadow, tears } from '../mascot/looks';
import type { Eyes, Mark, Mouth } from '../mascot/motion';
import { at, light, mirrored, oval, patch, shape } from '../mascot/pen';
import { type SlotName, slots } from '../mascot/rig';
import { back } from '../pictures/blocks/block';

/** What shared cards are composed of. */

export const [WIDTH, HEIGHT] = [500, 400];

const moods = {
  glad: ['happy', 'laugh'],
  keen: ['shining', 'laugh'],
  sly: ['wink', 'cat'],
  amazed: ['shining', 'round'],
  tired: ['sleepy', 'round'],
  afraid: ['tight', 'wavy', 'sweat'],
  puzzled: ['open', 'round', 'question'],
  beaten: ['sad', 'wavy'],
} as const satisfies Record<string, readonly [Eyes, Mouth, Mark?]>;

/** A mibo by the skin of its costume, and how it feels. */
export type Actor = readonly [skin: string, mood: keyof typeof moods];

/** A mibo that stands at 0, 0. In good spirits it has its hands up. */
export function actor([skin, mood]: Actor, without: SlotName[] = []): string {
  return posed(costumes.find((costume) => costume.skin === skin)!, mood, without);
}

/** Like `actor`, for any look: it needn't be a costume. */
export function posed(look: Look, mood: Actor[1], without: SlotName[] = []): string {
  const { feet = foot(), ...worn } = outfitOf(look);
  const paw = hand(look.fluff);
  const [looks, says, mark] = moods[mood] as readonly [Eyes, Mouth, Mark?];
  const raised = (svg: string) => (says === 'laugh' ? `<g transform="rotate(-32 0 -108)">${svg}</g>` : svg);
  const parts: Partial<Record<SlotName, string>> = {
    shadow,
    stem,
    leftLeaf: mirrored(leaf('#8FD99A')),
    rightLeaf: leaf('#B5E86E'),
    leftFoot: mirrored(feet),
    rightFoot: feet,
    face: face() + blush + mirrored(blush),
    mouth: mouths[says],
    eyes: eyes[looks],
    tears: mood === 'beaten' ? tears : '',
    leftHand: mirrored(worn.holdLeft ? paw : raised(paw)),
    rightHand: worn.hold ? paw : raised(paw),
    rightMark: mark && at(92, -196, marks[mark], 12, 1.3),
    ...worn,
  };
  return Object.keys(slots)
    .filter((slot) => !without.includes(slot as SlotName))
    .map((slot) => parts[slot as SlotName] ?? '')
    .join('');
}

/** A tile around 0, 0, with a face or a drawing on it. */
export const stone = (svg: string, edge: string = colours.edge): string =>
  at(-60, -68, back(colours.cream, edge).svg + svg);

export const tile = (name: FaceName): string => stone(faceOnTile(name));

export const words = (text: string, size: number, width: number, fill: string = colours.white): string =>
  lettering(text, { size, width, fill });

/** Air with light from a point. */
export function burst(colour: string, x: number, y: number): string {
  const ray = patch('M0 0L-118 -900H118z', light(colour, 0.3));
  const rays = Array.from({ length: 12 }, (_, index) => at(x, y, ray, index * 30 + 8));
  return patch(`M0 0H${WIDTH}V900H0z`, colour) + rays.join('') + patch(oval(x, y, 130), light(colour, 0.6), 0.6);
}

/** The top of a planet, which is highest at y. */
export const hill = (y: number, colour: string = colours.mint): string =>
  shape(oval(WIDTH / 2, y + 200, 480, 200), colour, 6);

/** Glints at places: x, y and size. */
export const glints = (...places: [number, number, number][]): string =>
  places
    .map(([x, y, size]) => at(x, y, patch('M0-14Q2-2 14 0Q2 2 0 14Q-2 2-14 0Q-2-2 0-14z', colours.white), 0, size))
    .join('');
