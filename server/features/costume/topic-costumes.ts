/*
 * Turns each granted card into a topic costume that the player lacks, by an exchange which the
 * wallet runs card by card.
 */
import { ItemId } from '#schema/items';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Feature } from '../../services/feature';
import { aCostume } from '../../services/gifts';
import { ADVANCE } from './won-day';

const CARD = ItemId.LimitSkinCard;

const sides = lazy(() =>
  readTable<{ id: number; isTopic: number }>('data/gd_skin_list').flatMap(({ id, isTopic }) => (isTopic ? id : [])),
);

/** Exchange cards become costumes of topics. Players who have them all see the card itself, and get coins by mail. */
export const topicCostumes: Feature = ({ costumes, wallet, mail, codes }) => {
  wallet.addExchange(CARD, (uid, reason) => {
    const owned = new Set(costumes.of(uid).owned.map(({ id }) => id));
    const lacking = sides().filter((id) => !owned.has(id));
    if (lacking.length === 0) {
      mail.send(uid, ADVANCE);
      // Shown, not granted: the card appears in the reply but isn't put in the wallet.
      return wallet.show([{ id: CARD }]);
    }
    // The number still lacking goes into the seed, so several cards in one grant draw anew: with
    // three lacking, the seeds hold 3, 2 and 1.
    return wallet.grant(uid, [aCostume(new Dice('topic costume', uid, lacking.length).pick(lacking))], reason);
  });

  codes.add({ COSTUMES: { gifts: [{ id: CARD, count: 5 }] } });
};
