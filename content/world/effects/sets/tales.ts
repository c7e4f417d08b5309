/*
 * Builds the stages of a haunted moor, a classroom, a kennel, a spell book and a chessboard, and a
 * list of three for childhood. Small helpers return drawings as text, which the stages join from
 * back to front or wrap as pieces when they need a place or a move of their own. The ring of
 * runes, for example, is a second floor piece so that it sways while the ground stays still. The
 * chessboard adds the row to the index before testing for odd: with six squares in a row, the
 * index alone would give stripes.
 */
import { at, curve, light, oval, patch, scallops, shape } from '../../../mascot/pen';
import { block, dots, each, emblem, poly, spikes, twin } from '../../../mascot/wear/tailor';
import { glow, many, sparkle, star } from '../../../planet/pen';
import { moving, type StageSet } from '../layout';
import { breathes, circles, drifts, floats, flutters, hops, rises, spins, sways, twinkles } from '../moves';
import {
  body,
  cloud,
  flat,
  flier,
  floor,
  paints,
  ROUND,
  rod,
  shadow,
  stitches,
  strewn,
  thing,
  tuft,
  twinkle,
  wheel,
} from '../pen';

/**
 * As with the seasons, the colour glow is left out because the imported function glow has that
 * name. The moon and the runes therefore ask for paints.glow.
 */
const { ink, white, cream, sand, edge, sun, sunEdge, coral, mint, mintEdge, lilac, lilacEdge, sky } = paints;
const { pink, red, night, nightEdge, wood, woodEdge, bark, leafEdge, plum, grass, stone, orange } = paints;

/**
 * The flame hangs around 0,0 and its lower edge comes down to y 12. In the sky that suits a thing
 * that floats, but at the front the piece is lifted by 14, so that the flame ends just above the
 * ground.
 */
const wisp = glow(0, -6, 30, 30, mint, 0.9) + shape('M2,-28Q20,-4 10,8Q0,16 -10,8Q-18,-4 -4,-12z', light(mint), 3);

/** A moor with a cobweb, and a crooked house under the full moon. */
export const ghost: StageSet = {
  floor: floor(
    'M-150,-150Q-70,-214 20,-190Q120,-210 176,-120Q226,-50 200,30Q214,130 120,170Q50,214 -40,192Q-150,196 -186,100Q-226,20 -196,-50Q-200,-110 -150,-150z',
    plum,
    wheel(
      8,
      curve('M0,0V-220', lilac, 3) +
        many(4, (ring) => at(0, 0, curve('M0,-40Q12,-30 28.3,-28.3', lilac, 3 / (ring + 1.3)), 0, ring + 1.3)),
    ),
    nightEdge,
  ),
  skyLeft: moving(flier('bat'), flutters()),
  skyRight: moving(wisp, floats(12)),
  back:
    glow(30, -130, 100, 100, paints.glow, 0.7) +
    flat(oval(34, -130, 58), paints.glow) +
    body(poly('-66,0 -76,-88 52,-96 62,0', 3), night) +
    body('M-98,-80Q-44,-110 -34,-184Q-16,-170 -8,-150Q20,-110 78,-92z', nightEdge) +
    each(
      '-44,-46 28,-52 -24,-104',
      shape('M-12,10V-6a12,12 0 0 1 24,0V10z', sun, 3.5) + curve('M0,-18V10M-12,-2H12', ink, 2.5),
    ) +
    flat('M-20,0V-22a14,14 0 0 1 28,0V0z', ink),
  backLeft: rod('M0,0Q10,-40 -4,-70Q-10,-96 14,-108M2,-44Q-26,-50 -32,-80M-2,-72Q24,-66 34,-82', bark, 9),
  backRight: [{ svg: flier('ghost', 88), y: -58, move: floats(12) }],
  left: thing('headstone', 74),
  right: thing('black-cat', 76),
  frontLeft: moving(thing('jack-o-lantern', 70), breathes()),
  frontRight: thing('candle', 62),
  front: [{ svg: wisp, y: -14, move: drifts(20) }],
};

/**
 * The legs go up to y -60 behind a board that ends at -44, so their tops are hidden. The writing
 * surface is set in by 12 to 14 from the frame, and whatever is chalked on it has to stay between
 * -93 and 93 across and between -156 and -58 in height.
 */
