import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { HandBlockAmount, MahjongBlockE, SEATS } from '#rules/mahjong/tiles';

const { grass, carrot, corn, stump, fork, cabbage, bell } = MahjongBlockE;
const pairs = [8, 9, 10, 11, 12, 14, 15].flatMap((kind) => [kind, kind]);

/**
 * East has three triples, and wins like this: throw the bell that is drawn, take South's stump, throw the cabbage, and call hu
 * on South's fork. South has nothing but pairs, so it throws what it draws.
 */
export const shortWin = (): number[] =>
  riggedWall(
    [[grass, grass, grass, carrot, carrot, carrot, corn, corn, corn, stump, stump, fork, fork, cabbage], pairs],
    [bell, stump, fork],
  );

/** When East throws the fork that it draws, South and West both win. */
export const doubleWin = (): number[] => {
  const waiting = waitingHand(grass, carrot, corn, stump, fork);
  return riggedWall([pairs, waiting, waiting], [fork]);
};

/** A wall that is empty after the first turn. */
export const shortDraw = (): number[] => riggedWall([]).slice(0, SEATS * HandBlockAmount + 1);
