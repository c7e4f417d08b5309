/*
 * Builds festive scenes as plain data. The pen helpers return SVG text that is joined with +, so
 * whatever comes later in a sum is painted over what came before. The results fill the named
 * places of a StageSet, either bare, wrapped by moving, or as a list of pieces with their own x,
 * y, size and move. Standing drawings keep their foot at y 0 and reach up into negative y. Shared
 * drawings are constants evaluated on load, so they must stand above the sets that use them;
 * record is a list of pieces without a floor.
 */
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../../mascot/pen';
import { swing } from '../../../mascot/steps';
import { block, dots, each, emblem, fanned, poly, spikes, twin } from '../../../mascot/wear/tailor';
import { glow, lantern, many, rays, sparkle, star } from '../../../planet/pen';
import { moving, type StageSet } from '../layout';
import { breathes, drifts, floats, flutters, hops, rises, spins, sways, twinkles } from '../moves';
import {
  body,
  bunting,
  cloud,
  curl,
  flat,
  flier,
  floor,
  heart,
  paints,
  ROUND,
  rod,
  shadow,
  stitches,
  strewn,
  thing,
  twinkle,
  wheel,
} from '../pen';
import type { Piece } from '../stagecraft';

/**
 * The glow colour is read as paints.glow further down, because the bare name glow already belongs
 * to the drawing helper imported above.
 */
const { ink, white, cream, sand, sun, sunEdge, coral, mint, mintEdge, lilac, lilacEdge, sky } = paints;
const { pink, red, night, nightEdge, wood, woodEdge, bark, leaf, plum } = paints;

/**
 * The dome goes first so that the boat covers its lower half. The boat's rim sags from -32 at the
 * tips to -22 in the middle, and the dome tops out at -39, so about 17 units of it show.
 */
const ingot = flat(oval(0, -26, 15, 13), light(sun)) + body('M-36,-32Q0,-12 36,-32Q32,0 16,0H-16Q-32,0 -36,-32z', sun);
/**
 * Both sides of the sky share this one drawing; different arguments to drifts keep the two clouds
 * from moving alike.
 */
const luckyCloud = cloud(cream) + at(0, -4, curl(coral));

/** A jade disc on its stand, and old treasures on a lucky cloud. */
export const treasure: StageSet = {
  floor: floor(
    scallops(0, 0, 192, 180, 11),
    cream,
    strewn(13, (index) => at(0, 0, curl(index % 2 ? sunEdge : pink), 0, 1.3)),
    sun,
  ),
  skyLeft: moving(luckyCloud, drifts()),
  skyRight: moving(luckyCloud, drifts(14, 0.4)),
  back: [
    { svg: rays(0, 130), y: -96, move: sways(12) },
    {
      svg:
        body(oval(0, -96, 68), mint, at(0, -96, wheel(8, at(0, -46, curl(mintEdge), 0, 0.55)))) +
        flat(oval(0, -96, 21), cream) +
        body('M-66,0L-52,-20Q-70,-40 -54,-54Q0,-8 54,-54Q70,-40 52,-20L66,0z', red, dots('-30,-14 0,-12 30,-14', sun)),
    },
  ],
  backLeft: thing('amphora', 96),
  backRight: [{ svg: rod('M20,0V-112H-12', bark, 6) }, { svg: lantern(red), x: -12, y: -110, move: sways(8) }],
  left: thing('scroll'),
  right: moving(thing('gem-stone', 66), hops(0.5)),
  frontLeft: moving(ingot, hops()),
  frontRight: thing('crown', 68),
  front: each('-34,0 34,0 0,8', at(0, 0, ingot, 0, 0.7)),
};

/**
 * The box stands on y 0 and is 48 tall, with the small cone above the large one. At 0.9 on the
 * record player it is about 43 tall, and from y -68 it reaches -111, some 9 units past the deck's
 * back edge at -102.
 */
