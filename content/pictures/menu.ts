/*
 * Draws the side menu's wall, awning and garden, and gathers its clouds and signs. The plants and
 * clouds come ready from the loading scene's pictures, so a change there shows here too. The wall
 * stacks boxes 40, 35 and 24 wide, which leaves a coloured edge and a dark line at its right.
 */
import { box, colours, type Drawing, outlined, type Pictures, stroke } from '../drawing';
import { sign } from '../icons';
import { at, oval, patch, scallops, shape } from '../mascot/pen';
import { pictures as plants } from './load';

const { cream, haze, edge, sand, ink, white, lilac, lilacEdge, mint, mintEdge } = colours;

/** Painted like the sky. Only its right edge is seen. */
const wall: Drawing = {
  width: 40,
  height: 120,
  borders: [4, 4, 24, 4],
  svg:
    `<linearGradient id="paint" x2="0" y2="1"><stop stop-color="${cream}"/><stop offset=".8" stop-color="${haze}"/></linearGradient>` +
    box(0, 0, 40, 120, 0, `fill="${ink}"`) +
    box(0, 0, 35, 120, 0, `fill="${edge}"`) +
    box(0, 0, 24, 120, 0, 'fill="url(#paint)"'),
};

/** Stripes with round ends, which reach a little beyond the wall. */
function awning(): Drawing {
  // The stripes are 62 wide at the top and 66 at the hem, so the awning flares: the last one runs
  // from 368 to 430 above and from 392 to 458 below. An odd number of stripes puts lilac at both
  // ends.
  const stripes = [0, 1, 2, 3, 4, 5, 6].map((index) => {
    const [high, low] = [index * 62 - 4, index * 66 - 4];
    const [face, hem] = index % 2 ? [white, sand] : [lilac, lilacEdge];
    return (
      patch(`M${low} 130H${low + 66}V143A33 33 0 0 1 ${low} 143z`, ink, 0.1) +
      `<path d="M${low} 118H${low + 66}V130A33 33 0 0 1 ${low} 130z" ${outlined(hem)}/>` +
      `<path d="M${high} -6H${high + 62}L${low + 66} 118H${low}z" ${outlined(face)}/>`
    );
  });
  return { width: 462, height: 178, svg: stripes.join('') };
}

/** A plant of the first screen, with its foot at x, y. */
function plant(name: string, x: number, y: number): string {
  // The name is a key of the loading pictures without its prefix. An unknown one throws while the
  // module loads.
  const { width, height, svg } = plants[`load/${name}`]!;
  // The flower is 48 by 78, so a foot at 48, 150 puts its upper left corner at 24, 72.
  return at(x - width / 2, y - height, svg);
}

/**
 * The hill comes after the berry bush and hides its lower part; the plants come last, to stand on
 * the grass.
 */
const garden: Drawing = {
  width: 470,
  height: 230,
  svg:
    shape(scallops(350, 112, 58, 50, 9), mintEdge, 5) +
    [330, 372, 356].map((x, index) => shape(oval(x, [96, 104, 80][index]!, 7), '#FF9FC0', 3.5)).join('') +
    shape('M-10 140Q150 84 300 122T464 236H-10z', mint, 5) +
    patch(oval(330, 196, 46, 10), mintEdge, 0.5) +
    patch(oval(86, 204, 56, 11), mintEdge, 0.5) +
    plant('flower', 48, 150) +
    plant('daisy', 88, 166) +
    plant('mushroom', 350, 190) +
    plant('grass', 270, 212) +
    stroke('M150 206l-4 -12M162 206v-15', mintEdge, 6),
};

/** The hall's side menu. */
export const pictures: Pictures = {
  'menu/wall': wall,
  'menu/awning': awning(),
  'menu/garden': garden,
  'menu/cloud-large': plants['load/cloud-large']!,
  'menu/cloud-small': plants['load/cloud-small']!,
  'menu/board': sign('board', 60),
  'menu/channel': sign('channel', 60),
  'menu/service': sign('service', 60),
  'menu/fun': sign('fun', 60),
  'menu/code': sign('code', 60),
};
