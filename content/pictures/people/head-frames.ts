import { colours, type Drawing, disc, outlined, type Pictures, piped, stroke } from '../../drawing';
import { genderMark, genderPaints, heartPath } from '../../marks';
import { at, oval, scallops, shape } from '../../mascot/pen';

const { ink, white, sun, sunEdge, coral, mint, mintEdge, lilac, lilacEdge } = colours;

/** All are laid over a round face of 88 units, and drawn around its middle. */
const frame = (svg: string): Drawing => ({ width: 120, height: 120, svg: at(60, 60, svg) });

const ring = (colour: string): string => piped(oval(0, 0, 44), colour, 5, 2.5);

/** Puts a drawing upright on the ring. `turns` are degrees from the ring's top. */
const onRing = (turns: number[], svg: string): string => turns.map((turn) => at(0, 0, at(0, -46, svg), turn)).join('');

const look = (gender: 1 | 2): Drawing =>
  frame(
    ring(genderPaints[gender][1]) +
      at(36, 36, disc(0, 0, 16, outlined(white, 3)) + at(0, 0, genderMark(gender), 0, 0.42)),
  );

const leaf = shape('M-11 0Q0 -12 11 0Q0 9 -11 0z', '#B5E86E', 2.5);
const daisy = shape(scallops(0, 0, 9, 9, 6), white, 2.5) + disc(0, 0, 4, outlined(sun, 2));
const crown = shape('M-18 7L-21 -10L-9 -3L0 -12L9 -3L21 -10L18 7z', sun, 3) + disc(0, 1, 3, `fill="${coral}"`);
const star = shape('M0 -11L3.5 -4L11 -3L5.5 2.5L7 10L0 6.5L-7 10L-5.5 2.5L-11 -3L-3.5 -4z', sun, 2.5);
const heart = at(0, 0, shape(heartPath, coral, 4.5), 0, 0.6);
const wing = shape('M-43 8Q-58 4 -58 -20Q-48 -18 -41 -10z', white, 2.5) + stroke('M-53 -6L-46 -2', ink, 2);

/** Around the faces in the world chat: a ring for each gender, and the borders that some players wear. */
export const pictures: Pictures = {
  'head/look/0': frame(ring(genderPaints[0][0])),
  'head/look/1': look(1),
  'head/look/2': look(2),
  'head/border/1': frame(ring(mintEdge) + onRing([-150, -120, -90, -25, 25, 90], leaf) + onRing([-55, 0, 55], daisy)),
  'head/border/2': frame(
    ring(sunEdge) + onRing([-120, -75, 75], disc(0, 1, 5, outlined(mint, 2.5))) + onRing([0], crown),
  ),
  'head/border/3': frame(
    ring(lilacEdge) + onRing([-135, -45, 40], star) + onRing([-90, -5, 85], disc(0, 1, 4, outlined(lilac, 2.5))),
  ),
  'head/border/4': frame(`${wing}<g transform="scale(-1 1)">${wing}</g>${ring('#FFC4D6')}${onRing([0], heart)}`),
};
