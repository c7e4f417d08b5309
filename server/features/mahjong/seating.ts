/*
 * Answers the socket messages by which a player finds a seat, gets ready, starts a game or leaves.
 * No state is held here: the handlers look up the sender's room in the shared rooms afresh, weigh
 * the request against that room and the ledger, and pass on to the rooms what is allowed. A
 * handler mostly answers by returning its ack, but sends it by hand where something else has to
 * follow it.
 */
import { MahjongInviteChat, MahjongInviteChatAck } from '#messages/chat';
import {
  MahjongEnterRoomAck as EnterAck,
  MahjongEnterRoom,
  MahjongExitRoom,
  MahjongKick,
  MahjongKickAck,
  MahjongPlayer,
  MahjongQuickStart,
  MahjongReady,
  MahjongReadyAck,
  MahjongShareRoom,
  MahjongShareRoomAck,
  MahjongQuickStartAck as StartAck,
} from '#messages/mahjong';
import { ChatSubType } from '#schema/chat';
import type { Services } from '../../services/services';
import type { Ledger } from './ledger';
import type { Room } from './room';
import type { Rooms } from './rooms';

/** The name of one of an answer's codes. */
type Verdict<Ack extends { AckCode: object }> = keyof Ack['AckCode'] & string;

/** How players come to a seat, and leave it. Clients go by the room that they know, so the messages' order matters. */
export function seating({ sockets, guilds, guildChat }: Services, rooms: Rooms, ledger: Ledger): void {
  // A room that is already matching passes before the ledger is asked, so a repeated start cannot
  // fail halfway. A player without a room needs only the ledger's consent.
  function judgeStart(uid: string, room: Room | undefined): Verdict<typeof StartAck> {
    if (room?.isMatching) return 'Success';
    if (!ledger.mayPlay(uid) || (room && (room.play || room.owner !== uid))) return 'Fail';
    if (!ledger.canPay(uid)) return 'NotEnoughCoin';
    // The sender's own seat is left out, because MahjongReady refuses an owner and so never makes
    // that seat ready. Without a room this is undefined, which counts as nobody to wait for.
    const isAwaited = room?.seats.some((seat) => seat.uid !== uid && seat.state !== MahjongPlayer.EState.Ready);
    return isAwaited ? 'NotReady' : 'Success';
  }

  sockets.on('planet', MahjongQuickStart, (_, connection) => {
    const { uid } = connection;
    rooms.attend(connection);
    const room = rooms.of(uid);
    const verdict = judgeStart(uid, room);
    // Sent by hand, so that it goes out before anything that the calls below send. A returned ack
    // would come after them.
    connection.send(new StartAck({ code: StartAck.AckCode[verdict] }));
    if (verdict !== 'Success') return;
    if (!room) rooms.enqueue(uid);
    else if (room.isMatching) room.sync(uid);
    else rooms.start(room);
  });

  sockets.on('planet', MahjongShareRoom, (_, connection) => {
    const { uid } = connection;
    const { Success, Fail } = MahjongShareRoomAck.AckCode;
    rooms.attend(connection);
    // A new room is founded only for a player who has none and may play. One whose room is no
    // longer waiting gets Fail.
    const room = rooms.of(uid) ?? (ledger.mayPlay(uid) ? rooms.found(uid) : undefined);
    return new MahjongShareRoomAck(room?.isWaiting ? { code: Success, roomUid: room.id } : { code: Fail });
  });

  function judgeEntry(uid: string, room: Room | undefined): Verdict<typeof EnterAck> {
    // Whoever has a seat here comes back in before any other check, even during a game, when a
    // stranger would get RoomPlaying.
    if (room?.seatOf(uid)) return 'Success';
    if (!ledger.mayPlay(uid)) return 'NoPlanet';
    if (!room) return 'RoomNotExist';
    // The player's own room is looked at first: one who sits in a matching room and asks for a
    // waiting one hears Matching.
    const busy = [rooms.of(uid), room].find((each) => each && !each.isWaiting);
    if (busy) return busy.play ? 'RoomPlaying' : 'Matching';
    return room.free > 0 ? 'Success' : 'RoomFull';
  }

  sockets.on('planet', MahjongEnterRoom, ({ roomUid }, connection) => {
    const { uid } = connection;
    rooms.attend(connection);
    const [room, before] = [rooms.get(roomUid), rooms.of(uid)];
    const verdict = judgeEntry(uid, room);
    const ack = new EnterAck({ code: EnterAck.AckCode[verdict] });
    if (!room || verdict !== 'Success') return ack;
    // The old seat is given up only once entry is granted, so a refused player keeps it.
    if (before && before !== room) rooms.unseat(before, before.seatOf(uid)!);
    const seat = room.seatOf(uid) ?? room.add(uid, false);
    rooms.welcome(room, seat);
    connection.send(ack);
    room.play?.setAutoPlay(seat, seat.isTrusteeship);
    return room.play?.showTo(seat);
  });

  sockets.on('planet', MahjongReady, (_, { uid }) => {
    const { Success, Fail, NotEnoughCoin } = MahjongReadyAck.AckCode;
    const room = rooms.of(uid);
    // The owner is never ready, but starts the game instead.
    if (!room?.isWaiting || room.owner === uid) return new MahjongReadyAck({ code: Fail });
    if (!ledger.canPay(uid)) return new MahjongReadyAck({ code: NotEnoughCoin });
    rooms.getReady(room, room.seatOf(uid)!);
    return new MahjongReadyAck({ code: Success, userId: uid });
  });

  sockets.on('planet', MahjongKick, ({ pos }, { uid }) => {
    const room = rooms.of(uid);
    // The sender's own seat is never found, so owners cannot kick themselves.
    const seat = room?.seats.find((each) => each.pos === pos && each.uid !== uid);
    if (seat && room?.isWaiting && room.owner === uid) return rooms.kick(room, seat);
    return new MahjongKickAck({ code: MahjongKickAck.AckCode.Fail, pos });
  });

  // There is no answer: leaving never fails, and the client has stopped listening by now.
  sockets.on('planet', MahjongExitRoom, (_, { uid }) => rooms.leave(uid));

  sockets.on('chat', MahjongInviteChat, ({ roomUid }, { uid }) => {
    const { Success, Fail } = MahjongInviteChatAck.AckCode;
    const [room, guild] = [rooms.of(uid), guilds.of(uid)];
    // The room named must be the one in which the sender sits, so nobody can invite to a room of
    // others.
    if (!guild || !room?.isWaiting || room.id !== roomUid) return new MahjongInviteChatAck({ code: Fail });
    guildChat.say(uid, room.id, ChatSubType.MahjongInvite);
    const members = guild.members.map((member) => member.uid);
    rooms.invite(room, members);
    return new MahjongInviteChatAck({ code: Success });
  });
}
