/*
 * Builds the parts of a short film as SVG strings: a dusk scene, a noon scene, a strip whose hole
 * is cut from the scenes' size, and loose props. Both scenes use the same sky and hill functions
 * and differ in colours and in whether there is mail, so the landscape keeps its place from one to
 * the other. Strings joined later are painted over earlier ones, which is why each scene goes from
 * sky to hill to foreground. The poses come from an imported list and are scaled into one common
 * frame.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, stroke } from '../../drawing';
import { star } from '../../items/drawings';
import { at, curve, inside, oval, patch, rounded, scallops, shape } from '../../mascot/pen';
import { poses } from '../../returning/poses';

const { ink, white, cream, sun, sunEdge, coral, coralEdge, mint, mintEdge, lilac, lilacEdge, night, nightEdge } =
  colours;

const SCREEN = { width: 660, height: 500 };
const STRIP = { width: 720, height: 640 };

const times = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/**
 * The id ties the box to its gradient, so both must carry the same one. The two scenes pass
 * different ids.
 */
const sky = (id: string, top: string, bottom: string): string =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>` +
  box(0, 0, SCREEN.width, SCREEN.height, 0, `fill="url(#${id})"`);

/** The same hill, with its lantern and its letter box, by night and by day. */
function hill(far: string, near: string, hollow: string, lamp: string, hasMail: boolean): string {
  // Drawn with its foot at 0 0, then put on the hill at 62, 428. The lamp's middle is 64 to the
  // right and 193 above the foot, so it ends up at 126, 235, where the dusk scene has its two
  // discs of glow. If the lantern moves, those discs have to follow.
  const lantern =
    piped('M0 0V-226q0 -30 32 -30t32 24', colours.plum, 8, 4) +
    shape('M42 -216H86L80 -170H48z', lamp, 5) +
    shape('M34 -214L64 -238L94 -214z', colours.plum, 5) +
    box(-17, -22, 34, 26, 7, outlined(colours.plum));
  // With mail the stroke at the side stands up, from -96 to -146, and the box is coral. Without
  // mail the stroke lies level and the box is lilac.
  const letterBox =
    piped('M0 0V-70', '#C98F5E', 9, 4) +
    piped(hasMail ? 'M30 -96V-146' : 'M30 -96H66', cream, 4, 3) +
    shape('M-38 -68V-104a30 30 0 0 1 30 -28H10a30 30 0 0 1 30 28V-68z', hasMail ? coral : lilacEdge, 5) +
    stroke('M-18 -102H18', ink, 6);
  return (
    patch('M-10 370Q110 290 250 350T500 336T680 330V510H-10z', far) +
    shape('M-10 428Q330 336 670 428V510H-10z', near, 5) +
    patch(oval(110, 470, 56, 10) + oval(560, 476, 44, 8), hollow) +
    at(62, 428, lantern) +
    at(594, 430, letterBox)
  );
}

const STARS = [
  [40, 60, 7],
  [170, 44, 9],
  [236, 112, 6],
  [410, 50, 7],
  [470, 168, 6],
  [620, 200, 8],
  [196, 250, 5],
] as const;

/**
 * The glow is painted before the hill, so that the lantern stands in front of it.
 */
const lonely =
  sky('dusk', '#3D3470', '#8577C4') +
  STARS.map(([x, y, size]) => star(x, y, size, `fill="${cream}" opacity=".8"`)).join('') +
  shape('M566 40a52 52 0 1 0 48 76a44 44 0 0 1 -48 -76z', '#FFF3B8', 5) +
  disc(126, 236, 62, 'fill="#FFF3B8" opacity=".16"') +
  disc(126, 236, 40, 'fill="#FFF3B8" opacity=".2"') +
  hill(nightEdge, night, nightEdge, '#FFF3B8', false) +
  // Leaves of the calendar, a day each.
  [
    [168, 452, -14],
    [486, 448, 18],
    [524, 470, -8],
  ]
    .map(([x, y, turn]) =>
      at(x!, y!, box(-17, -13, 34, 26, 4, outlined(colours.haze, 3.5)) + stroke('M-13 -6H13', coral, 5), turn),
    )
    .join('');

const flower = (x: number, y: number, colour: string): string =>
  at(x, y, shape(scallops(0, 0, 10, 10, 5), colour, 3.5) + disc(0, 0, 4.5, `fill="${sunEdge}"`));

const bunting =
  curve('M-6 14Q330 96 666 14', ink, 4) +
  times(9, (index) => {
    // Runs from about -0.87 to 0.87 for the nine pennants, where -1 and 1 would be the ends of the
    // string. The height used below is 14 at those ends and 55 in the middle, just as on the curve
    // (half of 14 plus half of 96), so the pennants hang on the string. Change the curve and these
    // numbers together.
    const side = (index - 4) / 4.6;
    return at(
      330 + side * 336,
      55 - 41 * side * side,
      shape('M-24 0H24L0 42z', [coral, mint, lilac][index % 3]!, 4),
      side * -14,
    );
  });

/**
 * The twelve rays start at 330, 320 and are 30 degrees apart. At 520 long they outreach the upper
 * corners, about 460 away, so that no ray ends inside the picture.
 */
const joy =
  sky('noon', '#FFE08F', '#FFF3D6') +
  times(12, (index) => at(330, 320, patch('M0 0L-70 -520H70z', white, 0.45), index * 30)) +
  hill('#BFEBD2', mint, mintEdge, white, true) +
  flower(150, 452, white) +
  flower(36, 474, coral) +
  flower(512, 470, lilac) +
  flower(630, 462, white) +
  bunting;

/**
 * Centres the screen in the strip: 30 from the left and 70 from the top.
 */
const [LEFT, TOP] = [(STRIP.width - SCREEN.width) / 2, (STRIP.height - SCREEN.height) / 2];
/**
 * The hole is 4 smaller than the screen on each side, so the strip overlaps the edge of its
 * picture and no gap shows. It shares one path with the strip's outer edge, where the even-odd
 * rule leaves the inner shape unfilled.
 */
const opening = rounded(LEFT + 4, TOP + 4, SCREEN.width - 8, SCREEN.height - 8, 26);

/** A frame of film, with a hole for its picture. */
const strip =
  `<path d="${rounded(3, 3, STRIP.width - 6, STRIP.height - 6, 30)}${opening}" fill-rule="evenodd" ${outlined(colours.plum, 6)}/>` +
  [22, STRIP.height - 54]
    .map((y) => times(11, (index) => box(32 + index * 61.6, y, 40, 32, 9, outlined(cream, 4))))
    .join('');

/**
 * Every pose gets the same origin and the same scale of 1.22. Its place in the list becomes the
 * number in its key, so reordering the list renames the pictures.
 */
const posed = (svg: string): Drawing => ({ width: 600, height: 424, svg: at(300, 408, svg, 0, 1.22) });

/**
 * Serves as fill, as clip for the ribbon and the shade, and as outline, in that order. The outline
 * comes last to cover the cut edges.
 */
const presentSide = 'M6 8H214L204 104Q203 114 192 114H28Q17 114 16 104z';

/** The tiny film that welcomes a player back. */
export const pictures: Pictures = {
  'welcome/lonely': { ...SCREEN, svg: lonely },
  'welcome/joy': { ...SCREEN, svg: joy },
  'welcome/strip': { ...STRIP, svg: strip },
  ...Object.fromEntries(poses.map((svg, index) => [`welcome/pose-${index}`, posed(svg)])),
  /** The open present, which the costume jumps out of. */
  'welcome/present': {
    width: 220,
    height: 120,
    svg:
      patch(presentSide, coral) +
      inside(presentSide, box(92, 0, 36, 120, 0, `fill="${sun}"`) + patch('M170 0H220V120H156z', coralEdge, 0.5)) +
      curve(presentSide) +
      star(54, 62, 15, `fill="${cream}"`),
  },
  /** The tail of the bubble in which the mibo speaks. */
  'welcome/tail': {
    width: 72,
    height: 44,
    svg: patch('M4 44L36 6L68 44z', cream) + stroke('M10 33L36 5L62 33', ink, 6),
  },
  'welcome/scrap': { width: 24, height: 14, svg: box(0, 0, 24, 14, 4, `fill="${white}"`) },
};
