import { ResConfig, type ResStruct } from '#core/res-config';
import { getUserData } from '#core/save/save';
import {
  type Box,
  clock,
  type Node,
  type Point,
  Skeleton,
  scenes,
  stage,
  TouchBlocker,
  touches,
  underCovers,
} from '#engine';
import { describeScreen, type Finger, onScreen, press, spot, textOf, unseen } from '#engine/onlooker';
import { XorShift } from '#rules/xor-shift';
import { SECOND } from '#schema/times';
import { Talker } from '#ui/connection/testing';
import { openDialog } from '#ui/dialog';
import type { ZandorMgr } from '../../client/features/zandor/zandor-mgr';
import { heldAssets } from '../../client/testing/held-assets';
import { listeners } from '../../client/testing/listeners';
import { Frames } from './frames';
import { reach } from './reach';
import type { Surroundings } from './surroundings';

/** One thing that the player sees. */
export interface Seen {
  path: string;
  text: string;
  /** In design units, from the lower left corner of the screen. */
  box: Box;
}

/** `window.tufflo`: lets a browser test, or a developer in the console, see and play the game. */
export class Handle {
  private readonly frames: Frames;
  #talker?: Talker;
  private waiting?: () => void;

  constructor(
    private readonly around: Surroundings,
    private readonly finger: Finger = touches,
  ) {
    this.frames = new Frames(around);
  }

  /** Calls any of the other members by its name. */
  do(path: string, args: unknown[]): unknown {
    return reach(this, path, args);
  }

  /** A manager with a socket of its own, to try connections with. No feature uses it. */
  get talker(): Talker {
    this.#talker ??= new Talker();
    return this.#talker;
  }

  /** Opens a dialog by its name in `ResConfig`, also with data that no button would give it. */
  open(name: keyof typeof ResConfig, data: unknown): void {
    openDialog(ResConfig[name] as ResStruct<object>, data as object);
  }

  get scene(): string {
    return scenes.current;
  }

  get uid(): string {
    return getUserData().userID;
  }

  /** Stops the frames, or lets them run by themselves again. */
  pause(paused = true): void {
    clock.paused = paused;
    if (!paused) this.waiting?.();
  }

  /** Makes the call as soon as frames run by themselves. */
  whenRunning(call: () => void): void {
    if (clock.paused) this.waiting = call;
    else call();
  }

  /** Lets some frames pass. See `Frames.step`. */
  step(frames?: number, isSeen?: boolean): Promise<void> {
    return this.frames.step(frames, isSeen);
  }

  follow(frames: number): Promise<void> {
    return this.frames.follow(frames);
  }

  /** Puts the device's clock ahead by milliseconds. */
  sleep(time: number): void {
    this.frames.skipped += time;
  }

  /** The texts and buttons that lie under the notch or the host's menu. */
  get underCovers(): string[] {
    return underCovers().map(({ path }) => path);
  }

  /** All that is on the screen, the lowest first. */
  get nodes(): Seen[] {
    return onScreen().map((node) => ({ path: node.path, text: textOf(node), box: node.worldBox }));
  }

  /** An error text: what is on the screen in place of the `missed` text or node. */
  describe(missed?: string): string {
    return missed === undefined ? describeScreen() : unseen(missed);
  }

  /** The skins of the figures that are drawn below a node of this name. */
  skinsIn(name: string): string[] {
    const figures = stage.root.getAllBelow(Skeleton);
    return figures
      .filter(({ isRunning, node }) => isRunning && node.path.includes(`/${name}/`))
      .map(({ skin }) => skin);
  }

  /** The block-moving game, while it is open. Importing its class would add it to the page's first download. */
  get zandor(): ZandorMgr {
    return spot('zandor')!.components.find((part) => 'gameFlowerPool' in part) as ZandorMgr;
  }

  /** Makes the block-moving game deal and shuffle by these seeds from now on. */
  seedZandor(seeds: number[]): void {
    const source = new XorShift(seeds);
    this.zandor.random = () => source.random();
  }

  /** Whether a text, or a node with this name or end of its path, is on the screen. */
  sees(wanted: string): boolean {
    return spot(wanted) !== undefined;
  }

  /** Lets time pass until one of these is on the screen. False when none comes. */
  async waitFor(...wanted: string[]): Promise<boolean> {
    const isThere = (): boolean => wanted.some((each) => this.sees(each));
    const patience = this.around.now() + 20 * SECOND;
    // At least half a minute of the game's time passes, however busy the machine is.
    for (let tenths = 0; !isThere() && (tenths < 300 || this.around.now() < patience); tenths++) {
      await this.step(6, false);
    }
    return isThere();
  }

  /** What a finished game must not leave behind: nodes that block touches, listeners to events, and held assets. */
  get traces(): string[] {
    const covers = awake(stage.root).filter((node) => node.get(TouchBlocker));
    return [...covers.map(({ path }) => `${path} takes touches`), ...listeners(), ...heldAssets()];
  }

  /** Touches the middle of a text or node. */
  tap(wanted: string): void {
    this.finger.lift(1, press(wanted, this.finger));
  }

  /** Tries again while something that moves covers the place. Then waits for the answers to the tap. */
  async tapSoon(wanted: string): Promise<void> {
    for (let tries = 60; ; tries--) {
      try {
        this.tap(wanted);
        return await this.step(0);
      } catch (error) {
        if (tries === 0) throw error;
        await this.step(6, false);
      }
    }
  }

  /** Takes a block as soon as the game lets it go. False when it never does. */
  async take(block: number): Promise<boolean> {
    const places = ['block-area', 'move-out-area'].map((area) => `${area}/${block}`);
    for (let tries = 0; tries < 600; tries++) {
      const place = places.find((each) => this.sees(each));
      try {
        if (place) this.tap(place);
        if (place && !this.sees(place)) return true;
      } catch {
        // Something that still moves covers the block.
      }
      await this.step(2, false);
    }
    return false;
  }

  /** Takes blocks one after the other. Gives the first one that can't be taken. */
  async takeAll(blocks: readonly number[]): Promise<number | undefined> {
    for (const block of blocks) if (!(await this.take(block))) return block;
    await this.step(0);
    return undefined;
  }

  /** Touches the middle of a text or node, and moves the finger that far within ten frames. */
  async drag(wanted: string, way: Point): Promise<void> {
    const start = press(wanted, this.finger);
    const at = (part: number): Point => ({ x: start.x + way.x * part, y: start.y + way.y * part });
    for (let frame = 1; frame <= 10; frame++) {
      await this.step(1);
      this.finger.move(1, at(frame / 10));
    }
    this.finger.lift(1, at(1));
    await this.step(0);
  }
}

const awake = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(awake)] : []);
