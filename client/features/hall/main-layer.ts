import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { todayIsWin } from '#core/player/player';
import { ResConfig, type ResStruct } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, Component, events, type Node, Prefab } from '#engine';
import {
  GameTypeChangeEvent,
  type GameTypeClass,
  GoToGameTypeEvent,
  NavigateToGameTypeEvent,
} from '#live/game-type-base';
import { Latest } from '#net/asking';
import { getTopicData } from '#net/game-calls';
import { beginLogin } from '#net/login';
import { ItemId } from '#schema/items';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { BoardGames } from './board-games';
import { FeatureModule } from './feature-module';
import { Hall, type HallManager } from './hall.api';

/** Features that fill the screen, by what is played in them. */
const modules: Partial<Record<GAMETYPE, ResStruct>> = {
  [GAMETYPE.GAME_WORLD]: ResConfig.miboMove,
  [GAMETYPE.GAME_Planet]: ResConfig.planet,
  [GAMETYPE.GAME_Mahjong]: ResConfig.mahjong,
  [GAMETYPE.GAME_Fennix]: ResConfig.fennix,
  [GAMETYPE.GAME_StackCard]: ResConfig.stackCard,
  [GAMETYPE.GAME_Theme]: ResConfig.theme,
};

/** The root of the hall. Everything that players play begins here, and they come back here from it. */
export class MainLayer extends Component implements HallManager {
  /** What players see of the hall itself. */
  hallUi!: Node;

  private module!: FeatureModule;
  private games!: BoardGames;
  private readonly entries = new Latest();
  /** What is played, or `GAMEMAIN` for nothing. */
  private playing = GAMETYPE.GAMEMAIN;

  protected override onLoad(): void {
    this.module = new FeatureModule(this.node);
    this.games = new BoardGames(this.node);
    Hall.manager = this;
    this.whenGone(() => {
      Hall.manager = undefined;
      this.module.release();
    });
    events.on(EMITKEY.BEGINGAME, this.games.begin, this);
    // Every feature comes back this way.
    events.on(EMITKEY.SHOWMODULE, () => this.showHall(), this);
    GoToGameTypeEvent.on(this.goTo, this);
    NavigateToGameTypeEvent.on(this.navigateTo, this);
    GameTypeChangeEvent.on(this.remember, this);
  }

  protected override onEnable(): void {
    GameTypeChangeEvent.emit(GAMETYPE.GAMEMAIN);
  }

  /** Begins what the player wants to play. */
  async goTo(type: GAMETYPE, parameters?: unknown): Promise<void> {
    await beginLogin();
    GameTypeChangeEvent.emit(type);
    const module = modules[type];
    if (module) await this.enter(module, parameters);
    else if (type === GAMETYPE.GAMEDAILY) this.enterDaily();
    else if (type === GAMETYPE.GAME_Zodiac) events.emit(EMITKEY.BEGINGAME, type);
    else if (type === GAMETYPE.GAMETOPIC) await getTopicData();
  }

  showMainLayer(showHallUi = true): void {
    this.node.active = true;
    this.games.sleep();
    if (showHallUi && !this.hallUi.active) this.showHall();
    events.emit(EMITKEY.MAINUPDATEUI);
  }

  /** Today's challenge can be won once. After a failure an ad card makes the next try easier. */
  private enterDaily(): void {
    const today = todayIsWin();
    GameManager.instance.todayState = today;
    if (today === ETodayWinState.win) {
      tell(I18n.instance.trans('toast_one_level_day'));
      return;
    }
    PopManagerNew.instance.closeAll();
    const hasAdCard = ItemDataManager.instance.getItemCount(ItemId.AdCard) > 0;
    if (today === ETodayWinState.none || hasAdCard) {
      PopManagerNew.instance.open(ResConfig.nothingPop, { showPopData: { gameType: GAMETYPE.GAMEDAILY } });
    } else events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
  }

  private async navigateTo(view: GameTypeClass, parameters?: unknown): Promise<void> {
    const last = this.playing;
    GameTypeChangeEvent.emit(GAMETYPE.Game_Activity);
    await beginLogin();
    if (!(await this.enter(view.mainRes, parameters))) GameTypeChangeEvent.emit(last);
  }

  /** Puts a feature in the place of the hall, unless something else is wanted by then. False when it can't be loaded. */
  private async enter(res: ResStruct | undefined, parameters: unknown): Promise<boolean> {
    const isWanted = this.entries.ask();
    showLoading();
    let prefab: Prefab;
    try {
      if (!res) throw new Error('A view needs its mainRes');
      prefab = await assets.load(res.path, Prefab);
    } catch (error) {
      Log.Error('玩法主资源加载失败！', error);
      return false;
    } finally {
      hideLoading();
    }
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      events.emit(EMITKEY.SHOWTRANSITLAYER_MIDDLE);
      if (isWanted()) this.showModule(prefab, parameters);
    });
    return true;
  }

  private showModule(prefab: Prefab, parameters: unknown): void {
    this.hallUi.active = false;
    try {
      this.module.show(prefab, parameters);
    } catch (error) {
      Log.Error('玩法加载失败', error);
      this.showHall();
    }
  }

  private showHall(): void {
    this.entries.ask();
    GameTypeChangeEvent.emit(GAMETYPE.GAMEMAIN);
    this.module.release();
    this.hallUi.active = true;
  }

  private remember(type: GAMETYPE): void {
    this.playing = type;
  }
}
