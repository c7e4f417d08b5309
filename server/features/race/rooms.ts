import type { Item } from '#messages/common';
import { dailyPrize, type RaceBoard, type RaceRankEntry, ROOM_NUMBER_AT, SEATS } from '#schema/race';
import { MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import { aBlock, lackingBlocks, propCards } from '../../services/gifts';
import type { Services } from '../../services/services';
import type { Ladder } from './ladder';

const RESIDENTS_AT_ONCE = 6;
/** Minutes after which the other residents have come, unless real players were quicker. */
const LATECOMERS = [20, 60] as const;
/** The fewest and the most residents of a room who pass the challenge. */
const WINNERS = [1, 3] as const;
/** Seconds for which a client may keep a board. */
const FRESH = 60;

/** Somebody's best game of the day, and when it was played, in ms. */
interface Best {
  percent: number;
  blocks: number;
  time: number;
}

interface Seat {
  uid: string;
  /** When they sit down. */
  from: number;
  /** Stored only for real players. */
  best?: Best;
  /** A resident whose last game of the day is a win. */
  wins?: boolean;
}

interface Room {
  number: number;
  day: number;
  division: number;
  /** How many blocks the day's level has. */
  size: number;
  /** In the order in which they are taken, except for those that were taken at once. */
  seats: Seat[];
}

const rising = (count: number, draw: () => number) => Array.from({ length: count }, draw).sort((a, b) => a - b);

/** The rooms of ten in which a day's best games are ranked. What residents reach follows from room and clock. */
export class Rooms {
  private readonly rooms: Table<Room>;
  private readonly numbers: Table<number>;
  /** The room of each player who races today, and the last board of each that is final. */
  private readonly seated: Table<number>;
  private readonly finals: Table<RaceBoard>;

  constructor(
    private readonly services: Services,
    private readonly ladder: Ladder,
  ) {
    this.rooms = services.store.table('race/rooms');
    this.numbers = services.store.table('race/numbers');
    this.seated = services.store.table('race/seated');
    this.finals = services.store.table('race/finals');
  }

  /** Counts a daily game on a level of this `size`, in blocks. A player's first game of a day seats them in a room. */
  count(uid: string, game: Best, size: number, day = this.services.clock.dayNumber): void {
    const room = this.roomOf(uid) ?? this.seat(uid, game.time, size, day);
    const seat = room.seats.find((each) => each.uid === uid)!;
    if (!seat.best || order(game, seat.best) < 0) seat.best = game;
    this.rooms.set(`${room.number}`, room);
  }

  /** Today's board; until the player has one, their last. */
  boardOf(uid: string): RaceBoard {
    const { now, seconds } = this.services.clock;
    const room = this.roomOf(uid);
    const board = room ? this.board(room, now) : this.finals.get(uid);
    return { over: false, list: [], race_id: '', race_uid: '', ...board, expire: seconds + FRESH };
  }

  /** Pays the races of a day that is over. */
  settle(day: number): void {
    for (const [key, room] of [...this.rooms.entries()]) {
      if (room.day > day) continue;
      const board = this.board(room, timeOf(room.day + 1) - 1);
      const list = board.list.map((entry) => this.pay(entry));
      for (const { uid } of room.seats.filter(({ best }) => best)) {
        this.finals.set(uid, { ...board, list, over: true });
        this.seated.delete(uid);
      }
      this.rooms.delete(key);
    }
  }

  private roomOf(uid: string): Room | undefined {
    return this.rooms.get(`${this.seated.get(uid)}`);
  }

  /** Seats a player in place of a resident who is still to come, or else in a new room. */
  private seat(uid: string, time: number, size: number, day: number): Room {
    const division = this.ladder.divisionOf(uid);
    const taken = ({ seats }: Room) => seats.filter(({ from }) => from <= time).length;
    const rooms = [...this.rooms.entries()].map(([, room]) => room);
    let room = rooms.find((each) => each.day === day && each.division === division && taken(each) < SEATS);
    if (room) room.seats[taken(room)] = { uid, from: time };
    else room = this.open({ uid, from: time }, { day, division, size });
    this.seated.set(uid, room.number);
    this.ladder.enter(uid);
    return room;
  }

  private open(first: Seat, room: Omit<Room, 'number' | 'seats'>): Room {
    const number = this.numbers.update('last', (last = 0) => last + 1);
    const dice = new Dice('race/room', room.day, number);
    const late = rising(SEATS - 1 - RESIDENTS_AT_ONCE, () => dice.between(...LATECOMERS) * MINUTE);
    const seats: Seat[] = this.services.town.residents
      // Of the same division, and of the nearest where that has too few.
      .map(({ uid }) => ({ uid, lot: Math.abs(this.ladder.divisionOf(uid) - room.division) + dice.fraction() }))
      .sort((a, b) => a.lot - b.lot)
      .slice(0, SEATS - 1)
      .map(({ uid }, at) => ({ uid, from: first.from + (late[at - RESIDENTS_AT_ONCE] ?? 0) }));
    seats.splice(dice.between(0, RESIDENTS_AT_ONCE), 0, first);
    for (let left = dice.between(...WINNERS); left > 0; left--) {
      const winner = dice.pick(seats.filter((seat) => seat !== first && !seat.wins));
      if (winner) winner.wins = true;
    }
    return { ...room, number, seats };
  }

  private board(room: Room, time: number): RaceBoard {
    const racers = room.seats
      .filter(({ from, best }) => best || from <= time)
      .map((seat) => ({ uid: seat.uid, ...(seat.best ?? this.bestOfResident(seat, room, time)) }));
    const ranked = [...racers].sort(order);
    const list = racers.map((racer, index) => {
      const { uid, percent } = racer;
      const { avatar = '', skin } = this.services.town.profile(uid) ?? {};
      const rank = ranked.indexOf(racer) + 1;
      // A win pays the same whatever the others do.
      const exp = percent === 100 ? dailyPrize(rank, true).carrots : 0;
      return { uid, index, rank, percent, exp, award_list: [], avatar, skin_id: skin };
    });
    const date = new Date(timeOf(room.day));
    const race_id = `${date.getFullYear() * 10_000 + (date.getMonth() + 1) * 100 + date.getDate()}`;
    const race_uid = `${race_id}-${room.division}-`.padEnd(ROOM_NUMBER_AT, '0') + room.number;
    return { over: false, list, race_id, race_uid };
  }

  /** A resident's last game so far. Each is better than the one before. The habit `racePercents` lists them. */
  private bestOfResident({ uid, from, wins }: Seat, { number, day, size }: Room, time: number): Best {
    const percents = this.services.town.habit(uid, 'racePercents', `${day} ${number}`, (dice) => {
      const lost = rising(dice.between(1, 4), () => dice.between(8, 94));
      return wins ? [...lost, 100] : lost;
    });
    const dice = new Dice('race/times', uid, number);
    const parts = [0, ...rising(percents.length - 1, () => dice.fraction())];
    const games = percents.map((percent, at) => ({
      percent,
      blocks: Math.ceil((size * percent) / 100),
      time: from + Math.floor(parts[at]! * (timeOf(day + 1) - 1 - from)),
    }));
    return games.findLast((game) => game.time <= time)!;
  }

  /** Pays real players. Residents are only shown with their prizes. */
  private pay(entry: RaceRankEntry): RaceRankEntry {
    const { players, wallet, blocks } = this.services;
    const { uid, rank, percent } = entry;
    const prize = dailyPrize(rank, percent === 100);
    let items: Item[];
    if (players.has(uid)) {
      items = wallet.grant(uid, [propCards(prize.propCards), lackingBlocks(prize.blocks)], 'race');
      this.ladder.credit(uid, prize.carrots);
    } else {
      const block = aBlock(new Dice('race/block', uid).pick(blocks.lacking(uid)));
      items = wallet.show([propCards(prize.propCards), { ...block, count: prize.blocks }]);
    }
    const award_list = items.flatMap(({ ItemId: id, ItemType: type, ItemCount: count }) =>
      count > 0 ? { id, type, count } : [],
    );
    return { ...entry, exp: prize.carrots, award_list };
  }
}

/** The better game comes first. All wins are equal, whatever the level. */
function order(one: Best, other: Best): number {
  const blocks = one.percent === 100 ? 0 : other.blocks - one.blocks;
  return other.percent - one.percent || blocks || one.time - other.time;
}
