/*
 * Plays the card season in two journeys: one player fills an album, and two players give each
 * other cards. The tests prepare cards, stars and guilds directly on the server and then mostly
 * act through the page, so a player often has to return before the page shows what was prepared.
 * The outcome is checked on both sides, by what the page shows and by the copies and costumes that
 * the server holds.
 */
import { expect } from 'vitest';
import { albumsIn } from '../server/features/card/albums';
import { holdCards, holdStars } from '../server/features/card/prepared';
import { seasonOf } from '../server/features/card/seasons';
import { timeOf } from '../server/frame/days';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';
import { scoopsUntil } from './pool';

const season = { activities: ['cards'], clock: { time: timeOf(2 + 12 / 24) } };
const all = seasonOf(0).cards.map(({ cardId }) => cardId);
/**
 * Relies on the season's order, in which the apple comes first and the pear second. The zeros only
 * satisfy the type.
 */
const [apple = 0, pear = 0] = all;
const CONFIRM = 'dialog-send-to-friend-confirm/panel/send';

const copiesOf = async (player: Player) => albumsIn(player.server.store).get(await player.uid())?.copies;

/** A new member of a guild enters its lobby for the first time. */
async function visitsGuild(player: Player): Promise<void> {
  // The player must already be in a guild. The chest is opened before the return, so that the page
  // loads with it.
  openChest(player.server, await player.uid());
  await player.returns();
  await player.does('main/guild', '还有呢', '还有呢', '明白了');
}

journey(
  'a win drops a card that flies home, and the last one fills the album for a costume',
  async (player) => {
    const { server } = player;
    // A set, so a bag that is requested twice counts once. It must stay empty until the win, which
    // then loads a single bag.
    const bagsLoaded = new Set<string>();
    player.page.on('request', (request) => {
      const bag = /card-bag-\d+/.exec(request.url());
      if (bag) bagsLoaded.add(bag[0]);
    });
    await player.enters();
    const uid = await player.uid();
    server.wallet.grant(uid, [coins(200)]);
    putInGuild(server, uid);
    await visitsGuild(player);
    await player.does('玩法选择', '泳池救援');
    // Without random numbers all rings of the pool have the same colour.
    await player.page.evaluate(() => Object.assign(Math, { random: () => 0 }));
    await player.does('开始挑战');
    await scoopsUntil(player, '成功上岸');
    expect(bagsLoaded.size).toBe(0);
    await player.sees('获得卡牌');
    await player.sees('face/new/new-mark');
    await player.does('确定', 'confirm', '返回首页', 'bar/exit', 'back_btn');
    await player.sees('fly-card');
    expect([Object.values((await copiesOf(player))!), bagsLoaded.size]).toEqual([[1], 1]);

    await player.waits(3);
    await player.does('collect', '我知道了', '卡牌');
    await player.sees('pocket/content/red-dot');
    await player.does('确定', '咪波卡册');
    await player.sees('1/27');
    await player.does('pocket/content/red-dot');
    await player.sees('new-mark');

    // Leaves out the first card, the apple, so that the star chest below can give the one that
    // completes the album.
    holdCards(server, uid, all.slice(1));
    holdStars(server, uid, 50);
    await server.restart();
    await player.returns();
    await player.does('咪波卡册', '菜园小记', 'prize/claim');
    await player.sees('领取成功');
    await player.does('confirm', 'dialog-card-package-detail/album/close', '星星宝箱', 'box-1/open');
    await player.sees('苹果');
    await player.does('确定', 'dialog-card-star-box/panel/close', '领取奖励');
    await player.sees('27/27');
    await player.does('album/close');
    await player.sees('fly-card');
    await player.waits(4);
    expect(await player.isSeen('full-set')).toBe(false);

    await player.does('collect', 'stand-1/show', '装备');
    await player.sees('stand-1/show/worn');
    const prizes = server.costumes.of(uid).owned.slice(-2);
    // The newest costume must be the one that the season's own drop gives. The worn one may be
    // either of the last two, as both are prizes of this journey.
    expect(prizes.at(-1)!.id).toBe(server.wallet.drop(seasonOf(0).dropId)[0]!.id);
    expect(prizes.map(({ id }) => id)).toContain(server.costumes.of(uid).worn);
  },
  { ...season, failures: {} },
);

journey(
  'one player gives the other a card as a friend, and one that they ask the guild for',
  async (ann, join) => {
    const { server } = ann;
    server.town.empty();
    const bob = await join();
    for (const player of [ann, bob]) await player.enters();
    const [annId, bobId] = [await ann.uid(), await bob.uid()];
    // Ann picks her friend by this name in the page, so it must be set before she opens the album.
    server.players.change(bobId, { nickName: '波波' });
    server.friendships.begin(annId, bobId);
    // Two copies of each, so that Ann still has one after each gift.
    holdCards(server, annId, [apple, apple, pear, pear]);

    await ann.does('咪波卡册', '果园丰收', '苹果', '赠送', '波波', CONFIRM);
    await ann.sees('已将苹果卡赠送给该玩家');
    await bob.does('咪波卡册');
    await bob.sees('来自好友的赠送');
    await bob.does('领取');
    await bob.sees('已领取');

    // The inner call runs first: it puts Ann as chief into a guild, whose ID then brings Bob into
    // the same one.
    putInGuild(server, bobId, { id: putInGuild(server, annId, { job: 'chief', size: 1 }).id });
    for (const player of [ann, bob]) {
      await visitsGuild(player);
      await player.does('聊天记录');
    }
    await bob.does('求赠', 'panel/ask');
    await bob.sees('正在求赠香梨卡');
    await ann.does('赠送', CONFIRM);
    await ann.sees('已将香梨卡赠送给该玩家');
    await ann.sees('已赠送');

    // Bob has to open the game again before he claims the pear, which came through the guild and
    // not from the album's list of friends.
    await bob.returns();
    await bob.does('咪波卡册', '领取', 'dialog-card-gift-box/panel/close');
    await bob.sees('2/27');
    // Of Ann's two apples and two pears one each has moved to Bob, so nothing was lost or doubled
    // on the way.
    expect([await copiesOf(ann), await copiesOf(bob)]).toEqual(Array(2).fill({ [apple]: 1, [pear]: 1 }));
  },
  season,
);
