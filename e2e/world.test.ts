/*
 * Plays two journeys on the world map: a lone player loses, tries again, wins and then helps a
 * resident, and two players race for one gift. Known gifts are laid on the ground first, `walks`
 * and `winsLevel` then carry the players over tiles and through levels, and both journeys check
 * the server's records as well as the screens.
 */
import { expect } from 'vitest';
import { planWin } from '#rules/testing';
import { HOUR } from '#schema/times';
import { MaxFlagId } from '#schema/world';
import { tasksOf } from '../server/features/planet-task/tasks';
import { setOf, spots } from '../server/features/world/catalogue';
import { layGift, meadow, rigTraveller } from '../server/features/world/rigging';
import { around, type Tile } from '../server/features/world/terrain';
import { timeOf } from '../server/frame/days';
import { readMap } from '../server/services/day-levels';
import { putInGuild } from '../server/services/guilds/prepared';
import { fails, gameOf } from './daily-game';
import { journey, type Player } from './journey';

/** The day on which winning a level of the world map is a task of the guild. */
const TUESDAY = 2;
const LAST_SAILOR = setOf(35).at(-1)!;

/** The clock moves only with the players' frames, else gifts would burst too early on a busy machine. */
const onDay = (day: number) => ({ time: timeOf(day) + 12 * HOUR, stopped: true });
const ringOf = ({ x, y }: Tile) => `ring_${x}_${y}`;

/** Opens the world map for the first time, standing on this tile. */
async function arrives(player: Player, tile: Tile): Promise<void> {
  rigTraveller(player.server, await player.uid(), tile);
  await player.does('world-btn', 'next', 'next', 'worldHelpPop/panel/close');
}

/** Walks to a tile by tapping on it, or on the gift that floats in front of it. */
async function walks(player: Player, tile: Tile): Promise<void> {
  const gift = `item_${tile.x}_${tile.y}/giftNode/gift`;
  // A floating gift can cover the ring of its tile, so the gift is tapped whenever it is seen. The
  // coordinates that appear afterwards prove the arrival.
  await player.taps((await player.isSeen(gift)) ? gift : ringOf(tile));
  await player.sees(`坐标 ${tile.x},${tile.y}`);
}

async function facesLevel(player: Player): Promise<void> {
  await player.sees('block-area');
  await player.waits(3);
}

async function winsLevel(player: Player): Promise<void> {
  await facesLevel(player);
  // Map and seed come from the level that is now open, so the planned moves fit whichever level
  // the player was given. That is why `facesLevel` has to come first.
  const { map, mapSeed } = gameOf(player);
  await player.takes(planWin(readMap(map), mapSeed));
  await player.sees('- 点击跳过 -');
  await player.waits(0.5);
  await player.taps('- 点击跳过 -');
}

