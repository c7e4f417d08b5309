/*
 * Plays the vote from Friday evening to Monday against a running server. The tests share one game,
 * one server and one clock, so their order matters: the friend's like in the first is on the card
 * in the third, and the fourth starts with the likes the third has used up. Answers are cut or
 * held back to check that the panel and the server agree again afterwards.
 */
import { expect, test } from 'vitest';
import { sleep } from '#core/calls';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { pass, until } from '#engine/testing';
import { C2LS_VoteWorks, LS2C_VoteWorks_Ack } from '#messages/costume';
import { toBase64 } from '#schema/base64';
import { ItemId } from '#schema/items';
import { bytesOf } from '#schema/message';
import { SECOND } from '#schema/times';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { TestPlayer } from '../../../server/testing';
import { holdFiles, loseFiles } from '../../testing/hold-files';

// Friday, in the evening.
const { server, taps, sees, isSeen, texts, toasts, sleeps } = await playing({
  activities: ['skin-vote'],
  day: 5 + 8 / 24,
});
server.town.empty();
const friend = await TestPlayer.enter(server, 'friend');
const { Success, Repeat, MaxLimit, ForbidVote } = LS2C_VoteWorks_Ack.AckCode;
const VOTE = '/mibo/v1/game/vote/vote_works';
const WORKS = '/mibo/v1/game/vote/get_works_data';
const coins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
const dot = () => RedDotManager.instance.getRedDotCount('game,drawSkinVote');

/**
 * Sends the like straight to the server, past the game's own checks, so codes that the dialogs
 * would prevent can be seen as well.
 */
async function friendLikes(workId: number, player = friend) {
  const reply = await player.fetch(VOTE, { body: { info: toBase64(bytesOf(new C2LS_VoteWorks({ workId }))) } });
  return LS2C_VoteWorks_Ack.decode(new Uint8Array(await reply.arrayBuffer())).code;
}

/**
 * Goes the whole way from the card to the confirmation, then closes the dialog with the reward in
 * case one has opened.
 */
async function likes(name: string): Promise<void> {
  await pass(1);
  for (const each of [name, 'like', '确定']) await taps(each);
  PopManagerNew.instance.close(ResConfig.itemNewPop);
}

const cardOf = async (name: string) => texts((await sees(name)).parent!);

test('the server takes three likes a day, each for another work of this day', async () => {
  const codes = [];
  // Work 1 counts once and is then a repeat, and 10 isn't among the day's works. Neither refusal
  // uses up a like, so 2 and 3 still count, and 4 is the one too many.
  for (const work of [1, 1, 10, 2, 3, 4]) codes.push(await friendLikes(work));
  expect(codes).toEqual([Success, Repeat, ForbidVote, Success, Success, MaxLimit]);
});

test('a picture of a work that fails to load comes a moment later', async () => {
  loseFiles(/works_id_1\.png/);
  await taps('爆改咪波');
  await until(() => toasts.includes('加载作品失败1'));
  await pass(2);
  // A card can be tapped only once its picture is there, so reaching the like button proves that
  // the second try worked.
  await taps('荷包蛋咪');
  await sees('like');
});

test('a player who has closed the panel gets no message about its pictures', async () => {
  let isLost = true;
  holdFiles(async (address) => {
    if (!isLost || !address.includes('works_id')) return;
    // The delay lets the panel close first, so the failure comes when its cards are gone.
    await sleep(3 * SECOND);
    throw new Error('lost');
  });
  await taps('爆改咪波');
  PopManagerNew.instance.closeAll();
  await pass(8);
  // Pictures must load again for the tests that follow.
  isLost = false;
  expect(toasts).toEqual([]);
});

