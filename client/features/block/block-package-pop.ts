import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import type { Label, Node, Particles } from '#engine';
import { ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import { popIn } from '#ui/motion';
import type { BlockPackageData } from '#ui/reward/dialog-data';
import { GiftDialog } from '#ui/reward/gift-dialog';
import { Block } from './block.api';
import { flightOf } from './owned-blocks';

/** One block of the package. */
export interface Tile {
  node: Node;
  item: ItemIcon;
  sparks: Particles;
}

/** Columns and size, by the number of blocks. More than six stand in rows of four. */
const shapes: Record<number, [columns: number, scale: number]> = {
  1: [1, 1],
  2: [2, 0.8],
  3: [3, 0.7],
  4: [2, 0.8],
  5: [3, 0.7],
  6: [3, 0.7],
};

const PITCH = { x: 216, y: 240 };
const TILT = 3;
/** The room between the sign and the button. */
const ROOM = { width: 690, height: 580 };

/** More than 16 blocks wouldn't fit in rows of four. */
function shapeOf(count: number): [columns: number, scale: number] {
  if (count <= 16) return shapes[count] ?? [4, 0.6];
  const columns = Math.ceil(Math.sqrt(count * 1.3));
  return [columns, Math.min(ROOM.width / (columns * PITCH.x), ROOM.height / (Math.ceil(count / columns) * PITCH.y))];
}

/** Shows blocks that the player got, all at once. */
export class BlockPackagePop extends GiftDialog<BlockPackageData> {
  titleLabel!: Label;
  nameLabel!: Label;
  tiles!: Node;
  /** Adds one more tile. */
  makeTile!: (parent: Node) => Tile;

  private cb: (() => void) | undefined;

  override init({ list, originList = [], noFly = false, isPreview = false, cb }: BlockPackageData): void {
    this.titleLabel.node.active = isPreview;
    this.celebrate();
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    this.lay(list, originList);
    this.nameThem(list, originList);
    this.offerConfirm(isPreview ? 0.5 : 1);
    if (isPreview) return;
    if (noFly) {
      this.cb = cb;
      use(Block)?.addBlock(list);
    } else void handOverAfterFlight(list, this.independentQueue, cb);
  }

  /** Calls `cb` first, so that a dialog which `cb` queues can come before those that wait. */
  override close(): void {
    this.cb?.();
    super.close();
  }

  /** A block that replaces one of the `originals` shows that one first, and then turns into itself. */
  private lay(list: readonly number[], originals: readonly number[]): void {
    this.tiles.destroyChildren();
    const [columns, scale] = shapeOf(list.length);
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

  /** The sign names the theme of the first block. Four originals of different themes have no sign. */
  private nameThem(list: readonly number[], originals: readonly number[]): void {
    const [first = '', second] = (originals.length > 0 ? originals : list).map(
      (id) => use(Block)?.getOnceBlockCfg(id)?.topicName,
    );
    this.nameLabel.text = first;
    this.nameLabel.node.parent!.active = first !== '' && (originals.length !== 4 || first === second);
  }
}

/** Gives the player the blocks when their flight is over, also if it couldn't be shown. */
async function handOverAfterFlight(list: readonly number[], queue: string, cb?: () => void): Promise<void> {
  await openDialog(ResConfig.flyItemPop, flightOf(list), { inTurn: true, queue, isSequel: true }).closed;
  use(Block)?.addBlock(list);
  cb?.();
}

const show = ({ item }: Tile, id: number): void => item.init({ id, type: ItemType.block, details: true });
