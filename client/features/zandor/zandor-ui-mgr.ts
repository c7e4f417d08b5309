/*
 * Moves the player from the start screen to the boards and plays the changes between them. A tap
 * on start loads the pictures, requests the paid start, and then calls the controller, which
 * answers with generateMap for each level. That method slides the old board out, builds the new
 * one and brings it in. The controller decides on wins and losses and calls passAnim and
 * gameVictory. Members set from outside must be there before onLoad, which attaches the handlers.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { type Node, type Particles, stage, tween } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import type { CoinPurse } from '#ui/item/coin-purse';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { ClaimDefaultPlanetCoinEvent, Planet, PlanetQuitGameEvent } from '../planet/planet.api';
import { Shop } from '../shop/shop.api';
import { waitsForStart } from '../small-games/small-games.api';
import { GuidedBoard } from './board/guided-board';
import type { TileCallbacks } from './board/tile-touch';
import type { ZandorProgress } from './board/zandor-progress';
import type { PaidStart } from './paid-start';
import type { Board } from './rules/cells';
import type { Settlement } from './settlement';
import { ZandorEventExit } from './zandor-events';

const dialogs = PopManagerNew.instance;

/** These close together with the game. A player who is removed from the guild leaves it at once, whatever is open. */
const ownDialogs = [
  ResConfig.zandorFailPop,
  ResConfig.zandorRevivePop,
  ResConfig.zandorPropPop,
  ResConfig.zandorEndPop,
  ResConfig.setupPop,
];

/** Seconds that the tiles' pictures may take. */
const PATIENCE = 15;

/**
 * A function, so that each slide uses the current width. A width of 750 puts the box at 850.
 */
const offScreen = (): number => stage.visible.width + 100;

/**
 * The two calls that the buttons make into the game.
 */
interface Controller {
  playFunc(): void;
  endFunc(asksFirst: boolean): void;
}

/** Shows the game's screens: the start with its price, and then one board after the other. */
export class ZandorUiMgr extends GuidedBoard {
  startBox!: Node;
  startBtn!: UiButton;
  purse!: CoinPurse;
  skinBtn!: UiButton;
  exitBtn!: UiButton;
  gameBox!: Node;
  quitBtn!: UiButton;
  scheduleBox!: ZandorProgress;
  passParticle!: Particles;
  paidStart!: PaidStart;
  settlement!: Settlement;

  private controller!: Controller;
  /** The player began with the second level, which then needs no announcement. */
  private jumpLevel = false;
  /**
   * Blocks a second start, and tells onDestroy whether the loading display is still up.
   */
  private isLoading = false;
  /**
   * Tiles on the board when it was dealt. The progress and the length of the deal are measured by
   * it.
   */
  private maxBlockCount = 0;

  protected override onLoad(): void {
    GameManager.instance.setGameType(GAMETYPE.GAME_Zandor);
    super.onLoad();
    this.startBtn.onClick(() => void this.start(), 2 * SECOND);
    this.quitBtn.onClick(() => this.controller.endFunc(true), 2 * SECOND);
    // The player leaves only if waitsForStart does not hold them back for a paid start that is
    // still out.
    this.exitBtn.onClick(() => waitsForStart(this.paidStart.isOut) || PlanetQuitGameEvent.emit(), SECOND);
    // On the xhs platform the button does nothing.
    this.purse.addBtn.onClick(() => isPlatform(Platform.xhs) || use(Shop)?.popAddPlanetCoinPop());
    this.skinBtn.onClick(() => openDialog(ResConfig.zandorCollectPop), SECOND);
    // Read now, because clearing the first level changes the setting, and the second would then
    // lose its announcement.
    this.jumpLevel = Boolean(userSetting.zandor_first);
    Audio.playBGM('zandor');
    use(Planet)?.reqZandorWinNum();
    ClaimDefaultPlanetCoinEvent.on(this.flyCoins, this);
  }

  protected override onDestroy(): void {
    if (this.isLoading) hideLoading();
    for (const dialog of ownDialogs) dialogs.close(dialog);
  }

  injectedEvent(controller: Controller): void {
    this.controller = controller;
  }

