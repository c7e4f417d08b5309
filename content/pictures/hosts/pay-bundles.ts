/*
 * Draws two tickets with one function and a stamp with a tick. The callers choose the ticket's
 * colours and hand in its holder, a mibo that wears a crown on the monthly one. The bites in the
 * outline are centred on x 230, where the stub ends and the dotted tear line runs, so these must
 * move together.
 */
import { box, colours, type Drawing, disc, emojiAt, outlined, type Pictures, stroke } from '../../drawing';
import { star } from '../../items/drawings';
import { at, inside, light, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, cream, sun, sunEdge, sky, mint, mintEdge, alarm } = colours;

/** The outline of a ticket, with a bite out of both edges where the stub tears off. */
const TICKET =
  'M37 3H208a22 22 0 0 0 44 0H643q34 0 34 34V363q0 34 -34 34H252a22 22 0 0 0 -44 0H37q-34 0 -34 -34V37q0 -34 34 -34z';

/**
 * The ink ring is 17 wide and the red one 9, which leaves a rim of 4 on both sides of the red.
 */
const noVideo =
  box(-30, -23, 60, 46, 13, outlined(white, 4)) +
  patch('M-8 -12V12L13 0z', ink) +
  disc(0, 0, 44, `fill="none" stroke="${ink}" stroke-width="17"`) +
  disc(0, 0, 44, `fill="none" stroke="${alarm}" stroke-width="9"`) +
  stroke('M-31 31L31 -31', alarm, 9);

/**
 * Ten rays, 36 degrees apart, fan out from 116, 230 behind the holder. The inner clip stops them
 * at the tear line, the outer one at the ticket's edge. The outline is drawn again after face and
 * stub because they cover its inner half, and the copy 12 lower makes the height 412.
 */
function ticket(face: string, edge: string, holder: string): Drawing {
  const rays = Array.from({ length: 10 }, (_, ray) => at(116, 230, patch('M0 0L-40 -280H40z', white, 0.3), ray * 36));
  const stub = inside(TICKET, inside('M0 0H230V400H0z', patch('M0 0H230V400H0z', edge) + rays.join('')));
  return {
    width: 680,
    height: 412,
    svg: [
      at(0, 12, shape(TICKET, edge, 5)),
      patch(TICKET, face),
      stub,
      shape(TICKET, 'none', 5),
      `<path d="M230 38V366" stroke="${ink}" stroke-width="4" stroke-dasharray="4 14" stroke-linecap="round"/>`,
      box(262, 124, 364, 132, 22, `fill="${cream}"`),
      holder,
      at(116, 332, noVideo, 0, 0.9),
      star(644, 40, 13, outlined(white, 3)),
      star(270, 362, 11, outlined(white, 3)),
    ].join(''),
  };
}

const mibo = (colour: string, says: 'smile' | 'laugh') =>
  at(16, 44, portrait(colour, { looks: 'happy', says }, 230).svg);

/** The tickets of the partner's app: silver for a week, gold for a month. */
export const pictures: Pictures = {
  'pay-bundles/week': ticket(light(sky, 0.4), '#96A8F0', mibo('#A9DFF8', 'smile')),
  'pay-bundles/month': ticket(sun, sunEdge, mibo('#FFB8D2', 'laugh') + at(126, 48, emojiAt('crown', 0, 0, 80), 18)),
  'pay-bundles/stamp': {
    width: 290,
    height: 88,
    svg:
      box(3, 3, 284, 82, 18, outlined(light(mint, 0.4))) +
      box(12, 12, 266, 64, 11, `fill="none" stroke="${mintEdge}" stroke-width="4"`) +
      stroke('M34 45L48 58L70 30', ink, 8),
  },
};
