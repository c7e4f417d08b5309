/*
 * Draws the pictures of the reunion dinner: the room, the laid table, a card, and the small icons
 * of tasks and shops. The lantern is drawn once around its own middle and used in the room, on the
 * card and alone. Room and table clip their background to a rounded outline with `inside`, then
 * add what must not be cut, such as the outline itself or the dishes.
 */
import { times, wash } from '../../backdrops';
import { box, colours, emoji, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, INK, inside, oval, patch, shape } from '../../mascot/pen';

const { white, cream, sun, sunEdge, mint, lilac, coral } = colours;
const [RED, DEEP] = ['#F0665E', '#D9504F'];

/**
 * Reaches 60 up and down from its middle, which fits the 126 high picture when placed at y 63. The
 * two caps come last, to cover the ends of the cord and of the oval.
 */
const lantern =
  curve('M0,-60V-36M0,36V60', sunEdge, 5) +
  shape(oval(0, 0, 34, 30), RED, 4) +
  curve(`${oval(0, 0, 17, 30)}M0,-30V30`, DEEP, 3) +
  [-36, 26].map((y) => box(-15, y, 30, 10, 4, outlined(sun, 3.5))).join('');

/**
 * Serves both as the clip and as the line around the room. It keeps 3 away from the picture's
 * edge, so that half of the 5 wide line still fits.
 */
const ROOM = 'M30,3H580q27,0 27,27V302q0,27 -27,27H30q-27,0 -27,-27V30q0,-27 27,-27z';

/** A round window with snow and fireworks behind its bars. */
const moonGate =
  shape(oval(305, 150, 150, 126), '#5B4F9E', 5) +
  inside(
    oval(305, 150, 148, 124),
    [
      [220, 80, sun],
      [396, 96, '#FFB3D1'],
    ]
      .map(([x, y, colour]) =>
        times(10, (ray) => at(Number(x), Number(y), curve('M0,-12V-28', `${colour}`, 4), ray * 36)),
      )
      .join(''),
  ) +
  curve(oval(305, 150, 150, 126), '#C98A5A', 9);

/**
 * x and y are near the middle of the dish. An emoji is placed by its top left corner, hence x - 32
 * for a width of 64.
 */
const plate = (x: number, y: number, dish: string): string =>
  shape(oval(x, y + 12, 42, 16), white, 3.5) + emojiAt(dish, x - 32, y - 42, 64);

/**
 * The position becomes the picture key: airplane is shop-0 and seedling is shop-13. A new name in
 * the middle would move the later ones to other keys.
 */
const logos =
  'airplane basketball pot-of-food shopping-bags hot-beverage teddy-bear headphone electric-plug mobile-phone pencil running-shoe joker cup-with-straw seedling'.split(
    ' ',
  );

export const pictures: Pictures = {
  'dinner/room': {
    width: 610,
    height: 332,
    svg:
      inside(
        ROOM,
        wash('room', 610, 332, ['#FFB199', '#FFDDB0']) + moonGate + [52, 558].map((x) => at(x, 62, lantern)).join(''),
      ) + curve(ROOM, INK, 5),
  },
  'dinner/table': {
    width: 600,
    height: 144,
    svg:
      inside(
        'M0,0H600V116q0,24 -24,24H24q-24,0 -24,-24z',
        shape('M14,76V160H586V76z', DEEP, 4.5) +
          shape(oval(300, 76, 286, 44), RED, 4.5) +
          curve(oval(300, 76, 266, 34), sun, 3),
      ) +
      plate(84, 66, 'dumpling') +
      plate(186, 72, 'tropical-fish') +
      plate(414, 72, 'poultry-leg') +
      plate(516, 66, 'tangerine') +
      emojiAt('pot-of-food', 252, 4, 96),
  },
  'dinner/steam': { width: 30, height: 70, svg: curve('M15,64C-2,46 32,30 14,6', white, 8) },
  'dinner/lantern': { width: 76, height: 126, svg: at(38, 63, lantern) },
  'dinner/parcel': emoji('package', 240),
  'dinner/scratch': { width: 60, height: 60, svg: patch(oval(30, 30, 30), white) },
  'dinner/card': {
    width: 540,
    height: 620,
    svg:
      box(4, 4, 532, 612, 40, outlined(RED, 6)) +
      box(22, 22, 496, 576, 28, `fill="none" stroke="${sun}" stroke-width="5"`) +
      [74, 466].map((x) => at(x, 96, lantern, 0, 0.9)).join('') +
      ['dumpling', 'red-envelope', 'tangerine']
        .map((name, index) => emojiAt(name, 156 + 80 * index, 186, 68))
        .join('') +
      box(58, 268, 424, 224, 26, outlined(sun)),
  },
  ...Object.fromEntries(
    ['television', 'love-letter', 'carrot'].map((name, index) => [`dinner/task-${index + 1}`, emoji(name, 72)]),
  ),
  ...Object.fromEntries(
    logos.map((name, index) => [
      `dinner/shop-${index}`,
      {
        width: 76,
        height: 76,
        svg: shape(oval(38, 38, 35), [cream, mint, lilac, sun, coral][index % 5]!, 3.5) + emojiAt(name, 14, 14, 48),
      },
    ]),
  ),
};
