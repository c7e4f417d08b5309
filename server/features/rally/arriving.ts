/*
 * Answers what a client asks on its way into the rally. Room, record and guide requests take their
 * seat through rally.enter, while a visit looks up the owner's seat. The record and the visit both
 * turn the connection to a ground and then send its present state, so that the changes told later
 * by the pulls build on what the client already has.
 */
import {
  C2RS_GetFarmRoomInfo,
  C2RS_GetRallyConfig,
  C2RS_GuideFinish,
  C2RS_PlayerInfo,
  C2RS_RallyFinishTriggerGuide,
  C2RS_Visit,
  RS2C_GetRallyConfigAck as ConfigAck,
  GroundState,
  RS2C_GuideFinishAck as GuideAck,
  RS2C_PlayerInfo as PlayerAck,
  RS2C_GetFarmRoomInfo_Ack as RoomAck,
  RS2C_SyncGroundState as VisitAck,
} from '#messages/rally';
import type { Player } from '#rules/rally/ground';
import { rallyConfigs } from '#rules/rally/world';
import { ItemId } from '#schema/items';
import type { Services } from '../../services/services';
import { trackStates } from './pulls';
import type { Rally } from './rally';

/** The way in: configuration, room, the player's record, the guide, and a look at anybody's ground. */
export function arriving({ sockets, guilds, wallet, store }: Services, rally: Rally): void {
  const { people, rooms, accounts, audience, residents, guided } = rally;
  const { world } = rally.pulls;
  const hints = store.table<number>('rally/hints');

  // The stored tracks don't carry their owner; trackStates adds it to each of them for the client.
  function groundOf(owner: Player): GroundState {
    const ground = world.open(owner);
    return new GroundState({ ...ground, tracks: trackStates(ground) });
  }

  // A ground with nothing on it is listed as an empty array, not as a row of zeros. If one track
  // has an item the whole row stays, such as 0, 3, 0, 0, 0, so that places still match track
  // indexes.
  function listed(uid: string, planetId: string) {
    const player = people.of(uid, planetId);
    const awards = world.ground(player.fid)?.tracks.map(({ awardId }) => awardId) ?? [];
    return { ...player, awards: awards.some(Boolean) ? awards : [] };
  }

  sockets.on(
    'planet',
    C2RS_GetRallyConfig,
    () => new ConfigAck({ code: ConfigAck.AckCode.Success, configs: rallyConfigs }),
  );

  sockets.on('planet', C2RS_GetFarmRoomInfo, (_, { uid }) => {
    const { Success, Fail, NoPlanet } = RoomAck.AckCode;
    if (!rally.run) return new RoomAck({ code: Fail });
    if (!guilds.of(uid)) return new RoomAck({ code: NoPlanet });
    // Asked for only after both refusals above, as the result is used here without a check.
    const { roomId } = rally.enter(uid)!;
    const teams = rooms.guildsIn(roomId).map(({ id, name, members }) => {
      return { planetId: id, planetName: name, users: members.map((member) => listed(member.uid, id)) };
    });
    return new RoomAck({ code: Success, roomId, teams });
  });

  sockets.on('planet', C2RS_PlayerInfo, (_, connection) => {
    const { uid } = connection;
    const seat = rally.enter(uid);
    if (!seat) return new PlayerAck({ code: PlayerAck.AckCode.Fail });
    const { player, guild, roomId } = seat;
    // The connection joins before the ground is read below: a change made between the two is
    // either told to it or already in the answer.
    audience.show(connection, player.fid);
    // Residents are called only for players who are through with the guide.
    if (guided.get(uid)) residents.welcome(uid, roomId);
    return new PlayerAck({
      code: PlayerAck.AckCode.Success,
      status: guided.get(uid) ? PlayerAck.PlayerStatus.Normal : PlayerAck.PlayerStatus.Guide,
      playerInfo: player,
      groundState: groundOf(player),
      animals: world.workersOf(player.fid),
      score: accounts.of(uid).score,
      mushroom: wallet.count(uid, ItemId.Mushroom),
      ...accounts.dotsOf(uid),
      planetId: guild.id,
      planetName: guild.name,
      planetMembers: guild.members.length,
      planetLevel: guild.level,
      planetExp: guild.exp,
    });
  });

  sockets.on('planet', C2RS_GuideFinish, (_, { uid }) => {
    if (!rally.enter(uid)) return new GuideAck({ code: GuideAck.AckCode.Fail });
    // A repeated request runs this again and is answered with Success too, so the once-only credit
    // has to hold inside finishGuide.
    rally.finishGuide(uid);
    return new GuideAck({ code: GuideAck.AckCode.Success });
  });

  sockets.on('planet', C2RS_RallyFinishTriggerGuide, ({ guide }, { uid }) => {
    // Hints are kept as bits: seen 1 with guide 2 gives 3, and a hint reported twice changes
    // nothing.
    hints.update(uid, (seen = 0) => seen | guide);
  });

  sockets.on('planet', C2RS_Visit, ({ to }, connection) => {
    // Looking is allowed from any room. Only acting on a ground asks for the same room.
    const owner = rally.seatOf(people.uidOf(to))?.player;
    if (!owner) return new VisitAck({ code: VisitAck.AckCode.Fail });
    audience.show(connection, to);
    return new VisitAck({ code: VisitAck.AckCode.Success, groundState: groundOf(owner) });
  });
}
