/*
 * Brings the costume page and its details dialog into fixed states, by taps, by a search, or by
 * opening the dialog directly. The scenes made with `tapping` first change the player's wardrobe
 * on the server, so the page already finds a worn costume and favourites when it opens.
 */
import { ResConfig } from '#core/res-config';
import { type RunningGame, scene } from '#testing';
import { enterTheatre } from './testing';

/** Enters as a player with some favourites, and taps on one step after the other. */
const tapping = (...steps: string[]) =>
  scene(
    {
      before: (server, uid) =>
        server.costumes.change(uid, (wardrobe) => {
          wardrobe.worn = 22;
          // The place in this list is the favourite's order, from 1: 22 gets 1 and 7 gets 7. A
          // number that is not owned would make `Object.assign` throw.
          for (const [order, id] of [22, 5, 9, 25, 12, 3, 7].entries()) {
            Object.assign(wardrobe.owned.find((each) => each.id === id)!, { is_collect: 1, collect_order: order + 1 });
          }
        }),
    },
    async (game) => {
      await enterTheatre(game);
      for (const step of steps) await game.taps(step);
    },
  );

const searching = (text: string) =>
  scene(async (game: RunningGame) => {
    await enterTheatre(game);
    await game.types('input', text);
    await game.taps('go');
  });

export default {
  owned: tapping(),
  locked: tapping('next', 'next'),
  marking: tapping('批量收藏'),
  sorting: tapping('显示收藏', '手动排序', 'stand-2/show'),
  unsaved: tapping('批量收藏', 'stand-1/star', '批量收藏'),
  favourite: tapping('stand-5/show'),
  worn: tapping('stand-2/show'),
  found: searching('生'),
  'none-found': searching('没有这个名字没有这个名字'),
  'to-be-won': scene(({ open }) => open(ResConfig.skinDetailsPop, { skinId: 2141 })),
  'of-a-topic': scene(({ open }) => open(ResConfig.skinDetailsPop, { skinId: 9 })),
};
