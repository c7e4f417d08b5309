/*
 * Follows a player from the hall or the lobby through the race to the feature that a task asks
 * for, and back again. The server is given an offer, the taps walk the whole way, and each test
 * ends by checking what is on the screen, whether the hall is drawn and which music plays. All
 * tests share one game and one guild, so tasks and scores are cleared in between.
 */
import { beforeEach, expect, test } from 'vitest';
import { setUserSetting } from '#core/player/user-setting';
import { stage } from '#engine';
import { pass, until } from '#engine/testing';
import { ESpaceshipTaskType as Type } from '#messages/star-fleet';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { rigWheel } from '../../../server/features/planet-wheel/draw';
import { changeFleet, offerTask } from '../../../server/features/star-fleet/testing';
import { coins } from '../../../server/services/gifts';
import { openChest, putInGuild } from '../../../server/services/guilds/prepared';
import { entersLobby } from '../planet/lobby/testing';
import { StarFleetRankRaceUI, StarFleetRewardPop } from './dialogs';
import { flying, raceWays } from './race/testing';

const game = await playing({ ...flying({ sizes: [20] }), activities: ['star-fleet', 'cards'], give: [coins(5000)] });
const { server, uid, machine, does, sees, isSeen } = game;
const { race, reaches } = raceWays(game);
const [BELL, THREE_BELLS] = [160002, 8];

/**
 * Joins the addresses of all voices that sound now, so tests look for a part of the text.
 */
const heard = () => [...machine.speaker.voices].map(({ address }) => address).join();
const isHallDrawn = () => stage.root.find('game/main-layer/main-layer')!.isDrawn;

beforeEach(() => {
  void setUserSetting('planet_guide', 1);
  openChest(server, uid);
  // A task kept from the case before would bar the player from accepting the next, and used
  // chances would add up to the daily limit.
  changeFleet(server, uid, (fleet) => Object.assign(fleet, { taken: [], sailors: {} }));
});

const places = {
  hall: { arrives: () => pass(1), entrance: '飞船赛/body', sign: 'main/guild', music: 'main_music' },
  lobby: { arrives: () => entersLobby(game), entrance: 'left/飞船赛/body', sign: '玩法选择', music: 'planet_bgm' },
};

// The place matters as well as the kind: Zandor leads to the garden from the hall but into the
// game from the lobby, while Mahjong leads to the pavilion from both.
test.each([
  ['MainGame', 'hall', 'nothing-pop'],
  ['WorldGame', 'hall', 'mibo-move'],
  ['WorldHelp', 'lobby', 'mibo-move'],
  ['Zandor', 'hall', 'garden/member'],
  ['Zandor', 'lobby', 'game_container/zandor'],
  ['Mahjong', 'hall', 'pavilion'],
  ['Mahjong', 'lobby', 'pavilion'],
  ['Fennix', 'hall', '大胃王挑战'],
  ['StackCard', 'lobby', 'lobby/start'],
  ['Card', 'hall', 'sash'],
  ['CardBox', 'lobby', 'sash'],
] as const)('a task of the kind %s leads from the %s to its feature', async (kind, place, there) => {
  const { arrives, entrance } = places[place];
  offerTask(server, uid, { TaskType: Type[`ESpaceship${kind}`], MaxProgress: 3 });
  await arrives();
  await does(entrance, '挑战任务', 'offer-0', '接受', '前往');
  await sees(there);
  expect([isSeen('star-fleet-race'), isHallDrawn(), heard().includes('star-fleet')]).toEqual([false, true, false]);
});

test.each(['hall', 'lobby'] as const)(
  'the wheel turns above the race, the ship flies just its gain, and the %s comes back with its music',
  async (place) => {
    const { arrives, entrance, sign, music } = places[place];
    // Otherwise the player would finish missions of the wheel, too.
    server.store.table('wheelMissions').delete(uid);
    offerTask(server, uid, { TaskType: Type.ESpaceshipWheel, ItemId: BELL, MaxProgress: 5 });
    await arrives();
    await does(entrance, '活动奖励', '成员贡献', '任务列表', 'offer-0', '接受');
    // Each turn is rigged to three bells. The first brings 3 of 5, so the task goes on and the
    // console is opened again; the second passes the goal.
    for (const isDone of [false, true]) {
      await does('前往');
      rigWheel(server, uid, THREE_BELLS);
      await does('转一次');
      if (isDone) await sees('飞船赛任务完成');
      // The wheel can't be closed while it turns.
      for (let tap = 0; tap < 8 && isSeen('转一次'); tap++) await does('top/close');
      if (!isDone) await does('挑战任务');
    }
    await reaches('Match');
    await reaches('Finish');
    const isCovered = PopManagerNew.instance.isPopExist(StarFleetRewardPop);
    // The sailors were cleared before the test, so the ship starts from nothing, and its x of 150
    // is the gain of this one task.
    expect([race().selfFleetPerformer!.node.x, isCovered, isHallDrawn()]).toEqual([150, false, false]);
    expect(heard()).toContain('star-fleet_rank_sound_bgm');
    await does('menu/back');
    expect([isSeen(sign), isHallDrawn(), heard()]).toEqual([true, true, expect.stringContaining(music)]);
    expect(heard()).not.toContain('star-fleet');
  },
);

test('a player who has taken the place of a member with points is told that there is no seat', async () => {
  const { id, members } = server.guilds.of(uid)!;
  const mate = members.findLast((member) => member.uid !== uid)!.uid;
  changeFleet(server, uid, ({ sailors }) => Object.assign(sailors, { [mate]: { score: 100, chancesUsed: 1 } }));
  // The order matters: the player leaves, a newcomer takes that seat, the mate with points leaves,
  // and the player takes the mate's seat. The guild is as large as before, but the fleet still
  // holds the score of the mate who left, which takes up a place aboard.
  server.guilds.remove(uid);
  server.guilds.add(id, server.town.script().uid);
  server.guilds.remove(mate);
  putInGuild(server, uid, { id });
  await does(places.hall.entrance);
  await sees('星球船位已满');
  await does('好吧');
  await until(() => !PopManagerNew.instance.isPopExist(StarFleetRankRaceUI));
  expect([game.toasts, isHallDrawn(), heard()]).toEqual([[], true, expect.stringContaining('main_music')]);
});
