import type { FaceName } from '../blocks/faces';
import { box, colours, emojiAt, outlined } from '../drawing';
import { at } from '../mascot/pen';
import { type Actor, actor, burst, glints, hill, tile, words } from './props';

/** Cards are seen as small as a thumb. So they have a few large things and two short lines. The second is the point. */
export interface Scene {
  air: string;
  lines: readonly [lead: string, point: string];
  cast: readonly Actor[];
  /** Faces of tiles, or one emoji. */
  things: readonly string[];
}

const { sun, white, plum, lilac, coral } = colours;
const tileAt = (x: number, y: number, name: string, turn: number, size: number) =>
  at(x, y, tile(name as FaceName), turn, size);

/** Both lines above all else. */
export const headline = ([lead, point]: Scene['lines']): string =>
  at(250, 44, words(lead, 50, 420), -2) + at(250, 116, words(point, 88, 446, sun), -2);

/** The ways to set a scene. */
export const stages = {
  /** One mibo, and tiles that have found each other: three of one thing, or a pair. */
  hero: ({ air, lines, cast, things: [face, partner] }: Scene) =>
    burst(air, 130, 260) +
    hill(338) +
    glints([40, 60, 1.2], [470, 250, 1], [214, 34, 0.8]) +
    at(126, 384, actor(cast[0]!), -4, 1.12) +
    (partner
      ? tileAt(312, 306, face!, -7, 0.86) + tileAt(416, 306, partner, 7, 0.86)
      : [318, 296, 316].map((y, index) => tileAt(282 + index * 82, y, face!, index * 9 - 9, 0.72)).join('')) +
    at(356, 72, words(lines[0], 58, 240), -4) +
    at(358, 164, words(lines[1], 92, 250, sun), -4),

  /** A face that fills the card from below, between flying tiles. It has no sprout, which would cover the words. */
  peek: ({ air, lines, cast, things }: Scene) =>
    burst(air, 250, 330) +
    at(250, 530, actor(cast[0]!, ['stem', 'leftLeaf', 'rightLeaf']), 0, 1.72) +
    things
      .map((face, index) => tileAt(index % 2 ? 452 : 48, index < 2 ? 218 : 340, face, [-14, 12, 10, -10][index]!, 0.66))
      .join('') +
    headline(lines),

  /** Three side by side. */
  crowd: ({ air, lines, cast: [first, left, right] }: Scene) =>
    burst(air, 250, 320) +
    hill(330) +
    glints([26, 170, 1.2], [476, 164, 1]) +
    at(88, 380, actor(left!), -7, 0.72) +
    at(412, 380, actor(right!), 7, 0.72) +
    at(250, 394, actor(first!), 0, 0.86) +
    headline(lines),

  /** A heap of tiles, and somebody who has to clear it. */
  heap: ({ air, lines, cast, things }: Scene) =>
    burst(air, 380, 280) +
    hill(340) +
    [4, 3, 2]
      .flatMap((count, row) => Array.from({ length: count }, (_, seat) => [48 + row * 37 + seat * 74, 352 - row * 68]))
      .map(([x, y], index) => tileAt(x!, y!, things[(index * 2) % things.length]!, ((index * 7) % 9) - 4, 0.66))
      .join('') +
    at(384, 390, actor(cast[0]!), 0, 0.84) +
    headline(lines),

  /** The tray has room for one more tile. */
  tray: ({ air, lines, cast, things }: Scene) =>
    burst(air, 110, 200) +
    at(116, 318, actor(cast[0]!), -3, 1.04) +
    box(6, 294, 488, 120, 24, outlined(plum, 6)) +
    box(420, 314, 60, 70, 12, `fill="none" stroke="${white}" stroke-width="5" stroke-dasharray="11 8"`) +
    things.map((face, index) => tileAt(50 + index * 66.5, 348, face, 0, 0.57)).join('') +
    at(450, 248, tile(things[0] as FaceName), 14, 0.62) +
    at(356, 58, words(lines[0], 56, 240), -4) +
    at(358, 146, words(lines[1], 92, 250, sun), -4),

  /** Two against each other. */
  duel: ({ air, lines, cast: [left, right] }: Scene) =>
    burst(air, 250, 280) +
    hill(340, lilac) +
    at(102, 390, actor(left!), 6, 0.86) +
    at(388, 390, actor(right!), -6, 0.86) +
    at(250, 280, words('VS', 84, 120, coral), -8) +
    headline(lines),

  /** One large thing between two who want it. */
  prize: ({ air, lines, cast: [left, right], things: [thing] }: Scene) =>
    burst(air, 250, 280) +
    hill(336) +
    glints([150, 190, 1.3], [356, 186, 1]) +
    emojiAt(thing!, 145, 170, 210) +
    at(80, 388, actor(left!), -5, 0.68) +
    at(420, 388, actor(right!), 5, 0.68) +
    headline(lines),
};
