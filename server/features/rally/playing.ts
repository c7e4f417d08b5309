/*
 * Handles what a player does on a ground, and leaves the game's rules to the world behind the
 * pulls. Refreshing, pulling and feeding first pass actorOn, which asks for an open activity and a
 * shared room; cheering has its own checks, since the supporter needs no seat. Costs are taken
 * only once an action is accepted: mushrooms after the feeding, a cheer after the world's verdict.
 */
import {
  AckCode,
  RS2C_GetMyCheerInfoAck as AllowanceAck,
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_GetMyCheerInfo,
  C2RS_RefreshBeach,
  C2RS_TransportInfo,
  C2RS_UseMushroom,
  RS2C_ChangeCamp as CampAck,
  RS2C_CheerACK as CheerAck,
  RS2C_UseMushroom_Ack as MushroomAck,
  RS2C_SyncRefreshedTracks,
  RS2C_TransportInfo,
} from '#messages/rally';
import { campOf } from '#rules/rally/ground';
import { ItemId } from '#schema/items';
import { Daily } from '../../frame/daily';
import type { Services } from '../../services/services';
import { mushrooms } from './accounts';
import { trackStates } from './pulls';
import type { Rally } from './rally';

/** Cheers a day. */
const CHEERS = { mates: 5, others: 3 };

/** What players do on the grounds: refresh, pull, feed and cheer. */
export function playing({ sockets, wallet, store, clock }: Services, rally: Rally): void {
  const { activity, people, pulls, residents } = rally;
  const { world } = pulls;
  // Both counters start at zero for each player and day.
  const cheers = new Daily(store, clock, 'rally/cheers', { mates: 0, others: 0 });

  /** Somebody who may act on that ground: it lies in their room. */
  function actorOn(uid: string, fid?: string) {
    const seat = activity.effective && rally.seatOf(uid);
    // Without a fid the player's own ground is meant, and a seat is enough. Otherwise the owner of
    // the ground must sit in the same room.
    const isInRoom = seat && (fid === undefined || rally.seatOf(people.uidOf(fid))?.roomId === seat.roomId);
    return isInRoom ? seat.player : undefined;
  }

  sockets.on('planet', C2RS_RefreshBeach, (_, connection) => {
    const player = actorOn(connection.uid);
    if (!player) return new RS2C_SyncRefreshedTracks({ code: AckCode.Fail });
    // Pulls.refresh gives nothing both when it is too early and when no track can take an item, so
    // the client sees one code for the two.
    return pulls.refresh(player, connection) ?? new RS2C_SyncRefreshedTracks({ code: AckCode.LimitExceeded });
  });

  sockets.on('planet', C2RS_ChangeCamp, ({ atWhoseGround, atWhichTrack, serialIds }, connection) => {
    const place = { ground: atWhoseGround, idx: atWhichTrack };
    const player = actorOn(connection.uid, atWhoseGround);
    // Taken before the change, because the notice below compares with the old state. This needs
    // changeCamp to leave the old track object as it was.
    const before = world.track(place);
    if (!player || !before) return new CampAck({ code: CampAck.AckCode.Fail });
    const result = pulls.changeCamp(player, place, serialIds);
    if (result !== 'Success') return new CampAck({ code: CampAck.AckCode[result] });
    // Residents hear of it only when the player had no camp there yet. Adding or removing workers
    // later gives no notice.
    if (!campOf(before, player.fid)) residents.notice(connection.uid, place);
    // Sent by hand, so that the asker gets the answer first and the sync to the player's
    // connections follows.
    connection.send(new CampAck({ code: CampAck.AckCode.Success, animals: world.workersOf(player.fid) }));
    return pulls.tellWorkers(player.fid);
  });

  sockets.on('planet', C2RS_TransportInfo, (_, { uid }) => {
    // The states are built for the whole ground and one is picked by its index, as the index is
    // also the place in the array.
    const tracks = world
      .placesOf(people.of(uid).fid)
      .map(({ ground, idx }) => trackStates(world.ground(ground)!)[idx]!);
    return new RS2C_TransportInfo({ code: AckCode.Success, trackStates: tracks });
  });

  sockets.on('planet', C2RS_UseMushroom, ({ whoseGround, cnt }, { uid }) => {
    const held = wallet.count(uid, ItemId.Mushroom);
    const player = actorOn(uid, whoseGround);
    // The feeding stands last because it already changes the camps: it must not run for a count
    // the wallet can't cover. With 3 held, counts 1 to 3 get that far.
    if (!player || cnt < 1 || cnt > held || !pulls.feed(player, whoseGround, cnt))
      return new MushroomAck({ code: MushroomAck.AckCode.Fail, cnt: held });
    // Paid only after some camp was fed, so feeding where nobody pulls costs nothing.
    wallet.pay(uid, mushrooms(cnt));
    return new MushroomAck({ code: MushroomAck.AckCode.Success, cnt: held - cnt });
  });

  sockets.on('planet', C2RS_GetMyCheerInfo, (_, { uid }) => {
    if (!activity.effective) return new AllowanceAck({ code: AllowanceAck.AckCode.Fail });
    const { mates, others } = cheers.get(uid);
    const counts = { cheerCnt: others, cheerMax: CHEERS.others, planetCheerCnt: mates, planetCheerMax: CHEERS.mates };
    return new AllowanceAck({ code: AllowanceAck.AckCode.Success, ...counts });
  });

  sockets.on('planet', C2RS_Cheer, ({ roomId, forWhom, whoseGround, whichTrack, trackSerialId }, { uid }) => {
    const Code = CheerAck.AckCode;
    const friend = rally.seatOf(people.uidOf(forWhom));
    if (!activity.effective) return new CheerAck({ code: Code.Fail });
    // The room named by the client must be the friend's, not the supporter's: somebody without a
    // guild may cheer as well.
    if (friend?.roomId !== roomId) return new CheerAck({ code: Code.ParamsErr });
    const supporter = people.of(uid);
    const place = { ground: whoseGround, idx: whichTrack };
    const isPlanetCheer = supporter.planetId === friend.guild.id;
    const kind = isPlanetCheer ? 'mates' : 'others';
    // Judged before the allowance is looked at, so a player with no cheers left still learns that
    // this one was impossible.
    const refusal = world.judgeCheer(supporter.fid, place, forWhom, trackSerialId, pulls.now);
    if (refusal) return new CheerAck({ code: Code[refusal], isPlanetCheer });
    // For others the counts 0, 1 and 2 pass, and 3 is refused.
    if (cheers.get(uid)[kind] >= CHEERS[kind]) return new CheerAck({ code: Code.NoCnt, isPlanetCheer });
    cheers.change(uid, (today) => void today[kind]++);
    pulls.cheer(supporter, place, forWhom);
    return new CheerAck({ code: Code.Success, isPlanetCheer });
  });
}