const blackboard =
  rod('M-70,0L-56,-60M70,0L56,-60', woodEdge, 8) +
  body(block(-106, -168, 106, -44, 10), wood) +
  flat(block(-93, -156, 93, -58, 5), '#4E8F7B') +
  // "1 + 1 = 2", and a flower for it.
  curve(
    'M-76,-134l7,-6v34M-54,-122h20M-44,-132v20M-20,-134l7,-6v34M4,-127h20M4,-116h20M42,-132q10,-14 20,-2q2,8 -20,28h24',
    white,
    5,
  ) +
  curve('M-74,-80q20,-14 40,0t40,0', sun, 4) +
  patch(star(60, -80, 13), pink);

/** A page of an exercise book before the blackboard. */
export const schoolSeason: StageSet = {
  floor: at(
    0,
    0,
    floor(
      block(-192, -184, 192, 184, 22),
      white,
      many(9, (line) => curve(`M-200,${line * 40 - 150}H200`, sky, 3)) +
        curve('M-128,-190V190', pink, 4) +
        curve('M70,110l20,22l42,-52', red, 8),
      sky,
    ) + many(7, (ring) => rod(`M-200,${ring * 50 - 150}h30`, stone, 5)),
    -5,
  ),
  skyLeft: moving(flat('M-34,4L34,-20L8,24L0,8z', white) + curve('M0,8L34,-20', ink, 3), flutters()),
  skyRight: moving(flier('bell', 58), sways(16, 2)),
  back: blackboard,
  backLeft: moving(thing('backpack', 86), hops(0.5)),
  backRight: thing('books', 80) + emblem('red-apple', 0, -88, 42),
  left: thing('triangular-ruler', 72),
  right: thing('abacus', 76),
  frontLeft: moving(thing('alarm-clock', 60), sways(7, 4)),
  frontRight: moving(thing('pencil', 68), drifts(8)),
  front: thing('crayon', 52),
};

/**
 * Pad and four toes are parts of one path, so a single patch paints the whole paw in one colour.
 * It is centred near 0,0, which lets the lawn strew it about and the bowl shrink it to 0.6 without
 * shifting it.
 */
const PAW = `M-11,10Q0,-10 11,10Q0,16 -11,10z${oval(-13, -4, 4.5)}${oval(-5, -12, 4.5)}${oval(5, -12, 4.5)}${oval(13, -4, 4.5)}`;
/**
 * Each end is two large arcs of radius 9 that meet at 28 or -28 on the middle line, and the shaft
 * between them is 12 thick. The outline is centred on 0,0, so it keeps its place when the kennel
 * scales it to 0.8 and when it is tilted by -14 over the bowl.
 */
const BONE = 'M-20,-6a9,9 0 1 0 -8,6a9,9 0 1 0 8,6H20a9,9 0 1 0 8,-6a9,9 0 1 0 -8,-6z';
/**
 * Boards stand 26 apart and are centred on 0 for odd and even counts alike: 3 gives -26, 0 and 26,
 * while 4 would give -39, -13, 13 and 39. The rail takes 13 to either side for each board, so with
 * 3 it ends at 39, a little beyond the last board's edge at 34. It is drawn first and runs behind
 * them.
 */
const pickets = (count: number) =>
  rod(`M${-count * 13},-16H${count * 13}`, cream, 6) +
  many(count, (index) => at((index - (count - 1) / 2) * 26, 0, flat('M-8,0V-30L0,-40L8,-30V0z', white)));

/** A lawn full of paw prints before a kennel. */
export const dog: StageSet = {
  floor: floor(
    block(-200, -188, 200, 188, 110),
    grass,
    patch(oval(0, 0, 140, 128), sand) + strewn(11, patch(PAW, woodEdge), 120) + wheel(12, at(0, -160, tuft(leafEdge))),
    leafEdge,
  ),
  skyLeft: moving(flier('flying-disc', 60), flutters()),
  back: [
    {
      svg:
        each('-92,0 92,0', pickets(3)) +
        body('M-68,0V-92L0,-152L68,-92V0z', wood, curve('M-70,-30H70M-70,-60H70M-70,-90H70', woodEdge, 3)) +
        flat('M-34,0V-50a34,34 0 0 1 68,0V0z', plum) +
        rod('M-86,-84L0,-160L86,-84', red, 16) +
        at(0, -108, shape(BONE, white, 3.5), 0, 0.8),
    },
    { svg: flier('dog-face', 62), y: -44, move: sways(10) },
  ],
  backLeft: moving(thing('poodle', 84), hops(0.55)),
  backRight: moving(thing('dog', 88), hops()),
  left: moving(thing('softball', 48), hops(0.3)),
  right: thing('guide-dog', 80),
  frontLeft:
    at(0, -30, shape(BONE, white, 4), -14) +
    body('M-36,0L-28,-26H28L36,0z', sky, at(0, -12, patch(PAW, white), 0, 0.6)),
  frontRight: thing('meat-on-bone', 60),
  front: pickets(5),
};