journey(
  'a player checks in, wins a gift at the second try, and helps a resident',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    putInGuild(server, uid, { size: 4 });
    const spot = spots()[0]!;
    // Each tile touches the next one on the route. From a spot at 100,100 the player starts at
    // 102,100 and goes to 101,100, then 101,101, then 100,101, which makes three steps.
    const [start, beside, lucky, held] = [
      [2, 0],
      [1, 0],
      [1, 1],
      [0, 1],
    ].map(([x, y]) => ({ x: spot.x + x!, y: spot.y + y! }));
    const endTime = server.clock.seconds + 3600;
    // This loop covers the whole neighbourhood, including the tiles of the two special gifts. They
    // have to be laid after it, or it would lay its own gifts over them.
    for (const tile of around(spot, 3)) layGift(server, tile, 0, { endTime });
    const costume = server.costumes.stillToWin(uid)[0]!;
    const owner = server.town.script({ nickName: '阿花' });
    layGift(server, lucky!, costume, { endTime });
    // This gift has an owner, which makes it the one to help with. Its costume differs from the
    // one that the player wins.
    layGift(server, held!, costume + 1, { endTime, owner: owner.uid });

    await arrives(player, start!);
    await walks(player, beside!);
    await player.taps('checkBubble');
    await player.sees(spot.desc2);
    await player.does('postcard/close');
    await walks(player, lucky!);
    await player.does('play', 'ok');
    await facesLevel(player);
    // The first try is lost on purpose, to reach the offer of another one.
    await fails(player);
    await player.does('refuse', '返回地图');
    await player.sees('再次挑战');
    await player.waits(1);
    // After the lost level the player may not leave the tile, so a tap on the neighbouring ring
    // must bring the refusal instead of a walk.
    await player.taps(ringOf(beside!));
    await player.sees('挑战成功后方可再次移动');

    await player.taps('再次挑战');
    await winsLevel(player);
    await player.does('topic-new-pop/confirm', '返回地图');
    await player.sees('fate-gift');
    await player.sees('现在可以帮助他人通关！');
    await player.does('确定', 'worldHelpFollowPop/panel/close', '马上更换!');
    await walks(player, held!);
    await player.does('取消', '帮助', '帮他!');
    await winsLevel(player);
    await player.taps('返回地图');
    await player.sees('谢谢~');
    await player.sees('ta的名片');
    await player.does('close', '确认', 'my-gift');
    await player.sees('帮助玩家 <color=#008AFF><size=36>阿花 </size></color>通关~');

    expect(server.costumes.of(uid).worn).toBe(costume);
    // Three walks give three steps, so the refused one wasn't counted. The lost try adds no win,
    // and the level played for the resident counts as a help, not as a second win.
    expect(rigTraveller(server, uid)).toMatchObject({ steps: 3, wins: 1, helps: 1, checkIns: [spot.eventId] });
    // The task is found by its text, so its id needn't be written here. The guild's record is
    // keyed by that id.
    const task = tasksOf(TUESDAY).find(({ desc }) => desc === '大世界通关')!;
    expect(server.store.table<{ record: object }>('guildTasks').get(uid)!.record).toMatchObject({ [task.id]: 100 });
  },
  { clock: onDay(TUESDAY) },
);

journey(
  "of two players one gets a set's last costume, and the other sees its title on the ground",
  async (ann, join) => {
    const { server } = ann;
    server.town.empty();
    await ann.enters();
    const bob = await join();
    await bob.enters();
    const home = meadow();
    const east = { ...home, x: home.x + 1 };
    const endTime = server.clock.seconds + 3600;
    for (const tile of around(home, 2)) layGift(server, tile, 0, { endTime });
    // Laid after the loop, which also covers this tile.
    layGift(server, home, LAST_SAILOR, { endTime });
    await arrives(ann, home);
    await arrives(bob, east);
    // Both players now stand on the tile of the same gift.
    await walks(bob, home);

    // Both open the gift before either confirms. Ann's `ok` is finished before Bob's begins, so
    // the winner of the race is certain and Bob must be told that the gift is taken.
    await ann.taps('play');
    await bob.taps('play');
    await ann.does('ok');
    await bob.taps('ok');
    await bob.sees('礼物已经被别人抢占了');
    await winsLevel(ann);
    await ann.does('topic-new-pop/confirm', '返回地图', '确定', 'worldHelpFollowPop/panel/close', '算了', 'my-gift');
    const titleRing = `${ringOf(home)}/title-ring/starRing`;
    // Winning the costume alone must not show the ring. Without this check, seeing it later
    // wouldn't prove that putting on the title brought it.
    expect(await bob.isSeen(titleRing)).toBe(false);
    await ann.does('马上装备');
    await ann.sees('装备成功');
    expect(rigTraveller(server, await ann.uid()).title).toBe(MaxFlagId.Navigator);
    await bob.sees(titleRing);
  },
  { clock: onDay(1), with: ['world-35', 'world-collector'] },
);
