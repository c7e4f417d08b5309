/*
 * Answers a connected player's requests about their own record on the map. Handlers that write
 * check the request first, change the record only through travellers.change, and answer with a
 * code rather than an error. Check-ins here and entries added by the feed fill the record's unread
 * lists; the red dots report those lists until the client says that a page was read.
 */
import {
  Achievement,
  AchievementInfoAckInfo,
  AchievementInfoReqInfo,
  BindPhoneAckInfo,
  BindPhoneReqInfo,
  CheckInAckInfo,
  CheckInListAckInfo,
  CheckInListReqInfo,
  CheckInReqInfo,
  EquipTitleAckInfo,
  EquipTitleReqInfo,
  RedDotHaveReadAckInfo,
  RedDotHaveReadReqInfo,
  RedDotInfo,
  RedDotInfoAckInfo,
  RedDotInfoReqInfo,
  UserTrendsAckInfo,
  UserTrendsReqInfo,
} from '#messages/world';
import { WorldEventType } from '#schema/world';
import { distance, spotAt } from './terrain';
import { pages } from './travellers';
import type { World } from './world';

const [DONE, REFUSED] = [0, 1];
/**
 * Eleven digits: a 1, one of 3, 4, 5, 7 or 8, and nine more. The anchors refuse a country prefix
 * or spaces.
 */
const PHONE = /^1[34578]\d{9}$/;

/** What a player's journal asks and does: check-ins, news, titles and the phone for real prizes. */
export function journal({ services: { sockets }, travellers, sight, feed, titles }: World): void {
  sockets.on('world', CheckInListReqInfo, (_, { uid }) => {
    return new CheckInListAckInfo({ code: DONE, eventIds: travellers.of(uid).checkIns });
  });

  sockets.on('world', CheckInReqInfo, ({ posX: x, posY: y }, { uid }) => {
    const spot = spotAt({ x, y });
    // The client's position only names the spot; the distance is measured from the stored one,
    // which must be the same tile or a neighbour.
    if (!spot || distance(spot, travellers.of(uid)) > 1) return new CheckInAckInfo({ code: REFUSED });
    const { eventId, eventType } = spot;
    travellers.change(uid, ({ checkIns, unread }) => {
      // A repeated check-in adds neither a second entry nor a new red dot, but is still answered
      // with DONE.
      if (checkIns.includes(eventId)) return;
      checkIns.push(eventId);
      unread[eventType === WorldEventType.food ? 'food' : 'scenic'].push(eventId);
    });
    return new CheckInAckInfo({ code: DONE, eventId });
  });

  sockets.on('world', UserTrendsReqInfo, ({ pageNo, pageSize }, { uid }) => {
    return new UserTrendsAckInfo({ trendData: feed.page(uid, pageNo, pageSize) });
  });

  sockets.on('world', RedDotInfoReqInfo, ({ funcType }, { uid }) => {
    const { unread } = travellers.of(uid);
    // Without a funcType, or with 0, the reply covers all pages.
    const wanted = pages.filter((page) => !funcType || page === funcType);
    const redDotData = wanted.map((page) => new RedDotInfo({ funcType: page, Uuids: unread[page].map(String) }));
    return new RedDotInfoAckInfo({ code: DONE, redDotData });
  });

  sockets.on('world', RedDotHaveReadReqInfo, ({ funcType }, { uid }) => {
    const page = pages.find((each) => each === funcType);
    if (page) travellers.change(uid, ({ unread }) => unread[page].splice(0));
    return new RedDotHaveReadAckInfo({ code: page ? DONE : REFUSED });
  });

  sockets.on('world', AchievementInfoReqInfo, (_, { uid }) => {
    const { title, steps, areas, wins, helps, titles: owned } = travellers.of(uid);
    const counts = { stepsCount: steps, transArea: areas.length, passCount: wins, friendly: helps };
    const achievement = new Achievement({ curTitleId: title, ...counts });
    return new AchievementInfoAckInfo({ achievement, titleData: titles.dataOf(owned) });
  });

  sockets.on('world', EquipTitleReqInfo, ({ tittleId: title }, { uid }) => {
    // Title 0 needs no ownership; any other must be among the player's titles.
    if (title !== 0 && !travellers.of(uid).titles.includes(title)) return new EquipTitleAckInfo({ code: REFUSED });
    travellers.change(uid, (traveller) => Object.assign(traveller, { title }));
    sight.changed(uid);
    return new EquipTitleAckInfo({ code: DONE });
  });

  sockets.on('world', BindPhoneReqInfo, ({ phoneNumber }, { uid }) => {
    const phone = `${phoneNumber}`;
    // The same number again is a repeat, whose first answer was lost.
    if (!PHONE.test(phone) || ![phone, ''].includes(travellers.of(uid).phone))
      return new BindPhoneAckInfo({ code: REFUSED });
    // From here on only this number is accepted, since the check above lets a new one through only
    // while none is stored.
    travellers.change(uid, (traveller) => Object.assign(traveller, { phone }));
    return new BindPhoneAckInfo({ code: DONE });
  });
}