test('only a like that counts lowers the counter, and the first one pays', async () => {
  const before = coins();
  await taps('爆改咪波');
  // The one like is the friend's, from the first test.
  expect(await cardOf('荷包蛋咪')).toEqual(['荷包蛋咪', '1']);
  await likes('荷包蛋咪');
  // Three likes become two, the first pays 50 coins, and opening the vote has put out the dot.
  expect([coins() - before, isSeen('今日剩余投票次数：2'), dot()]).toEqual([50, true, 0]);

  // The server counts this like, though its answer is lost.
  server.failures.set({ [VOTE]: { reply: 'cut', times: 1 } });
  await likes('雨云咪');
  // No answer told the game of this like; the counter is right because the failure made the panel
  // load the list again.
  await sees('今日剩余投票次数：1');
  await taps('雨云咪');
  await sees('已点赞');
  PopManagerNew.instance.close(ResConfig.drawSkinVoteInfo);

  // On a slow line a player who opens the work again isn't offered a second like.
  const arrives = holdNextAnswer(VOTE);
  await likes('火山咪');
  await pass(1);
  await taps('火山咪');
  // Seen while the answer is still held back, so it comes from the mark set before sending.
  await sees('已点赞');
  PopManagerNew.instance.close(ResConfig.drawSkinVoteInfo);
  await arrives();
  await sees('今日剩余投票次数：0');
  // Two messages for three likes, as the cut one gave none, and still only the 50 coins of the
  // first.
  expect([toasts.slice(-2), coins() - before]).toEqual([['点赞成功！', '点赞成功！'], 50]);
  await pass(1);
  for (const each of ['寿司咪', 'like']) await taps(each);
  expect(toasts.at(-1)).toBe('今日点赞次数已用光～');
});

test('likes outlive a restart; midnight brings new ones and the red dot, noon new works, and Monday the end', async () => {
  await server.restart();
  // The works come though their first answer is lost. A player who looks at them at midnight may like again.
  server.failures.set({ [WORKS]: { reply: 'cut', times: 1 } });
  await taps('爆改咪波');
  // The friend's like and the player's own, both kept over the restart.
  expect(await cardOf('荷包蛋咪')).toEqual(['荷包蛋咪', '2']);
  expect([isSeen('今日剩余投票次数：0'), dot()]).toEqual([true, 0]);
  // From Friday evening, seven hours lead past midnight but not yet to noon: new likes, same
  // works.
  await sleeps(7);
  await sees('今日剩余投票次数：3');
  await until(() => expect(dot()).toBe(1));
  await taps('荷包蛋咪');
  // The new day gives back likes, but not for a work that is already liked.
  await sees('已点赞');

  // A player who still has the old works open after noon gets the new ones after trying to like one.
  PopManagerNew.instance.close(ResConfig.drawSkinVoteInfo);
  // Now it is past noon on Saturday, and the open panel still shows works that the server has
  // replaced.
  await sleeps(12);
  await likes('寿司咪');
  expect(toasts.at(-1)).toBe(`点赞失败${ForbidVote}`);
  // One of the new works; the refused like made the panel load them.
  await sees('披萨咪');

  // A player who leaves before a slow answer still sees the coins for the first like.
  const arrives = holdNextAnswer(VOTE);
  await likes('披萨咪');
  PopManagerNew.instance.closeAll();
  await pass(1);
  await arrives();
  // The panel is gone, and the reward opens all the same.
  await until(() => PopManagerNew.instance.isPopExist(ResConfig.itemNewPop));

  // If the first like was given on another device, its coins show here, too.
  PopManagerNew.instance.closeAll();
  await sleeps(24);
  await taps('爆改咪波');
  const before = coins();
  await sees('帐篷咪');
  // A second player object with this player's token plays the other device.
  await friendLikes(19, Object.assign(new TestPlayer(server), { token: getUserData().token }));
  await likes('帐篷咪');
  // The coins are shown although the server answers this like with a repeat.
  await until(() => expect(coins() - before).toBe(50));
  expect(toasts.at(-1)).toBe(`点赞失败${Repeat}`);

  PopManagerNew.instance.closeAll();
  // Another day on it is Monday afternoon: the entrance is gone, and the server refuses likes too.
  await sleeps(24);
  await until(() => expect(isSeen('爆改咪波')).toBe(false));
  expect(await friendLikes(19)).toBe(ForbidVote);
});
