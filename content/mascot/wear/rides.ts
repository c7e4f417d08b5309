/*
 * Draws vehicles, boats and other things to ride and returns them as Wear objects. Most go through
 * ride, which takes one string for the near side, stored as seat, and an optional one for what
 * stands at the back, stored as behind, and adds the shared settings from tucked. Those that do
 * without tucked, such as the bicycle and the skateboard, build their object directly. Within a
 * string, later pieces cover earlier ones, so wheels, bodies and foam are ordered by what should
 * be in front. The front of a vehicle is at positive x.
 */
import { blue, coal, coral, gold, ice, navy, orange, red, sand, silver, sky, steel, sun, white, wood } from '../dyes';
import { at, curve, INK, light, oval, patch, scallops, shade } from '../pen';
import {
  bead,
  block,
  dots,
  each,
  emblem,
  even,
  gleam,
  poly,
  seam,
  solid,
  spikes,
  tube,
  tucked,
  twin,
  type Wear,
} from './tailor';

// Things to ride. They are seen from the side and face right, the way that mibos run.

const wheel = (x: number, size = 22) =>
  solid(oval(x, 8 - size, size), coal, dots(`${x},${8 - size}`, silver, size * 0.45));
/**
 * The tucked settings come first, so seat and behind win over fields of the same name there. With
 * no second string the last spread adds nothing, and the result gets no behind key of its own
 * instead of an empty one that could overwrite another.
 */
const ride = (front: string, behind = ''): Wear => ({ ...tucked, seat: front, ...(behind && { behind }) });
/**
 * Used as the car's behind, so its foot at -60 is hidden by the bodywork in seat.
 */
const windscreen = solid(poly('84,-60 96,-124 122,-60'), ice, '', 5);

/**
 * The wheels follow the body in the sum and so lie over its lower edge.
 */
export const car = (colour: string) =>
  ride(
    solid(
      'M-128,-24C-134,-70 -100,-76 -76,-66Q0,-42 76,-66C120,-72 138,-50 134,-22Q134,-12 120,-12H-116Q-128,-12 -128,-24z',
      colour,
      dots('124,-46', sun, 9) + seam('M-10,-38h22', white),
    ) +
      wheel(-74) +
      wheel(78),
    windscreen,
  );

/**
 * The rear wheel is bigger than the front one, 29 against 23, yet both stand on the same ground,
 * because wheel works out its centre from its size: -21 and -15, with the lowest point at 8 either
 * way.
 */
export const raceCar = (colour: string) =>
  ride(
    solid(
      'M-124,-16V-66L-80,-62Q0,-44 66,-60L142,-30V-16z',
      colour,
      seam('M-130,-36H140', white, 8) + dots('0,-34', white, 15) + seam('M-3,-39L2,-43V-26'),
    ) +
      wheel(-84, 29) +
      wheel(88, 23),
    tube('M-116,-60L-124,-116', steel, 5) + solid(block(-148, -132, -92, -112, 5), colour),
  );

/**
 * The bus is split in two so that the rider appears inside: the low side panel is seat, the tall
 * body with its windows is behind. They overlap between -60 and -20, so no gap opens between them.
 */
export const bus = (colour: string) =>
  ride(
    solid(block(-134, -60, 134, -10, 12), colour, seam('M-134,-44H134', white, 8) + dots('124,-28', sun, 7)) +
      wheel(-80, 20) +
      wheel(80, 20),
    solid(
      block(-134, -214, 134, -20, 34),
      colour,
      patch(block(-120, -186, 120, -66, 14), ice) + twin(seam('M100,-186V-60', colour, 8)),
    ),
  );

/**
 * The big rear wheel is built from spikes and dots, as wheel can only draw a smooth rim. The hub
 * dots are listed from large to small, or the small one would be covered.
 */
export const tractor = (colour: string) =>
  ride(
    solid(poly('-100,-56 66,-56 72,-80 134,-76 134,-18 -100,-18'), colour, seam('M112,-64v30M124,-64v30', INK, 3)) +
      solid(spikes(-86, -34, 46, 40, 14, 2), coal, dots('-86,-34', gold, 21) + dots('-86,-34', INK, 6)) +
      wheel(96),
    tube('M122,-76V-136', steel, 8) + solid(scallops(126, -166, 15, 11, 6), white, '', 4),
  );

export const digger = () =>
  ride(
    solid(block(-100, -60, 100, -24), gold, seam('M-70,-50l-12,20M-50,-50l-12,20M-30,-50l-12,20', INK, 7)) +
      solid(block(-116, -28, 116, 6, 17), coal, dots('-92,-11 -46,-11 0,-11 46,-11 92,-11', silver, 9)),
    tube('M-70,-60L-96,-214L-128,-176', gold, 14) +
      solid('M-146,-180H-108Q-102,-130 -146,-128L-136,-142L-148,-150z', steel),
  );

