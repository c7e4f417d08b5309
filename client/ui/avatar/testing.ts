import { createCanvas } from '@napi-rs/canvas';
import type { Node } from '#engine';
import type { HeadlessMachine } from '#engine/machine/headless';
import { pixelsOf } from '#engine/testing';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';

const HOST = 'https://heads/';

/** The address of a face that is all one colour: the player's number. */
export const faceOf = (player: number): string => `${HOST}${player}`;

/** Stands in for the site that has those faces. Returns the list of players whose faces were asked for. */
export function serveFaces(machine: HeadlessMachine): number[] {
  registerHeadImgLoader();
  const asked: number[] = [];
  const read = machine.read.bind(machine);
  machine.read = async (address) => {
    if (!address.startsWith(HOST)) return read(address);
    const player = Number(address.slice(HOST.length));
    asked.push(player);
    const pen = createCanvas(46, 46).getContext('2d');
    pen.fillStyle = `#${player.toString(16).padStart(6, '0')}`;
    pen.fillRect(0, 0, 46, 46);
    return pen.canvas.toBuffer('image/png');
  };
  return asked;
}

/** Whose face a node draws: a player's number, the default head, or none. The pixel at this share of its box tells. */
export function faceOn(node: Node, share = 0.5): number | 'default' | null {
  const [quad] = node.display._settled();
  if (!quad || quad.bounds.minX === quad.bounds.maxX) return null;
  const { source, frame } = quad.texture;
  const [x, y] = [frame.x + frame.width * share, frame.y + frame.height * share].map((at) => at * source.resolution);
  const [red, green, blue, opacity] = pixelsOf(source, { x: x!, y: y!, width: 1, height: 1 });
  if (opacity === 0) return null;
  return red === 0 ? green! * 256 + blue! : 'default';
}
