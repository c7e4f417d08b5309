import { Audio } from '#core/sound/audio';
import { type Node, type NodeFields, tween } from '#engine';
import { picture } from '#ui/kit';

/** A planet coin. It needs the atlas `planet-dressup`. */
export const coin = (parent: Node, size: number, fields?: NodeFields): Node =>
  picture(parent, 'planet-dressup/coin', { name: 'coin', width: size, height: size, ...fields }).node;

/** The sound of this many coins that set out. */
export const ringOut = (count: number): void =>
  void Audio.playAudioMusic(`planet/sound/disappear_gold_${count <= 5 ? 5 : 10}`);

/** The sound when all coins have arrived. */
export const ringIn = (): void => void Audio.playAudioMusic('planet/sound/gold_fly');

/** Lets a node twitch when a coin lands in it. */
export const twitch = (node: Node): void => void tween(node).to(0.05, { scale: 1.2 }).to(0.05, { scale: 1 }).start();
