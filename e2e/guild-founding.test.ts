/*
 * Takes a guild from its founding to its second member. Ann founds it with entry by application,
 * Bob finds it by the id read from the server, and the server admits him directly, without a tap
 * on Ann's page. Both pages must then show two members.
 */
import { expect } from 'vitest';
import { journey, type Player } from './journey';

/** Opens a tab of the list of guilds. Every newcomer gets a tip on the way. */
async function looksForGuild(player: Player, tab: string): Promise<void> {
  await player.enters();
  await player.taps('main/guild');
  await player.taps('立即加入');
  await player.taps(tab);
}

journey(
  'one player founds a guild, another finds it by its id, applies, and after a restart is let in',
  async (ann, join) => {
    const { server } = ann;
    await looksForGuild(ann, '创建星球');
    // The name has nine characters. The game warns, and cuts it to the first eight, which the
    // check of the stored name confirms.
    await ann.types('name-input', '草莓味的快乐小星球');
    await ann.sees('星球名字最多8个字符');
    await ann.taps('join-limit/right');
    await ann.sees('需要申请加入');
    await ann.taps('create');
    await ann.sees('garden/member');
    await ann.sees('(1/20)');
    const { id, name } = server.guilds.of(await ann.uid())!;
    expect(name).toBe('草莓味的快乐小星');

    const bob = await join();
    await looksForGuild(bob, '查找星球');
    await bob.types('id-input', id);
    await bob.taps('搜索');
    await bob.taps('加入');
    await bob.sees('取消申请');
    await bob.taps('panel/close');

    // The restart falls between application and admission, so admitting Bob works only if his
    // application was stored.
    await server.restart();
    expect(server.admissions.admit(await bob.uid())).toBe(true);
    await bob.taps('main/guild');
    for (const player of [bob, ann]) await player.sees('(2/20)');
  },
  { with: ['guild-founder'], failures: {} },
);
