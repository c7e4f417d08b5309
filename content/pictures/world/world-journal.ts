/*
 * Builds the journal's pictures from svg strings, all when the module loads. Most shapes are drawn
 * around 0, 0, and centred then gives them a box, so a shape must stay within half the box's width
 * and height on either side. Fragments are joined from back to front: a filling, the marks cut to
 * its outline, and the line last, over the cut edge. Small functions make the families that differ
 * only in colour or marks, which keeps their members the same size.
 */
import { box, colours, type Drawing, emoji, outlined, type Pictures, slab } from '../../drawing';
import { lettering } from '../../lettering';
import { at, inside, light, oval, patch, scallops, shade } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { block, each, emblem, poly, spikes, twin } from '../../mascot/wear/tailor';
import { around, centred, many, sparkle, star } from '../../planet/pen';
import {
  ball,
  bit,
  cream,
  facet,
  fir,
  form,
  ink,
  line,
  paints,
  peak,
  puff,
  rod,
  specks,
  tree,
  white,
} from '../../world/journal/pen';

const { red, pink, orange, gold, lime, grass, pine, teal, water, ice, blue, violet, lilac, stone, slate } = paints;
const { edge } = colours;

/**
 * The dashes are set on the group, and the path inside inherits them.
 */
const dashed = (path: string, colour: string, width = 3) =>
  `<g stroke-dasharray="9 9">${line(path, colour, width)}</g>`;

/** The edge of a postage stamp, around 0, 0. */
function perforated(width: number, height: number): string {
  // Draws one edge with relative commands, so it goes on from where the last one ended. x and y
  // give the direction: 1, 0 is to the right and 0, -1 is up.
  const side = (length: number, x: number, y: number) => {
    // One hole for about every 22 units: 190 gives 9, 324 gives 15. A length below 11 would round
    // to 0 and leave nothing to divide by.
    const count = Math.round(length / 22);
    // Each hole is 10 wide with a flat piece on both sides. For 190 that is 190 / 9 = 21.11, less
    // 10, halved: 5.56. The pieces therefore add up to the exact length, and the outline closes at
    // its corners.
    const flat = (length / count - 10) / 2;
    // A radius of 5 over a width of 10 makes half a circle. The sweep flag 0 turns it into the
    // paper, as long as the edges run clockwise.
    return many(count, () => `l${x * flat},${y * flat}a5,5 0 0 0 ${x * 10},${y * 10}l${x * flat},${y * flat}`);
  };
  // Clockwise from the upper left corner: top, right, bottom, left. Another order would turn the
  // holes outwards.
  return `M${-width / 2},${-height / 2}${side(width, 1, 0)}${side(height, 0, 1)}${side(width, -1, 0)}${side(height, 0, -1)}z`;
}

/** A cover, with a block of paper on it. */
const book: Drawing = {
  width: 200,
  height: 320,
  svg:
    box(3, 13, 194, 304, 40, outlined(shade(teal, 0.3), 6)) +
    box(3, 3, 194, 304, 40, outlined(teal, 6)) +
    box(13, 13, 174, 284, 32, `fill="none" stroke="${light(teal, 0.5)}" stroke-width="3"`) +
    box(24, 36, 152, 160, 20, outlined(edge, 4)) +
    box(24, 28, 152, 160, 20, outlined('#FBF0D9', 4)),
  borders: [60, 70, 60, 160],
};

/**
 * Only the right edge has a notch, half a circle with a radius of 12 around y 0. The ticket spans
 * 592 of the picture's 600, which leaves room for its line.
 */
const ticket = 'M-284,-52H284q12,0 12,12V-12a12,12 0 0 0 0,24V40q0,12 -12,12H-284q-12,0 -12,-12V-40q0,-12 12,-12z';

/**
 * Slanted bands, each 22 wide and 44 from the next, so the white ground shows between them. They
 * lean by 640 over their height, which is why they start far to the left: the first is at -960
 * below but reaches -320 at the top, the paper's upper left corner.
 */
const stripes = many(44, (index) => patch(`M${index * 44 - 960},480l640,-960h22l-640,960z`, index % 2 ? red : blue));

/** The grades' banners gain an ornament each. 0 is for a title that isn't earned. */
function banner(grade: number): Drawing {
  // Grades run from 0 to 5. This list and the one of ornaments are both read by grade, so they
  // must keep the same length and order.
  const colour = [stone, pine, blue, violet, red, gold][grade]!;
  // The tails start at 80, while the bar reaches 104. The bar is drawn over them, so they seem to
  // come from behind it.
  const tails = twin(bit('M80,-12H118L106,7L118,26H80z', shade(colour, 0.3)));
  // Grades 0 and 1 have no ornament and differ by colour alone. Grade 4, for example, has gold
  // stars on a red bar.
  const ornament = [
    '',
    '',
    twin(bit(oval(88, -5, 5), white)),
    twin(bit(poly('88,-15 96,-5 88,5 80,-5', 1), white)),
    twin(bit(star(88, -5, 12), gold)),
    twin(bit(star(90, -5, 12), white) + bit(sparkle(108, -24, 9), white)),
  ][grade]!;
  return centred(244, 70, tails + form(block(-104, -28, 104, 18, 8), colour) + ornament);
}

