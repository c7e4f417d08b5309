/*
 * Walks a newcomer through the lobby of a guild: joining, the chest, a change of table, a chat
 * message, a daily game and the way out. Coins and tables are compared with the server's own data,
 * as the guild and its other members aren't fixed by the test.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { memberOf } from '../server/services/guilds/guild';
import { celebrates, wins } from './daily-game';
import { journey, type Player } from './journey';

/** Waits until the coins have flown to the counter. It must agree with the server. */
async function coinsArrive(player: Player, uid: string): Promise<void> {
  await player.sees('dialog-planet-coin-collected');
  // The counter climbs while the coins fly, so it is compared only after they have landed.
  await player.waits(4);
  await player.sees(`${player.server.wallet.count(uid, ItemId.PlanetCoin)}`);
}

journey(
  'a stranger joins a guild, is welcomed, opens the chest, moves to another table, chats and plays',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.taps('main/guild');
    await player.sees('探寻你的小星球，与他人一同游戏');
    await player.taps('立即加入');
    await player.taps('快速加入');

    await player.sees('welcome-light/beam');
    for (const words of ['还有呢', '还有呢', '明白了']) {
      await player.taps(words);
      // The guide needs a pause between its steps, or the next tap comes before its text.
      await player.waits(1.1);
    }
    await player.waits(4);
    await player.sees('300');
    await player.taps('content/chest');
    await player.sees('签到奖励');
    await player.waits(2);
    await player.taps('confirm');
    await coinsArrive(player, uid);

    const { members } = server.guilds.of(uid)!;
    // Counts the others at a table plus the player, wherever the player sits now. That is the
    // number of guests there after a move.
    const guests = (table: number) => members.filter((member) => member.table === table || member.uid === uid).length;
    const own = memberOf(server.guilds.of(uid)!, uid)!.table;
    // Takes the first other table where the player would be at most the sixth guest. With five
    // others there it still qualifies, with six it doesn't.
    const table = [1, 2, 3, 4].find((each) => each !== own && guests(each) <= 6)!;
    await player.taps(`table-${table}`);
    await player.waits(3);
    expect(memberOf(server.guilds.of(uid)!, uid)!.table).toBe(table);

    await player.waits(20);
    await player.taps('聊天记录');
    await player.types('input/field', '大家好');
    await player.taps('发送');
    await player.taps('close');
    // The bubble carries the uid, so it proves that the player's own message arrived and not just
    // any.
    await player.sees(`chat_bubble_${uid}`);
    await player.waits(6);
    await player.sees('bg/content');

    await player.does('玩法选择', 'daily/card', '开始!');
    await wins(player);
    await celebrates(player);

    await player.does('main/guild', 'back_btn');
    await player.sees('main/guild');
    // Leaving the lobby must close both connections. This is the only page on the server, so no
    // socket may be left.
    expect([...server.sockets.of('planet'), ...server.sockets.of('chat')]).toEqual([]);
  },
);
