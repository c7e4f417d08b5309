/*
 * Plays the wish bottles through a real test server, with up to three players on chat sockets.
 * `enter` wraps each socket in short actions that give the name of the answer's code, and
 * `oneBottle` sets up the scene most tests start from: a town without residents and a single
 * bottle thrown by ann. Since fishing, viewing and listing change what counts as found or read,
 * the order of calls within a test matters. The last test needs no server and checks the odds of
 * `drawPrize` by counting.
 */
import { expect, test } from 'vitest';
import { EChatChannelT, JoinChatType, JoinChatTypeAck, QuitChatType, QuitChatTypeAck } from '#messages/chat';
import * as wire from '#messages/wish-bottle';
import { ItemId } from '#schema/items';
import { DAY } from '#schema/times';
import { Dice } from '../../frame/dice';
import { TestSocket } from '../../frame/sockets/testing';
import type { GameServer } from '../../server';
import { TestPlayer, testFolder, testServer } from '../../testing';
import { drawPrize } from './wish-bottle.feature';

/** A player at the sea. What they do gives the name of its answer's code. */
async function enter(server: GameServer, account: string) {
  const player = await TestPlayer.enter(server, account);
  const socket = await TestSocket.open(server.address, 'chat', player.token, [new QuitChatType(), QuitChatTypeAck]);
  // Changes are pushed only to connections in this channel, so without joining `pushes` would stay
  // empty.
  await socket.says(new JoinChatType({ chatType: EChatChannelT.WishBottle }), JoinChatTypeAck);
  const code = async (message: object, Ack: Parameters<TestSocket['says']>[1] & { AckCode: object }) => {
    const ack = (await socket.says(message, Ack)) as { code: number };
    // A numeric enum also lists its names by number, but those values are strings, so the strict
    // comparison with a number finds the name alone.
    return Object.entries(Ack.AckCode).find(([, value]) => value === ack.code)![0];
  };
  return {
    wishes: (content: string) => code(new wire.C2CS_WishBottleWish({ content }), wire.CS2C_WishBottleWish_Ack),
    fishes: () => code(new wire.C2CS_WishBottleGetOne(), wire.CS2C_WishBottleGetOne_Ack),
    views: (bottleId: string) => code(new wire.C2CS_WishBottleView({ bottleId }), wire.CS2C_WishBottleView_Ack),
    likes: (bottleId: string) => code(new wire.C2CS_WishBottleLike({ bottleId }), wire.CS2C_WishBottleLike_Ack),
    comments: (bottleId: string, content = '好') =>
      code(new wire.C2CS_WishBottleComment({ bottleId, content }), wire.CS2C_WishBottleComment_Ack),
    deletes: (bottleId: string) => code(new wire.C2CS_WishBottleDelete({ bottleId }), wire.CS2C_WishBottleDelete_Ack),
    own: async () => (await socket.says(new wire.C2CS_MyWishBottles(), wire.CS2C_MyWishBottles_Ack))!.bottles,
    // This also marks the list as read on the server, so a test that wants to see the `get` dot
    // must call `dots` first.
    fished: async () => (await socket.says(new wire.C2CS_MyGetWishBottles(), wire.CS2C_MyGetWishBottles_Ack))!.bottles,
    /** For each push since the last call, whether it was about a bottle of their own. */
    pushes: async () => (await socket.heard(wire.CS2C_SyncWishBottleBaseInfo)).map(({ isMy }) => isMy),
    async dots() {
      const ack = await player.ask('chat', new wire.C2CS_WishBottleRedDot(), wire.CS2C_WishBottleRedDot_Ack);
      // Gives `my`, `get`, `my,get` or an empty string.
      return [ack.myRedDot && 'my', ack.getRedDot && 'get'].filter(Boolean).join();
    },
  };
}

/** Three players in an empty town, and the bottle that the first has thrown. */
async function oneBottle(data?: string) {
  const server = await testServer({ activities: ['wish-bottle'], data });
  // Without residents no timer adds likes or comments, and the only bottles to fish are those the
  // players throw.
  server.town.empty();
  const [ann, bob, cid] = [await enter(server, 'ann'), await enter(server, 'bob'), await enter(server, 'cid')];
  await ann.wishes('晴天');
  // The answer to a wish holds just a code, so the id is read from ann's own list.
  return { server, ann, bob, cid, id: (await ann.own())[0]!.id };
}

test('only its owner and its finders reach a bottle, each finds it once, and only the owner sinks it', async () => {
  const { ann, bob, cid, id } = await oneBottle();
  expect([await cid.views(id), await cid.likes(id), await cid.comments(id)]).toEqual(['Fail', 'Fail', 'Fail']);
  // Deleting answers Success whoever asks, so the proof that cid sank nothing is that bob can
  // still fish the bottle on the next line.
  await cid.deletes(id);
  expect([await ann.fishes(), await bob.fishes(), await bob.fishes()]).toEqual(['GainFail', 'Success', 'GainFail']);
  // A finder's delete clears their own list only: bob does not find the bottle again, but cid
  // still does.
  await bob.deletes(id);
  expect([await bob.fished(), await bob.fishes(), await cid.fishes()]).toEqual([[], 'GainFail', 'Success']);
  // The owner's delete takes it from cid's list as well, yet does not give ann her wish of the day
  // back.
  await ann.deletes(id);
  expect([await cid.fished(), await cid.views(id), await ann.wishes('再来')]).toEqual([[], 'Fail', 'AlreadyWished']);
});