const spotGround = (colour: string, marks: string): Drawing => {
  // The window is 248 by 224 in a picture of 252 by 228, so 2 units remain on each side for the
  // line. Marks may run past it, as the scenic ground's wide oval does, for they are cut to the
  // window.
  const window = block(-124, -112, 124, 112, 8);
  return centred(252, 228, inside(window, patch(window, colour) + marks) + line(window, shade(colour, 0.25)));
};

const postalMark = (colour: string): Drawing =>
  centred(112, 50, box(-53, -22, 106, 44, 10, `fill="${white}" stroke="${colour}" stroke-width="4"`));

/**
 * The filling has square corners and is cut to the rounded outline together with the marks.
 * Missing and owned sets both use this, so their pictures match in size.
 */
const tile = (colour: string, marks: string): Drawing =>
  centred(
    150,
    146,
    inside(block(-72, -70, 72, 70, 16), patch(block(-72, -70, 72, 70), colour) + marks) +
      line(block(-72, -70, 72, 70, 16)),
  );

/**
 * The view ends at 176 and the card around it at 302, which leaves a broad white strip of 126
 * below, against 18 above.
 */
const view = block(-276, -280, 276, 176, 8);
/**
 * From far to near: sky, sun, clouds, peaks, meadow, trees and flowers, all cut to the view. The
 * tape comes last, so that it lies over both the card and the view's line.
 */
const photo =
  box(-296, -298, 592, 600, 14, outlined(white, 4)) +
  inside(
    view,
    patch(view, '#CDEBFF') +
      ball(190, -190, 44, gold) +
      puff(-170, -200, 54, 20) +
      puff(236, -150, 44, 16) +
      peak(-190, 20, 130, 190, lilac, true) +
      peak(190, 20, 150, 150, '#9DB8E0', true) +
      form(oval(0, 150, 460, 170), lime, dashed(oval(0, 160, 420, 150), white)) +
      form(oval(0, 96, 160, 50), '#FFF3C4') +
      at(-226, 70, tree(pink), 0, 2) +
      at(228, 80, fir(), 0, 2) +
      specks('-190,140 -150,160 200,144 240,120', white, 5),
  ) +
  line(view, ink, 4) +
  twin(at(252, -280, patch(block(-50, -15, 50, 15, 2), pink, 0.9), 32));

/**
 * One side of the wreath. Each leaf is set 92 from the middle and then swung around it, from 66
 * degrees, low on the right, in steps of 21 up to -39. The caller mirrors it with twin.
 */
const laurel = many(6, (index) => at(0, -6, at(92, 0, bit('M0,0Q-2,-26 22,-34Q26,-8 0,0z', grass)), 66 - index * 21));

/**
 * The banners' keys come from the list of grades further down, so a new grade needs an entry there
 * as well as in both lists of banner.
 */