  async generateMap(map: Board, callbacks: TileCallbacks, level: number): Promise<void> {
    // Must stay ahead of the first await: the controller doesn't wait for this method and calls
    // setProgress right after it.
    this.maxBlockCount = map.flat().length;
    this.currentLevel = level;
    // From now on a game is in play. `active` comes first: controls move clear of the host's menu when they are shown,
    // and must still be on the screen then.
    if (!this.gameBox.active) this.gameBox.set({ active: true, x: -offScreen(), opacity: 0 });
    // The old board leaves to the left before build replaces it. After the start screen the box is
    // already there, and this only takes time.
    if (level === 2) await tween(this.gameBox).to(0.5, { x: -offScreen() }, { easing: 'quartIn' }).delay(0.2).start();
    // The first level has a fixed picture. The second shows the player's own background, or number
    // 1 without the planet feature.
    const wallpaper = level === 1 ? 'image/skin' : `wallpaper/${use(Planet)?.getBackground() ?? 1}`;
    this.build(map, callbacks, `zandor/${wallpaper}`);
    await this.entranceAnim(level);
  }

  setProgress(left = 0, level = 1): void {
    if (level === 1) this.scheduleBox.node.active = false;
    else this.scheduleBox.show(left, this.maxBlockCount);
  }

  passAnim(level: number): void {
    RedDotManager.instance.setRedDotCount('game,planet,planetGameChoice,planetZandor', 0);
    // After the first level the props stay, since the next board needs them.
    if (level === 2) for (const prop of this.props) prop.sink();
    this.uncoverWallpaper();
    this.passParticle.node.active = true;
    this.passParticle.restart();
  }

  gameVictory(seconds: number): void {
    this.scheduleBox.fade();
    this.settlement.begin(seconds);
  }

  private async start(): Promise<void> {
    if (this.isLoading || this.paidStart.isOut) return;
    // Loading comes before the payment, so a player whose pictures fail has not paid for this
    // start.
    if (!(await this.loadPictures())) return;
    // Asks again, because the first answer may have been lost. The number of wins decides how hard the board is.
    use(Planet)?.reqZandorWinNum();
    void this.paidStart.request(() => {
      this.controller.playFunc();
      this.startBox.active = false;
      reportTACommon('zandor', { start: 1 });
    });
  }

  /** Loads the tiles' pictures before the player pays. Returns whether that worked. */
  private async loadPictures(): Promise<boolean> {
    this.isLoading = true;
    showLoading();
    reportTACommon('zandor_bug', { action: 100 });
    // Both outcomes become a text, so a failed load doesn't throw at the await below.
    const loading = this.resLoadMgr.loadAllBlockSF().then(
      () => '',
      ({ message }: Error) => message,
    );
    // The timeout text is used only when the wait ends with neither outcome. `??` and not `||`,
    // because a successful load must not turn into a timeout.
    const failure = (await this.wait(loading, PATIENCE)) ?? '加载超时';
    this.isLoading = false;
    hideLoading();
    reportTACommon('zandor_bug', { action: failure ? 105 : 101 });
    if (!failure) return true;
    tell(failure);
    // Sent without an argument, so the controller quits at once and doesn't ask first.
    ZandorEventExit.emit();
    return false;
  }

  private async entranceAnim(level: number): Promise<void> {
    // Jumps from the left edge to the right, so that each new board enters from the side opposite
    // to the one where the last left.
    this.gameBox.set({ x: offScreen(), opacity: 255 });
    for (const prop of this.props) {
      prop.show();
      prop.rise();
    }
    await tween(this.gameBox).to(0.5, { x: 0 }, { easing: 'cubicOut' }).start();
    for (const tile of this.tiles.values()) tile.licensingAnim(this.maxBlockCount);
    // Gives the tiles time to be dealt before the wallpaper appears: 140 of them take 0.01 × 140 +
    // 0.1 = 1.5 seconds.
    await this.wait(0.01 * this.maxBlockCount + 0.1);
    this.showWallpaper();
    if (level === 2 && !this.jumpLevel) {
      openDialog(ResConfig.nextLevelPop, { joinAfterStr: '通关后获得奖励' });
    }
    // Comes last, when the tiles are in place.
    this.fixedGuidance();
  }

  private flyCoins(amount: number): void {
    // The purse's counter is passed along with the amount, which comes last so that it wins over a
    // field of the same name.
    openDialog(ResConfig.collectCoinPop, { ...this.purse.counter, amount });
  }
}
