/*
 * Plays games and has their logs replayed from the same map and seed, then compares the outcomes.
 * In the first test a random player takes blocks, lands them and uses props out of step, and logs
 * each operation that the game reports. The second test spoils a solver's winning log in a
 * different way for each case and expects the matching complaint.
 */
import { expect, test } from 'vitest';
import { EBlockMetaType, type LevelMap } from './block';
import { Game, type GameEvent } from './game';
import type { Operation } from './operation';
import { rnd } from './random-util';
import { replay } from './replay';
import { Solver } from './solver';
import { levelOf } from './testing';
import { XorShift } from './xor-shift';

const { levelData } = levelOf('BBBCCCDDD', '@@@@@@@@@@@', '@@@@@@@@@@@@@', '@@@@@@@@@@@@');
const lowest = levelData[0]!.list.map((block) => ({ ...block, metaType: EBlockMetaType.ColorChangedWhenCrush }));
/** Two gold blocks call the UFO, and the lowest blocks change their colours. */
const map: LevelMap = {
  blockTypeData: { 1: 3, 2: 3, 3: 3, 4: 3 },
  levelData: { ...levelData, 0: { list: lowest } },
  goldBlockData: { collectCount: 2, blockList: [{ val: 1 }] },
};
const shuffling = { id: -3, color: -3 };

/** Somebody with quick fingers: takes blocks and uses props while others are still on their way. */
class QuickPlayer {
  readonly log: Operation[] = [];
  readonly seen = new Set<string>();
  private readonly props = ['moveOutBlock', 'cancelOneStep', 'updateBlockArea'] as const;
  private readonly left = [...this.props];

  constructor(
    readonly game: Game,
    private readonly chance: XorShift,
  ) {
    // A lost game is revived until an entry with id -4 has been seen; a loss after that ends the
    // round unwon. `rnd` gives 0 to 9, so half of the other turns take a block, two fifths land
    // one and a tenth try a prop.
    while (!this.seen.has('won') && !(this.game.gameOverStatus && this.seen.has('-4'))) {
      if (this.game.gameOverStatus) this.note(this.game.rebornGameFunc());
      else if (rnd(this.chance, 9) < 5) this.tap();
      else if (rnd(this.chance, 9) < 8) this.land();
      else this.useProp();
    }
  }

  /** Takes a block that fits another one, if any is free. */
  private tap(): void {
    const { board, moveOutArea, crushArea } = this.game;
    const free = [...moveOutArea.blocks, ...board.remaining].filter((block) => this.game.isFree(block));
    const fitting = free.filter(({ type }) => crushArea.blocks.some((block) => block.type === type));
    const block = this.pick(fitting) ?? this.pick(free);
    if (block) this.note(this.game.removeCardNode(block));
  }

  /**
   * Picks any moving block, not the one that set off first, so blocks can arrive out of order.
   */
  private land(): void {
    const block = this.pick(this.game.crushArea.moving);
    if (block) this.note(this.game.rest(block));
  }

  private useProp(): void {
    // A prop that yields no events stays first in line for a later turn; one that works is used
    // up.
    const prop = this.left[0];
    const events = prop && this.game[prop]();
    if (events) this.left.shift();
    this.note(events);
  }

  private pick<T>(list: readonly T[]): T | undefined {
    // An empty list gives index 0 and so undefined, but still costs a draw.
    return list[Math.floor(this.chance.random() * list.length)];
  }

  /**
   * Calls itself: landings between an alien's blocks, and the end of its visit, bring events of
   * their own, which are logged before the rest of this list.
   */
  private note(events: readonly GameEvent[] = []): void {
    for (const event of events) {
      this.seen.add(event.name === 'operation' && event.id < 0 ? `${event.id}` : event.name);
      if (event.name === 'operation') this.log.push({ id: event.id, color: event.color });
      if (event.name !== 'alien' || event.blocks.length === 0) continue;
      for (const block of event.blocks) {
        this.game.detach(block);
        this.game.insertCardNode(block);
        while (rnd(this.chance, 9) < 6) this.land();
      }
      this.note(this.game.endAlien());
    }
  }
}

test('a log alone brings back the types, the draws and the blocks of a game, however quickly it was played', () => {
  // The player's choices have their own generator, so they take no draws from the game's.
  const chance = new XorShift();
  const seen = new Set<string>();
  for (let round = 0; round < 100; round++) {
    const seed = [round, 1, 2, 3];
    const { game, log, seen: names } = new QuickPlayer(new Game([map], seed), chance);
    for (const name of names) seen.add(name);
    const again = replay(map, seed, log);
    // A game that was given up replays without a wrong entry, so the complaint is just about the
    // blocks that remain.
    expect(again.fault).toEqual(names.has('won') ? undefined : expect.stringContaining('are left'));
    expect(again.game.board.blocks).toEqual(game.board.blocks);
    expect(again.game.board.remaining).toEqual(game.board.remaining);
    expect(again.game.board.mapXorShift.randTimes).toBe(game.board.mapXorShift.randTimes);
  }
  // Without this, the comparisons could pass although no round had reached one of these events.
  expect([...seen]).toEqual(expect.arrayContaining(['-1', '-2', '-3', '-4', '-5', 'alien', 'colorsChanged', 'won']));
});

// Of two shuffles in a row the first passes, so the complaint names entry 1.
test.each<[string, (log: Operation[]) => Operation[], string]>([
  ['ends too early', (log) => log.slice(0, -1), '3 blocks are left'],
  ['lacks a triple', (log) => log.filter(({ id }) => id !== -1000), 'should be'],
  ['names another type', ([first, ...rest]) => [{ ...first!, color: first!.color + 1 }, ...rest], 'Entry 0 should be'],
  ['takes a covered block', (log) => [{ id: 0, color: 2 }, ...log], "Entry 0 can't be"],
  ['shuffles twice', (log) => [shuffling, shuffling, ...log], "Entry 1 can't be"],
  ['goes on after the end', (log) => [...log, log[0]!], "can't be"],
])('a log is refused that %s', (_, change, complaint) => {
  const { log } = new Solver(map).solve([1, 2, 3, 4])!;
  // The unchanged log must pass first, so that the complaint below can only come from the change.
  expect(replay(map, [1, 2, 3, 4], log).fault).toBeUndefined();
  expect(replay(map, [1, 2, 3, 4], change([...log])).fault).toContain(complaint);
});
