/*
 * Draws the tickets that end videos, and the badges that go with them. A ticket is made for a
 * given height: its toothed sides, frame and signs are worked out from that, while its width is
 * fixed. One path gives the thickness, the paper, the clip for stub and sheen, and the final
 * outline, so these stay in step.
 */
import { dashed } from '../blocks/kitchen';
import { colours, type Drawing, emojiAt, type Pictures, stroke } from '../drawing';
import { star } from '../items/drawings';
import { at, inside, light, patch, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { glint, noVideos } from '../shop/wares';

const { ink, white, sun, sunEdge, cream } = colours;

/** A golden ticket with a toothed edge, and a stub on the left that has the sign for "no videos". */
function ticket(height: number, stub: string, crest: string): Drawing {
  // The paper ends 13 above the picture's edge, which leaves room for the copy 9 lower and its
  // outline.
  const [width, foot] = [630, height - 13];
  // Whole teeth of roughly 34 each, between two corners of 20. A height of 250 leaves 194, so 6
  // teeth with a pitch of 32.3; a height of 340 gives 8 with 35.5. The height must leave room for
  // at least one tooth.
  const teeth = Math.round((foot - 43) / 34);
  const pitch = (foot - 43) / teeth;
  // One tooth is a straight piece, a bite of 18 and another straight piece, together one pitch.
  // The right side is drawn downwards with 1 and the left upwards with -1; as the arc keeps its
  // sweep, it bites inwards on both.
  const side = (way: number) =>
    `v${way * (pitch / 2 - 9)}a9 9 0 0 0 0 ${way * 18}v${way * (pitch / 2 - 9)}`.repeat(teeth);
  // The half circles from 172 to 204, above and below, are centred on 188, where the stub ends and
  // the dashed line runs.
  const paper =
    `M23 3H172a16 16 0 0 0 32 0H607q20 0 20 20${side(1)}q0 20 -20 20` +
    `H204a16 16 0 0 0 -32 0H23q-20 0 -20 -20${side(-1)}q0 -20 20 -20z`;
  const sheen = patch(`M470 0h60L400 ${height}h-60zM548 0h20L438 ${height}h-20z`, white, 0.28);
  const frame = `<rect x="216" y="20" width="386" height="${foot - 37}" rx="14" fill="none" stroke="${sunEdge}" stroke-width="4"/>`;
  const middle = foot / 2 + 20;
  return {
    width,
    height,
    svg:
      at(0, 9, shape(paper, sunEdge, 5)) +
      patch(paper, sun) +
      inside(paper, patch(`M0 0H188V${height}H0z`, stub) + sheen) +
      frame +
      stroke(paper, ink, 5) +
      dashed(`M188 32V${foot - 26}`, ink, 4, '2 13') +
      at(98, middle, noVideos, 0, 1.16) +
      at(98, middle - 84, crest) +
      glint(586, 38, 34),
  };
}

const stars = [-38, 0, 38]
  .map((x) =>
    at(
      x,
      Math.abs(x) / 4,
      star(0, 0, x ? 14 : 19, `fill="${cream}" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"`),
    ),
  )
  .join('');

const badge = (svg: string): Drawing => ({ width: 72, height: 72, svg });

/** The cards that end videos. */
export const pictures: Pictures = {
  'tickets/month': ticket(250, light(colours.coral, 0.35), emojiAt('crown', -32, -34, 64)),
  'tickets/week': ticket(250, light(colours.mint, 0.2), stars),
  'tickets/offer': ticket(340, light(colours.lilac, 0.2), stars),
  'tickets/holder': portrait('#FFE08A', { looks: 'wink', says: 'laugh', mark: 'note' }, 330),
  'tickets/active': badge(emojiAt('crown', 0, 0, 72)),
  'tickets/inactive': badge(`<g opacity=".45">${at(36, 36, noVideos, 0, 0.7)}</g>`),
};
