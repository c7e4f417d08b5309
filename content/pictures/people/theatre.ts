import { box, colours, type Drawing, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { at, inside, oval, patch, shape } from '../../mascot/pen';

const { ink, white, sun, sunEdge, coral, lilac, lilacEdge, night, nightEdge, sky } = colours;
const velvet = { face: '#F2707A', fold: '#D4505F', light: '#FF9A9A' };
const wood = { face: '#F3CF9C', joint: '#DDB178', front: '#C98F5E' };
const GLOW = '#FFF3B8';

const times = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** Shows a drawing within a box with round corners, and draws the box's line. */
function framed(top: number, width: number, height: number, svg: string): string {
  const [right, bottom] = [width - 2.5, top + height - 2.5];
  const edge = `M32.5 ${top + 2.5}H${right - 30}a30 30 0 0 1 30 30V${bottom - 30}a30 30 0 0 1 -30 30H32.5a30 30 0 0 1 -30 -30V${top + 32.5}a30 30 0 0 1 30 -30z`;
  return inside(edge, svg) + stroke(edge, ink, 5);
}

const sparkle = (x: number, y: number, size: number): string =>
  at(x, y, patch('M0 -10Q2 -2 10 0Q2 2 0 10Q-2 2 -10 0Q-2 -2 0 -10z', lilac, 0.55), 0, size);

/** A backcloth of evening sky. */
const backcloth = (width: number, height: number): string =>
  box(0, 0, width, height, 0, `fill="${nightEdge}"`) +
  times(Math.ceil(width / 78), (index) => box(index * 78 + 8, 0, 39, height, 0, `fill="${night}" opacity=".28"`));

/** Swags of velvet with a golden hem, from one side to the other. */
function pelmet(width: number, height: number, swags: number): string {
  const pitch = width / swags;
  const hem = (y: number) => `M0 ${y}${times(swags, () => `q${pitch / 2} 44 ${pitch} 0`)}`;
  return (
    patch(`${hem(height + 14)}V0H0z`, ink, 0.25) +
    patch(`${hem(height)}V0H0z`, velvet.face) +
    stroke(hem(height - 26), velvet.fold, 5) +
    stroke(hem(height - 52), velvet.light, 4) +
    piped(hem(height), sun, 7, 3.5) +
    times(swags + 1, (index) => disc(index * pitch, height, 10, outlined(sun, 4)))
  );
}

/** The two halves of the curtain, each tied back at its waist. */
function curtains(width: number, height: number, reach: number): string {
  const waist = height * 0.58;
  const line = (part: number) =>
    `M${reach * part} 0Q${reach * part} ${waist * 0.7} ${reach * part * 0.36} ${waist}Q${reach * part * 0.8} ${waist + 70} ${reach * part * 0.72} ${height}`;
  const half =
    shape(`${line(1)}H-10V0z`, velvet.face, 5) +
    stroke(line(0.66), velvet.fold, 5) +
    stroke(line(0.3), velvet.light, 4) +
    piped(`M-4 ${waist + 4}L${reach * 0.38} ${waist - 2}`, sun, 10, 3.5);
  return `${half}<g transform="matrix(-1 0 0 1 ${width} 0)">${half}</g>`;
}

/** Boards that run towards the house. */
const boards = (width: number, top: number, height: number): string =>
  box(-5, top, width + 10, height + 5, 0, outlined(wood.face)) +
  times(9, (index) => {
    const side = index / 4 - 1;
    return stroke(`M${(width / 2) * (1 + side * 0.84)} ${top + 5}l${side * height * 0.4} ${height}`, wood.joint, 4);
  });

const HOUSE = { width: 680, height: 1060 };
/** Where the apron begins, and how far it is from one gallery to the next. */
const APRON = 852;
const STOREY = 244;

/** The floor under a row of costumes' stands. */
const gallery = (y: number): string =>
  patch(`M0 ${y + 22}h680v14H0z`, ink, 0.22) +
  box(-5, y - 10, 690, 28, 0, outlined(wood.face, 4)) +
  box(-5, y + 10, 690, 12, 0, outlined(wood.front, 4));

const house =
  backcloth(HOUSE.width, HOUSE.height) +
  times(9, (index) =>
    sparkle(184 + (index % 3) * 156, 190 + Math.floor(index / 3) * STOREY + (index % 2) * 36, 0.8 + (index % 3) * 0.2),
  ) +
  gallery(APRON - 2 * STOREY) +
  gallery(APRON - STOREY) +
  boards(HOUSE.width, APRON - 10, HOUSE.height - APRON + 10) +
  curtains(HOUSE.width, APRON + 16, 46) +
  pelmet(HOUSE.width, 104, 4) +
  box(-5, 1026, 690, 40, 0, outlined(wood.front));

/** The house is too high for one picture. Its parts overlap, so that no seam shows. */
function partOfHouse(top: number, height: number): Drawing {
  return { width: HOUSE.width, height, svg: at(0, -top, framed(0, HOUSE.width, HOUSE.height, house)) };
}

/** A round stand with a zigzag, as in a circus. Its top is around 0, 0. */
function drum(radius: number, height: number): string {
  const depth = radius * 0.22;
  const side = `M${-radius} 0V${height}a${radius} ${depth} 0 0 0 ${2 * radius} 0V0z`;
  const tooth = radius / 3;
  const teeth = times(6, (index) =>
    patch(`M${index * tooth - radius} 0l${tooth / 2} ${height + depth}L${(index + 1) * tooth - radius} 0z`, lilacEdge),
  );
  return patch(side, lilac) + inside(side, teeth) + stroke(side, ink, 4) + shape(oval(0, 0, radius, depth), lilac, 4);
}

/** Light that falls from a lamp at `top` onto a stand's top at 0, 0. */
const beam = (radius: number, top: number): string =>
  `<linearGradient id="beam" x2="0" y2="1"><stop stop-color="${GLOW}"/><stop offset=".45" stop-color="#FFD0C4" stop-opacity=".75"/><stop offset="1" stop-color="#E7B8FF" stop-opacity=".55"/></linearGradient>` +
  patch(`M${-radius * 0.2} ${top}H${radius * 0.2}L${radius * 1.1} 0H${-radius * 1.1}z`, 'url(#beam)') +
  patch(oval(0, 0, radius - 4, radius * 0.22 - 3), GLOW);

const SOLO = { width: 548, height: 470 };
const onSolo = (svg: string): string => at(SOLO.width / 2, 395, svg);

export const star = (fill: string): string =>
  shape('M24 4L30 17L44 19L34 29L36 43L24 36L12 43L14 29L4 19L18 17z', fill, 4);

/** The little theatre in which the costumes stand. */
export const pictures: Pictures = {
  'theatre/house': partOfHouse(0, 800),
  'theatre/apron': partOfHouse(780, HOUSE.height - 780),
  'theatre/drum': { width: 140, height: 80, svg: at(70, 18, drum(66, 44)) },
  'theatre/beam': { width: 148, height: 188, svg: at(74, 172, beam(66, -172)) },
  'theatre/lamp': {
    width: 48,
    height: 24,
    svg: shape('M5 19Q7 3 24 3T43 19z', sunEdge, 4),
  },
  'theatre/lock': {
    width: 40,
    height: 46,
    svg:
      piped('M12 22V15a8 8 0 0 1 16 0V22', sky, 4, 3) +
      box(4, 20, 32, 23, 7, outlined(sun, 4)) +
      stroke('M20 29v5', ink, 5),
  },
  /** White, so that the game can tint it. */
  'theatre/star': { width: 48, height: 48, svg: star(white) },
  'theatre/lens': {
    width: 48,
    height: 48,
    svg: piped('M30 30L40 40', coral, 5, 3.5) + disc(20, 20, 14, outlined(white, 5)),
  },
  'theatre/clear': {
    width: 44,
    height: 44,
    svg: disc(22, 22, 19, outlined(lilac, 3)) + stroke('M16 16L28 28M28 16L16 28', ink, 4),
  },
  'theatre/button-ink': slab({ width: 120, height: 92, radius: 40, face: ink, edge: colours.plum, thick: 7 }),
  'theatre/solo': {
    ...SOLO,
    svg: framed(
      0,
      SOLO.width,
      SOLO.height,
      backcloth(SOLO.width, SOLO.height) +
        sparkle(140, 150, 1.3) +
        sparkle(410, 120, 1) +
        sparkle(430, 260, 1.4) +
        sparkle(112, 290, 0.9) +
        boards(SOLO.width, 376, 94) +
        onSolo(drum(132, 30)) +
        curtains(SOLO.width, 420, 112) +
        pelmet(SOLO.width, 30, 4),
    ),
  },
  'theatre/solo-beam': { ...SOLO, svg: onSolo(beam(132, -356)) },
};