const speaker =
  body(block(-17, -48, 17, 0, 6), coral) + shape(oval(0, -16, 10), cream, 2.5) + shape(oval(0, -37, 5), cream, 2.5);

/** A record that turns beneath its arm. It grows with the tile, so it is drawn small. */
export const record: Piece[] = [
  {
    svg:
      at(0, 6, shape(block(-108, -102, 108, 102, 34), woodEdge, 3)) +
      shape(block(-108, -102, 108, 102, 34), wood, 3) +
      each('-88,80 88,80', shape(oval(0, 0, 7), mint, 2.5)),
  },
  {
    svg:
      shape(oval(0, 0, 94), nightEdge, 3) +
      many(4, (index) => curve(oval(0, 0, 48 + index * 12), night, 2)) +
      wheel(2, patch('M0,0L-26,-88A92,92 0 0 1 14,-91z', white, 0.2)) +
      shape(oval(0, 0, 36), sun, 2.5) +
      wheel(3, patch(star(0, -22, 8), coral)) +
      dots('0,0', ink, 4),
    move: spins(),
  },
  { svg: at(0, 0, speaker, 0, 0.9), x: -88, y: -68, move: breathes(0.09, 8) },
  {
    svg:
      shape(oval(0, 0, 12), cream, 3) +
      curve('M0,0L4,56L-12,80', ink, 9) +
      curve('M0,0L4,56L-12,80', white, 4) +
      shape(poly('-10,70 0,78 -14,96 -25,88', 3), coral, 2.5),
    x: 86,
    y: -80,
    move: sways(2.5, 2),
  },
];

/**
 * One outline serves the floor's edge, the white lace 44 wide and the red stitching, so a change
 * here moves all three together. The stitching is shrunk to 0.8 and lowered by 4, which puts its
 * lower tip at 206 * 0.8 + 4 = 168.8, well inside the edge.
 */
const HEART = 'M0,206C-300,30 -226,-250 0,-136C226,-250 300,30 0,206z';
/**
 * Left open on purpose of shape: a closing z would draw a bar between the feet at -24 and 24. The
 * dip at 0,-146 is where the ribbon is pinned, so the two have to move together.
 */
const ARCH = 'M-24,0C-150,-80 -100,-204 0,-146C100,-204 150,-80 24,0';
/**
 * The origin is the loose end of the string, so x places the end and not the heart. The t step
 * mirrors the first bend, which sends the string left up to -40 and then right up to -70, where
 * the heart at -92 takes over.
 */
const balloon = (colour: string) => curve('M0,0q-8,-20 0,-40t0,-30', ink, 3) + at(0, -92, heart(colour, 2));

/** A heart of lace beneath an arch of roses. */
export const confession: StageSet = {
  floor: floor(
    HEART,
    pink,
    curve(HEART, white, 44) +
      at(0, 4, stitches(HEART, red), 0, 0.8) +
      strewn(9, patch('M0,9C-15,-1 -9,-13 0,-5C9,-13 15,-1 0,9z', white), 120),
  ),
  skyRight: moving(flier('dove', 74), flutters()),
  back:
    rod(ARCH, leaf, 10) +
    twin(
      each(
        '44,-164 84,-142 94,-96 70,-48',
        flat(scallops(0, 0, 13, 13, 6), red) + curve('M-5,2a5,5 0 1 1 8,3', pink, 3),
      ),
    ) +
    emblem('ribbon', 0, -146, 54),
  backLeft: [
    { svg: balloon(lilac), x: -16, size: 0.8, move: sways(9, 1, 0.3) },
    { svg: balloon(red), x: 6, move: sways(7) },
  ],
  backRight: thing('bouquet', 90),
  left: thing('teddy-bear'),
  right: thing('swan'),
  frontLeft: moving(thing('love-letter', 66), hops()),
  frontRight: thing('heart-with-ribbon', 64),
  front: moving(thing('ring', 52), twinkles()),
  air: [{ svg: heart(red), x: 150, y: -150, move: rises(110) }],
};

