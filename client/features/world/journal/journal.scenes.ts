/*
 * Sets up named pictures of the journal: each scene prepares the server or the client's data,
 * opens a dialog and may tap its way further. The small builders at the top serve the scenes that
 * differ only in their data. What the server sends at login or with the first page has to be in
 * place before the journal opens.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { ItemId, ItemType } from '#schema/items';
import { MaxFlagId, TrendEvent } from '#schema/world';
import { type RunningGame, scene } from '#testing';
import { rigTraveller } from '../../../../server/features/world/rigging';
import { Block } from '../../block/block.api';
import { Costume } from '../../costume/costume.api';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { JournalTab } from './dialogs';
import { connects, type News, opensJournal, writeFeed } from './testing';

const data = MiboWorldDataManager.instance;
const helper = { nickName: '爱吃小笼包的咪波' };
/**
 * Awards are stored as JSON text, one object for each id, and all of them share the given type.
 */
const awards = (award_type: number, ids: number[]) => JSON.stringify(ids.map((award_id) => ({ award_id, award_type })));

/**
 * Takes a function and not a list, so that the entries are made while the scene runs. The block
 * prizes need this, as they call use(Block).
 */
const feed = (entries: () => News[]) =>
  scene({ activities: ['cards'] }, async (game) => {
    writeFeed(game, entries());
    await opensJournal(game, JournalTab.trend, 35);
  });

/**
 * The traveller is rigged before the journal opens, because connects takes over the user's data
 * from the login message.
 */
async function achievements(game: RunningGame, title: number): Promise<void> {
  // Both titles that the scenes wear, 9 and MaxFlagId.Travel, are among these owned ones.
  const titles = [3, 9, 12, 20, MaxFlagId.CollectFortune, MaxFlagId.Travel, MaxFlagId.PlanetTravelGroup];
  rigTraveller(game.server, game.uid, { title, titles, steps: 128_450, wins: 7, helps: 12, areas: [1, 2, 3] });
  await opensJournal(game, JournalTab.achievement, 38);
}

/** The panel of an activity, with this many of its costumes owned. */
const panel = (activity: number, owned: number) =>
  scene({ after: 1 }, async (game) => {
    const net = await connects(activity);
    // Takes the first costumes in the map's order, so panel(36, 2) adds two. This comes after
    // connects, which sets the activity and loads the configuration.
    for (const { award } of [...data.getCollectFortuneMap().values()].slice(0, owned)) use(Costume)!.addNewSkin(award);
    await game.open(ResConfig.worldDynamicPop, { net });
  });

const checkIns = (...steps: string[]) =>
  scene(async (game) => {
    // These spots are unlocked before the tab opens, so the lists show them from the start.
    data.addCheckIn(5, 6, 9, 10, 12);
    await opensJournal(game, JournalTab.checkIn);
    await game.does(...steps);
  });

/**
 * The panel scenes at the end count up from activity 35: the first number, 5, makes panel-35 with
 * five costumes, and the sixth, 3, makes panel-40 with three.
 */
export default {
  feed: feed(() => [
    [0, TrendEvent.skin, { name: '2705' }],
    [0, TrendEvent.help, { name: '一个名字特别特别长的玩家' }],
    [1, TrendEvent.gift, { name: '40001' }],
    [1, TrendEvent.identity, { name: '5' }],
    [2, TrendEvent.skin, { name: '57', ...helper }],
  ]),
  'feed-prizes': feed(() => [
    [0, TrendEvent.card, { awardInfo: '150103,150110,150121', ...helper }],
    [
      0,
      TrendEvent.block,
      { awardInfo: awards(ItemType.block, use(Block)!.getBlockCfgListByTopicId(3).slice(0, 4)), ...helper },
    ],
    [0, TrendEvent.block, { awardInfo: awards(ItemType.prop, [ItemId.PlanetCoin]) }],
    [0, TrendEvent.gift, { name: '30003', state: 1 }],
  ]),
  'feed-new': feed(() => []),
  binding: scene(({ open }) => open(ResConfig.worldDynamicBindingPop, {})),
  exchange: scene(({ open }) => open(ResConfig.worldGiftExchangePop)),
  sights: checkIns(),
  dishes: checkIns('美食'),
  spot: checkIns('冰雪大世界'),
  achievements: scene((game) => achievements(game, 9)),
  driving: scene((game) => achievements(game, MaxFlagId.Travel)),
  titles: scene(async (game) => {
    await achievements(game, 9);
    await game.taps('更换');
  }),
  'no-titles': scene(async (game) => {
    await opensJournal(game, JournalTab.achievement);
    await game.taps('更换');
  }),
  'new-title': scene(async ({ open }) => {
    // This dialog opens without connects, which would otherwise have loaded the configuration.
    await data.loadCfg();
    await open(ResConfig.worldGetAchievementPop, { info: { titleId: 7, reachedCount: 1204 } });
  }),
  help: scene(({ open }) => open(ResConfig.worldHelpPop, { isAll: true })),
  'help-follow': scene(({ open }) => open(ResConfig.worldHelpFollowPop, {})),
  set: scene(async (game) => {
    // Runs the steps of another scene in this game, activity 36 with two costumes owned, and goes
    // on from there.
    await panel(36, 2).prepare(game);
    await game.taps('right/box/button');
  }),
  ...Object.fromEntries(
    [5, 8, 6, 7, 8, 3, 6, 7, 8].map((owned, index) => [`panel-${35 + index}`, panel(35 + index, owned)]),
  ),
};
