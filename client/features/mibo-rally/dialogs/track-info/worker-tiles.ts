/*
 * Lays out one tile per worker, passes on taps by index and tints each tile by where the worker
 * is. `build` clones the template and arranges the tiles, and it also moves the dialog's buttons
 * to fit the height of the area. `show` then repaints the same tiles, so it needs a post for each
 * tile, in tile order.
 */
import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/button/ui-button';
import { colours } from '#ui/theme';
import { playNormalScaleAni } from './swell';
import { Post } from './track-preview';

const COLUMNS = 8;
const STEP = 90;
const FIRST_COLUMN = -209;
const oneRow = { rows: [-67.5], height: 142, buttonsY: -364 };
const twoRows = { rows: [-50, -121], height: 195, buttonsY: -406.6 };

/** Workers who are busy show as shadows on their tiles. */
const workingInCurTrackColor = { tint: 0x000000, opacity: 100 };
const workingInOtherTrackColor = { tint: 0x949494, opacity: 148 };
const looks = {
  [Post.Here]: workingInCurTrackColor,
  [Post.Free]: { tint: colours.white, opacity: 255 },
  [Post.Elsewhere]: workingInOtherTrackColor,
};

/** A tile for each of the player's workers. The node is the area of the tiles, and hangs from its upper edge. */
export class WorkerTiles extends Component {
  workerNode!: Node;
  btnsContainerNode!: Node;
  workerNodeArray: Node[] = [];

  build(count: number, onTap: (index: number) => void): void {
    // Old tiles go first, so a second `build` doesn't double them.
    for (const tile of this.workerNodeArray) tile.destroy();
    this.workerNode.active = false;
    this.workerNodeArray = Array.from({ length: count }, (_, index) => {
      const tile = this.workerNode.parent!.addChild(this.workerNode.clone());
      tile.set({ name: `worker${index}`, active: true });
      tile.add(UiButton).onClick(() => onTap(index), 0.05 * SECOND);
      return tile;
    });
    this.adjustWorkersScaleAndBtnsPos();
  }

  show(posts: readonly Post[]): void {
    for (const [index, tile] of this.workerNodeArray.entries()) {
      const post = posts[index]!;
      tile.find('pic')!.set(looks[post]);
      const tip = tile.find('working-tip')!;
      // The test comes before `active` is set, so only a tile that turns to `Here` swells. Factor
      // 2 takes the tip to a scale of 3 and back to 1.
      if (post === Post.Here && !tip.active) playNormalScaleAni(tip, 2);
      tip.active = post === Post.Here;
    }
  }

  private adjustWorkersScaleAndBtnsPos(): void {
    const { length } = this.workerNodeArray;
    // Up to 5 tiles keep full size, 6 get 0.9, 7 get 0.8, and from 8 on it stays at 0.7.
    const scale = Math.min(1, Math.max(0.7, 1 - 0.1 * (length - 5)));
    const step = STEP * scale;
    const { rows, height, buttonsY } = length > COLUMNS ? twoRows : oneRow;
    const centred = (-(Math.min(length, COLUMNS) - 1) / 2) * step;
    const left = length > COLUMNS ? FIRST_COLUMN : centred;
    // Ten tiles have a step of 63, so `centred` is -220.5 and `left` is -209; shifting the parent
    // by -11.5 makes up the difference. With a single row both are equal and the shift is 0.
    this.workerNode.parent!.x = centred - left;
    for (const [index, tile] of this.workerNodeArray.entries()) {
      tile.set({ scale, x: left + (index % COLUMNS) * step, y: rows[Number(index >= COLUMNS)] });
      tile.get(UiButton)!.tagetScale = scale;
    }
    this.node.height = height;
    this.btnsContainerNode.y = buttonsY;
  }
}
