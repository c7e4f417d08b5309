/*
 * Plays whole days of the world feature through the client's own screens, against a server object
 * that the tests prepare directly. All tests share one running game, so the cards, blocks and time
 * of one test carry over to the next, and their order matters. Each test lays or holds gifts on
 * the server first, then enters the world and acts through what the player can tap. Results are
 * read from both sides where they could drift apart.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { pass, until } from '#engine/testing';
import { CollectAwardMsgReadReqInfo } from '#messages/world';
import { Net } from '#net/socket/net';
import { playing } from '#testing';
import { realPrizes, setOf, themes } from '../../../server/features/world/catalogue';
import { holdGift, layGift, rigTraveller } from '../../../server/features/world/rigging';
import type { Tile } from '../../../server/features/world/terrain';
import { Walker } from '../../../server/features/world/testing';
import { Block } from '../block/block.api';
import { cardsOnBothSides } from '../card/testing';
import { Costume } from '../costume/costume.api';
import { MiboWorldDataManager } from './data/mibo-world-data-manager';
import { entersWorld, playsLevel, standsInMeadow } from './testing';

const game = await playing({ activities: ['cards'], with: ['world-35'], before: (server) => server.town.empty() });
const { server, uid, does, sees, isSeen } = game;

let home: Tile;

beforeEach(() => {
  home = standsInMeadow(game);
  setItem(STORAGEKEY.OpenWorldHelpFollow, '1');
});

/** Takes the cards, and checks that server and client then agree on this many. */
async function takesCards(count: number): Promise<void> {
  await sees('获得卡牌');
  await pass(8);
  await game.taps('确定');
  // The count is the total held, not the gain. After the three cards of the first test, a helper's
  // one card is expected as 3 + 1 = 4.
  const [onServer, onClient] = cardsOnBothSides(game);
  expect([onServer.length, onClient]).toEqual([count, onServer]);
}

test("a real prize comes with the day's box of cards, and is a row of the feed", async () => {
  layGift(server, home, realPrizes()[0]!);
  await entersWorld(game);
  await does('play', 'ok');
  await playsLevel(game, true);
  await does('skip');
  await takesCards(3);
  await does('返回地图', 'worldChallengeEndPop/panel/ok', 'my-gift', '动态');
  await sees('绑定手机号');
  await sees('cards');
});

test('a helper gets the box of cards before the thanks', async () => {
  const before = cardsOnBothSides(game)[0].length;
  // With their own gift already won, the player enters in the helping phase, where the play button
  // reads 帮助.
  holdGift(server, uid, 1, { isWon: true });
  layGift(server, home, 100, { owner: server.town.script({ nickName: '阿花' }).uid });
  await entersWorld(game);
  await does('帮助', '帮他!');
  await playsLevel(game, true);
  await does('skip', '返回地图');
  await takesCards(before + 1);
  await sees('谢谢~');
});

test("a helper's win of yesterday brings costume and blocks once, though told twice, and leaves today's gift to be won", async () => {
  const [topic, theme] = [...themes()][20]!;
  holdGift(server, uid, topic);
  const helper = await Walker.enter(server, 'helper12345', { ...home, x: home.x - 1 });
  holdGift(server, helper.uid, 1, { isWon: true });
  await helper.steps(home);
  await helper.asksToStart();
  await helper.plays(true);
  await game.sleeps(24);
  const send = Net.prototype.sendMsg;
  // Swallows just the message that confirms the award as read, and passes the rest to the saved
  // original with the right connection as `this`. The server therefore still holds the news after
  // the first telling.
  const loses = vi.spyOn(Net.prototype, 'sendMsg').mockImplementation(async function (this: Net, message) {
    if (!(message instanceof CollectAwardMsgReadReqInfo)) await send.call(this, message);
  });
  await entersWorld(game);
  await does('算了');
  expect([use(Costume)!.getHaveSkin(topic), use(Block)!.getBlockListByTopicId(theme).length]).toEqual([true, 4]);
  // Must be restored before the line is cut, or the confirmation after the second login would be
  // lost as well.
  loses.mockRestore();
  server.failures.set({ [`/gateway/ws ${uid}`]: { socket: 'cut', times: 1 } });
  await sees('网络连接中(3)...');
  await pass(5);
  expect(isSeen('算了')).toBe(false);
  // An empty list shows that the server has now been told. The missing hint shows that the old win
  // didn't move the player into the helping phase.
  expect([rigTraveller(server, uid).helped, isSeen('找到玩家后开始帮助')]).toEqual([[], false]);
});

test('a player who has completed a theme in this run is promised none of its blocks', async () => {
  const [topic, theme] = [...themes()][21]!;
  use(Block)!.addBlock(use(Block)!.getBlockCfgListByTopicId(theme));
  layGift(server, home, topic);
  await entersWorld(game);
  await does('play');
  await sees('※你已集齐此主题砖块，确定挑战吗?\n(挑战成功后将获得随机主题砖块)');
});

test('the next activity brings its own set to a player who is on the map', async () => {
  const data = MiboWorldDataManager.instance;
  await entersWorld(game);
  // Counted in hours: 28 * 24 = 672, so four weeks pass while the map is open.
  await game.sleeps(28 * 24);
  await until(() => data.achievementId === 36);
  // Both sides are arrays, so the order of the set counts as well as its contents.
  expect([...data.getCollectFortuneMap().values()].map(({ award }) => award)).toEqual(setOf(36));
  await does('my-gift');
  await sees('星球旅行团装扮收集进度：');
});
