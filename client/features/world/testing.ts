import { setUserSetting } from '#core/player/user-setting';
import { answers, pass, until } from '#engine/testing';
import { Game as Rules } from '#rules/game';
import { fillRow, planWin } from '#rules/testing';
import type { RunningGame } from '#testing';
import { layGift, meadow, rigTraveller } from '../../../server/features/world/rigging';
import { around, type Tile } from '../../../server/features/world/terrain';
import { readMap } from '../../../server/services/day-levels';
import { gameOnServer, takes } from '../match/testing';
import { WorldStanding } from './data/standing';
import { MiboMoveMgr } from './module/mibo-move-mgr';

/** As if the player had begun a level for a topic's costume. */
export function playsFor(costume: number): void {
  WorldStanding.instance.challengeSkinId = costume;
}

export const rootOf = ({ shown }: RunningGame): MiboMoveMgr => shown(MiboMoveMgr);
const ringOf = ({ x, y }: Tile): string => `ring_${x}_${y}`;

/** Puts a free player, who has read the help, on plain land without a gift in sight. Gives their tile. */
export function standsInMeadow({ server, uid }: RunningGame, from?: Tile): Tile {
  const home = meadow(from);
  const claims = server.store.table('world/claims');
  for (const [giftUid] of [...claims.entries()]) claims.delete(giftUid);
  for (const tile of around(home, 2)) layGift(server, tile, 0, { endTime: server.clock.seconds + 3600 });
  rigTraveller(server, uid, home);
  void setUserSetting('world_help', 1);
  return home;
}

/** Waits until the map shows, and the player is in one of the day's three phases. */
export async function isOnMap(game: RunningGame): Promise<void> {
  await until(() => {
    const state = rootOf(game).stateMachine.currentState?.stateName;
    if (!/Playing|Challenging|Helper/.test(state ?? '')) throw new Error(`The map is in ${state}`);
  });
  await pass(1);
}

export async function entersWorld(game: RunningGame): Promise<void> {
  await answers();
  await game.taps('world-btn');
  await isOnMap(game);
}

/** Taps the tile, or the gift that covers it. Both lead there. */
export async function walksTo({ taps, isSeen }: RunningGame, tile: Tile): Promise<void> {
  const gift = `item_${tile.x}_${tile.y}/giftNode/gift`;
  await taps(isSeen(gift) ? gift : ringOf(tile));
  await pass(1.5);
}

/** Plays the level that has begun on the usual board: to its win, or until the row is full. */
export async function playsLevel(game: RunningGame, isWon: boolean): Promise<void> {
  await game.sees('block-area');
  await pass(3);
  const { map, mapSeed } = gameOnServer(game);
  await takes(game, isWon ? planWin(readMap(map), mapSeed) : fillRow(new Rules([readMap(map)], mapSeed), 7));
}
