/*
 * Looks for leaks by counting nodes, textures, timers and sockets after each visit.
 */
import { vi } from 'vitest';
import { Page, timers } from '#engine';
import { pass, stage } from '#engine/testing';
import type { RunningGame } from './running-game';

/** Visits a view twenty times. Tells what has grown since the first visit, and by how much. */
export async function leftBehind({ server }: RunningGame, visit: () => Promise<void>): Promise<Record<string, number>> {
  // The spy remembers each page on which `addRef` was called. Those still valid after a visit are
  // the textures counted.
  const uses = vi.spyOn(Page.prototype, 'addRef');
  const counts: Record<string, number>[] = [];
  for (let visits = 0; visits < 20; visits++) {
    await visit();
    await pass(1);
    let nodes = 0;
    stage.root.walk(() => nodes++);
    const textures = new Set((uses.mock.contexts as Page[]).filter(({ isValid }) => isValid)).size;
    counts.push({ nodes, textures, timers: timers.size, sockets: Object.keys(server.gateway.traffic()).length });
  }
  uses.mockRestore();
  // What the first visit loads and keeps is no growth. With 40 nodes after it and 59 at the end,
  // the result is { nodes: 19 }.
  const growth = Object.entries(counts.at(-1)!).map(([what, count]) => [what, count - counts[0]![what]!] as const);
  return Object.fromEntries(growth.filter(([, more]) => more > 0));
}
