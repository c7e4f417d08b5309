import type { EPlanetFurnitureType } from '#messages/planet-furniture';
import type { EObtainType } from '#schema/furniture';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

interface Piece {
  furnitureId: number;
  type: EPlanetFurnitureType;
  obtainType: EObtainType;
}

const pieces = lazy(() => readTable<Piece>('data/gd_planet_furniture_data'));

export const pieceOf = (id: number): Piece | undefined => pieces().find(({ furnitureId }) => furnitureId === id);

/** The ids of the pieces that guilds get in this way, shuffled. The same seed gives the same order. */
export function piecesBy(way: EObtainType, seed: string): number[] {
  const dice = new Dice('furniture', way, seed);
  return pieces()
    .flatMap(({ furnitureId: id, obtainType }) => (obtainType === way ? { id, lot: dice.fraction() } : []))
    .sort((one, other) => one.lot - other.lot)
    .map(({ id }) => id);
}
