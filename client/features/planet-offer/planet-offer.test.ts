/*
 * Plays the recruiting board in one running game with its server: loading and filling the
 * wordings, polls that cross the player's own post, the limit on kept posts, and what strangers,
 * members and administrators can do. `posts` writes a resident's post straight into the server's
 * table, and `opensNewest` reaches its details through the board, so tests of the details call
 * them in that order.
 */
import { expect, test, vi } from 'vitest';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { OFFER_PATH, OfferSendType } from '#schema/planet-offer';
import { HOUR } from '#schema/times';
import { holdNextAnswer, playing } from '#testing';
import { EJoinLimit } from '../../../server/services/guilds/guild';
import { freeResidents, type Preparation, putInGuild } from '../../../server/services/guilds/prepared';
import { cooldownText, PlanetOfferPanel } from './board/planet-offer-panel';
import { areaText } from './details/dialog-offer-user-info';
import { PlanetOfferDataMgr } from './planet-offer-data-mgr';
import { wordingOf } from './wording';

const game = await playing();
const { server, uid, does, sees, isSeen, toasts } = game;
const board = PlanetOfferDataMgr.instance;

/** A resident puts up the newest post. With `preparation` they recruit for a guild. */
async function posts(wordsId: number, preparation?: Preparation) {
  await board.reqOfferInfo();
  // One past the server's clock, which makes it newer than what the poll above brought. The same
  // number is the row's key and the id that the board knows the post by.
  const time = server.clock.now + 1;
  const [poster] = freeResidents(server, 1, `${time}`) as [string];
  const guild = preparation && putInGuild(server, poster, { job: 'chief', ...preparation });
  // Values for the two places in a wording: the guild's name and its costume limit. A seeker's
  // post gets none.
  const params = guild ? [guild.name, `${guild.skinLimit}`] : [];
  server.store.table('offerPosts').set(`${time}`, { time, uid: poster, wordsId, params, guildId: guild?.id });
  await pass(1);
  return { poster, guild: guild!, id: `${time}` };
}

async function opensNewest(): Promise<void> {
  await does('offer-btn');
  await pass(1);
  const { sheet } = game.shown(PlanetOfferPanel).list;
  // Newer posts stand further down, so the last `details` node belongs to the newest.
  await game.taps(sheet.children.findLast(({ name }) => name === 'details')!);
  await pass(1);
}

test("a board whose wordings can't be loaded says so, and loads them when it is opened again", async () => {
  // Taken out before the spy replaces it, or the mock would call itself for the files that it lets
  // through. Only the wordings fail to load.
  const { read } = game.machine;
  const reading = vi
    .spyOn(game.machine, 'read')
    .mockImplementation((file) => (/offer_words/.test(file) ? Promise.reject(new Error('lost')) : read(file)));
  await does('offer-btn');
  await sees('加载失败，请重新打开');
  reading.mockRestore();
  await game.backToHall();
  await does('offer-btn', '发送求职信息');
  await sees('自报实力，装扮数量');
});

// For a guild the second value is a key, not the number shown: 3 reads as 50 and 9 as 0. Wording 1
// prints its 30 unchanged.
test.each([
  [1, ['12', '30'], '通关12次，现在有30咪波，求收留。'],
  [5, ['草莓😀', '3'], '星球<color=#00aeff>草莓[表情]</color>招人啦，50咪波可加。'],
  [5, ['<b>{1}', '9'], '星球<color=#00aeff>&lt;b>{1}</color>招人啦，0咪波可加。'],
])('wording %i with %j reads %s', async (id, params, text) => {
  await Promise.all([board.loadCfg(), board.reqUserInfo()]);
  expect(wordingOf(board.getCfg(id)!, params)).toBe(text);
});

test('the time until the next post shows its two largest units', () => {
  // 5400 seconds are 1 hour with 1800 left, which makes 30 minutes. Below one minute the minutes
  // still show, as 0.
  expect([5400, 59].map(cooldownText)).toEqual(
    ['1小时30分', '0分59秒'].map((time) => `<color=#ffff00>${time}</color>后可发下一条消息`),
  );
});

test('an area is named with its city and province', async () => {
  await AddressDataManager.instance.loadCfg();
  // In order: no code, an unknown one, a province named alone, a city with its district but no
  // province, a city without a district, and a full name.
  const codes = ['', '999999', '810000', '110105', '441900', '440103'];
  expect(codes.map(areaText)).toEqual(['未知', '', '香港', '北京市·朝阳区', '广东·东莞市', '广东·广州市·荔湾区']);
});

