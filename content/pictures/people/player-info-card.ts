import { box, colours, type Drawing, outlined, type Pictures, stroke } from '../../drawing';

const { ink, cream, edge, haze } = colours;
const WIDTH = 340;

/** A slip of paper whose tip points down. A `foot` has room for a button. */
function card(foot: number): Drawing {
  const height = 132 + foot;
  const slip = (y: number, fill: string) => box(2, y + 2, WIDTH - 4, height - 26, 28, outlined(fill, 4));
  const tray = foot ? box(12, 112, WIDTH - 24, foot - 12, 20, `fill="${haze}"`) : '';
  const bottom = height - 18;
  const tip = `M${WIDTH / 2 - 16} ${bottom}l16 15l16-15`;
  const cover = `<path d="${tip}v-3h-32z" fill="${edge}"/>`;
  return { width: WIDTH, height, svg: slip(6, edge) + slip(0, cream) + tray + cover + stroke(tip, ink, 4) };
}

/** The card that floats beside a player. */
export const pictures: Pictures = { 'rank/card-bg': card(84), 'rank/card-bg2': card(0) };