/**
 * The top edge lies at -30, and the performers are set at -28 and -26 so that their feet overlap
 * it and no gap shows. The seal is joined into the podium's own drawing, while the elephant is a
 * separate piece and can sway without the podium.
 */
const podium = (colour: string) =>
  body('M-34,0L-27,-30H27L34,0z', colour, curve('M-30,-4l15,-22l15,22l15,-22l15,22', cream, 4));

/** The ring before the big top. */
export const circus: StageSet = {
  floor: floor(
    ROUND,
    sand,
    curve(ROUND, cream, 56) +
      wheel(10, patch('M-28,-168L-36,-220H36L28,-168z', red)) +
      flat(oval(0, 0, 176, 168), sand) +
      patch(star(0, 8, 132), sun) +
      stitches(oval(0, 0, 152, 145), woodEdge),
  ),
  back: [
    {
      svg:
        body(
          block(-92, -76, 92, 0, 4),
          cream,
          many(5, (index) => patch(block(-90 + index * 41, -80, -70 + index * 41, 4, 0), red)),
        ) +
        flat('M-32,0Q-8,-30 0,-72Q8,-30 32,0z', nightEdge) +
        body(
          'M-108,-76Q-40,-100 0,-156Q40,-100 108,-76q-18,24 -36,0q-18,24 -36,0q-18,24 -36,0q-18,24 -36,0q-18,24 -36,0q-18,24 -36,0z',
          red,
          twin(patch('M0,-156L36,-60H76z', cream)) + patch('M0,-156L-14,-60H14z', cream),
        ),
    },
    { svg: curve('M0,0V-34', ink, 4) + flat('M0,-34L34,-25L0,-15z', sun), y: -154, move: sways(7, 2) },
  ],
  backLeft: [
    { svg: podium(sky) + at(0, -28, thing('seal', 70)) },
    { svg: flier('volleyball', 34), x: -22, y: -110, move: hops() },
  ],
  backRight: [{ svg: podium(mint) }, { svg: thing('elephant', 84), y: -26, move: sways(5, 2) }],
  left: thing('drum', 72),
  right: moving(thing('monkey', 76), hops(0.6)),
  frontLeft: thing('popcorn', 66),
  frontRight: moving(thing('top-hat', 62), hops(0.4)),
  front: thing('admission-tickets', 56),
};

/**
 * Slightly smaller than the cake board beneath it, so the wooden rim stays visible around the
 * icing.
 */
const ICING = scallops(0, 0, 186, 176, 18);
/**
 * Painted from the stand upward: underskirt, overskirt, sleeves, bodice, then the ribbon over the
 * waist. The bodice ends at -102 and the skirts begin at -104, so it hides their seam. The hem
 * steps of each skirt must add up to its full width with no net rise: six of 28 carry the lower
 * one from -84 to 84, and four of 35 carry the upper one from -70 to 70. Otherwise the right side
 * starts from the wrong point.
 */
const gown =
  rod('M0,0V-50M-26,0H26', sun, 6) +
  body(
    'M-20,-104Q-78,-76 -84,-26q14,18 28,4q14,18 28,2q14,16 28,2q14,14 28,-2q14,16 28,-2q14,14 28,-4Q78,-76 20,-104z',
    cream,
  ) +
  body(
    'M-20,-104Q-64,-84 -70,-52q18,16 35,2q18,14 35,0q17,14 35,0q17,14 35,-2Q64,-84 20,-104z',
    pink,
    dots('-38,-68 0,-72 38,-68', white),
  ) +
  twin(flat(oval(34, -146, 16, 14), cream)) +
  body('M-28,-156Q0,-136 28,-156L19,-102H-19z', pink) +
  rod('M0,-150V-170', sun, 6) +
  emblem('ribbon', 0, -106, 48);

