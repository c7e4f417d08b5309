/*
 * Puts mahjong into the calendar and the guilds' games, and connects its messages to one shared
 * `Ledger` and one shared `Rooms`. The handlers keep nothing themselves: each looks up the
 * player's room or account by uid when a message comes. `scene` restores what a returning player
 * should see, and `moves` hands actions to the play that is running in the room.
 */
import { EActivityType } from '#messages/activity';
import {
  MahjongCheckedSettle,
  MahjongEnterScene,
  MahjongEnterSceneAck,
  MahjongGuided,
  MahjongGuidedAck,
  MahjongOperate,
  MahjongPlaying,
  MahjongQuickChat,
  MahjongTrusteeship,
  MahjongTrusteeshipAck,
  PlayerMahjongRoomInfo,
} from '#messages/mahjong';
import { PlanetGameType } from '#messages/planet-game';
import type { Claim } from '#rules/mahjong/hand';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { bytesOf } from '#schema/message';
import type { Feature } from '../../services/feature';
import type { Services } from '../../services/services';
import { COST, Ledger } from './ledger';
import { Rooms } from './rooms';
import { seating } from './seating';

/**
 * An operation that isn't listed here finds no claim and is ignored.
 */
const claims: Record<number, Claim> = { [MahjongOperate.EOperate.Peng]: 'peng', [MahjongOperate.EOperate.Hu]: 'hu' };

/** Four players at one table race to five triples. */
export const mahjong: Feature = (services) => {
  services.calendar.add('mahjong', { type: EActivityType.MahjongActivity, every: 28, effective: 27 });
  services.guilds.games.set(PlanetGameType.Mahjong, COST);
  // The ledger comes first, because its constructor gives back the stakes that a restart left
  // held, before any room can hold new ones.
  const ledger = new Ledger(services);
  const rooms = new Rooms(services, ledger);
  scene(services, rooms, ledger);
  seating(services, rooms, ledger);
  moves(services, rooms);
};

/** Tells players who come back where they belong, and what they have missed. */
function scene({ routes, sockets, lobbies }: Services, rooms: Rooms, ledger: Ledger): void {
  routes.get('/mibo/v1/game/mahjong/get_room_info', ({ uid }) => {
    const room = rooms.of(uid);
    // Without a room this stays undefined, and so does `IsMatching`.
    const roomInfo = room && { VoluntarilyQuit: room.seatOf(uid)!.hasQuit, RoomState: room.state };
    const { isPlayed } = ledger.of(uid);
    return bytesOf(new PlayerMahjongRoomInfo({ isPlayed, IsMatching: room?.isMatching, roomInfo }));
  });

  sockets.on('planet', MahjongEnterScene, (_, connection) => {
    const { uid } = connection;
    rooms.attend(connection);
    const room = rooms.of(uid);
    const { isGuided, unseen } = ledger.of(uid);
    // A room without an id is still looking for players, so there are three cases: no room, a room
    // without an id, and a room with one.
    const state = MahjongEnterSceneAck.EState[room ? (room.id ? 'InRoom' : 'Matching') : 'Default'];
    const result = { hasGameOver: unseen !== undefined, gameOverInfo: unseen };
    // Sent by hand rather than returned, so that it goes out before the `sync` below. An unseen
    // result is sent again at every entry until the player confirms it.
    connection.send(new MahjongEnterSceneAck({ state, roomUid: room?.id, cost: COST, isGuided, ...result }));
    // In these two cases the client doesn't ask for the state of its room.
    if (unseen || !room?.id) room?.sync(uid);
  });

  sockets.on('planet', MahjongGuided, (_, { uid }) => {
    ledger.note(uid, { isGuided: true });
    return new MahjongGuidedAck({ code: MahjongGuidedAck.AckCode.Success });
  });

  // `note` merges, so the explicit `undefined` wipes the result and leaves the rest of the account
  // as it was.
  sockets.on('planet', MahjongCheckedSettle, (_, { uid }) => ledger.note(uid, { unseen: undefined }));
  sockets.onClose('planet', (connection) => rooms.drop(connection));
  // A player can go back to a lobby while the socket stays open, so closing isn't the only moment
  // to drop a connection.
  lobbies.onEnter((connection) => rooms.drop(connection));
}

/** What players do at the table. A move that isn't allowed gets no answer. */
function moves({ sockets }: Services, rooms: Rooms): void {
  // Gives nothing if the player has no room, or if no game is being played in it. A discard or a
  // claim then does nothing.
  function tableOf(uid: string) {
    const room = rooms.of(uid);
    return room?.play && { play: room.play, seat: room.seatOf(uid)! };
  }

  sockets.on('planet', MahjongPlaying, ({ block }, { uid }) => {
    const table = tableOf(uid);
    table?.play.discard(table.seat, block);
  });

  sockets.on('planet', MahjongOperate, ({ operate }, { uid }) => {
    const [table, claim] = [tableOf(uid), claims[operate]];
    if (claim) table?.play.claim(table.seat, claim);
  });

  sockets.on('planet', MahjongTrusteeship, ({ trusteeship }, { uid }) => {
    const table = tableOf(uid);
    // At a table the play supplies the answer. Without one the player is told of the failure,
    // unlike with the moves above.
    if (table) return table.play.setAutoPlay(table.seat, trusteeship);
    return new MahjongTrusteeshipAck({ code: MahjongTrusteeshipAck.AckCode.Fail, userId: uid });
  });

  sockets.on('planet', MahjongQuickChat, ({ chatId }, { uid }) => {
    // Only ids from the phrase list are passed on.
    if (MahjongPlayingChatListConfig[chatId]) rooms.say(uid, chatId);
  });
}
