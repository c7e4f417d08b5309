import { MahjongKickAck, MahjongPlayer, MahjongPlayerSync, MahjongQuickChatSync, MahjongRoom } from '#messages/mahjong';
import { chatIdOf, finishPhrases, type PhraseKey } from '#rules/mahjong/phrases';
import { MINUTE, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Connection } from '../../frame/sockets/connection';
import type { Services } from '../../services/services';
import type { Ledger } from './ledger';
import { Play } from './play';
import { Room, type Seat } from './room';

const { WaitStart, Matching, Playing } = MahjongRoom.EState;
const { Ready, NotReady } = MahjongPlayer.EState;

/** How long a table waits for real players. */
const PATIENCE = 4 * SECOND;
/** How long a player who drops out keeps a seat in a waiting room. */
const GRACE = 2 * MINUTE;
/** How many residents follow an invitation at most. */
const MOST_INVITED = 2;

/** All rooms in which somebody sits. They end with the server's run. */
export class Rooms {
  private readonly all = new Set<Room>();
  private readonly present = new Map<string, Connection>();
  /** Each player's last game. Its players can still talk about the result when the room is gone. */
  private readonly lastGames = new Map<string, Play>();

  constructor(
    private readonly services: Services,
    private readonly ledger: Ledger,
  ) {}

  of(uid: string): Room | undefined {
    return [...this.all].find((room) => room.seatOf(uid));
  }

  get(id: string): Room | undefined {
    return id ? [...this.all].find((room) => room.id === id) : undefined;
  }

  /** The player is in the room scene, and hears what happens at their table. */
  attend(connection: Connection): void {
    const { uid } = connection;
    this.present.set(uid, connection);
    const seat = this.of(uid)?.seatOf(uid);
    if (seat) this.services.timers.cancel(seat);
  }

  /** A player's connection has ended. If the player has a newer one, nothing changes. */
  drop(connection: Connection): void {
    const { uid } = connection;
    if (this.present.get(uid) !== connection) return;
    this.present.delete(uid);
    const room = this.of(uid);
    const seat = room?.seatOf(uid);
    if (!room || !seat) return;
    if (room.play) room.play.setAutoPlay(seat, true);
    else if (seat.isQuickStart) this.unseat(room, seat);
    else this.keepSeat(room, seat);
  }

  /** The player leaves by choice. In a running game they keep their seat. */
  leave(uid: string): void {
    this.present.delete(uid);
    const room = this.of(uid);
    const seat = room?.seatOf(uid);
    if (!room || !seat) return;
    seat.hasQuit = true;
    if (room.play) room.play.setAutoPlay(seat, true);
    else this.unseat(room, seat);
  }

  /** Opens a room that waits for its owner's guests. */
  found(owner: string): Room {
    const room = Object.assign(this.open(true), { id: this.newId(), owner, state: WaitStart });
    room.add(owner, false);
    room.sync();
    return room;
  }

  /** Seats a player wherever a table is being filled. */
  enqueue(uid: string): void {
    const found = [...this.all].find((room) => room.isMatching);
    const room = found ?? this.open(false);
    room.add(uid, true);
    if (!found) this.awaitResidents(room, PATIENCE);
    this.dealIfFull(room);
  }

  /** The owner begins: those in the queue take the free seats. */
  start(room: Room): void {
    room.state = Matching;
    room.seatOf(room.owner)!.state = Ready;
    const queue = [...this.all].find((each) => each.isMatching && !each.isPrivate);
    for (const seat of queue?.players.slice(0, room.free) ?? []) {
      this.unseat(queue!, seat);
      room.add(seat.uid, true);
    }
    this.awaitResidents(room, PATIENCE);
    this.dealIfFull(room);
  }

  /** A player has entered: for the first time, or back to the running game, or from its result. */
  welcome(room: Room, seat: Seat): void {
    seat.hasQuit = false;
    this.services.timers.cancel(seat);
    if (room.isWaiting && seat.state !== Ready) seat.state = NotReady;
    room.sync(room.play && seat.uid);
  }

  getReady(room: Room, seat: Seat): void {
    seat.state = Ready;
    room.tellAll(new MahjongPlayerSync({ player: room.recordOf(seat) }));
  }

  kick(room: Room, seat: Seat): void {
    room.tellAll(new MahjongKickAck({ code: MahjongKickAck.AckCode.Success, pos: seat.pos, userId: seat.uid }));
    this.unseat(room, seat);
  }

  /** Frees a seat. The room ends with its owner, and with its last real player. */
  unseat(room: Room, seat: Seat): void {
    this.remove(room, seat);
    if (seat.uid !== room.owner && room.players.length > 0) {
      room.sync();
      return;
    }
    this.close(room);
    for (const { uid, pos, isQuickStart } of room.players) {
      if (isQuickStart) this.enqueue(uid);
      else room.tell(uid, new MahjongKickAck({ code: MahjongKickAck.AckCode.RoomDismiss, pos, userId: uid }));
    }
  }

