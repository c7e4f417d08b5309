import { type BlockNode, type LevelMap, typeLimit } from './block';
import { Game, type GameEvent } from './game';
import type { Operation } from './operation';
import { settle } from './settle';
import { XorShift } from './xor-shift';

/** How often a level is played before it counts as unsolved. */
const tries = 30;

interface Solution {
  /** Wins the level when it is replayed. */
  readonly log: readonly Operation[];
  /** How many props it takes, the relive included. */
  readonly props: number;
}

/** Plays a level by itself, and so proves that it can be won. */
export class Solver {
  /** For each block, by `cardId`, a bit for itself and for every block that must go before it. */
  private readonly reach: readonly Uint32Array[];

  constructor(private readonly map: LevelMap) {
    const { blocks, remaining, below } = new Game([map], [0, 0, 0, 0]).board;
    this.reach = blocks.map(() => new Uint32Array((blocks.length >> 5) + 1));
    for (const { cardId } of remaining.reverse()) {
      const own = this.reach[cardId]!;
      own[cardId >> 5]! |= 1 << (cardId & 31);
      for (const lower of below[cardId]!) {
        const bits = this.reach[lower.cardId]!;
        for (let word = 0; word < own.length; word++) bits[word]! |= own[word]!;
      }
    }
  }

  /** A way to win with this seed. */
  solve(mapSeed: readonly number[]): Solution | undefined {
    const chance = new XorShift();
    for (let attempt = 0; attempt < tries; attempt++) {
      const player = new Player(new Game([this.map], mapSeed), this.reach, chance);
      if (player.play()) return player;
    }
    return undefined;
  }

  /** Plays a running game of this level to its end, once and without props. None of its blocks may be moving. */
  finish(game: Game): Solution | undefined {
    const player = new Player(game, this.reach, new XorShift());
    return player.play({ hasProps: false }) ? player : undefined;
  }
}

/** Goes for one triple after another, each time for the one that seems cheapest. */
class Player implements Solution {
  readonly log: Operation[] = [];
  props = 0;
  /** A bit for each block that lies on the board. */
  private readonly lying: Uint32Array;

  constructor(
    private readonly game: Game,
    private readonly reach: readonly Uint32Array[],
    private readonly chance: XorShift,
  ) {
    this.lying = new Uint32Array(reach[0]!.length);
  }

  /** Plays to the end; true when nothing is left. */
  play({ hasProps = true } = {}): boolean {
    const { game } = this;
    while (!game.checkGameWin()) {
      const plan = this.findPlan();
      if (plan) this.follow(plan);
      else if (!hasProps || !this.useProp()) return false;
    }
    return game.crushArea.blocks.length === 0;
  }

  /** Takes the plan's blocks until a triple vanishes. Colours may have changed then, so the next plan is made anew. */
  private follow(plan: readonly BlockNode[]): void {
    for (const block of plan) {
      const events = [...this.game.removeCardNode(block)!, ...settle(this.game)];
      this.note(events);
      if (events.some(({ name }) => name === 'crushed')) return;
    }
  }

  private note(events: readonly GameEvent[]): void {
    for (const event of events) if (event.name === 'operation') this.log.push({ id: event.id, color: event.color });
  }

  /** Remove, then shuffle, then the relive. */
  private useProp(): boolean {
    const { game } = this;
    const uses = [() => this.fill(6).moveOutBlock(), () => game.updateBlockArea(), () => this.fill(7).rebornGameFunc()];
    const events = uses[this.props++]?.();
    if (events) this.note(events);
    return this.props <= uses.length;
  }

  /** Takes any free blocks until the crush area holds `count` of them. */
  private fill(count: number): Game {
    const { board, crushArea } = this.game;
    while (crushArea.blocks.length < count && board.count > 0) {
      this.follow([board.remaining.reverse().find((block) => board.checkIsShow(block))!]);
    }
    return this.game;
  }

  /** The blocks to take next, or nothing when every way fills the crush area. */
  private findPlan(): BlockNode[] | undefined {
    const { board, crushArea, moveOutArea } = this.game;
    const { remaining } = board;
    this.lying.fill(0);
    for (const { cardId } of remaining) this.lying[cardId >> 5]! |= 1 << (cardId & 31);

    const wanted: Target[][] = Array.from({ length: typeLimit }, () => []);
    for (const block of remaining) wanted[block.type]!.push({ block, cost: this.countWay(block) });
    for (const column of moveOutArea.columns) {
      for (const [height, block] of column.entries()) wanted[block.type]!.push({ block, cost: column.length - height });
    }
    const held = new Int8Array(typeLimit);
    for (const { type } of crushArea.blocks) held[type]!++;

    let best: BlockNode[] | undefined;
    let bestScore = Number.POSITIVE_INFINITY;
    wanted.forEach((targets, type) => {
      const needed = 3 - held[type]!;
      if (targets.length < needed) return;
      const cheapest = targets.sort((a, b) => a.cost - b.cost).slice(0, needed);
      const plan = [...new Set(cheapest.flatMap(({ block }) => this.wayTo(block)))];
      const score = this.rate(plan, held.slice(), crushArea.blocks.length);
      if (score < bestScore) [best, bestScore] = [plan, score];
    });
    return best;
  }

  /** How many blocks of the board must be taken to get this one, itself included. */
  private countWay({ cardId }: BlockNode): number {
    const bits = this.reach[cardId]!;
    let count = 0;
    for (let word = cardId >> 5; word < bits.length; word++) count += countBits(bits[word]! & this.lying[word]!);
    return count;
  }

  /** The blocks that must be taken to get this one, in an order that works. It is the last of them. */
  private wayTo(block: BlockNode): BlockNode[] {
    const column = this.game.moveOutArea.columns.find((each) => each.includes(block));
    if (column) return column.slice(column.indexOf(block)).reverse();
    const bits = this.reach[block.cardId]!;
    const way: BlockNode[] = [];
    for (let word = bits.length - 1; word >= 0; word--) {
      for (let rest = bits[word]! & this.lying[word]!; rest !== 0; ) {
        const bit = 31 - Math.clz32(rest);
        way.push(this.game.board.blocks[word * 32 + bit]!);
        rest ^= 1 << bit;
      }
    }
    return way;
  }

  /** The lower the better: a full crush area weighs most, then a long way. Plans that would fill it are never taken. */
  private rate(plan: readonly BlockNode[], held: Int8Array, before: number): number {
    let [count, peak] = [before, before];
    for (const { type } of plan) {
      held[type]!++;
      count++;
      if (held[type] === 3) {
        held[type] = 0;
        count -= 3;
      }
      peak = Math.max(peak, count);
    }
    if (peak >= 7) return Number.POSITIVE_INFINITY;
    return count + 0.3 * peak + 0.05 * plan.length + this.chance.random();
  }
}

interface Target {
  readonly block: BlockNode;
  /** How many blocks must be taken to get it, itself included. */
  readonly cost: number;
}

function countBits(word: number): number {
  let bits = word - ((word >>> 1) & 0x55555555);
  bits = (bits & 0x33333333) + ((bits >>> 2) & 0x33333333);
  return Math.imul((bits + (bits >>> 4)) & 0x0f0f0f0f, 0x01010101) >>> 24;
}
