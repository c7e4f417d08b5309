/*
 * Lists the destinations of the postcards as plain data: which grounds to stack, at which height
 * and in which colour, and which emoji to set among them. The land functions are only named here;
 * they are called when a card is drawn. A card's number picks its place by position in the list,
 * so inserting or moving an entry gives existing numbers another picture.
 */
import {
  bunting,
  grass,
  hills,
  hollows,
  houses,
  icing,
  kelp,
  type Land,
  peaks,
  pyramids,
  shore,
  street,
  water,
  woods,
} from './lands';
import { deep, type Sky, space } from './skies';

/**
 * The height is measured from the top of the card, so a larger y lies lower and looks nearer. The
 * colour is the plain one, before the sky of the card tints it. A land decides for itself how far
 * it rises above y: peaks at 460 have their feet at 680 and their tops well above 460.
 */
export type Layer = [land: Land, y: number, colour: string];

/**
 * Far layers are painted in the order given, which is why their heights grow along each list: a
 * later one covers the lower part of those before it. Then come the sight, the waves if there are
 * some, and the near layer. A sky given here takes the place of the hour that the number would
 * choose.
 */
export interface Place {
  /**
   * Also the key under which the finished lettering is kept, so equal words share one drawing.
   */
  greeting: string;
  /** Behind the sight, and before it. */
  far: Layer[];
  /**
   * One layer only, painted over the foot of the sight so that it seems to stand behind the crest.
   * The traveller and the growing things are added afterwards and stay in front.
   */
  near: Layer;
  /** The colour of the waves in which the sight swims. */
  waves?: string;
  /** Emoji: a card for each sight; what grows or lies about; what is in the air. */
  sights: string;
  /**
   * Needs four names, parted by single spaces. The plants on the ground wrap round at the end of
   * the list, but the stamp takes entry round % 4 directly and would find nothing in a shorter
   * one. A name may be repeated to make it come up more often, as the evergreen does.
   */
  growth: string;
  /**
   * One name is taken per round, starting again at the end of the list. An empty string leaves the
   * air empty.
   */
  flying: string;
  /** Where the hour makes no difference. */
  sky?: Sky;
}

