/*
 * Sets up the screens on which hints appear, one scene for each. Some open a dialog directly over
 * a button that is already there, others tap their way through the collection until the hint's
 * surroundings are in place.
 */
import { ResConfig } from '#core/res-config';
import { stage } from '#engine';
import { pass } from '#engine/testing';
import { EActEntranceContainerType } from '#live/act/act-config';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { dummyAct } from '#live/testing';
import { scene } from '#testing';
import { GuideType } from './guide.api';

/**
 * The world needs a shorter `after` than the default of 2: its flight ends after 1.3 seconds and
 * closes the guide.
 */
const pointing = (type: GuideType, target: string, after = 2) =>
  scene({ after }, async ({ open, sees }) => open(ResConfig.worldGuidePop, { type, btnNode: await sees(target) }));

export default {
  button: scene({ after: 1, plugIns: [dummyAct(0, EActEntranceContainerType.TopRight)] }, async ({ open, texts }) => {
    await pass(2);
    const { node } = stage.root.getAllBelow(ActEntranceComp).find((each) => texts(each.node).includes('活动1'))!;
    // The entrance is in the container at the top right, so the tip starts 550 to its left to have
    // room for the words.
    const tip = { tipText: '快去参与新活动吧！', tipPosition: { x: -550, y: 0 } };
    await open(ResConfig.btnPop, { btnNode: node, ...tip });
  }),
  entrance: pointing(GuideType.collectEntrance, 'collect'),
  menu: pointing(GuideType.menu, 'menu'),
  world: pointing(GuideType.worldBtn, 'collect', 1.1),
  batch: scene(async ({ taps, sees }) => {
    await taps('collect');
    // This title belongs to the guide for `batchCollection`, which the scene doesn't open itself
    // but waits for.
    await sees('皮肤收藏');
  }),
  favourites: scene(async ({ taps, sees }) => {
    await taps('collect');
    await sees('皮肤收藏');
    for (const step of ['批量收藏', 'stand-1/star', '保存']) await taps(step);
  }),
  block: scene({ before: (server) => server.switches.force({ block_open: true }) }, async ({ open, taps }) => {
    await taps('collect');
    // Closes the hint that is in front before the next one opens. The guide for blocks then needs
    // no `btnNode`, because its tab has a fixed place.
    await taps('我知道了');
    await open(ResConfig.worldGuidePop, { type: GuideType.block });
  }),
};
