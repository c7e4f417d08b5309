/*
 * Plays the world map against a test server: the client walks, flies and is given gifts, and the
 * checks compare its scene with the server's own record of the player. The tests share one game,
 * so each enters the world itself and leaves it at the end. Several cases cut the player's socket
 * at a chosen moment and check that the map still takes steps afterwards.
 */
import { expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { pass, until } from '#engine/testing';
import { playing } from '#testing';
import { themes } from '../../../../server/features/world/catalogue';
import { holdGift, rigTraveller } from '../../../../server/features/world/rigging';
import type { Tile } from '../../../../server/features/world/terrain';
import { Walker } from '../../../../server/features/world/testing';
import { heldAssets } from '../../../testing/held-assets';
import { Block } from '../../block/block.api';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { entersWorld, rootOf, standsInMeadow } from '../testing';
import { CalcItemKey } from './cells';
import { MiboMoveMibo } from './mibo/mibo-move-mibo';
import { beside } from './testing';

const game = await playing();
const { server, uid, taps, sees } = game;

const topics = [...themes().keys()];
const map = () => rootOf(game).sceneMgr;
/**
 * Only this player's socket breaks, and only once, so the client can connect again and a helper
 * stays online.
 */
const cut = () => server.failures.set({ [`/gateway/ws ${uid}`]: { socket: 'cut', times: 1 } });

/** Hands the tap to the clearing directly: at the screen's edge its middle may be out of reach. */
async function steps(to: Tile, seconds = 1.5): Promise<void> {
  map().taps.sceneClick(map().tiles.at(to)!.ground.data);
  await pass(seconds);
}

/** Checks that client and server have the player on this tile, and on no other. */
function expectOn(tile: Tile): void {
  // The search covers the whole map, so a figure left behind on an earlier tile makes the list too
  // long and fails the check.
  const own = map()
    .node.getAllBelow(MiboMoveMibo)
    .filter(({ data }) => data?.uid === uid);
  expect(own.map(({ node }) => node.parent!.name)).toEqual([`item_${CalcItemKey(tile)}`]);
  expect(rigTraveller(server, uid)).toMatchObject(tile);
}

async function leaves(): Promise<void> {
  await taps('back');
  await sees('world-btn');
  await pass(2);
}

test('after a walk the map looks as it does after a new login, and the hall keeps nothing of it', async () => {
  const home = standsInMeadow(game);
  await pass(2);
  const before = heldAssets();
  await entersWorld(game);
  // One flat row per tile, sorted, so that the order in which the map keeps its tiles doesn't
  // matter.
  const view = () =>
    map()
      .tiles.all.map(({ key, ground, content }) => [key, ground.getBlockPos(), content.tree.treeId].flat())
      .sort();
  const first = view();
  // The way is a closed square. It ends where it began, so the views before and after cover the
  // same tiles.
  const way = [beside(1, 0, home), beside(1, 1, home), beside(0, 1, home), home];
  for (const tile of way) {
    await steps(tile);
    expectOn(tile);
  }
  // Most of these tiles have come out of the pools.
  const walked = view();
  // What grew on the tiles of the way is eaten, so their tree id must be 0, while all other tiles
  // keep theirs.
  const eaten = way.map(CalcItemKey);
  expect(walked).toEqual(first.map(([key, place, tree]) => [key, place, eaten.includes(key as string) ? 0 : tree]));
  // What the hall held before the world opened doesn't count.
  const heldByWorld = () => heldAssets().filter((held) => !before.includes(held) && /world|mibo-move/.test(held));
  // Without this check the empty list further down would prove nothing, as the pattern might
  // simply match no asset.
  expect(heldByWorld()).toContain('mibo-move/spine/Sence1 is held');
  await leaves();
  expect(heldByWorld()).toEqual([]);
  await entersWorld(game);
  expect(view()).toEqual(walked);
  await leaves();
});

// The number is the time from setting out to the cut. The step passes 0 for its own wait, because
// the usual 1.5 seconds would move the cut from 0.2 to 1.7 seconds.
test.each([
  ['a step', 0.2, (to: Tile) => steps(to, 0)],
  ['the take-off', 1, flies],
  ['the landing', 3.6, flies],
])('when the network is cut in %s, the map answers afterwards', async (_, seconds, setsOut) => {
  const home = standsInMeadow(game);
  const to = beside(0, 1, home);
  await entersWorld(game);
  await setsOut(to);
  await pass(seconds);
  cut();
  await pass(10);
  expectOn(to);
  await steps(home);
  expectOn(home);
  await leaves();
});

/**
 * The request counts y from the opposite edge: with a `mapMaxY` of 100, a tile at y 30 is sent as
 * 70. Waiting for the flight to begin makes the callers' seconds count from there.
 */
async function flies({ x, y }: Tile): Promise<void> {
  const world = MiboWorldDataManager.instance;
  world.requestTransfer(x, world.mapMaxY - y, rootOf(game)._net);
  await until(() => expect(map().flight.isUnderWay).toBe(true));
}

// The seconds count from the moment when the map starts to move for the gift.
test.each([
  ['lies on its tile', 0.5],
  ['flies', 2],
  ['is in the dialog', 6],
])(
  'a win by a helper that is told again after a cut, while the gift %s, is shown and paid once, and frees the map',
  async (_, seconds) => {
    const home = standsInMeadow(game);
    // Each case takes a topic of its own, so the blocks won in one don't blur the count in the
    // next.
    const topic = topics.pop()!;
    const blocks = () => use(Block)!.getBlockListByTopicId(themes().get(topic)!).length;
    const before = blocks();
    holdGift(server, uid, topic);
    await entersWorld(game);
    const helper = await Walker.enter(server, `helper${topic}`, beside(-1, 0, home));
    holdGift(server, helper.uid, 1, { isWon: true });
    await helper.steps(home);
    await helper.asksToStart();
    // The message that the player has read the news doesn't get through.
    vi.spyOn(rootOf(game)._net!, 'sendMsg').mockResolvedValue(undefined as never);
    await helper.plays(true);
    await until(() => map()._moving);
    vi.restoreAllMocks();
    await pass(seconds);
    // The server still lists the win as unread, which is why it tells it again after the cut.
    expect(rigTraveller(server, uid).helped).toHaveLength(1);
    cut();
    await pass(15);
    await game.does('close', '获取奖励', '算了');
    await steps(beside(0, 1, home));
    expectOn(beside(0, 1, home));
    // Four more blocks, not eight, show that the win was paid once though it was told twice. The
    // empty list shows that the news has now been read.
    expect([blocks() - before, rigTraveller(server, uid).helped]).toEqual([4, []]);
    await leaves();
  },
);

test('a player who leaves while the airplane takes off comes to the hall', async () => {
  const home = standsInMeadow(game);
  await entersWorld(game);
  await flies(beside(1, 0, home));
  await pass(1.9);
  await leaves();
  expect(game.isSeen(`ring_${CalcItemKey(home)}`)).toBe(false);
});
