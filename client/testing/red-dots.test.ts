/*
 * Walks the player from the hall to the place where each listed red dot goes out, and checks that
 * it was lit on the way and is out at the end. A table gives the steps for each dot, and one test
 * per entry follows them in the same running game. Dots that pass are collected for a later test,
 * which restarts the server and expects them to stay out. So the order of the tests matters: each
 * one inherits what the player has claimed and read before.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { furnishGuild } from '../../server/features/planet-furniture/prepared';
import { openChest } from '../../server/services/guilds/prepared';
import { isSent } from '../features/card/testing';
import { penFriend } from '../features/chat/testing';
import { LinkageTaskMgr } from '../features/linkage-task/linkage-task-mgr';
import { Planet } from '../features/planet/planet.api';
import { ends } from '../features/planet-task/testing';
import { raceWays } from '../features/star-fleet/race/testing';
import { WorldDynamicRedDotPathRecord } from '../features/world/data/mibo-world-data-manager';
import { playsBoard } from './year/plays';
import { clearsScreen } from './year/time';

const game = await playing({
  furnished: true,
  with: (
    'annual-summary anniversary-sign-in cards card-collector guild-chief mahjong rally-player skin-vote stack-card ' +
    'star-fleet-ace star-picker theme-baker wish-bottle world-36'
  ).split(' '),
  before(server, uid) {
    penFriend(server, uid).writes('在吗');
    // Today's chest would stand before the guild's furniture.
    openChest(server, uid);
  },
});
const { server, uid } = game;
for (const guide of ['planet_guide', 'world_help'] as const) void setUserSetting(guide, 1);

const count = (path: RedDotPath): number => RedDotManager.instance.getRedDotCount(path);

/**
 * Each round opens one unread chat and closes it again. The loop ends only because reading takes
 * the unread mark away; a mark that stayed would keep it going until the test times out.
 */
async function readsAll(): Promise<void> {
  while (game.isSeen('friend/unread')) {
    for (const step of ['friend/unread', '私聊', 'close']) {
      await game.taps(step);
      await looks();
    }
  }
}

/** As if everything that the journal can tell had just happened. */
async function lightsJournal(): Promise<void> {
  for (const path of Object.values(WorldDynamicRedDotPathRecord)) RedDotManager.instance.setRedDotCount(path, 1);
}

/**
 * How one red dot is put out. `lights` runs in the hall before the first step, then the steps run
 * in order with `looks` after each. Strings are texts or node names to tap, and one that stands
 * several times is tapped that often.
 */
interface Way {
  /** Taps and calls that lead from the hall to where the red dot goes out. */
  steps: (string | (() => Promise<void>))[];
  /** Lights a red dot that isn't lit from the start. */
  lights?(): unknown;
}

/**
 * The tests run in the order of these entries and share one player, so moving an entry can change
 * which dots are still lit when its turn comes.
 */
