import { rnd } from '#core/random';
import { EMahjongPos } from '#messages/mahjong';
import { ColorAmount, MahjongBlockE } from '#rules/mahjong/tiles';

const { East, South, West, North } = EMahjongPos;
const { grass, carrot, corn, stump, cabbage, feeder, glove, bell, bonfire, wool_ball } = MahjongBlockE;

interface Move {
  pos: EMahjongPos;
  id: MahjongBlockE;
}

export interface GuideTurn {
  /** Takes the next tile of the wall. The kind only tells the reader which one that is. */
  draw?: Move;
  discard?: Move;
  peng?: { pos: EMahjongPos };
}

const any = (count: number): MahjongBlockE[] => Array.from({ length: count }, () => rnd(1, ColorAmount));

/** A game that teaches: the player takes two triples, sees others take theirs, and wins with the last draw. */
export const MahjongPlayingStageGuideConfig: {
  /** In the order of the deal. The first is the player. */
  seats: readonly EMahjongPos[];
  initBlocksHeapArray: readonly MahjongBlockE[];
  turns: readonly GuideTurn[];
} = {
  seats: [South, West, North, East],
  initBlocksHeapArray: [
    ...[grass, grass, grass, carrot, carrot, carrot, corn, corn, feeder, feeder, wool_ball, wool_ball, cabbage, bell],
    ...[bell, bell, bonfire, stump, ...any(10)],
    ...[feeder, ...any(13)],
    ...[corn, stump, stump, glove, ...any(10)],
    ...[...any(3), wool_ball, ...any(36)],
  ],
  turns: [
    { draw: { pos: East, id: corn }, discard: { pos: East, id: corn }, peng: { pos: South } },
    { discard: { pos: South, id: bell }, peng: { pos: West } },
    { discard: { pos: West, id: bonfire } },
    { draw: { pos: North, id: feeder }, discard: { pos: North, id: feeder }, peng: { pos: South } },
    { discard: { pos: South, id: cabbage } },
    { draw: { pos: West, id: stump }, discard: { pos: West, id: stump }, peng: { pos: East } },
    { discard: { pos: East, id: glove } },
    { draw: { pos: South, id: wool_ball } },
  ],
};
