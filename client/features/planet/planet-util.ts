import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { getUserData } from '#core/save/save';
import { CPSJump } from '#host/sdk';
import { GameTypeChangeEvent, GoToGameTypeEvent } from '#live/game-type-base';
import { PlanetGameType } from '#messages/planet-game';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { EventMatchBeganResult } from '../hall/hall.api';
import { Shop } from '../shop/shop.api';
import { PlanetDataMgr } from './manager/planet-data-mgr';
import { EPlanetCpsType, EPlanetTaskType, PlanetReqEntryGameEvent } from './planet.api';

/** The games that the hall begins. */
const gameTypes: Partial<Record<EPlanetTaskType, GAMETYPE>> = {
  [EPlanetTaskType.daily]: GAMETYPE.GAMEDAILY,
  [EPlanetTaskType.worldChallenge]: GAMETYPE.GAME_WORLD,
  [EPlanetTaskType.mahjong]: GAMETYPE.GAME_Mahjong,
  [EPlanetTaskType.fennix]: GAMETYPE.GAME_Fennix,
  [EPlanetTaskType.stackCard]: GAMETYPE.GAME_StackCard,
};

/** The games that are new until the player has gone there: the setting that says so, and their red dot. */
const novelties: Partial<
  Record<EPlanetTaskType, ['mahjong_first2' | 'fennix_first', 'planetMahjong' | 'planetFennix']>
> = {
  [EPlanetTaskType.mahjong]: ['mahjong_first2', 'planetMahjong'],
  [EPlanetTaskType.fennix]: ['fennix_first', 'planetFennix'],
};

/** What the player is going to play, as the hall has announced it last. */
let ahead = GAMETYPE.GAME_Planet;

function onGameTypeChange(type: GAMETYPE): void {
  ahead = type;
}

/**
 * The ways from the guild into games. The connection closes only when the guild's scene is really left. If a game
 * doesn't start, the lobby still works.
 */
export const PlanetUtil = {
  /** Called when the guild's scene is shown. */
  init(): void {
    ahead = GAMETYPE.GAME_Planet;
    GameTypeChangeEvent.on(onGameTypeChange);
    EventMatchBeganResult.on(PlanetUtil.onMatchGameResult);
  },

  /** Called when the scene is gone, or hidden beneath a board game. Only mahjong keeps the connection. */
  exit(): void {
    GameTypeChangeEvent.off(onGameTypeChange);
    EventMatchBeganResult.off(PlanetUtil.onMatchGameResult);
    if (ahead !== GAMETYPE.GAME_Mahjong) PlanetDataMgr.instance.resetData();
  },

  onMatchGameResult(started: boolean): void {
    if (started) PlanetDataMgr.instance.resetData();
  },

  gotoByTaskType(type: EPlanetTaskType, fromPlanet = true): void {
    const gameType = gameTypes[type];
    if (gameType) GoToGameTypeEvent.emit(gameType);
    if (type === EPlanetTaskType.zandor) PlanetReqEntryGameEvent.emit(PlanetGameType.Zandor);
    const [setting, dot] = novelties[type] ?? [];
    if (setting && !userSetting[setting]) {
      void setUserSetting(setting, 1);
      RedDotManager.instance.setRedDotCount(`game,planet,planetGameChoice,${dot!}`, 0);
    }
    if (type === EPlanetTaskType.mahjong) reportTACommon('mahjong_click', { action: fromPlanet ? 1 : 6 });
  },

  checkCost(cost: number, showUi = true): boolean {
    if (ItemDataManager.instance.getItemCount(ItemId.PlanetCoin) >= cost) return true;
    if (showUi && isPlatform(Platform.xhs)) tell('星球币不足');
    else if (showUi) use(Shop)?.popAddPlanetCoinPop({ count: cost });
    return false;
  },

  gotoCps(target: EPlanetCpsType): void {
    if (!isPlatform(Platform.wx)) return;
    const { appId, campaign, more } = release.otherGames[EPlanetCpsType[target] as keyof typeof EPlanetCpsType];
    void CPSJump(appId, `?wxgamecid=${campaign}${more && `&${more}`}`, getUserData().userID);
  },
};
