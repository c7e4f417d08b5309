/*
 * Shows the player that the slots are full, then either offers a relive or ends the game with a
 * gravestone. `init` lifts the sign, and `playShowAnimate` chooses between the two ways. A granted
 * relive closes the dialog and tells the match through a callback and `SelectReliveEvent`; a
 * refusal tells it too, but leaves the dialog open, so that it can be opened again with `failType`
 * 2. The count of tries arrives separately, by an event that may come before or after the
 * gravestone.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { AddressDataManager } from '#core/player/address-data-manager';
import { getDeadNum, player } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { addWorldFail } from '#core/save/items';
import { Audio } from '#core/sound/audio';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { I18n } from '#core/text/i18n';
import { events, type Label, type Node, tween } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { AreaRankings } from '#net/area-rankings';
import { getUserRankInfo } from '#net/results';
import { UserDataManager } from '#net/user-data-manager';
import { PropType } from '#rules/operation';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, UiDialog } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { bounceIn, popIn } from '#ui/motion';
import { setupDescMethods } from '#ui/tomb/tomb-words';
import { World } from '../../world/world.api';
import type { AdCardChoice } from '../ad-card-choice';
import type { GameEnd } from '../game-end';
import { type FailData, GameEndEvent, SelectReliveEvent } from '../match.api';
import { ResultUncountedEvent } from '../result/upload-result';
import { sideName, sideWins } from '../topic-side';
import { earnRelive } from './earn-relive';

/** The height to which the sign rises, to make room for the rest. */
export const RISEN = 438;

/** The slots are full. Once in a game the player may go on. Else a gravestone comes, with a button to begin anew. */
export class FailPop extends UiDialog<FailData> {
  end!: GameEnd;
  sign!: Node;
  /** The part with the gravestone, for a game that is lost for good. */
  board!: Node;
  bubble!: Node;
  wordsLabel!: Label;
  tomb!: Spine;
  countLabel!: Label;
  rank!: { node: Node; label: Label };
  restartBtn!: Button;
  adCard!: AdCardChoice;
  backBtn!: Omit<Button, 'face'>;

  /**
   * Replaced by each `init`, so the later steps see the `failType` and callbacks of the latest
   * opening.
   */
  private data!: FailData;
  /** The player may still go on with this game. */
  private isOffered = false;

  override init(data: FailData): void {
    this.data = data;
    this.board.active = false;
    // In a confirmed game the new count may come before the gravestone is shown.
    this.countLabel.text = '';
    // Stays hidden until `showButton` brings it in, or until an error in `playShowAnimate` makes
    // it the only way out.
    this.backBtn.node.active = false;
    this.backBtn.label.text = I18n.instance.trans(data.gameType === GAMETYPE.GAME_WORLD ? 'back_map' : 'return_flock');
    // The sign is already up when the dialog is opened again after a refused relive. Sound and
    // rise are then skipped, and the next part comes at once.
    if (this.sign.y === RISEN) {
      this.playShowAnimate();
      return;
    }
    Audio.playAudioMusic('audio/sound/fail.mp3');
    tween(this.sign).to(0.8, { y: RISEN }, { easing: 'cubicOut' }).delay(0.1).call(this.playShowAnimate).start();
  }

  protected override onLoad(): void {
    this.restartBtn.button.onClick(() => this.restartNodeFunc(), 2 * SECOND);
    this.backBtn.button.onClick(() => {
      events.emit(EMITKEY.SHOWMAINLAYER);
      GameEndEvent.emit(false, 0);
      this.close();
    }, SECOND);
    // Heard from loading on and not only once the gravestone is there, since the count may arrive
    // earlier. It can wait in the label, because the board around it is still inactive.
    events.on(EMITKEY.GAMEOVERSUCCESS, () => void this.requestUserData(), this);
    ResultUncountedEvent.on(() => this.end.count(false), this);
  }

  private readonly playShowAnimate = (): void => {
    try {
      // A relive raises `resurgenceCount`, so the next full area brings the gravestone even with
      // `failType` 1. The relive state of a confirmed match sets the count back to 0 before it
      // opens this dialog, which leaves the limit to the server.
      if (this.data.failType === 1 && GameManager.instance.miboMark.resurgenceCount === 0) this.showPropPop();
      else this.showRestartNode();
    } catch (error) {
      reportFatalError({
        payload: `[failPop] playShowAnimate 有异常, err: ${error}, stack: ${(error as Error).stack}`,
      });
      // Whatever failed above, the player still gets a button to leave with.
      bounceIn(this.backBtn.node);
    }
  };

  // ---------------------------------------------------------------- going on

  private showPropPop(): void {
    this.isOffered = true;
    openDialog(
      ResConfig.getPropPop,
      {
        popType: PropType.relive,
        // A paid relive is granted at once; otherwise the player has to earn it first. Both ways
        // end in `watchSuc`, which checks that the offer still stands.
        freeCallBack: (isPaid) => (isPaid ? this.watchSuc() : earnRelive(() => this.watchSuc())),
        exitCallBack: this.exitCallBackFunc,
        checkCanRelive: this.data.checkCanRelive,
      },
      { retryLoadPopName: '复活弹窗', onLost: this.exitCallBackFunc },
    );
  }

  /**
   * Also runs when the offer dialog is lost, so the match hears a refusal and doesn't wait for an
   * answer that can't come. The callback is optional, since a match may listen to the event alone.
   */
  private readonly exitCallBackFunc = (): void => {
    this.isOffered = false;
    SelectReliveEvent.emit(false);
    this.data.giveUpReliveCb?.();
  };

