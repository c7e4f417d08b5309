/*
 * Builds the shared state of the card game, hands it to the parts that serve draws, gifts, asks
 * and prizes, and answers the client's question for the whole state of a player. Seasons come
 * first, because albums need the current run to tell whether stars still count, and the gift boxes
 * need both.
 */
import { C2LS_GetCardModuleInfo, CardData, CardLimits, LS2C_GetCardModuleInfoAck as InfoAck } from '#messages/card';
import type { Feature } from '../../services/feature';
import { Albums } from './albums';
import { serveLinks } from './asks';
import type { Collection } from './collection';
import { serveDraws } from './draws';
import { GiftBoxes, limits } from './gift-boxes';
import { serveGifts } from './gifts';
import { serveGuildAsks } from './guild-asks';
import { offerCollectors } from './prepared';
import { costumeOf, servePrizes } from './prizes';
import { Seasons, seasonOf } from './seasons';
import { serveStarBoxes } from './star-boxes';

const parts = [serveDraws, serveGifts, serveLinks, serveGuildAsks, serveStarBoxes, servePrizes, offerCollectors];

/** Cards that games drop, season after season: to be collected for costumes, given away and asked for. */
export const card: Feature = (services) => {
  const { messages, switches, cardDrops } = services;
  const seasons = new Seasons(services.calendar);
  const albums = new Albums(services.store, seasons, cardDrops);
  const giftBoxes = new GiftBoxes(services, seasons, albums);
  const collection: Collection = { ...services, seasons, albums, giftBoxes };

  switches.add({ card_collection_tab: true, card_planet_share: true });
  // The parts get the same object, so a card that one of them adds is seen by the others.
  for (const serve of parts) serve(collection);

  messages.on('card', C2LS_GetCardModuleInfo, (_, { uid }) => {
    const { copies, claimedBags } = albums.of(uid);
    const season = seasons.current;
    // Cards are listed copy by copy: a count of 2 gives two entries with the same id, a count of 0
    // none. Between seasons the fields about current and last bags are left out, while the cards
    // of earlier seasons are still listed.
    return new InfoAck({
      code: InfoAck.AckCode.Success,
      cardList: Object.entries(copies).flatMap(([id, length]) =>
        Array.from({ length }, () => new CardData({ cardId: Number(id) })),
      ),
      config: new CardLimits(limits),
      exchangedCardBagList: claimedBags,
      ...giftBoxes.today.get(uid),
      ...(season && {
        currentCardBagIds: season.bags,
        currentAllCollectRewardSkinId: costumeOf(collection, season),
        lastCardBagIds: seasonOf(season.run.number - 1).bags,
      }),
      worldGameStatus: Number(cardDrops.hasDroppedToday(uid, 'world')),
      zandorStatus: Number(cardDrops.hasDroppedToday(uid, 'zandor')),
      stackCardStatus: Number(cardDrops.hasDroppedToday(uid, 'stackCard')),
    });
  });
};
