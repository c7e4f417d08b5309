import { box, colours, type Drawing, disc, outlined, type Pictures } from '../drawing';
import { star } from '../items/drawings';

/** Light that comes from behind a gift. The game shows it several times as large: it is soft. */
function rays(count: number, reach: number): Drawing {
  const middle = reach + 4;
  const wedge = (Math.PI / count) * 0.52;
  const beams = Array.from({ length: count }, (_, index) => {
    const angle = (2 * Math.PI * index) / count;
    const tip = (turn: number) =>
      `${(middle + Math.sin(turn) * reach).toFixed(1)} ${(middle - Math.cos(turn) * reach).toFixed(1)}`;
    return `M${middle} ${middle}L${tip(angle - wedge)}L${tip(angle + wedge)}Z`;
  });
  const fade =
    '<radialGradient id="fade"><stop offset=".12" stop-color="#fff"/><stop offset=".55" stop-color="#fff" stop-opacity=".55"/>' +
    '<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>';
  // Measured on the whole picture, so that all beams fade alike.
  const paint = `fill="url(#fade)"`;
  return { width: 2 * middle, height: 2 * middle, svg: `${fade}<path d="${beams.join('')}" ${paint}/>` };
}

function glow(size: number): Drawing {
  const fade =
    '<radialGradient id="glow"><stop offset="0" stop-color="#fff"/><stop offset=".4" stop-color="#fff" stop-opacity=".6"/>' +
    '<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>';
  return { width: size, height: size, svg: fade + disc(size / 2, size / 2, size / 2, 'fill="url(#glow)"') };
}

/** What flies and shines when players get something. The game tints the white parts. */
export const pictures: Pictures = {
  'reward/rays': rays(12, 150),
  'reward/glow': glow(160),
  'reward/ribbon': { width: 18, height: 12, svg: box(1, 1, 16, 10, 3, `fill="${colours.white}"`) },
  /** The lower end of a bubble. Its upper edge lies on the bubble's own. */
  'reward/tip': {
    width: 52,
    height: 34,
    svg: `<path d="M4 0L26 30L48 0" ${outlined(colours.white, 4)}/><path d="M8 0H44" stroke="${colours.white}" stroke-width="6"/>`,
  },
  'reward/star': { width: 40, height: 40, svg: star(20, 21, 18, `fill="${colours.white}"`) },
};
