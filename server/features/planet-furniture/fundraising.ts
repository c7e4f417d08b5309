/*
 * Takes coins for the guild's donation box and answers with the box or with rankings by day, week
 * or in total. A gift passes a row of checks, is then paid from the wallet, and is handed to
 * boxes, which books it and sends the answers. The two rankings share one lookup and differ in the
 * tallies they read: coins given, or points of contribution.
 */
import {
  C2PS_GetPlanetContributionRank,
  C2PS_PlanetDonationRank,
  C2PS_PlanetDressUpDonate,
  C2PS_PlanetDressUpDonateBox,
  EPlanetDonationRankType,
  PS2C_GetPlanetContributionRank_Ack,
  PS2C_PlanetDonationRankAck,
  PS2C_PlanetDressUpDonateAck,
  PS2C_PlanetDressUpDonateBoxAck,
} from '#messages/planet-furniture';
import { coins } from '../../services/gifts';
import { memberOf } from '../../services/guilds/guild';
import type { Span, Tallies } from '../../services/guilds/tallies';
import type { Services } from '../../services/services';
import { type Boxes, DAILY_LIMIT, GIFT, mayGive } from './boxes';

const { Fail, FullFurniture, CoolingPeriod, DailyDonateLimit, NotEnoughCoin } = PS2C_PlanetDressUpDonateAck.AckCode;

/**
 * Partial, because the rank type comes from the client: an unknown number finds no span and is
 * answered with Fail.
 */
const spans: Partial<Record<number, Span>> = {
  [EPlanetDonationRankType.Day]: 'day',
  [EPlanetDonationRankType.Week]: 'week',
  [EPlanetDonationRankType.Total]: 'total',
};

/** Members give coins for new furniture, and see who has given and contributed most. */
export function fundraising({ sockets, clock, guilds, wallet }: Services, boxes: Boxes): void {
  sockets.on('planet', C2PS_PlanetDressUpDonateBox, (_, { uid }) => {
    const guild = guilds.of(uid);
    if (!guild) return new PS2C_PlanetDressUpDonateBoxAck({ code: PS2C_PlanetDressUpDonateBoxAck.AckCode.Fail });
    const selfDailyDonation = boxes.givenToday(guild.id, uid);
    return new PS2C_PlanetDressUpDonateBoxAck({ selfDailyDonation, donateBoxInfo: boxes.infoFor(guild, uid) });
  });

  sockets.on('planet', C2PS_PlanetDressUpDonate, ({ coin }, connection) => {
    const { uid } = connection;
    const guild = guilds.of(uid);
    const refuse = (code: PS2C_PlanetDressUpDonateAck['code']) =>
      new PS2C_PlanetDressUpDonateAck({ code, donateUid: uid });
    // Just the two exact amounts are taken, so 0, negative numbers and sums such as 400 end here,
    // before any arithmetic.
    if (!guild || (coin !== GIFT.small && coin !== GIFT.large)) return refuse(Fail);
    if (!boxes.raising(guild.id)) return refuse(FullFurniture);
    if (!mayGive(memberOf(guild, uid)!, clock.seconds)) return refuse(CoolingPeriod);
    // The new gift is part of the sum: 0 + 2000 just fits, while 200 + 2000 is refused although
    // most of the limit is left.
    if (boxes.givenToday(guild.id, uid) + coin > DAILY_LIMIT) return refuse(DailyDonateLimit);
    // Paying comes last, as it takes the coins: a check placed after it could refuse a gift that
    // has already been paid for.
    if (!wallet.tryPay(uid, coins(coin))) return refuse(NotEnoughCoin);
    // This returns nothing, because take sends the answer itself. It needs the connection for
    // that, as the donor may not be in the lobby.
    return boxes.take(guild, { userId: uid, donation: coin, donateTime: clock.seconds }, connection);
  });

  /** Nothing for somebody without a guild, or for an unknown period. */
  function ranking(tallies: Tallies, uid: string, rankType: number) {
    const [guild, span] = [guilds.of(uid), spans[rankType]];
    return guild && span && tallies.of(guild, span);
  }

  sockets.on('planet', C2PS_PlanetDonationRank, ({ rankType }, { uid }) => {
    const sums = ranking(boxes.given, uid, rankType);
    if (!sums) return new PS2C_PlanetDonationRankAck({ code: PS2C_PlanetDonationRankAck.AckCode.Fail });
    const donations = sums.map(({ uid: userId, amount, time }) => ({ userId, donation: amount, donateTime: time }));
    return new PS2C_PlanetDonationRankAck({ rankType, donations, donationScale: 1 });
  });

  sockets.on('planet', C2PS_GetPlanetContributionRank, ({ rankType }, { uid }) => {
    // These points aren't coins: a gift of 2000 adds 10 of them.
    const sums = ranking(guilds.contributions, uid, rankType);
    if (!sums) return new PS2C_GetPlanetContributionRank_Ack({ code: PS2C_GetPlanetContributionRank_Ack.AckCode.Fail });
    const donations = sums.map(({ uid: userId, amount, time }) => ({
      userId,
      contribution: amount,
      contributeTime: time,
    }));
    return new PS2C_GetPlanetContributionRank_Ack({ rankType, donations });
  });
}
