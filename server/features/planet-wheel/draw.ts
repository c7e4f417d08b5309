import type { RollerCfg } from '#schema/planet-wheel';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Services } from '../../services/services';

const cells = lazy(() => readTable<RollerCfg>('data/gd_roller_data'));

/** How often each player has turned the wheel, and the id of the cell that a test wants next. */
const turnsOf = ({ store }: Services) => store.table<{ count: number; next?: number }>('wheelTurns');

/** For tests: a player's next turn ends on this cell. */
export function rigWheel(services: Services, uid: string, next: number): void {
  turnsOf(services).update(uid, (turns) => ({ count: turns?.count ?? 0, next }));
}

/** Draws by the bet's weights. */
export function drawCell(services: Services, uid: string, bet: number): RollerCfg {
  const { count = 0, next } = turnsOf(services).get(uid) ?? {};
  turnsOf(services).set(uid, { count: count + 1 });
  const lots = cells().flatMap((cell) => Array<RollerCfg>(cell[`weight${bet > 1 ? bet : ''}`]!).fill(cell));
  return cells().find(({ id }) => id === next) ?? new Dice('wheel', uid, count, services.clock.now).pick(lots);
}
