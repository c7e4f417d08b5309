/*
 * Draws the lucky wheel's stall in separate pictures: back cloth, awning, counter, wheel, lights
 * and the face in the hub. The wheel has empty sockets, and the lit lamp is a picture of its own,
 * so light can be laid over a wheel that stays the same. The face comes in six frames, one for
 * each sixth of a turn. Where stripes are cut to a shape, the shape's outline is drawn once more
 * afterwards, since the stripes cover the inner half of the first one.
 */
import { fan } from '../../dragon-boat/lagoon';
import { colours, type Pictures, slab } from '../../drawing';
import { at, curve, inside, light, mirrored, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { sprout } from '../../planet/home';
import { around, centred, glow, many, sparkle, star, tones } from '../../planet/pen';

const { ink, white, cream, sun, sunEdge, coral, coralEdge, mint, lilac, lilacEdge, night, nightEdge } = colours;

const bulb = (x: number, y: number): string =>
  glow(x, y, 30, 30, tones.glow, 0.7) + shape(oval(x, y, 9), tones.glow, 3);

/** Ten wedges in a rim with sockets for thirty bulbs. */
function wheel(): string {
  // A wedge of 36 degrees that points straight up before it is turned: 258 * sin 18° = 79.7 and
  // 258 * cos 18° = 245.4. Wedges 0 and 5 are yellow, the others lilac when odd and pink when
  // even, so no two neighbours are alike, not even 9 and 0.
  const wedge = (index: number) =>
    at(
      0,
      0,
      shape('M0,0L-79.7,-245.4A258,258 0 0 1 79.7,-245.4z', index % 5 === 0 ? sun : index % 2 ? lilac : tones.pink, 4),
      index * 36,
    );
  // The radius 279 is midway between the wedges' 258 and the rim's 300. At 12 degrees a step there
  // are three sockets to a wedge, and socket 0 is over the middle of wedge 0.
  const socket = (index: number) => at(0, 0, shape(oval(0, -279, 10), '#B9604F', 3), index * 12);
  return (
    shape(oval(0, 9, 300), shade(coralEdge, 0.35), 6) +
    shape(oval(0, 0, 300), coralEdge, 6) +
    curve(oval(0, 0, 292), coral, 5) +
    many(30, socket) +
    many(10, wedge) +
    curve(oval(0, 0, 258), ink, 5) +
    shape(scallops(0, 0, 108, 108, 20, 0, 1.3), sunEdge, 4) +
    shape(oval(0, 0, 98), nightEdge, 4) +
    patch(sparkle(-66, -44, 9) + sparkle(70, -36, 7) + sparkle(-74, 30, 5) + sparkle(66, 48, 6), tones.glow)
  );
}

/** The mibo in the hub follows the light with its eyes. */
function watcher(frame: number): string {
  // Frame 0 looks up and each further frame turns by 60 degrees, clockwise: frame 1 gives x = 6, y
  // = -3, and frame 3 gives 0, 6.
  const turn = (frame * Math.PI) / 3;
  const [x, y] = [Math.round(7 * Math.sin(turn)), Math.round(-6 * Math.cos(turn))];
  const eye = (side: number) => patch(oval(side * 16, -4, 6, 8), ink) + patch(oval(side * 16 + 2, -7, 2.4), white);
  const mouth = frame % 2 ? shape(oval(0, 15, 6, 7), coralEdge, 3) : shape('M-9,10H9Q8,22 0,22T-9,10z', coralEdge, 3);
  const cheeks = patch(oval(-27, 10, 7, 5) + oval(27, 10, 7, 5), coral, 0.6);
  // The parts move by different amounts, which makes the head seem to turn. In frame 1 the sprout
  // shifts by 12, eyes and mouth by 6, and the pale face by 3, while the pink edge stays where it
  // is.
  return at(
    0,
    14,
    at(0, -52, sprout(), x * 2, 0.55) +
      shape(scallops(0, 0, 58, 55, 14), tones.pink, 5) +
      shape(oval(x / 2, y / 2 + 3, 42, 38), cream, 4) +
      at(x, y + 3, eye(-1) + eye(1) + cheeks + mouth),
  );
}

/** Striped canvas that ends in tongues, with a bulb between each two. */
function awning(): string {
  const stripe = (index: number): string => {
    // The left ends of the stripe above and below. It widens from 62 to 86, so the nine fan out
    // from the roof's width, -279 to 279, to -387 to 387. The bulbs use the same step of 86: bulb
    // 0, at -3.5 * 86 = -301, hangs where stripes 0 and 1 meet.
    const [top, low] = [(index - 4.5) * 62, (index - 4.5) * 86];
    const colour = index % 2 ? cream : coral;
    return (
      shape(`M${top},0h62L${low + 86},112H${low}z`, colour, 4) +
      shape(`M${low},112h86v12a43,34 0 0 1 -86,0z`, shade(colour, 0.12), 4)
    );
  };
  // The sides curve inwards, so the straight stripes from the peak have to be cut to this shape.
  const roof = 'M-279,0Q-90,-40 0,-130Q90,-40 279,0z';
  return (
    shape(roof, lilacEdge, 4) +
    inside(
      roof,
      many(4, (index) => patch(`M0,-130L${(index - 2) * 124 + 31},0h62z`, lilac)),
    ) +
    curve(roof, ink, 4) +
    many(9, stripe) +
    many(8, (index) => bulb((index - 3.5) * 86, 156))
  );
}

/** The stall's back cloth between its two poles; it hangs from 0, 0. */
function booth(): string {
  const pole = 'M-372,0h30V760h-30z';
  // The left curtain and pole; the right ones are this string mirrored, so a change here shows on
  // both sides. The pole comes after the curtain and covers its outer edge. Its slanting bands are
  // 34 wide on a pole of 30 and are cut to fit.
  const side =
    shape('M-344,0H-200C-220,130 -280,220 -344,260z', lilacEdge, 4) +
    curve('M-262,40C-276,120 -306,190 -340,230', shade(lilacEdge, 0.4), 4) +
    shape(pole, cream, 4) +
    inside(
      pole,
      many(13, (index) => patch(`M-374,${index * 60}l34,-24v28l-34,24z`, coral)),
    ) +
    curve(pole, ink, 4);
  return (
    patch('M-360,0H360V760H-360z', '#3F347F') +
    many(6, (index) => patch(`M${index * 120 - 330},0h60V760h-60z`, '#493D8F')) +
    glow(0, 380, 400, 380, sun, 0.45) +
    shape('M-60,520L-170,760H170L60,520z', tones.woodEdge, 5) +
    patch(star(-290, 660, 14) + star(296, 640, 11), tones.glow, 0.85) +
    side +
    mirrored(side)
  );
}

/** The counter, whose top edge is at 0, 0, and its skirt down to the ground. */
function counter(): string {
  // Ten pennants of 76 fill the width from -380 to 380.
  const pennant = (index: number) =>
    shape(`M${index * 76 - 380},36h76q-4,40 -38,40t-38,-40z`, [coral, sun, mint][index % 3]!, 4);
  // The pennants start at 36 and the board above them reaches down to 40, so it has to come later
  // to hide their upper edge. The skirt's stripes are as wide as a pennant but begin half a
  // pennant further on.
  return (
    shape('M-384,20H384V680H-384z', night, 5) +
    many(5, (index) => patch(`M${index * 152 - 342},24h76V680h-76z`, light(night, 0.08))) +
    many(10, pennant) +
    shape('M-390,14H390V40H-390z', tones.woodEdge, 5) +
    shape('M-390,0H390V20H-390z', tones.wood, 5)
  );
}

/** The mibos that wait for a turn: their backs, with raised hands. Only tall phones show them. */
const queue = [
  [58, 0.52, '#BFE8A8'],
  [176, 0.45, '#FFE08A'],
  [292, 0.55, '#FFB995'],
  [414, 0.47, '#A9D8FF'],
  [540, 0.56, '#FFC3D6'],
  [684, 0.5, '#C9B8F5'],
] as const;

/** The lucky wheel's stall. */
export const pictures: Pictures = {
  'planet-wheel/booth': around(752, 760, 376, 0, booth()),
  'planet-wheel/awning': around(784, 372, 392, 182, awning()),
  'planet-wheel/counter': around(792, 660, 396, 4, counter()),
  'planet-wheel/queue': {
    width: 750,
    height: 150,
    svg: queue.map(([x, size, colour]) => at(x, 178, fan(colour), 0, size)).join(''),
  },
  'planet-wheel/wheel': centred(610, 626, wheel()),
  'planet-wheel/lamp': centred(64, 64, glow(0, 0, 32, 32, tones.glow, 0.9) + shape(oval(0, 0, 10), '#FFFBD6', 3)),
  'planet-wheel/plate': centred(108, 112, shape(oval(0, 3, 50), colours.edge, 4) + shape(oval(0, -1, 50), cream, 4)),
  'planet-wheel/chosen': centred(
    180,
    180,
    glow(0, 0, 90, 90, white, 0.7) + curve(oval(0, 0, 58), ink, 22) + curve(oval(0, 0, 58), colours.alarm, 14),
  ),
  'planet-wheel/trail': centred(130, 130, curve(oval(0, 0, 58), tones.glow, 10)),
  ...Object.fromEntries(
    [0, 1, 2, 3, 4, 5].map((frame) => [`planet-wheel/logo-${frame}`, centred(150, 170, watcher(frame))]),
  ),
  'planet-wheel/dial': centred(140, 140, shape(oval(0, 0, 66), tones.deep, 5) + shape(oval(0, 0, 48), cream, 4)),
  'planet-wheel/dial-fill': centred(140, 140, curve(oval(0, 0, 57), sun, 13)),
  'planet-wheel/rotor': centred(34, 34, shape(star(0, 1, 14), white, 3)),
  'planet-wheel/window': slab({ width: 120, height: 80, radius: 22, face: tones.deep }),
  'planet-wheel/spark': centred(24, 24, patch(star(0, 1, 12), white)),
  'planet-wheel/slip': slab({ width: 80, height: 80, radius: 20, face: cream, edge: colours.edge, thick: 8 }),
  'planet-wheel/rule': centred(
    72,
    72,
    curve('M-14,-14C-14,-32 15,-32 15,-14C15,-4 0,-4 0,6', ink, 9) + patch(oval(0, 23, 6), ink),
  ),
};
