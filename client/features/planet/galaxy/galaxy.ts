import { Node } from '#engine';
import { type Dialog, dialog } from '#ui/kit';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { type Bodies, PlanetGalaxyBg, SKY } from './planet-galaxy-bg';

/** The galaxy, over the whole screen and behind all else in its parent. It needs the atlas `planet`. */
export function galaxy(parent: Node, bodies?: Bodies): Node {
  const node = parent.addChild(new Node({ name: 'galaxy', ...SKY }), 0);
  node.add(BgAdapter);
  node.add(PlanetGalaxyBg, bodies && { bodies });
  return node;
}

/** The kit's dialog, with the galaxy as its `veil`. */
export function galaxyDialog(name: string, title: string, width: number, height: number): Dialog {
  const parts = dialog(name, title, width, height);
  parts.veil.destroy();
  return { ...parts, veil: galaxy(parts.node) };
}
