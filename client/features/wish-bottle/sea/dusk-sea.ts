import { Component, Node } from '#engine';
import { picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { colours } from '#ui/theme';

const HORIZON = 190;
/** Wider than the screen: the edges of a stretched strip are soft. */
const [WIDTH, HEIGHT] = [900, 1624];

/** The stars in the sky and on the water: x, y and size. */
const STARS = [
  [-300, 700, 20],
  [-90, 740, 14],
  [170, 690, 22],
  [320, 770, 16],
  [-200, 600, 14],
  [230, 585, 16],
  [-320, 440, 22],
  [-150, 380, 14],
  [90, 400, 18],
  [340, 330, 14],
  [-270, -210, 26],
  [250, 20, 20],
  [300, -150, 30],
  [-140, -330, 22],
  [170, -300, 26],
  [-60, 120, 14],
  [330, -360, 18],
  [-330, -380, 16],
] as const;

/** The moon's light on the water: y and width. */
const GLINTS = [
  [168, 70],
  [144, 120],
  [116, 84],
  [82, 140],
  [44, 60],
] as const;

/** Lets stars twinkle and waves rock. */
class DuskSea extends Component {
  stars: Node[] = [];
  rocking: Node[] = [];

  protected override onStart(): void {
    for (const [place, star] of this.stars.entries())
      swing(star, 0.9 + (place % 5) * 0.2, { scale: 0.4 }, { scale: 1 }, place * 0.13);
    for (const [place, node] of this.rocking.entries()) {
      const reach = place % 2 ? 18 : -18;
      swing(node, 2 + (place % 3) * 0.4, { x: node.x + reach }, { x: node.x - reach });
    }
  }
}

/** A sea of stars at dusk, with the player's mibo on a jetty. */
export function duskSea(parent: Node): void {
  const node = parent.addChild(new Node({ name: 'sea', width: 750, height: HEIGHT }));
  node.add(BgAdapter);
  const part = (name: string, fields: object) => picture(node, `wish-bottle/${name}`, fields).node;
  part('sky', { width: WIDTH, height: HEIGHT / 2 - HORIZON + 8, y: HORIZON - 4, anchorY: 0 });
  part('moon', { x: 235, y: 420 });
  const clouds = [part('cloud', { x: -220, y: 320 }), part('cloud', { x: 60, y: 250, scale: 0.7 })];
  part('island', { x: 270, y: HORIZON - 4, anchorY: 0, scale: 0.9 });
  part('sea', { width: WIDTH, height: HEIGHT / 2 + HORIZON + 4, y: HORIZON, anchorY: 1 });
  const glints = GLINTS.map(([y, width]) => part('glint', { x: 200, y, width, tint: colours.sun, opacity: 150 }));
  const stars = STARS.map(([x, y, size], place) =>
    part('star', { x, y, width: size, height: size, tint: place % 3 ? colours.white : colours.sun }),
  );
  part('jetty', { x: -375, y: 70, anchorX: 0 });
  miboFigure(node, { x: -222, y: 72, scale: 0.52 }).wear('own', 'Jump4');
  const waves = [part('wave', { y: -400, opacity: 150 }), part('wave', { y: -455, x: 20 })];
  picture(node, 'ui/plain', { width: WIDTH, height: 330, y: -495, anchorY: 1, tint: 0x3a3175 });
  node.add(DuskSea, { stars, rocking: [...clouds, ...glints, ...waves] });
}
