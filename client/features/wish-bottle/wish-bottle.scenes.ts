/*
 * Describes the states of this feature that can be shown as scenes. Each scene starts a game with
 * the activity open, and `way` taps from the hall to the sea and onwards.
 */
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';

const open = { activities: ['wish-bottle'] };

/** Goes to the sea, and taps these in turn. */
const way =
  (...steps: string[]) =>
  async ({ taps }: RunningGame) => {
    // The taps must run one after the other, because each may open what the next one needs.
    for (const each of ['许愿瓶', ...steps]) await taps(each);
  };

export default {
  sea: scene({ ...open, after: 1.5 }, way()),
  rules: scene(open, way('help')),
  wishing: scene(open, async (game) => {
    await way('许个愿')(game);
    await game.types('点击输入', '希望今年能把每天的第二关都过掉，顺便把外婆家的桂花糕吃个够');
  }),
  fishing: scene({ ...open, after: 3 }, way('捞一个')),
  commenting: scene(open, async (game) => {
    await way('捞一个', 'like', '留言')(game);
    await game.types('输入聊天内容', '我也想！一起加油，明天一定会更好的，记得回来还愿哦');
    await game.taps('发送');
    // Sending closes the input. The pause leaves time for the answer, after which the comment
    // button is back and can be tapped.
    await pass(1);
    await game.taps('留言');
  }),
  fished: scene(open, way('俺的瓶子', '捞来的瓶子')),
  'own-paper': scene(open, way('俺的瓶子', '查看')),
  deleting: scene(open, way('俺的瓶子', 'delete')),
  'no-bottles': scene({ ...open, furnished: false }, way('俺的瓶子')),
};