/** A gown on top of an iced cake. */
export const sweetDress: StageSet = {
  floor:
    floor(ROUND, wood, '', bark) +
    flat(ICING, light(pink, 0.45)) +
    strewn(34, (index) => curve('M-5,0H5', [coral, mintEdge, white, lilacEdge][index % 4]!, 6), 150) +
    wheel(14, at(0, -170, shape(scallops(0, 0, 11, 11, 6), white, 3))),
  skyLeft: moving(flier('candy', 56), floats()),
  skyRight: moving(twinkle(22), twinkles()),
  back: moving(gown, sways(2.5)),
  backLeft: moving(thing('lollipop', 96), sways()),
  backRight: thing('cupcake', 86),
  left: thing('womans-hat'),
  right: thing('purse', 70),
  frontLeft: moving(thing('high-heeled-shoe', 64), hops()),
  frontRight: thing('strawberry', 58),
  front: thing('doughnut', 58),
};

/**
 * This is the right half, and twin supplies the left. It touches the centre line at the top and is
 * drawn aside to x 86 by the tie, which leaves the opening for the mask. The outer edge at 112
 * overlaps the dark backdrop, which ends at 104.
 */
const curtain =
  body(
    'M0,-168H112V0H70Q92,-40 86,-66Q20,-84 0,-168z',
    red,
    curve('M40,-160Q56,-100 92,-76M76,-160Q80,-110 98,-80M96,-56L90,0', shade(red, 0.3), 4),
  ) + rod('M82,-68L114,-62', sun, 6);
/**
 * Drawn around its own middle instead of on a foot, since it hangs in the air and is placed by y
 * -98. The feathers, turned 5, 30 and 55 degrees, come first so that the mask covers their roots.
 */
const mask =
  fanned(34, -12, [5, 30, 55], flat('M0,0Q-16,-34 0,-62Q16,-34 0,0z', mint)) +
  body('M0,-12Q30,-34 62,-24Q62,24 26,24Q10,22 0,10Q-10,22 -26,24Q-62,24 -62,-24Q-30,-34 0,-12z', sun) +
  twin(flat('M14,4Q26,-14 46,-8Q40,14 14,4z', nightEdge));
/**
 * The halo is laid under its candle and centred at -30, the middle of a flame that runs from -38
 * to -22. The side candles stand at -62 on arms ending at -64, so they overlap the tips and leave
 * no gap. It brings its own shadow because it is drawn by hand here.
 */
const candelabra =
  shadow(24) +
  rod('M0,0V-70M-18,0H18M-26,-64Q-26,-36 0,-36Q26,-36 26,-64', sun, 5) +
  each(
    '-26,-62 0,-70 26,-62',
    glow(0, -30, 20, 20, paints.glow, 0.9) +
      shape(block(-5, -20, 5, 0, 2), cream, 3) +
      shape('M0,-38Q10,-24 0,-22Q-10,-24 0,-38z', coral, 2.5),
  );

/** A ballroom's parquet, and a mask between velvet curtains. */
export const maskedBall: StageSet = {
  floor: floor(
    spikes(0, 0, 212, 212, 4, 14),
    lilac,
    many(49, (index) =>
      at(((index % 7) - 3) * 64, (Math.floor(index / 7) - 3) * 84, patch('M0,-42L32,0L0,42L-32,0z', plum, 0.55)),
    ) + curve(spikes(0, 0, 192, 192, 4, 14), sun, 7),
    plum,
  ),
  back: [
    { svg: flat(block(-104, -166, 104, -4, 4), nightEdge) + twin(curtain) + rod('M-120,-168H120', sun, 9) },
    { svg: mask, y: -98, move: floats(6) },
  ],
  backLeft: candelabra,
  backRight: moving(thing('violin', 88), sways(6, 2)),
  skyRight: moving(flier('musical-notes', 50), floats()),
  left: thing('performing-arts', 76),
  right: candelabra,
  frontLeft: moving(thing('clinking-glasses', 64), sways(6)),
  frontRight: thing('rose', 62),
  front: thing('feather', 52),
  air: [-1, 1].map((side) => ({ svg: twinkle(), x: side * 140, y: -220 + side * 40, move: twinkles(side / 8) })),
};

