/*
 * Plays the friend feature through test servers: `enter` signs in an account and wraps each friend
 * message as a short function that returns only codes, fids or pin times. The tests follow
 * applications to consent or refusal, then check the limits, what residents do by themselves, and
 * the recommendations. Two of them close a server and open another on the same data folder, to see
 * what is kept. Some friendships are begun directly on the server, without an application.
 */
import { expect, test } from 'vitest';
import {
  C2FS_AddFriend,
  C2FS_GetApplyList,
  C2FS_GetFriendList,
  C2FS_HandleApply,
  C2FS_RecommendFriends,
  C2FS_RemoveFriend,
  C2FS_TopSettingFriend,
  FS2C_AddFriend_Ack,
  FS2C_ApproveList_Ack,
  FS2C_FriendList_Ack,
  FS2C_HandleApply_Ack,
  FS2C_RecommendFriends_Ack,
  FS2C_RemoveFriend_Ack,
  FS2C_TopSettingFriend_Ack,
} from '#messages/friend';
import { DAY, MINUTE } from '#schema/times';
import type { GameServer } from '../../server';
import { TestPlayer, testFolder, testServer } from '../../testing';

const Add = FS2C_AddFriend_Ack.AckCode;
const Handle = FS2C_HandleApply_Ack.AckCode;
const { Agree, DisAgree, Default } = C2FS_HandleApply.ApproveEnum;

/** A player, with all that they can ask about friends. */
async function enter(server: GameServer, account: string) {
  const player = await TestPlayer.enter(server, account);
  const code = async (answer: Promise<{ code: number }>) => (await answer).code;
  const fids = async (answer: Promise<{ userInfo: { fid: string }[] }>) =>
    (await answer).userInfo.map(({ fid }) => fid);
  const list = () => player.ask('friend', new C2FS_GetFriendList(), FS2C_FriendList_Ack);
  return {
    ...server.town.profile(player.uid)!,
    friends: () => fids(list()),
    // The times come in the order of the friend list, with 0 for a friend who isn't pinned.
    pins: async () => (await list()).userInfo.map(({ toppingTime }) => toppingTime),
    applicants: () => fids(player.ask('friend', new C2FS_GetApplyList(), FS2C_ApproveList_Ack)),
    recommended: () => fids(player.ask('friend', new C2FS_RecommendFriends(), FS2C_RecommendFriends_Ack)),
    adds: (fid: string) => code(player.ask('friend', new C2FS_AddFriend({ fid }), FS2C_AddFriend_Ack)),
    answers: (fid: string, approvalStatus: number) =>
      code(player.ask('friend', new C2FS_HandleApply({ fid, approvalStatus }), FS2C_HandleApply_Ack)),
    pin: (fid: string) => code(player.ask('friend', new C2FS_TopSettingFriend({ fid }), FS2C_TopSettingFriend_Ack)),
    removes: (fid: string) => code(player.ask('friend', new C2FS_RemoveFriend({ fid }), FS2C_RemoveFriend_Ack)),
  };
}

test('a friendship takes the consent of both, outlives a restart, and ends for both with its pins', async () => {
  const data = testFolder();
  const before = await testServer({ data });
  // Without residents `letResidentsApply` adds nobody, so only the two players can turn up in the
  // lists.
  before.town.empty();
  let [ann, bob] = [await enter(before, 'ann'), await enter(before, 'bob')];
  // Nobody has applied yet and the two aren't friends, so there is nothing to agree to or to pin.
  expect([await ann.answers(bob.fid, Agree), await ann.pin(bob.fid)]).toEqual([Handle.Fail, 0]);
  expect([await ann.adds(bob.fid), await ann.adds(bob.fid)]).toEqual([Add.Success, Add.Repeated]);
  // Ann waits in Bob's list, not he in hers, so she can't agree to her own application. `Default`
  // is refused before it reaches the application, which still waits for the refusals below.
  expect([await ann.answers(bob.fid, Agree), await bob.answers(ann.fid, Default)]).toEqual([Handle.Fail, Handle.Fail]);
  // A client that never got the answer refuses again.
  const refusals = [await bob.answers(ann.fid, DisAgree), await bob.answers(ann.fid, DisAgree)];
  expect(refusals).toEqual([Handle.Success, Handle.Success]);
  expect([await bob.applicants(), await bob.friends()]).toEqual([[], []]);

  // The two applications cross. Bob's consent alone must clear both, which the empty list of Ann's
  // applicants shows after the restart.
  await ann.adds(bob.fid);
  await bob.adds(ann.fid);
  expect(await bob.answers(ann.fid, Agree)).toBe(Handle.Success);
  await ann.pin(bob.fid);
  await before.close();

  const server = await testServer({ data });
  // The functions are bound to the server they were made with, so both players enter again.
  [ann, bob] = [await enter(server, 'ann'), await enter(server, 'bob')];
  expect([await ann.friends(), await bob.friends(), await ann.applicants()]).toEqual([[bob.fid], [ann.fid], []]);
  // The pin dates from the first server, so this needs both clocks to show the same second.
  expect([await ann.pins(), await bob.pins()]).toEqual([[server.clock.seconds], [0]]);
  const { Success, Repeated } = FS2C_RemoveFriend_Ack.AckCode;
  expect([await bob.removes(ann.fid), await ann.removes(bob.fid), await ann.friends()]).toEqual([
    Success,
    Repeated,
    [],
  ]);
  // A new friendship between the same two must not bring back the old pin.
  server.friendships.begin(ann.uid, bob.uid);
  expect(await ann.pins()).toEqual([0]);
});

