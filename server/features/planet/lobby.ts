/*
 * Answers the planet socket for entering the lobby, walking to another place, the game costs and
 * the guide mask. Entering builds a snapshot of the whole guild, hands it to `lobbies` together
 * with the connection, and then pays the coins due. A walk must pass checks of range, pace and
 * free places before `move` stores the new place and pushes it to the lobby. Residents are moved
 * through the same `move`, without those checks. The times of the last walks are held in memory
 * and the guide masks in a table, both by player id.
 */
import {
  GetPlanetGuided,
  GetPlanetGuidedAck,
  PlanetEnterScene,
  PlanetGuided,
  PlanetGuidedAck,
  UserPlanetHomePage,
  UserPlanetMove,
  UserPlanetMoveAck,
} from '#messages/planet';
import { C2PS_PlanetGameCost, PlanetGameType, PS2C_PlanetGameCost } from '#messages/planet-game';
import { SECOND } from '#schema/times';
import type { Feature } from '../../services/feature';
import { freePlaces, memberOf, type Place, SEATS, TABLES } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { hasChest, payWhatIsDue } from './purse';
import { baseInfoOf, memberInfoOf } from './views';

const { AckCode: Move } = UserPlanetMoveAck;

/** Seats a member elsewhere, and tells everybody in the lobby. */
export function move({ guilds, lobbies }: Services, userId: string, place: Place): void {
  const { id } = guilds.changeMember(userId, place);
  const members = [{ userId, tableId: place.table, seatId: place.seat }];
  lobbies.push(id, new UserPlanetMoveAck({ code: Move.Success, members }));
}

/** Members enter their lobby, and walk from table to table. */
export const lobby: Feature = (services) => {
  const { sockets, store, clock, guilds, lobbies } = services;
  const lastMoves = store.memory<number>();
  const guides = store.table<number>('guildGuides');

  // The snapshot is sent only when a client asks: it builds the lobby anew, and other features share the route.
  sockets.on('planet', PlanetEnterScene, (_, connection) => {
    const { uid } = connection;
    const guild = guilds.of(uid);
    if (!guild) return new UserPlanetHomePage();
    const snapshot = new UserPlanetHomePage({
      planetId: guild.id,
      baseInfo: baseInfoOf(guild),
      members: guild.members.map((member) => memberInfoOf(services, member)),
      zandorCost: guilds.games.get(PlanetGameType.Zandor),
      signInFlag: hasChest(services, uid),
    });
    // Only the asker's own entry carries this time. It has to be read before the next statement
    // clears `jobChanged`, or the client would never learn of a job it got while away.
    snapshot.members.find(({ userId }) => userId === uid)!.LastUpdateJobTime = memberOf(guild, uid)!.jobChanged ?? 0;
    // The snapshot was built before `visited` is renewed here, so it still shows the time of the
    // member's previous visit.
    lobbies.enter(connection, guilds.changeMember(uid, { visited: clock.seconds, jobChanged: undefined }), snapshot);
    return payWhatIsDue(services, connection);
  });

  sockets.on('planet', UserPlanetMove, ({ tableId, seatId }, { uid }) => {
    const guild = guilds.of(uid);
    // Tables count from 1. Seat 0 is let through because it asks for whichever seat is free.
    const isPlace = tableId >= 1 && tableId <= TABLES && seatId >= 0 && seatId <= SEATS;
    if (!guild || !isPlace) return new UserPlanetMoveAck({ code: Move.ErrPos });
    if (clock.elapsed - (lastMoves.get(uid) ?? -Infinity) < SECOND)
      return new UserPlanetMoveAck({ code: Move.TooFast });
    // The walker's own place counts as free, so staying at an otherwise full table isn't answered
    // with `TableFull`.
    const free = freePlaces(guild.members.filter((member) => member.uid !== uid)).filter(
      ({ table }) => table === tableId,
    );
    // With seats 3 and 5 free, seat 0 gets the first of them in the list, 5 gets 5, and 4 ends in
    // `ErrPos`.
    const place = free.find(({ seat }) => seatId === 0 || seat === seatId);
    if (!place) return new UserPlanetMoveAck({ code: free.length > 0 ? Move.ErrPos : Move.TableFull });
    // Only a walk that succeeds starts the pause of a second; after a refusal the player may try
    // again at once.
    lastMoves.set(uid, clock.elapsed);
    // `move` returns nothing, so the walker hears of the success through the push to the lobby.
    return move(services, uid, place);
  });

  sockets.on('planet', C2PS_PlanetGameCost, () => {
    return new PS2C_PlanetGameCost({ costs: [...guilds.games].map(([gameType, coin]) => ({ gameType, coin })) });
  });

  sockets.on('planet', GetPlanetGuided, (_, { uid }) => {
    return new GetPlanetGuidedAck({ code: GetPlanetGuidedAck.AckCode.Success, guideMask: guides.get(uid) });
  });

  sockets.on('planet', PlanetGuided, ({ guideId }, { uid }) => {
    // Bits are only ever added: a mask of 5 and a `guideId` of 2 give 7, and sending 2 again
    // leaves 7.
    const guideMask = guides.update(uid, (mask = 0) => mask | guideId);
    return new PlanetGuidedAck({ code: PlanetGuidedAck.AckCode.Success, guideMask });
  });
};
