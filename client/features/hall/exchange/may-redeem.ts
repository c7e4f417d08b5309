import { getOperatingSystem, getPlatform, OperatingSystem, Platform } from '#core/environment/platform-utils';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { UserDataManager } from '#net/user-data-manager';

/** Whether players can redeem codes here. On iOS the server may forbid it for Douyin, or for some of its apps. */
export function mayRedeem(): boolean {
  const switches = GameModelDataManager.instance;
  if (!switches.getActivityServerInfo('redeem_code')) return false;
  if (getPlatform() !== Platform.tt || getOperatingSystem() !== OperatingSystem.IOS) return true;
  const app = UserDataManager.instance.ttAppName;
  return !switches.redeemForbid('tt') && !(app && switches.redeemForbid(app));
}
