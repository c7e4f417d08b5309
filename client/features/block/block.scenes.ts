/*
 * Sets up the block dialogs in fixed states, so that each can be looked at by name. Most scenes
 * either open a dialog directly with made-up data or walk there through opensTin, whose further
 * arguments are the things to tap in order. What the player has is prepared beforehand, through
 * give or before.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { type GameOptions, scene } from '#testing';
import { Block } from './block.api';
import { idsOf, opensTin } from './testing';

/**
 * Thirty blocks: all sixteen of theme 4, eleven of theme 12 and three of theme 19.
 */
const give = [...idsOf(4), ...idsOf(12, 11), ...idsOf(19, 3)].map((id) => ({ id }));

/**
 * The first plan fills sixteen slots with eight blocks each of themes 9 and 5. The second is an
 * empty list, which means unlocked but not saved yet.
 */
const twoPlans: GameOptions['before'] = (server, uid) =>
  server.blocks.change(uid, (own) => Object.assign(own, { plans: [[...idsOf(9, 8), ...idsOf(5, 8)], []] }));

export default {
  package: scene(({ open }) => open(ResConfig.blockPackagePop, { list: idsOf(1, 4), noFly: true })),
  preview: scene(({ open }) => open(ResConfig.blockPackagePop, { list: idsOf(8), isPreview: true })),
  'large-package': scene(({ open }) =>
    open(ResConfig.blockPackagePop, { list: [...idsOf(5), ...idsOf(9, 8)], noFly: true }),
  ),
  flight: scene({ after: 1.5 }, () => use(Block)!.flyBlock(idsOf(5))),

  tin: scene((game) => opensTin(game)),
  tray: scene({ give }, (game) => opensTin(game, 'slot-6')),
  'tray-refused': scene({ give }, async (game) => {
    await opensTin(game, 'slot-6');
    // Set after the tray has opened, and for one request, so that the tap on offer-8 is what gets
    // refused.
    game.server.failures.set({ '/mibo/v1/game/block/equip_block': { code: 10001, times: 1 } });
    await game.taps('offer-8');
  }),
  'empty-tray': scene({ furnished: false }, async ({ open, taps }) => {
    await open(ResConfig.zandorCollectPop);
    await taps('slot-40');
    await taps('offer-1');
    await pass(3);
    await taps('slot-1');
  }),
  'forty-slots': scene(async ({ open, taps }) => {
    await open(ResConfig.zandorCollectPop);
    await taps('slot-3');
    await taps('offer-1');
    await pass(3);
  }),
  'forty-reset': scene(async ({ open, taps }) => {
    await open(ResConfig.zandorCollectPop);
    for (const each of ['slot-3', 'offer-1', '恢复默认', '确定']) await taps(each);
  }),

  album: scene({ give }, async ({ server, uid, open }) => {
    const won = idsOf(8, 5);
    server.wallet.grant(
      uid,
      won.map((id) => ({ id })),
    );
    // The theme 8 blocks are not part of give, so they count as new here. They were granted at the
    // server too, because the list asked for next is the server's.
    use(Block)!.addBlock(won);
    await use(Block)!.getSeverBlockList();
    await open(ResConfig.blockTopicAtlasPop);
  }),
  theme: scene((game) => opensTin(game, '图鉴及搭配', '甜品实验室')),
  'theme-with-gaps': scene((game) => opensTin(game, '图鉴及搭配', '海底散步')),

  save: scene((game) => opensTin(game, '保存搭配')),
  unlock: scene((game) => opensTin(game, '保存搭配', '搭配3')),
  plans: scene({ before: twoPlans }, (game) => opensTin(game, '图鉴及搭配', '搭配')),
  plan: scene({ before: twoPlans }, (game) => opensTin(game, '图鉴及搭配', '搭配', '搭配1')),
};