test('each impossible application is refused with its reason', async () => {
  const server = await testServer();
  const [ann, bob, cid] = [await enter(server, 'ann'), await enter(server, 'bob'), await enter(server, 'cid')];
  const { residents } = server.town;
  // A uid isn't a fid: it finds nobody, but it isn't empty either, hence `Fail`.
  expect([await ann.adds(''), await ann.adds(ann.fid), await ann.adds(bob.uid)]).toEqual([
    Add.FidNull,
    Add.FidErr,
    Add.Fail,
  ]);

  // Both must apply while Ann has room, because `apply` refuses once she is full. The answers
  // further down need these applications.
  await ann.adds(bob.fid);
  await bob.adds(ann.fid);
  for (const { uid } of residents.slice(0, 100)) server.friendships.begin(ann.uid, uid);
  // The first resident is a friend of Ann, who is also full: friendship is checked before
  // fullness, so `IsMyFriend` wins.
  expect([await ann.adds(residents[0]!.fid), await ann.adds(cid.fid), await cid.adds(ann.fid)]).toEqual([
    Add.IsMyFriend,
    Add.OwnFriendFull,
    Add.FriendCountLimit,
  ]);
  expect([await ann.answers(bob.fid, Agree), await bob.answers(ann.fid, Agree)]).toEqual([
    Handle.OwnFriendFull,
    Handle.Limit,
  ]);

  const codes = [];
  // These are 101 applicants. Ann's application to Cid was refused, so `fan0` to `fan99` fill the
  // 100 places and `fan100` meets the limit.
  for (let count = 0; count <= 100; count++) codes.push(await (await enter(server, `fan${count}`)).adds(cid.fid));
  expect(codes.slice(-2)).toEqual([Add.Success, Add.ApplyLimit]);
});

test('four residents in five accept within a minute, also over a restart; the others can be asked again', async () => {
  const data = testFolder();
  const before = await testServer({ data });
  const asked = before.town.residents.slice(0, 60).map(({ fid }) => fid);
  const early = await enter(before, 'ann');
  for (const fid of asked) await early.adds(fid);
  expect(await early.friends()).toEqual([]);
  await before.close();

  const server = await testServer({ data });
  // Residents answer after 5 to 40 seconds, so a minute covers the slowest of them.
  server.clock.advance(MINUTE);
  const ann = await enter(server, 'ann');
  const friends = await ann.friends();
  // Four fifths of 60 is 48. Anything from 41 to 55 passes, as each resident decides by chance.
  expect(Math.abs(friends.length - 48)).toBeLessThan(8);
  // A refusal must have removed the application, or this would be `Repeated`.
  expect(await ann.adds(asked.find((fid) => !friends.includes(fid))!)).toBe(Add.Success);
});

test('two residents apply to a new player, then one every few days', async () => {
  const server = await testServer();
  const ann = await enter(server, 'ann');
  const counts = [];
  // The looks fall on days 0, 0, 1 and 4. The first brings two and sets the next for 2 to 4 days
  // later, so day 1 is too early and day 4 is late enough.
  for (const days of [0, 0, 1, 3]) {
    server.clock.advance(days * DAY);
    counts.push((await ann.applicants()).length);
  }
  expect(counts).toEqual([2, 2, 2, 3]);
});

test('twelve are recommended: real players first, and no friends', async () => {
  const server = await testServer();
  const [ann, bob, cid] = [await enter(server, 'ann'), await enter(server, 'bob'), await enter(server, 'cid')];
  // Bob and Cid, the other real players, take the first two places, so the sixth is a resident.
  const resident = server.town.find('fid', (await ann.recommended())[5]!)!;
  for (const { uid } of [bob, resident]) server.friendships.begin(ann.uid, uid);
  const recommended = await ann.recommended();
  expect([new Set(recommended).size, recommended[0]]).toEqual([12, cid.fid]);
  expect([ann, bob, resident].filter(({ fid }) => recommended.includes(fid))).toEqual([]);
});
