/*
 * Pays out drops for complete sets of cards. A claimed bag is recorded in the album, while for a
 * whole season owning its costume is itself the proof of payment. Both the player's request and
 * the season's close rely on that proof, so whoever has the costume isn't mailed the prize.
 */
import * as wire from '#messages/card';
import type { Collection } from './collection';
import { bagRows, cardRows, type Season, seasonOf } from './seasons';

/**
 * The drop of a season must have its costume first, since only that entry's id is looked at.
 */
export const costumeOf = ({ wallet }: Collection, { dropId }: Season): number => wallet.drop(dropId)[0]!.id;

/** A full bag is worth a costume, and so is a full season. */
export function servePrizes(collection: Collection): void {
  const { messages, wallet, costumes, mail, seasons, albums, giftBoxes } = collection;
  // A season without cards lacks none either, so without the length check everybody would have
  // completed it.
  const isComplete = (uid: string, { cards }: Season) => cards.length > 0 && albums.lacking(uid, cards).length === 0;
  const isPaid = (uid: string, season: Season) => costumes.has(uid, costumeOf(collection, season));

  messages.on('card', wire.C2LS_ExchangeRewardByCardBagId, ({ bagId }, { uid }) => {
    const Ack = wire.LS2C_ExchangeRewardByCardBagIdAck;
    const bag = bagRows().find(({ cardBagId }) => cardBagId === bagId);
    if (!bag) return new Ack({ code: Ack.AckCode.Fail });
    if (albums.of(uid).claimedBags.includes(bagId)) return new Ack({ code: Ack.AckCode.AlreadyExchanged });
    const cards = cardRows().filter(({ cardBagId }) => cardBagId === bagId);
    if (albums.lacking(uid, cards).length > 0) return new Ack({ code: Ack.AckCode.CardNotFull });
    // Marked before the grant, so that a repeated request meets AlreadyExchanged.
    albums.change(uid, ({ claimedBags }) => claimedBags.push(bagId));
    return new Ack({ code: Ack.AckCode.Success, items: wallet.grant(uid, wallet.drop(bag.dropId), 'card') });
  });

  messages.on('card', wire.C2LS_GetCardBagCollectReward, (_, { uid }) => {
    const Ack = wire.LS2C_GetCardBagCollectReward_Ack;
    const season = seasons.current;
    if (!season || !isComplete(uid, season)) return new Ack({ code: Ack.AckCode.Fail });
    const prize = wallet.drop(season.dropId);
    // A repeat is told the same, for the first answer may have been lost.
    const items = isPaid(uid, season) ? wallet.show(prize) : wallet.grant(uid, prize, 'card');
    return new Ack({ code: Ack.AckCode.Success, items });
  });

  seasons.activity.when('closes', ({ number }) => {
    const season = seasonOf(number);
    // Comes before the check below: a player whose last missing card still waits in the gift box
    // completes the season here.
    giftBoxes.emptyAll();
    for (const uid of albums.owners) {
      if (isComplete(uid, season) && !isPaid(uid, season)) mail.sendUnclaimed(uid, wallet.drop(season.dropId));
    }
  });
}
