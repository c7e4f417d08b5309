/*
 * Walks from the hall into the guild, a small game and the world, and back again, with a look at
 * the picture on each stop. The server gets the chest, the coins and the guild first, as the walk
 * relies on them from its first tap.
 */
import { expect } from 'vitest';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { hostJourney } from './sandbox';

hostJourney(
  'wechat',
  'a tour through a guild, one of its small games and the world leads back to the hall',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    openChest(server, uid);
    server.wallet.grant(uid, [coins(1000)]);
    putInGuild(server, uid, {});
    await player.taps('main/guild');
    await player.taps('dialog-planet-guide/panel/close');
    await player.waits(2);
    await player.looks('tour-guild');

    for (const step of ['玩法选择', 'list/content/zandor', '开始挑战']) await player.taps(step);
    await player.sees('tray');
    // The board needs time to come to rest before its picture is taken.
    await player.waits(4);
    await player.looks('tour-small-game');
    for (const step of ['top/settings', '放弃挑战', '放弃', 'back_btn']) await player.taps(step);

    await player.taps('world-btn');
    await player.taps('close');
    await player.waits(2);
    await player.looks('tour-world');
    await player.taps('hud/back');
    await player.sees('main/guild');
    await player.waits(2);
    // The world's figures must not stay behind in the hall.
    expect(await player.isSeen('mibo-move')).toBe(false);
  },
  { emptyMeadow: false },
);
