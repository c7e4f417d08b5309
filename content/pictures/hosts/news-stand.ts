/*
 * Paints one tall scene of a news stand with a seller and two readers, framed and clipped like a
 * picture card. The kiosk is put together first as a string of its own, then set between the
 * landscape and the readers. Within it the order gives the depth: dark inside, hanging papers,
 * awning, seller, piles, and last the counter, which hides the seller's lower part.
 */
import { times, wash } from '../../backdrops';
import { box, colours, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, INK, inside, light, oval, patch, rounded, scallops, shape } from '../../mascot/pen';
import { bush, cloud, villager } from '../../outdoors';

const { cream, sand, white, coral, coralEdge, mint, mintEdge, sun, sky, lilac, lilacEdge, dawn, night } = colours;
const [WIDTH, HEIGHT] = [636, 980];
const [WOOD, DARK_WOOD] = ['#E2A876', '#B9805A'];

/**
 * The ground, path and bushes run past the picture's edges, down to y 1000 for the first two, so
 * their cut ends and outlines fall outside this clip.
 */
const frame = rounded(3, 3, WIDTH - 6, HEIGHT - 6, 37);

/** A sheet of news around a point: a headline, a photograph and three lines. */
const paper = (x: number, y: number, turn: number, size: number, photo: string = sky): string =>
  at(
    x,
    y,
    box(-34, -42, 68, 84, 5, outlined(white, 4)) +
      curve('M-22,-29H22', coral, 7) +
      box(-24, -17, 26, 24, 3, `fill="${photo}"`) +
      curve('M10,-13H24M10,-1H24M-22,17H22M-22,28H10', lilac, 4.5),
    turn,
    size,
  );

/**
 * The awning is 352 wide at the top and 424 at the foot, and the steps of 44 and 53 below are
 * those widths divided by 8. Another count needs new steps and a new flap radius, or the stripes
 * no longer fill the awning.
 */
const STRIPES = 8;
const awning = 'M142,78H494L530,134H106z';
/**
 * Stripe 3 runs from 274 at the top to 265 at the foot and is cream with a sand flap. The flap
 * starts at y 132 and the stripe ends at 134, so the stripe, painted second, covers the flap's
 * upper edge.
 */
const stripes = times(STRIPES, (index) => {
  const [top, foot] = [142 + index * 44, 106 + index * 53];
  const colour = index % 2 ? cream : coral;
  return (
    shape(`M${foot},132v10a26.5,22 0 0 0 53,0v-10z`, index % 2 ? sand : coralEdge, 4) +
    patch(`M${top},78h44L${foot + 53},134h-53z`, colour)
  );
});

/**
 * Sheets are 11 tall but rise by 9, so each overlaps the one below, and odd ones stick out by 4.
 * Sheet 2 lies at y 250. The lowest reaches 274, just behind the counter's top, which begins at
 * 272.
 */
const pile = (x: number, sheets: number): string =>
  times(sheets, (index) =>
    at(x + (index % 2) * 4, 268 - index * 9, box(-36, -5, 72, 11, 4, outlined(index % 2 ? sand : white, 3.5))),
  );

/** The news stand has a sign over its roof, and phones hide half of its front. The seller leans out of it. */
const kiosk =
  patch(oval(318, 386, 226, 18), INK, 0.16) +
  box(130, 110, 376, 180, 8, outlined(night)) +
  box(134, 112, 368, 60, 0, `fill="${INK}" opacity=".25"`) +
  curve('M146,212H222M414,212H490', DARK_WOOD, 9) +
  paper(168, 178, -4, 0.66, sun) +
  paper(206, 180, 5, 0.6, mint) +
  paper(432, 180, -5, 0.6, lilac) +
  paper(470, 178, 4, 0.66, '#FFC4D6') +
  stripes +
  curve(awning, INK, 5) +
  villager(318, 312, 186, sun) +
  pile(186, 4) +
  pile(450, 3) +
  box(126, 286, 384, 100, 8, outlined(WOOD)) +
  times(6, (index) => curve(`M${180 + index * 55},300V380`, DARK_WOOD, 3.5)) +
  box(112, 272, 412, 24, 10, outlined(light(WOOD, 0.4)));

/**
 * The point given is just below the blossom's middle; the stem hangs down from it by 22, so y is
 * not the foot of the flower.
 */
const flower = (x: number, y: number, colour: string): string =>
  at(
    x,
    y,
    curve('M0,2V22M0,18Q-8,16 -11,8M0,18Q8,16 11,8', mintEdge, 4.5) +
      shape(scallops(0, -4, 10, 10, 5), colour, 3.5) +
      patch(oval(0, -4, 4), sun),
  );
/**
 * The wash goes down to 330, below the lawn's upper edge, so no gap opens between sky and ground.
 * Each reader's paper is painted after the reader, 38 towards the middle and 44 higher, to look
 * held.
 */
const scene =
  wash('morning', WIDTH, 330, [sky, '#DCD6FF', dawn]) +
  cloud(86, 96, 0.9) +
  cloud(566, 68, 0.8) +
  patch('M0,240Q90,170 190,226T420,220Q540,150 636,214V400H0z', '#C9DDF0') +
  patch('M0,270Q120,220 260,262T636,244V400H0z', '#B2DFD2') +
  bush(40, 290, 60, 40) +
  bush(598, 286, 62, 46) +
  shape('M-20,304Q318,274 656,304V1000H-20z', mint, 4) +
  patch('M196,380H440Q470,640 560,1000H76Q166,640 196,380z', light(sand, 0.3), 0.75) +
  [
    [40, 520],
    [598, 610],
    [34, 760],
    [604, 450],
  ]
    .map(([x, y]) =>
      curve(
        `M${x! - 12},${y! - 8}L${x! - 5},${y}M${x},${y! - 14}V${y}M${x! + 12},${y! - 8}L${x! + 5},${y}`,
        mintEdge,
        5,
      ),
    )
    .join('') +
  kiosk +
  villager(66, 366, 158, '#A9DFF8', 'shining', 'round') +
  paper(104, 322, 10, 0.62, '#FFC4D6') +
  villager(570, 366, 158, '#FFC4D6', 'happy', 'smile') +
  paper(532, 322, -10, 0.62, sun) +
  flower(32, 640, '#FFC4D6') +
  flower(606, 700, cream) +
  flower(36, 870, cream) +
  flower(602, 850, lilac) +
  bush(20, 972, 74, 44) +
  bush(616, 972, 80, 50) +
  flower(62, 926, lilacEdge) +
  flower(570, 924, coral) +
  emojiAt('butterfly', 588, 520, 38);

/** Where the village reads the news, for the board's page about the public account. */
export const pictures: Pictures = {
  'news-stand/scene': { width: WIDTH, height: HEIGHT, svg: inside(frame, scene) + curve(frame, INK, 5) },
};
