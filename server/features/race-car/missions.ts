import { ERaceCarMissionType, RaceCarMission } from '#messages/race-car';
import type { RaceCarMissionCfg } from '#schema/race-car';
import { SECOND } from '#schema/times';
import { dayOf } from '../../frame/days';
import { lazy } from '../../frame/lazy';
import type { Table } from '../../frame/store';
import { readTable } from '../../frame/tables';
import type { Run } from '../../services/calendar/run';
import type { EndedGame, GameKind } from '../../services/game-ended';
import type { Services } from '../../services/services';

const { ERaceCarDefaultGame, ERaceCarWorldGame, ERaceCarZandor, ERaceCarFennix, ERaceCarStackCard } =
  ERaceCarMissionType;

const best = (game: EndedGame): number => game.best;
const won = (game: EndedGame): number => Number(game.won);

/** The mission that a kind of game counts for, and how far a game brings it. */
const counted: Partial<Record<GameKind, [ERaceCarMissionType, (game: EndedGame) => number]>> = {
  daily: [ERaceCarDefaultGame, best],
  world: [ERaceCarWorldGame, best],
  worldHelp: [ERaceCarWorldGame, best],
  zandor: [ERaceCarZandor, won],
  fennix: [ERaceCarFennix, best],
  stackCard: [ERaceCarStackCard, won],
};

/** By the id of a mission: how far the player has come, and the fuel that they have had for it. */
type Sheet = Record<number, { progress: number; paid: number }>;

/** What the games of this race's days have earned, and what of it was paid. */
export class Missions {
  private readonly sheets: Table<Sheet>;
  private readonly rows = lazy(() => readTable<RaceCarMissionCfg>('data/gd_racecar_mission_data'));

  constructor(private readonly services: Services) {
    this.sheets = services.store.table('race-car/missions');
  }

  /** All who have played for fuel. */
  get players(): string[] {
    return [...this.sheets.entries()].map(([uid]) => uid);
  }

  count(game: EndedGame, run: Run): void {
    const [type, measure] = counted[game.kind] ?? [];
    const row = this.ofToday(run).find((each) => each.type === type);
    if (!row || !measure) return;
    this.sheets.update(game.uid, (sheet = {}) => {
      const { progress = 0, paid = 0 } = sheet[row.id] ?? {};
      return { ...sheet, [row.id]: { progress: Math.max(progress, measure(game)), paid } };
    });
  }

  list(uid: string, run: Run): RaceCarMission[] {
    const sheet = this.sheets.get(uid) ?? {};
    return this.ofToday(run).map((row) => {
      const { progress = 0, paid = 0 } = sheet[row.id] ?? {};
      const maxGasoline = this.fuelFor(row, Number.POSITIVE_INFINITY);
      return new RaceCarMission({ missionId: row.id, progress, currGasoline: paid, maxGasoline });
    });
  }

  /** Books as paid what is reached in one kind of mission, or in all, on whatever day. Gives that fuel. */
  take(uid: string, type?: number): number {
    const sheet = this.sheets.get(uid) ?? {};
    let fuel = 0;
    for (const row of this.rows()) {
      const entry = sheet[row.id];
      if (!entry || (type !== undefined && row.type !== type)) continue;
      const earned = this.fuelFor(row, entry.progress);
      fuel += earned - entry.paid;
      entry.paid = earned;
    }
    if (fuel > 0) this.sheets.set(uid, sheet);
    return fuel;
  }

  clear(): void {
    this.sheets.clear();
  }

  private ofToday(run: Run): RaceCarMissionCfg[] {
    const day = this.services.clock.dayNumber - dayOf(run.opens * SECOND) + 1;
    return this.rows().filter(({ missionIndex }) => missionIndex === day);
  }

  private fuelFor({ param, dropId }: RaceCarMissionCfg, progress: number): number {
    const gifts = dropId.flatMap((drop, step) => (progress >= param[step]! ? this.services.wallet.drop(drop) : []));
    return gifts.reduce((sum, { count = 1 }) => sum + count, 0);
  }
}
