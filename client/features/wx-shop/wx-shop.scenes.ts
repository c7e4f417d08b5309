/*
 * Two scenes enter through the hall: one stops at the entrance, the other goes on to a video gift.
 */
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { entersInWeChat } from './testing';

export default {
  entrance: scene(async (game) => {
    await entersInWeChat(game);
    await game.sees('绿钻活动/body');
  }),
  items: scene(async (game) => {
    await entersInWeChat(game);
    await game.taps('绿钻活动/body');
    await game.taps('看广告赠送');
    await pass(6);
  }),
};
