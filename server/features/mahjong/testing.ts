import { riggedWall } from '#rules/mahjong/testing';
import { MahjongBlockE } from '#rules/mahjong/tiles';

const { grass, carrot, corn, stump, fork, cabbage, bell } = MahjongBlockE;
const pairs = [8, 9, 10, 11, 12, 14, 15].flatMap((kind) => [kind, kind]);

/**
 * East has three triples, and wins so: throw the bell that is drawn, take South's stump, throw the cabbage, and call hu
 * on South's fork. South has nothing but pairs, so it throws what it draws.
 */
export const shortWin = (): number[] =>
  riggedWall(
    [[grass, grass, grass, carrot, carrot, carrot, corn, corn, corn, stump, stump, fork, fork, cabbage], pairs],
    [bell, stump, fork],
  );
