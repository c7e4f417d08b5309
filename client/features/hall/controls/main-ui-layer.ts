/*
 * Keeps the start button, the menu button, the hand and the time in step with today's result, and
 * passes taps on to the main layer. The result comes from what is saved on this device, and the
 * server's answer is merged into it when it arrives. All changes end in `updateUi`, which also
 * runs every second. Requests to start a game or enter the guild can come from elsewhere too, but
 * are heard only while this component is enabled.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { noReenter, throttlingAndNoReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ERankState, ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { isFirstGameDue } from '#core/player/first-game';
import { player, type RankUserInfo, saveDailyData, todayIsWin } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { isLogin } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { Component, events, type Label, type Node } from '#engine';
import { invitationOf, resetText } from '#live/panel/todays-challenge';
import { learnUserRank } from '#net/results';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { ShareChances } from '../../match/match.api';
import { MainPlanetClickEvent } from '../../planet/planet.api';
import { World } from '../../world/world.api';
import { EventStartGame } from '../hall.api';
import type { MainLayer } from '../main-layer';
import { planetBtnClick } from './guild-entry';

/** The hall's own controls. */
export class MainUiLayer extends Component {
  mainLayer!: MainLayer;
  menuBtn!: UiButton;
  beginBtn!: Button;
  /** Points newcomers to the start button. */
  hand!: Node;
  /** The time until the next challenge. */
  time!: { node: Node; label: Label };

  /**
   * The result that the button was last painted for. It starts undefined, so the first update
   * paints the button whatever the result is.
   */
  private shown: ETodayWinState | undefined;

  /**
   * The start button and `EventStartGame` share this one guard, so a tap and an event close
   * together can't begin two games. `mainLayer` is read at the call, because it isn't set yet when
   * this field is created.
   */
  private readonly beginTouchEnd = throttlingAndNoReenter(
    (type: GAMETYPE) => this.mainLayer.beginTouchEndInternal(type),
    SECOND,
  );

  /**
   * Entering may wait for several answers. Further clicks in the meantime don't start it again.
   */
  private readonly enterGuild = noReenter(planetBtnClick);

  protected override onLoad(): void {
    this.beginBtn.button.onClick(() => {
      GameManager.instance.gameStart();
      void this.beginTouchEnd(GAMETYPE.GAMEDAILY);
      reportTACommon('icon_click', { icon_id: 1 });
    }, SECOND);
    this.menuBtn.onClick(() => {
      openDialog(ResConfig.mainMenuPop);
      reportTACommon('icon_click', { icon_id: 0 });
    }, SECOND);
    events.on(EMITKEY.MAINUPDATEUI, this.updateUi, this);
    // The event carries no data. Whoever emits it must have set `player.rankUserInfo` before.
    events.on(EMITKEY.RANKUSERINFOSUCCESS, () => this.takeResult(player.rankUserInfo!), this);
    OnDayPassedEvent.on(this.learnDay, this);
    // Keeps the countdown running, and lets the button follow a new day without an event.
    this.schedule(this.updateUi, 1);
    this.learnDay();
  }

  protected override onStart(): void {
    void use(World)?.getSeverActivity();
  }

  protected override onEnable(): void {
    EventStartGame.on(this.beginTouchEnd, this);
    MainPlanetClickEvent.on(this.enterGuild, this);
    this.updateUi();
  }

  /**
   * Must undo exactly what `onEnable` adds, with the same functions and target, or a hidden hall
   * would still start games.
   */
  protected override onDisable(): void {
    EventStartGame.off(this.beginTouchEnd, this);
    MainPlanetClickEvent.off(this.enterGuild, this);
  }

  private readonly updateUi = (): void => {
    const today = todayIsWin();
    this.menuBtn.node.active = isLogin();
    // Painting is skipped while the result is the same, as this runs every second.
    if (today !== this.shown) this.invite(today);
    this.hand.active = isFirstGameDue();
    this.time.label.text = today === ETodayWinState.win ? resetText() : '';
  };

  private invite(today: ETodayWinState): void {
    this.shown = today;
    this.beginBtn.label.text = I18n.instance.trans(invitationOf[today]);
    paintButton(this.beginBtn, today === ETodayWinState.win ? 'lilac' : 'coral', 'large');
  }

  private learnDay(): void {
    void use(ShareChances)?.getServerShareCount();
    // The player may have played on another device.
    void learnUserRank();
  }

  private takeResult({ state }: RankUserInfo): void {
    // The server's win replaces a loss or an unplayed day. Its loss counts only if this device
    // knows of no result yet. Other states change nothing.
    if (state === ERankState.passed) saveDailyData(true);
    // A win on this device stays a win, even if the server doesn't know it yet.
    if (state === ERankState.failed && todayIsWin() === ETodayWinState.none) saveDailyData(false);
    // Shows the result at once, without waiting for the next second.
    this.updateUi();
  }
}