/**
 * The wall stands at y -30, where the pages of the open book, a later piece, cover its foot. The
 * window hangs 14 below the top and is 20 high, so high must be more than 34 to keep it in the
 * wall. The roof adds 46: a tower of 108 ends at -108 - 46 - 30 = -184. The tallest is joined last
 * and stands in front of its neighbours.
 */
const tower = (x: number, high: number, colour: string) =>
  at(
    x,
    -30,
    body(block(-18, -high, 18, 0, 2), cream, patch(block(-6, 14 - high, 6, 34 - high, 6), night)) +
      body(`M-25,${-high}L0,${-high - 46}L25,${-high}z`, colour),
  );
/**
 * The brew is painted before the pot, so its lower half disappears behind the wall and just the
 * froth shows over the rim. Its top is at about -58 - 12 = -70, which is where the stage starts
 * the rising bubble. Raise or lower both together.
 */
const cauldron =
  shadow(40) +
  flat(scallops(0, -58, 30, 12, 7), mint) +
  body('M-34,-52Q-54,-4 -20,-2H20Q54,-4 34,-52z', nightEdge) +
  rod('M-36,-54H36', night, 7);

/** A castle that rises from a book of spells, over a circle of runes. */
export const magicTale: StageSet = {
  floor: [
    { svg: floor(spikes(0, 0, 220, 186, 12, 12), night, glow(0, 0, 190, 190, lilac, 0.7), nightEdge) },
    {
      svg:
        curve(oval(0, 0, 168) + oval(0, 0, 132), sun, 5) +
        wheel(3, curve('M-93,-93H93V93H-93z', paints.glow, 3)) +
        wheel(12, (index) => patch(index % 2 ? star(0, -150, 11) : sparkle(0, -150, 11), white)),
      move: sways(24),
    },
  ],
  skyLeft: moving(flier('broom', 72), flutters()),
  skyRight: moving(twinkle(24), twinkles()),
  back: [
    { svg: tower(-46, 66, pink) + tower(46, 78, mint) + tower(0, 108, lilacEdge), move: breathes(0.025, 1) },
    {
      svg: twin(
        flat('M0,6Q50,-10 112,2L100,-34H0z', red),
        flat('M0,-2Q44,-24 102,-10L88,-48Q40,-62 0,-36z', cream),
        curve('M20,-34Q50,-48 78,-38M20,-22Q52,-36 82,-25', edge, 4),
      ),
    },
  ],
  backLeft: [{ svg: cauldron }, { svg: shape(oval(0, 0, 9), mint, 3), y: -70, move: rises(60) }],
  backRight: moving(thing('crystal-ball', 78), breathes()),
  left: thing('owl', 76),
  right: thing('mushroom', 66),
  frontLeft: thing('alembic', 64),
  frontRight: moving(thing('magic-wand', 66), sways(10, 2)),
  front: thing('old-key', 50),
};

/**
 * The head is a path whose base is at 0 and which grows upward, and it is moved to the top of the
 * stem at -high. The collar reaches 5 above and below that seam and hides it, and the foot comes
 * last to cover the lower end of the stem at -12. With high at 84 the king ends at -84 - 63 =
 * -147, before the piece is enlarged by 1.2.
 */
const chessman = (top: string, colour: string, high: number) =>
  shadow(34) +
  body(`M-22,-12Q-8,${-high / 2} -11,${-high}H11Q8,${-high / 2} 22,-12z`, colour) +
  at(0, -high, body(top, colour) + flat(block(-20, -5, 20, 5, 5), colour)) +
  body(block(-30, -16, 30, 0, 7), colour);
/**
 * The ball has its centre at -17 and a radius of 16, so it ends at -1, inside the collar. On a
 * stem of 38 the whole pawn is 71 high, well below the 147 of the king.
 */