test('a post starts the wait, hides no earlier post, and is listed once whenever the polls come', async () => {
  // Two of these taps are meant to be refused: recruiting without a manager's role, and sending
  // before a wording is ticked.
  await does('offer-btn', '发送招募信息', '发送求职信息', '发送', '新手求带，每日在线', '发送');
  expect(toasts).toEqual(['您不是星球管理者，不能发招募', '请先选择一项']);
  const panel = game.shown(PlanetOfferPanel);
  // No poll comes between the two posts.
  panel.enabled = false;
  const { id } = await posts(3);
  // The player's own post is added while the board doesn't know the resident's earlier one. The
  // next poll has to bring that one and sort it in front.
  await does('发送');
  panel.enabled = true;
  // Both polls start from the same time and can bring the same posts, so the ids are checked for
  // duplicates.
  await Promise.all([board.reqOfferInfo(), board.reqOfferInfo()]);
  const ids = board.offerInfo.list.map(({ OfferId }) => OfferId);
  expect([ids.at(-2), board.offerInfo.list.at(-1)!.uid, new Set(ids).size]).toEqual([id, uid, ids.length]);
  await sees('<color=#ffff00>23小时59分</color>后可发下一条消息');
  expect(panel.sendBtns.map(({ button }) => button.button.enabled)).toEqual([false, false]);

  await game.sleeps(24);
  await sees('※发送消息后，需等待24小时才能发送下一条');
  expect(panel.sendBtns.map(({ button }) => button.button.enabled)).toEqual([true, true]);
});

test('the newest fifty are kept', async () => {
  // An answer is cut by itself only while the list is empty. Repeated polls also test the cut
  // after merging, which must drop the oldest and keep the newest.
  for (let turn = 0; turn < 3; turn++) {
    await game.sleeps(8);
    await board.reqOfferInfo();
  }
  const times = board.offerInfo.list.map(({ timestamps }) => timestamps);
  expect([times.length, server.clock.now - times.at(-1)! < HOUR]).toEqual([50, true]);
});

test('the player reads the number of an unknown refusal, and the dialog stays open', async () => {
  server.failures.set({ [`${OFFER_PATH}/send_recruitment`]: { body: '\x08\x09' } });
  await game.open(ResConfig.offerSendConfirm, { str: '求收留', id: 2, type: OfferSendType.other });
  await does('发送');
  expect([toasts, isSeen('求收留')]).toEqual([['发送失败9'], true]);
});

test('a stranger applies to the guild of a post, and the board closes', async () => {
  const { guild } = await posts(5, { joinLimit: EJoinLimit.NEEDS_APPROVAL });
  await opensNewest();
  await sees('加入限制：验证通过后加入\n所需装扮数量：0咪波');
  await does('申请加入星球');
  expect([toasts, server.admissions.appliedTo(uid), isSeen('offer-panel')]).toEqual([
    ['已提交星球申请'],
    guild.id,
    false,
  ]);
  // Takes the application back, so that it doesn't outlive this test.
  server.admissions.withdraw(uid);
});

test('a member can neither apply nor invite, but can ask a poster to be their friend', async () => {
  putInGuild(server, uid);
  await posts(6, {});
  await opensNewest();
  await does('申请加入星球');
  await game.backToHall();
  await posts(2);
  await opensNewest();
  await does('邀请加入星球');
  // Holds back the player's card, so that both taps on the friend button fall into the wait for
  // it.
  const arrives = holdNextAnswer('card_info');
  // On a slow line a second tap sends no second request.
  await does('加为好友', '加为好友');
  await arrives();
  await pass(1);
  // A second friend request would push the refused invitation out of the last two toasts.
  expect(toasts.slice(-2)).toEqual(['你不是星球管理员，不能邀请', '已提交好友申请']);
});

test('an administrator invites somebody once, and is told when a post has gone', async () => {
  putInGuild(server, uid, { job: 'admin' });
  const { id } = await posts(4);
  await opensNewest();
  await does('邀请加入星球');
  const info = board.offerInfo.list.find(({ OfferId }) => OfferId === id)!;
  // The successful invitation closed the dialog, so the same post is opened again for the second
  // try.
  await game.open(ResConfig.offerUserInfo, { info });
  await does('邀请加入星球');
  // With the row gone, the request for the details fails as soon as the dialog opens, without a
  // tap.
  server.store.table('offerPosts').delete(id);
  await game.open(ResConfig.offerUserInfo, { info });
  expect(toasts).toEqual(['邀请成功', '你已经邀请过对方', '无此招聘信息']);
});