export const pictures: Pictures = {
  'journal/book': book,
  'journal/ring': centred(30, 76, patch(oval(0, 26, 9), ink) + rod('M0,-28V24', gold, 9)),
  // White, so that the game can tint it.
  'journal/tape': {
    ...centred(80, 50, patch('M-38,-23H38l-6,8l6,7l-6,8l6,8l-6,7l6,8H-38l6,-8l-6,-7l6,-8l-6,-8l6,-7z', white)),
    borders: [14, 0, 14, 0],
  },
  'journal/bar': slab({ width: 80, height: 112, radius: 24, face: white, edge: '#D8D2E4', thick: 8, line: 4 }),
  'journal/card': slab({ width: 70, height: 70, radius: 18, face: white, edge: '#DDD3CF', thick: 6, line: 4 }),
  'journal/label': slab({ width: 60, height: 60, radius: 18, face: white, line: 3 }),
  'journal/strip': { width: 40, height: 40, svg: box(0, 0, 40, 40, 14, `fill="${white}"`), borders: [14, 14, 14, 14] },
  'journal/stamp': centred(196, 204, bit(perforated(190, 198), white) + line(block(-80, -84, 80, 84, 4), '#CFC6D8', 2)),
  'journal/bookmark': slab({
    width: 60,
    height: 124,
    radius: 20,
    face: '#FBF0D9',
    edge: colours.coral,
    thick: 10,
    line: 4,
  }),
  'journal/postmark': centred(
    250,
    66,
    line(block(-120, -28, 52, 28, 28), colours.coralEdge, 4) +
      each('56,-16 60,0 56,16', line('M0,0q8,-8 15,0t15,0t15,0t15,0', colours.coralEdge)),
  ),
  'journal/help': centred(
    132,
    112,
    form(block(-63, -53, 63, 53, 22), cream) +
      ball(0, -19, 23, lilac) +
      at(0, -21, lettering('?', { size: 36, fill: white })),
  ),
  'journal/tab-trend': emoji('love-letter', 52),
  'journal/tab-check-in': emoji('camera-with-flash', 52),
  'journal/tab-achievement': emoji('trophy', 52),
  'journal/tab-activity': emoji('circus-tent', 52),

  'journal/ticket': centred(
    600,
    112,
    bit(ticket, white) +
      inside(ticket, patch(block(-300, -60, -188, 60, 0), '#FFE9A8')) +
      line(ticket, ink, 4) +
      dashed('M-188,-46V48', ink, 2.5),
  ),
  'journal/sign-area': emoji('round-pushpin', 70),
  'journal/sign-help': emoji('handshake', 74),
  'journal/postcard': centred(600, 250, box(-296, -116, 592, 238, 14, outlined(white, 4)) + line('M-54,-86V96', edge)),
  'journal/date': centred(596, 30, twin(dashed('M80,0H290', edge, 4))),
  'journal/blank': around(
    340,
    260,
    170,
    236,
    form(oval(0, 0, 150, 20), lime) +
      rod('M84,0V-190', paints.wood, 8) +
      facet('40,-196 136,-196 160,-174 136,-152 40,-152', gold) +
      facet('128,-140 50,-140 28,-120 50,-100 128,-100', pink) +
      miboAt(-50, 6, 200, water),
  ),

  'journal/spot': centred(292, 330, bit(perforated(286, 324), white)),
  'journal/spot-scenic': spotGround(
    ice,
    patch(scallops(-92, -30, 30, 12, 7), white) + patch(oval(0, 140, 200, 70), '#DDF3C4'),
  ),
  'journal/spot-food': spotGround(
    '#FFEFD9',
    many(7, (index) => patch(`M${index * 40 - 130},50h20v70h-20zM-130,${50 + index * 40}h260v20h-260z`, '#FFD9C7')),
  ),
  'journal/spot-banner': centred(132, 50, form('M-62,-21H62L50,0L62,21H-62z', gold)),
  'journal/spot-locked': postalMark('#A79BB3'),
  'journal/spot-unlocked': postalMark(colours.coralEdge),
  'journal/copy': centred(
    56,
    56,
    form(block(-25, -25, 25, 25, 12), colours.mint) +
      bit(block(-5, -15, 14, 7, 3), white) +
      bit(block(-14, -7, 5, 15, 3), white),
  ),
  'journal/airmail': centred(
    640,
    920,
    inside(block(-316, -456, 316, 456, 30), patch(block(-320, -460, 320, 460), white) + stripes) +
      line(block(-316, -456, 316, 456, 30), ink, 6) +
      box(-292, -432, 584, 864, 14, outlined(cream, 3)),
  ),

  'journal/photo': centred(620, 630, photo),
  'journal/count-stepsCount': emoji('running-shoe', 80),
  'journal/count-transArea': emoji('compass', 80),
  'journal/count-passCount': emoji('chequered-flag', 80),
  'journal/count-friendly': emoji('handshake', 80),
  ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((grade) => [`journal/banner-${grade}`, banner(grade)])),
  'journal/lock': centred(
    56,
    66,
    rod('M-12,-4V-14a12,12 0 0 1 24,0V-4', stone, 5) +
      form(block(-22, -6, 22, 28, 8), stone) +
      line('M0,6v9', slate, 6),
  ),
  'journal/laurels': centred(
    340,
    220,
    patch(spikes(0, 0, 108, 70, 14), '#FFE9A8') +
      twin(laurel + bit(sparkle(146, -50, 16), gold) + bit(sparkle(150, 30, 10), pink)) +
      emblem('trophy', 0, 0, 140),
  ),
  'journal/new': centred(96, 96, form(spikes(0, 0, 46, 36, 12), red) + lettering('新', { size: 40, fill: white })),

  'journal/set-missing': tile('#DDD7E8', patch(oval(0, 70, 80, 26), stone)),
  'journal/set-owned': tile(
    '#FFE9A8',
    many(8, (index) => at(0, 10, patch('M0,0L-20,-110H20z', white, 0.6), index * 45)) +
      patch(oval(0, 70, 80, 26), orange, 0.6),
  ),
};
