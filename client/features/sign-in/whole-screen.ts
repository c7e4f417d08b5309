/*
 * Gives a screen its frame: a container node that follows the screen's height, and a back button
 * whose preset look the caller can adjust.
 */
import { Align, Node, type NodeFields } from '#engine';
import type { UiButton } from '#ui/dialog';
import { button } from '#ui/kit';

/** A node that is as high as the whole screen. */
export function wholeScreen(parent: Node, width: number): Node {
  const node = parent.addChild(new Node({ name: 'view', width, height: 1334 }));
  node.add(Align, { to: 'screen', top: 0, bottom: 0 });
  return node;
}

/**
 * The caller's fields are spread last, so they win over the presets.
 */
export const backButton = (parent: Node, fields?: NodeFields): UiButton =>
  button(parent, '返回', { name: 'back', size: 'small', paint: 'white', ...fields }).button;
