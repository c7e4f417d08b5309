/*
 * Draws the letter box, its surroundings and the small pieces of post, and gathers them under the
 * `mail/` keys. Each drawing is a string of SVG with a fixed size, painted from back to front. The
 * large ones are built by functions or constants of their own, while the small ones are written
 * straight into the map. All of it is worked out once, when the module loads.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { sign } from '../../icons';
import { at, inside, light, oval, patch, shade, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, cream, sand, edge, mint, mintEdge, coral, coralEdge, sun, sunEdge, sky } = colours;
const [WOOD, DARK_WOOD] = ['#C98F5E', '#A9703F'];
/**
 * Line width shared by the envelope, its flap, the parcel and the lid, so that these pieces match
 * when they are laid together.
 */
const LINE = 4;

/** Round at the top, with a slot for letters, and a window on what it holds. */
function letterBox(): Drawing {
  // Called twice, first 14 lower in the dark colour and then in place, which leaves a dark rim of
  // 14 at the foot. The lower copy ends at 1013 + 14 plus half a line, 1029.5, and just fits the
  // height of 1030.
  const body = (drop: number, fill: string) =>
    at(0, drop, shape('M3 190C3 60 110 3 345 3S687 60 687 190V973q0 40 -40 40H43q-40 0 -40 -40z', fill, 5));
  // Pairs both x with both y, which gives four corners. At 150 and 975 the rivets clear the
  // hollow, which spans 182 to 938.
  const rivets = [40, 650].flatMap((x) => [150, 975].map((y) => disc(x, y, 7, outlined(sun, 3.5))));
  const slot = box(235, 34, 220, 30, 15, outlined(mintEdge)) + box(249, 44, 192, 10, 5, `fill="${ink}"`);
  const gleam = stroke('M52 104Q84 52 170 36', light(mint, 0.6), 9);
  const hollow = box(32, 182, 626, 756, 18, outlined(sand));
  return {
    width: 690,
    height: 1030,
    svg: body(14, mintEdge) + body(0, mint) + gleam + slot + hollow + rivets.join(''),
  };
}

/** The letter box's post. It reaches the lower edge of every screen. */
const post: Drawing = {
  width: 220,
  height: 420,
  svg:
    box(62, 0, 96, 440, 0, outlined(WOOD)) +
    stroke('M90 70V150M128 120V230M96 210V290', DARK_WOOD, 5) +
    shape('M6 -10H214V20q0 18 -18 18H24q-18 0 -18 -18z', DARK_WOOD, 5),
};

/** The mibo that looks over the letter box and waves a letter. */
const postie: Drawing = {
  width: 250,
  height: 230,
  svg:
    at(10, 6, portrait('#FFE08A', { looks: 'happy', says: 'laugh' }, 220).svg) + at(164, 76, sign('mail', 78).svg, 14),
};

/**
 * The shadow goes between grass and mibo, so that it darkens the lawn but not the figure.
 */
const nothing: Drawing = {
  width: 360,
  height: 270,
  svg:
    shape(oval(180, 240, 170, 26), mint, 5) +
    patch(oval(180, 244, 62, 10), ink, 0.15) +
    at(76, 10, portrait('#A9DFF8', { looks: 'sleepy', says: 'round', mark: 'sigh' }, 240).svg),
};

/** Paper with the stripes of air mail around it. */
function letter(): Drawing {
  const [width, height] = [564, 342];
  const paper = `M14 2H${width - 14}q12 0 12 12V${height - 14}q0 12 -12 12H14q-12 0 -12 -12V14q0 -12 12 -12z`;
  // Each stripe is 24 wide in a pitch of 44 and leans left by the full height. The last of the 21
  // starts at 880 and ends at 538 to 562 along the bottom, which is what fills the lower right
  // corner; the gaps show the white paper.
  const stripes = Array.from({ length: 21 }, (_, index) =>
    patch(`M${index * 44} 0h24l${-height} ${height}h-24z`, index % 2 ? sky : coral),
  );
  // Covers the stripes except for a border of 10, from the paper's edge at 2 to this box at 12.
  const writing = box(12, 12, width - 24, height - 24, 6, `fill="${cream}"`);
  return {
    width,
    height,
    svg: patch(paper, white) + inside(paper, stripes.join('')) + writing + stroke(paper, edge, 3),
  };
}

const part = (width: number, height: number, svg: string): Drawing => ({ width, height, svg });

/**
 * Both loops meet at x 40, the middle of the lid. The lid is painted over the bow from y 19 down,
 * so the knot looks tucked behind it.
 */
const bow = shape('M40 20C30 2 14 6 20 16Q26 22 40 20C50 2 66 6 60 16Q54 22 40 20z', coral, 3.5);

/** The letter box, and what lies in it. */
export const pictures: Pictures = {
  'mail/box': letterBox(),
  'mail/post': post,
  'mail/postie': postie,
  'mail/nothing': nothing,
  'mail/letter': letter(),
  'mail/envelope-back': part(76, 52, box(2, 2, 72, 48, 6, outlined(shade(sky, 0.35), LINE))),
  'mail/envelope-front': part(76, 52, shape('M2 6L38 30L74 6V44q0 6 -6 6H8q-6 0 -6 -6z', light(sky, 0.5), LINE)),
  'mail/flap': part(76, 40, shape('M4 2H72L38 31z', sky, LINE) + disc(38, 28, 7, outlined(coral, 3))),
  'mail/sheet': part(56, 42, box(2, 2, 52, 38, 4, outlined(white, 3)) + stroke('M13 13H43M13 22H35', edge, 4)),
  'mail/parcel': part(
    68,
    76,
    shape('M3 30L10 22H58L65 30z', shade(sunEdge, 0.5), LINE) +
      box(3, 30, 62, 42, 6, outlined(sun, LINE)) +
      box(27, 32, 14, 38, 0, `fill="${coral}"`) +
      box(46, 54, 12, 10, 2, `fill="${white}"`),
  ),
  'mail/lid': part(
    80,
    40,
    bow + box(3, 19, 74, 18, 6, outlined(light(sun, 0.3), LINE)) + box(33, 21, 14, 14, 0, `fill="${coralEdge}"`),
  ),
};
