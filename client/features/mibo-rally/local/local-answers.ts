// Nothing in the game uses this.

import { C2FS_GetFriendList, FS2C_FriendList_Ack } from '#messages/friend';
import {
  AckCode,
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_GetFarmRoomInfo,
  C2RS_GetRallyConfig,
  C2RS_LogList,
  C2RS_PlayerInfo,
  C2RS_ReceiveAward,
  C2RS_RefreshBeach,
  C2RS_TransportInfo,
  C2RS_UseMushroom,
  C2RS_Visit,
  LogType,
  RS2C_AnimalSync,
  RS2C_ChangeCamp,
  RS2C_CheerACK,
  RS2C_EnemyList,
  RS2C_GetFarmRoomInfo_Ack,
  RS2C_GetRallyConfigAck,
  RS2C_ItemSync,
  RS2C_LogList,
  RS2C_PlayerInfo,
  RS2C_ReceiveAwardAck,
  RS2C_SyncGroundState,
  RS2C_SyncMultiTrackState,
  RS2C_SyncRefreshedTracks,
  RS2C_SyncTrackState,
  RS2C_TransportInfo,
  RS2C_UseMushroom_Ack,
  RS2C_VisitListACK,
} from '#messages/rally';
import { C2RS_EnemyList, C2RS_UsePotion, C2RS_VisitList } from '#messages/unused';
import { rallyConfigs } from '#rules/rally/world';
import { now } from '../utils/records';
import { enemyUid, friendUid, type LocalWorld, type Lord, POWER_PROP } from './local-world';

/**
 * Takes the world and one request, changes the world where the request calls for it, and gives the
 * messages to send back, in sending order. An empty array means that nothing is sent.
 */
type Answering<Request> = (world: LocalWorld, request: Request) => object[];

/** All answers of the rally have the same code for success. */
const code: number = AckCode.Success;
const HOME_NAME = '测试星球';

/**
 * Ties an answer to its message class, so that the request's type is inferred from the class. The
 * result is widened to `Answering<never>` because one map holds the answers to many kinds; whoever
 * takes an answer out has to cast the request.
 */
const on = <Request>(Kind: new () => Request, answer: Answering<Request>): [unknown, Answering<never>] => [
  Kind,
  answer,
];
const seconds = (): number => Math.floor(now());
/**
 * Gives the live entry and not a copy, so `feed` can lower its count in place. It is undefined
 * when the player owns no such item, as in the guide's world.
 */
const propsOf = (world: LocalWorld) => world.selfPlayer.items.find(({ id }) => id === POWER_PROP);
/**
 * Tracks without an item have the award id 0, and the filter drops them: [0, 2, 0, 1] becomes [2,
 * 1]. Positions in the result therefore don't tell the track.
 */
const lite = (world: LocalWorld, { playerInfo }: Lord) => ({
  playerInfo,
  awards: world.awardsOf(playerInfo.fid).filter(Boolean),
});

/** Puts new items on a ground. `pause` is the time until the next refresh, in seconds. */
export function refreshed(world: LocalWorld, groundFid: string, pause: number): RS2C_SyncRefreshedTracks {
  const RefreshTs = seconds() + pause;
  // The rules spell the field `awardId`, but this message is read by `awardID`, so the id is
  // copied under that name.
  const tracks = world.rules
    .refresh(groundFid, now(), RefreshTs)
    .map((track) => ({ ...track, awardID: track.awardId }));
  return new RS2C_SyncRefreshedTracks({ code, groundFid, RefreshTs, tracks });
}

