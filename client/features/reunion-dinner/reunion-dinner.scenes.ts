/*
 * Sets up the dinner's views as scenes, from the table and its rules to each kind of prize. The
 * prize scenes share `winning`, which earns a card, draws, waits and then taps on.
 */
import { pass } from '#engine/testing';
import { PreNewYearRewardType } from '#schema/dinner';
import { scene } from '#testing';
import { dinnerDay, earnsCards } from './testing';

const { Code, Goods, Items } = PreNewYearRewardType;

/**
 * The wait picks the moment to show: 0.1 is amid the scratching, 2.2 after it, and 3.6 when the
 * prize's dialog can be tapped.
 */
const winning = (prize: PreNewYearRewardType, seconds: number, ...then: string[]) =>
  scene({ ...dinnerDay, after: 0 }, async (game) => {
    await earnsCards(game, prize);
    await game.taps('抽奖');
    await pass(seconds);
    await game.does(...then);
  });

export default {
  table: scene(dinnerDay, async ({ server, uid, does, sleeps }) => {
    server.gameEnded.tell({ uid, kind: 'daily', won: false, percent: 85 });
    await does('年夜饭', 'preNewYear-main/panel/close');
    await sleeps(1);
    await does('年夜饭');
  }),
  rules: scene(dinnerDay, ({ does }) => does('年夜饭', 'help')),
  scratching: winning(Code, 0.1),
  scratched: winning(Code, 2.2),
  code: winning(Code, 3.6),
  block: winning(Items, 3.6),
  goods: winning(Goods, 3.6),
  address: winning(Goods, 3.6, '填写地址'),
  prizes: winning(Goods, 3.6, 'preNewYear-prizeDetail/panel/close', 'my-prizes'),
};
