import { setUserSetting } from '#core/player/user-setting';
import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { openChest, type Preparation, putInGuild } from '../../../../server/services/guilds/prepared';

export interface Visit extends Preparation {
  /** Today's chest is still to be opened. */
  hasChest?: boolean;
}

/** Puts the player into a new guild. Unless they are new, they have read its guide. */
export function joinsGuild({ server, uid }: RunningGame, { hasChest = false, ...preparation }: Visit = {}) {
  void setUserSetting('planet_guide', preparation.isNew ? 0 : 1);
  if (!hasChest) openChest(server, uid);
  return putInGuild(server, uid, preparation);
}

/** Goes from the hall to the lobby, until the members sit there. */
export async function arrives({ taps, sees }: RunningGame): Promise<void> {
  await taps('main/guild');
  await sees('garden/member');
}

/** Goes from the hall to the lobby, until the bars have come. */
export async function entersLobby(game: RunningGame): Promise<void> {
  await arrives(game);
  await game.sees('玩法选择');
  await pass(1);
}
