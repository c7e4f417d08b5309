import { furniturePositions } from '#schema/planet-room';
import { DAY, SECOND } from '#schema/times';
import { dayOf, timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { pieceOf } from '../../services/guilds/catalogue';
import { chiefOf, type Guild } from '../../services/guilds/guild';
import type { Homes } from '../../services/guilds/homes';
import type { Services } from '../../services/services';
import { type Boxes, GIFT, type Gift, mayGive } from './boxes';
import { buy, offersOn } from './shop';

/** What residents did longer ago than this, while the server was down, is forgotten. */
const LONGEST = 28 * DAY;

/**
 * Residents give by the clock, some 700 coins a day each, so that twenty fill a box in a week. As chiefs they buy and
 * place what they can. All this happens only in guilds that have a real player.
 */
export function residents(services: Services, homes: Homes, boxes: Boxes): void {
  const { timers, store, clock, players, town, guilds, lobbies } = services;
  /** By guild: up to when its residents have acted, in seconds. */
  const acted = store.table<number>('guildGiftsUntil');
  /** By guild: how many of its pieces, in the order in which they came, a resident chief has dealt with. */
  const arranged = store.table<number>('guildPiecesArranged');

  function giftsOn({ members }: Guild, day: number): Gift[] {
    return members.flatMap((member) => {
      const { uid: userId } = member;
      if (players.has(userId)) return [];
      const donation = town.habit(userId, 'gives', day, (dice) =>
        dice.chance(0.3) ? GIFT.large : dice.chance(0.8) ? GIFT.small : 0,
      );
      const donateTime = timeOf(day + new Dice('gift', userId, day).between(8 * 60, 23 * 60) / (24 * 60)) / SECOND;
      return donation && mayGive(member, donateTime) ? { userId, donation, donateTime } : [];
    });
  }

  /** The gifts after one time and up to another, the earliest first. */
  function giftsBetween(guild: Guild, from: number, to: number): Gift[] {
    const gifts: Gift[] = [];
    for (let day = dayOf(from * SECOND); day <= dayOf(to * SECOND); day++) gifts.push(...giftsOn(guild, day));
    return gifts
      .filter(({ donateTime }) => donateTime > from && donateTime <= to)
      .sort((one, other) => one.donateTime - other.donateTime);
  }

  /** A resident chief buys what is offered. Each new piece gets an empty place, or that of a plain piece, or any. */
  function keepHouse(guild: Guild): void {
    const { id } = guild;
    const { uid } = chiefOf(guild);
    if (players.has(uid)) return;
    for (const piece of offersOn(clock.dayNumber)) buy(services, homes, uid, piece);
    const { owned } = homes.of(id);
    for (const piece of owned.slice(arranged.get(id)).filter(({ time }) => time > 0)) {
      const { placed } = homes.of(id);
      const fitting = furniturePositions.filter(({ type }) => type === pieceOf(piece.id)?.type);
      const position =
        fitting.find((each) => !placed[each.id]) ??
        fitting.find((each) => placed[each.id] === each.plain) ??
        new Dice('place', id, piece.id).pick(fitting);
      homes.place(id, { [position.id]: piece.id });
    }
    arranged.set(id, owned.length);
  }

  const turns = timers.lasting<null>('guild/gifts', (id) => {
    const guild = guilds.get(id);
    if (!guild?.members.some(({ uid }) => players.has(uid))) return acted.delete(id);
    const from = Math.max(acted.get(id) ?? 0, clock.seconds - LONGEST / SECOND);
    for (const gift of giftsBetween(guild, from, clock.seconds)) if (boxes.raising(id)) boxes.take(guild, gift);
    keepHouse(guild);
    waitForNext(guild);
  });

  function waitForNext(guild: Guild): void {
    const midnight = timeOf(clock.dayNumber + 1) / SECOND;
    const [next] = giftsBetween(guild, clock.seconds, midnight);
    acted.set(guild.id, clock.seconds);
    turns.at((next?.donateTime ?? midnight) * SECOND, guild.id, null);
  }

  const begin = (guild: Guild) => acted.get(guild.id) === undefined && waitForNext(guild);
  guilds.on('join', (guild, uid) => players.has(uid) && begin(guild));
  lobbies.onEnter((_, guild) => begin(guild));
}
