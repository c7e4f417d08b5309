import { Component, DESIGN, Mask, Node, type Sprite } from '#engine';
import { fill, picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { ScrollMsg } from '#ui/scroll-msg';
import { colours, texts } from '#ui/theme';
import type { Look } from './area-rank-top-node';

/** The horizon's y. Places here are measured from the middle of a page's upper edge. */
export const HORIZON = -452;
/** The sky's height. It goes on behind the land, because the land rises when the player arrives. */
const SKY = 740;
/** Pages overlap a little, so that players see no seam. */
const WIDTH = DESIGN.width + 2;

/** The x, y and size of each star. */
const STARS = [
  [-170, -44, 18],
  [-40, -28, 11],
  [84, -56, 22],
  [190, -30, 12],
  [-236, -150, 12],
  [246, -176, 16],
  [-320, -250, 20],
  [-196, -262, 12],
  [142, -250, 14],
  [318, -286, 12],
  [330, -70, 14],
] as const;

/** The picture, x, y and speed of each cloud, in units a second. */
const CLOUDS = [
  ['load/cloud-large', -170, -330, 7],
  ['load/cloud-small', 190, -270, 11],
  ['load/cloud-small', -60, -56, 5],
] as const;

/** Moves its node slowly across the page, again and again. The node fades in at one edge and out at the other. */
class Drift extends Component {
  speed = 0;

  protected override onUpdate(seconds: number): void {
    const { node } = this;
    const edge = (DESIGN.width - node.width) / 2;
    node.x += this.speed * seconds;
    if (node.x > edge) node.x = -edge;
    node.opacity = Math.min(170, 3 * (edge - Math.abs(node.x)));
  }
}

export interface Scenery {
  looks: Record<Look, Node[]>;
  widthFitNodes: Node[];
  /** The skies at dusk. */
  bgs: Sprite[];
  /** What players see beyond the page when they pull it too far. */
  outer: Node[];
  /** The parent of all that stands on the ground. */
  land: Node;
  /** The nodes that have the lawn's colour. */
  lawns: Node[];
}

/** Sky and land of a page, at dusk and at noon. They go on for one more page to the left (-1) or to the right (1). */
export function scenery(parent: Node, side: -1 | 1): Scenery {
  const sky = parent.addChild(new Node('sky'));
  const air = parent.addChild(new Node('air'));
  const land = parent.addChild(new Node('land'));
  const ground = land.addChild(new Node('ground'));
  const parts: Scenery = {
    looks: { white: [], black: [] },
    widthFitNodes: [sky, ground],
    bgs: [],
    outer: [],
    land,
    lawns: [],
  };
  const { white, black } = parts.looks;

  for (const page of [side, 0]) {
    const [above, below] = [sky, ground].map((layer) => layer.addChild(new Node({ x: page * DESIGN.width }))) as [
      Node,
      Node,
    ];
    if (page) parts.outer.push(above, below);
    const strip = (layer: Node, name: string, y: number) =>
      picture(layer, `field/${name}`, { name, y, width: WIDTH, anchorY: 1 });
    const [dusk, noon] = [strip(above, 'sky-dusk', 0), strip(above, 'sky-noon', 0)];
    for (const { node } of [dusk, noon]) node.height = SKY;
    parts.bgs.push(dusk);
    // Noon lies over dusk, so that nothing shines through while noon fades.
    strip(below, 'hills-dusk', HORIZON + 96);
    white.push(noon.node, strip(below, 'hills-noon', HORIZON + 96).node);
    const rest = { y: HORIZON - 72, width: WIDTH, height: SKY + HORIZON - 70, anchorY: 1 };
    parts.lawns.push(fill(below, colours.mint, rest), strip(below, 'horizon', HORIZON).node);
    strip(below, 'fence', HORIZON + 40);
  }

  const stars = air.addChild(new Node('stars'));
  black.push(stars);
  for (const [x, y, size] of STARS) {
    const star = picture(stars, 'field/sparkle', { name: 'star', x, y, width: size, height: size }).node;
    // Each star twinkles at its own time.
    swing(star, 1.2, { opacity: 90 }, { opacity: 255 }, Math.abs(x) % 2.4);
  }
  const sun = picture(air, 'field/sun', { name: 'sun', x: 150, y: -66 }).node;
  swing(sun, 6, { angle: 15 }, { angle: -15 });
  white.push(sun);
  for (const [name, x, y, speed] of CLOUDS) picture(air, name, { name: 'cloud', x, y }).node.add(Drift, { speed });
  return parts;
}

/** A plank on the fence, through which the news run. */
export function marquee(land: Node): ScrollMsg {
  const plank = picture(land, 'field/plank', { name: 'news', y: HORIZON - 34, width: 420, active: false }).node;
  const window = plank.addChild(new Node({ name: 'window', y: 3, width: 392, height: 44 }));
  window.add(Mask);
  return window.add(ScrollMsg, { label: text(window, '', texts.note, { anchorX: 0 }), speed: 90 });
}
