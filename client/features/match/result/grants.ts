import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Costume } from '../../costume/costume.api';
import { type Grants, ResultCountedEvent } from '../match.api';

/** What the server gives for a result. */
export interface GameOverData {
  /** How long the game took. */
  use_seconds?: number;
  skin_id?: number;
  /** Planet coins. */
  coin?: number;
  is_advance?: boolean;
  /** Progress in what the game counts for, and the costume that Huawei gives for a first win. */
  activities_data?: ActivityDataMgr['gameRaceData'] & { hw_first_pass_skin_id?: number };
  today_challenge_times?: number;
}

/** For a result that the server hasn't got yet. */
export const noGrants: Grants = {
  time: 0,
  skinID: 0,
  hwSkinId: 0,
  coin: 0,
  isAdvance: false,
  otherData: undefined,
  isPending: true,
};

/** Gives the player what the server granted, after classic and confirmed games. */
export function takeGrants(data: GameOverData): Grants {
  const {
    use_seconds: time = 0,
    skin_id = 0,
    coin = 0,
    is_advance = false,
    activities_data,
    today_challenge_times,
  } = data;
  const hwSkinId = isPlatform(Platform.hw) ? (activities_data?.hw_first_pass_skin_id ?? 0) : 0;
  ActivityDataMgr.instance.gameRaceData = activities_data;
  const grants: Grants = { time, skinID: skin_id, hwSkinId, coin, isAdvance: is_advance, otherData: undefined };
  ResultCountedEvent.emit(data, grants, GameManager.instance.gameType);
  for (const costume of [grants.skinID, hwSkinId]) if (costume > 0) use(Costume)?.addNewSkin(costume);
  if (coin > 0) ItemDataManager.instance.addItem({ itemId: ItemId.PlanetCoin, itemCount: coin });
  if (today_challenge_times !== undefined) GameManager.instance.bigWorldPlayCount = today_challenge_times;
  const { skinID: skin, itemId: item_id = 0 } = grants;
  reportTACommon('game_award', { game_type: GameManager.instance.gameType, skin, item_id });
  return grants;
}