const pawn = (colour: string) => chessman(oval(0, -17, 16), colour, 38);
/**
 * Crown and cross are one outline, so no edge is drawn between them. The crown ends at -34, and
 * the cross goes on to -63 with arms from -54 to -44.
 */
const KING = 'M-14,0L-24,-34H-5V-44H-14V-54H-5V-63H5V-54H14V-44H5V-34H24L14,0z';
/**
 * Three points with the middle one higher, -50 against -42. The crown flares from 14 at its base
 * to 28, so it stands out beyond the collar, which is 20 to either side.
 */
const QUEEN = 'M-14,0L-28,-42L-12,-26L0,-50L12,-26L28,-42L14,0z';
/**
 * Three battlements 12 wide with gaps of 6 between them, cut 10 deep from -32 to -22. The base of
 * 18 still fits within the collar.
 */
const ROOK = 'M-18,0L-24,-32H-12V-22H-6V-32H6V-22H12V-32H24L18,0z';
/**
 * The nick on the right is part of the outline: it goes in from 6,-40 to -2,-24 and out again to
 * 12,-33. The head is therefore not symmetrical and should not be mirrored by halves.
 */
const BISHOP = 'M-12,0Q-30,-22 0,-48L6,-40L-2,-24L12,-33Q26,-16 12,0z';

/** A chessboard in the middle of a game. */
export const chessBoard: StageSet = {
  floor: floor(
    block(-196, -186, 196, 186, 20),
    woodEdge,
    flat(block(-174, -165, 174, 165, 2), cream) +
      many(36, (index) =>
        (index + Math.floor(index / 6)) % 2
          ? at((index % 6) * 57.3 - 172, Math.floor(index / 6) * 54.3 - 163, patch('M0,0h57.3v54.3H0z', mintEdge))
          : '',
      ),
    bark,
  ),
  back: [
    { svg: chessman(KING, cream, 84), x: -46, size: 1.2, move: sways(3) },
    { svg: chessman(QUEEN, night, 84), x: 48, size: 1.2, move: sways(3, 1, 0.5) },
  ],
  backLeft: chessman(ROOK, night, 58),
  backRight: moving(chessman(BISHOP, cream, 54), hops(0.35)),
  left: pawn(cream),
  right: thing('hourglass-not-done', 68),
  frontLeft: moving(pawn(cream), hops()),
  frontRight: moving(pawn(night), hops(0.6)),
  front: thing('trophy', 54),
};

/**
 * Centres of the squares, from the nearest to the farthest. A square is 64 wide and 60 high, so
 * rows 64 apart and a pair at -34 and 34 both leave gaps of 4. The floor takes a colour by the
 * same index from a list of five, and the ! there silences the compiler, so a sixth square needs a
 * sixth colour.
 */
const hopscotch = [
  [0, 130],
  [0, 66],
  [-34, 2],
  [34, 2],
  [0, -62],
] as const;
/**
 * The posts at -88 and -52 carry rungs of exactly 36. The chute starts at the right post, 24
 * thick, and runs out to the ground at 104. The roof comes last and covers the tops of the posts,
 * with its peak at -70, midway between them.
 */
const slide =
  rod('M-88,0V-130M-52,0V-130M-88,-24h36M-88,-52h36M-88,-80h36', sun, 6) +
  body('M-52,-106C20,-106 20,-26 104,-22V0C0,0 0,-80 -52,-82z', coral) +
  body('M-104,-128L-70,-172L-36,-128z', sky);
/**
 * One sail is repeated in four quarter turns, with its colour chosen by index, and the dot goes on
 * last to cover the point where they meet. The hub is at 0,0 for the spin. The stick is a piece of
 * its own, since it would otherwise turn as well.
 */
const pinwheel =
  wheel(4, (index) => shape('M0,0V-38Q26,-30 20,-8z', [coral, sun, mint, sky][index]!, 3)) + dots('0,0', ink, 4);
/**
 * x and y give the middle of the lower edge, and the sign is drawn from that same point, so its
 * centre belongs at y -25. Cubes are 50 high, so the second row stands at -50 and the roof at
 * -100. The upper two at -27 and 27 straddle the gaps of the lower three.
 */
const cube = (x: number, y: number, colour: string, sign: string) =>
  at(x, y, body(block(-25, -50, 25, 0, 6), colour, patch(sign, white)));
