/*
 * Draws a workshop as a wide banner, and three small pictures of a mibo beside a thing, one for
 * each state of an application. In the workshop the lamp's beam reaches down to 250, but the bench
 * is painted after it from 186 and hides the rest; the sample tiles come last and stand in front.
 * The three states share one function and differ in emoji, fur colour, eyes and mouth.
 */
import { colours, type Drawing, emojiAt, type Pictures } from '../../drawing';
import type { Eyes, Mouth } from '../../mascot/motion';
import { at, curve, INK, inside, light, oval, patch, rounded, shape } from '../../mascot/pen';
import { villager } from '../../outdoors';

const { white, cream, coral, sun, mint, lilac, lilacEdge } = colours;
const [WIDTH, HEIGHT] = [572, 246];
/**
 * The inset is half of the outline's width of 5, so the stroke ends exactly at the picture's edge
 * and is not cut.
 */
const frame = rounded(2.5, 2.5, WIDTH - 5, HEIGHT - 5, 30);

/**
 * The wooden back reaches 32 below the point and the cream face 24, so a strip of 8 shows as the
 * tile's thickness.
 */
const tile = (x: number, y: number, face: string, turn: number): string =>
  at(
    x,
    y,
    shape(rounded(-26, -24, 52, 56, 10), '#E3C9A0', 3.5) +
      shape(rounded(-26, -30, 52, 54, 10), cream, 3.5) +
      emojiAt(face, -19, -22, 38),
    turn,
  );

/** The workshop where new tiles are tried: plans on the wall, a gauge, and samples on the bench. */
const workshop =
  patch(frame, '#CFE6F7') +
  [0, 1, 2, 3, 4, 5].map((index) => curve(`M${48 + index * 96},0V190`, light('#CFE6F7', 0.5), 5)).join('') +
  at(
    96,
    108,
    shape(rounded(-58, -42, 116, 84, 6), '#6F8FD8', 4) +
      curve('M-42,-24H42M-42,0H12M-42,22H28M24,-6l14,14l-14,14', white, 3.5),
    -3,
  ) +
  at(
    486,
    106,
    shape(oval(0, 0, 40), white, 4.5) +
      curve('M-24,12A27,27 0 0 1 24,12', mint, 9) +
      curve('M0,8L14,-16', coral, 5) +
      patch(oval(0, 8, 5), INK),
  ) +
  curve('M286,0V46', INK, 5) +
  patch('M250,74L176,250H396L322,74z', '#FFF3C4', 0.5) +
  shape('M246,76Q250,42 286,42T326,76z', sun, 4.5) +
  shape(`M-10,186H${WIDTH + 10}V260H-10z`, lilac, 5) +
  curve(`M0,214H${WIDTH}`, lilacEdge, 4) +
  tile(66, 186, 'gem-stone', -6) +
  tile(118, 190, 'crystal-ball', 5) +
  tile(506, 188, 'magnet', 6);

/** A mibo beside a thing, for the lamp's light. */
const showing = (thing: string, colour: string, looks: Eyes, says: Mouth): Drawing => ({
  width: 240,
  height: 172,
  svg:
    villager(76, 162, 152, colour, looks, says) + patch(oval(184, 158, 44, 8), INK, 0.16) + emojiAt(thing, 138, 68, 92),
});

/** How far an applicant for the test server has come. */
export const pictures: Pictures = {
  'tester/workshop': { width: WIDTH, height: HEIGHT, svg: inside(frame, workshop) + curve(frame, INK, 5) },
  'tester/notPass': showing('memo', '#A9DFF8', 'shining', 'round'),
  'tester/application': showing('hourglass-not-done', '#FFE29A', 'open', 'smile'),
  'tester/pass': showing('party-popper', '#FFC4D6', 'happy', 'laugh'),
};
