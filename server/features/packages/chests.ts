/*
 * Handles two kinds of chest. A random chest is drawn from weighted lots when it is granted, and
 * its content goes straight into the wallet. An optional chest stays in the wallet: the client
 * asks for the list of gifts, then sends its picks, and the chest is paid just before they are
 * granted. In both, a random block is replaced by actual blocks only at the moment of granting.
 */
import {
  C2LS_ClaimChooseGift,
  C2LS_GetChooseGiftList,
  ChooseGift,
  LS2C_ClaimChooseGift_Ack,
  LS2C_GetChooseGiftList_Ack,
} from '#messages/shop';
import { ItemId, ItemType } from '#schema/items';
import { RANDOM_BLOCK, randomChest } from '#schema/packages';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { coins, diamonds, type Gift, lackingBlocks, propCards } from '../../services/gifts';

/**
 * This number is told to the client and also demanded of its claim.
 */
const PICKS = 3;

/** What players can pick from the optional chest, by id. */
const choices = new Map<number, Gift>([
  [1, coins(500)],
  [2, diamonds(10)],
  [3, propCards(2)],
  [4, { id: RANDOM_BLOCK }],
  [5, { id: ItemId.AdvancedCardBox }],
  [6, { id: ItemId.WorldMoveCard, count: 2 }],
]);

/** One lot for each percent. */
const lots = randomChest.flatMap(({ id, count, percent }) => Array<Gift>(percent).fill({ id, count }));

const unwrapped = (gift: Gift): Gift => (gift.id === RANDOM_BLOCK ? lackingBlocks(gift.count ?? 1) : gift);

/** The random chest opens as soon as it is granted. The optional one is kept until its owner has picked. */
export const chests: Feature = ({ messages, store, wallet }) => {
  const opened = store.table<number>('random-chests');

  function draw(uid: string): Gift {
    // The count goes up before the draw and is part of what the dice are made from, so a player's
    // first chest rolls with 1 and the second with 2, even within one grant.
    opened.update(uid, (count = 0) => count + 1);
    return unwrapped(new Dice('random-chest', uid, opened.get(uid)!).pick(lots));
  }

  wallet.addKind(ItemType.RandomTreasure, (uid, { ItemCount }, reason) =>
    wallet.grant(
      uid,
      Array.from({ length: ItemCount }, () => draw(uid)),
      reason,
    ),
  );

  messages.on('logic', C2LS_GetChooseGiftList, ({ itemId }) => {
    const { Success, Fail } = LS2C_GetChooseGiftList_Ack.AckCode;
    if (itemId !== ItemId.OptionalTreasure) return new LS2C_GetChooseGiftList_Ack({ code: Fail });
    // The gifts are shown as listed, so a random block isn't settled yet.
    const gifts = [...choices].map(([id, gift]) => new ChooseGift({ id, items: wallet.show([gift]) }));
    return new LS2C_GetChooseGiftList_Ack({ code: Success, gifts, canChooseCount: PICKS });
  });

  messages.on('logic', C2LS_ClaimChooseGift, ({ itemId, chooseGiftIds }, { uid }) => {
    const { Success, Fail } = LS2C_ClaimChooseGift_Ack.AckCode;
    // Repeated and unknown ids fall away here. Picks of 1, 1, 2 leave two gifts instead of three,
    // and the claim fails.
    const picked = [...new Set(chooseGiftIds)].flatMap((id) => choices.get(id) ?? []);
    const isFair = itemId === ItemId.OptionalTreasure && chooseGiftIds.length === PICKS && picked.length === PICKS;
    // Payment comes last, so a claim with wrong picks costs no chest.
    if (!isFair || !wallet.tryPay(uid, { id: itemId })) return new LS2C_ClaimChooseGift_Ack({ code: Fail });
    return new LS2C_ClaimChooseGift_Ack({ code: Success, items: wallet.grant(uid, picked.map(unwrapped), 'chest') });
  });
};
