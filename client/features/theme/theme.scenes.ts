/*
 * Brings the theme event's screens up as named scenes, each played to its moment with the shared
 * test helpers.
 */
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { takes } from '../match/testing';
import { earnsTiers, entersScene, preDay, reachesCakes, seesGuide, themeDay, wayThrough } from './testing';
import { ThemeDataMgr } from './theme-data-mgr';

const data = ThemeDataMgr.instance;
const baker = { ...themeDay, with: ['theme-baker'], after: 0.5 };

const afterPasses = (passes: number, after: number) =>
  scene({ ...themeDay, after }, async (game) => {
    // Skipped for 0, because even an empty addition would mark today as won and the stage as
    // grown.
    if (passes > 0) data.addPassCount(passes);
    // The server's record must agree with the client's, since its next answer overwrites the pass
    // count.
    game.server.store.table('themeBakers').set(game.uid, { passes, passedOn: '', claimed: [] });
    await entersScene(game);
  });

export default {
  preview: scene(preDay, ({ does }) => does('主题挑战/btn')),
  rules: scene(preDay, ({ does }) => does('主题挑战/btn', '规则详情')),
  guide: scene({ ...themeDay, after: 1 }, seesGuide),
  cookies: scene({ ...themeDay, after: 3 }, async (game) => {
    await reachesCakes(game);
    await takes(game, wayThrough(game, 1).slice(0, 130));
  }),
  help: scene({ ...themeDay, after: 5 }, async (game) => {
    await reachesCakes(game);
    await game.taps('cake-layer/counter');
  }),
  finale: scene({ ...themeDay, after: 10 }, async (game) => {
    await reachesCakes(game);
    await takes(game, wayThrough(game, 1));
    // These tiers come by event, on top of those that the played taps have earned.
    earnsTiers(2);
  }),
  bare: afterPasses(0, 2),
  second: afterPasses(2, 6),
  grand: afterPasses(3, 21.6),
  rewards: scene(baker, async (game) => {
    await entersScene(game);
    await game.does('奖励');
  }),
  'rewards-in-game': scene(baker, async ({ open }) => {
    // Opens the dialog directly, without a visit to the theme's scene.
    await open(data.resConfig.themeRewardPop, { inGame: true });
    await pass(1.5);
  }),
};
