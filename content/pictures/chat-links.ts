/*
 * Draws small pictures for links: a group of three tiles, a plain card, and five card frames that
 * differ in colour and number of stars.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../drawing';
import { at, light, oval, patch, shape } from '../mascot/pen';
import { many, sparkle, star } from '../planet/pen';

const { cream, haze, sun, coral, coralEdge, mint, mintEdge, lilac, lilacEdge, sky } = colours;
/**
 * Card and frames share this size, and the opening of a frame matches the card's inner field in
 * its sides and top.
 */
const CARD = { width: 108, height: 140 };

/** A card whose picture is still to come. It is the icon of all cards, too. */
const card: Drawing = {
  ...CARD,
  svg:
    box(3, 3, 102, 134, 14, outlined(lilac, 4)) +
    box(12, 12, 84, 116, 8, `fill="${haze}"`) +
    patch(sparkle(54, 60, 26), lilacEdge),
};

/** The frame of a card with so many stars. */
function frame(stars: number, colour: string): Drawing {
  // The second outline becomes a hole under the even-odd rule. The band below it, from 100 down,
  // carries the stars, which are centred on 54: two lie at 45 and 63, five from 18 to 90.
  const rim =
    'M17 3H91q14 0 14 14V123q0 14 -14 14H17q-14 0 -14 -14V17q0 -14 14 -14zM12 20V100H96V20q0 -8 -8 -8H20q-8 0 -8 8z';
  return {
    ...CARD,
    svg: `<g fill-rule="evenodd">${shape(rim, colour, 4)}</g>${many(stars, (index) => shape(star(54 + (index - (stars - 1) / 2) * 18, 119, 12), sun, 2.5))}`,
  };
}

/**
 * Drawn around 0, 0, so that it can be tilted. The face moves up by 4, to the middle of the cream
 * front.
 */
const tile = (face: string): string =>
  box(-27, -36, 54, 80, 10, outlined(mintEdge, 4)) + box(-27, -42, 54, 76, 10, outlined(cream, 4)) + at(0, -4, face);

const mahjong: Drawing = {
  width: 180,
  height: 130,
  svg:
    patch(oval(90, 116, 78, 11), mint, 0.6) +
    at(42, 70, tile([-9, 9].map((x) => stroke(`M${x} -20V-5M${x} 5V20`, mintEdge, 7)).join('')), -14) +
    at(138, 70, tile(disc(0, 0, 15, outlined(sky, 3)) + disc(0, 0, 5, `fill="${coral}"`)), 14) +
    at(90, 58, tile(stroke('M0 -24V24M-14 -10H14V8H-14z', coralEdge, 5.5))),
};

/**
 * The place in the list sets the number of stars: mint has one, the light sun colour five.
 */
const frames = [mint, sky, lilac, coral, light(sun, 0.45)];

/** What links in a chat show. */
export const pictures: Pictures = {
  'chat-links/mahjong': mahjong,
  'chat-links/card': card,
  ...Object.fromEntries(frames.map((colour, index) => [`chat-links/stars-${index + 1}`, frame(index + 1, colour)])),
};
