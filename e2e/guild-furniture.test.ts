/*
 * Lets a member's donation complete a guild's box while its chief looks on, then has the chief buy
 * a piece of furniture and arrange the lobby. The server prepares guild, vouchers and coins before
 * either page opens the lobby. Which piece is on offer depends on the server's day, so the test
 * looks it up instead of naming it.
 */
import { expect } from 'vitest';
import { furnishGuild } from '../server/features/planet-furniture/prepared';
import { offersOn } from '../server/features/planet-furniture/shop';
import { readTable } from '../server/frame/tables';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { journey } from './journey';

const frame = (position: number): string => `position-${position}/select-frame`;

journey(
  'a member fills the box before the eyes of the chief, who buys a piece and furnishes the lobby',
  async (chief, join) => {
    const { server } = chief;
    await chief.enters();
    const member = await join();
    await member.enters();
    // The first call makes the guild with its chief, and its id puts the second player into the
    // same one.
    const { id } = putInGuild(server, await chief.uid(), { job: 'chief', size: 1 });
    putInGuild(server, await member.uid(), { id });
    // The box lacks exactly the 200 coins that the member is granted next: 99,800 + 200 = 100,000.
    // One donation fills it, and the counter starts again at 0.
    furnishGuild(server, await chief.uid(), { vouchers: 25, raised: 99_800, pieces: [30005] });
    server.wallet.grant(await member.uid(), [coins(200)]);
    for (const player of [chief, member]) {
      // Today's chest is opened beforehand, so that it doesn't get in the way.
      openChest(server, await player.uid());
      await player.does('main/guild', '还有呢', '还有呢', '明白了');
      await player.sees('99800/100000');
    }

    await member.does('donation-box', '我知道了', 'donation-box');
    await member.taps('捐一次');
    await chief.sees('gifts/coin');
    await chief.sees('0/100000');
    await member.sees('获得家具');
    await member.does('confirm');

    await chief.does('商店', 'offer-1/exchange', '确定');
    const pieces = readTable<{ furnitureId: number; type: 1 | 2 | 3; name: string }>('data/gd_planet_furniture_data');
    // The first offer of the day is the one behind the button of offer-1.
    const bought = pieces.find(({ furnitureId }) => furnitureId === offersOn(server.clock.dayNumber)[0])!;
    // The type of a piece decides its place: a piece of type 2, for example, goes to position 6.
    const position = { 1: 1, 2: 6, 3: 7 }[bought.type];
    await chief.sees(bought.name);
    await chief.does('confirm', 'close', '星球信息', '星球装扮');
    // This change is cancelled on purpose. Position 7 must keep its old piece, unless the bought
    // one goes there.
    await chief.does(frame(7), '龙舟竞渡', 'fold', '取消', '确定', '星球信息', '星球装扮');
    await chief.does(frame(position), bought.name, frame(5), '移除', 'fold', '保存');
    // The computed key comes last, so that the bought piece replaces the default of its position.
    // Position 5 is 0 because its piece was removed.
    const placed = { 1: 10001, 5: 0, 6: 0, 7: 30001, [position]: bought.furnitureId };
    expect(server.homes.of(id).placed).toMatchObject(placed);
  },
);
