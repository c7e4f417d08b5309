/*
 * Draws dog and wolf faces from a short description of each breed and turns the dogs into
 * skeletons. `head` layers ears, skull, markings, features and clothing, and `paws` adds the feet
 * in the same fur. `dogs` takes a cast of breeds and gives each one a head, paws and an animation
 * under one name. The wolves use the same two drawing functions but stay still pictures.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { curve, INK, inside, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { swing } from '../mascot/steps';
import { film } from './film';

/** The dogs and wolves of the fairground. Each peeps over an edge at 0, 0, with its paws on it. */

const { white, cream, coral, sun, lilac, mint } = colours;

/**
 * Left ears only; `head` mirrors them for the right side.
 */
const ears = {
  floppy: 'M-34,-96C-76,-104 -84,-44 -66,-30C-48,-30 -44,-64 -34,-96z',
  pointed: 'M-50,-68L-54,-128L-12,-98z',
  round: oval(-46, -92, 22),
  folded: 'M-22,-100L-66,-104L-58,-62z',
};

interface Breed {
  fur: string;
  /**
   * Decides the layering as well: floppy and folded ears lie over the skull, the others stand
   * behind it.
   */
  ear: keyof typeof ears;
  /**
   * Left out, it becomes a darker shade of `fur`.
   */
  earFur?: string;
  /** Drawn on the head, and over all of it. */
  marks?: string;
  wears?: string;
}

/**
 * `fur` must be unpacked before `earFur`, whose default is computed from it.
 */
function head({ fur, ear, earFur = shade(fur, 0.3), marks = '', wears = '' }: Breed): string {
  const skull = oval(0, -50, 56, 52);
  const both = shape(ears[ear], earFur, 5) + mirrored(shape(ears[ear], earFur, 5));
  // One eye with its glint and cheek. The other side is its mirror image, so the glints are
  // symmetrical too.
  const eye =
    patch(oval(-23, -58, 6, 7.5), INK) + patch(oval(-21, -61, 2.2), white) + patch(oval(-38, -40, 8, 5), coral, 0.6);
  const hangs = ear === 'floppy' || ear === 'folded';
  // The markings and the muzzle are clipped to the skull, and its outline follows, so that it
  // covers their cut edges. What the dog wears comes last and may stick out beyond the head.
  return (
    (hangs ? '' : both) +
    patch(skull, fur) +
    inside(skull, marks + patch(oval(0, -28, 28, 23), cream)) +
    curve(skull, INK, 5) +
    (hangs ? both : '') +
    eye +
    mirrored(eye) +
    shape('M-7,-24V-14a7,7 0 0 0 14,0V-24z', coral, 3) +
    curve('M-14,-27Q-7,-18 0,-28Q7,-18 14,-27', INK, 3.5) +
    patch(oval(0, -39, 9, 6.5), INK) +
    wears
  );
}

const paws = (fur: string) =>
  [-46, 46].map((x) => shape(oval(x, -2, 17, 12), fur, 4.5) + curve(`M${x - 5},2v6M${x + 5},2v6`, INK, 2.5)).join('');

const spots = [oval(-30, -84, 10), oval(34, -76, 8), oval(44, -30, 9)].map((each) => patch(each, '#8A7C99')).join('');
/**
 * Used by position: the first seven become `head1` to `head7`, the eighth is the dog of `cps_21`,
 * and the first is recoloured for `eat_icon`. Add new breeds with care for these places.
 */
