import {
  C2PS_GetPlanetCoinNum,
  C2PS_UserSignIn,
  ClaimDefaultPlanetCoinNum,
  ClaimUpdatePlanetCoinNum,
  PS2C_GetPlanetCoinNumAck,
  PS2C_UserSignInAck,
} from '#messages/planet';
import { ItemId } from '#schema/items';
import type { Connection } from '../../frame/sockets/connection';
import type { Feature } from '../../services/feature';
import { coins, propCards } from '../../services/gifts';
import { CHEST, FIRST_VISIT } from '../../services/guilds/lobbies';
import type { Services } from '../../services/services';
import { PATH } from './views';

const COINS = { chest: 100, firstVisit: 300, level: 100 };
/** One chest in this many holds a prop, too. */
const RICH_CHEST = 7;

/** Coins for level-ups that a player hasn't been given yet. */
const duesOf = ({ store }: Services) => store.table<number>('guildDues');
const coinsOf = ({ wallet }: Services, uid: string): number => wallet.count(uid, ItemId.PlanetCoin);

/** A player has one a day, whatever their guild. */
export const hasChest = ({ wallet, clock }: Services, uid: string): boolean => !wallet.granted(uid, CHEST, clock.day);

/** Pays a member in the lobby. Level-ups are paid as one sum, because the lobby keeps only one grant waiting. */
export function payWhatIsDue(services: Services, connection: Connection): void {
  const { uid } = connection;
  const grant = (Kind: typeof ClaimDefaultPlanetCoinNum | typeof ClaimUpdatePlanetCoinNum, num: number) =>
    connection.send(new Kind({ num, oldNum: coinsOf(services, uid) - num }));
  if (services.wallet.grantOnce(uid, FIRST_VISIT, [coins(COINS.firstVisit)]))
    grant(ClaimDefaultPlanetCoinNum, COINS.firstVisit);
  const due = duesOf(services).get(uid);
  if (!due) return;
  duesOf(services).delete(uid);
  services.wallet.grant(uid, [coins(due)]);
  grant(ClaimUpdatePlanetCoinNum, due);
}

/** The coins that a guild brings: its daily chest, and its level-ups. */
export const purse: Feature = (services) => {
  const { routes, sockets, store, clock, players, wallet, guilds, lobbies } = services;
  const chests = store.table<number>('guildChests');

  routes.get(`${PATH}/get_planet_coin`, ({ uid }) => ({ coinCount: coinsOf(services, uid) }));

  sockets.on('planet', C2PS_GetPlanetCoinNum, (_, { uid }) => {
    const { Success: code } = PS2C_GetPlanetCoinNumAck.AckCode;
    return new PS2C_GetPlanetCoinNumAck({ code, coinCount: coinsOf(services, uid) });
  });

  sockets.on('planet', C2PS_UserSignIn, (_, { uid }) => {
    const { Success, Fail } = PS2C_UserSignInAck.AckCode;
    if (!guilds.of(uid) || !wallet.grantOnce(uid, CHEST, [coins(COINS.chest)], clock.day))
      return new PS2C_UserSignInAck({ code: Fail });
    const isRich = chests.update(uid, (count = 0) => count + 1) % RICH_CHEST === 0;
    const items = isRich ? wallet.grant(uid, [propCards(1)]) : [];
    return new PS2C_UserSignInAck({ code: Success, addCoinCount: COINS.chest, items });
  });

  guilds.on('experience', ({ id, members }, levelsGained) => {
    if (levelsGained === 0) return;
    for (const { uid } of members)
      if (players.has(uid)) duesOf(services).update(uid, (due = 0) => due + levelsGained * COINS.level);
    for (const connection of lobbies.visitors(id)) payWhatIsDue(services, connection);
  });
};