/** Where mibos travel to. */
export const places: Place[] = [
  {
    greeting: '花田来信',
    far: [
      [hills, 500, '#B7E3A4'],
      [hills, 570, '#F7C6DC'],
      [grass, 650, '#A5DD92'],
    ],
    near: [grass, 810, '#7CCB8A'],
    sights: 'house-with-garden tractor ewe cow bicycle rabbit horse llama rooster',
    growth: 'tulip sunflower hyacinth rose',
    flying: 'butterfly honeybee kite',
  },
  {
    greeting: '海风很甜',
    far: [
      [hills, 500, '#A5D8C8'],
      [water, 550, '#62C6E8'],
    ],
    near: [shore, 810, '#FBE3B0'],
    waves: '#55BAE3',
    sights: 'sailboat ship spouting-whale dolphin speedboat ferry seal motor-boat passenger-ship',
    growth: 'palm-tree crab spiral-shell umbrella-on-ground',
    flying: 'kite small-airplane parachute',
  },
  {
    greeting: '雪山你好',
    far: [
      [peaks, 460, '#A9B8EE'],
      [hills, 640, '#E6EEFF'],
    ],
    near: [hollows, 810, '#FAFCFF'],
    sights: 'snowman-without-snow christmas-tree penguin deer sled mammoth house dog ice-skate',
    growth: 'evergreen-tree wrapped-gift evergreen-tree wood',
    flying: 'snowflake helicopter snowflake',
  },
  {
    greeting: '沙漠不渴',
    far: [
      [pyramids, 450, '#F7CF8A'],
      [hills, 580, '#F5BE7E'],
      [hills, 660, '#FAD596'],
    ],
    near: [hollows, 810, '#FCE3AE'],
    sights: 'camel two-hump-camel moai amphora lizard sport-utility-vehicle classical-building snake motorcycle',
    growth: 'cactus rock cactus palm-tree',
    flying: 'eagle small-airplane balloon',
  },
  {
    greeting: '小镇慢慢逛',
    far: [
      [houses, 440, '#E9DDFF'],
      [street, 650, '#A79BC4'],
    ],
    near: [grass, 850, '#9ADBA8'],
    sights: 'bus trolleybus fire-engine delivery-truck auto-rickshaw motor-scooter taxi locomotive automobile',
    growth: 'postbox potted-plant deciduous-tree tulip',
    flying: 'balloon dove airplane',
  },
  {
    greeting: '寄自月球',
    far: [
      [hills, 570, '#A99BD8'],
      [hollows, 650, '#CFC6EE'],
    ],
    near: [hollows, 810, '#E9E3FA'],
    sights: 'rocket flying-saucer satellite-antenna telescope gem-stone t-rex rabbit moon-cake satellite',
    growth: 'gem-stone rock triangular-flag mushroom',
    flying: 'comet glowing-star dizzy',
    sky: space,
  },
  {
    greeting: '湖边发呆',
    far: [
      [peaks, 380, '#9CCFC0'],
      [water, 570, '#86CDEB'],
    ],
    near: [grass, 820, '#92D69C'],
    waves: '#76C2E6',
    sights: 'swan duck canoe flamingo otter hippopotamus sailboat goose beaver',
    growth: 'lotus sheaf-of-rice herb snail',
    flying: 'dove butterfly bird',
  },
  {
    greeting: '森林深呼吸',
    far: [
      [woods, 430, '#7CC596'],
      [grass, 650, '#D9D98A'],
    ],
    near: [grass, 810, '#EBC079'],
    sights: 'skunk deer hedgehog chipmunk owl mushroom hut badger peacock',
    growth: 'mushroom chestnut herb maple-leaf',
    flying: 'maple-leaf fallen-leaf bird',
  },
  {
    greeting: '乐园不打烊',
    far: [
      [bunting, 300, '#FFFFFF'],
      [hills, 560, '#C9B8F5'],
      [grass, 650, '#A9E2C6'],
    ],
    near: [shore, 820, '#FFD9C2'],
    sights:
      'ferris-wheel circus-tent carousel-horse roller-coaster castle playground-slide fountain teddy-bear balloon',
    growth: 'popcorn lollipop party-popper soft-ice-cream',
    flying: 'balloon confetti-ball balloon',
  },
  {
    greeting: '草原真大',
    far: [
      [peaks, 470, '#C8A9D9'],
      [hills, 600, '#D8DC8C'],
      [grass, 660, '#EBDC8A'],
    ],
    near: [grass, 810, '#C5D97E'],
    sights: 'elephant giraffe rhinoceros hippopotamus leopard kangaroo bison sauropod t-rex',
    growth: 'sheaf-of-rice deciduous-tree herb rock',
    flying: 'parrot eagle small-airplane',
  },
  {
    greeting: '海底冒个泡',
    far: [
      [kelp, 600, '#55B79B'],
      [hills, 730, '#8FB7E0'],
    ],
    near: [hollows, 820, '#F6DFB2'],
    sights: 'whale octopus tropical-fish blowfish jellyfish shark turtle squid anchor',
    growth: 'coral oyster spiral-shell crab',
    flying: 'fish tropical-fish shrimp',
    sky: deep,
  },
  {
    greeting: '甜到你了吗',
    far: [
      [icing, 520, '#BDEBD6'],
      [icing, 670, '#FFF6E6'],
    ],
    near: [icing, 850, '#FFB9CF'],
    sights: 'shortcake birthday-cake cupcake custard soft-ice-cream doughnut pancakes bubble-tea shaved-ice',
    growth: 'lollipop strawberry cherries dango',
    flying: 'candy cookie balloon',
  },
];
