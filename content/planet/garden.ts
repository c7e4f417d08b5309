import { colours } from '../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { blossom, glow, many, scatter, tones } from './pen';

const { ink, cream, coral, white } = colours;

/** A clipped tea bush around 0, 0, with a few young leaves. */
export function bush(rx: number, ry: number, colour: string, turn = 0): string {
  const crown = scallops(0, 0, rx, ry, Math.round(rx / 4.2), turn, 1.3);
  const sprout = curve('M-5,-3L0,3L5,-4', light(colour, 0.55), 3);
  return (
    patch(crown, shade(colour, 0.18)) +
    inside(crown, patch(oval(-4, -ry * 0.3, rx * 1.05, ry), colour)) +
    curve(crown, ink, 4) +
    at(-rx * 0.35, -ry * 0.3, sprout) +
    at(rx * 0.3, -ry * 0.1, sprout, 14)
  );
}

export const cup = (colour: string): string =>
  shape('M-9,-11H9Q9,1 0,1T-9,-11z', colour, 2.5) + shape(oval(0, -11, 9, 3.2), '#B9DC8C', 2.5);

/** It stands on 0, 0. */
export const teapot = (colour: string): string =>
  curve('M18,-28C38,-32 36,-8 17,-9', ink, 9) +
  curve('M18,-28C38,-32 36,-8 17,-9', colour, 3) +
  shape('M-16,-8Q-30,-12 -34,-32L-27,-32Q-24,-23 -16,-23z', colour, 3) +
  shape('M-12,0C-28,-8 -25,-35 0,-35S28,-8 12,0z', colour, 3) +
  shape('M-11,-34Q0,-45 11,-34z', cream, 3) +
  shape(oval(0, -43, 3.5), colours.sun, 2.5) +
  at(0, -17, blossom(white), 0, 0.55);

/** The plain table, laid for tea. It stands on 0, 0. */
export function roundTable(): string {
  const leg = (x: number) => shape(`M${x - 8},-34h16l-2,40q-6,5 -12,0z`, tones.woodEdge, 4);
  return (
    patch(oval(0, 4, 76, 20), ink, 0.14) +
    leg(-46) +
    leg(46) +
    shape('M-80,-50v12a80,42 0 0 0 160,0v-12z', tones.woodEdge, 4) +
    shape(oval(0, -50, 80, 42), tones.wood, 4) +
    shape(scallops(0, -51, 56, 28, 16, 0, 1.2), cream, 2.5) +
    at(0, -48, teapot(coral)) +
    at(-40, -38, cup(white)) +
    at(38, -36, cup(white)) +
    curve('M-34,-88q-7,-7 0,-13t0,-13', white, 3.5)
  );
}

/** A tree in blossom that stands on 0, 0. */
export function blossomTree(): string {
  const cloud = (x: number, y: number, rx: number, ry: number, colour: string) =>
    shape(scallops(x, y, rx, ry, 9, x, 1.2), colour, 4);
  return (
    shape('M-14,0Q-4,-50 -14,-100H14Q6,-50 16,0z', '#B98A72', 4) +
    cloud(-38, -104, 42, 30, shade(tones.pink, 0.14)) +
    cloud(40, -100, 38, 28, shade(tones.pink, 0.14)) +
    cloud(0, -134, 58, 42, tones.pink) +
    [
      [-24, -146],
      [22, -128],
      [-52, -98],
      [52, -94],
    ]
      .map(([x, y]) => at(x!, y!, blossom(white), x, 0.7))
      .join('')
  );
}

/** A tea house with a lit round window. It stands on 0, 0. */
export const teaHouse = (): string =>
  shape('M-52,0V-92H52V0z', cream, 4) +
  shape('M-56,0V-92h12V0zM44,0V-92h12V0z', coral, 3.5) +
  glow(0, -52, 50, 50, tones.glow, 0.8) +
  shape(oval(0, -52, 25), colours.sun, 4) +
  curve('M-9,-75V-29M9,-75V-29M-24,-52H24', ink, 2.5) +
  shape('M-84,-104Q-40,-104 -14,-146H14Q40,-104 84,-104Q78,-84 56,-84H-56Q-78,-84 -84,-104z', colours.mintEdge, 4) +
  curve('M-8,-138Q-20,-106 -38,-90M8,-138Q20,-106 38,-90M0,-138V-90', light(colours.mintEdge, 0.4), 3) +
  shape('M-20,-144h40v-9h-40z', colours.sun, 3.5) +
  shape(oval(0, -161, 8), coral, 3.5);

/** How far the rim lies below its highest point, at a distance from the middle. */
const drop = (x: number): number => 66 * (x / 380) ** 2;

/** The planet's edge with its hedge of tea, 760 wide. 0, 0 is its highest point. It hides the floor's upper edge. */
export function rim(): string {
  const arc = (y: number) => `M-400,${y + drop(400)}Q0,${y - drop(400)} 400,${y + drop(400)}`;
  const lawn = `${arc(20)}V${86 + drop(400)}Q0,${86 - drop(400)} -400,${86 + drop(400)}z`;
  const row = (count: number, y: number, size: number, colour: string) =>
    many(count, (index) => {
      const x = (index - (count - 1) / 2) * (780 / (count - 1));
      return at(x, y + drop(x), bush(size, size * 0.56, colour, index * 17), x / 20);
    });
  const flowers = many(12, (index) => {
    const x = (index - 5.5) * 66 + 20 * scatter(index, 0);
    return at(x, 66 + drop(x) + 8 * scatter(index, 1), blossom([white, tones.pink, colours.sun][index % 3]!), x, 0.62);
  });
  return shape(lawn, colours.mint, 4) + row(10, 12, 44, tones.leafEdge) + row(9, 32, 43, tones.leaf) + flowers;
}

/** Rows of tea before the garden, 760 wide; 0, 0 is the middle of their lower edge. */
export function foreground(): string {
  const row = (count: number, y: number, size: number, colour: string) =>
    many(count, (index) => {
      const x = (index - (count - 1) / 2) * (760 / (count - 1));
      return at(x, y - 0.5 * drop(x), bush(size, size * 0.6, colour, index * 23));
    });
  return patch('M-380,0V-70H380V0z', tones.leafEdge) + row(8, -66, 62, tones.leaf) + row(7, -6, 72, tones.leafEdge);
}

/** A flat stone to step on. */
export const stone = (x: number, y: number, size: number): string =>
  `<g stroke="${shade(colours.sky, 0.45)}" stroke-width="3"><path d="${oval(x, y + 4, size, size * 0.55)}" fill="${colours.edge}"/><path d="${oval(x, y, size, size * 0.55)}" fill="${cream}"/></g>`;
