import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, inside, light, patch, shape } from '../../mascot/pen';
import { blossom, lantern, many, tones } from '../../planet/pen';

const { ink, cream, sand, edge, white, mint, mintEdge, coral, sun } = colours;
const [WIDTH, HEIGHT] = [750, 1210];
const { wood: WOOD, woodEdge: DARK_WOOD } = tones;

/** A pavilion of the tea garden: a tiled roof on two posts, and a paper wall between them. */
function pavilion(): Drawing {
  const roof = 'M8 112Q92 104 128 28H622Q658 104 742 112Q738 150 690 150H60Q12 150 8 112z';
  const tiles = many(15, (index) =>
    stroke(`M${144 + index * 33} 28Q${130 + index * 35} 100 ${53 + index * 46} 150`, mintEdge, 4),
  );
  const bamboo = (x: number, lean: number) =>
    stroke(`M${x} 1100q${lean / 4} -260 ${lean} -470`, sand, 10) +
    many(4, (leaf) =>
      at(
        x + (lean * (leaf + 1)) / 5,
        960 - leaf * 100,
        patch('M0 0Q30 -26 76 -14Q36 10 0 0z', sand),
        leaf % 2 ? -150 : -24,
      ),
    );
  return {
    width: WIDTH,
    height: HEIGHT,
    svg:
      box(8, 120, 734, 1086, 22, outlined(WOOD)) +
      box(26, 136, 698, 1054, 10, outlined(cream, 4)) +
      `<g opacity=".7">${bamboo(560, 60)}${bamboo(630, -10)}${bamboo(130, -30)}</g>` +
      patch(roof, mint) +
      inside(roof, tiles + box(0, 132, WIDTH, 20, 0, `fill="${mintEdge}"`)) +
      stroke(roof, ink, 5) +
      box(108, 10, 534, 26, 13, outlined(DARK_WOOD)) +
      [112, 638].map((x) => disc(x, 20, 16, outlined(sun, 4))).join('') +
      at(86, 42, lantern(coral)) +
      at(34, 118, blossom('#FFC4D6'), 0, 1.3),
  };
}

/** The input lies on it. */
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