/**
 * The red rod comes after the three wheels because it has to lie across them. The chimney's foot
 * at -86 is just below the top of the boiler at -88 and is hidden there, since the chimney is in
 * behind.
 */
export const steamTrain = (colour: string) =>
  ride(
    solid(poly('112,-36 146,0 104,0', 3), red, '', 5) +
      solid(poly('-118,-62 66,-56 70,-88 130,-88 130,-18 -118,-18', 10), colour, seam('M-120,-40H130', gold, 7)) +
      wheel(-78, 26) +
      wheel(-16, 20) +
      wheel(76, 20) +
      tube('M-78,-14H76', red, 2),
    solid(poly('104,-86 96,-142 136,-142 126,-86'), coal) +
      solid(scallops(116, -176, 22, 16, 7), white, '', 5) +
      solid(scallops(90, -212, 14, 10, 6), white, '', 5),
  );

export const bulletTrain = () =>
  ride(
    solid(
      'M-136,-6V-64Q0,-44 70,-72C110,-70 150,-34 148,-18Q146,-6 124,-6z',
      white,
      seam('M-140,-22H150', blue, 9) +
        patch('M84,-62Q110,-56 124,-40H88z', navy) +
        each('-110,-42 -76,-39 -42,-37 -8,-37 26,-38', patch(block(-10, -5, 10, 5, 3), navy)),
    ),
    tube('M-144,-100h24M-140,-130h30M-130,-160h30', white, 2),
  );

/**
 * Returns only seat, without the settings from tucked that ride would add. One wheel is drawn at x
 * 92 and twin supplies the other at -92, where the frame's path begins, so frame and wheel centres
 * have to move together.
 */
export const bicycle = (colour: string): Wear => ({
  seat:
    twin(tube(oval(92, -28, 33), white, 3), seam('M60,-28H124M92,-60V4', steel, 2)) +
    tube('M-92,-28L-50,-50H70L0,-20zM92,-28L72,-76h22', colour, 5) +
    solid(poly('100,-104 142,-104 136,-72 106,-72'), sand, seam('M100,-88h42', wood, 3), 5),
});

/**
 * Here the wheels come before the body, the reverse of the car, so that the bodywork covers their
 * upper parts.
 */
export const scooter = (colour: string) =>
  ride(
    wheel(-78) +
      wheel(98) +
      solid('M-122,-22C-126,-70 -70,-62 -30,-52L-20,-34H50Q84,-50 84,-110H106L112,-50Q132,-42 130,-24z', colour) +
      bead(112, -116, 11, sun),
    solid(block(-146, -142, -72, -66, 8), gold, seam('M-146,-122H-72') + dots('-122,-96', white, 11)),
  );

/**
 * The six bars need join, because adding an array to a string would put commas between them and
 * into the markup.
 */
export const trolley = () =>
  ride(
    tube('M-140,-96H-120L-96,-18H100', silver, 4) +
      solid(
        poly('-112,-62 124,-62 108,-22 -100,-22'),
        coral,
        [-80, -48, -16, 16, 48, 80].map((x) => seam(`M${x},-62V-22`, white, 3)).join('') +
          seam('M-112,-42H124', white, 3),
      ) +
      wheel(-78, 12) +
      wheel(84, 12),
  );

export const coaster = (colour: string) =>
  ride(
    tube('M-142,-6Q0,24 142,-14', silver, 4) +
      solid(
        'M-116,-16V-92Q-92,-96 -88,-58H70Q84,-84 110,-76Q140,-50 122,-16z',
        colour,
        seam('M-96,-38l30,-10l-6,16l40,-12l-4,14l60,-8', gold, 6),
      ) +
      wheel(-70, 15) +
      wheel(76, 15),
  );

export const plane = (colour: string) =>
  ride(
    solid(
      'M-142,-120Q-116,-122 -100,-64Q0,-44 84,-68Q128,-66 128,-40Q124,-8 60,-8H-40Q-130,-30 -142,-120z',
      colour,
      seam('M-130,-52Q0,-16 130,-40', white, 6),
    ) +
      solid('M-30,-36H40L-4,10H-50z', light(colour, 0.4)) +
      solid(oval(136, -42, 7, 44), white, '', 5) +
      bead(134, -42, 8, gold),
  );

/**
 * The three ovals share the height 88 and differ in width, 130, 92 and 40, with the colours
 * alternating. The narrower ones leave strips of the wider ones open, which gives five stripes
 * meeting at top and bottom. The widest has to stay first.
 */
