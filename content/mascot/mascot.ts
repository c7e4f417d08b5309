import type { Part, Skeleton, Skin } from '../build/skeleton';
import { blush, face, foot, hand, leaf, stem } from './body';
import { type Look, outfitOf } from './costume';
import { costumes, groupOf } from './costumes';
import { eyes, marks, mouths, shadow, tears } from './looks';
import { bake, type Move } from './motion';
import { moves } from './moves';
import { at, mirrored } from './pen';
import { joints, type SlotName, slots } from './rig';

const part = (slot: SlotName, name: string, svg: string): Part => ({ slot, name, svg });

/** A part that its twin shows on the other side. */
const pair = (right: SlotName, left: SlotName, name: string, svg: string): Part[] => [
  { slot: right, name, svg, region: name },
  { slot: left, name, svg, region: name, mirrored: true },
];

const each = (slot: SlotName, drawings: Record<string, string>): Part[] =>
  Object.entries(drawings).map(([name, svg]) => part(slot, name, svg));

/** The parts that every mibo has. A costume may replace them. */
const common: Part[] = [
  part('shadow', 'shadow', shadow),
  part('stem', 'stem', stem),
  part('leftLeaf', 'leaf', mirrored(leaf('#8FD99A'))),
  part('rightLeaf', 'leaf', leaf('#B5E86E')),
  ...pair('rightFoot', 'leftFoot', 'foot', foot()),
  part('face', 'face', face() + blush + mirrored(blush)),
  ...each('mouth', mouths),
  ...each('eyes', eyes),
  part('tears', 'tears', tears),
  ...Object.entries(marks).flatMap(([name, svg]) => pair('rightMark', 'leftMark', name, at(80, -196, svg))),
];

/** The parts that a look adds or replaces. */
export function partsOf(look: Look): Part[] {
  const { ball, feet, ...worn } = outfitOf(look);
  return [
    part('ball', 'ball', ball),
    ...pair('rightHand', 'leftHand', 'hand', hand(look.fluff)),
    ...(feet ? pair('rightFoot', 'leftFoot', 'foot', feet) : []),
    ...Object.entries(worn).map(([place, svg]) => part(place as SlotName, 'worn', svg)),
  ];
}

/** All that a mibo may hold fits into this part of the drawing. */
const view = { left: -190, top: -310, right: 190, bottom: 30 };

const SHARED_PAGE = 'Mibos';

/**
 * One page holds the parts that all mibos share. Each costume has a page of its own, so only costumes that are shown
 * take memory. The first costume is on the shared page, which is always there: it stands in for costumes that can't be
 * loaded.
 */
const skins: Skin[] = costumes.map((costume, index) => ({
  name: `${groupOf(costume.skin)}/${costume.skin}`,
  page: index === 0 ? SHARED_PAGE : `${SHARED_PAGE}_${costume.skin}`,
  parts: partsOf(costume),
}));

/** Movements with the moments that they name. */
const baked = (wanted: Record<string, Move>) => ({
  animations: Object.fromEntries(Object.entries(wanted).map(([name, move]) => [name, bake(move)])),
  events: Object.values(wanted).flatMap(({ events = [] }) => events.map(({ name }) => name)),
});

/** The mascot with all its costumes and movements. */
export const mascot: Skeleton = {
  path: 'mibo/dynamicAtlasSpine/Mibos',
  joints,
  slots,
  skins: [{ name: 'default', page: SHARED_PAGE, parts: common }, ...skins],
  ...baked(moves),
  view,
};

/** A mibo with a part of its own to play, on a page of its own. */
export function player(path: string, looks: Record<string, Look>, acts: Record<string, Move>): Skeleton {
  const page = path.slice(path.lastIndexOf('/') + 1);
  const { default: own, ...others } = looks;
  return {
    path,
    joints,
    slots,
    skins: [
      { name: 'default', page, parts: [...common, ...(own ? partsOf(own) : [])] },
      ...Object.entries(others).map(([name, look]) => ({ name, page, parts: partsOf(look) })),
    ],
    ...baked(acts),
    view,
  };
}
