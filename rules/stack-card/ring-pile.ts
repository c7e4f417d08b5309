import type { Layers } from './levels';
import { areNeighbours, type Ring, type RingPlace } from './ring';

/** Rings at this depth and deeper needn't be told apart. */
const DEEP = 3;

/** The rings in the pool, and how they cover one another. */
export class RingPile {
  /** The lowest layer first. */
  protected levelData: Ring[][] = [];
  protected readonly idMap = new Map<string, Ring>();
  /** For each ring all that lay on it at the start. */
  private readonly covers = new Map<string, Ring[]>();

  getCard(id: string): Ring | undefined {
    return this.idMap.get(id);
  }

  getIdCardCfg(id: string): Ring | undefined {
    return this.getCard(id);
  }

  getMapList(): readonly (readonly Ring[])[] {
    return this.levelData;
  }

  getAllCardList(): Ring[] {
    return this.levelData.flat();
  }

  /** The highest layer first. Rings get their colours in the order of a scan, so that order matters. */
  topDown(): Ring[] {
    return [...this.levelData].reverse().flat();
  }

  getCardRemainingCount(): number {
    return this.idMap.size;
  }

  checkIsShow(layerNum: number, rolNum: number, rowNum: number): boolean {
    return this.above({ layerNum, rolNum, rowNum }).length === 0;
  }

  checkIdIsShow(id: string): boolean {
    return this.idMap.has(id) && this.lyingOn(id).length === 0;
  }

  /** How deep a place lies: 0 is free, and 1 lies under free rings only. */
  checkSuperposition(layerNum: number, rolNum: number, rowNum: number): number {
    return this.checkSuperpositionLayer(this.above({ layerNum, rolNum, rowNum }));
  }

  protected depthOf({ cardId }: Ring): number {
    return this.checkSuperpositionLayer(this.lyingOn(cardId));
  }

  protected lay(layers: Layers<Ring>): void {
    this.levelData = Object.values(layers).map((rings) => [...rings]);
    this.idMap.clear();
    this.covers.clear();
    for (const ring of this.getAllCardList()) {
      this.idMap.set(ring.cardId, ring);
      this.covers.set(ring.cardId, this.above(ring));
    }
  }

  protected lift(ring: Ring): void {
    const layer = this.levelData[ring.layerNum - 1]!;
    layer.splice(layer.indexOf(ring), 1);
    this.idMap.delete(ring.cardId);
  }

  protected putBack(ring: Ring): void {
    this.levelData[ring.layerNum - 1]!.push(ring);
    this.idMap.set(ring.cardId, ring);
  }

  private above(place: RingPlace): Ring[] {
    return this.levelData.slice(place.layerNum).flatMap((layer) => layer.filter((ring) => areNeighbours(ring, place)));
  }

  private lyingOn(id: string): Ring[] {
    return this.covers.get(id)?.filter(({ cardId }) => this.idMap.has(cardId)) ?? [];
  }

  /** The depth of a ring under these covers, which must be sorted by layer. */
  private checkSuperpositionLayer(covers: readonly Ring[]): number {
    if (covers.length === 0) return 0;
    const firsts = covers.filter((ring, at) => ring.layerNum !== covers[at - 1]?.layerNum);
    if (firsts.length >= DEEP) return firsts.length;
    let depth = 1;
    for (const { layerNum } of firsts) {
      let deepest = 0;
      for (const ring of covers)
        if (ring.layerNum === layerNum && deepest < DEEP) deepest = Math.max(deepest, this.depthOf(ring));
      depth += deepest;
    }
    return depth;
  }
}
