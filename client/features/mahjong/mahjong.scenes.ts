/*
 * Brings the game into the states that are worth a picture, from the prepare view to the results
 * and the single dialogs. The helpers build on each other: `hosts` and `finishes` both begin with
 * `arrives`. Rigged walls decide who wins, and `after` goes to `scene` with each state that needs
 * some time.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { type RunningGame, scene } from '#testing';
import { doubleWin, shortDraw, shortWin } from '../../../server/features/mahjong/testing';
import { MahjongDataMgr } from './room/mahjong-data-mgr';
import { becomesRegular, entersPavilion, startsGame } from './testing';

const festival = { activities: ['mahjong'] };

async function arrives(game: RunningGame): Promise<void> {
  await becomesRegular(game);
  await entersPavilion(game);
}

async function hosts(game: RunningGame): Promise<void> {
  await arrives(game);
  await game.taps('邀请星球成员');
  // Twenty seconds are the time until a player can invite again, so the invitation is available
  // once more in the picture.
  await pass(20);
}

/** The server plays for the player until the result shows. */
async function finishes(game: RunningGame, wall: number[]): Promise<void> {
  await arrives(game);
  await startsGame(game, wall);
  // This is a switch, so it must be called once: a second call would hand the game back to the
  // player.
  MahjongDataMgr.instance.reqTrusteeship();
  await pass(15);
  await game.sees('结算');
}

/**
 * The steps are the labels to tap on the way. None shows the first page, and each “还有呢” leads one
 * page on.
 */
const guidePage = (...steps: string[]) =>
  scene({ after: 1 }, async ({ open, does }) => {
    await open(ResConfig.mahjongGuide);
    await does(...steps);
  });

export default {
  prepare: scene({ ...festival, after: 0.5 }, arrives),
  room: scene({ after: 0.5 }, hosts),
  kick: scene({ after: 1 }, async (game) => {
    // The kick button belongs to the owner of a room, so the player has to host first.
    await hosts(game);
    await game.taps('kick');
  }),
  settings: scene({ after: 1 }, async (game) => {
    await arrives(game);
    await startsGame(game, shortWin());
    await pass(5);
    await game.taps('ui/settings');
  }),
  won: scene({ after: 7 }, (game) => finishes(game, riggedWall([waitingHand(1, 2, 3, 4, 5)], [5]))),
  lost: scene({ after: 4 }, (game) =>
    finishes(game, riggedWall([[6, 6, 7, 7, 8, 8, 9, 9, 10, 10, 11, 11, 12, 12], [], waitingHand(1, 2, 3, 4, 5)], [5])),
  ),
  twoWinners: scene({ after: 5 }, (game) => finishes(game, doubleWin())),
  draw: scene({ after: 4 }, (game) => finishes(game, shortDraw())),
  welcome: scene({ after: 0.5 }, ({ open }) => open(ResConfig.mahjongWelcome, { playFunc() {} })),
  rules: scene(({ open }) => open(ResConfig.mahjongHelp)),
  company: guidePage(),
  triple: guidePage('还有呢'),
  victory: guidePage('还有呢', '还有呢'),
};
