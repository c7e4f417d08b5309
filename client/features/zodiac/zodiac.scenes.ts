/*
 * These scenes show the zodiac's button and dialogs on one prepared day. Four open a dialog
 * directly, while the ranking and the reward first need a camp or a clear.
 */
import { sleepsDays } from '#live/testing';
import { scene } from '#testing';
import { clearsFor, opensRanking, zodiacDay } from './testing';
import { ZodiacCfg } from './zodiac-cfg';
import { ZodiacMgr } from './zodiac-mgr';

const day = { ...zodiacDay, after: 0.6 };

export default {
  entrance: scene(day, ({ sees }) => sees('生肖排行/body')),
  welcome: scene(day, ({ open }) => open(ZodiacCfg.popRes.welcome, {})),
  picker: scene(day, ({ open }) => open(ZodiacCfg.popRes.select, { index: 5 })),
  question: scene(day, ({ open }) => open(ZodiacCfg.popRes.confirm, { index: 3 })),
  ranking: scene(day, async (game) => {
    await ZodiacMgr.instance.reqJoin(4);
    await opensRanking(game);
  }),
  reward: scene(day, async (game) => {
    // The reward is for the day before, so the clear has to come before the night.
    await clearsFor(game, 7);
    await sleepsDays(game, 1);
    await opensRanking(game);
  }),
  rules: scene(day, ({ open }) => open(ZodiacCfg.popRes.rule, {})),
};
