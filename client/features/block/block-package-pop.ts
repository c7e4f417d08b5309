import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import type { Label, Node, Particles } from '#engine';
import { ItemType } from '#schema/items';
import type { ItemIcon } from '#ui/item/item-icon';
import { popIn } from '#ui/motion';
import type { BlockPackageData } from '#ui/reward/dialog-data';
import { GiftDialog } from '#ui/reward/gift-dialog';
import { Block } from './block.api';

/** One block of the package. */
export interface Tile {
  node: Node;
  item: ItemIcon;
  sparks: Particles;
}

/** How many stand side by side, and how large they are, by how many there are. More stand in fours. */
const shapes: Record<number, [columns: number, scale: number]> = {
  1: [1, 1],
  2: [2, 0.8],
  3: [3, 0.7],
  4: [2, 0.8],
  5: [3, 0.7],
  6: [3, 0.7],
};
const many: [number, number] = [4, 0.6];

const PITCH = { x: 216, y: 240 };
const TILT = 3;

/** Shows blocks that the player got, all at once. */
export class BlockPackagePop extends GiftDialog<BlockPackageData> {
  nameLabel!: Label;
  tiles!: Node;
  /** Adds one more tile. */
  makeTile!: (parent: Node) => Tile;

  private cb: (() => void) | undefined;

  override init({ list, originList = [], cb }: BlockPackageData): void {
    this.cb = cb;
    this.celebrate();
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    this.lay(list, originList);
    this.nameThem(list, originList);
    use(Block)?.addBlock(list);
    this.offerConfirm(1);
  }

  /** What its call queues may still come before all that wait. */
  override close(): void {
    this.cb?.();
    super.close();
  }

  /** What isn't among the original ones is one of those first, and turns into itself. */
  private lay(list: readonly number[], originals: readonly number[]): void {
    this.tiles.destroyChildren();
    const [columns, scale] = shapes[list.length] ?? many;
    const rows = Math.ceil(list.length / columns);
    const replaced = originals.filter((id) => !list.includes(id));
    for (const [index, id] of list.entries()) {
      const [row, column] = [Math.floor(index / columns), index % columns];
      const tile = this.makeTile(this.tiles);
      tile.node.setPosition((column - (columns - 1) / 2) * PITCH.x, ((rows - 1) / 2 - row) * PITCH.y);
      tile.node.angle = (row + column) % 2 === 0 ? 0 - TILT : TILT;
      const first = originals.length > 0 && !originals.includes(id) ? replaced.shift() : undefined;
      show(tile, first ?? id);
      if (first) this.scheduleOnce(() => this.turn(tile, id), 1);
    }
    this.tiles.parent!.scale = scale;
    popIn(this.tiles, { seconds: 0.2 });
  }

  private turn(tile: Tile, id: number): void {
    tile.sparks.restart();
    show(tile, id);
  }

  /** The sign has the theme of the first one. Four originals of several themes have none in common, and no sign. */
  private nameThem(list: readonly number[], originals: readonly number[]): void {
    const [first = '', second] = (originals.length > 0 ? originals : list).map(
      (id) => use(Block)?.getOnceBlockCfg(id)?.topicName,
    );
    this.nameLabel.text = first;
    this.nameLabel.node.parent!.active = first !== '' && (originals.length !== 4 || first === second);
  }
}

const show = ({ item }: Tile, id: number): void => item.init({ id, type: ItemType.block, details: true });
