import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY, MiboMoveKey } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE, MODULETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { todayIsWin } from '#core/player/player';
import { ResConfig, type ResStruct } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { Component, events, type Node, type Prefab } from '#engine';
import { HuaweiSdk } from '#host/huawei/huawei-sdk';
import { ActMaster } from '#live/act/act-master';
import { FeatureModule } from '#live/feature-module';
import {
  GameTypeChangeEvent,
  type GameTypeClass,
  GoToGameTypeEvent,
  NavigateToGameTypeEvent,
} from '#live/game-type-base';
import { beginLogin } from '#net/login';
import { getTopicData } from '#net/topic-calls';
import { ItemId } from '#schema/items';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { GuildKeeper } from '#ui/reward/keepers';
import { MainPlanetClickEvent, Planet } from '../planet/planet.api';
import { BoardGames } from './board-games';
import { Hall, type HallManager } from './hall.api';

/** Features that fill the screen. */
const modules: Partial<Record<MODULETYPE, ResStruct>> = {
  [MODULETYPE.WORLD]: ResConfig.miboMove,
  [MODULETYPE.PLANET]: ResConfig.planet,
  [MODULETYPE.MAHJONG]: ResConfig.mahjong,
  [MODULETYPE.FENNIX]: ResConfig.fennix,
  [MODULETYPE.ZANDOR]: ResConfig.zandor,
  [MODULETYPE.STACK_CARD]: ResConfig.stackCard,
  [MODULETYPE.Theme]: ResConfig.theme,
};

/** The feature in which each type of game is played. */
const playedIn: Partial<Record<GAMETYPE, MODULETYPE>> = {
  [GAMETYPE.GAME_WORLD]: MODULETYPE.WORLD,
  [GAMETYPE.GAME_Planet]: MODULETYPE.PLANET,
  [GAMETYPE.GAME_Mahjong]: MODULETYPE.MAHJONG,
  [GAMETYPE.GAME_Fennix]: MODULETYPE.FENNIX,
  [GAMETYPE.GAME_StackCard]: MODULETYPE.STACK_CARD,
  [GAMETYPE.GAME_Theme]: MODULETYPE.Theme,
};

/** A guild's member who leaves one of these games returns to the guild. */
const guildGames = [GAMETYPE.GAME_Mahjong, GAMETYPE.GAME_Fennix, GAMETYPE.GAME_StackCard];

/** The root of the hall. Every game begins here, and players come back here from it. */
export class MainLayer extends Component implements HallManager {
  /** What players see of the hall itself. */
  commonUI!: Node;
  /** The row of the main buttons. */
  mainButtons!: Node;
  /** Brings the hall up to date. */
  requestData!: () => void;

  private module!: FeatureModule;
  private games!: BoardGames;
  /** The type of game in the feature that fills the screen, or `GAMEMAIN` in the hall itself. */
  private place = GAMETYPE.GAMEMAIN;

  protected override onLoad(): void {
    this.module = new FeatureModule(this.node);
    this.games = new BoardGames(this.node, () => this.stay());
    Hall.manager = this;
    this.whenGone(() => {
      Hall.manager = undefined;
      this.module.release();
    });
    events.on(EMITKEY.BEGINGAME, this.games.beginGameFunc, this);
    events.on(EMITKEY.SHOWMODULE, this.showModuleFunc, this);
    events.on(MiboMoveKey.backMain, () => this.module.release(), this);
    GoToGameTypeEvent.on(this.beginTouchEndInternal, this);
    NavigateToGameTypeEvent.on(this.navigateToGameType, this);
  }

  protected override onEnable(): void {
    GameTypeChangeEvent.emit(this.place);
  }

  /** Begins what the player wants to play. */
  async beginTouchEndInternal(type: GAMETYPE, parameters?: unknown): Promise<void> {
    await beginLogin();
    GameTypeChangeEvent.emit(type);
    // Players pay for this game with coins, so it has to know how many they have.
    if (type === GAMETYPE.GAME_Fennix) use(GuildKeeper)?.reqGetPlanetCoinNum();
    const module = playedIn[type];
    if (module) await this.showModuleFunc(module, parameters);
    else if (type === GAMETYPE.GAMEDAILY) this.beginGameStatus();
    else if (type === GAMETYPE.GAME_Zodiac) events.emit(EMITKEY.BEGINGAME, type);
    else {
      this.stay();
      // This game is played in the guild, so do what the guild's button does.
      if (type === GAMETYPE.GAME_Zandor) MainPlanetClickEvent.emit();
      if (type === GAMETYPE.GAMETOPIC) await getTopicData();
    }
  }

