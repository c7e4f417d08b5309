import { type Node, TouchBlocker } from '#engine';
import type { Point } from '#engine/geometry';
import { onScreen, press, textOf } from '#engine/onlooker';
import { pass, stage, touches } from '#engine/testing';
import { rnd } from '#rules/random-util';
import type { XorShift } from '#rules/xor-shift';
import { PopManagerNew } from '#ui/dialog';
import type { RunningGame } from '../running-game';

/** Buttons that lead out, by the end of the node's name or by its text: first those of games, then all others. */
const WAYS_OUT = [
  /^(放弃挑战|退出本局)$/,
  /(close|back|exit|quit|cancel|leave|home|return)([-_]?(btn|button))?$|^(取消|关闭|返回|退出|离开|知道了|我知道了|确定|好的|放弃|不，谢谢|继续)!?$/i,
  // Boards and tables have their way out in the settings.
  /^settings$/,
];

/** Taps, drags and writes at random, and notes all that it does. */
export class WildFinger {
  readonly story: string[] = [];
  /** How often the finger has tapped on each node, by path. */
  private readonly known = new Map<string, number>();
  /** Buttons that looked like a way out, but led nowhere. */
  private readonly vain = new Set<Node>();

  constructor(
    private readonly game: RunningGame,
    private readonly dice: XorShift,
  ) {}

  /** Does any one thing that a finger can. */
  async plays(): Promise<void> {
    const deed = rnd(this.dice, 99);
    if (this.game.machine.typing) this.writes();
    else if (deed < 75) this.taps(this.buttons());
    else if (deed < 85) this.touches(this.anywhere(), this.anywhere());
    else if (deed < 95) this.touches(this.anywhere());
    else this.leaves();
    await lets(rnd(this.dice, 1, 15) / 10);
  }

  /** Takes the likeliest way out. A button that didn't help is tried again only after others. */
  async goesBack(): Promise<void> {
    if (this.game.machine.typing) this.writes();
    const buttons = this.buttons();
    const untried = buttons.filter((node) => !this.vain.has(node)).reverse();
    const leads = (sign: RegExp) =>
      untried.find((node) => [node.name, ...texts(node)].some((words) => sign.test(words)));
    const way = WAYS_OUT.map(leads).find(Boolean);
    if (way) this.taps([way]);
    else if (rnd(this.dice, 3) === 0) this.touches(this.anywhere());
    else this.taps(buttons);
    await lets(1);
    if (way?.isLive) this.vain.add(way);
    else if (!way && rnd(this.dice, 3) === 0) this.vain.clear();
  }

  /** Returns false when no way leads to the hall. */
  async goesHome(): Promise<boolean> {
    for (let step = 0; step < 150; step++) {
      if (this.isHome()) return true;
      await this.goesBack();
    }
    return false;
  }

  /** Whether the player could start the daily game now. */
  private isHome(): boolean {
    if (!this.game.isSeen('main-layer/hall') || PopManagerNew.instance.hasAnyPop()) return false;
    const place = reach('begin');
    if (place) touches.cancel(1, place);
    return place !== undefined;
  }

  taps(nodes: readonly Node[]): void {
    for (let tries = 0; tries < 10 && nodes.length > 0; tries++) {
      const node = this.choose(nodes);
      const place = reach(node);
      if (!place) continue;
      this.known.set(node.path, this.count(node) + 1);
      this.tells(`taps ${node.path} ${texts(node).join(' ')}`);
      touches.lift(1, place);
      return;
    }
    this.touches(this.anywhere());
  }

  /** Prefers nodes that it has tapped on least. */
  private choose(nodes: readonly Node[]): Node {
    const some = Array.from({ length: 4 }, () => nodes[rnd(this.dice, nodes.length - 1)]!);
    return some.reduce((one, other) => (this.count(other) < this.count(one) ? other : one));
  }

  private readonly count = (node: Node): number => this.known.get(node.path) ?? 0;

  private touches(from: Point, to = from): void {
    this.tells(`${from === to ? 'taps' : 'drags'} ${[from, to].map(({ x, y }) => `${x}, ${y}`).join(' → ')}`);
    touches.press(1, from);
    for (let part = 1; part <= 5 && from !== to; part++) {
      touches.move(1, { x: from.x + ((to.x - from.x) * part) / 5, y: from.y + ((to.y - from.y) * part) / 5 });
    }
    touches.lift(1, to);
  }

  private writes(): void {
    const text = ['', '你好', '8', '<b>&', '很长'.repeat(60)][rnd(this.dice, 4)]!;
    this.tells(`writes ${text.slice(0, 9)}`);
    const { events, end } = this.game.machine.typing!;
    events.change(text);
    end();
  }

  /** The player turns to another app, and comes back. */
  private leaves(): void {
    this.tells('leaves and comes back');
    this.game.machine.events.hide();
    this.game.machine.events.show();
  }

  /** All nodes that answer a finger now. */
  buttons(): Node[] {
    const seen = onScreen();
    const cover = seen.findLastIndex((node) => node.get(TouchBlocker) && node.height >= stage.visible.height);
    return seen.slice(cover + 1).filter((node) => node.hears('touchend') || node.hears('touchstart'));
  }

  private anywhere(): Point {
    const { width, height } = stage.visible;
    return { x: rnd(this.dice, width), y: rnd(this.dice, height) };
  }

  private tells(what: string): void {
    this.story.push(what.trim());
  }
}

/** Puts the finger on a node, unless something covers it. */
function reach(node: Node | string): Point | undefined {
  try {
    return press(node);
  } catch (error) {
    if (/cover|touches/.test(`${error}`)) return undefined;
    throw error;
  }
}

/** Lets time pass as it does on a slow phone. */
export const lets = (seconds: number): Promise<void> => pass(seconds, 20);

const texts = (node: Node): string[] => onScreen(node).map(textOf).filter(Boolean).slice(0, 3);
