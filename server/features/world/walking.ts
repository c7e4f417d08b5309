/*
 * Ties the world's parts to the sockets, the timers and the calendar, and decides how a player's
 * place may change. A greeting, a step and a flight all store the place through one function,
 * which also keeps the areas reached and their news. Steps and flights run through their refusals
 * first and change nothing until the last has passed. Only then are titles reviewed and others
 * told.
 */
import {
  RequestNearByNtfInfo,
  UserActiveData,
  UserLoginNtfInfo,
  UserMoveAckInfo,
  UserMoveReqInfo,
  UserTeleportAckInfo,
  UserTeleportReqInfo,
} from '#messages/world';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { MAP_SIZE, TrendEvent } from '#schema/world';
import type { Connection } from '../../frame/sockets/connection';
import { tellHelped } from './notices';
import { areaAt, coordOf, distance, isWalkable, nodesAround, ring, spotAt, type Tile } from './terrain';
import type { World } from './world';

/** Nobody lands on a tile with this many people. */
const CROWDED = 6;

/** Players come to the map, walk and fly. */
export function walking(world: World): void {
  const { services, travellers, gifts, figures, sight, crowd, feed, titles } = world;
  const { routes, sockets, timers, calendar, costumes, wallet, worldDays } = services;
  const isBound = (uid: string) => gifts.stateOf(uid) === UserActiveData.State.BindGift;

  // The old place is read first, as the news depends on leaving its area. Areas are kept once
  // each: [3] becomes [3, 5] on entering 5 and stays so on the way back. A greeting passes the
  // player's own tile, so it makes news only for someone who has no areas yet.
  function arrive(uid: string, { x, y }: Tile): void {
    const before = travellers.of(uid);
    const area = areaAt({ x, y });
    travellers.change(uid, (each) => Object.assign(each, { x, y, areas: [...new Set([...each.areas, area])] }));
    if (area !== areaAt(before) || before.areas.length === 0) feed.add(uid, TrendEvent.identity, { name: `${area}` });
  }

  function greet(connection: Connection): void {
    const { uid } = connection;
    const traveller = travellers.of(uid);
    arrive(uid, traveller);
    connection.send(
      new UserLoginNtfInfo({
        mapMaxX: MAP_SIZE,
        mapMaxY: MAP_SIZE,
        userData: figures.own(uid),
        mapInfo: nodesAround(traveller),
        collectAwards: traveller.collectAwards,
      }),
    );
    titles.review(uid);
    crowd.meet(traveller);
    sight.showAll(connection);
    sight.came(uid, traveller);
    tellHelped(world, connection);
  }

  routes.get('/world/login', () => ({ id: 1 }));
  sockets.greet('world', greet);
  sockets.onClose('world', ({ uid }) => sight.left(uid, travellers.of(uid)));
  sockets.on('world', RequestNearByNtfInfo, (_, connection) => sight.showAll(connection));
  // Someone who holds a gift is shown to others even without a connection, so their new costume
  // must be told too.
  costumes.onWear((uid) => (sockets.of('world', uid).length > 0 || isBound(uid)) && sight.changed(uid));

  sockets.onOpen('world', (connection) => {
    timers.every(SECOND, connection, () => {
      sight.showGifts([connection]);
      crowd.stroll(travellers.of(connection.uid));
    });
  });

  calendar.atMidnight('world', () => {
    // Comes before the greetings, which read each player's state from the gifts.
    gifts.release();
    for (const connection of sockets.of('world')) greet(connection);
  });

  sockets.on('world', UserMoveReqInfo, ({ targetCoord: to }, connection) => {
    const { Success, ErrPos, ErrState, PosNotAdjoining } = UserMoveAckInfo.AckCode;
    const { uid } = connection;
    const from = travellers.of(uid);
    const refuse = (code: number) => new UserMoveAckInfo({ code, curCoord: coordOf(from) });
    if (isBound(uid)) return refuse(ErrState);
    if (!to || !isWalkable(to)) return refuse(ErrPos);
    // Diagonals count as one step: from (20, 20), the tile (21, 21) is allowed, while (22, 20) and
    // (20, 20) itself are refused.
    if (distance(from, to) !== 1) return refuse(PosNotAdjoining);

    arrive(uid, to);
    // Counted before the review, so that the step which meets a title's condition also earns it.
    travellers.change(uid, (traveller) => traveller.steps++);
    worldDays.add(uid, 'steps');
    titles.review(uid);
    sight.moved(uid, from, to);
    connection.send(new UserMoveAckInfo({ code: Success, curCoord: to, mapInfo: nodesAround(to) }));
    crowd.meet(to, from);
    sight.showAll(connection);
    // Hands over one title at most; further ones wait for a later call.
    return titles.nextNotice(uid);
  });

  sockets.on('world', UserTeleportReqInfo, ({ targetCoord: aim }, { uid }) => {
    const { Success, ErrPos, ErrState, NotEnoughTickets, TooManyPlayers } = UserTeleportAckInfo.AckCode;
    const from = travellers.of(uid);
    // Counts the cards when called, so a refusal shows them untouched and a success shows them
    // after payment.
    const answer = (code: number) => ({ code, teleportTickets: wallet.count(uid, ItemId.WorldMoveCard) });
    const refuse = (code: number) => new UserTeleportAckInfo(answer(code));
    if (isBound(uid)) return refuse(ErrState);
    // A spot can't be stood on, so aiming at one means its open neighbours. Another tile stands
    // only for itself.
    const places = aim ? (spotAt(aim) ? ring(aim) : [aim].filter(isWalkable)) : [];
    // Leaves out the tile underfoot, so that nobody pays to stay where they are.
    const elsewhere = places.filter((tile) => distance(tile, from) > 0);
    if (elsewhere.length === 0) return refuse(ErrPos);
    const to = elsewhere.find((tile) => sight.peopleOn(tile).length < CROWDED);
    if (!to) return refuse(TooManyPlayers);
    // The last of the checks, since it takes the card: a flight refused for any other reason costs
    // nothing.
    if (!wallet.tryPay(uid, { id: ItemId.WorldMoveCard })) return refuse(NotEnoughTickets);

    arrive(uid, to);
    // A flight is told as leaving one place and coming to another, not as a move.
    sight.left(uid, from);
    sight.came(uid, to);
    titles.review(uid);
    crowd.meet(to);
    // When the client has landed, it asks who is there.
    return new UserTeleportAckInfo({ ...answer(Success), curCoord: coordOf(to), mapInfo: nodesAround(to) });
  });
}
