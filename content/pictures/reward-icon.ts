import { box, colours, type Drawing, emoji, outlined, type Pictures, slab, stroke } from '../drawing';
import { sign } from '../icons';
import { star } from '../items/drawings';

const SIZE = 64;

/** A small screen with the sign to play, in a colour. */
function screen(sign: string): Drawing {
  const play = `<path d="M25 22.5V42.5L43 32.5z" fill="${sign}" stroke="${sign}" stroke-width="4" stroke-linejoin="round"/>`;
  return { width: SIZE, height: SIZE, svg: box(5, 10, 54, 45, 14, outlined(colours.white, 5)) + play };
}

const arrow = `<path d="M16 46C17 32 24 26 34 25V14L56 31L34 48V37C26 37 21 39 16 46z" ${outlined(colours.mint, 5)}/>`;

/** A bubble with words in it. */
const blog =
  `<path d="M18 10H46Q58 10 58 22V34Q58 46 46 46H30L16 57L18 46Q6 46 6 34V22Q6 10 18 10z" ${outlined(colours.white, 5)}/>` +
  `<path d="M19 23H45M19 34H36" stroke="${colours.coral}" stroke-width="6" stroke-linecap="round"/>`;

/** A prop as a gift: the tile of its button, large, with stars around it. */
function prop(face: string, edge: string, { svg }: Drawing): Drawing {
  const tile = slab({ width: 148, height: 156, radius: 42, face, edge, thick: 10, line: 6 });
  const gleam = stroke('M17 50Q18 20 48 17', colours.white, 6);
  const sparkle = outlined(colours.sun, 4);
  const inside = `${tile.svg}${gleam}<g transform="translate(22 22)">${svg}</g>`;
  return {
    width: 200,
    height: 200,
    svg: `<g transform="translate(26 22)">${inside}</g>${star(170, 30, 24, sparkle)}${star(26, 164, 17, sparkle)}`,
  };
}

const SIGN = 104;

/** What players do for a reward (watch, share, or nothing at all with their card), and the props that they get. */
export const pictures: Pictures = {
  'rewardIcon/reward_video_block': screen(colours.coral),
  'rewardIcon/reward_video_block_2': screen(colours.mintEdge),
  'rewardIcon/reward_share_black': { width: SIZE, height: SIZE, svg: arrow },
  'rewardIcon/reward_weibo_icon': { width: SIZE, height: SIZE, svg: blog },
  'rewardIcon/vip-icon': emoji('crown', SIZE),
  'rewardIcon/prop_remove': prop(colours.mint, colours.mintEdge, sign('move-out', SIGN)),
  'rewardIcon/prop_cancel': prop(colours.sun, colours.sunEdge, sign('undo', SIGN)),
  'rewardIcon/prop_random': prop(colours.coral, colours.coralEdge, sign('shuffle', SIGN)),
  'rewardIcon/prop_cue': prop(colours.lilac, colours.lilacEdge, sign('hint', SIGN)),
};
