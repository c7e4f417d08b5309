/*
 * Lets a player pay card stars for the contents of a box while a card season runs. One handler
 * lists the boxes of the table with the player's stars, the other sells one. Both go through cdOf,
 * which reads the closing times that a purchase writes. A purchase passes its checks on season,
 * box, closing time and stars before anything is changed.
 */
import * as wire from '#messages/card';
import type { CardStarBoxCfg } from '#schema/cards';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Collection } from './collection';
import { STAR_BOX } from './draws';

const rows = lazy(() => readTable<CardStarBoxCfg>('data/gd_card_star_box_data'));

/** Stars buy boxes, each once in 24 hours. */
export function serveStarBoxes({ messages, store, clock, wallet, seasons, albums }: Collection): void {
  /** By box, in seconds. */
  const closedUntil = store.table<Record<number, number>>('cardStarBoxes');

  // Gives the second at which the box opens again, not the seconds left. 0 means that it can be
  // bought now, also when it never was before.
  function cdOf(uid: string, id: number): number {
    const time = closedUntil.get(uid)?.[id] ?? 0;
    return time > clock.seconds ? time : 0;
  }

  messages.on('card', wire.C2LS_CardExchangeGiftBoxInfo, (_, { uid }) => {
    const Ack = wire.LS2C_CardExchangeGiftBoxInfo_Ack;
    if (!seasons.current) return new Ack({ code: Ack.AckCode.NoActivity });
    const boxes = rows().map(
      ({ starBoxId: id, cardStarNum: costStars }) => new wire.StarBox({ id, costStars, cd: cdOf(uid, id) }),
    );
    return new Ack({ code: Ack.AckCode.Success, starsNum: albums.of(uid).stars, boxes });
  });

  messages.on('card', wire.C2LS_CardExchangeGiftBox, ({ boxId }, { uid }) => {
    const Ack = wire.LS2C_CardExchangeGiftBox_Ack;
    if (!seasons.current) return new Ack({ code: Ack.AckCode.NoActivity });
    const box = rows().find(({ starBoxId }) => starBoxId === boxId);
    if (!box) return new Ack({ code: Ack.AckCode.InvalidBoxId });
    if (cdOf(uid, boxId) > 0) return new Ack({ code: Ack.AckCode.InCD });
    if (albums.of(uid).stars < box.cardStarNum) return new Ack({ code: Ack.AckCode.StarsNotEnough });
    albums.change(uid, (album) => Object.assign(album, { stars: album.stars - box.cardStarNum }));
    // timeLimit is in minutes: 1440 would close the box for 86400 seconds. The spread keeps the
    // closing times of the other boxes.
    closedUntil.update(uid, (times) => ({ ...times, [boxId]: clock.seconds + box.timeLimit * 60 }));
    const items = wallet.grant(uid, wallet.drop(box.dropId), STAR_BOX);
    return new Ack({ code: Ack.AckCode.Success, starsNum: albums.of(uid).stars, items });
  });
}