  showMainLayer(showHallUi = true): void {
    // Set before the hall wakes, because `onEnable` announces it.
    if (showHallUi) this.place = GAMETYPE.GAMEMAIN;
    this.node.active = true;
    this.games.sleep();
    if (showHallUi && !this.commonUI.active) this.showHall();
    events.emit(EMITKEY.MAINUPDATEUI);
  }

  playAgain(type: GAMETYPE, useItem: number): Promise<boolean> {
    return this.games.playAgain(type, useItem);
  }

  stay(): void {
    GameTypeChangeEvent.emit(this.node.active ? this.place : GameManager.instance.gameType);
  }

  hideMainLayer(): void {
    this.node.active = false;
  }

  setCovered(isCovered: boolean): void {
    this.node.set({ opacity: isCovered ? 0 : 255, isDrawn: !isCovered });
  }

  getCollectionBtnNode(): Node {
    return this.mainButtons.find('collect') ?? this.mainButtons;
  }

  /** On a Huawei phone, offers to put the game on the desktop. */
  hwDesktopIcon(): void {
    if (isPlatform(Platform.hw)) HuaweiSdk.isCreateDesktopIcon();
  }

  /** Today's challenge can be won once. After a failure an ad card makes the next try easier. */
  private beginGameStatus(): void {
    const today = todayIsWin();
    GameManager.instance.todayState = today;
    if (today === ETodayWinState.win) {
      tell(I18n.instance.trans('toast_one_level_day'));
      this.stay();
      return;
    }
    PopManagerNew.instance.closeAll();
    const hasAdCard = ItemDataManager.instance.getItemCount(ItemId.AdCard) > 0;
    if (today === ETodayWinState.none || hasAdCard) {
      openDialog(ResConfig.nothingPop, { gameType: GAMETYPE.GAMEDAILY });
    } else events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
  }

  /** Opens the view of an activity, also from the end of a board game. */
  private async navigateToGameType(view: GameTypeClass, parameters?: unknown): Promise<void> {
    GameTypeChangeEvent.emit(GAMETYPE.Game_Activity);
    await beginLogin();
    const show = (prefab: Prefab): void => {
      this.makeRoom(GAMETYPE.Game_Activity);
      this.showMainLayer(false);
      this.showModule(prefab, parameters);
    };
    await this.module.enter(view.mainRes, show, () => this.stay());
  }

  /** Shows a feature in the place of the hall. Features call this with `COMMON` to bring the hall back. */
  private async showModuleFunc(type = MODULETYPE.COMMON, parameters?: unknown): Promise<void> {
    if (type === MODULETYPE.COMMON) return this.showHall();
    const res = modules[type];
    const { gameType } = ActMaster.instance;
    const show = (prefab: Prefab): void => {
      this.makeRoom(gameType);
      this.showModule(prefab, parameters);
    };
    // The player has left one of the guild's games. If the guild can't be loaded, the way leads on to the hall.
    const isLeft = type === MODULETYPE.PLANET && guildGames.includes(this.place);
    if (res) return this.module.enter(res, show, () => (isLeft ? use(Planet)?.exitPlanet() : this.stay()));
    // Callers that ask for any other type show a view of their own.
    this.module.cancel();
    this.commonUI.active = false;
    if (type === MODULETYPE.TOPIC) this.module.release();
  }

  /** Hides the hall for a feature, and announces its game again: another may have been announced meanwhile. */
  private makeRoom(type: GAMETYPE): void {
    this.commonUI.active = false;
    this.place = type;
    GameTypeChangeEvent.emit(type);
  }

  private showModule(prefab: Prefab, parameters: unknown): void {
    try {
      this.module.show(prefab, parameters);
    } catch (error) {
      Log.Error('玩法加载失败', error);
      this.showHall();
    }
  }

  private showHall(): void {
    this.place = GAMETYPE.GAMEMAIN;
    GameTypeChangeEvent.emit(this.place);
    this.module.release();
    this.commonUI.active = true;
    this.requestData();
  }
}
