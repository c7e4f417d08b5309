import { type Node, NodePool, type Point, stopTweens, tween } from '#engine';
import type { WorldNodeData } from '#messages/world';
import { CalcItemKey, cellPosition, type TileCoord } from '../cells';
import { MiboMoveItemBg } from '../ground/mibo-move-item-bg';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';
import { MiboMoveItem } from '../tile/mibo-move-item';

export interface Tile {
  key: string;
  ground: MiboMoveItemBg;
  content: MiboMoveItem;
}

/** The tiles that are on the map, in the order in which they came, and those that wait to be used again. */
export class HeldTiles {
  readonly _bgPool: NodePool;
  readonly _itemPool: NodePool;
  private readonly held = new Map<string, Tile>();
  /** No longer held, but still shrinking. */
  private readonly leaving = new Set<Tile>();

  constructor(private readonly map: MiboMoveSceneMgr) {
    this._bgPool = new NodePool(() => map.bgPf(), map);
    this._itemPool = new NodePool(() => map.itemPf(), map);
  }

  get all(): Tile[] {
    return [...this.held.values()];
  }

  at(coord?: TileCoord | null): Tile | undefined {
    return coord ? this.held.get(CalcItemKey(coord)) : undefined;
  }

  /** Adds a tile, which pops in. `landform` replaces the landform of its area, unless it is 0. */
  add(mapNode: WorldNodeData, selfUid: string, landform: number): Tile {
    const { bgLayer, itemLayer, _bgSize: size } = this.map;
    const key = CalcItemKey(mapNode.nodeCoord!);
    const ground = this._bgPool.get().get(MiboMoveItemBg)!;
    ground.node.set({ ...cellPosition(mapNode.nodeCoord!, size), name: `bg_${key}` });
    ground.init(size, mapNode, bgLayer, landform);
    ground.meantAt = (point) => this.nearestClearing(point);
    const content = this._itemPool.get().get(MiboMoveItem)!;
    content.node.set({ ...ground.getBlockPos(), name: `item_${key}` });
    itemLayer.addChild(content.node);
    content.setMapData(mapNode, ground, selfUid);
    for (const node of [ground.itemBg, content.node]) {
      node.scale = 0;
      tween(node).to(0.2, { scale: 1 }, { easing: 'quadIn' }).start();
    }
    const tile = { key, ground, content };
    this.held.set(key, tile);
    return tile;
  }

  /** Draws tiles that are lower on the screen over those above them. */
  calcItemZIndex(): void {
    const tiles = this.all.sort((one, other) => other.content.node.y - one.content.node.y);
    for (const [index, { content, ground }] of tiles.entries()) {
      content.node.zIndex = index;
      // Clearings stay between the fields (0) and the guide lines (2).
      ground.itemBg.zIndex = 1 + index / tiles.length;
    }
  }

  /** Removes all tiles but the nine around `middle`, and gives the removed ones. */
  cutAround(middle: TileCoord): Tile[] {
    const isFar = ({ ground: { coord } }: Tile) => Math.abs(coord.x - middle.x) > 1 || Math.abs(coord.y - middle.y) > 1;
    const far = this.all.filter(isFar);
    for (const tile of far) {
      const shrinking = (node: Node) => {
        stopTweens(node);
        return tween(node).to(0.1, { scale: 0 });
      };
      this.held.delete(tile.key);
      this.leaving.add(tile);
      shrinking(tile.ground.itemBg).start();
      shrinking(tile.content.node)
        .call(() => this.pool(tile))
        .start();
    }
    return far;
  }

  /** Destroys all tiles, and those that wait to be used again. */
  discard(): void {
    for (const tile of [...this.all, ...this.leaving]) if (tile.content.isValid) this.pool(tile);
    this.held.clear();
    this._bgPool.clear();
    this._itemPool.clear();
  }

  private nearestClearing(point: Point): MiboMoveItemBg | undefined {
    const away = ({ itemBg }: MiboMoveItemBg) => Math.hypot(itemBg.x - point.x, itemBg.y - point.y);
    return this.all
      .map(({ ground }) => ground)
      .filter((ground) => ground.itemBg.active && ground.checkTouched(point))
      .sort((one, other) => away(one) - away(other))[0];
  }

  private pool(tile: Tile): void {
    this.leaving.delete(tile);
    tile.content.clear();
    tile.ground.clear();
    this._bgPool.put(tile.ground.node);
    this._itemPool.put(tile.content.node);
  }
}
