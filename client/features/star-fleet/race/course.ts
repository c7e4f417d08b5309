import { assets, Component, Node, Particles } from '#engine';
import { colours } from '#ui/theme';
import { StarFleetBaseConfig as config, StarFleetSegType } from './base-config';
import { FOLDER, part } from './parts';

/** The race is laid out for the tallest phones, and made smaller on others. */
export const HEIGHT = 1624;
/** The background repeats after this distance. */
export const PERIOD = 1200;
const MARK_GAP = 1000;

/** The glowing lanes, with the marks across them and the start line. */
export class StarFleetCourse extends Component {
  readyLineNode!: Node;
  /** The light on the player's lane. */
  bgNode!: Node;
  trackLineContainer!: Node;
  endLineContainer!: Node;

  initEndLinePos(segType: StarFleetSegType, screenWidth: number): void {
    const { centerY, trackHeight, trackCount } = config.displayConf[segType];
    const length = config.trackLineLength;
    const middle = centerY - (segType === StarFleetSegType.Legend ? trackHeight / 2 : 0);
    const height = trackHeight * trackCount;
    const along = { x: -screenWidth, anchorX: 0, width: 2 * length };
    this.bgNode.set({ ...along, y: centerY, height: trackHeight });
    for (let x = MARK_GAP; x < screenWidth + length + MARK_GAP; x += MARK_GAP)
      part(this.endLineContainer, 'lane', {
        x,
        y: middle,
        width: height,
        angle: 90,
        opacity: x === length ? 255 : 110,
      });
    for (let line = 0; line <= trackCount; line++)
      part(this.trackLineContainer, 'lane', { ...along, y: middle + (line - trackCount / 2) * trackHeight });
    this.readyLineNode.y = middle;
  }
}

export function course(parent: Node): StarFleetCourse {
  const node = parent.addChild(new Node('course'));
  const bgNode = part(node, 'own-lane');
  const endLineContainer = node.addChild(new Node('marks'));
  const trackLineContainer = node.addChild(new Node('lanes'));
  const readyLineNode = node.addChild(new Node({ name: 'ready-line', active: false }));
  for (const y of [-420, -210, 0, 210, 420]) part(readyLineNode, 'ready-line', { x: 40, y });
  return node.add(StarFleetCourse, { bgNode, endLineContainer, trackLineContainer, readyLineNode });
}

/** Each star is there twice, a `PERIOD` apart, so that the screen is full wherever the layer stands. */
function stars(parent: Node, size: number, count: number): Node {
  const node = parent.addChild(new Node('stars'));
  for (let index = 0; index < count; index++) {
    const x = ((index * 0.7549 + size) % 1) * PERIOD;
    const y = (((index * 0.5698 + size * 3) % 1) - 0.5) * HEIGHT;
    const look = { y, scale: size * (0.7 + (index % 3) * 0.25), tint: index % 4 ? colours.white : colours.sun };
    for (const shift of [-PERIOD, 0]) part(node, 'twinkle', { ...look, x: x + shift, opacity: 190 });
  }
  return node;
}

/** Where each planet begins, the nearest first. */
const PLANETS = [
  [300, 530],
  [-270, -590],
  [-330, 330],
  [250, -300],
  [120, 680],
] as const;

/** Draws space behind the track. Returns the layers that drift by, the nearest first. */
export function space(parent: Node): Node[] {
  part(parent, 'sky', { width: 2400, height: HEIGHT + 700 });
  const [far, near] = [stars(parent, 0.35, 44), stars(parent, 0.8, 14)];
  const planets = PLANETS.map(([x, y], index) => part(parent, `planet-${index}`, { x, y, tint: 0xd6cdee }));
  return [near, ...planets, far];
}

/** Lines that rush by once after each `restart`. */
export function speedLines(parent: Node): Particles {
  const node = parent.addChild(
    new Node({ name: 'speed-lines', x: 620, y: 80, width: 10, height: 1300, active: false }),
  );
  return node.add(Particles, {
    picture: assets.picture(`${FOLDER}/streak`),
    count: 44,
    duration: 1.8,
    life: 0.55,
    direction: 180,
    speed: [2000, 2800],
    startSize: [140, 300],
    endSize: [140, 300],
    startOpacity: 170,
    endOpacity: 110,
  });
}
