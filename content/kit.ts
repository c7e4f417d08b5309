import { box, colours, type Drawing, disc, emoji, outlined, type Pictures, shine, slab, stroke } from './drawing';
import { type Sign, sign } from './icons';
import { villager } from './outdoors';
import { aCoin } from './shop/wares';

const { ink, white, cream, sand, edge } = colours;

/** Faces and their lower edges by the name that the game gives a colour. */
const paints = {
  coral: [colours.coral, colours.coralEdge],
  sun: [colours.sun, colours.sunEdge],
  mint: [colours.mint, colours.mintEdge],
  lilac: [colours.lilac, colours.lilacEdge],
  white: [white, edge],
} as const;

/** Round at both ends, each as high as its picture. */
const buttons = {
  large: { width: 160, height: 125, thick: 8, line: 5 },
  medium: { width: 120, height: 92, thick: 7, line: 5 },
  small: { width: 90, height: 66, thick: 6, line: 4 },
} as const;

/** The signs on controls. They are our own drawings, not emoji. */
const signs: Sign[] = ['settings', 'menu', 'mail', 'move-out', 'undo', 'shuffle', 'back', 'plus', 'help', 'rank'];

/** Small pictures of things, by the name of their emoji. */
const icons = {
  gift: 'wrapped-gift',
  costume: 't-shirt',
  planet: 'ringed-planet',
  world: 'world-map',
  race: 'trophy',
  shop: 'shopping-bags',
  diamond: 'gem-stone',
  hand: 'backhand-index-pointing-up',
} as const;

/** One drawing for each colour: "ribbon-coral", "ribbon-sun"… */
function inColours(name: string, draw: (face: string, edge: string) => Drawing): Pictures {
  return Object.fromEntries(
    Object.entries(paints).map(([colour, [face, side]]) => [`ui/${name}-${colour}`, draw(face, side)]),
  );
}

function button(size: keyof typeof buttons): (face: string, edge: string) => Drawing {
  const { width, height, thick, line } = buttons[size];
  const radius = (height - thick - line) / 2;
  return (face, side) => {
    const detail = size === 'large' && face !== white ? shine(width, height - thick) : '';
    return slab({ ...buttons[size], radius, face, edge: side, detail });
  };
}

/** The top of a planet so large that its ends leave the screen. What lies below is plain. */
function planet(colour: string): Drawing {
  const width = 760;
  const radius = 1000;
  const height = 84;
  return { width, height, svg: disc(width / 2, radius + 2.5, radius, outlined(colour)) };
}

/** A round button with an arrow. */
function step(arrow: string): Drawing {
  const knob = slab({ width: 60, height: 64, radius: 28, face: colours.sun, edge: colours.sunEdge, thick: 4, line: 4 });
  return { ...knob, svg: knob.svg + stroke(arrow, ink, 7), borders: undefined };
}

/** The shape that a player's face is cut to, and the rim that lies over its edge. */
function headFrame(shape: string, radius: number): Pictures {
  const ring = (colour: string, width: number) =>
    box(8, 8, 112, 112, radius, `fill="none" stroke="${colour}" stroke-width="${width}"`);
  return {
    [`ui/head-mask-${shape}`]: { width: 112, height: 112, svg: box(0, 0, 112, 112, radius, `fill="${white}"`) },
    [`ui/head-rim-${shape}`]: { width: 128, height: 128, svg: ring(ink, 15) + ring(white, 5) },
  };
}

/** A few pixels of sky, which the game stretches over the screen. */
function sky(...stops: [at: number, colour: string][]): Drawing {
  const marks = stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('');
  const gradient = `<linearGradient id="sky" x2="0" y2="1">${marks}</linearGradient>`;
  return { width: 12, height: 120, svg: gradient + box(0, 0, 12, 120, 0, 'fill="url(#sky)"'), borders: [4, 4, 4, 4] };
}

/** A switch with its knob: the game lays "on" over "off" and fades it. */
function toggle(track: string, knob: number): Drawing {
  const rail = slab({ width: 108, height: 60, radius: 28, face: track, line: 4 });
  return { ...rail, svg: rail.svg + disc(knob, 30, 20, outlined(white, 4)), borders: undefined };
}

/** A light line within a dark pill, which sets it off from the dark behind a dialog. */
const rim = (width: number, height: number): string =>
  box(5, 5, width - 10, height - 10, height / 2 - 5.5, `fill="none" stroke="${colours.lilac}" stroke-width="3"`);

/** A speech bubble. Its speaker is at the upper corner. It is white, so that the game can tint it. */
function bubble(transform: string): Drawing {
  const shape = 'M6 2H52Q74 2 74 24V36Q74 58 52 58H36Q14 58 14 36V22Q13 13 4 7Q0 3 6 2Z';
  const svg = `<path d="${shape}" transform="${transform}" ${outlined(white, 4)}/>`;
  return { width: 76, height: 60, svg, borders: [37, 26, 37, 26] };
}

