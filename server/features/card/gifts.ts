/*
 * Puts cards into gift boxes and takes them out again when a player claims them. Sending looks the
 * friend up by fid and leaves the checks to the shared gift boxes, as claiming does. Asking for
 * the list does more than read: it first lets a resident of the town send the day's card, so that
 * the answer can already hold it.
 */
import * as wire from '#messages/card';
import { Daily } from '../../frame/daily';
import { Dice } from '../../frame/dice';
import type { Collection } from './collection';
import { draw } from './draws';
import { partyOf } from './gift-boxes';

/** Players give spare cards to friends, and claim what they were given. */
export function serveGifts(collection: Collection): void {
  const { messages, store, clock, town, cards, friendships, seasons, giftBoxes } = collection;
  const today = new Daily(store, clock, 'cardResidentGifts', { isSent: false });

  /** Once a day a friend in the town sends a card. It is there when the player first looks. */
  function residentSends(uid: string): void {
    const season = seasons.current;
    if (!season || today.get(uid).isSent) return;
    // With nobody to give, the day isn't marked, so a friend who turns up later today can still
    // send.
    const givers = friendships
      .of(uid)
      .filter((friend) => town.profile(friend)?.isResident && town.habit(friend, 'sendsCards', '', () => true));
    if (givers.length === 0) return;
    const dice = new Dice('card of a friend', uid, clock.day);
    giftBoxes.give(dice.pick(givers), uid, draw(season.cards, 1, dice).cardId);
    // Marked whatever the gift box answered: if 20 gifts already wait there, the day passes
    // without this card.
    today.change(uid, (day) => Object.assign(day, { isSent: true }));
  }

  messages.on('card', wire.C2LS_SendCard, ({ fid, cardId }, { uid }) => {
    const Ack = wire.LS2C_SendCardAck;
    const friend = friendships.of(uid).find((each) => town.profile(each)?.fid === fid);
    return new Ack({ code: Ack.AckCode[friend ? giftBoxes.give(uid, friend, cardId) : 'Fail'] });
  });

  messages.on('card', wire.C2LS_GetCardGiftList, (_, { uid }) => {
    const Ack = wire.LS2C_GetCardGiftListAck;
    residentSends(uid);
    const giftList = giftBoxes
      .of(uid)
      .map(({ from, ...gift }) => new wire.CardGift({ ...gift, playerInfo: partyOf(cards.of(from)) }));
    return new Ack({ code: Ack.AckCode.Success, giftList });
  });

  messages.on('card', wire.C2LS_ReceiveCard, ({ giftId }, { uid }) => {
    const Ack = wire.LS2C_ReceiveCardAck;
    return new Ack({ code: Ack.AckCode[giftBoxes.claim(uid, giftId)] });
  });
}
