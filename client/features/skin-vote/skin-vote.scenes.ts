/*
 * Sets up the vote's screens for viewing, most by tapping through the running game as a player
 * would. Two are special: the plain panel is put on an empty stage, and the button that has no
 * place in the game is added as a guest.
 */
import { ResConfig } from '#core/res-config';
import { assets, Node, Prefab, prefab, stage } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { type RunningGame, scene } from '#testing';
import { DrawSkinVoteMainBtn } from './draw-skin-vote-main-btn';

const saturday = { activities: ['skin-vote'], day: 6 };

/**
 * Every path starts at the entrance. The taps run one after another, since each needs what the one
 * before has opened.
 */
const tapping =
  (...things: string[]) =>
  async ({ taps }: RunningGame) => {
    for (const thing of ['爆改咪波', ...things]) await taps(thing);
  };

const button = prefab(
  () => {
    const { node, mainBtn, remainTimeLabel, redDot } = sticker({ name: '投票', picture: 'vote-entrance/crayon' });
    return node.add(DrawSkinVoteMainBtn, { mainBtn, remainTimeLabel, redDotNode: redDot }).node;
  },
  'act',
  'vote-entrance',
);
/**
 * Shaped like a prefab module with a default export, as a guest's res has to return one.
 */
const guests = [{ at: 'hall/top-left', order: 1, res: async () => ({ default: button }) }] as const;

export default {
  works: scene(saturday, tapping('雨云咪', 'like', '确定', 'item-new-pop/confirm')),
  work: scene(saturday, tapping('章鱼咪')),
  question: scene(saturday, tapping('章鱼咪', 'like')),
  rules: scene(saturday, tapping('rules')),
  'plain-panel': scene({ ...saturday, day: 7, hall: false }, async () => {
    // Without the hall there is no dialog to hold the panel, so it is loaded by its path and
    // placed by hand.
    const panel = await assets.hold(ResConfig.drawSkinVote.path, Prefab);
    stage.root.addChild(new Node({ x: 375, y: stage.visible.height / 2 })).addChild(panel.instantiate());
  }),
  'entrance-and-button': scene({ ...saturday, plugIns: [{ guests }], after: 2 }),
};
