/*
 * Talks to the local server as the client would and checks its answers in the ordinary world and
 * in the guide's. `hears` collects the messages of one kind, and `asks` builds on it to send a
 * request and give the first answer. The tests share one server, so each starts its own world with
 * `init`, and `stopGuide` clears world and handlers afterwards.
 */
import { afterEach, expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { C2FS_GetFriendList, FS2C_FriendList_Ack } from '#messages/friend';
import {
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_PlayerInfo,
  C2RS_ReceiveAward,
  RS2C_EnemyList,
  RS2C_ItemSync,
  RS2C_NotifySettleAward,
  RS2C_PlayerInfo,
  RS2C_SyncTrackState,
  RS2C_VisitListACK,
} from '#messages/rally';
import { C2RS_EnemyList, C2RS_UsePotion, C2RS_VisitList } from '#messages/unused';
import type { NetMessage } from '#net/socket/requests';
import { playing } from '#testing';
import { MiboRallyTableManager } from '../utils/mibo-rally-table-manager';
import { MiboRallyLocalServer } from './mibo-rally-local-server';

const { uid } = await playing({ hall: false });
// The worlds look up their items in these tables, so the tables have to be loaded before the first
// `init`.
await MiboRallyTableManager.instance.initTables();
const local = MiboRallyLocalServer.instance;

afterEach(() => local.stopGuide());

/**
 * The server keeps one handler for each kind, so a second call with the same kind takes over and
 * the earlier array stops growing.
 */
function hears<T>(Kind: Pick<NetMessage<T>, 'decode'>): T[] {
  const heard: T[] = [];
  local.onMsg(null, (message: T) => void heard.push(message), Kind);
  return heard;
}

/**
 * Listens before it sends, and then lets time pass, because the answers come by timer and not
 * within `sendMsg`. The result is undefined if no such answer came.
 */
async function asks<T>(request: object, Kind: Pick<NetMessage<T>, 'decode'>): Promise<T> {
  const heard = hears(Kind);
  await local.sendMsg(request);
  await pass(0.1);
  return heard[0]!;
}

test.each([
  ['test', [['npc-enemy', 'npc-friend'], ['npc-enemy'], ['npc-friend']]],
  ['guide', [[], [], []]],
])('the %s world lists who lives in it', async (world, lists) => {
  local.init(world === 'guide');
  const { grounds } = await asks(new C2RS_VisitList(), RS2C_VisitListACK);
  const { enemies } = await asks(new C2RS_EnemyList(), RS2C_EnemyList);
  const { userInfo } = await asks(new C2FS_GetFriendList(), FS2C_FriendList_Ack);
  expect([
    grounds.map(({ playerInfo }) => playerInfo!.fid),
    enemies.map(({ ground }) => ground!.playerInfo!.fid),
    userInfo.map(({ fid }) => fid),
  ]).toEqual(lists);
});

test("in the guide's world the player wins the one ingot with a cheer, and collects it once", async () => {
  local.init(true);
  const won = hears(RS2C_NotifySettleAward);
  const { animals, groundState } = await asks(new C2RS_PlayerInfo(), RS2C_PlayerInfo);
  const trackSerialId = groundState!.tracks[2]!.serialId;
  await local.sendMsg(new C2RS_ChangeCamp({ atWhoseGround: uid, atWhichTrack: 2, serialIds: [animals[0]!.serialId] }));
  // There are no mushrooms in this world.
  await local.sendMsg(new C2RS_UsePotion({ whoseGround: uid, cnt: 1 }));
  const cheer = new C2RS_Cheer({ forWhom: uid, whoseGround: uid, whichTrack: 2, trackSerialId });
  expect((await asks(cheer, RS2C_SyncTrackState)).trackState!.defendCamps).toMatchObject([{ power: 12.5 }]);

  await pass(11);
  expect(won).toMatchObject([{ awardID: 1, awardCnt: 10 }]);
  const collects = async () => (await asks(new C2RS_ReceiveAward(), RS2C_ItemSync)).items;
  // The awaits in the array run one after the other, so the second call meets a list that the
  // first has emptied. The item's count is 1, although `awardCnt` was 10: that number goes to the
  // score.
  expect([await collects(), await collects()]).toMatchObject([[{ id: 1, count: 1 }], []]);
});
