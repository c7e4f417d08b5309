import { ItemId } from '#schema/items';
import type { Feature } from '../../services/feature';
import { aBlock, coins } from '../../services/gifts';
import { plans } from './plans';
import { slots } from './slots';

/** What an exchange card pays to a player who has all blocks. */
const COINS_A_BLOCK = 500;

/** Players collect pictures for their blocks, choose among them, and keep plans of them. */
export const block: Feature = (services) => {
  const { blocks, wallet, switches, codes, extras } = services;
  switches.add({ block_open: true });
  slots(services);
  plans(services);

  wallet.addExchange(ItemId.LimitBlockCard, (uid, reason) => {
    const [id] = blocks.lacking(uid);
    return wallet.grant(uid, [id ? aBlock(id) : coins(COINS_A_BLOCK)], reason);
  });

  /** What a player lacks of one whole theme and half of another. */
  const sampler = (uid: string) => {
    const { owned } = blocks.of(uid);
    return [...blocks.ofTheme(5), ...blocks.ofTheme(9).slice(0, 8)].filter((id) => !owned.includes(id)).map(aBlock);
  };
  codes.add({ BLOCKS: { gifts: sampler } });
  extras.furnishes((uid) => void wallet.grant(uid, sampler(uid)));
};
