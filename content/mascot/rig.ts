/*
 * Describes the mascot's skeleton as plain data: the joints that move and the slots that hang
 * pictures on them. Positions are in the space of the drawings, with the feet at 0, 0 and y
 * pointing down, and not relative to the parent: a leaf is at −240 although its stem is at −186. A
 * joint carries its children along, so tilting the ball takes the face, the hat and the hands with
 * it, while the feet belong to the whole and stay. The order matters in both lists: parents come
 * before children, and later slots cover earlier ones.
 */
import type { Joint, Slot } from '../build/skeleton';

/** The joints of a mibo, parents first. */
export const joints: Joint[] = [
  { name: 'root', x: 0, y: 0 },
  { name: 'shadow', parent: 'root', x: 0, y: 0 },
  { name: 'whole', parent: 'root', x: 0, y: 0 },
  { name: 'leftFoot', parent: 'whole', x: -30, y: -20 },
  { name: 'rightFoot', parent: 'whole', x: 30, y: -20 },
  // The ball is squashed against its lower end.
  { name: 'ball', parent: 'whole', x: 0, y: -26 },
  { name: 'face', parent: 'ball', x: 0, y: -108 },
  { name: 'eyes', parent: 'face', x: 0, y: -110 },
  { name: 'mouth', parent: 'face', x: 0, y: -92 },
  { name: 'hat', parent: 'ball', x: 0, y: -176 },
  { name: 'stem', parent: 'ball', x: 0, y: -186 },
  { name: 'leftLeaf', parent: 'stem', x: 0, y: -240 },
  { name: 'rightLeaf', parent: 'stem', x: 0, y: -240 },
  // Hands slide along the edge of the ball when they turn around its middle.
  { name: 'leftHand', parent: 'ball', x: 0, y: -108 },
  { name: 'rightHand', parent: 'ball', x: 0, y: -108 },
  { name: 'leftMark', parent: 'whole', x: -80, y: -196 },
  { name: 'rightMark', parent: 'whole', x: 80, y: -196 },
];

/** The places that show something, from the back to the front. */
export const slots = {
  shadow: { joint: 'shadow', shows: 'shadow' },
  behind: { joint: 'whole', shows: 'worn' },
  back: { joint: 'ball', shows: 'worn' },
  stem: { joint: 'stem', shows: 'stem' },
  leftLeaf: { joint: 'leftLeaf', shows: 'leaf' },
  rightLeaf: { joint: 'rightLeaf', shows: 'leaf' },
  leftFoot: { joint: 'leftFoot', shows: 'foot' },
  rightFoot: { joint: 'rightFoot', shows: 'foot' },
  ball: { joint: 'ball', shows: 'ball' },
  waist: { joint: 'ball', shows: 'worn' },
  face: { joint: 'face', shows: 'face' },
  mouth: { joint: 'mouth', shows: 'smile' },
  eyes: { joint: 'eyes', shows: 'open' },
  tears: { joint: 'eyes', shows: null },
  neck: { joint: 'ball', shows: 'worn' },
  glasses: { joint: 'face', shows: 'worn' },
  hat: { joint: 'hat', shows: 'worn' },
  seat: { joint: 'whole', shows: 'worn' },
  hold: { joint: 'rightHand', shows: 'worn' },
  holdLeft: { joint: 'leftHand', shows: 'worn' },
  stand: { joint: 'root', shows: 'worn' },
  leftHand: { joint: 'leftHand', shows: 'hand' },
  rightHand: { joint: 'rightHand', shows: 'hand' },
  leftMark: { joint: 'leftMark', shows: null },
  rightMark: { joint: 'rightMark', shows: null },
} as const satisfies Record<string, Slot>;

/**
 * Taken from the table itself, so a new slot extends the type without further work. This needs the
 * table to keep its exact keys: it is checked against the slot type and not declared as a record
 * of strings, which would turn this into any string.
 */
export type SlotName = keyof typeof slots;
