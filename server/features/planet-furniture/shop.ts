/*
 * Sells a weekly choice of furniture to guilds for their vouchers. The offers are computed from
 * the day number and the catalogue alone, so nothing about them is stored. The socket handlers and
 * the resident chiefs both purchase through buy, so the same checks hold for both.
 */
import {
  C2PS_BuyFurnitureInShop,
  C2PS_PlanetFurnitureShop,
  PS2C_BuyFurnitureInShopAck,
  PS2C_PlanetFurnitureShopAck,
} from '#messages/planet-furniture';
import { EObtainType } from '#schema/furniture';
import { SECOND } from '#schema/times';
import { timeOf, weekOf } from '../../frame/days';
import { pieceOf, piecesBy } from '../../services/guilds/catalogue';
import { isManager, memberOf } from '../../services/guilds/guild';
import type { Homes } from '../../services/guilds/homes';
import type { Services } from '../../services/services';

const OFFERS = 6;
const PRICE = 25;

const { Success, Fail, JobDenied, OutOfTime, AlreadyHave, LessFurnitureVoucher } = PS2C_BuyFurnitureInShopAck.AckCode;

/** What all guilds are offered on a day. Each week goes on where the last one ended. */
export function offersOn(day: number): number[] {
  const stock = piecesBy(EObtainType.Shop, 'shop');
  // With 20 pieces in stock, week 3 starts at 3 * 6 = 18 and offers the indices 18, 19, 0, 1, 2
  // and 3. Fewer than six pieces in stock would repeat within a week.
  return Array.from({ length: OFFERS }, (_, at) => stock.at((weekOf(day) * OFFERS + at) % stock.length)!);
}

/** A member buys a piece for their guild, if they may. */
export function buy(
  { clock, guilds }: Services,
  homes: Homes,
  uid: string,
  piece: number,
): PS2C_BuyFurnitureInShopAck['code'] {
  const guild = guilds.of(uid);
  if (!guild || !pieceOf(piece)) return Fail;
  if (!isManager(memberOf(guild, uid))) return JobDenied;
  // This comes before the check of the offers, so a piece that is owned and no longer offered
  // gives AlreadyHave.
  if (homes.owns(guild.id, piece)) return AlreadyHave;
  if (!offersOn(clock.dayNumber).includes(piece)) return OutOfTime;
  if ((guild.vouchers ?? 0) < PRICE) return LessFurnitureVoucher;
  // Vouchers are taken only after every check has passed, so a refusal costs nothing.
  guilds.addVouchers(guild.id, -PRICE);
  homes.add(guild.id, piece);
  return Success;
}

/** Furniture for the vouchers that the weekly task pays. */
export function shop(services: Services, homes: Homes): void {
  const { sockets, clock, guilds } = services;

  sockets.on('planet', C2PS_PlanetFurnitureShop, (_, { uid }) => {
    // For week 10 this is the start of day 7 * 11 + 1 = 78. The client gets the seconds left until
    // then.
    const monday = timeOf(7 * (weekOf(clock.dayNumber) + 1) + 1);
    return new PS2C_PlanetFurnitureShopAck({
      furnitureVoucher: guilds.of(uid)?.vouchers,
      expireTime: monday / SECOND - clock.seconds,
      items: offersOn(clock.dayNumber).map((furnitureId) => ({ furnitureId, price: PRICE })),
    });
  });

  sockets.on('planet', C2PS_BuyFurnitureInShop, ({ furnitureId }, { uid }) => {
    const code = buy(services, homes, uid, furnitureId);
    return new PS2C_BuyFurnitureInShopAck({ code, furnitureId, furnitureVoucher: guilds.of(uid)?.vouchers });
  });
}
