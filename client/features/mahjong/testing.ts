import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting } from '#core/player/user-setting';
import { answers, pass } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { ItemId } from '#schema/items';
import type { RunningGame } from '#testing';
import { rigMahjong } from '../../../server/features/mahjong/rigging';
import { coins } from '../../../server/services/gifts';
import { putInGuild } from '../../../server/services/guilds/prepared';
import { Planet } from '../planet/planet.api';

export const purseOf = ({ server, uid }: RunningGame): number => server.wallet.count(uid, ItemId.PlanetCoin);

/** Gives the player a guild and 2000 coins. Unless `isNew`, they have seen the introduction before. */
export async function becomesRegular(game: RunningGame, { isNew = false } = {}): Promise<void> {
  const { server, uid } = game;
  if (!server.guilds.of(uid)) putInGuild(server, uid, { size: 12 });
  server.wallet.pay(uid, coins(purseOf(game)));
  server.wallet.grant(uid, [coins(2000)]);
  server.store.table<object>('mahjong').update(uid, (account) => ({ ...account, isGuided: !isNew }));
  void setUserSetting('mahjong_act_welcome', isNew ? 0 : 1);
  void setUserSetting('planet_guide', 1);
  void use(Planet)!.reqPlanetStatus();
  await answers();
}

/** Opens the pavilion as the guild's list of games does. */
export async function entersPavilion({ sees }: RunningGame): Promise<void> {
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Mahjong);
  await sees('pavilion');
  await pass(1.5);
}

/** Starts a game from the prepare view. It deals this wall, with the player as East. */
export async function startsGame({ server, taps, sees }: RunningGame, wall: number[]): Promise<void> {
  rigMahjong(server, wall);
  await taps('快速开始');
  await sees('进行中');
}

export async function throws({ sees, taps }: RunningGame, kind: MahjongBlockE): Promise<void> {
  await sees('选择打出一张牌');
  await pass(1);
  const tile = await sees(MahjongBlockE[kind]);
  await taps(tile);
  await pass(0.2);
  await taps(tile);
}
