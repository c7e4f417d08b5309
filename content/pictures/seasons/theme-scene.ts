/*
 * Builds the birthday scene: the square, the cake platform, the growing cake and the decorations
 * around it. Tiers and candles come from the pastry pens, and the positions of repeated parts
 * follow from their index. One list of layers feeds both the cakes and their keys,
 * 'theme/image/cake-0' to 'theme/image/cake-3'. Many framed pieces pass a last number that sets
 * where their 0 lies, so that things like gifts and pickets can be drawn upwards from a ground
 * line.
 */
import { box, colours, outlined, type Pictures, piped } from '../../drawing';
import { framed } from '../../frames';
import { at, curve, oval, shade, shape } from '../../mascot/pen';
import {
  awning,
  balloons,
  bunting,
  candle,
  cane,
  dollop,
  pastry,
  SUGARS,
  sprinkles,
  stacked,
  strawberry,
  stripes,
  type Tier,
  tier,
} from '../../pastry/pen';
import { many } from '../../planet/pen';
import { present, thingAt, twice } from '../../sign-in/pen';

const { icing, pink, rose, sponge, biscuit, cocoa } = pastry;
const { white, mint, lilac, sun, coral } = colours;

/**
 * One window to the right of the middle, which the square passes to twice. The shelf is painted
 * after the cupcake, and the sill after the doughnut.
 */
const showcase =
  shape('M200,-150V-330a75,75 0 0 1 150,0V-150z', '#DDF0FF', 5) +
  thingAt('cupcake', 275, -320, 76) +
  box(200, -280, 150, 10, 0, outlined(white, 3.5)) +
  thingAt('doughnut', 275, -205, 76) +
  box(188, -156, 174, 18, 8, outlined(white, 4.5));

/** The shop's front, its lawn, and the street before it. */
const square =
  stripes(376, -812, 720, '#FFDDE4') +
  `<g opacity=".6">${at(0, -110, twice(showcase))}</g>` +
  awning(380, -820, 200) +
  box(-390, -120, 780, 440, 0, outlined('#BFE8D6', 5)) +
  sprinkles(0, 190, 420, 110, 70) +
  box(-390, 290, 780, 540, 0, outlined('#FBE3B5', 5)) +
  many(60, (index) => {
    // Six stones to a row, so 60 make ten rows.
    const row = Math.floor(index / 6);
    // Odd rows move by 70, half the step of 140, like laid bricks. Index 7 is column 1 of row 1
    // and lies at -220,362.
    return box((index % 6) * 140 - 430 + (row % 2) * 70, 308 + row * 54, 126, 42, 16, 'fill="#F6D69C"');
  });

/** The cake that is the stage, with wafers up to it. Its picture's middle lies 80 below the scene's. */
const platform =
  shape(oval(0, 62, 368, 168), white, 5) +
  tier(-150, { half: 340, height: 200, depth: 150, colour: pink, rim: 'berries' }) +
  sprinkles(0, -150, 300, 125, 50) +
  many(10, (index) => {
    // Five dollops go from 0.02 to 0.36 of a half turn and five from 0.98 back to 0.64. The gap
    // around 0.5, at the front, stays free for the wafers.
    const angle = Math.PI * (index < 5 ? 0.02 + index * 0.085 : 0.98 - (index - 5) * 0.085);
    // The radii of 312 and 134 flatten the circle into an oval that suits the tier's upper face.
    return dollop(Math.cos(angle) * 312, Math.sin(angle) * 134 - 146, 1.05, index % 2 ? white : '#FFE0E8');
  }) +
  many(8, (step) => {
    // Half the wafer's width, which grows from 58 to 79 over the eight steps, so they look nearer
    // towards the bottom.
    const half = 58 + step * 3;
    // Steps are 40 apart but 44 high, so each covers the lower 4 of the one before.
    return (
      box(-half, step * 40 - 8, 2 * half, 44, 10, outlined(step % 2 ? sponge : biscuit, 4)) +
      curve(`M${14 - half},${step * 40 + 4}H${half - 14}`, '#FFF1CE', 4)
    );
  });

