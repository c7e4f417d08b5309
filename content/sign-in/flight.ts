import { box, colours, type Drawing, outlined, piped } from '../drawing';
import { at, curve, oval, patch, shade, shape } from '../mascot/pen';
import { miboAt } from '../mascot/portrait';
import { bush } from '../planet/garden';
import { around, blossom, centred, many, scatter } from '../planet/pen';
import { twice } from './pen';

const { ink, cream, edge, sun, coral, white } = colours;

/** Where a flight begins: a meadow with the pad, hills with something on them, and friends who wave. */
export function land(grass: string, hills: string, onHills: string): Drawing {
  const tuft = (index: number) =>
    at(
      scatter(index, 1) * 1000 - 500,
      -20 - scatter(index, 2) * 220,
      index % 3
        ? curve('M-9,-8L-4,2M0,-13V2M9,-8L4,2', shade(grass, 0.3), 3.5)
        : blossom(index % 2 ? white : '#FFB3C7'),
    );
  const pad =
    shape('M-140,-258v22a140,34 0 0 0 280,0v-22z', colours.lilacEdge, 5) +
    shape(oval(0, -258, 140, 34), colours.haze, 5) +
    curve(oval(0, -258, 108, 22), sun, 7) +
    many(5, (index) => shape(oval(index * 52 - 104, -213 - Math.abs(index - 2) ** 2 * 2.7, 5), sun, 2.5));
  const svg =
    shape('M-530,0V-370Q-380,-470 -220,-380Q-80,-330 60,-370Q300,-480 530,-360V0z', hills, 5) +
    onHills +
    shape('M-530,10V-280Q0,-380 530,-280V10z', grass, 5) +
    many(36, tuft) +
    twice(at(340, -296, bush(58, 34, shade(grass, 0.12))) + at(450, -280, bush(46, 30, grass, 20))) +
    pad +
    twice(patch(oval(226, -200, 50, 10), shade(grass, 0.25))) +
    miboAt(-226, -196, 140, '#FFC3D6') +
    miboAt(226, -196, 128, '#FFE08A', 'shining');
  return around(1040, 520, 520, 520, svg);
}

/** A cottage with a light in its window, standing on 0, 0. */
export const cottage = (roof: string): string =>
  box(-30, -44, 60, 56, 3, outlined(cream, 4)) +
  shape('M-42,-40L0,-76L42,-40z', roof, 4) +
  box(-10, -30, 20, 20, 5, outlined(sun, 3));

/** The board of a day, on whatever holds it in the air. That is drawn around 0, 0, beneath the board's foot. */
export const station = (rim: string, foot: string): Drawing =>
  centred(
    244,
    320,
    at(0, 84, foot) +
      box(-106, -142, 212, 212, 28, outlined(shade(rim, 0.2), 5)) +
      box(-106, -150, 212, 212, 28, outlined(rim, 5)) +
      box(-97, -140, 194, 193, 20, `fill="${cream}" stroke="${edge}" stroke-width="3"`),
  );

/** A rock with a little grass, as they float in space. */
export const islet = (): string =>
  shape('M-108,-8Q-92,34 -52,38Q-34,68 2,70Q38,62 50,40Q96,32 108,-8z', '#8C7BC9', 5) +
  patch(oval(-50, 22, 14, 7) + oval(10, 48, 12, 7) + oval(60, 20, 10, 5), '#6F61AA') +
  shape(`M-116,-14q0,-18 22,-18H94q22,0 22,18${many(8, () => 'a14.5,15 0 0 1 -29,0')}z`, colours.mint, 4.5);

/** The flag that waits at the goal, on 0, 0. */
export const pennant = (): string =>
  shape('M0,-92L62,-72L0,-50z', coral, 4.5) +
  piped('M0,0V-96', white, 4, 3.5) +
  shape(oval(0, -100, 7), sun, 3.5) +
  curve('M-12,2H12', ink, 4);
