/*
 * Brings the running game into the states that are worth looking at, one scene for each view of
 * the furniture feature. The helpers lead to a common starting point, such as the open editor, the
 * donation page or the shop, and a scene adds the last taps. Where something moves, the scene's
 * after value picks the moment.
 */
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { offersOn } from '../../../server/features/planet-furniture/shop';
import { PlanetDressUpPopConfig } from './planet-furniture.api';
import { entersFurnished, gives, opensEditor, type Stay } from './testing';

/**
 * Keys are positions: tables on 1 to 4, ornaments on 5 and 6, the floor on 7.
 */
const summer = { 1: 10003, 2: 10009, 3: 10005, 4: 10012, 5: 20015, 6: 20011, 7: 30005 };
const winter = { 1: 10004, 2: 10007, 3: 10010, 4: 10013, 5: 20009, 6: 20018, 7: 30011 };

/** The first members give coins, some much and some little. */
function residentsGive(game: RunningGame, count: number): void {
  // Every third member, beginning with the first, gives 2000. Four members thus give 2000 + 200 +
  // 200 + 2000 = 4400.
  for (const [at, { uid }] of game.server.guilds.of(game.uid)!.members.slice(0, count).entries())
    gives(game, uid, at % 3 ? 200 : 2000);
}

async function edits(game: RunningGame, position?: number, stay: Stay = { placed: winter }) {
  // The stay comes last, so it can replace the pieces. A caller who passes an empty stay also does
  // without the winter furniture.
  await entersFurnished(game, { pieces: [10002, 20001, 20006, 30002, 30015], ...stay });
  await opensEditor(game);
  // Position 0 means that no position is tapped, and the frames of all of them remain in view.
  if (position) await game.taps(`position-${position}/select-frame`);
}

async function donates(game: RunningGame, raised = 61_800) {
  await entersFurnished(game, { raised });
  await game.taps('donation-box');
  await game.sees('捐一次');
  await pass(1);
}

async function shops(game: RunningGame) {
  // The guild owns the fourth offer, so the shop shows an owned piece beside those for sale.
  await entersFurnished(game, { vouchers: 40, pieces: offersOn(1).slice(3, 4) });
  await game.taps('商店');
}

export default {
  lobby: scene({ after: 0.5 }, (game) =>
    entersFurnished(game, { size: 20, placed: summer, raised: 61_800, guided: 28 }),
  ),
  gifts: scene({ after: 0.6 }, async (game) => {
    await entersFurnished(game, { size: 20, placed: winter, raised: 8000 });
    residentsGive(game, 4);
  }),
  frames: scene({ after: 1 }, (game) => edits(game, 0, { guided: 12, placed: { 7: 30015 } })),
  editor: scene({ after: 0.8 }, (game) => edits(game, 5)),
  details: scene(async (game) => {
    await edits(game, 1, {});
    await game.taps('详情');
  }),
  cancel: scene(async (game) => {
    await edits(game, 7);
    for (const each of ['樱桃粉', 'fold', '取消']) await game.taps(each);
  }),
  welcome: scene({ after: 4.5 }, async (game) => {
    await entersFurnished(game, { guided: 509 });
    await game.taps('donation-box');
  }),
  donation: scene(donates),
  'box-opens': scene({ after: 1.3 }, async (game) => {
    // The next gift of 200 fills the box exactly.
    await donates(game, 99_800);
    await game.taps('捐一次');
  }),
  rules: scene(({ open }) => open(PlanetDressUpPopConfig.rulePop)),
  ranking: scene(async (game) => {
    await donates(game);
    residentsGive(game, 5);
    await game.taps('捐赠排行');
  }),
  contribution: scene(async (game) => {
    await entersFurnished(game);
    residentsGive(game, 5);
    for (const each of ['星球信息', '贡献排行', '周排行']) await game.taps(each);
  }),
  shop: scene(shops),
  purchase: scene(async (game) => {
    await shops(game);
    await game.taps('兑换');
  }),
  bought: scene({ after: 2 }, async (game) => {
    await shops(game);
    for (const each of ['兑换', '确定']) await game.taps(each);
  }),
};