/**
 * The battlements are steps of 12, 8, 8, 8 and 12, which add up to 48 and lead from -24 to 24. A
 * change to one step needs another to make up for it, or the right wall leans differently from the
 * left. The window ends 46 below the top, so high has to be greater than that. Feet are 60 wide
 * and towers 58 apart, so they overlap by 2 and leave no gap.
 */
const turret = (x: number, high: number) =>
  at(
    x,
    0,
    body(
      `M-30,0L-24,${-high}h12v10h8v-10h8v10h8v-10h12L30,0z`,
      sun,
      patch(block(-6, 26 - high, 6, 46 - high, 6), sunEdge),
    ),
  );

/** A schoolyard, a nursery with its railway, and a sandpit. */
export const childhood: StageSet[] = [
  {
    floor: floor(
      poly('-180,-170 170,-190 204,20 176,186 -170,190 -206,0', 50),
      stone,
      hopscotch
        .map(([x, y], index) =>
          at(
            x,
            y,
            patch(block(-32, -30, 32, 30, 4), [pink, sun, mint, sky, coral][index]!) +
              curve(block(-32, -30, 32, 30, 4), white, 5),
          ),
        )
        .join('') + curve(`${star(-120, 50, 28)}${oval(120, 60, 22)}M110,66q10,10 20,0`, white, 4),
    ),
    skyRight: moving(flier('kite', 80), flutters()),
    back: slide,
    backLeft: [{ svg: rod('M0,0V-76', cream, 4) }, { svg: pinwheel, y: -80, move: spins(2) }],
    backRight: thing('kick-scooter', 86),
    left: moving(thing('soccer-ball', 54), hops()),
    right: thing('roller-skate', 68),
    frontLeft: thing('crayon', 60),
    frontRight: moving(thing('yo-yo', 60), hops(0.5)),
  },
  {
    floor: [
      {
        svg: floor(
          ROUND,
          light(sky),
          wheel(28, curve('M0,-144V-184', woodEdge, 8)) +
            curve(oval(0, 0, 154) + oval(0, 0, 175), night, 5) +
            strewn(8, patch(star(0, 0, 14), white), 110),
        ),
      },
      { svg: thing('locomotive', 70), y: 12, move: circles(164, 160, 0.35) },
    ],
    skyLeft: moving(flier('small-airplane'), flutters()),
    back:
      cube(-54, 0, coral, star(0, -25, 16)) +
      cube(0, 0, mint, oval(0, -25, 13)) +
      cube(54, 0, lilac, sparkle(0, -25, 18)) +
      cube(-27, -50, sun, 'M0,-40L15,-12H-15z') +
      cube(27, -50, sky, block(-11, -36, 11, -14, 3)) +
      body('M-56,-100L0,-156L56,-100z', red),
    backLeft: moving(thing('teddy-bear', 84), sways()),
    backRight: moving(thing('robot', 74), hops()),
    left: thing('nesting-dolls', 72),
    right: thing('drum', 68),
    frontLeft: thing('puzzle-piece', 52),
    frontRight: thing('game-die', 50),
  },
  {
    floor: floor(
      block(-194, -182, 194, 182, 14),
      wood,
      flat(block(-166, -154, 166, 154, 10), light(sun, 0.55)) +
        strewn(26, patch(oval(0, 0, 3), sunEdge), 150) +
        stitches('M-120,110Q-40,40 30,100T130,70', sunEdge, 6),
      woodEdge,
    ),
    skyLeft: moving(flier('bubbles'), floats()),
    skyRight: moving(cloud(), drifts()),
    back: [
      { svg: curve('M0,0V-40', ink, 4) + flat('M0,-40L32,-31L0,-20z', red), y: -130, move: sways(8, 2) },
      { svg: turret(0, 136) + turret(-58, 88) + turret(58, 88) + flat('M-18,0V-26a18,18 0 0 1 36,0V0z', woodEdge) },
    ],
    backLeft: thing('bucket', 76),
    backRight: moving(thing('pickup-truck', 84), drifts(8)),
    left: thing('water-pistol', 66),
    right: thing('spiral-shell', 56),
    frontLeft: moving(thing('duck', 60), hops()),
    frontRight: at(
      0,
      -20,
      rod('M0,-10V-44M-9,-46H9', mint, 6) + flat('M-15,-14H15Q17,16 0,22Q-17,16 -15,-14z', orange),
      24,
    ),
  },
];
