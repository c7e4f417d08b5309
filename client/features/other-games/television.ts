import type { Node, NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { MoreGameEnum } from './more-game-data-mgr';

const { Orrim, Quadrel, Fennix, Zandor, Pulvo } = MoreGameEnum;

/** The games that have a video, in the order of the videos' numbers. */
export const filmed = [Orrim, Quadrel, Fennix, Zandor, Pulvo];
export const videoOf = (game: MoreGameEnum): string => `videos/video${filmed.indexOf(game) + 1}`;

/** A toy television that shows a game's still picture. Returns the screen. */
export function television(parent: Node, game: MoreGameEnum, fields?: NodeFields): Node {
  const number = filmed.indexOf(game) + 1;
  const set = picture(parent, `other-games/television${number}`, fields).node;
  return picture(set, `other-games/still${number}`, { name: 'screen', x: -32, y: -12, width: 280, height: 210 }).node;
}
