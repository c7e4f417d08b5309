/*
 * Puts together three pictures for the guild's chat: a pavilion of 750 by 1210, a shelf of 734 by
 * 118, and a plain slab. The pavilion is built from back to front out of strings of SVG, so
 * whatever is joined later lies on top. Its garden uses the same coordinates as the pavilion and
 * is cut to the window, which lets plants run past the edges.
 */
import { wash } from '../../backdrops';
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, inside, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { blossom, lantern, many, tones } from '../../planet/pen';

const { ink, edge, white, mint, mintEdge, coral, sun } = colours;
const [WIDTH, HEIGHT] = [750, 1210];
const { wood: WOOD, woodEdge: DARK_WOOD } = tones;

/** A pavilion of the tea garden: a tiled roof on two posts, and the garden between them. */
function pavilion(): Drawing {
  const roof = 'M8 112Q92 104 128 28H622Q658 104 742 112Q738 150 690 150H60Q12 150 8 112z';
  // The ribs fan out from the ridge to the eaves: the first runs from x 144 down to 53, the last
  // from 606 to 697.
  const tiles = many(15, (index) =>
    stroke(`M${144 + index * 33} 28Q${130 + index * 35} 100 ${53 + index * 46} 150`, mintEdge, 4),
  );
  // The stalk grows from y 1110 up to 420, and `lean` is how far its tip is shifted, to the left
  // if negative. Knots and leaves take a growing share of the lean, so they follow the stalk.
  const bamboo = (x: number, lean: number, colour: string) =>
    stroke(`M${x} 1110q${lean / 4} -360 ${lean} -690`, colour, 15) +
    many(5, (knot) => stroke(`M${x + lean * (0.1 + knot * 0.19) - 9} ${1010 - knot * 124}h18`, light(colour, 0.5), 4)) +
    many(6, (leaf) =>
      at(
        x + (lean * (leaf + 1)) / 7,
        960 - leaf * 96,
        patch('M0 0Q34 -30 92 -18Q44 14 0 0z', colour),
        leaf % 2 ? -150 : -24,
      ),
    );
  const bushes = (y: number, size: number, colour: string) =>
    many(8, (index) => patch(scallops(20 + index * 102, y + 10 * (index % 2), size, size * 0.62, 11), colour));
  const garden =
    wash('garden', WIDTH, HEIGHT, ['#FFF8E8', '#FFF4E0', '#F3F6E2', '#DDF1E2']) +
    patch(oval(486, 700, 168), '#FFEFC2') +
    patch('M0 960Q150 800 330 910T750 850V1200H0z', '#D3EBDD') +
    bamboo(90, 36, '#C9E7D0') +
    bamboo(168, -26, '#D6EDDA') +
    bamboo(668, -40, '#C9E7D0') +
    bushes(1050, 84, '#C2E4CD') +
    bushes(1106, 90, '#B2DCC2') +
    many(9, (index) => at(60 + index * 80, 1030 + 30 * (index % 2), patch(scallops(0, 0, 8, 8, 5), '#FFDCE6')));
  // The roof must come after the window: its eaves reach down to 150 and hide the window's upper
  // edge at 136.
  return {
    width: WIDTH,
    height: HEIGHT,
    svg:
      box(8, 120, 734, 1086, 22, outlined(WOOD)) +
      inside('M26 136H724V1190H26z', garden) +
      box(26, 136, 698, 1054, 10, `fill="none" stroke="${ink}" stroke-width="4"`) +
      patch(roof, mint) +
      inside(roof, tiles + box(0, 132, WIDTH, 20, 0, `fill="${mintEdge}"`)) +
      stroke(roof, ink, 5) +
      box(108, 10, 534, 26, 13, outlined(DARK_WOOD)) +
      [112, 638].map((x) => disc(x, 20, 16, outlined(sun, 4))).join('') +
      at(86, 42, lantern(coral)) +
      at(34, 118, blossom('#FFC4D6'), 0, 1.3),
  };
}

/** The shelf on which the text field lies. */
const shelf: Drawing = {
  width: 734,
  height: 118,
  svg: shape('M3 3H731V95q0 20 -20 20H23q-20 0 -20 -20z', WOOD, 5) + stroke('M16 12H718', light(WOOD, 0.4), 4),
};

/** The guild's chat. */
export const pictures: Pictures = {
  'planet-chat/pavilion': pavilion(),
  'planet-chat/shelf': shelf,
  'planet-chat/notice': slab({ width: 682, height: 80, radius: 18, face: white, edge, thick: 6, line: 4 }),
};
