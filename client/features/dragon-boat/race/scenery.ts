import { rnd } from '#core/random';
import {
  Animator,
  assets,
  type Clip,
  Component,
  type Face,
  Node,
  type NodeFields,
  type Picture,
  Sprite,
  stage,
  View,
} from '#engine';
import { picture } from '#ui/kit';
import { DragonBoatBaseConfig } from '../room/base-config';

/** What is lower on the screen is drawn in front. */
export const orderAt = (y: number): number => stage.visible.height / 2 - y;

/** One picture again and again, from the node's left edge to beyond its right one. */
class Strip extends View {
  picture!: Picture;

  draw(face: Face): void {
    const { texture, width, height } = this.picture;
    // The pictures overlap, or seams would show.
    for (let x = 0; x < this.node.width; x += width) face.add(texture, x, -height / 2, width + 1, height);
  }
}

/** Water, or road, that begins at the node's x. */
export function strip(parent: Node, name: string, fields: NodeFields): Node {
  const image = assets.picture(`dragon-boat/${name}`);
  const node = parent.addChild(new Node({ name, anchorX: 0, width: 3000, height: image.height, ...fields }));
  return node.add(Strip, { picture: image }).node;
}

/** The strips of water that drift on the track, and the crowd in front. They grow as the track moves. */
export class DragonBoatRaceWave extends Component {
  boatContainerNode!: Node;
  wavesArray: Node[] = [];
  crowd!: Node;
  private canMoving = true;

  initWave(): void {
    for (const wave of this.wavesArray) wave.zIndex = orderAt(wave.y) - (wave.height - 82);
  }

  stopMoving(): void {
    this.canMoving = false;
  }

  protected override onLateUpdate(seconds: number): void {
    const { wavesArray: waves, crowd, boatContainerNode: track } = this;
    if (!this.canMoving) return;
    for (const wave of waves) wave.x -= DragonBoatBaseConfig.waveAutoMoveSpeed * seconds;
    // A skip moves the camera so far that one more piece may not be enough.
    for (const each of [...waves, crowd]) while (each.x + each.width + track.x < 1000) each.width += 1000;
  }
}

const FLOAT_Y = -550;
const bob: Clip = {
  seconds: 2.4,
  loop: true,
  nodes: {
    pic: {
      y: [
        [0, 0],
        [1.2, 8, 'sineInOut'],
        [2.4, 0, 'sineInOut'],
      ],
      angle: [
        [0, -3],
        [1.2, 3, 'sineInOut'],
        [2.4, -3, 'sineInOut'],
      ],
    },
  },
};

/** Sets up to two things afloat somewhere along the course. Its node lies on the track. */
export class DragonBoatRaceFloatManager extends Component {
  floatItemSFArr: Picture[] = [];

  init(courseLength: number): void {
    this.node.zIndex = orderAt(FLOAT_Y);
    let x = -this.node.x;
    for (let left = Math.round(Math.random() * DragonBoatBaseConfig.floatItemsAmount); left > 0; left--) {
      const next = x + stage.visible.width * (1 + 3 * Math.random());
      if (next > courseLength - 750) continue;
      x = next;
      const float = this.node.addChild(new Node({ name: 'float', x, y: FLOAT_Y }));
      float
        .addChild(new Node('pic'))
        .add(Sprite, { picture: this.floatItemSFArr[rnd(0, this.floatItemSFArr.length - 1)]! });
      const motion = float.add(Animator, { clips: { bob } });
      this.scheduleOnce(() => motion.play(), Math.random());
    }
  }
}

export const HORIZON = 372;

/** The sunset above a ground. Gives the far layers, the farthest first. */
export function sunset(parent: Node, ground: string): Node[] {
  const part = (name: string, fields: NodeFields) => picture(parent, `dragon-boat/${name}`, fields).node;
  part('sky', { width: 2400, height: 520, y: HORIZON - 6, anchorY: 0 });
  part('cloud', { x: -230, y: 720 });
  part('cloud', { x: 280, y: 640, scale: 0.7 });
  part('sun', { x: 200, y: HORIZON + 110 });
  const layers = [0, 1, 2].map((depth) => {
    const layer = parent.addChild(new Node({ name: 'mountain', y: HORIZON - 2 }));
    for (const x of [-1000, 0, 1000]) picture(layer, `dragon-boat/far-${depth}`, { x, width: 1001, anchorY: 0 });
    return layer;
  });
  part(ground, { width: 2400, height: 1280, y: HORIZON, anchorY: 1 });
  return layers;
}
