/*
 * Draws the small pictures for links in a chat: three mahjong tiles, the back of an album card and
 * its frames for one to five stars. The cards reuse the album's own drawings at a smaller scale.
 */
import { cardBack, frame } from '../../album/frames';
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { at, oval, patch } from '../../mascot/pen';

const { cream, coral, coralEdge, mint, mintEdge, sky } = colours;

/** The album's cards, as small as a chat shows them. */
const SCALE = 0.54;
/**
 * The sizes are rounded but the drawing is not, so they may differ by up to half a unit.
 */
const small = ({ width, height, svg }: Drawing): Drawing => ({
  width: Math.round(width * SCALE),
  height: Math.round(height * SCALE),
  svg: at(0, 0, svg, 0, SCALE),
});

/**
 * The front's middle is at y = -4, which is why the face moves there.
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

/** What links in a chat show. */
export const pictures: Pictures = {
  'chat-links/mahjong': mahjong,
  'chat-links/card': small(cardBack),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((stars) => [`chat-links/stars-${stars}`, small(frame(stars))])),
};
