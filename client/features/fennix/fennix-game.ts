import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig, type ResStruct } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { I18n } from '#core/text/i18n';
import { type Node, stage, stopTweens, type Tween, tween } from '#engine';
import { GameTypeBase } from '#live/game-type-base';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';
import { SECOND } from '#schema/times';
import type { CommonSecondaryData } from '#ui/confirm/dialog-common-secondary';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { SetupType } from '../hall/hall.api';
import { PREPARING, SmallGames, waitsForStart } from '../small-games/small-games.api';
import type { FennixGuideBoard, GuideLevel } from './board/fennix-guide-board';
import type { PlayPanel } from './board/play-panel';
import type { FennixLaunch } from './fennix.api';
import { canPay, type PlayedGame, reqStartGame } from './game-calls';
import { reqFennixRoomInfo } from './room';
import type { StartPanel } from './start-panel';

const { fennixEndPop, fennixHelpPop, fennixRankPop, fennixRulePop, setupPop } = ResConfig;
const ownDialogs = [fennixEndPop, fennixHelpPop, fennixRankPop, fennixRulePop, setupPop];

/** A visit to the stall: from the start panel through a newcomer's two lessons to the board, and back. */
export class FennixGame extends GameTypeBase {
  startBox!: StartPanel;
  boardBox!: PlayPanel;
  /** Builds the panel of a lesson. It is hidden at first. */
  guideBoard!: (level: GuideLevel) => FennixGuideBoard;
  /** Blocks touches while panels slide and firecrackers go off. */
  maskNode!: Node;
  setupBtn!: UiButton;
  exitBtn!: UiButton;

  private _btnLock = true;
  private isPaying = false;
  private _initParam: FennixLaunch | undefined;
  private needsGuide = false;
  private hasRoom = false;
  private question: Node | undefined;

  protected override onLoad(): void {
    GameManager.instance.setGameType(GAMETYPE.GAME_Fennix);
    Audio.playBGM('fennix');
    this.startBox.onPlay = () => this.beginBtnFunc();
    // It is too late to give up: closes that question, and blocks touches while the firecrackers go off.
    this.boardBox.onTimeUp = () => {
      closeAll(setupPop);
      this.question?.destroy();
      this.maskNode.active = true;
    };
    this.boardBox.onEnd = (game) => {
      this.maskNode.active = false;
      if (game) this.showResult(game);
      else this.showTimeOver();
    };
    this.setupBtn.onClick(() => this.showSetup());
    this.exitBtn.onClick(() => this.exit(), 2 * SECOND);
  }

  protected override onDisable(): void {
    closeAll(...ownDialogs);
  }

  async init(parameters: unknown): Promise<void> {
    this._initParam = parameters as FennixLaunch | undefined;
    this.setBusy(true);
    await this.wait(0.5);
    this.needsGuide = !userSetting.fennix_guide;
    this.hasRoom = this.needsGuide;
    if (this.needsGuide) openDialog(ResConfig.fennixHelpPop);
    else await this.wait(this.learnRoom());
    this.setBusy(false);
  }

  /** While the server is being asked, a tap on the start button says so. */
  private setBusy(isBusy: boolean): void {
    this._btnLock = isBusy;
    this.startBox.playBtn.start.button.refuse(isBusy ? PREPARING : '');
  }

  /**
   * The server forgets the last room when a game starts, so the game asks for it before. Returns whether a game may
   * start now: not without an answer, nor while the player is shown how that room ended.
   */
  private async learnRoom(): Promise<boolean> {
    if (this.hasRoom) return true;
    const room = await reqFennixRoomInfo();
    this.hasRoom = room !== undefined;
    return room?.isSettle === false;
  }

  private async beginBtnFunc(): Promise<void> {
    if (this._btnLock) return;
    this.setBusy(true);
    const mayStart = (await this.wait(this.learnRoom())) && canPay();
    this.isPaying = mayStart;
    const info = mayStart ? await this.wait(InPlay.during(reqStartGame())) : undefined;
    this.isPaying = false;
    this.setBusy(false);
    if (info) this.beginGame(info);
  }

  private beginGame(info: FennixGameInfo): void {
    if (this._initParam?.quickPlay) reportTACommon('fennix_click', { action: 3 });
    this._initParam = undefined;
    reportTACommon('quadrel', { start: 1 });
    // The player may have opened these during a slow start. They would hide the board, or sell a second game.
    closeAll(fennixHelpPop, fennixRankPop, fennixRulePop, setupPop, ResConfig.miboRankPop);
    if (this.needsGuide) void this.showGuide(info);
    else {
      void this.showBoard(info, 0.1, 1.2);
      if (this.startBox.node.active) void this.covering(slideOut(this.startBox.node, 0.1));
    }
  }

