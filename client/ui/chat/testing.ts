import { Label } from '#engine';
import { answers, pass } from '#engine/testing';
import type { EChatChannelT } from '#messages/chat';
import type { RunningGame } from '#testing';
import { FlatList } from './flat-list';

/** The texts "1", "2"… from one number to another. */
export const numbered = (from: number, to: number): string[] =>
  Array.from({ length: to - from + 1 }, (_, index) => `${from + index}`);

const bubblesOf = ({ shown }: RunningGame): Label[] =>
  shown(FlatList)
    .sheet.getAllBelow(Label)
    .filter(({ node }) => node.name === 'content');

/** The words of all bubbles of the chat that is open, from the top down, also of those out of sight. */
export const rowsOf = (game: RunningGame): string[] =>
  bubblesOf(game)
    .sort((one, other) => other.node.y - one.node.y)
    .map(({ text }) => text);

/** How high on the screen the bubble with these words is. */
export const heightOf = (game: RunningGame, words: string): number =>
  Math.round(bubblesOf(game).find(({ text }) => text === words)!.node.worldPosition.y);

/** Scrolls beyond the top, which asks for older rows. Returns how far the bubble with these words has moved then. */
export async function pagesUp(game: RunningGame, words: string): Promise<number> {
  const { scroll } = game.shown(FlatList);
  await pass(1.1);
  scroll.scrollToTop();
  const before = heightOf(game, words);
  scroll.events.emit('top');
  await answers();
  await pass(0.5);
  return heightOf(game, words) - before;
}

/** The server refuses the next player who wants to join a channel. */
export function refusesJoins(server: RunningGame['server'], channel: EChatChannelT): void {
  const { rules } = server.chat.channels.get(channel)!;
  const { admits } = rules;
  rules.admits = () => {
    rules.admits = admits;
    return false;
  };
}