export const balloonBasket = (one: string, other: string) =>
  ride(
    twin(seam('M90,-56L98,-170', INK, 4)) +
      solid(
        poly('-98,-58 98,-58 84,2 -84,2', 10),
        sand,
        seam('M-98,-36H98M-98,-16H98M-50,-58V2M0,-58V2M50,-58V2', wood, 3),
      ) +
      tube('M-98,-58H98', wood, 7),
    solid(oval(0, -196, 130, 88), one, patch(oval(0, -196, 92, 88), other) + patch(oval(0, -196, 40, 88), one)),
  );

/**
 * Spreads the result of ride and adds the glass dome as hat. The dome's path is written twice:
 * closed for the faint fill, open for the ink line, so that no line crosses the bottom. Change
 * both together.
 */
export const saucer = (colour: string): Wear => ({
  ...ride(
    solid(oval(0, -16, 56, 17), steel) +
      solid(
        even('M0,-52Q70,-52 96,-72Q140,-60 142,-42C120,-8 40,-12 0,-12'),
        colour,
        dots('-104,-42 -56,-32 0,-30 56,-32 104,-42', sun, 8),
      ),
  ),
  hat:
    patch('M-100,-68C-120,-250 120,-250 100,-68z', sky, 0.18) +
    curve('M-100,-68C-120,-250 120,-250 100,-68', INK, 5) +
    gleam('M-82,-134Q-72,-174 -42,-188'),
});

export const rover = () =>
  ride(
    solid(block(-112, -58, 112, -28, 8), white, patch(block(-40, -60, 40, -20), gold)) +
      wheel(-90, 21) +
      wheel(0, 21) +
      wheel(90, 21),
    at(-116, -104, solid(block(-16, -50, 16, 44, 3), blue, seam('M-16,-20H16M-16,12H16', ice, 3)), -18) +
      tube('M112,-56L120,-170', silver, 3) +
      solid(block(102, -194, 144, -168, 8), white, dots('130,-181', INK, 7), 5),
  );

/**
 * Eight half waves of 33 units, from -132 to 132, so the strip is centred. Each t mirrors the
 * previous control point, which makes crests and troughs alternate from the single curve at the
 * start. The boats add it after the hull, so the water covers the keel.
 */
const waves = tube('M-132,-2q16,-14 33,0t33,0t33,0t33,0t33,0t33,0t33,0t33,0', sky, 8);
/**
 * Shared by sailingBoat and dragonBoat. Their trim, masts and necks are placed by hand against
 * this outline, so a new shape here means checking both.
 */
const HULL = 'M-134,-76Q0,-34 138,-80Q120,-6 70,-4H-76Q-124,-10 -134,-76z';

export const sailingBoat = (colour: string, sail = white) =>
  ride(
    solid(HULL, colour, seam('M-134,-58Q0,-18 138,-62', white, 6)) + waves,
    tube('M-92,-60V-246', wood, 4) +
      solid('M-98,-236Q-150,-170 -144,-100H-98z', sail) +
      solid(poly('-88,-250 -54,-238 -88,-224', 2), red, '', 4),
  );

export const paperBoat = () =>
  ride(solid(poly('-142,-84 0,-46 142,-84 86,-2 -86,-2', 3), white, seam('M-86,-2L0,-46L86,-2', steel, 3)) + waves);

/**
 * Tail and neck come before the hull, which hides their feet at -50. The head follows the hull and
 * is centred just above the end of the neck at 118,-120.
 */
export const dragonBoat = () =>
  ride(
    tube('M-112,-50Q-146,-80 -126,-116', red, 13) +
      tube('M112,-50Q128,-80 118,-120', red, 20) +
      solid(HULL, red, each('-84,-40 -50,-32 -16,-28 18,-28 52,-32 86,-42', seam('M-14,0Q0,16 14,0', gold, 5))) +
      emblem('dragon-face', 118, -142, 66) +
      waves,
  );

/** A ring to swim in, with a long neck. */
export const birdFloat = (colour: string, beak: string) =>
  ride(
    solid('M-100,-50Q-140,-60 -138,-104Q-110,-92 -88,-74z', colour) +
      tube('M104,-50C144,-90 96,-130 112,-172', colour, 19) +
      solid('M126,-190Q156,-184 146,-156Q138,-170 122,-168z', beak, '', 5) +
      bead(114, -180, 19, colour) +
      dots('118,-184', INK, 4) +
      solid(
        even('M0,-52Q70,-52 100,-72C140,-56 126,-2 0,-2'),
        colour,
        seam('M-60,-36Q-20,-10 20,-34', shade(colour, 0.3)) + gleam('M-102,-52q8,10 22,14', 5),
      ),
  );

