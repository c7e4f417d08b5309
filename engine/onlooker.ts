/** For tests, in Node and in a browser: what somebody in front of the screen sees, and can touch. */
import { stage, touches } from './engine';
import { overlaps, type Point } from './geometry';
import type { Node } from './node';
import { type Touch, TouchBlocker } from './touch';

/** The visible nodes of a tree, the lowest first. A node without a size counts when one of its children is seen. */
export function onScreen(node = stage.root): Node[] {
  return shown(node).filter(isSeen);
}

const isShown = (node: Node): boolean => node.active && node.opacity !== 0;

function shown(node: Node, found: Node[] = []): Node[] {
  if (!isShown(node)) return found;
  found.push(node);
  for (const child of node.drawingOrder()) shown(child, found);
  return found;
}

const isSeen = (node: Node): boolean =>
  (node.width > 0 && node.height > 0 && overlaps(node.worldBox, stage.root.worldBox)) ||
  node.children.some((child) => isShown(child) && isSeen(child));

export function textOf(node: Node): string {
  const texts = node.components.map((part) => (part as { text?: unknown }).text);
  return texts.find((text) => typeof text === 'string') ?? '';
}

/** The node with this text, or with this name or end of its path; the topmost one, if several are alike. */
export function spot(wanted: string): Node | undefined {
  // Paths and boxes take long to work out, and a hall has thousands of nodes.
  const isNamed = (node: Node): boolean => wanted.endsWith(node.name) && `/${node.path}`.endsWith(`/${wanted}`);
  return shown(stage.root).findLast((node) => (textOf(node) === wanted || isNamed(node)) && isSeen(node));
}

/** A list of all that is on the screen, for the message of a test that misses something there. */
export function describeScreen(): string {
  const lines = onScreen().map((node) => `  ${node.path}${textOf(node) && `  “${textOf(node)}”`}`);
  // The path of a child names its parents too, so they need no lines of their own.
  const telling = lines.filter((line, place) => line !== lines[place + 1] && !lines[place + 1]?.startsWith(`${line}/`));
  return `The screen has:\n${telling.join('\n')}`;
}

/** The message for something that never appeared. It begins with the texts that contain the wanted one. */
export function unseen(wanted: string): string {
  const near = onScreen().flatMap((node) => (textOf(node).includes(wanted) ? [`“${textOf(node)}”`] : []));
  return `Nobody sees "${wanted}"${near.length > 0 ? `, only ${near.join(', ')}` : ''}. ${describeScreen()}`;
}

/** Sends touches at points of the world. */
export type Finger = Record<'press' | 'move' | 'lift' | 'cancel', (id: number, point: Point) => void>;

/** Puts the finger down on a node and returns the point. Throws if the touch doesn't reach that node. */
export function press(wanted: string | Node, finger: Finger = touches): Point {
  const [node, name] = typeof wanted === 'string' ? [spot(wanted), wanted] : [wanted, wanted.path];
  if (!node) throw new Error(`"${name}" isn't on the screen`);
  const { x, y, width, height } = node.worldBox;
  const middle = { x: x + width / 2, y: y + height / 2 };
  const targets: Node[] = [];
  const watch = (touch: Touch): void => void targets.push(touch.target);
  stage.root.onCapture('touchstart', watch);
  finger.press(1, middle);
  stage.root.off('touchstart', watch);
  const [touched] = targets;
  // A `TouchBlocker` only keeps touches from other nodes. A test doesn't mean it, even if it contains the wanted node.
  const isMeant = touched?.contains(node) && !touched.get(TouchBlocker);
  if (touched && (isMeant || node.contains(touched))) return middle;
  finger.cancel(1, middle);
  throw new Error(touched ? `"${touched.path}" covers "${name}"` : `"${name}" doesn't take touches`);
}
