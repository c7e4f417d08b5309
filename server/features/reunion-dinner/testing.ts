/*
 * Writes a player's list of row numbers into the rigged table, in the order given, replacing any
 * list already there.
 */
import type { PreNewYearRewardType } from '#schema/dinner';
import type { GameServer } from '../../server';
import { prizeRows } from './prizes';

/** Says what a player's next draws win. */
export function rigDinner({ store }: GameServer, uid: string, ...types: PreNewYearRewardType[]): void {
  // A row without a type takes the wanted one by default, so it matches as well; the first match
  // counts, and no match gives -1.
  const rowOf = (wanted: number) => prizeRows().findIndex(({ type = wanted }) => type === wanted);
  store.table<number[]>('dinner/rigged').set(uid, types.map(rowOf));
}
