/*
 * Sends one message each way through the world chat, then opens a personal card from a face beside
 * the pieces.
 */
import { journey, type Player } from './journey';

async function says(player: Player, text: string): Promise<void> {
  await player.types('input/field', text);
  await player.taps('发送');
}

journey('two players meet in the world chat, and a face leads to its card', async (ann, join) => {
  const bob = await join();
  await ann.enters();
  ann.server.town.empty();
  await ann.taps('世界聊天');
  await ann.waits(1);
  await says(ann, '有人在看星星吗');

  // Bob enters after Ann has spoken, so he must find an earlier message.
  await bob.enters();
  for (const each of ['menu', '世界聊天/row']) await bob.taps(each);
  await bob.sees('有人在看星星吗');
  await says(bob, '我在看呀');
  await ann.sees('我在看呀');
  await ann.waits(1);
  await ann.taps('pieces/head');
  await ann.sees('dialog-personal-info');
});
