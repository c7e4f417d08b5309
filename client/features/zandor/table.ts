import { Node } from '#engine';
import { fill, picture } from '#ui/kit';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { colours } from '#ui/theme';

const [WIDTH, HEIGHT] = [750, 1624];
const CHECK = 58;

/** The things on the table: picture, x, y, angle. The large tray hides those in the middle. */
const things = [
  ['tea', 262, 408, 30],
  ['letter', -236, 398, 14],
  ['biscuits', -262, -392, 0],
  ['pencil', 262, -380, 8],
] as const;

/** A table with a chequered cloth, from above. */
export function tableCloth(parent: Node): void {
  const node = parent.addChild(new Node({ name: 'cloth', width: WIDTH, height: HEIGHT }));
  node.add(BgAdapter);
  fill(node, colours.cream, { width: WIDTH + 8, height: HEIGHT });
  for (let at = -7; at <= 7; at++) {
    const middle = 2 * CHECK * at;
    fill(node, colours.mint, { y: middle, width: WIDTH + 8, height: CHECK, opacity: 120 });
    if (Math.abs(middle) < WIDTH / 2)
      fill(node, colours.mint, { x: middle, width: CHECK, height: HEIGHT, opacity: 120 });
  }
}

export function teaThings(parent: Node): void {
  for (const [name, x, y, angle] of things) picture(parent, `zandor/${name}`, { name, x, y, angle });
}
