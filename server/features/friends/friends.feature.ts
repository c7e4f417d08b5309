/*
 * Answers the client's friend messages and the search by friend number. Clients name people by
 * `fid`, which the handlers turn into a uid through `town`. `Applications` keeps who waits for an
 * answer, `friendships` keeps who are friends, and the pins are stored here. Lists of people go
 * out through `entries`, which joins their cards with the viewer's pins. A pin lasts no longer
 * than its friendship.
 */
import {
  C2FS_AddFriend,
  C2FS_GetApplyList,
  C2FS_GetFriendList,
  C2FS_HandleApply,
  C2FS_RecommendFriends,
  C2FS_RemoveFriend,
  C2FS_TopSettingFriend,
  C2SS_SearchFriends,
  FriendUserInfo,
  FS2C_AddFriend_Ack,
  FS2C_ApproveList_Ack,
  FS2C_FriendList_Ack,
  FS2C_HandleApply_Ack,
  FS2C_RecommendFriends_Ack,
  FS2C_RemoveFriend_Ack,
  FS2C_TopSettingFriend_Ack,
  SS2C_SearchFriends_Ack,
} from '#messages/friend';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { MAX_FRIENDS } from '../../services/friendships';
import { Applications } from './applications';
import { recommend } from './recommend';

/** Players find each other, apply, and pin or remove their friends. */
export const friends: Feature = (services) => {
  const { routes, messages, store, clock, town, cards, friendships, switches, extras } = services;
  const applications = new Applications(services);
  /** When a player pinned a friend, in seconds. */
  const pins = store.table<number>('friendPins');
  // An unknown fid becomes an empty uid instead of an error, so answering, removing and pinning
  // have no separate case for it.
  const uidOf = (fid: string): string => town.find('fid', fid)?.uid ?? '';
  switches.add({ friend_open: true });

  /** These people, as the player sees them. */
  const entries = (uid: string, people: string[]): FriendUserInfo[] =>
    people.flatMap((other) => {
      const card = cards.of(other);
      // Whoever has no card is left out, so the list can be shorter than `people`.
      if (!card) return [];
      const { fid, name, avatar, skin, skinCount, adCode, planetName, division, winCount, topicCount } = card;
      // The viewer comes first in the key, so a pin shows to the one who set it and not to the
      // friend. 0 stands for no pin.
      const times = { lastLoginTime: card.lastSeen, toppingTime: pins.get(`${uid} ${other}`) ?? 0 };
      const counts = { skinCount, division, winCount, topicCount };
      return new FriendUserInfo({ fid, name, avatar, skin, adCode, planetName, ...times, ...counts });
    });

  messages.on('friend', C2FS_GetFriendList, (_, { uid }) => {
    const userInfo = entries(uid, friendships.of(uid));
    return new FS2C_FriendList_Ack({ code: FS2C_FriendList_Ack.AckCode.Success, userInfo });
  });

  messages.on('friend', C2FS_GetApplyList, (_, { uid }) => {
    // This comes before the list is read, so that a resident who applies just now is already in
    // the answer.
    applications.letResidentsApply(uid);
    const userInfo = entries(uid, applications.to(uid));
    return new FS2C_ApproveList_Ack({ code: FS2C_ApproveList_Ack.AckCode.Success, userInfo });
  });

  messages.on('friend', C2FS_RecommendFriends, (_, { uid }) => {
    const userInfo = entries(uid, recommend(services, uid));
    return new FS2C_RecommendFriends_Ack({ code: FS2C_RecommendFriends_Ack.AckCode.Success, userInfo });
  });

  routes.post('/mibo/v1/game/friend/search', ({ uid, body }) => {
    const { Success, Oneself, NoExists } = SS2C_SearchFriends_Ack.AckCode;
    const found = town.find('friendNumber', decode(C2SS_SearchFriends, bytesIn(body, 'info')).serialNumber.trim());
    if (!found || found.uid === uid) return bytesOf(new SS2C_SearchFriends_Ack({ code: found ? Oneself : NoExists }));
    return bytesOf(new SS2C_SearchFriends_Ack({ code: Success, userInfo: entries(uid, [found.uid])[0] }));
  });

  messages.on('friend', C2FS_AddFriend, ({ fid }, { uid }) => {
    const { FidNull, Fail } = FS2C_AddFriend_Ack.AckCode;
    const other = town.find('fid', fid);
    // A fid that was sent but belongs to nobody gives `Fail`, an empty one `FidNull`.
    if (!other) return new FS2C_AddFriend_Ack({ code: fid ? Fail : FidNull });
    return new FS2C_AddFriend_Ack({ code: applications.apply(uid, other) });
  });

  messages.on('friend', C2FS_HandleApply, ({ fid, approvalStatus }, { uid }) => {
    const { Agree, DisAgree } = C2FS_HandleApply.ApproveEnum;
    // Other statuses must stop here: `approvalStatus === Agree` would be false for them, and
    // `handle` would take that as a refusal and drop the application.
    if (approvalStatus !== Agree && approvalStatus !== DisAgree)
      return new FS2C_HandleApply_Ack({ code: FS2C_HandleApply_Ack.AckCode.Fail });
    return new FS2C_HandleApply_Ack({ code: applications.handle(uid, uidOf(fid), approvalStatus === Agree) });
  });

  messages.on('friend', C2FS_RemoveFriend, ({ fid }, { uid }) => {
    const { Success, Repeated } = FS2C_RemoveFriend_Ack.AckCode;
    return new FS2C_RemoveFriend_Ack({ code: friendships.end(uid, uidOf(fid)) ? Success : Repeated });
  });

  messages.on('friend', C2FS_TopSettingFriend, ({ fid }, { uid }) => {
    const { Success, Fail } = FS2C_TopSettingFriend_Ack.AckCode;
    const other = uidOf(fid);
    if (!friendships.are(uid, other)) return new FS2C_TopSettingFriend_Ack({ code: Fail });
    const pair = `${uid} ${other}`;
    // The same message pins and unpins: a pair pinned at second 5000 loses its row on the next
    // one, and gets a new time on the one after.
    if (pins.get(pair)) pins.delete(pair);
    else pins.set(pair, clock.seconds);
    return new FS2C_TopSettingFriend_Ack({ code: Success });
  });

  // If a pin stayed, it would show again as soon as the same two became friends once more.
  friendships.onEnd((one, other) => {
    pins.delete(`${one} ${other}`);
    pins.delete(`${other} ${one}`);
  });

  function befriend(uid: string, count: number): void {
    // With a count of 8 these are the residents at 30 to 37. Fullness is asked again for each,
    // since the one before may have taken the last place.
    for (const resident of town.residents.slice(30, 30 + count))
      if (!friendships.isFull(uid)) friendships.begin(uid, resident.uid);
  }

  extras.offerPlayer('popular', `a player with ${MAX_FRIENDS} friends`, (uid) => befriend(uid, MAX_FRIENDS));
  extras.furnishes((uid) => {
    befriend(uid, 8);
    const [, , closest] = friendships.of(uid);
    if (closest) pins.set(`${uid} ${closest}`, clock.seconds);
  });
};
