/*
 * Draws the pictures for the travel dialogs as SVG strings and gathers them in one record under
 * their keys. Most pieces are built around 0, 0 from path strings and ready-made things, and
 * centred then gives them a width and height. The map window is the exception: it is laid out from
 * its top left corner and carries borders for stretching. Everything is built once, while the
 * module loads, so a constant has to stand above the pieces that use it.
 */
import { wash } from '../../backdrops';
import { colours, type Drawing, type Pictures, piped } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, scallops, shape } from '../../mascot/pen';
import { heartPath } from '../../mascot/wear/tailor';
import { blossom, centred, many, rays, ringed, scatter, sparkle } from '../../planet/pen';
import { bubble, card, cloud, earth, lawn, lolly, pin, plane, sea, stitches, tuft, wood } from './things';

const { ink, white, cream, edge, coral, sun, mint, mintEdge, lilac, sky } = colours;

/**
 * The line comes after the content because SVG paints later elements over earlier ones. The other
 * way round, a fill that reaches the outline would cover the inner half of the line.
 */
const framed = (outline: string, svg: string): string => inside(outline, svg) + curve(outline, ink, 5);

const WIDTH = 618;
const MIDDLE = WIDTH / 2;
/** The height of the part that never stretches: all above the fields. */
const VIEW = 430;

/** The map as a mibo on it sees it: sewn together of cloth, with a checked one for the things that were found. */
function outlook(): Drawing {
  const height = 640;
  // The cloth lies between these two heights. Its upper edge runs from 120 to 498, its foot from
  // 44 to 574, and both are centred on MIDDLE.
  const [top, foot] = [318, 408];
  const quilt = (path: string, colour: string, pattern: string) =>
    inside(path, patch(path, colour) + pattern) + stitches(path, white, 3) + curve(path, ink, 4);
  // The lines reach well past the hill they decorate, since quilt cuts them to its path. The same
  // holds for the stripes and sprigs below.
  const checks = many(26, (index) =>
    curve(`M${index * 30 - 60},200l-70,220M0,${214 + index * 18}H${WIDTH}`, '#FFFFFF50', 7),
  );
  const stripes = many(20, (index) => curve(`M${index * 40 - 80},200l120,220`, '#FFFFFF50', 9));
  // Multiplying and wrapping strews the sparkles without chance, so the picture is the same at
  // each load. Index 14 gives x = 658 % 618 = 40 and y = 236 + 406 % 120 = 282.
  const sprigs = many(60, (index) => patch(sparkle((index * 47) % WIDTH, 236 + ((index * 29) % 120), 7), white, 0.5));
  const column = (index: number) => {
    // A strip is 56 wide at the horizon and 124 wide in front, and strip 6 starts at MIDDLE. The
    // strips therefore fan out from the centre, and twelve of them reach past both sides even at
    // the far end, from -27 to 645.
    const [far, near] = [MIDDLE + (index - 6) * 56, MIDDLE + (index - 6) * 124];
    // Below VIEW the sides drop straight down. That lets the lower part grow taller without
    // bending the seams.
    const path = `M${far},286L${near},${VIEW}V${height}H${near + 124}V${VIEW}L${far + 56},286z`;
    return patch(path, index % 2 ? '#C6EBA0' : lawn) + stitches(`M${near},${height}V${VIEW}L${far},286`, white, 3);
  };
  const cloth = `M120,${top}H498L574,${foot}H44z`;
  // Turns a share of the cloth's upper edge into an x: 0 gives 120 and 1 gives 498.
  const check = (part: number) => MIDDLE + (part - 0.5) * 378;
  const checked =
    many(5, (index) => {
      // Dividing by 4.5 fits five dark checks and four gaps, each 42 wide, so both ends of the
      // cloth are dark. The first runs from 120 to 162, the last from 456 to 498.
      const [left, right] = [check(index / 4.5), check((index + 0.5) / 4.5)];
      // 1.402 is the foot's width over the upper edge's, 530 / 378. It carries 120 to about 44, so
      // the checks slant with the sides of the cloth; change the cloth's corners and this factor
      // has to follow.
      const spread = (x: number) => MIDDLE + (x - MIDDLE) * 1.402;
      return patch(`M${left},${top}H${right}L${spread(right)},${foot}H${spread(left)}z`, coral, 0.34);
    }) + patch(`M0,${top}H${WIDTH}v18H0zM0,${top + 40}H${WIDTH}v24H0z`, coral, 0.34);
  // Moved in by half of the 5 wide line, which would otherwise be cut off at the edge of the
  // picture.
  const frame = rounded(2.5, 2.5, WIDTH - 5, height - 5, 34);
  const ground = `M-20,300Q${MIDDLE},262 ${WIDTH + 20},300V${height + 20}H-20z`;
  // The two MIDDLE borders add up to the full width. From above, 440 is kept and from below 150,
  // which leaves the rows from 440 to 490 to stretch, where there is nothing but straight strips.
  // Flowers and tufts must stay out of that band.
  return {
    width: WIDTH,
    height,
    borders: [MIDDLE, VIEW + 10, MIDDLE, 150],
    svg: framed(
      frame,
      wash('day', WIDTH, 330, ['#9FD3FA', '#D3E9FF', '#FFF3DC']) +
        at(MIDDLE, 212, rays(0, 430)) +
        at(70, 118, cloud, 0, 0.9) +
        at(548, 92, cloud, 0, 1.1) +
        quilt('M-20,268Q70,186 190,236T330,290V420H-20z', '#FFC9B4', checks) +
        quilt('M640,250Q540,180 430,232T270,290V420H640z', '#CDBDF6', stripes) +
        quilt('M-20,292Q80,238 200,292V420H-20z', '#A5E0C4', sprigs) +
        at(56, 286, lolly(coral), -4, 1.2) +
        at(560, 284, lolly(sun), 5, 1.3) +
        at(512, 290, lolly(lilac), -3, 0.9) +
        inside(ground, many(12, column)) +
        curve(ground, ink, 4) +
        patch(`M120,${top + 8}H498L574,${foot + 12}H44z`, ink, 0.16) +
        patch(cloth, cream) +
        inside(cloth, checked) +
        stitches(`M128,${top + 8}H490L556,${foot - 8}H62z`, white) +
        curve(cloth, ink, 4) +
        [
          [30, 346, white],
          [588, 352, sun],
          [30, 604, sun],
          [64, 622, white],
          [590, 606, lilac],
          [556, 624, white],
        ]
          .map(([x, y, colour]) => at(x as number, y as number, blossom(colour as string)))
          .join('') +
        [24, 96, 520, 596].map((x, index) => at(x, 580 + (index % 2) * 40, tuft)).join(''),
    ),
  };
}

