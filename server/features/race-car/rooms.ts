import { RaceCarRunWayInfo, RunWayUserInfo } from '#messages/race-car';
import { DAY, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import type { Run } from '../../services/calendar/run';
import type { Services } from '../../services/services';

/** The finishing line. */
export const MAX_FUEL = 9600;
const LANES = 20;
/** How many real players fit into a room. Each takes the lane of a resident. */
const MOST_PLAYERS = 10;
/** How many residents of a room may be keen enough to finish. */
const KEEN = 2;
/** Residents gain fuel by the can, and at most this many cans a day. */
const CAN = 60;
const CANS_A_DAY = 28;

/** Somebody's fuel, and since when they have had it, in ms. */
interface Standing {
  score: number;
  updateTime: number;
}

interface Driver extends Standing {
  room: number;
  /** The rewards at the road that they have taken, and the one for their place. */
  claimed: number[];
  isSettled: boolean;
}

interface Room {
  openedAt: number;
  /** In the order of their lanes, from the last one down. */
  players: string[];
  residents: string[];
}

/** The rooms of the race that runs. What residents gain follows from room and clock. */
export class Rooms {
  private readonly rooms: Table<Room>;
  readonly drivers: Table<Driver>;

  constructor(private readonly services: Services) {
    this.rooms = services.store.table('race-car/rooms');
    this.drivers = services.store.table('race-car/drivers');
  }

  /** Adds fuel, and gives how much of it there was room for. A player's first fuel gives them a lane. */
  refuel(uid: string, fuel: number, run: Run): number {
    const driver = this.drivers.get(uid);
    const gain = Math.min(fuel, MAX_FUEL - (driver?.score ?? 0));
    if (gain <= 0) return 0;
    const updateTime = this.timeIn(run);
    const { score, ...rest } = driver ?? { score: 0, room: this.seat(uid, run), claimed: [], isSettled: false };
    this.drivers.set(uid, { ...rest, score: score + gain, updateTime });
    return gain;
  }

  /** The lanes of a player's room; none before their first fuel. */
  lanesOf(uid: string, run: Run): RaceCarRunWayInfo[] {
    const number = this.drivers.get(uid)?.room;
    const room = this.rooms.get(`${number}`);
    if (!room) return [];
    const residents = room.residents.slice(0, LANES - room.players.length);
    return [
      ...residents.flatMap((each, lane) => this.lane(each, lane, this.standingOf(each, lane, room, run))),
      ...room.players.flatMap((each, seat) => this.lane(each, LANES - 1 - seat, this.drivers.get(each)!)),
    ];
  }

  clear(): void {
    for (const table of [this.rooms, this.drivers]) table.clear();
  }

  private seat(uid: string, run: Run): number {
    const last = this.rooms.size - 1;
    const room = this.rooms.get(`${last}`);
    if (room && room.players.length < MOST_PLAYERS) {
      this.rooms.set(`${last}`, { ...room, players: [...room.players, uid] });
      return last;
    }
    const dice = new Dice('race-car/residents', run.id, uid);
    const all = this.services.town.residents.map((resident) => resident.uid);
    const residents = Array.from({ length: LANES - 1 }, () => all.splice(dice.between(0, all.length - 1), 1)).flat();
    this.rooms.set(`${last + 1}`, { openedAt: this.timeIn(run), players: [uid], residents });
    return last + 1;
  }

  /** The habit `carFuel` lists what a resident gains on each day. */
  private standingOf(uid: string, lane: number, { openedAt }: Room, run: Run): Standing {
    const days = Math.round(((run.closes - run.opens) * SECOND) / DAY);
    const gains = this.services.town.habit(uid, 'carFuel', run.id, (dice) => {
      const [least, most] = lane < KEEN && dice.chance(1 / 2) ? [23, CANS_A_DAY] : [1, dice.between(3, 22)];
      return Array.from({ length: days }, () => CAN * dice.between(Math.max(least, most >> 1), most));
    });
    const dice = new Dice('race-car/times', uid, run.id);
    const standing = { score: 0, updateTime: 0 };
    for (const [day, gain] of gains.entries()) {
      const played = run.opens * SECOND + Math.floor((day + dice.fraction()) * DAY);
      // Nobody has a lane without fuel.
      const time = day === 0 ? Math.min(played, openedAt) : played;
      if (time > this.timeIn(run) || standing.score === MAX_FUEL) break;
      Object.assign(standing, { score: Math.min(MAX_FUEL, standing.score + gain), updateTime: time });
    }
    return standing;
  }

  private lane(userId: string, index: number, { score, updateTime }: Standing): RaceCarRunWayInfo[] {
    const card = this.services.cards.of(userId);
    if (!card) return [];
    const { fid: friendId, name, avatar, skin, adCode } = card;
    const user = new RunWayUserInfo({ userId, friendId, name, avatar, skin, score, adCode });
    return [new RaceCarRunWayInfo({ index, updateTime, user })];
  }

  /** The race stands still when it has closed. */
  private timeIn(run: Run): number {
    return Math.min(this.services.clock.now, run.closes * SECOND);
  }
}