const ways: Partial<Record<RedDotPath, Way>> = {
  'game,annualSummary': { steps: ['年度总结/body'] },
  'game,anniversarySignIn': { steps: ['周年签到/body'] },
  'game,cardActivity,giftBox': {
    steps: ['咪波卡册/body', () => clearsScreen(1), '咪波卡册/body', 'gift', '领取'],
    lights: () => isSent(game, 150_103),
  },
  'game,collect,skinTab,search': { steps: ['装扮', 'go'] },
  'game,drawSkinVote': { steps: ['爆改咪波/body'] },
  'game,linkageTask': {
    steps: ['挑战任务/body', '领取', '领取'],
    async lights() {
      // Claims steps 0 to 16 one after the other, each request waiting for the answer to the one
      // before.
      for (let step = 0; step < 17; step++) await LinkageTaskMgr.instance.reqClaimJumpReward(4, 41_001, step);
    },
  },
  'game,menu,friend,friendApplication': { steps: ['咪波友/body', '申请列表', '拒绝', '拒绝'] },
  'game,menu,friend,friendMessage': { steps: ['咪波友/body', readsAll] },
  'game,menu,mail': { steps: ['菜单', '邮件', '确认', '确认', 'tabs/tab', '领奖', '领奖', '领奖'] },
  'game,menu,notice': { steps: ['菜单', '公告'] },
  'game,menu,personalInfo,changeArea': { steps: ['菜单', '俺的名片', 'no-area/set'] },
  'game,menu,personalInfo,changeTitle': { steps: ['菜单', '俺的名片', '称号/button'] },
  'game,miboRally,reward': { steps: ['咪波矿场/body', 'exchange-btn', '领取', '领取'] },
  'game,planet,chat,cardGain': { steps: ['星球', '聊天记录', '求赠'] },
  'game,planet,planetGameChoice,planetMahjong': { steps: ['星球', '玩法选择', '咪波麻将'] },
  'game,planet,planetGameChoice,planetStackCard': { steps: ['星球', '玩法选择', '泳池救援'] },
  'game,planet,planetInfo,planetMembers': {
    steps: ['星球', '星球信息', '星球成员', '申请列表', '通过', '拒绝', '拒绝'],
  },
  'game,planet,planetInfo,planetDressUp': {
    steps: ['星球', '星球信息', '星球装扮', 'position-1/select-frame', 'card/red-dot'],
    // The guild gets the piece on the server, and then the client is told separately that the
    // player hasn't looked at it yet.
    lights() {
      furnishGuild(server, uid, { pieces: [10_003] });
      use(Planet)!.recordNoWatchFurniture(10_003);
    },
  },
  'game,planet,planetTask': {
    steps: ['星球', '任务', () => pass(6, 20), 'chest-1', 'chest-2'],
    lights: () => ends(game, { kind: 'daily' }),
  },
  'game,shop,shopPlanetCoin,shopPlanetCoinFree': { steps: ['商店/body', '兑换星球币', 'free'] },
  // The first chest holds a coin for the capsule machine.
  'game,starFleetRaceActivity': { steps: ['飞船赛/body', 'chest_1/claim', 'chest_2/claim', '扭蛋机/body'] },
  'game,themeCake,reward': {
    steps: ['主题挑战/btn', '奖励', '领取'],
    lights: () => playsBoard(game, GAMETYPE.GAME_ThemeLevel, true).then(() => clearsScreen(1)),
  },
  'game,wishBottle,list,my': { steps: ['许愿瓶/body', '俺的瓶子', '查看'] },
  'game,world,dynamic': {
    steps: ['世界', lightsJournal, 'my-gift', '动态', '打卡', '美食', '活动', '成就', '更换'],
  },
  // These come last: blocks that are claimed above, and messages of other members, light them again.
  'game,collect,blockTab,block': { steps: ['装扮', '砖块', '图鉴及搭配'] },
  'game,planet,chat,chatUnread': {
    steps: ['星球', '聊天记录'],
    // The speaker is the first member who isn't the player, because the message has to come from
    // somebody else to be unread.
    lights: () => server.guildChat.say(server.guilds.of(uid)!.members.find((member) => member.uid !== uid)!.uid, '早'),
  },
};

/** Closes the dialogs that show what a claim brought. */
async function looks(): Promise<void> {
  await pass(1.5, 10);
  // `while` and not `if`, since closing one dialog can bring up another of the same kind. The
  // pause after each close gives the next one time to appear.
  for (const res of [ResConfig.worldGuidePop, ResConfig.itemNewPop, ResConfig.blockPackagePop, ResConfig.getCard])
    while (PopManagerNew.instance.isPopExist(res)) {
      PopManagerNew.instance.close(res);
      await pass(1, 10);
    }
}

/**
 * A path gets here only after its own test has passed, so a dot that failed there isn't reported a
 * second time below.
 */
const putOut: RedDotPath[] = [];

test.each(Object.entries(ways) as [RedDotPath, Way][])('%s goes out', async (path, { steps, lights }) => {
  await lights?.();
  await clearsScreen(1);
  // A dot may be lit from the start or only on the way, so it is counted after each step as well.
  // The journal's dots, for example, are set by the second step: `lit` can be 0 in the hall,
  // becomes positive there, and keeps that value when the count falls back to 0.
  let lit = count(path);
  for (const step of steps) {
    if (typeof step === 'string') await game.taps(step);
    else await step();
    await looks();
    lit ||= count(path);
  }
  await clearsScreen(1);
  // Both halves are needed: a dot that was never lit would also end at 0, and would pass without
  // having shown anything.
  expect([lit > 0, count(path)]).toEqual([true, 0]);
  putOut.push(path);
});

test('no red dot is lit again when the player comes back, also after a restart of the server', async () => {
  await server.restart();
  await game.backToHall();
  await clearsScreen(3);
  // `filter(count)` keeps the paths whose count isn't 0, so a failure lists the very dots that
  // came back.
  expect(putOut.filter(count)).toEqual([]);
});

test("after the fleet's week a red dot leads to the chest for the guild's place, and goes out there", async () => {
  const chest = 'game,starFleetRaceActivity,rewards,roomRankReward';
  await raceWays(game).endsWeek();
  await game.backToHall();
  await clearsScreen(2);
  // The dot must be lit before the taps, or the 0 at the end would prove nothing.
  expect(count(chest)).toBe(1);
  await game.taps('飞船赛/body');
  await game.taps('活动奖励');
  await pass(3, 10);
  expect(count(chest)).toBe(0);
});
