/*
 * Brings the game to chosen moments, from the first sight of the stall to a finished room, by
 * means of the test helpers and taps on the labels that players see. Most scenes begin with a
 * visit to the stall, while the help and rules dialogs are opened directly.
 */
import { ResConfig } from '#core/res-config';
import { pass, touches } from '#engine/testing';
import { scene } from '#testing';
import { timeOf } from '../../../server/frame/days';
import { boardOf, cellOf, eats, playsGame, runsOut, startsGame, visitsStall } from './testing';

/**
 * 20.4 hours is 20:24, which lies within the offer's 20:00 to 21:00.
 */
const freeHour = { activities: ['fennix-free'], clock: { time: timeOf(1 + 20.4 / 24) } };

export default {
  stall: scene(visitsStall),
  'stall-free': scene(freeHour, visitsStall),
  'free-hour': scene(freeHour, ({ taps }) => taps('限时免费')),
  help: scene({ after: 5.9 }, ({ open }) => open(ResConfig.fennixHelpPop)),
  rules: scene(({ open }) => open(ResConfig.fennixRulePop, { playFun() {} })),
  lesson: scene({ after: 4.4 }, async (game) => {
    await visitsStall(game, { isNew: true });
    // A newcomer is met by the help dialog, which has to be closed before the start button can be
    // tapped.
    for (const each of ['我知道了', '开始游戏']) await game.taps(each);
  }),
  signal: scene({ after: 1.9 }, async (game) => {
    await visitsStall(game);
    await game.taps('开始游戏');
  }),
  catching: scene({ after: 0.3 }, async (game) => {
    await visitsStall(game);
    const board = await startsGame(game);
    await eats(board, 9);
    await game.sleeps(40 / 3600);
    // The finger goes down and moves but isn't lifted, so the scene stops in the middle of a drag.
    touches.press(1, cellOf(board, 6.7, 2.7));
    touches.move(1, cellOf(board, 8.3, 5.3));
  }),
  firecrackers: scene({ after: 0.3 }, async (game) => {
    await visitsStall(game);
    await runsOut(game, await startsGame(game));
  }),
  room: scene({ after: 3.5 }, async (game) => {
    await visitsStall(game);
    await playsGame(game, 12);
    await game.sees('当前赛况');
  }),
  end: scene({ after: 1.2 }, async (game) => {
    await visitsStall(game);
    await playsGame(game, 30);
    await game.taps('确定');
  }),
  overtaking: scene({ after: 4.6 }, async (game) => {
    await visitsStall(game);
    // A small first result gives the second game something to beat. With 45 the player's best
    // score changes, so the room opens by itself at the end.
    await playsGame(game, 2);
    // The first tap closes the room dialog. The restart button doesn't appear until that has
    // happened.
    for (const each of ['确定', '重新开始']) await game.taps(each);
    const board = await boardOf(game);
    await eats(board, 45);
    await runsOut(game, board);
    await game.sees('当前赛况');
  }),
  won: scene({ with: ['fennix-winner'], after: 1.4 }, async (game) => {
    await visitsStall(game);
    await pass(1);
  }),
};
