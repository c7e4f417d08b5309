import { C2LS_CheckPassGameGift, LS2C_CheckPassGameGift_Ack } from '#messages/shop';
import type { Feature } from '../../services/feature';
import { chests } from './chests';
import { passOffers } from './pass-offers';
import { platformGifts } from './platform-gifts';
import { weekCard } from './week-card';

/** Offers that last a day, the chests in them, and the gift for a first purchase. */
export const packages: Feature = (services) => {
  chests(services);
  weekCard(services);
  const offerFor = passOffers(services);
  const takeGifts = platformGifts(services);

  services.messages.on('logic', C2LS_CheckPassGameGift, (_, { uid }) => {
    const { Success, NoGift } = LS2C_CheckPassGameGift_Ack.AckCode;
    const offer = offerFor(uid);
    return new LS2C_CheckPassGameGift_Ack({ code: offer ? Success : NoGift, ...offer, platformGifts: takeGifts(uid) });
  });
};
