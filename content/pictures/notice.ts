/*
 * Paints a notice board in a morning meadow, with two villagers who lean over it. The layers go
 * from back to front: sky and beams, hills, bunting, posts, villagers, the board with its sheet
 * and pins, then the bushes. Since the board follows the posts and the villagers, it covers
 * whatever of them reaches behind it.
 */
import { beams, wash } from '../backdrops';
import { pin } from '../blocks/kitchen';
import { colours, emojiAt, type Pictures } from '../drawing';
import { at, curve, INK, inside, mirrored, patch, rounded, shape } from '../mascot/pen';
import { bush, villager } from '../outdoors';
import { bunting } from '../race/pen';

const { coral, sun, mint, lilac, sky, haze, dawn } = colours;
const [WIDTH, HEIGHT] = [608, 832];
const MIDDLE = WIDTH / 2;
/**
 * The inset is half the outline's width of 5, so the line just touches the picture's edge. The
 * same path clips the scene and is then drawn outside the clip, which would otherwise cut the line
 * in half.
 */
const frame = rounded(2.5, 2.5, WIDTH - 5, HEIGHT - 5, 34);

/**
 * It starts at y = 690, behind the board, whose lower edge is at 732. The mirrored copy stands
 * between 508 and 538.
 */
const post = shape('M70,690V800H100V690z', '#E2A876', 4) + curve('M85,712V790', '#B9805A', 4);

/** Heralds lean over a board with a clean sheet on it. */
export const pictures: Pictures = {
  'notice/board': {
    width: WIDTH,
    height: HEIGHT,
    svg:
      inside(
        frame,
        wash('morning', WIDTH, 620, [sky, haze, dawn]) +
          beams(MIDDLE, 220, 14, 620, 0.36) +
          patch(`M0,600Q150,520 ${MIDDLE},590T${WIDTH},560V832H0z`, '#B2DFD2') +
          shape(`M-20,724Q${MIDDLE},690 ${WIDTH + 20},724V860H-20z`, mint, 4) +
          bunting(-10, WIDTH + 10, 34, 16, 14) +
          post +
          at(WIDTH, 0, mirrored(post)) +
          villager(92, 232, 160, '#FFD98A', 'happy', 'laugh') +
          at(166, 160, emojiAt('megaphone', -34, -34, 68), -10) +
          villager(516, 232, 156, '#A9DFF8', 'shining', 'round') +
          at(446, 164, emojiAt('postal-horn', -30, -30, 60), 8) +
          shape(rounded(22, 196, WIDTH - 44, 536, 20), '#E2A876', 5) +
          patch(rounded(34, 208, WIDTH - 68, 512, 12), '#D09A68') +
          patch(rounded(45, 224, WIDTH - 82, 494, 8), INK, 0.16) +
          shape(rounded(40, 214, WIDTH - 80, 498, 8), '#FFFDF6', 4) +
          pin(64, 212, coral) +
          pin(WIDTH - 64, 212, sun) +
          bush(-4, 822, 66, 42) +
          bush(WIDTH + 4, 822, 66, 42) +
          bush(62, 836, 44, 30, '#9AD8BC') +
          bush(WIDTH - 62, 836, 44, 30, '#9AD8BC') +
          [150, 458]
            .map((x, index) => at(x, 806, curve('M-9,0L-12,-10M0,0V-14M9,0L12,-10', index ? lilac : '#6DBFA2', 4.5)))
            .join(''),
      ) + curve(frame, INK, 5),
  },
};
