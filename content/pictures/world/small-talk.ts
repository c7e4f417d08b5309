/*
 * Draws two small scenes by laying svg fragments over each other, later ones in front. The figures
 * stand at one ground level, whatever their size.
 */
import { box, colours, disc, emojiAt, outlined, type Pictures } from '../../drawing';
import { shadow } from '../../mascot/looks';
import { at, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { sun, lilac, lilacEdge, white, nightEdge } = colours;

const mibo = (x: number, colour: string, mood: Parameters<typeof portrait>[1], height = 200): string => {
  const { width, svg } = portrait(colour, mood, height);
  // The shift by half the width centres the figure on x, and 238 - height keeps its lower edge
  // level: heights 220 and 200 start at 18 and 38. The shadow comes first, so it lies beneath.
  return at(x, 236, shadow, 0, height / 290) + at(x - width / 2, 238 - height, svg);
};

/**
 * Order matters: the dark opening, the moon in it, then the door's leaf, whose window and knob
 * must come last.
 */
const door =
  shape('M0 226V70a62 62 0 0 1 124 0V226z', nightEdge, 5) +
  emojiAt('crescent-moon', 14, 50, 44) +
  shape('M124 226L66 240V62Q70 14 96 18Q124 36 124 70z', lilac, 5) +
  box(82, 64, 26, 60, 10, outlined(lilacEdge, 4)) +
  disc(80, 150, 8, outlined(sun, 4));

const heartBubble =
  shape('M0 44L-12 30H-20a30 30 0 0 1 0 -60H20a30 30 0 0 1 0 60H12z', white, 4.5) + emojiAt('red-heart', -22, -21, 44);

/** Little scenes for plain questions. */
export const pictures: Pictures = {
  'small-talk/leaving': {
    width: 360,
    height: 250,
    svg: at(216, 4, door) + mibo(104, '#A9DFF7', { looks: 'sad', says: 'sad' }, 220),
  },
  'small-talk/helping': {
    width: 440,
    height: 250,
    svg:
      mibo(96, '#A9DFF7', { looks: 'open', says: 'smile' }) +
      mibo(344, '#FFC3D6', { looks: 'happy', says: 'laugh' }) +
      at(220, 62, heartBubble),
  },
};