/** The parts that every screen is made of. */
const kit: Pictures = {
  'ui/plain': { width: 12, height: 12, svg: box(0, 0, 12, 12, 0, `fill="${white}"`), borders: [4, 4, 4, 4] },
  'ui/panel': slab({ width: 112, height: 126, radius: 48, face: cream, edge, thick: 14 }),
  'ui/row': slab({ width: 72, height: 78, radius: 28, face: white, edge, thick: 6, line: 4 }),
  'ui/well': slab({ width: 72, height: 72, radius: 28, face: sand, line: 0 }),
  ...inColours('ribbon', (face, side) => slab({ width: 88, height: 96, radius: 36, face, edge: side, thick: 8 })),
  ...inColours('button-large', button('large')),
  ...inColours('button-medium', button('medium')),
  ...inColours('button-small', button('small')),
  // On white, icons with light edges would get lost.
  ...inColours('square', (face, side) =>
    slab({ width: 96, height: 102, radius: 28, face: face === white ? cream : face, edge: side, thick: 8, line: 4 }),
  ),
  ...inColours('tag', (face) => slab({ width: 44, height: 40, radius: 15, face, line: 4 })),
  'ui/close': {
    width: 78,
    height: 78,
    svg: disc(39, 39, 36, outlined(colours.coral)) + stroke('M27 27L51 51M51 27L27 51', white, 10),
  },
  'ui/pill': slab({ width: 76, height: 68, radius: 32, face: white, line: 4 }),
  'ui/quiet': slab({ width: 80, height: 72, radius: 34, face: colours.night, line: 4, detail: rim(80, 72) }),
  'ui/caption': slab({ width: 44, height: 38, radius: 17.5, face: white, line: 3 }),
  'ui/counter': slab({ width: 64, height: 52, radius: 24, face: white, line: 4 }),
  'ui/toast': slab({ width: 88, height: 80, radius: 36, face: ink, detail: rim(88, 80) }),
  'ui/divider': { width: 24, height: 6, svg: box(0, 0, 24, 6, 3, `fill="${edge}"`), borders: [4, 0, 4, 0] },
  'ui/dot': slab({ width: 44, height: 44, radius: 20, face: colours.alarm, line: 4 }),
  'ui/toggle-off': toggle('#D9CFDC', 30),
  'ui/toggle-on': toggle(colours.mint, 78),
  'ui/tab': slab({ width: 68, height: 76, radius: 26, face: sand, edge, thick: 6, line: 4 }),
  'ui/tab-selected': slab({
    width: 68,
    height: 76,
    radius: 26,
    face: colours.lilac,
    edge: colours.lilacEdge,
    thick: 6,
    line: 4,
  }),
  'ui/tick-box': slab({ width: 48, height: 48, radius: 14, face: white, line: 4 }),
  'ui/tick': { width: 48, height: 48, svg: stroke('M13 25L21 33L36 16', colours.mintEdge, 8) },
  'ui/step-left': step('M34 19L22 30L34 41'),
  'ui/step-right': step('M26 19L38 30L26 41'),
  ...headFrame('round', 56),
  ...headFrame('square', 30),
  'ui/bubble-left': bubble(''),
  'ui/bubble-right': bubble('translate(76) scale(-1 1)'),
  'ui/bubble-down': slab({ width: 56, height: 52, radius: 22, face: white, line: 4 }),
  'ui/bubble-tail': {
    width: 36,
    height: 24,
    svg: `<path d="M3 0V4L18 21L33 4V0Z" fill="${white}"/>${stroke('M2 6H5L18 21L31 6H34', ink, 4)}`,
  },
  /** A milestone on a bar. It is white, so that the game can tint it. */
  'ui/knob': {
    width: 44,
    height: 44,
    svg: disc(22, 22, 19, outlined(white, 4)) + disc(22, 22, 6, `fill="${colours.ink}"`),
  },
  /** The mark on things that the player has taken. */
  'ui/taken': {
    width: 48,
    height: 48,
    svg: disc(24, 24, 21, outlined(colours.mint, 4)) + stroke('M14 25L21 32L34 17', colours.ink, 6),
  },
  /** A mibo that has nodded off, for empty lists. */
  'ui/nobody': { width: 116, height: 132, svg: villager(58, 128, 124, '#D8CCF6', 'closed', 'round') },
  'ui/input': slab({ width: 60, height: 60, radius: 24, face: white, line: 4 }),
  'ui/track': slab({ width: 40, height: 36, radius: 16, face: colours.plum, line: 4 }),
  'ui/fill': slab({ width: 32, height: 28, radius: 14, face: colours.sun, line: 0 }),
  'ui/star': { width: 12, height: 12, svg: disc(6, 6, 5, `fill="${white}"`) },
  'ui/crater': { width: 260, height: 52, svg: `<ellipse cx="130" cy="26" rx="130" ry="26" fill="${white}"/>` },
  'ui/planet-mint': planet(colours.mint),
  'ui/planet-lilac': planet(colours.lilac),
  'ui/planet-night': planet(colours.night),
  'ui/sky': sky([0.09, colours.sky], [0.54, colours.haze], [0.91, colours.dawn]),
  'ui/sky-night': sky([0.09, '#4A4588'], [0.54, '#7566AE'], [0.91, '#A98CC0']),
  ...Object.fromEntries(Object.entries(icons).map(([name, picture]) => [`ui/icon-${name}`, emoji(picture, 72)])),
  'ui/icon-coin': { width: 72, height: 72, svg: aCoin(36, 36, 72) },
  ...Object.fromEntries(signs.map((name) => [`ui/icon-${name}`, sign(name, 72)])),
};

/** The parts that the first screen and the hall need. The game starts without waiting for the others. */
const EARLY = `
  sky planet-mint crater star   plain track fill   pill quiet caption toast dot   tick-box tick   ribbon-sun bubble-tail
  button-large-coral button-large-lilac   square-white square-coral square-sun square-mint square-lilac
  head-mask-round   icon-menu icon-back icon-costume icon-planet icon-world icon-rank`
  .trim()
  .split(/\s+/)
  .map((name) => `ui/${name}`);

/** The kit is on two atlases: the early parts, and all others. */
export const kitOf = (isEarly: boolean): Pictures =>
  Object.fromEntries(Object.entries(kit).filter(([path]) => EARLY.includes(path) === isEarly));
