import type { Frame } from '../frame/frame';
import { Blocks } from './blocks';
import { Costumes } from './costumes';
import { Games } from './games';
import { Items } from './items';
import { resultsOfToday } from './today';

/** What a feature of the server stands on: the frame, and the services. */
export type Ground = ReturnType<typeof layGround>;

/** Makes the services, each once: what several features need. */
export function layGround(frame: Frame) {
  const { store, clock } = frame;
  const items = new Items(store);
  const blocks = new Blocks(store);
  const costumes = new Costumes(store, clock);
  const games = new Games(store, clock);
  const today = resultsOfToday(store, clock);
  return { ...frame, items, blocks, costumes, games, today };
}
