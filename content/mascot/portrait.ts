/*
 * Puts the mascot's separate drawings together as one still SVG picture, with a chosen face and
 * colour. The drawings share the space in which the feet are at 0, 0, so they need no placing,
 * except for the mark.
 */
import type { Drawing } from '../drawing';
import { blush, face, fluff, foot, hand, leaf, stem } from './body';
import { eyes, marks, mouths } from './looks';
import type { Eyes, Mark, Mouth } from './motion';
import { at, mirrored } from './pen';

const box = { left: -126, top: -284, width: 252, height: 290 };

/** A mibo that stands still: a picture for where a skeleton would be too much. */
export function portrait(
  colour: string,
  { looks = 'open', says = 'smile', mark }: { looks?: Eyes; says?: Mouth; mark?: Mark },
  height: number,
): Drawing {
  // The order is the order of painting, from back to front: the hands come last so that they lie
  // over the fluff, and the feet go under it.
  const parts = [
    stem,
    mirrored(leaf('#8FD99A')),
    leaf('#B5E86E'),
    foot(),
    mirrored(foot()),
    fluff(colour),
    face(),
    blush,
    mirrored(blush),
    mouths[says],
    eyes[looks],
    hand(colour),
    mirrored(hand(colour)),
    mark ? at(92, -202, marks[mark]) : '',
  ];
  // The width follows from the height: 145 is half of the box, which makes the picture 126 wide.
  const scale = height / box.height;
  return {
    width: Math.round(box.width * scale),
    height,
    svg: `<g transform="scale(${scale}) translate(${-box.left} ${-box.top})">${parts.join('')}</g>`,
  };
}

/** A mibo whose feet stand on a point. */
export function miboAt(
  x: number,
  y: number,
  height: number,
  colour: string,
  looks: Eyes = 'happy',
  says: Mouth = 'laugh',
): string {
  // The picture's origin is its upper left corner, so it is moved left by half of its width and up
  // by its height.
  const { width, svg } = portrait(colour, { looks, says }, height);
  return at(x - width / 2, y - height, svg);
}
