import { EPlanetFurnitureType } from './generated/planet-furniture';

const { Table, Ornaments, Floor } = EPlanetFurnitureType;

/** Where a guild's furniture can stand, and what a new guild has there. A table's position has the table's number. */
export const furniturePositions = [
  { id: 1, type: Table, plain: 10001 },
  { id: 2, type: Table, plain: 10001 },
  { id: 3, type: Table, plain: 10001 },
  { id: 4, type: Table, plain: 10001 },
  { id: 5, type: Ornaments, plain: 20005 },
  { id: 6, type: Ornaments, plain: 0 },
  { id: 7, type: Floor, plain: 30001 },
] as const;