/** Spends mushrooms on the player's camps on a ground. Gives the messages about their tracks, if any were spent. */
function feed(world: LocalWorld, ground: string, count: number): object[] {
  const { rules, selfUid } = world;
  const props = propsOf(world);
  // A request is refused as a whole, never filled in part: with 10 mushrooms owned, a count of 11
  // spends none.
  if (!props || count < 1 || count > props.count) return [];
  // The rules are asked before anything is paid, so a ground without a camp of the player costs
  // nothing. The price is `count` once, however many tracks were fed: 10 owned and a count of 3 on
  // two tracks leave 7.
  const fed = rules.feed(selfUid, ground, count, now(), ({ playerInfo }) => playerInfo.fid === selfUid);
  if (fed.length === 0) return [];
  props.count -= count;
  return [new RS2C_SyncMultiTrackState({ tracks: fed.map((idx) => world.trackState({ ground, idx })) })];
}

/**
 * Built anew on each call, so the entries keep their age: the one with `ago: 3600` is an hour old
 * whenever it is asked for.
 */
const sampleLogs = () =>
  [
    { type: LogType.Attack, nickname: 'attack-name', award: 1, ago: 60 },
    { type: LogType.Defend, nickname: 'defend-name', award: 2, ago: 3600 },
    { type: LogType.Refresh, nickname: '敌人npc', award: 3, ago: 36_000 },
    { type: LogType.BeHelped, nickname: '好友npc', award: 4, ago: 12_800, count: 389 },
  ].map(({ nickname, ago, ...log }) => ({ ...log, enemies: [{ nickname }], isSuccess: true, ts: seconds() - ago }));

