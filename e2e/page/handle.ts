import {
  type Box,
  clock,
  type Node,
  overlaps,
  type Point,
  scenes,
  stage,
  type Touch,
  TouchBlocker,
  touches,
} from '#engine';
import { step } from './frames';
import { heldAssets } from './held-assets';
import { listeners } from './listeners';

/** One thing that the player sees. */
export interface Seen {
  path: string;
  text: string;
  /** In design units, from the lower left corner of the screen. */
  box: Box;
}

/** What a browser test, or a curious developer in the console, sees and does: `window.tufflo`. */
export class Handle {
  /** The name of the scene that runs. */
  get scene(): string {
    return scenes.current;
  }

  /** Stops the frames, or lets them run by themselves again. */
  pause(paused = true): void {
    clock.paused = paused;
  }

  /** Lets some frames pass by hand, and draws the last one unless nobody looks. */
  step(frames?: number, isSeen?: boolean): Promise<void> {
    return step(frames, isSeen);
  }

  /** All that is on the screen, the lowest first. */
  get nodes(): Seen[] {
    return onScreen(stage.root).map((node) => ({ path: node.path, text: textOf(node), box: node.worldBox }));
  }

  /** Whether a text, or a node with this name or end of its path, is on the screen. */
  sees(wanted: string): boolean {
    return find(wanted) !== undefined;
  }

  /** What may not outlive a game: whatever keeps touches from what lies below, who listens to events, held assets. */
  get traces(): string[] {
    const covers = awake(stage.root).filter((node) => node.get(TouchBlocker));
    return [...covers.map(({ path }) => `${path} takes touches`), ...listeners(), ...heldAssets()];
  }

  /** Touches the middle of a text or node. */
  tap(wanted: string): void {
    touches.lift(1, press(wanted));
  }

  /** Touches the middle of a text or node, and moves the finger that far within ten frames. */
  async drag(wanted: string, way: Point): Promise<void> {
    const start = press(wanted);
    const at = (part: number): Point => ({ x: start.x + way.x * part, y: start.y + way.y * part });
    for (let frame = 1; frame <= 10; frame++) {
      await step();
      touches.move(1, at(frame / 10));
    }
    touches.lift(1, at(1));
  }
}

/** Puts the finger down and gives the place. Complains if the touch doesn't reach what is wanted. */
function press(wanted: string): Point {
  const node = find(wanted);
  if (!node) throw new Error(`"${wanted}" isn't on the screen`);
  const { x, y, width, height } = node.worldBox;
  const middle = { x: x + width / 2, y: y + height / 2 };
  const targets: Node[] = [];
  const watch = (touch: Touch): void => void targets.push(touch.target);
  stage.root.onCapture('touchstart', watch);
  touches.press(1, middle);
  stage.root.off('touchstart', watch);
  const [touched] = targets;
  // What only keeps touches from others wasn't meant, even if it holds the node.
  const isMeant = touched?.contains(node) && !touched.get(TouchBlocker);
  if (touched && (isMeant || node.contains(touched))) return middle;
  touches.cancel(1, middle);
  throw new Error(touched ? `"${touched.path}" covers "${wanted}"` : `"${wanted}" doesn't take touches`);
}

const awake = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(awake)] : []);

/** The visible nodes of a tree, the lowest first; one without a size of its own counts when its children are seen. */
function onScreen(node: Node): Node[] {
  if (!node.active || node.opacity === 0) return [];
  const below = node.drawingOrder().flatMap(onScreen);
  const isSeen = node.width > 0 && node.height > 0 && overlaps(node.worldBox, stage.root.worldBox);
  return isSeen || below.length > 0 ? [node, ...below] : [];
}

function textOf(node: Node): string {
  const texts = node.components.map((part) => (part as { text?: unknown }).text);
  return texts.find((text) => typeof text === 'string') ?? '';
}

/** The topmost one, if several are alike. */
const find = (wanted: string): Node | undefined =>
  onScreen(stage.root).findLast((node) => textOf(node) === wanted || `/${node.path}`.endsWith(`/${wanted}`));
