/*
 * Lets two players talk, first in the world chat and then in a guild's chat. Both pages are open
 * at the same time, and what one player sends must appear at the other without a reload.
 */
import { putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';

async function says(player: Player, text: string): Promise<void> {
  await player.types('input/field', text);
  await player.taps('发送');
}

journey('two players meet in the world chat, and a face leads to its card', async (ann, join) => {
  const bob = await join();
  await ann.enters();
  await ann.taps('世界聊天');
  await ann.sees('pieces/head');
  await says(ann, '有人在看星星吗');

  await bob.enters();
  for (const each of ['menu', '世界聊天/row']) await bob.taps(each);
  await bob.sees('有人在看星星吗');
  await says(bob, '我在看呀');
  await ann.sees('我在看呀');
  await ann.waits(1);
  await ann.taps('pieces/head');
  await ann.sees('dialog-personal-info');
});

journey('a word in the guild’s chat reaches another member', async (ann, join) => {
  const bob = await join();
  let id: string | undefined;
  for (const player of [ann, bob]) {
    await player.enters();
    // `id` is still undefined for Ann. The guild she is put in gives its ID back, and the next
    // round passes it on, so Bob joins the same guild.
    ({ id } = putInGuild(ann.server, await player.uid(), { id, size: 4 }));
    await player.taps('main/guild');
    await player.taps('聊天记录');
    await player.sees('茶香不断，常来坐坐');
  }
  await ann.sees('空降到了星球');
  await says(bob, '今天的宝箱开了吗');
  await ann.sees('今天的宝箱开了吗');
});
