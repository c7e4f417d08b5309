import { getUserData } from '#core/save/save';
import { type Box, clock, type Node, type Point, scenes, stage, TouchBlocker, touches } from '#engine';
import { onScreen, press, spot, textOf } from '#engine/onlooker';
import { Talker } from '#ui/connection/testing';
import { follow, step } from './frames';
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
  readonly follow = follow;
  #talker?: Talker;

  /** A manager with a socket that no feature owns. */
  get talker(): Talker {
    this.#talker ??= new Talker();
    return this.#talker;
  }

  /** The name of the scene that runs. */
  get scene(): string {
    return scenes.current;
  }

  get uid(): string {
    return getUserData().userID;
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
    return onScreen().map((node) => ({ path: node.path, text: textOf(node), box: node.worldBox }));
  }

  /** Whether a text, or a node with this name or end of its path, is on the screen. */
  sees(wanted: string): boolean {
    return spot(wanted) !== undefined;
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

const awake = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(awake)] : []);
