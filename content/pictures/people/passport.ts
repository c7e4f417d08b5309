/*
 * Draws an open passport, its stamps and marks, and the figures and plates used around it, all as
 * SVG strings under the `passport/` keys. The book is the largest: cover, lower page and upper
 * page are painted in that order and share a seam at y 466. The stamps and choosers take their
 * colours from the same gender paints, so a change there reaches them together. Everything is
 * built once, as the module loads.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { genderMark, genderPaints } from '../../marks';
import { at, inside, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, cream, sand, edge, mint, mintEdge, coral, coralEdge, sun, sunEdge } = colours;
const { lilac, lilacEdge, sky, haze, dawn, night, nightEdge } = colours;

/**
 * Gives attributes rather than an element, so that a box and a bare path can both use it. The
 * round caps add half the width to both ends of a dash: at width 4, a dash of 10 looks 14 long and
 * the gap of 12 shrinks to 8.
 */
const dashes = (colour: string, width = 4): string =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="10 12"`;

/**
 * The path reaches 10 units from its centre, so dividing by 10 makes `size` that reach: 13 gives a
 * scale of 1.3 and a spark 26 across.
 */
const spark = (x: number, y: number, size: number, colour: string = white): string =>
  at(x, y, patch('M0 -10Q2 -2 10 0Q2 2 0 10Q-2 2 -10 0Q-2 -2 0 -10z', colour), 0, size / 10);

/** The upper page: a little stage in the beams of a morning sky. */
function stagePage(): string {
  // Only the upper corners are round. The lower edge is straight at 466, where the data page
  // begins with the same left and right sides.
  const page = 'M52 30H628q24 0 24 24V466H28V54q0 -24 24 -24z';
  // The wedges fan out from one point behind the stage and are 520 long, more than the page has
  // room for, so they rely on the clip.
  const beams = [-66, -40, -14, 14, 40, 66].map((turn) => at(340, 400, patch('M0 0L-50 -520H50z', white, 0.3), turn));
  // The square bends the row upwards at its ends to follow the curved front of the stage: the
  // middle bulb is at 404, those at 120 to either side at about 391.
  const bulbs = [-120, -64, 0, 64, 120].map((x) => disc(340 + x, 404 - x ** 2 / 1100, 6, outlined(white, 3)));
  // The stage is stacked as front, bulbs, then top, because the oval top has to hide the straight
  // upper edge of the front.
  const scene =
    box(28, 30, 624, 440, 0, 'fill="url(#morning)"') +
    beams.join('') +
    [
      [70, 290, 10],
      [190, 76, 13],
      [500, 84, 9],
      [612, 300, 13],
    ]
      .map(([x, y, size]) => spark(x!, y!, size!))
      .join('') +
    shape(scallops(64, 400, 74, 44, 9), white, 4) +
    shape(scallops(620, 404, 80, 42, 9), white, 4) +
    shape(oval(340, 560, 440, 176), mint, 5) +
    patch(oval(110, 446, 40, 8) + oval(574, 448, 34, 7), mintEdge, 0.6) +
    shape('M190 356V388A150 34 0 0 0 490 388V356z', coral, 5) +
    bulbs.join('') +
    shape(oval(340, 356, 150, 32), sun, 5) +
    patch(oval(340, 356, 84, 15), sunEdge, 0.7);
  // The box in the scene finds this gradient by its id, so the two must travel in the same svg and
  // be renamed together. Its offsets are shares of that box, which starts at 30 and is 440 tall:
  // .55 falls at y 272 and .9 at 426, below which the last colour holds.
  const paint = `<linearGradient id="morning" x2="0" y2="1"><stop stop-color="${sky}"/><stop offset=".55" stop-color="${haze}"/><stop offset=".9" stop-color="${dawn}"/></linearGradient>`;
  return paint + inside(page, scene) + stroke(page, ink, 5);
}

/** The lower page, with a ringed planet for a watermark. */
function dataPage(): string {
  const page = 'M28 466H652V1086q0 24 -24 24H52q-24 0 -24 -24z';
  // Drawn around 0, 0 so that it can be turned about its own centre when it is placed.
  const watermark =
    disc(0, 0, 110, `fill="${sand}"`) + stroke('M-104 -34C-250 10 -120 62 30 44S250 -40 100 -46', sand, 16);
  // The opacity is on the group, so disc and ring fade as one; set on each of them, their overlap
  // would show darker. The strip below the seam shades the fold.
  const marks = `<g opacity=".45">${at(470, 800, watermark, -16)}</g>${box(28, 466, 624, 16, 0, `fill="${edge}" opacity=".5"`)}`;
  // A copy 10 lower gives the page its thickness. The watermark's ring may run past the page and
  // is cut off by the clip.
  return at(0, 10, shape(page, edge, 5)) + patch(page, cream) + inside(page, marks) + stroke(page, ink, 5);
}

/** It lies open: a dark cover with a gold seam, and two pages. */
const book: Drawing = {
  width: 680,
  height: 1160,
  svg:
    slab({ width: 680, height: 1160, radius: 44, face: night, edge: nightEdge, thick: 14 }).svg +
    box(15, 15, 650, 1118, 33, dashes(sun, 3)) +
    dataPage() +
    stagePage() +
    [90, 590].map((x) => piped(`M${x - 22} 466h44`, white, 4, 3)).join(''),
};

/** A postage stamp with a pin on a hill. The area's name goes below. */
function areaStamp(): Drawing {
  const [across, down] = ['a7 7 0 0 0 14 0h8', 'a7 7 0 0 0 0 14v8'];
  const [back, up] = ['a7 7 0 0 0 -14 0h-8', 'a7 7 0 0 0 0 -14v-8'];
  // The edge goes clockwise, and its half circles bite inwards. One side is a lead of 8 and seven
  // steps of 14 + 8, so 4 + 8 + 154 = 166, which leaves a margin of 4 in 170. All four repeats
  // must change together, or the path no longer meets its start.
  const paper = `M4 4h8${across.repeat(7)}v8${down.repeat(7)}h-8${back.repeat(7)}v-8${up.repeat(7)}z`;
  const view = 'M20 20H150V84H20z';
  // The tip at y 72 lies a little below the crest of the hill, about 66 there, so the pin stands
  // in the grass.
  const pin =
    shape('M85 72C74 58 70 52 70 43A15 15 0 0 1 100 43C100 52 96 58 85 72z', coral, 4) +
    disc(85, 43, 5, `fill="${white}"`);
  const land =
    patch(view, light(sky, 0.4)) + disc(132, 36, 9, `fill="${sun}"`) + shape(oval(70, 112, 100, 46), mint, 4);
  return { width: 170, height: 170, svg: shape(paper, white, 4) + inside(view, land) + pin };
}

/** A round seal. */
function genderStamp(gender: 1 | 2): Drawing {
  const [face, side] = genderPaints[gender];
  const seal =
    shape(scallops(75, 75, 62, 62, 16), face, 4) +
    disc(75, 75, 49, `fill="${white}" stroke="${side}" stroke-width="4"`);
  // The mark is drawn around 0, 0, so moving it to 75, 75 centres it on the seal.
  return { width: 150, height: 150, svg: seal + at(75, 75, genderMark(gender), 0, 1.25) };
}

/** A band with swallow tails, as long as a title needs. */
function banner(): Drawing {
  const tail = shape('M52 22H4L20 46L4 70H66V56z', lilacEdge, 4);
  // The matrix maps x to 200 - x, which mirrors the left tail. The band is painted last and hides
  // the inner ends of both tails.
  const svg = `${tail}<g transform="matrix(-1 0 0 1 200 0)">${tail}</g>${box(36, 3, 128, 56, 10, outlined(lilac, 4))}`;
  // The left and right 72 units keep their shape and the 56 between them stretch. The tails end at
  // 66, so a larger tail needs larger borders too.
  return { width: 200, height: 74, borders: [72, 0, 72, 0], svg };
}

const chooser = (gender: 1 | 2): Drawing => ({
  width: 220,
  height: 190,
  svg:
    patch(oval(96, 180, 62, 9), ink, 0.15) +
    at(
      16,
      0,
      portrait(genderPaints[gender][0], gender === 1 ? { looks: 'wink' } : { looks: 'happy', says: 'cat' }, 184).svg,
    ) +
    at(182, 52, genderMark(gender)),
});

/**
 * The copy icon lays two of these 10 units apart, the white one last and therefore in front.
 */
const sheet = (x: number, y: number, fill: string): string => box(x, y, 26, 30, 6, outlined(fill, 3.5));
const star = 'M20 4L25 14L36 16L28 24L30 35L20 30L10 35L12 24L4 16L15 14z';

/** A player's card, and the dialogs that complete it. */
export const pictures: Pictures = {
  'passport/book': book,
  'passport/area': areaStamp(),
  'passport/gender-1': genderStamp(1),
  'passport/gender-2': genderStamp(2),
  'passport/mark-1': { width: 64, height: 64, svg: at(32, 32, genderMark(1)) },
  'passport/mark-2': { width: 64, height: 64, svg: at(32, 32, genderMark(2)) },
  'passport/no-stamp': {
    width: 160,
    height: 150,
    svg: box(3, 3, 154, 144, 18, `fill="${white}" opacity=".9"`) + box(3, 3, 154, 144, 18, dashes(lilacEdge)),
  },
  'passport/banner': banner(),
  'passport/rule': { width: 560, height: 6, svg: `<path d="M3 3H557" ${dashes(edge, 3)}/>` },
  'passport/copy': { width: 42, height: 46, svg: sheet(13, 3, lilac) + sheet(3, 13, white) },
  'passport/star': { width: 40, height: 40, svg: shape(star, sun, 3.5) },
  'passport/postmark': {
    width: 130,
    height: 56,
    svg: [10, 28, 46].map((y) => stroke(`M4 ${y}q15 -10 30 0t30 0t30 0t30 0`, lilacEdge, 4)).join(''),
  },
  'passport/bookmark': {
    width: 50,
    height: 96,
    svg: shape('M4 2H46V92L25 74L4 92z', coral, 4) + stroke('M25 14V56', coralEdge, 5),
  },
  'passport/chooser-1': chooser(1),
  'passport/chooser-2': chooser(2),
  'passport/plate': slab({ width: 80, height: 72, radius: 18, face: white, edge: '#D9D3DE', thick: 6, line: 4 }),
  'passport/plate-worn': slab({ width: 80, height: 72, radius: 18, face: sun, edge: sunEdge, thick: 6, line: 4 }),
  'passport/worn': {
    width: 40,
    height: 40,
    svg: disc(20, 20, 17, outlined(mintEdge, 4)) + stroke('M12 20L18 26L28 14', white, 5),
  },
};
