import { use } from '#core/feature';
import { Log } from '#core/log';
import { Component, type Label, type Node } from '#engine';
import { ItemType } from '#schema/items';
import { showPicture } from '#ui/loaded-picture';
import { BlockKeeper } from '#ui/reward/keepers';
import { ItemDataManager } from './item-data-manager';

/** What an icon shows. */
export interface ItemIconData {
  /** The number of an item, a costume or a block. `type` says of which: by the table of items when left out. */
  id: number;
  type?: number;
  /** Written beside the picture unless it is 0. */
  count?: number;
  showBg?: boolean;
  /** Shows a large picture. After that all pictures of this icon are large. */
  details?: boolean;
  /** Runs whenever a picture has loaded. */
  loadedCb?: () => void;
}

/** The picture for all costumes but those of the three best players: players see the others only when worn. */
const ANY_COSTUME = 9999;
const told = [317, 318, 319];
const RANDOM_BLOCK = 1;

/** How large a block's tile is in the icon's box, and the picture on it. */
const TILE = { width: 120 / 135, face: 80 / 135, rise: 10 / 135 };

/** One thing that players can have: its picture, and how many. */
export class ItemIcon extends Component {
  bg: Node | null = null;
  /** The tile beneath a block. */
  blockBg!: Node;
  icon!: Node;
  countLabel!: Label;
  /** The size of the icon's box. */
  size!: number;
  details = false;

  protected loadedCb: (() => void) | undefined;

  init({ id, type, count = 0, showBg = false, details = false, loadedCb }: ItemIconData): void {
    if (this.bg) this.bg.active = showBg;
    this.details ||= details;
    this.loadedCb = loadedCb;
    this.show(id, type || this.typeOf(id), count);
  }

  setProp(id: number, count: number, table = 'PropItem'): void {
    const row = ItemDataManager.instance.getItemOnceCf(id);
    if (!row) Log.Error(`========非法${table}[${id}]，请检查Item表`);
    this.setCount(count);
    this.setIcon(row?.icon);
  }

  /** Block 0 is no block: it only takes the picture away. */
  setBlockIcon(id: number, count: number): void {
    const path = use(BlockKeeper)?.getBlockPath(id);
    if (!path) {
      if (id) Log.Error(`========非法Block[${id}]，请检查Block表`);
      this.releaseAsset();
      return;
    }
    this.setCount(count);
    this.lay(this.size * TILE.face, this.size * TILE.rise);
    this.blockBg.active = true;
    // Every theme has a tile of its own.
    void showPicture(this.blockBg, path.replace(/\d+$/, 'bg'));
    void this.load(this.icon, path, this.loadedCb);
  }

  setBlockRandom(icon: number, count: number): void {
    this.setCount(count);
    this.setIcon(icon);
  }

  setSkin(id: number): void {
    this.setCount(0);
    this.setIcon(told.includes(id) ? id : ANY_COSTUME);
  }

  setAdvanceSkin(id: number): void {
    this.setProp(id, 0, 'SkinItem');
  }

  /** Shows the picture of that number, or none. */
  setIcon(icon?: number): void {
    this.setIconByPath(icon ? `item/${this.details ? 'image-big' : 'image'}/${icon}` : '');
  }

  setIconByPath(path: string): void {
    this.lay(this.size, 0);
    this.blockBg.active = false;
    void this.load(this.icon, path, this.loadedCb);
  }

  /** Shows no picture, and waits for none. */
  releaseAsset(): void {
    void showPicture(this.icon, '');
  }

  /** The type of an item, for callers who name none. */
  protected typeOf(id: number): number {
    return ItemDataManager.instance.getItemOnceCf(id)?.itemType ?? ItemType.prop;
  }

  protected show(id: number, type: number, count: number): void {
    if (type === ItemType.block) this.setBlockIcon(id, count);
    else if (type === ItemType.skin) this.setSkin(id);
    else if (type === ItemType.blockRandom) this.setBlockRandom(RANDOM_BLOCK, count);
    else if (type === ItemType.advanceSkin) this.setAdvanceSkin(id);
    else this.setProp(id, count);
  }

  protected setCount(count: number): void {
    this.countLabel.text = count ? `x${count}` : '';
  }

  protected async load(node: Node, path: string, loaded?: () => void): Promise<void> {
    // While the new picture loads, the old one must not be taken for it.
    void showPicture(node, '');
    if (path && (await showPicture(node, path))) loaded?.();
  }

  private lay(size: number, y: number): void {
    this.icon.setSize(size, size);
    this.icon.y = y;
  }
}
