import { colours, type Pictures, piped } from '../../drawing';
import { at, curve, inside, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { heartPath } from '../../mascot/wear/tailor';
import { blossom, centred, many, rays, ringed, scatter, sparkle } from '../../planet/pen';
import { bubble, card, cloud, earth, lawn, lolly, pin, plane, sea, stitches, tuft, wood } from './things';

const { ink, white, cream, edge, coral, sun, mint, mintEdge, lilac, sky } = colours;

const framed = (outline: string, svg: string): string => inside(outline, svg) + curve(outline, ink, 5);

/** A checked cloth on the grass, seen from above. */
function picnic(): string {
  const cloth = card(520, 276, 14);
  const checks =
    many(7, (index) => patch(`M${index * 80 - 260},-140h40v280h-40z`, coral, 0.3)) +
    many(4, (index) => patch(`M-260,${index * 80 - 140}h520v40h-520z`, coral, 0.3));
  const flowers = [
    [-268, 96, white],
    [266, -112, sun],
    [238, 150, white],
    [-150, -154, lilac],
  ] as const;
  return framed(
    card(574, 334, 30),
    patch(card(580, 340, 0), lawn) +
      many(16, (index) => at((scatter(index, 1) - 0.5) * 560, index % 2 ? 162 : -144, tuft)) +
      at(0, 0, patch(cloth, cream) + framed(cloth, checks) + stitches(card(498, 254, 8), white), -2) +
      flowers.map(([x, y, colour]) => at(x, y, blossom(colour))).join(''),
  );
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
  const [x, y] = [(scatter(index, 3) - 0.5) * 500, scatter(index, 5) * 220 - 210];
  return patch(sparkle(x, y, 6 + 7 * scatter(index, 7)), [white, sun, coral][index % 3]!);
});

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
  'world-dialogs/picnic': centred(580, 340, picnic()),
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
