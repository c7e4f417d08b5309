/*
 * Runs one scenario against six managers: a list is asked for, its answer is held back, a reward
 * is claimed meanwhile, and then the old list arrives. Each row of the table brings an `Errand`
 * that says how a manager learns its list, how it claims, and how to read whether the claim
 * counts. The rows share one running game, so each needs a reward that is still unclaimed when its
 * turn comes.
 */
import { expect, test } from 'vitest';
import { answers } from '#engine/testing';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, playing } from '#testing';
import { CardDataMgr } from '../features/card/manager/card-data-mgr';
import { DragonBoatDataMgr } from '../features/dragon-boat/dragon-boat-data-mgr';
import { LinkageTaskMgr } from '../features/linkage-task/linkage-task-mgr';
import { RaceCarDataMgr } from '../features/race-car/race-car-data-mgr';
import { StarFleetRankDataManager } from '../features/star-fleet/rank-data-manager';
import { ThemeDataMgr } from '../features/theme/theme-data-mgr';

await playing({
  hall: false,
  activities: ['cards'],
  with: ['theme-baker', 'star-picker', 'dragon-boat-winner', 'race-car-driver', 'star-fleet-ace', 'card-collector'],
});

const [theme, ladder, boats, cars, league, cards] = [
  ThemeDataMgr.instance,
  LinkageTaskMgr.instance,
  DragonBoatDataMgr.instance,
  RaceCarDataMgr.instance,
  StarFleetRankDataManager.instance,
  CardDataMgr.instance,
];

interface Errand {
  /**
   * Must be part of the address that `learns` asks, because `holdNextAnswer` picks the answer to
   * hold by it.
   */
  path: string;
  learns(): Promise<unknown>;
  claims(): Promise<unknown>;
  isClaimed(): boolean | undefined;
}

test.each<[string, Errand]>([
  [
    'theme event',
    {
      path: messagePaths.logic,
      learns: () => theme.reqThemeActivityInfo(),
      claims: () => theme.reqGetThemeReward(2),
      // The claim names 2, and the check reads index 1, the second entry.
      isClaimed: () => theme.getRewardData()[1]?.isGot,
    },
  ],
  [
    'linked game',
    {
      path: messagePaths.logic,
      learns: () => ladder.reqJumpInfo(4),
      claims: () => ladder.reqClaimJumpReward(4, 41_001, 0),
      isClaimed: () => ladder.getMissionList(4)[0]?.isGot,
    },
  ],
  [
    'dragon boats',
    {
      path: 'player_race_info',
      learns: () => boats.reqDragonRacePlayerInfo(),
      claims: () => boats.reqClaimReward(1),
      isClaimed: () => boats.getRaceInfo().redeemedList.includes(1),
    },
  ],
  [
    'car race',
    {
      path: 'race_car/info',
      learns: () => cars.reqRoomInfo(),
      claims: () => cars.reqClaimReward(1),
      isClaimed: () => cars.getRoomInfo()?.claimedList.includes(1),
    },
  ],
  [
    'star fleet',
    {
      path: messagePaths.planet,
      learns: () => league.reqStarFleetRankRaceRoomData(),
      claims: async () => league.reqClaimScoreReward((await league.getPointRewardConfigs())![0]!),
      isClaimed: () => league.getRoomInfo()?.claimedPointRewards.includes(1),
    },
  ],
  [
    'cards',
    {
      path: messagePaths.card,
      learns: () => cards.reqCardModuleInfo(),
      claims: () => cards.reqExchangeReward(cards.getCurrentSeasonActivityBagIds()[0]!),
      isClaimed: () => cards.getAllExchangedCardBag()?.includes(cards.getCurrentSeasonActivityBagIds()[0]!),
    },
  ],
])('a list of the %s that is older than a claim, but arrives after it, takes no claim back', async (_, errand) => {
  await errand.learns();
  // Undefined fails here too, so a row whose list was never learned can't pass as unclaimed.
  expect(errand.isClaimed()).toBe(false);
  const arrives = holdNextAnswer(errand.path);
  // Asked before the claim, so the held answer still says that nothing is claimed. Only this
  // answer is held: a claim on the same path gets through.
  const list = errand.learns();
  await answers();
  await errand.claims();
  expect(errand.isClaimed()).toBe(true);
  await arrives();
  // The manager must be done with the old list before the last check, or that check would prove
  // nothing.
  await list;
  expect(errand.isClaimed()).toBe(true);
});