  /** Residents of the guild have read an invitation. They leave a seat for a real player. */
  invite(room: Room, members: readonly string[]): void {
    const { town, timers } = this.services;
    const comers = members
      .filter((uid) => town.profile(uid)?.isResident && !room.seatOf(uid))
      .filter((uid) => town.habit(uid, 'playsMahjong', room.id, (dice) => dice.chance(2 / 3)));
    for (const uid of comers.slice(0, MOST_INVITED)) {
      timers.after(this.dice.between(5 * SECOND, 17 * SECOND), room, () => {
        const residents = room.seats.length - room.players.length;
        if (!room.isWaiting || room.free < 2 || residents >= MOST_INVITED || room.seatOf(uid)) return;
        const seat = room.add(uid, false);
        room.sync();
        timers.after(2 * SECOND, seat, () => this.getReady(room, seat));
      });
    }
  }

  /** Tells a phrase to the others of the speaker's last game, unless they have gone on to another game. */
  say(userId: string, chatId: number, play = this.lastGames.get(userId)): void {
    for (const { uid } of play?.seats ?? []) {
      if (uid === userId || this.lastGames.get(uid) !== play) continue;
      this.present.get(uid)?.send(new MahjongQuickChatSync({ userId, chatId }));
    }
  }

  /** A room's id travels in links. So nobody may guess it, and it must not come again after a restart. */
  private newId(): string {
    return this.services.seeds.any()[0]!.toString(16).padStart(8, '0');
  }

  private get dice(): Dice {
    return new Dice(...this.services.seeds.any());
  }

  private open(isPrivate: boolean): Room {
    const room = new Room(this.services.cards, this.present, isPrivate);
    this.all.add(room);
    return room;
  }

  private close(room: Room): void {
    this.all.delete(room);
    for (const owner of [room, ...room.seats]) this.services.timers.cancel(owner);
  }

  private remove(room: Room, seat: Seat): void {
    this.services.timers.cancel(seat);
    room.seats = room.seats.filter((each) => each !== seat);
  }

  private keepSeat(room: Room, seat: Seat): void {
    this.services.timers.after(GRACE, seat, () => this.unseat(room, seat));
  }

  private awaitResidents(room: Room, delay: number): void {
    this.services.timers.after(delay, room, () => {
      const idle = this.services.town.residents.filter(({ uid }) => !room.seatOf(uid));
      if (idle.length > 0) room.add(this.dice.pick(idle).uid, true);
      this.awaitResidents(room, SECOND);
      this.dealIfFull(room);
    });
  }

  private dealIfFull(room: Room): void {
    room.sync();
    if (room.free > 0) return;
    // Coins may have been spent since the player got ready.
    const poor = room.players.find(({ uid }) => !this.ledger.canPay(uid));
    if (poor) this.kick(room, poor);
    else this.deal(room);
  }

  private deal(room: Room): void {
    for (const owner of [room, ...room.seats]) this.services.timers.cancel(owner);
    room.id ||= this.newId();
    room.owner ||= room.players[0]!.uid;
    room.state = Playing;
    const play: Play = new Play(this.services, room, {
      onPhrase: ({ uid }, key) => this.say(uid, chatIdOf(key), play),
      onEnd: () => this.finish(room, play),
    });
    room.play = play;
    for (const seat of room.seats) seat.state = MahjongPlayer.EState.Playing;
    for (const seat of room.players) {
      seat.isTrusteeship = !this.present.has(seat.uid);
      this.ledger.hold(seat.uid);
      this.lastGames.set(seat.uid, play);
    }
    room.sync();
  }

  private finish(room: Room, play: Play): void {
    this.ledger.settle(room, play);
    this.talkOver(play);
    room.play = undefined;
    if (room.isPrivate) this.waitAgain(room);
    else this.close(room);
  }

  /** Waits for the next game. Guests keep their seats for a while, and count as playing until they come back. */
  private waitAgain(room: Room): void {
    const { timers } = this.services;
    room.state = WaitStart;
    const goes = (seat: Seat) => seat.isQuickStart || seat.hasQuit || !this.ledger.mayPlay(seat.uid);
    const owner = room.seatOf(room.owner)!;
    for (const seat of room.seats) {
      seat.isTrusteeship = false;
      if (seat !== owner && goes(seat)) this.remove(room, seat);
      else if (seat.isResident) timers.after(10 * SECOND, seat, () => this.getReady(room, seat));
      else if (seat !== owner || !this.present.has(seat.uid)) this.keepSeat(room, seat);
    }
    if (goes(owner)) this.unseat(room, owner);
    else room.sync();
  }

  /** Some residents say what they think of the result while the players look at it. */
  private talkOver(play: Play): void {
    const { dice, game, seats } = play;
    const { winners, discarder } = game.outcome!;
    for (const { uid, pos } of seats.filter(({ isResident }) => isResident && dice.chance(1 / 2))) {
      const part = winners.includes(pos) ? 'winner' : pos === discarder ? 'discarder' : 'other';
      const chatId = chatIdOf(dice.pick<PhraseKey>(finishPhrases[part]));
      this.services.timers.after(dice.between(7, 10) * SECOND, play, () => this.say(uid, chatId, play));
    }
  }
}
