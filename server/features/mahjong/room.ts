import { MahjongPlayer, MahjongRoom, MahjongRoomStateSync } from '#messages/mahjong';
import { SEATS } from '#rules/mahjong/tiles';
import type { Connection } from '../../frame/sockets/connection';
import type { Cards } from '../../services/cards';
import type { Play } from './play';

export interface Seat {
  readonly uid: string;
  readonly pos: number;
  readonly isResident: boolean;
  /** The player came from the queue, and goes after one game. */
  readonly isQuickStart: boolean;
  state: MahjongPlayer['state'];
  /** The server plays for this player. */
  isTrusteeship: boolean;
  /** The player has left the running game by choice. */
  hasQuit: boolean;
}

/** Four seats. A room that somebody made has its id and owner at once; the queue's room gets them when it plays. */
export class Room {
  id = '';
  owner = '';
  state: MahjongRoom['state'] = MahjongRoom.EState.Matching;
  /** In the order of their positions. */
  seats: Seat[] = [];
  play?: Play;

  constructor(
    private readonly cards: Cards,
    /** The players who are in the room scene now. */
    private readonly present: ReadonlyMap<string, Connection>,
    readonly isPrivate: boolean,
  ) {}

  get free(): number {
    return SEATS - this.seats.length;
  }

  get players(): Seat[] {
    return this.seats.filter(({ isResident }) => !isResident);
  }

  get isWaiting(): boolean {
    return this.state === MahjongRoom.EState.WaitStart;
  }

  get isMatching(): boolean {
    return this.state === MahjongRoom.EState.Matching;
  }

  seatOf(uid: string): Seat | undefined {
    return this.seats.find((seat) => seat.uid === uid);
  }

  /** Gives somebody the first free seat. Players from the queue are ready at once. */
  add(uid: string, isQuickStart: boolean): Seat {
    const gap = this.seats.findIndex(({ pos }, at) => pos !== at);
    const pos = gap < 0 ? this.seats.length : gap;
    const { isResident } = this.cards.of(uid)!;
    const state = MahjongPlayer.EState[isQuickStart ? 'Ready' : 'NotReady'];
    const seat = { uid, pos, isResident, isQuickStart, state, isTrusteeship: false, hasQuit: false };
    this.seats.splice(pos, 0, seat);
    return seat;
  }

  /** The person on a seat, as messages describe them. */
  looksOf({ uid, pos }: Seat) {
    const { name, avatar, skin, fid } = this.cards.of(uid)!;
    return { userId: uid, pos, name, avatar, skin, fid };
  }

  recordOf(seat: Seat): MahjongPlayer {
    return new MahjongPlayer({ ...this.looksOf(seat), state: seat.state, isTrusteeship: seat.isTrusteeship });
  }

  tell(uid: string, message: object): void {
    this.present.get(uid)?.send(message);
  }

  tellAll(message: object): void {
    for (const { uid } of this.seats) this.tell(uid, message);
  }

  /** Tells the room as it is, to one or to all. */
  sync(uid?: string): void {
    const players = this.seats.map((seat) => this.recordOf(seat));
    const roomInfo = { roomUid: this.id, homeOwnerId: this.owner, state: this.state, players };
    const message = new MahjongRoomStateSync({ roomInfo });
    if (uid) this.tell(uid, message);
    else this.tellAll(message);
  }
}
