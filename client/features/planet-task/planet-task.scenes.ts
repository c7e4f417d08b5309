/*
 * Sets up the states in which the task board, its dialogs and the strip after a game can be looked
 * at. A scene first puts the guild and finished games on the server, then opens the page, so that
 * the first answer already holds them. `daily` and `team` are the beginnings that several scenes
 * share, and `after` lets time go by once a scene's steps are done.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { assets, Prefab, stage } from '#engine';
import { pass } from '#engine/testing';
import { entersIn } from '#live/testing';
import { PlanetGameType } from '#messages/planet-game';
import { type RunningGame, scene } from '#testing';
import { losesAfter, wins } from '../match/testing';
import { entersLobby } from '../planet/lobby/testing';
import { DialogPlanetTaskConfirmUi } from './daily/dialog-planet-task-confirm-ui';
import { PlanetTaskMgr } from './planet-task-mgr';
import { ends, joinsIdleGuild, opensBoard, teamPlays } from './testing';

async function daily(game: RunningGame): Promise<void> {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  ends(game, { kind: 'world', percent: 45 });
  await opensBoard(game);
}

/**
 * A round takes 20 points, so 53 games make two full rounds and 13 points of the third.
 */
async function team(game: RunningGame, size: number, games: number): Promise<void> {
  joinsIdleGuild(game, { size });
  teamPlays(game, games);
  await opensBoard(game);
  await game.taps('星球任务');
}

export default {
  stars: scene({ after: 1.7 }, daily),
  daily: scene({ after: 0.4 }, async (game) => {
    // The stars need time to land before the chests can be opened. Chest 1 is claimed, then chest
    // 3 is tapped.
    await daily(game);
    await pass(5);
    await game.taps('chest-1');
    await game.sees('confirm');
    await pass(2);
    await game.taps('confirm');
    await pass(3);
    await game.taps('chest-3');
  }),
  moved: scene(async (game) => {
    joinsIdleGuild(game);
    // A member who moved on the current day can't do tasks, so the board opens without cards.
    game.server.guilds.changeMember(game.uid, { movedOn: game.server.clock.dayNumber });
    await opensBoard(game);
  }),
  team: scene({ after: 6 }, async (game) => {
    await team(game, 20, 53);
    await game.sees('上轮赛况');
    await pass(2);
    await game.taps('确定');
  }),
  mahjong: scene({ day: 8, after: 5 }, async (game) => {
    const { guilds, gameEnded, store } = game.server;
    guilds.games.set(PlanetGameType.Mahjong, 100);
    joinsIdleGuild(game, { size: 7 });
    // The server is told of 14 wins directly, so no game has to be played.
    for (let at = 0; at < 14; at++)
      store.transaction(() => gameEnded.tell({ uid: game.uid, kind: 'mahjong', won: true }));
    await opensBoard(game);
    await game.taps('星球任务');
  }),
  rules: scene(({ open }) => open(ResConfig.planetTaskRulePop, { isTeam: true })),
  confirm: scene(async (game) => {
    joinsIdleGuild(game);
    // `taskDailyInfo` is null until the daily answer has come, and the dialog below needs its
    // first task.
    await entersLobby(game);
    const view = stage.root.addChild((await assets.load('planet-task/do_task_confirm_ui', Prefab)).instantiate());
    view.set({ x: stage.visible.width / 2, y: stage.visible.height / 2 });
    view.get(DialogPlanetTaskConfirmUi)!.show(PlanetTaskMgr.instance.taskDailyInfo!.taskList[0]!, () => {});
    await pass(0.5);
  }),
  'strip-won': scene({ after: 1 }, async (game) => {
    await wins(game);
    await game.sees('- 点击跳过 -');
    await pass(1);
    await game.taps('- 点击跳过 -');
    await game.taps('topic-new-pop/confirm');
    await game.sees('常规关卡通关');
  }),
  'strip-lost': scene({ after: 1 }, async (game) => {
    await entersIn(game, Platform.wx);
    await game.switches({ linkageGame: true });
    await losesAfter(game, 0.66);
    await game.taps('refuse');
    await game.sees('常规关卡进度60%');
  }),
};
