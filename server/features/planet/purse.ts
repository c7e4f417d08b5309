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
import type { Ground } from '../../services/ground';
import { CHEST, FIRST_VISIT } from '../../services/guilds/lobbies';
import { PATH } from './views';

const COINS = { chest: 100, firstVisit: 300, level: 100 };
/** Each chest with this number holds a prop too. */
const RICH_CHEST = 7;

/** Coins for level-ups that a player hasn't been given yet. */
const duesOf = ({ store }: Ground) => store.table<number>('guildDues');
const coinsOf = ({ wallet }: Ground, uid: string): number => wallet.count(uid, ItemId.PlanetCoin);

/** A player has one a day, whatever their guild. */
export const hasChest = ({ wallet, clock }: Ground, uid: string): boolean => !wallet.granted(uid, CHEST, clock.day);

/** To a member in the lobby. Level-ups are paid as one sum, for the lobby keeps only one grant waiting. */
export function payWhatIsDue(ground: Ground, connection: Connection): void {
  const { uid } = connection;
  const grant = (Kind: typeof ClaimDefaultPlanetCoinNum | typeof ClaimUpdatePlanetCoinNum, num: number) =>
    connection.send(new Kind({ num, oldNum: coinsOf(ground, uid) - num }));
  if (ground.wallet.grantOnce(uid, FIRST_VISIT, [coins(COINS.firstVisit)]))
    grant(ClaimDefaultPlanetCoinNum, COINS.firstVisit);
  const due = duesOf(ground).get(uid);
  if (!due) return;
  duesOf(ground).delete(uid);
  ground.wallet.grant(uid, [coins(due)]);
  grant(ClaimUpdatePlanetCoinNum, due);
}

/** The coins that a guild brings: its daily chest, and its level-ups. */
export const purse: Feature = (ground) => {
  const { routes, sockets, store, clock, players, wallet, guilds, lobbies } = ground;
  const chests = store.table<number>('guildChests');

  routes.get(`${PATH}/get_planet_coin`, ({ uid }) => ({ coinCount: coinsOf(ground, uid) }));

  sockets.on('planet', C2PS_GetPlanetCoinNum, (_, { uid }) => {
    const { Success: code } = PS2C_GetPlanetCoinNumAck.AckCode;
    return new PS2C_GetPlanetCoinNumAck({ code, coinCount: coinsOf(ground, uid) });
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
      if (players.has(uid)) duesOf(ground).update(uid, (due = 0) => due + levelsGained * COINS.level);
    for (const connection of lobbies.visitors(id)) payWhatIsDue(ground, connection);
  });
};