/**
 * The runner, legs, tail and mane come first, so the body covers the places where they join it.
 * The eye and the saddle are markings of the body and move only if their numbers are changed too.
 */
export const rockingHorse = (colour: string, mane: string) =>
  ride(
    tube('M-124,-18Q0,30 124,-18', wood, 6) +
      twin(tube('M56,-34L76,-8', colour, 11)) +
      solid('M-96,-54Q-140,-84 -140,-30Q-116,-44 -96,-38z', mane) +
      solid(scallops(96, -128, 16, 40, 8), mane) +
      solid(
        'M-100,-42Q-100,-62 -70,-58H60L92,-84L100,-156L112,-142Q140,-130 150,-102Q140,-86 122,-96Q122,-22 70,-22H-76Q-100,-22 -100,-42z',
        colour,
        dots('120,-122', INK, 4) + patch(block(-40, -64, 40, -34, 14), red),
      ),
  );

export const cloudRide = (colour: string) =>
  ride(
    tube('M-96,-22Q-140,-16 -138,-52', colour, 10) +
      solid(
        scallops(0, -28, 108, 24, 11),
        colour,
        twin(seam('M30,-22c-4,-22 30,-22 26,-4q-4,8 -12,2', shade(colour, 0.3))),
      ),
  );

/**
 * Sets seat alone and, like the bicycle, leaves out tucked. The bristles follow the handle and
 * cover its left end.
 */
export const broomstick = (): Wear => ({
  seat:
    tube('M-80,-30L142,-52', wood, 8) +
    solid(
      'M-72,-42Q-110,-66 -148,-54L-134,-36L-150,-22L-132,-14L-140,2Q-100,2 -70,-20z',
      gold,
      seam('M-84,-48V-10', red, 7),
    ),
});

export const carpet = (colour: string) =>
  ride(
    twin(tube('M126,-34l16,8', gold, 4)) +
      solid(
        'M-128,-50Q-70,-28 0,-44T128,-50L122,-14Q70,-24 0,-6T-122,-14z',
        colour,
        each('-90,-26 -44,-21 0,-25 44,-32 90,-35', patch(spikes(0, 0, 10, 7, 2, 1), gold)),
      ),
  );

export const crescent = () =>
  ride(
    solid(
      'M-84,-226C-190,-150 -150,4 0,4C70,4 128,-40 142,-112C100,-50 40,-46 0,-48C-100,-54 -136,-140 -84,-226z',
      '#FFE88F',
      dots('-112,-84 -40,-22 64,-30', '#EDCF7A', 9),
    ),
  );

export const sleigh = () =>
  ride(
    tube('M-116,2H110q32,0 28,-28M-60,2V-16M60,2V-16', gold, 4) +
      solid(
        'M-126,-116Q-90,-116 -84,-58H70Q90,-92 122,-84Q126,-14 70,-14H-80Q-126,-20 -126,-116z',
        red,
        seam('M-100,-38H100', gold, 5),
      ),
  );

/**
 * Everything is in behind, so nothing goes into seat. The small wheels come before the deck, which
 * covers their tops.
 */
export const skateboard = (colour: string): Wear => ({
  behind: twin(bead(62, 12, 9, sun)) + tube('M-114,-14Q-104,2 -84,2H84Q104,2 114,-14', colour, 7),
});

/**
 * The foam sits at five points along the crest, the last of them far down the slope on the right.
 * The board comes last, tilted by 4 degrees, so it lies over both water and foam.
 */
export const wave = (): Wear => ({
  behind:
    solid(
      'M-134,2C-156,-70 -150,-196 -76,-206L-40,-150L90,-40Q140,-50 140,2z',
      blue,
      seam('M-124,-30Q-136,-90 -116,-140', sky, 7),
    ) +
    each('-132,-160 -114,-192 -82,-208 -56,-194 122,-40', solid(scallops(0, 0, 18, 17, 6), white, '', 5)) +
    at(6, 0, solid(oval(0, 0, 124, 16), gold, seam('M-120,2H120', red, 6)), -4),
});

export const unicycle = (): Wear => ({
  seat: solid(
    oval(0, -20, 32),
    coal,
    dots('0,-20', white, 22) + seam('M-22,-20H22M0,-42V2M-15,-35L15,-5M15,-35L-15,-5', red, 3),
  ),
});

/**
 * Fills feet instead of seat. The flame is drawn first and its left side, from x 40, lies under
 * the wheel centred at 42, so only the tongues to the right stay in view.
 */
export const fireWheels = (): Wear => ({
  feet:
    solid(poly('40,-34 92,-44 78,-26 102,-20 78,-8 88,8 40,12', 3), orange, '', 4) +
    solid(oval(42, -10, 24), gold, seam(oval(42, -10, 12), red)),
});
