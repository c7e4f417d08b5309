/*
 * Scenes of the race's dialogs and of the bar after a game, each under its own name. A scene
 * starts a game in a given state, then plays or opens its way to the moment to be shown. Waiting
 * for a text, as with sees, makes sure that the dialog is there before the scene goes on or ends.
 */
import { player } from '#core/player/player';
import { type NoData, ResConfig, ResStruct } from '#core/res-config';
import { pass } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { type RunningGame, scene } from '#testing';
import { losesAfter } from '../match/testing';
import { RaceDataManager } from './race-data-manager';
import { crowded, endsGame, racing, seesBoard } from './testing';

const winner = { ...racing, with: ['race-winner'], furnished: false };
const opensSeason = (game: RunningGame) => game.does('menu', '咪波咪波竞赛');
/**
 * Opens the dialog directly with two step ids, so no race has to be won for it. The steps needn't
 * be neighbours: 3 to 5 skips one.
 */
const rise = (lastId: number, curId: number) =>
  scene(async ({ open, sees }) => {
    await open(ResConfig.raceUpgradePop2, { lastId, curId });
    await sees('确定');
  });
/**
 * The wait grows with the distance that the runner has to cover: 12 percent gives 3.2 + 0.4 = 3.6,
 * and 72 percent gives 3.2 + 2.4 = 5.6.
 */
const bar = (options: typeof racing, percent: number) =>
  scene({ ...options, furnished: false, after: 3.2 + percent / 30 }, async (game) => {
    await endsGame(game, percent);
    await game.sees('当前赛况');
    await game.does('stadium/room', '确定');
  });

export default {
  board: scene({ ...racing, after: 5.2 }, async (game) => {
    // The board is seen twice in one race, so that the second one has an earlier standing, at 22
    // percent, to start from.
    await seesBoard(game, 22);
    await game.does('stadium/room', '确定');
    await game.sleeps(0.6);
    await seesBoard(game, 71);
  }),
  'board-late': scene(racing, async (game) => {
    await seesBoard(game, 100);
    await game.does('stadium/room', '确定');
    // Sleep is counted in hours. The board is then asked for directly, without another game.
    await game.sleeps(12);
    await RaceDataManager.instance.showRaceInfo();
    await game.sees('确定');
  }),
  'final-board': scene(winner, ({ sees }) => sees('确定')),
  'bar-after-loss': scene(racing, async (game) => {
    await losesAfter(game, 0.3);
    await game.does('refuse', 'stadium/room', '确定');
    await game.sees('重新挑战');
  }),
  'bar-after-win': scene({ ...racing, after: 5.2 }, async (game) => {
    await endsGame(game, 100);
    await game.sees('当前赛况');
    await game.does('stadium/room', '确定');
  }),
  'bar-with-all': bar(crowded, 12),
  'bar-midway': bar(crowded, 72),
  'bar-with-boats': bar({ activities: ['race', 'sprint', 'cards', 'dragon-boat'] }, 52),
  'sprint-rules': scene({ ...racing, day: 3 }, ({ open }) =>
    open(ResConfig.universalRulePop, { actType: EActivityType.SprintActivity }),
  ),
  'sprint-rules-alone': scene({ ...racing, day: 6 }, ({ open }) =>
    open(new ResStruct<NoData>('pop-dialog/dialog-national-help/prefab/raceRushHelpPop')),
  ),
  season: scene(racing, opensSeason),
  'season-prize': scene({ ...racing, after: 0.5 }, async (game) => {
    await opensSeason(game);
    await game.taps('division/trophy');
  }),
  carrots: scene({ after: 1.6 }, ({ open }) => open(ResConfig.raceStartPop2, { settlement: true, count: 8 })),
  'rise-to-silver': rise(3, 5),
  'rise-to-king': rise(25, 26),
  'rise-to-top': rise(45, 47),
  'season-end': scene({ with: ['race-season-over'], furnished: false }, async (game) => {
    // Counts the player as just seen. Someone who has been away for over a week isn't shown the
    // season's end, and the scene would wait for its button in vain.
    player.lastLoginTime = game.server.clock.seconds;
    await opensSeason(game);
    await game.sees('领取奖励');
  }),
  'first-season': scene({ furnished: false }, opensSeason),
  rules: scene(({ open }) => open(ResConfig.raceHelpPop)),
  divisions: scene(async ({ open, drags }) => {
    // Index 1 opens the help at the divisions, whose list the next step drags.
    await open(ResConfig.raceHelpPop, { index: 1 });
    await drags('divisions/list', 0, 200);
    await pass(2);
  }),
  'daily-prizes': scene(({ open }) => open(ResConfig.raceDailyAwardHelpPop)),
};
