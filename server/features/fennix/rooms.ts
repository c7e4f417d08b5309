import { PS2C_FennixMatch_RoomInfo_Ack as RoomInfo } from '#messages/planet-game';
import { HOUR } from '#schema/times';
import { dayOf, timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import { lackingBlocks } from '../../services/gifts';
import type { Services } from '../../services/services';

const PLACES = 5;
/** How long the last place waits for a second real player. */
const WAIT = HOUR;
const RESIDENT_SCORES = { least: 30, most: 90, improvements: 3 };
const PRIZE = lackingBlocks(2);

/** Somebody's best score in a room, and when it was reached, in ms. */
interface Standing {
  userId: string;
  maxScore: number;
  reachTime: number;
}

interface Room {
  openedAt: number;
  /** The last resident comes only when no second player has. */
  residents: string[];
  players: Standing[];
}

interface Eater {
  /** The player's last room. */
  roomId?: string;
  /** When the player was first told how it ended. */
  toldAt?: number;
  best: number;
}

/** Rooms last from noon to noon. Gives the next noon after a time. */
export function noonAfter(time: number): number {
  const day = dayOf(time);
  return timeOf(time < timeOf(day + 0.5) ? day + 0.5 : day + 1.5);
}

/** The rooms of five in which a day's best scores are ranked. What residents score follows from room and clock. */
export class Rooms {
  private readonly rooms: Table<Room>;
  private readonly eaters: Table<Eater>;

  constructor(private readonly services: Services) {
    this.rooms = services.store.table('fennix/rooms');
    this.eaters = services.store.table('fennix/eaters');
  }

  /** The player's room is over, and they don't know yet. */
  needsSettling(uid: string): boolean {
    const { roomId, toldAt } = this.eaterOf(uid);
    return roomId !== undefined && toldAt === undefined && this.isOver(roomId);
  }

  /** Counts a result. The first one between two noons gives the player a place in a room. */
  count(uid: string, score: number, time = this.services.clock.now): void {
    const { best, roomId = this.findPlace(uid, time) } = this.eaterOf(uid);
    const room = this.rooms.get(roomId)!;
    const others = room.players.filter(({ userId }) => userId !== uid);
    const isBetter = !room.players.some(({ userId, maxScore }) => userId === uid && maxScore >= score);
    if (isBetter) room.players = [...others, { userId: uid, maxScore: score, reachTime: time }];
    this.rooms.set(roomId, room);
    this.eaters.set(uid, { roomId, best: Math.max(best, score) });
  }

  /**
   * The player's room, the best first. If it is over, its winner is paid. The answer can be lost, so it stays the same
   * until the next start or the next noon.
   */
  fetch(uid: string): RoomInfo {
    const { town, wallet, clock } = this.services;
    const { roomId, best, toldAt = clock.now } = this.eaterOf(uid);
    if (!roomId || clock.now >= noonAfter(toldAt)) return new RoomInfo({ historyMaxScore: best });
    const isSettle = this.isOver(roomId);
    const players = this.rankingOf(roomId).map((standing) => {
      const { skin, avatar } = town.profile(standing.userId) ?? {};
      return { ...standing, skin, avatar };
    });
    const pay = () => wallet.grantOnce(uid, 'fennix', [PRIZE], roomId) ?? wallet.granted(uid, 'fennix', roomId);
    const items = isSettle && players[0]!.userId === uid ? pay() : [];
    if (isSettle) this.eaters.set(uid, { roomId, best, toldAt });
    return new RoomInfo({ roomId, players, isSettle, items, historyMaxScore: best });
  }

  /** A player who starts anew has heard how the last room ended. */
  leaveSettled(uid: string): void {
    const { roomId, best, toldAt } = this.eaterOf(uid);
    if (!roomId || toldAt === undefined) return;
    this.eaters.set(uid, { best });
    const { players } = this.rooms.get(roomId)!;
    if (players.every(({ userId }) => this.eaterOf(userId).roomId !== roomId)) this.rooms.delete(roomId);
  }

  private isOver(roomId: string): boolean {
    return this.services.clock.now >= noonAfter(this.rooms.get(roomId)!.openedAt);
  }

  private eaterOf(uid: string): Eater {
    return this.eaters.get(uid) ?? { best: 0 };
  }

  /** The room that waits for a second player, or else a new one. */
  private findPlace(uid: string, time: number): string {
    for (const [roomId, { players, openedAt }] of this.rooms.entries()) {
      if (players.length === 1 && time >= openedAt && time < Math.min(openedAt + WAIT, noonAfter(openedAt)))
        return roomId;
    }
    const roomId = `${dayOf(noonAfter(time))}-${uid}`;
    const dice = new Dice('fennix/residents', roomId);
    const all = this.services.town.residents.map((resident) => resident.uid);
    const residents = Array.from({ length: PLACES - 1 }, () => all.splice(dice.between(0, all.length - 1), 1)).flat();
    this.rooms.set(roomId, { openedAt: time, residents, players: [] });
    return roomId;
  }

  private rankingOf(roomId: string): Standing[] {
    const { openedAt, residents, players } = this.rooms.get(roomId)!;
    const noon = noonAfter(openedAt);
    const time = Math.min(this.services.clock.now, noon - 1);
    const seated = residents.slice(0, PLACES - players.length).flatMap((uid, place) => {
      const seatedAt = place < PLACES - 2 ? openedAt : openedAt + WAIT;
      return this.gamesOf(uid, roomId, seatedAt, noon).findLast(({ reachTime }) => reachTime <= time) ?? [];
    });
    return [...players, ...seated].sort((a, b) => b.maxScore - a.maxScore || a.reachTime - b.reachTime);
  }

  /** A resident's games in a room, each better than the last. The habit `fennixScores` lists their scores. */
  private gamesOf(userId: string, roomId: string, seatedAt: number, noon: number): Standing[] {
    const { least, most, improvements } = RESIDENT_SCORES;
    const rising = (count: number, draw: () => number) => Array.from({ length: count }, draw).sort((a, b) => a - b);
    const scores = this.services.town.habit(userId, 'fennixScores', roomId, (dice) => [
      ...new Set(rising(dice.between(1, 1 + improvements), () => dice.between(least, most))),
    ]);
    const dice = new Dice('fennix/times', userId, roomId);
    const parts = [0, ...rising(scores.length - 1, () => dice.fraction())];
    const span = Math.max(0, noon - seatedAt);
    return scores.map((maxScore, at) => ({ userId, maxScore, reachTime: seatedAt + Math.floor(parts[at]! * span) }));
  }
}
