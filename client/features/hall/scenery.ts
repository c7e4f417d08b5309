import { Align, Component, Node, stage } from '#engine';
import { backdrop, picture } from '#ui/kit';
import { swing } from '#ui/motion';

/** Clouds by picture, place and units a second. */
const CLOUDS = [
  ['hall/cloud-large', -240, 430, 7],
  ['hall/cloud-small', 180, 330, 11],
  ['hall/cloud-small', -60, 610, 5],
  ['hall/cloud-large', 330, 700, 8],
] as const;

/** What grows around the start button, where no mibo comes, seen from the middle of the lower edge. */
const PLANTS = [
  ['grass', -332, 318],
  ['daisy', -276, 300],
  ['mushroom', 314, 296],
  ['grass', 254, 280],
  ['sprout', -304, 197],
  ['grass', -250, 77],
  ['flower', -196, 67],
  ['stone', 292, 181],
  ['daisy', 226, 63],
  ['grass', 282, 49],
] as const;

/** Moves its node slowly across the sky, again and again. */
class Drift extends Component {
  speed = 0;

  protected override onUpdate(seconds: number): void {
    const { node } = this;
    const edge = (stage.visible.width + node.width) / 2;
    node.x += this.speed * seconds;
    if (node.x > edge) node.x = -edge;
  }
}

/** The land around the hall, which is never quite still. */
export function scenery(parent: Node): Node {
  const land = backdrop(parent, 'mint', 237);
  // Each at a time of its own.
  const stars = land.children.filter(({ name }) => name === 'star');
  for (const star of stars) swing(star, 1.2, { opacity: 90 }, { opacity: 255 }, Math.abs(star.x) % 2.4);
  const horizon = land.find('planet')!.siblingIndex;
  for (const [name, x, y, speed] of CLOUDS) {
    const cloud = picture(new Node(), name, { name: 'cloud', x, y }).node;
    cloud.add(Drift, { speed });
    land.addChild(cloud, horizon);
  }
  const bed = land.addChild(new Node('bed'));
  bed.add(Align, { to: 'screen', bottom: 0 });
  for (const [name, x, y] of PLANTS) {
    const plant = picture(bed, `hall/${name}`, { name: 'plant', x, y, anchorY: 0 }).node;
    swing(plant, 1.6, { angle: 4 }, { angle: -4 }, Math.abs(x) % 1.6);
  }
  return land;
}