/**
 * The length of this list sets how many cabins hang on the wheel and how far apart they are. The
 * six spokes are counted separately in the set, so a colour added here also needs the spoke count
 * changed. The bunting in front takes the same colours.
 */
const CABINS = [coral, sun, mint, sky, pink, lilac];
/**
 * The origin is the point it hangs from, and the drawing grows downward, so the wheel can place
 * that point straight on its rim. The roof peaks at 8 and covers the end of the hook at 10.
 */
const cabin = (colour: string) =>
  curve('M0,0V10', ink, 3) +
  shape('M-15,18Q0,-2 15,18z', cream, 3) +
  shape('M-15,18H15Q15,36 0,36Q-15,36 -15,18z', colour, 3);
/**
 * Counter and awning are painted over the posts and hide both ends of them, at -30 and -70. The
 * awning's edge is four scallops of 23, exactly the 92 units from 46 back to -46.
 */
const stall =
  rod('M-32,-30V-70M32,-30V-70', cream, 4) +
  body(block(-40, -34, 40, 0, 5), mint, patch(star(0, -17, 12), white)) +
  body(
    'M-46,-68L-30,-98H30L46,-68q-11,14 -23,0q-11,14 -23,0q-11,14 -23,0q-11,14 -23,0z',
    pink,
    twin(patch('M8,-100H20L34,-56H12z', white)),
  );

/** A fair on a spinning top of a square, with a big wheel that turns. */
export const dreamGarden: StageSet = {
  floor: floor(
    scallops(0, 0, 198, 190, 24),
    paints.haze,
    wheel(8, (index) =>
      patch('M0,0Q90,-90 20,-220L110,-200Q130,-60 0,0z', index % 2 ? light(pink, 0.2) : light(sky, 0.1)),
    ) + wheel(16, patch(sparkle(0, -176, 9), white)),
  ),
  skyLeft: moving(cloud(pink), drifts(10)),
  skyRight: moving(flier('crescent-moon'), floats()),
  back: [
    {
      svg:
        rod(oval(0, 0, 76), lilac, 6) + curve(oval(0, 0, 40), lilacEdge, 4) + wheel(6, curve('M0,0V-72', lilacEdge, 4)),
      y: -112,
      move: spins(),
    },
    { svg: rod('M-46,0L0,-112L46,0', cream, 8) + flat(star(0, -112, 20), sun) },
    ...CABINS.map((colour, index): Piece => {
      // The cabin's share of a full round: 0, 1/6, 2/6 and so on to 5/6, which spreads them evenly
      // whatever the number of colours.
      const turn = index / CABINS.length;
      return {
        svg: cabin(colour),
        y: -112,
        // Reading the same swing a quarter round later for y turns two straight movements into a
        // circle; the fourth cabin, for example, uses 0.5 and 0.75. The radius 76 must equal the
        // rim's, and the offsets are taken from the hub at y -112. No angle is returned, so the
        // cabins stay upright while the wheel behind them spins.
        move: (moment) => ({ x: 76 * swing(moment, 1, turn), y: 76 * swing(moment, 1, turn + 0.25) }),
      };
    }),
  ],
  backLeft: moving(thing('carousel-horse', 92), floats(6)),
  backRight: stall,
  left: moving(thing('balloon', 84), sways(8)),
  right: thing('unicorn', 76),
  frontLeft: thing('soft-ice-cream', 66),
  frontRight: moving(thing('ticket', 62), hops()),
  front: bunting(70, -24, CABINS),
};