const breeds: Breed[] = [
  { fur: '#F2B672', ear: 'pointed', marks: patch(oval(-22, -74, 7, 4), cream) + patch(oval(22, -74, 7, 4), cream) },
  { fur: white, ear: 'floppy', earFur: '#8A7C99', marks: spots },
  { fur: '#D9A07A', ear: 'floppy', marks: patch('M-8,-104H8L16,-40H-16z', cream) },
  { fur: '#FFD9E2', ear: 'round', wears: shape(oval(0, -106, 24, 16), '#FFD9E2', 5) },
  {
    fur: '#F3DDB3',
    ear: 'folded',
    earFur: '#8A7C99',
    marks: curve('M-14,-84Q0,-92 14,-84M-10,-76Q0,-82 10,-76', '#C9A878', 3),
  },
  { fur: cream, ear: 'pointed', earFur: '#C98B62', marks: patch(oval(24, -60, 20), '#C98B62') },
  {
    fur: '#E8C28C',
    ear: 'floppy',
    wears: shape('M-22,-94L0,-146L22,-94Q0,-86 -22,-94z', mint, 4.5) + shape(oval(0, -146, 8), sun, 4),
  },
  { fur: sun, ear: 'round', wears: shape('M-26,-94L-30,-126L-13,-112L0,-132L13,-112L30,-126L26,-94z', coral, 4.5) },
];
const bone = shape('M-40,-26a9,9 0 1 1 4,-12H36a9,9 0 1 1 4,12a9,9 0 1 1 -4,12H-36a9,9 0 1 1 -4,-12z', white, 4);

/** A skeleton with one animation for each dog. Both have the same name. */
function dogs(path: string, cast: Record<string, Breed>): Skeleton {
  // The first name is also what both slots show at rest, so a cast needs at least one dog.
  const names = Object.keys(cast);
  const parts = Object.entries(cast).flatMap(([name, breed]) => [
    { slot: 'head', name, svg: head(breed) },
    { slot: 'paws', name, svg: paws(breed.fur) },
  ]);
  // Each dog's film is 0.1 s longer than the one before, and its tilt starts a seventh of a round
  // later, so that dogs side by side do not nod in step.
  const peeping = (shows: string, place: number) =>
    film(1.6 + place * 0.1, {
      // Moves between 0 and 6 below its place, so the head dips behind the edge but does not lift
      // off it. Whole rounds let the film repeat smoothly.
      head: (moment) => ({ shows, y: swing(moment, 2) * 3 - 3, angle: swing(moment, 1, place / 7) * 7 }),
      // The paws only change picture and keep still, which makes them seem to hold the edge.
      paws: () => ({ shows }),
    });
  return {
    path,
    joints: [{ name: 'root', x: 0, y: 0 }, ...['head', 'paws'].map((name) => ({ name, parent: 'root', x: 0, y: 0 }))],
    slots: { head: { joint: 'head', shows: names[0]! }, paws: { joint: 'paws', shows: names[0]! } },
    skins: [{ name: 'default', page: path.split('/').at(-1)!, parts }],
    animations: Object.fromEntries(names.map((name, place) => [name, peeping(name, place)])),
    view: { left: -100, top: -170, right: 100, bottom: 24 },
  };
}

/**
 * The later fields in `eat_icon` replace those of the first breed. The bone goes in as something
 * worn, so that it lies over the muzzle.
 */
export const dogSkeletons = [
  dogs('mibo/dog/head', Object.fromEntries(breeds.slice(0, 7).map((breed, place) => [`head${place + 1}`, breed]))),
  dogs('mibo/dog/cps_21', { animation: breeds[7]! }),
  dogs('mibo/dog/eat_icon', { idle_01: { ...breeds[0]!, fur: cream, earFur: '#F2B672', wears: bone } }),
];

const brows = curve('M-34,-74L-14,-68M34,-74L14,-68', INK, 4);
const mask = patch('M-60,-50Q-24,-84 0,-48Q24,-84 60,-50V0H-60z', white);
/**
 * The brows join the clothing to stay above the mask, which lies inside the skull beneath the
 * muzzle. The paws come after the head and so cover the ends of a scarf.
 */
const wolf = (fur: string, wears: string) =>
  head({ fur, ear: 'pointed', marks: mask, wears: brows + wears }) + paws(fur);

export const wolves = [
  wolf('#A9B4D0', shape('M-40,-8Q0,8 40,-8L0,22z', coral, 4)),
  wolf('#8F87B3', shape('M-44,-68H44V-56Q24,-38 4,-58H-4Q-24,-38 -44,-56z', INK, 3)),
  wolf('#C5C9D8', shape('M-34,-92Q0,-128 34,-92z', lilac, 4.5) + shape('M20,-96H58V-88H20z', lilac, 4)),
];