/**
 * Ordered from the bottom up. Adding a layer adds a cake picture, and cake's limit for
 * strawberries and the number of SUGARS have to suit it.
 */
const layers: Tier[] = [
  { half: 112, height: 78, colour: sponge, glaze: pink, rim: 'berries' },
  { half: 92, height: 66, colour: mint, rim: 'hearts' },
  { half: 72, height: 60, colour: rose },
  { half: 52, height: 54, colour: lilac, glaze: cocoa },
];

/** Each stage has one tier and one candle more. */
function cake(stage: number): string {
  // Stage 0 takes one layer and stage 3 all four.
  const { svg, top } = stacked(layers.slice(0, stage + 1));
  // Centres the candles at steps of 24: stage 3 gives -36, -12, 12 and 36.
  const candles = many(stage + 1, (index) => candle((index - stage / 2) * 24, top + 2, 38, SUGARS[index]!));
  // The last stage has no strawberries. Its tier is only 52 to a side, so they would stand at 26,
  // between the candles at 12 and 36.
  return svg + twice(stage < 3 ? strawberry(layers[stage]!.half - 26, top - 12) : '') + candles;
}

/**
 * Joins the present's parts in key order, which decides what covers what. Size scales from the
 * ground at 0, so a smaller gift still stands on it.
 */
const gift = (x: number, isTall: boolean, paper: string, band: string, size: number): string =>
  at(x, 0, Object.values(present(isTall, paper, band)).join(''), 0, size);

/**
 * Pickets are 34 wide and 40 apart, which leaves gaps of 6. Ten of them run from 104 to 498,
 * within the rail from 90 to 510.
 */
const picket = (index: number): string => box(104 + index * 40, -74, 34, 74, 16, outlined(index % 2 ? white : pink, 4));

/** Where the birthday is celebrated. */
export const pictures: Pictures = {
  'theme/image/square': framed(750, 1624, square),
  'theme/image/platform': framed(750, 660, platform),
  ...Object.fromEntries(layers.map((_, stage) => [`theme/image/cake-${stage}`, framed(290, 390, cake(stage), 350)])),
  'theme/image/balloons-1': framed(140, 310, balloons([coral, sun, mint]), 308),
  'theme/image/balloons1': framed(140, 310, balloons([lilac, rose, sun]), 308),
  'theme/image/bunting': framed(760, 130, bunting(378, -122, 62), 130),
  'theme/image/presents-1': framed(200, 150, gift(-34, true, lilac, sun, 1) + gift(48, false, coral, white, 0.75), 146),
  'theme/image/presents1': framed(200, 150, gift(34, true, mint, rose, 1) + gift(-48, false, sun, lilac, 0.75), 146),
  'theme/image/arch': framed(
    600,
    330,
    [coral, sun, mint, lilac]
      .map((colour, band) =>
        piped(
          `M${band * 24 - 270},0a${270 - band * 24},${290 - band * 24} 0 0 1 ${540 - band * 48},0`,
          colour,
          20,
          3.5,
        ),
      )
      .join(''),
    316,
  ),
  'theme/image/door': framed(
    80,
    116,
    box(-38, -55, 76, 110, 14, outlined(biscuit, 4.5)) +
      many(6, (index) =>
        box((index % 2) * 30 - 27, Math.floor(index / 2) * 31 - 44, 24, 25, 5, `fill="${shade(biscuit, 0.18)}"`),
      ),
  ),
  'theme/image/fence': framed(
    1000,
    190,
    twice(
      box(90, -48, 420, 14, 0, outlined(icing, 4)) +
        many(10, picket) +
        cane('M90,-10V-130') +
        strawberry(90, -152, 1.3),
    ),
    186,
  ),
  /** White, so that the game can tint it. */
  'theme/image/sprinkle': framed(32, 32, piped('M-8,0H8', white, 8, 2.5)),
};