/** What the local rally answers to each kind of request. */
export const localAnswers = new Map([
  on(C2RS_GetRallyConfig, () => {
    // The spread comes first, so that the three values after it win over those in `rallyConfigs`.
    const configs = { ...rallyConfigs, showLinkPercent: '0', linkAwardCount: '1', switchButtonLink: '0' };
    return [new RS2C_GetRallyConfigAck({ code, configs })];
  }),

  on(C2RS_GetFarmRoomInfo, (world) => {
    // Unlike in `lite`, the zeros of empty tracks stay in `awards` here.
    const users = [...world.domainsLordMap.values()].map(({ playerInfo }) => ({
      ...playerInfo,
      awards: world.awardsOf(playerInfo.fid),
    }));
    // The set drops repeated planets and keeps the order in which they first appear. The player is
    // settled first, so their planet leads. In the ordinary world, three players make two teams:
    // home with two users and the enemy's with one.
    const guilds = [...new Set(users.map(({ planetId }) => planetId))];
    const teams = guilds.map((planetId) => ({
      planetId,
      planetName: planetId === world.selfPlayer.playerInfo.planetId ? HOME_NAME : '敌人星球',
      users: users.filter((user) => user.planetId === planetId),
    }));
    return [new RS2C_GetFarmRoomInfo_Ack({ code, roomId: 'local-room', teams })];
  }),

  on(C2RS_PlayerInfo, (world) => {
    const { playerInfo, score } = world.selfPlayer;
    const guild = { planetId: playerInfo.planetId, planetName: HOME_NAME, planetMembers: 2, planetLevel: 1 };
    const own = { groundState: world.groundState(world.selfUid), animals: world.selfWorkerArray };
    return [new RS2C_PlayerInfo({ code, playerInfo, score, mushroom: propsOf(world)?.count, ...own, ...guild })];
  }),

  on(C2RS_Visit, (world, { to }) => {
    const groundState = world.groundState(to);
    // For an id without a ground the message is made from undefined, so it carries no success
    // code.
    return [new RS2C_SyncGroundState(groundState && { code, groundState })];
  }),

  on(C2RS_RefreshBeach, (world) => [refreshed(world, world.selfUid, 4)]),

  on(C2RS_ChangeCamp, (world, { atWhoseGround: ground, atWhichTrack: idx, serialIds }) => {
    const result = world.rules.changeCamp(world.selfPlayer.playerInfo, { ground, idx }, serialIds, now());
    // This `code` hides the constant of the same name: it is looked up by the name that the rules
    // return. Any result but 'Success' is answered with its code alone, without news of tracks or
    // workers.
    const code = RS2C_ChangeCamp.AckCode[result];
    if (result !== 'Success') return [new RS2C_ChangeCamp({ code })];
    const [tracks, animals] = [[world.trackState({ ground, idx })], world.selfWorkerArray];
    const news = [new RS2C_SyncMultiTrackState({ tracks }), new RS2C_AnimalSync({ animals })];
    return [new RS2C_ChangeCamp({ code, animals }), ...news];
  }),

  on(C2RS_TransportInfo, (world) => {
    const trackStates = world.rules.placesOf(world.selfUid).map((place) => world.trackState(place));
    return [new RS2C_TransportInfo({ code, trackStates })];
  }),

  on(C2RS_UseMushroom, (world, { whoseGround, cnt }) => {
    const news = feed(world, whoseGround, cnt);
    // An empty `news` means that nothing was spent, and then the answer has neither code nor
    // count. Otherwise `cnt` is what is left, not what was used.
    return [...news, new RS2C_UseMushroom_Ack(news.length > 0 ? { code, cnt: propsOf(world)?.count } : {})];
  }),

  on(C2RS_UsePotion, (world, { whoseGround, cnt }) => {
    const news = feed(world, whoseGround, cnt);
    // Read after `feed`, so that the count is the new one. It is sent even if nothing was spent.
    const props = propsOf(world);
    return [...news, new RS2C_ItemSync({ code, items: props ? [props] : [] })];
  }),

  // Each cheer comes from another fan, so that a developer can fill all places.
  on(C2RS_Cheer, (world, { whoseGround: ground, whichTrack: idx, forWhom, trackSerialId }) => {
    const fan = { fid: world.serial('fan'), nickname: '', avatar: '', planetId: '' };
    // Has to be asked before `cheer`, which is called only when there is no refusal. A refused
    // cheer still uses up a serial number.
    const refusal = world.rules.judgeCheer(fan.fid, { ground, idx }, forWhom, trackSerialId, now());
    if (refusal) return [new RS2C_CheerACK({ code: RS2C_CheerACK.AckCode[refusal] })];
    world.rules.cheer(fan, { ground, idx }, forWhom, now());
    return [new RS2C_SyncTrackState({ trackState: world.trackState({ ground, idx }) }), new RS2C_CheerACK({ code })];
  }),

  on(C2RS_ReceiveAward, (world) => {
    const { awards, items } = world.selfPlayer;
    // Empties the player's own list and keeps what was in it, so a second request finds nothing to
    // collect.
    const won = awards.splice(0);
    for (const { id, count } of won) {
      // The search runs again for each award, so two awards with the same id end in one entry: the
      // first adds it, the second raises its count.
      const owned = items.find((item) => item.id === id);
      if (owned) owned.count += count;
      else items.push(world.item(id, count));
    }
    // Holds the entries that the awards touched, with their new totals. If 2 were owned and 1 was
    // won, the message says 3.
    const changed = items.filter((item) => won.some(({ id }) => id === item.id));
    return [new RS2C_ReceiveAwardAck({ code }), new RS2C_ItemSync({ code, items: changed })];
  }),

  on(C2RS_VisitList, (world) => {
    // `lords` leaves out ids that don't exist in this world, so the guide's world answers with
    // empty lists.
    const grounds = world.lords(enemyUid, friendUid).map((lord) => lite(world, lord));
    return [new RS2C_VisitListACK({ code, grounds, refreshTs: seconds() })];
  }),

  on(C2RS_EnemyList, (world) => [
    new RS2C_EnemyList({ code, enemies: world.lords(enemyUid).map((lord) => ({ ground: lite(world, lord) })) }),
  ]),

  on(C2FS_GetFriendList, (world) => {
    const userInfo = world.lords(friendUid).map(({ playerInfo: { fid, nickname } }) => ({ fid, name: nickname }));
    return [new FS2C_FriendList_Ack({ code, userInfo })];
  }),

  on(C2RS_LogList, () => [new RS2C_LogList({ code, logs: sampleLogs() })]),
]);
