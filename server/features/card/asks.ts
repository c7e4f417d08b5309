/*
 * Decides whether a player's wish for a card can still be fulfilled, and serves the wishes that
 * travel by link. A link is stored under a random id with its asker and time. Whoever follows it
 * goes through the shared check, which hands over to the gift boxes, and only a success writes the
 * giver into the link.
 */
import { randomUUID } from 'node:crypto';
import * as wire from '#messages/card';
import { DAY } from '#schema/times';
import { Daily } from '../../frame/daily';
import type { Collection } from './collection';
import type { GiveResult } from './gift-boxes';
import { partyOf } from './gift-boxes';

const LINKS_A_DAY = 10;

/** Somebody's wish for a card, by link or in the guild's chat. */
interface Ask {
  /**
   * The player who wants the card, and so the receiver of the gift.
   */
  from: string;
  cardId: number;
  /** In ms. */
  time: number;
  /**
   * Missing as long as the ask is open.
   */
  giver?: string;
}

/** Gives the card, if the ask is still open. The caller marks it as answered after a success. */
export function answerAsk(
  { clock, seasons, giftBoxes }: Collection,
  ask: Ask | undefined,
  giver: string,
): GiveResult | 'Expire' | 'Repeated' | 'HaveSend' {
  if (!seasons.current) return 'NoActivity';
  // Comes before the check of age, so a giver who repeats an answer after a day still gets
  // Repeated.
  if (ask?.giver) return ask.giver === giver ? 'Repeated' : 'HaveSend';
  // An unknown ask counts as expired, and so does one that is exactly a day old.
  if (!ask || clock.now - ask.time >= DAY || !seasons.isCurrentCard(ask.cardId)) return 'Expire';
  return giftBoxes.give(giver, ask.from, ask.cardId);
}

/** Links by which anybody who has them can give a card. */
export function serveLinks(collection: Collection): void {
  const { messages, store, clock, cards, seasons } = collection;
  const links = store.table<Ask>('cardLinks');
  const today = new Daily(store, clock, 'cardLinkDay', { made: 0 });

  messages.on('card', wire.C2LS_ShareRequestForCard, ({ cardId }, { uid }) => {
    const Ack = wire.LS2C_ShareRequestForCard_Ack;
    if (!seasons.current) return new Ack({ code: Ack.AckCode.NoActivity });
    if (!seasons.isCurrentCard(cardId)) return new Ack({ code: Ack.AckCode.InvalidCard });
    if (today.get(uid).made >= LINKS_A_DAY) return new Ack({ code: Ack.AckCode.ShareCountLimit });
    today.change(uid, (day) => day.made++);
    const shareLinkUuid = randomUUID();
    links.set(shareLinkUuid, { from: uid, cardId, time: clock.now });
    return new Ack({ code: Ack.AckCode.Success, shareLinkUuid });
  });

  messages.on('card', wire.C2LS_ShareToSendCard, ({ shareLinkUuid }, { uid }) => {
    const Ack = wire.LS2C_ShareToSendCard_Ack;
    const ask = links.get(shareLinkUuid);
    const result = answerAsk(collection, ask, uid);
    if (!ask || result !== 'Success') return new Ack({ code: Ack.AckCode[result] });
    // A refused gift does not get this far, so the link stays open for somebody else.
    links.set(shareLinkUuid, { ...ask, giver: uid });
    return new Ack({ code: Ack.AckCode.Success, recipientInfo: partyOf(cards.of(ask.from)) });
  });

  seasons.activity.when('ends', () => links.clear());
}