/** Hills under a sky, whose grass begins at `horizon`. */
const country = (horizon: number): string =>
  at(
    0,
    horizon,
    shape('M-300,20Q-210,-70 -90,0Q40,-40 130,-6Q230,-84 300,0V300H-300z', mint, 4) +
      at(-232, 12, lolly(coral), -4) +
      at(236, 16, lolly(sun), 5, 1.1) +
      shape('M-300,30Q0,-16 300,30V300H-300z', lawn, 4) +
      stitches('M-300,46Q0,0 300,46', white) +
      [-236, -190, 200, 250].map((x, index) => at(x, 84 + 26 * (index % 2), tuft)).join(''),
  );

/**
 * The wavy lines start at x = -70 and end at -30, so they run from the card onto the stamp like a
 * postmark.
 */
const stamp =
  shape(scallops(0, 0, 36, 36, 14, 0, 1.08), white, 3) +
  at(0, 0, earth, 0, 0.8) +
  curve('M-70,12q10,-8 20,0t20,0M-70,26q10,-8 20,0t20,0', colours.plum, 3);

/** The edge of an airmail letter. */
const airmail = (outline: string): string =>
  patch(outline, white) +
  framed(
    outline,
    many(22, (index) => patch(`M${index * 52 - 800},280l520,-560h26l-520,560z`, index % 2 ? coral : sky)),
  );

const confetti = many(16, (index) => {
  // Different second numbers for x, y and size keep the three from rising and falling together,
  // which would line the specks up.
  const [x, y] = [(scatter(index, 3) - 0.5) * 500, scatter(index, 5) * 220 - 210];
  return patch(sparkle(x, y, 6 + 7 * scatter(index, 7)), [white, sun, coral][index % 3]!);
});