  private watchSuc(): void {
    // The player may have given up before the video was over.
    if (!this.isOffered || !this.isValid) return;
    // Taken back before anyone is told, so a second grant for the same offer ends at the check
    // above and is not counted twice.
    this.isOffered = false;
    GameManager.instance.miboMark.resurgenceCount++;
    this.data.rebornGameCallBack?.();
    SelectReliveEvent.emit(true);
    PopManagerNew.instance.close(ResConfig.getPropPop);
    this.close();
    tell(I18n.instance.trans('game_continue'));
  }

  // ---------------------------------------------------------------- the end

  private showRestartNode(): void {
    events.emit(EMITKEY.GAMEOVERRESTART);
    const { gameType } = this.data;
    if (isForOwnGift(gameType)) addWorldFail();
    // Without rank data the player counts as having failed once. The level picks both the
    // animation of the tomb and its words, so the two belong together.
    const level = getDeadNum(player.rankUserInfo?.fail ?? 1);
    this.tomb.play(`Dead${level}`, 0);
    this.wordsLabel.text = setupDescMethods(level, gameType);
    this.rank.label.text = rankWords(gameType);
    // Empty words mean that there is no standing to show, and the pill would be blank.
    this.rank.node.active = this.rank.label.text !== '';
    const hasCard = this.adCard.show(gameType === GAMETYPE.GAMEDAILY);
    paintButton(this.restartBtn, hasCard ? 'coral' : 'sun', 'large');
    // Makes room for the ad card, which sits at x -218. With a card the button's left edge lies at
    // 56 - 195 = -139; without one it is centred, and its edge lies at about -242.
    this.restartBtn.node.set(hasCard ? { x: 56, width: 390 } : { x: 0, width: 485 });

    this.board.active = true;
    tween(this.board)
      .set({ scale: 0.5, opacity: 0 })
      .to(0.3, { scale: 1, opacity: 255 }, { easing: 'backOut' })
      .start();
    popIn(this.bubble, { delay: 0.3 });
    if (this.rank.label.text) bounceIn(this.rank.node, { delay: 0.3 });
    void this.showButton(hasCard);
  }

  /**
   * Restart button and ad card are hidden until `end.begin` is done, so the player can't begin
   * anew before that. The card comes back only if there is one, and a little after the buttons.
   */
  private async showButton(hasCard: boolean): Promise<void> {
    const { restartBtn, backBtn, adCard } = this;
    for (const { node } of [restartBtn, adCard]) node.active = false;
    await this.end.begin(this.data.gameType, 1);
    for (const { node } of [restartBtn, backBtn]) bounceIn(node);
    if (hasCard) bounceIn(adCard.node, { delay: 0.4 });
    this.scheduleOnce(this.showTTCps, 0.4);
  }

  /** In Douyin, shows a recommendation of another game of ours beside the buttons. */
  private readonly showTTCps = (): void => {
    const isWanted = GameModelDataManager.instance.getActivityServerInfo('tt_to_orrim');
    if (!isWanted || !UserDataManager.instance.checkIsDouyin()) return;
    void TtSdk.createCps();
    // Ties the recommendation to the life of this dialog, since the platform draws it and it would
    // not vanish with the dialog's nodes.
    this.whenGone(TtSdk.hideCps);
  };

  /** Called when the server has counted this game. Shows how often the player has tried. */
  private async requestUserData(): Promise<void> {
    const { gameType } = this.data;
    this.end.count(true);
    // Stays 0 for game types without a count, and when no rank data comes; the label is then left
    // empty. In the daily game a `fail` of 0 becomes 1, as the player has just lost.
    let count = 0;
    if (gameType === GAMETYPE.GAMEDAILY) {
      const user = await this.wait(getUserRankInfo());
      if (user) count = user.fail || 1;
    }
    // Raises the stored number as well as reading it, so this must run just once for each game
    // that was counted.
    if (gameType === GAMETYPE.GAMETOPIC) count = ++player.topicModel.fail;
    if (isForOwnGift(gameType)) count = GameManager.instance.bigWorldPlayCount;
    if (count > 0) this.countLabel.text = I18n.instance.trans('fail_pop_text2', count);
  }

  /**
   * The ad card's state goes out with both events: 1 means that a card is spent on this start. It
   * is read before the dialog closes.
   */
  private restartNodeFunc(): void {
    GameManager.instance.gameStart(true);
    reportTACommon('touch_restart_game');
    events.emit(EMITKEY.RESTARTNOWLEVEL, this.adCard.state);
    GameEndEvent.emit(true, this.adCard.state);
    this.close();
  }
}

/**
 * False also when the world feature is absent, because `use` then gives nothing to ask.
 */
const isForOwnGift = (gameType: GAMETYPE): boolean =>
  gameType === GAMETYPE.GAME_WORLD && Boolean(use(World)?.holdsGift);

/** The standing of the side or province for which the player plays. */
function rankWords(gameType: GAMETYPE): string {
  // Returns an empty string where there is no standing: in other game types, for a player without
  // a side, or when the player's area is unknown. `showRestartNode` relies on that to hide the
  // pill.
  const areas = AddressDataManager.instance;
  if (gameType === GAMETYPE.GAMETOPIC) {
    const name = sideName();
    return name && I18n.instance.trans('fail_pop_text4', name, sideWins());
  }
  const isRanked = gameType === GAMETYPE.GAMEDAILY || gameType === GAMETYPE.REFLUX;
  if (!isRanked || !areas.getAreaDataOfAdCode(areas.getSelfAdCode())) return '';
  return I18n.instance.trans('fail_pop_text3', AreaRankings.instance.getSelfProvinceRankNum());
}