  /** Shows the lessons before the player's first board. The clock starts only after them. */
  private async showGuide(info: FennixGameInfo): Promise<void> {
    this.needsGuide = false;
    const [first, second] = [this.guideBoard(1), this.guideBoard(2)];
    const solved = (board: FennixGuideBoard, level: GuideLevel) =>
      this.wait(new Promise((done) => board.initBoard(level, done)));
    const dismiss = ({ node }: FennixGuideBoard) =>
      slideOut(node, 1)
        .call(() => node.destroy())
        .start();

    slideOut(this.startBox.node).start();
    await this.covering(slideIn(first.node).delay(0.3));
    await solved(first, 1);
    dismiss(first);
    await slideIn(second.node, 1).delay(0.3).start();
    await solved(second, 2);
    dismiss(second);
    void setUserSetting('fennix_guide', 1);
    void this.showBoard(info, 1, 4.5);
    await this.wait(1.5);
    openDialog(ResConfig.nextLevelPop, { joinAfterStr: '尽可能多的消除' });
  }

  private async showBoard(info: FennixGameInfo, delay: number, signalDelay: number): Promise<void> {
    const { boardBox } = this;
    if (!boardBox.node.active) slideIn(boardBox.node, delay).start();
    boardBox.initBoard(info, delay);
    await this.wait(signalDelay);
    await boardBox.showCountDown();
  }

  private showResult(game: PlayedGame): void {
    const data = { ...game, exitFun: () => this.backFun(), replayFun: this.replayFun.bind(this) };
    // The end dialog sends the result, so the player can try again if it doesn't load.
    const onLost = () => this.backFun();
    openDialog(ResConfig.fennixEndPop, data, { retryLoadPopName: '大胃王结算弹窗', onLost });
  }

  private replayFun(info: FennixGameInfo): void {
    tween(this.boardBox.board.elementCon)
      .to(0.2, { opacity: 0 })
      .call(() => this.beginGame(info))
      .to(0.1, { opacity: 255 })
      .start();
  }

  private backFun(): void {
    if (!this.isValid) return;
    this.boardBox.board.playing = false;
    slideOut(this.boardBox.node).start();
    void this.covering(slideIn(this.startBox.node));
  }

  private async covering(slide: Tween<Node>): Promise<void> {
    this.maskNode.active = true;
    await slide.start();
    this.maskNode.active = false;
  }

  private showSetup(): void {
    const giveUpFunc = () => (this.boardBox.board.playing ? this.askToGiveUp() : this.exit());
    openDialog(ResConfig.setupPop, { setupType: SetupType.Fennix, giveUpFunc });
  }

  private askToGiveUp(): void {
    this.offerWayBack({ substanceStr: '确定要放弃挑战吗？', confirmStr: '放弃挑战', cancelStr: '继续挑战' });
  }

  private showTimeOver(): void {
    this.offerWayBack({ substanceStr: '时间耗尽，挑战结束', confirmStr: '返回', hideCancel: true, hideClose: true });
  }

  private offerWayBack(question: CommonSecondaryData): void {
    const title = I18n.instance.trans('common_hint');
    this.question = openDialog(ResConfig.commonSecondaryPop2, {
      ...question,
      title,
      showMascot: true,
      showWhiteOk: true,
      confirmCb: () => this.backFun(),
    }).node;
  }

  private exit(): void {
    if (!waitsForStart(this.isPaying)) use(SmallGames)?.leave('fennix');
  }
}

function closeAll(...dialogs: ResStruct[]): void {
  for (const dialog of dialogs) PopManagerNew.instance.close(dialog);
}

/** How far from the middle a panel is just outside the screen. */
const aside = (panel: Node): number => stage.visible.width / panel.parent!.scale;

/** Panels come from the right, and leave to the left. */
function slideIn(panel: Node, delay = 0): Tween<Node> {
  stopTweens(panel);
  panel.set({ active: true, x: aside(panel) });
  return tween(panel).delay(delay).to(0.5, { x: 0 }, { easing: 'cubicOut' });
}

const slideOut = (panel: Node, delay = 0): Tween<Node> =>
  tween(panel)
    .delay(delay)
    .to(0.5, { x: -aside(panel) }, { easing: 'cubicOut' })
    .set({ active: false });
