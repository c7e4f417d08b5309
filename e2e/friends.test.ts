/*
 * Follows two players through a friendship, from the request to the removal, and one player
 * through filling in a card. Each step taken on one page is checked on the other, or after a
 * reload, so what is seen has gone through the server. The order of the taps matters, as each
 * dialog stays open until it is closed.
 */
import { expect } from 'vitest';
import { journey, type Player } from './journey';

/** The text of the node whose path has this end. */
async function reads(player: Player, end: string): Promise<string | undefined> {
  // Waiting comes first, because the list of nodes is read just once and a node that appears later
  // would be missed.
  await player.sees(end);
  const nodes = await player.inGame<{ path: string; text: string }[]>('nodes');
  return nodes.find(({ path }) => path.endsWith(end))?.text;
}

async function writes(player: Player, text: string): Promise<void> {
  await player.types('input', text);
  await player.does('发送');
}

journey('two players find each other by a number, write back and forth, and part', async (ann, join) => {
  const { server } = ann;
  // With the town empty, only these two can turn up in lists of friends, and the final check for
  // an empty list can hold.
  server.town.empty();
  const bob = await join();
  for (const [player, nickName] of [
    [ann, '安安'],
    [bob, '波波'],
  ] as const) {
    await player.enters();
    server.players.change(await player.uid(), { nickName });
  }

  await bob.does('menu', '俺的名片');
  await bob.sees('波波');
  // The number is taken from the card itself, so the search uses just what a player could pass on.
  const number = await reads(bob, '好友编号/value');
  await ann.does('咪波友', '添加好友');
  await ann.types('search/input', number!);
  await ann.does('搜索', '加为好友');
  await ann.sees('已提交好友申请');

  await bob.returns();
  await bob.sees('咪波友/body/red-dot');
  await bob.does('咪波友', '申请列表', '通过');
  await bob.sees('好友数量：1/100');

  // Bob is away. What Ann writes shows as a number on her row when he comes back.
  await ann.does('dialog-add-friend/panel/close', 'dialog-friend/panel/close', '咪波友', '波波', '私聊');
  // Two messages are sent one after the other, which is why the counter must read 2 when he is
  // back.
  for (const text of ['你好呀', '在吗']) await writes(ann, text);
  await ann.sees('在吗');
  await bob.returns();
  await bob.sees('咪波友/body/red-dot');
  await bob.does('咪波友');
  expect(await reads(bob, 'unread/text')).toBe('2');
  await bob.does('安安', '私聊');
  await bob.sees('你好呀');
  await writes(bob, '在的');
  await ann.sees('在的');
  await bob.does('dialog-friend-private/panel/close');
  // The row needs a moment to be drawn again after the chat closes. Without it the old counter
  // might still be seen.
  await bob.waits(1);
  expect(await bob.isSeen('unread')).toBe(false);

  await ann.does('dialog-friend-private/panel/close', '波波', '置顶', '确认');
  // Ann alone deletes the friend, yet both lists must end up empty.
  await ann.does('friend/pin', '删除', '确定删除');
  await bob.does('dialog-friend/panel/close', '咪波友');
  for (const player of [ann, bob]) await player.sees('你还没有好友，点击其他玩家可提出好友申请');
});

journey("a player's card keeps what was filled in when game and server restart", async (player) => {
  await player.enters();
  await player.does('menu', '俺的名片', 'no-gender/set', '男', '确认', 'no-area/set', '香港', '更换咪波队', '确定');
  await player.does('更换', '咪波咪波萌新', '确定');
  await player.sees('设置成功');
  // The server restarts before the page does, so the card can only come from what was stored.
  await player.server.restart();
  await player.returns();
  await player.does('menu');
  await player.sees('俺的名片');
  expect(await player.isSeen('俺的名片/row/red-dot')).toBe(false);
  await player.does('俺的名片');
  for (const each of ['panel/gender', '香港', 'banner', '咪波咪波萌新']) await player.sees(each);
  // A check for something absent passes at once on a card that isn't drawn yet. The loop above
  // first waits for the filled fields.
  expect(await player.isSeen('未设置')).toBe(false);
});
