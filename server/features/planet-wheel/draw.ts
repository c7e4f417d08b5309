import type { RollerCfg } from '#schema/planet-wheel';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Ground } from '../../services/ground';

const cells = lazy(() => readTable<RollerCfg>('data/gd_roller_data'));

/** How often each player has turned the wheel, and the id of the cell that a test wants next. */
const turnsOf = ({ store }: Ground) => store.table<{ count: number; next?: number }>('wheelTurns');

/** For tests: a player's next turn ends on this cell. */
export function rigWheel(ground: Ground, uid: string, next: number): void {
  turnsOf(ground).update(uid, (turns) => ({ count: turns?.count ?? 0, next }));
}

/** Draws by the bet's weights. */
export function drawCell(ground: Ground, uid: string, bet: number): RollerCfg {
  const { count = 0, next } = turnsOf(ground).get(uid) ?? {};
  turnsOf(ground).set(uid, { count: count + 1 });
  const lots = cells().flatMap((cell) => Array<RollerCfg>(cell[`weight${bet > 1 ? bet : ''}`]!).fill(cell));
  return cells().find(({ id }) => id === next) ?? new Dice('wheel', uid, count, ground.clock.now).pick(lots);
}
