import { box, colours, type Drawing, emoji, outlined, type Pictures } from '../drawing';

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

/** What players do for a reward: watch, share, or nothing at all with their card. */
export const pictures: Pictures = {
  'rewardIcon/reward_video_block': screen(colours.coral),
  'rewardIcon/reward_video_block_2': screen(colours.mintEdge),
  'rewardIcon/reward_share_black': { width: SIZE, height: SIZE, svg: arrow },
  'rewardIcon/reward_weibo_icon': { width: SIZE, height: SIZE, svg: blog },
  'rewardIcon/vip-icon': emoji('crown', SIZE),
};
