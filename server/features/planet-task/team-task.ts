import { PlanetGameType } from '#messages/planet-game';
import { dayOf, weekOf } from '../../frame/days';
import type { Table } from '../../frame/store';
import type { Services } from '../../services/services';

export const ROUNDS = 3;
export const GAMES = 20;
/** The guild's reward for a round. Members get the contribution, for each of their games in it. */
export const REWARD = { exp: 100, furnitureVoucher: 10, contribution: 2 };
export const [MAHJONG, FENNIX] = [4, 5];

/** One guild's task of one week. */
export interface Week {
  number: number;
  type: number;
  /** The player of each game that counted, in their order. */
  players: string[];
  /** Up to which round each member has seen the rewards. */
  settled: Record<string, number>;
}

export const roundOf = ({ players }: Week): number => Math.floor(players.length / GAMES);

/** The guilds' weekly tasks: three rounds of twenty games, whoever plays them. */
export class TeamTask {
  private readonly weeks: Table<Week>;

  constructor(private readonly services: Services) {
    this.weeks = services.store.table('guildWeeks');
  }

  /** A guild's task of this week. Every second week it is mahjong, if that is open. */
  of(id: string, time = this.services.clock.now): Week {
    const number = weekOf(dayOf(time));
    const kept = this.weeks.get(id);
    const isMahjong = number % 2 !== 0 && this.services.guilds.games.has(PlanetGameType.Mahjong);
    return kept?.number === number ? kept : { number, type: isMahjong ? MAHJONG : FENNIX, players: [], settled: {} };
  }

  /** Counts a member's game. A round that it completes pays at once, unless it `isHistory`. */
  count(id: string, uid: string, { time = this.services.clock.now, isHistory = false } = {}): void {
    const week = this.of(id, time);
    if (roundOf(week) === ROUNDS) return;
    week.players.push(uid);
    this.weeks.set(id, week);
    if (week.players.length % GAMES === 0 && !isHistory) this.pay(id, week.players.slice(-GAMES), time);
  }

  /** A member has seen the rewards of the rounds up to this one. */
  settle(id: string, uid: string, round: number): void {
    const week = this.of(id);
    week.settled[uid] = Math.max(week.settled[uid] ?? 0, round);
    this.weeks.set(id, week);
  }

  private pay(id: string, players: readonly string[], time: number): void {
    const { guilds } = this.services;
    for (const { uid } of guilds.get(id)!.members) {
      const games = players.filter((each) => each === uid).length;
      if (games > 0) guilds.addContribution(uid, games * REWARD.contribution, time);
    }
    guilds.addVouchers(id, REWARD.furnitureVoucher);
    guilds.addExperience(id, REWARD.exp);
  }
}