/**
 * The inner card is 36 smaller each way, so 18 of the striped edge shows on every side. Its
 * backdrop has square corners and is slightly larger than the clip, which leaves no gap at the
 * rounded ones.
 */
const postcard =
  airmail(card(574, 484, 18)) +
  framed(
    card(538, 448, 10),
    patch(card(540, 450, 0), light(sea, 0.35)) +
      rays(40, 340) +
      confetti +
      at(-190, -160, cloud) +
      country(50) +
      patch(oval(0, 134, 226, 44), cream) +
      stitches(oval(0, 134, 212, 34), edge),
  ) +
  at(216, -172, stamp, 8);

/** Torn from a pad: a head with the flight, and a stub to write on. */
function ticket(): string {
  // The half-round bites go from -100 to -64, so their middle is at -82. The coloured head ends
  // there and the tear line runs there too; to move the fold, change all three.
  const outline =
    'M-254,-240H254Q280,-240 280,-214V-100a18,18 0 0 0 0,36V214Q280,240 254,240H-254Q-280,240 -280,214V-64a18,18 0 0 0 0,-36V-214Q-280,-240 -254,-240z';
  const head =
    patch('M-280,-240H280V-82H-280z', sea) +
    at(-96, -112, cloud, 0, 0.8) +
    at(70, -212, cloud, 0, 0.6) +
    stitches('M-196,-176Q-130,-226 -60,-186', white, 4) +
    at(-208, -146, earth + at(8, -12, pin), 0, 1.25) +
    at(14, -158, plane, 10, 1.45) +
    patch(oval(198, -162, 62), white, 0.6);
  return patch(outline, white) + framed(outline, head + stitches('M-252,-82H252', ink));
}

/** Where a mibo stands on the left, and has something to look at. */
const note = (thing: string) =>
  centred(
    566,
    246,
    framed(card(560, 240, 26), patch(card(560, 240, 0), light(sea, 0.35)) + country(26) + at(104, -14, thing)),
  );

/** A bubble has burst, and the box is empty. */
const burst =
  many(9, (index) => at(0, 0, piped('M0,-70V-86', index % 2 ? white : lilac, 5, 2.5), (index - 4) * 27)) +
  at(
    0,
    60,
    shape('M-44,-34L-30,-50H30L44,-34z', colours.plum, 4) +
      shape(card(88, 68, 6), coral, 4) +
      shape('M-9,-34h18v68h-18z', sun, 3),
  ) +
  at(8, -20, shape(card(100, 24, 6), coral, 4) + shape('M0,-12Q-34,-44 -30,-18zM0,-12Q34,-44 30,-18z', sun, 3.5), 20);

export const dialogPictures: Pictures = {
  'world-dialogs/outlook': outlook(),
  'world-dialogs/bubble': centred(240, 240, bubble(116)),
  'world-dialogs/hamper': centred(
    232,
    240,
    shape(card(226, 234, 22), wood.face, 5) + shape(card(206, 214, 14), wood.edge, 0),
  ),
  'world-dialogs/chosen': centred(56, 56, shape(oval(0, 0, 24), mintEdge, 4) + curve('M-11,1L-3,9L12,-9', white, 6)),
  'world-dialogs/snapshot': centred(
    236,
    292,
    shape(card(226, 266, 8), white, 4) +
      patch(card(198, 154, 4, -42), sky) +
      at(0, -133, patch(card(84, 22, 2), sun, 0.9), -3),
  ),
  'world-dialogs/postcard': centred(580, 490, postcard),
  'world-dialogs/heart': centred(80, 80, at(0, 0, shape(heartPath, coral, 3), 0, 1.7)),
  'world-dialogs/ticket': centred(566, 486, ticket()),
  'world-dialogs/burst': note(burst),
  'world-dialogs/to-planet': note(ringed(58, lilac, sun) + shape(sparkle(-78, -62, 15), white, 3)),
  'world-dialogs/to-world': note(at(0, 10, earth + at(6, -10, pin), 0, 2.1) + at(-70, -66, plane, -14, 0.8)),
};
