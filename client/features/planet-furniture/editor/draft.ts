import { EPlanetFurnitureType, PlanetDressUpPos, PlanetFurniture } from '#messages/planet-furniture';

const { Table, Ornaments, Floor } = EPlanetFurnitureType;

/** The kinds of furniture, in the order of the editor's tabs and red dots. */
export const kinds = [
  { type: Table, name: '桌子', dot: 'table', isRemovable: false },
  { type: Ornaments, name: '摆件', dot: 'ornaments', isRemovable: true },
  { type: Floor, name: '地板', dot: 'floor', isRemovable: false },
] as const;

/** The lobby with the editor's changes so far, in a copy of what the guild has saved. */
export class Draft {
  private readonly positions: PlanetDressUpPos[];
  private readonly changed = new Set<PlanetDressUpPos>();

  constructor(saved: readonly PlanetDressUpPos[]) {
    this.positions = saved.map(
      ({ id, type, furniture }) =>
        new PlanetDressUpPos({ id, type, furniture: { id: furniture?.id, type: furniture?.type } }),
    );
  }

  /** Each changed position once, in the order of their first change. Those that were changed back are included. */
  get changes(): PlanetDressUpPos[] {
    return [...this.changed];
  }

  at(id: number): PlanetDressUpPos | undefined {
    return this.positions.find((position) => position.id === id);
  }

  put(position: PlanetDressUpPos, { id, type }: PlanetFurniture): void {
    position.furniture = new PlanetFurniture({ id, type });
    this.changed.add(position);
  }
}