test('a like counts once, and news reach the others as pushes and as dots that outlive a restart', async () => {
  const data = testFolder();
  const before = await oneBottle(data);
  const { id } = before;
  let { ann, bob, cid } = before;
  // Both must hold the bottle before anything happens to it, or no push would go to them.
  for (const finder of [bob, cid]) await finder.fishes();
  // Three deeds but two changes, as the second like is dropped. Hence two pushes each for ann and
  // cid, and none for bob, who caused them.
  for (const does of [bob.likes, bob.likes, bob.comments]) await does(id);
  expect([await ann.pushes(), await bob.pushes(), await cid.pushes()]).toEqual([[true, true], [], [false, false]]);
  await before.server.close();

  const server = await testServer({ activities: ['wish-bottle'], data });
  [ann, bob, cid] = [await enter(server, 'ann'), await enter(server, 'bob'), await enter(server, 'cid')];
  // Who liked the bottle is stored too, so this like changes nothing and `likeNum` stays at 1
  // below.
  await bob.likes(id);
  expect([await ann.dots(), await bob.dots(), await cid.dots()]).toEqual(['my', '', 'get']);
  expect(await ann.own()).toMatchObject([{ likeNum: 1, commentNum: 1, likeRedDot: true, commentRedDot: true }]);
  // The two ways to put out a dot: ann opens the bottle itself, cid just asks for the list.
  await ann.views(id);
  await cid.fished();
  expect([await ann.dots(), await cid.dots(), await ann.wishes('再来')]).toEqual(['', '', 'AlreadyWished']);
});

test('texts are checked, and a bottle with 200 comments takes no more and is fished no more', async () => {
  const { ann, bob, cid, id } = await oneBottle();
  const answers = [];
  // The three refused texts leave the wish of the day unused, so the fourth, exactly 60 long, goes
  // through. Comments end at 50.
  for (const text of [' ', '长'.repeat(61), '加微信', '长'.repeat(60)]) answers.push(await bob.wishes(text));
  expect(answers.splice(0)).toEqual(['Fail', 'TooLong', 'Moderation', 'Success']);
  for (const text of [' ', '长'.repeat(51), '加微信', '长'.repeat(50)]) answers.push(await ann.comments(id, text));
  expect(answers.splice(0)).toEqual(['Fail', 'Fail', 'Moderation', 'Success']);
  // One comment is there from the loop above, so 2 to 200 fit and number 201 is refused.
  for (let count = 2; count <= 201; count++) answers.push(await ann.comments(id));
  expect(answers.slice(-2)).toEqual(['Success', 'Fail']);
  // Two bottles are afloat, ann's and bob's. The full one is passed over, so cid's second cast
  // comes up empty.
  expect([await cid.fishes(), await cid.fishes()]).toEqual(['Success', 'GainFail']);
});

test('between two runs nothing changes a bottle, and the next run finds it afloat', async () => {
  const { server, id } = await oneBottle();
  // Seven days on, the run is over. A like is then answered with Fail, unlike the other four
  // deeds, which name the closed activity.
  server.clock.set({ time: server.clock.now + 7 * DAY, stopped: true });
  const ann = await enter(server, 'ann');
  const answers = [await ann.wishes('雨天'), await ann.fishes(), await ann.comments(id), await ann.deletes(id)];
  expect([new Set(answers), await ann.likes(id)]).toEqual([new Set(['ActivityNotOpen']), 'Fail']);
  // 14 days in all, one whole period, which leads to the same point of the next run.
  server.clock.set({ time: server.clock.now + 7 * DAY, stopped: true });
  expect(await (await enter(server, 'bob')).fishes()).toBe('Success');
});

test('a player who fishes all day finds a new bottle each time, and what has sunk is forgotten', async () => {
  const server = await testServer({ activities: ['wish-bottle'] });
  // The town keeps its residents here, so the sea does not run dry: four days at the full 100
  // casts make 400 finds.
  for (let day = 0; day < 4; day++) {
    const ann = await enter(server, 'ann');
    for (let cast = 0; cast < 100; cast++) expect(await ann.fishes(), `day ${day}, cast ${cast}`).toBe('Success');
    server.clock.advance(DAY);
  }
  // With the four days above this makes 16, inside the next run. Of 401 finds, 101 bottles are
  // still stored.
  server.clock.advance(12 * DAY);
  expect(await (await enter(server, 'ann')).fishes()).toBe('Success');
  // Those on the player's list.
  expect(server.store.table('bottles').size).toBe(101);
});

test('of 500 first comments 100 win: 90 coins, 8 a card, one a costume and one a block', () => {
  // 50,000 draws should give 10,000 wins, split 9000, 800, 100 and 100. Each may be off by three
  // times its root, so by about 285, 85, 30 and 30. Seeding by the draw's number gives the same
  // result on every run.
  const prizes = Array.from({ length: 50_000 }, (_, draw) => drawPrize(new Dice('prize', draw))).flat();
  const { PlanetCoin, AnyCard, LimitSkinCard, LimitBlockCard } = ItemId;
  for (const [item, count] of [
    [PlanetCoin, 9000],
    [AnyCard, 800],
    [LimitSkinCard, 100],
    [LimitBlockCard, 100],
  ] as const)
    expect(Math.abs(prizes.filter(({ id }) => id === item).length - count)).toBeLessThan(3 * Math.sqrt(count));
});
