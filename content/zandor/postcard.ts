/*
 * Puts together a whole postcard from its number alone: place, hour, side, traveller and every
 * rolled detail follow from it, so the same number gives the same card again. The number chooses a
 * place and a round, view paints the scene from the sky forward, and greeting, stamp and border
 * are laid on top. The first level has its own square card, cut from the same view.
 */
import { XorShift } from '#rules/xor-shift';
import { type Actor, actor } from '../cards/props';
import { box, colours, type Drawing, emojiAt, outlined } from '../drawing';
import { lettering } from '../lettering';
import { costumes } from '../mascot/costumes';
import { at, curve, mirrored, mix, oval, patch } from '../mascot/pen';
import { many } from '../planet/pen';
import { type Dice, HEIGHT, swell, WIDTH } from './lands';
import { type Layer, type Place, places } from './places';
import { hours } from './skies';

const moods: Actor[1][] = ['glad', 'keen', 'sly', 'amazed'];
const paints = [colours.coral, colours.mint, colours.lilac, colours.sun];
const BORDER = 20;

/** An emoji that stands on 0, 0. */
const standing = (name: string, size: number): string =>
  patch(oval(0, -size * 0.05, size * 0.42, size * 0.06), colours.ink, 0.18) + emojiAt(name, -size / 2, -size, size);

/**
 * The number goes into two of the four seeds, and the + 1 keeps the first from being 0 for card 0.
 */
function diceOf(number: number): Dice {
  const source = new XorShift([number * 7919 + 1, 0x9e3779b9, number * 104729, 0x7f4a7c15]);
  // Similar seeds begin with similar numbers, so the first ones are skipped.
  for (let skipped = 0; skipped < 16; skipped++) source.random();
  return () => Math.round(source.random() * 999) / 1000;
}

/** A mibo on holiday before a sight. Neighbouring numbers differ in place, hour, side and costume. */
function view(place: Place, round: number, number: number): string {
  // One dice serves the whole scene, so the order of painting is also the order of rolling.
  const dice = diceOf(number);
  const sky = place.sky ?? hours[number % hours.length]!;
  // Adding the round matters because places come back after 12 numbers, and 12 is a multiple of 4.
  // By the number alone, a place would have its sight on the same side each time.
  const side = (round + number) % 4 < 2 ? 1 : -1;
  // Mirrors a distance from the middle: 100 becomes 453 on one side and 253 on the other.
  const across = (x: number): number => WIDTH / 2 + side * x;
  const lay = ([land, y, colour]: Layer): string => land(y, mix(colour, ...sky.cast), dice);
  const nth = (names: string, index: number): string => names.split(' ')[index % names.split(' ').length]!;
  const growing = (index: number, x: number, y: number, size: number): string =>
    at(across(x), y, standing(nth(place.growth, round + index), size));
  const sight = standing(nth(place.sights, round), 360);
  // As 37 and 300 share no factor, 300 numbers in a row get 300 different indexes. The list must
  // have at least that many costumes.
  const { skin } = costumes[(number * 37) % 300]!;
  return (
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${sky.colours[0]}"/><stop offset=".62" stop-color="${sky.colours[1]}"/></linearGradient>` +
    box(0, 0, WIDTH, HEIGHT, 0, 'fill="url(#sky)"') +
    sky.draw(across(-190), dice) +
    place.far.map(lay).join('') +
    (place.flying && at(across(170), 290, emojiAt(nth(place.flying, round), -46, -46, 92), side * 10)) +
    at(across(100), 775, side > 0 ? sight : mirrored(sight)) +
    (place.waves ? lay([swell, 676, place.waves]) : '') +
    lay(place.near) +
    growing(0, -272, place.waves ? 850 : 730, 104) +
    growing(1, 250, 930, 130) +
    growing(2, 110, 955, 84) +
    at(across(-150), 935, actor([skin, moods[round % moods.length]!]), side * -3, 1.08)
  );
}

function stamp(thing: string, paint: string): string {
  // Dashes of no length with round caps become dots 10 wide, 13 apart. The box of 91 by 104 is 7
  // by 8 such steps, so a dot falls on each corner and the row closes evenly.
  const teeth = `fill="none" stroke="${colours.white}" stroke-width="10" stroke-linecap="round" stroke-dasharray="0 13"`;
  const waves = many(3, (line) => `M-112,${34 + line * 13}q12,-9 24,0t24,0t24,0`);
  return (
    box(-46, -52, 91, 104, 0, teeth) +
    box(-46, -52, 91, 104, 0, `fill="${colours.white}"`) +
    box(-37, -43, 73, 86, 3, outlined(paint, 3)) +
    emojiAt(thing, -30, -30, 60) +
    `<g opacity=".4">${curve(oval(-34, 44, 28) + waves, colours.ink, 3)}</g>`
  );
}

/** The edge of airmail, around a card of any size. */
function airmail(width: number, height: number): string {
  // The path runs 10 inside the card, so a stroke of 20 fills the border exactly.
  const edge = (paint: string) =>
    box(BORDER / 2, BORDER / 2, width - BORDER, height - BORDER, 0, `fill="none" ${paint}`);
  // The pattern repeats every 100. Offsets of 0 and 50 put one colour at 0 to 30 and the other at
  // 50 to 80, with 20 of cream between.
  const dashes = (colour: string, offset: number) =>
    edge(`stroke="${colour}" stroke-width="9" stroke-dasharray="30 70" stroke-dashoffset="${offset}"`);
  return (
    edge(`stroke="${colours.cream}" stroke-width="${BORDER}"`) +
    dashes(colours.coral, 0) +
    dashes('#8FA6F2', 50) +
    box(BORDER, BORDER, width - 2 * BORDER, height - 2 * BORDER, 2, outlined('none', 3))
  );
}

const greetings = new Map<string, string>();

function greeting(words: string): string {
  // Lettering is made once for each text and kept, since a place brings the same greeting in every
  // round.
  if (!greetings.has(words))
    greetings.set(words, at(0, 0, lettering(words, { size: 70, width: 340, fill: colours.white }), 0, 1.25));
  return greetings.get(words)!;
}

/** The picture under the second level, by its number from 1. */
export function postcard(number: number): Drawing {
  // Numbers start at 1; 0 would give the index -1 and no place. With twelve places, 14 means the
  // second place in round 1.
  const place = places[(number - 1) % places.length]!;
  const round = Math.floor((number - 1) / places.length);
  const svg =
    view(place, round, number) +
    at(280, 116, greeting(place.greeting), -4) +
    at(WIDTH - 100, 104, stamp(place.growth.split(' ')[round % 4]!, paints[number % paints.length]!), 6) +
    airmail(WIDTH, HEIGHT);
  return { width: WIDTH, height: HEIGHT, svg };
}

/** The small square picture under the first level. */
export function firstPostcard(): Drawing {
  // Moving the view up by 284 leaves the lower 710 of its 994. The flying thing is left out, as it
  // would be cut by the new upper edge.
  const svg =
    at(0, -284, view({ ...places[0]!, flying: '' }, 0, 0)) +
    at(WIDTH / 2, 100, greeting('出发啦'), -3) +
    airmail(WIDTH, 710);
  return { width: WIDTH, height: 710, svg };
}
