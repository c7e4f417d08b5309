import type { Frame } from '../../frame/frame';

/** A game that isn't left to chance. Players sit in the order in which they came, from East on. */
interface Rigging {
  wall: number[];
  /** The position that draws first. */
  first: number;
}

const riggings = ({ store }: Pick<Frame, 'store'>) => store.table<Rigging>('mahjongRigging');

/** For tests: says how the next game is dealt. */
export function rigMahjong(server: Pick<Frame, 'store'>, wall: number[], first = 0): void {
  riggings(server).set('next', { wall, first });
}

export function takeRigging(server: Pick<Frame, 'store'>): Rigging | undefined {
  const rigging = riggings(server).get('next');
  riggings(server).delete('next');
  return rigging;
}
