/*
 * Sets up scenes that show the league's entrance, dialogs, tasks and capsule machine in chosen
 * states. Each scene prepares the server's data first, then opens a dialog and taps through it by
 * the names or texts of its buttons. `busyConsole` and `atMachine` hold the setup that several
 * scenes share.
 */
import { pass } from '#engine/testing';
import { ESpaceshipTaskType } from '#messages/star-fleet';
import { type RunningGame, scene } from '#testing';
import { changeFleet, offerTask } from '../../../server/features/star-fleet/testing';
import { gachaPop, StarFleetFullTipPop, StarFleetRankPrePop, StarFleetRankWelcomePop } from './dialogs';
import { DialogGachaMain } from './gacha/dialog-gacha-main';
import { flying } from './race/testing';
import { holdsCoins, opensTasks } from './testing';

const league = { activities: ['star-fleet'], furnished: false };
const crewed = {
  ...flying({ level: 8, sizes: [12], scores: [9400], job: 'chief' }),
  activities: ['star-fleet', 'cards'],
};

/** All kinds of task, a slot that waits, and mates at work. */
async function busyConsole(game: RunningGame): Promise<void> {
  const { server, uid } = game;
  const mates = server.guilds.of(uid)!.members.slice(0, 6);
  for (let type = 1; type <= 10; type++) {
    const ItemId = type === ESpaceshipTaskType.ESpaceshipWheel ? 160003 : 2;
    // Type 1 goes to slot 0 and type 10 to slot 9. The scores cycle through 220, 270 and 170, so
    // `offer-6` is type 7 with 220.
    offerTask(server, uid, { TaskType: type, ItemId, MaxProgress: 20, Score: 170 + 50 * (type % 3) }, type - 1);
  }
  changeFleet(server, uid, (fleet) => {
    const now = server.clock.seconds;
    fleet.tasksDone = 124;
    // This slot has no offer until 500 seconds from now, so it shows as waiting.
    fleet.slots[11] = { refillAt: now + 500 };
    // Must follow the loop above, since each taken task copies the offer in the slot of the same
    // index. The new ids from 900 keep the copies apart from one another.
    fleet.taken = mates.map((mate, index) => {
      const times = { RefreshTime: now, ExpireTime: now + 3725 };
      return { ...fleet.slots[index]!.offer!, ...times, TaskId: 900 + index, ReceiveUserId: mate.uid, Progress: 7 };
    });
  });
  // Opened last, so that the console shows the finished setup.
  await opensTasks(game);
}

/**
 * Returns a scene's steps rather than running them. Without arguments it stops at the opened
 * machine.
 */
const atMachine =
  (...steps: string[]) =>
  async (game: RunningGame) => {
    // Set before opening, so the dialog finds enough coins for either draw button.
    holdsCoins(game, 23);
    await game.open(gachaPop.main);
    // The dialog ignores its buttons while it syncs the coins, so the steps have to wait.
    await pass(0.5);
    await game.does(...steps);
  };

export default {
  hall: scene({ ...league, day: 3 }, ({ sees }) => sees('飞船赛')),
  preview: scene(league, ({ open }) => open(StarFleetRankPrePop)),
  rules: scene(league, async ({ open, taps }) => {
    await open(StarFleetRankPrePop);
    await taps('规则详情');
  }),
  welcome: scene(league, ({ open }) => open(StarFleetRankWelcomePop)),
  'no-seat': scene(league, ({ open }) => open(StarFleetFullTipPop)),
  offer: scene(crewed, async (game) => {
    await busyConsole(game);
    await game.taps('offer-6');
  }),
  'own-task': scene(crewed, async (game) => {
    await busyConsole(game);
    await game.does('offer-6', '接受');
    await pass(3);
  }),
  revoking: scene(crewed, async (game) => {
    changeFleet(game.server, game.uid, (fleet) => Object.assign(fleet, { tasksDone: 216 }));
    offerTask(game.server, game.uid, { TaskType: ESpaceshipTaskType.ESpaceshipMahjong });
    await opensTasks(game);
    await game.does('offer-0', 'give-up');
  }),
  members: scene(crewed, (game) => opensTasks(game, 1)),
  'task-done': scene({ ...league, after: 0.5 }, async (game) => {
    await atMachine()(game);
    const { banner } = game.shown(DialogGachaMain);
    // Arms the banner by hand, so the scene needs neither a task nor a lucky draw.
    banner.arm('飞船赛任务完成', '获得3个普通卡盒');
    banner.showIfArmed();
  }),
  machine: scene(league, atMachine()),
  chances: scene(league, atMachine('概率')),
  drawing: scene({ ...league, after: 2.9 }, async (game) => {
    await atMachine()(game);
    await game.taps('扭 1 个');
  }),
};
