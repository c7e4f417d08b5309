import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { AddressDataManager } from '#core/player/address-data-manager';
import { getDeadNum, player } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { I18n } from '#core/text/i18n';
import { events, type Label, type Node, tween } from '#engine';
import { AreaRankings } from '#net/area-rankings';
import { getUserRankInfo } from '#net/results';
import { PropType } from '#rules/operation';
import { PopManagerNew, UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { bounceIn, popIn } from '#ui/motion';
import { AdSource, Ads } from '../../ads/ads.api';
import type { FailData } from '../match.api';
import { sideName, sideWins } from '../topic-side';
import type { AdCardChoice } from './ad-card-choice';
import { setupDescMethods } from './tomb-words';

/** Where the sign stands when it has made room for what follows. */
export const RISEN = 438;

/** The slots are full. Once a game the player may go on; else a stone says how things stand, and one begins anew. */
export class FailPop extends UiDialog<FailData> {
  sign!: Node;
  /** What comes when all hope is gone. */
  board!: Node;
  bubble!: Node;
  wordsLabel!: Label;
  tomb!: Spine;
  countLabel!: Label;
  rank!: { node: Node; label: Label };
  restartBtn!: Button;
  adCard!: AdCardChoice;
  backBtn!: Omit<Button, 'face'>;

  private data!: FailData;
  /** The player may still go on with this game. */
  private isOffered = false;

  override init(data: FailData): void {
    this.data = data;
    this.board.active = false;
    this.backBtn.node.active = false;
    if (this.sign.y === RISEN) {
      this.playShowAnimate();
      return;
    }
    Audio.playAudioMusic('audio/sound/fail.mp3');
    tween(this.sign).to(0.8, { y: RISEN }, { easing: 'cubicOut' }).delay(0.1).call(this.playShowAnimate).start();
  }

  protected override onLoad(): void {
    void this.tomb.loadSpine('mibo/Dead1');
    this.restartBtn.button.onClick(() => this.restartNodeFunc(), 2000);
    this.backBtn.button.onClick(() => {
      events.emit(EMITKEY.SHOWMAINLAYER);
      this.close();
    }, 1000);
    events.on(EMITKEY.GAMEOVERSUCCESS, () => void this.requestUserData(), this);
  }

  private readonly playShowAnimate = (): void => {
    if (this.data.failType === 1 && GameManager.instance.miboMark.resurgenceCount === 0) this.showPropPop();
    else this.showRestartNode();
  };

  // ---------------------------------------------------------------- going on

  private showPropPop(): void {
    this.isOffered = true;
    PopManagerNew.instance.open(ResConfig.getPropPop, {
      retryLoadPopName: '复活弹窗',
      showPopData: {
        popType: PropType.relive,
        freeCallBack: () => this.freeCallBackFunc(),
        exitCallBack: () => {
          this.isOffered = false;
          this.data.giveUpReliveCb?.();
        },
      },
    });
  }

  private freeCallBackFunc(): void {
    const ads = use(Ads);
    ads?.watchAdV2({
      source: AdSource.getProp,
      source_extra: { action: ads.gameReportAction, desc: PropType.relive },
      success: () => this.watchSuc(),
    });
  }

  private watchSuc(): void {
    // The video may have come when the player had already given up.
    if (!this.isOffered || !this.isValid) return;
    this.isOffered = false;
    GameManager.instance.miboMark.resurgenceCount++;
    this.data.rebornGameCallBack?.();
    PopManagerNew.instance.close(ResConfig.getPropPop);
    this.close();
    tell(I18n.instance.trans('game_continue'));
  }

  // ---------------------------------------------------------------- the end

  private showRestartNode(): void {
    events.emit(EMITKEY.GAMEOVERRESTART);
    const { gameType } = this.data;
    const level = getDeadNum(player.rankUserInfo?.fail ?? 1);
    this.tomb.play(`Dead${level}`, 0);
    this.wordsLabel.text = setupDescMethods(level, gameType);
    this.countLabel.text = '';
    this.rank.label.text = rankWords(gameType);
    this.rank.node.active = this.rank.label.text !== '';
    this.backBtn.label.text = I18n.instance.trans(gameType === GAMETYPE.GAME_WORLD ? 'back_map' : 'return_flock');
    const hasCard = this.adCard.show(gameType);
    Object.assign(this.restartBtn.node, hasCard ? { x: 56, width: 390 } : { x: 0, width: 485 });

    this.board.active = true;
    tween(this.board)
      .set({ scale: 0.5, opacity: 0 })
      .to(0.3, { scale: 1, opacity: 255 }, { easing: 'backOut' })
      .start();
    popIn(this.bubble, { delay: 0.3 });
    for (const node of [this.restartBtn.node, this.backBtn.node]) bounceIn(node, { delay: 1 });
    if (hasCard) bounceIn(this.adCard.node, { delay: 1.4 });
  }

  /** The server has counted this game too. */
  private async requestUserData(): Promise<void> {
    const { gameType } = this.data;
    let count = 0;
    if (gameType === GAMETYPE.GAMEDAILY) count = (await this.wait(getUserRankInfo()))?.fail || 1;
    if (gameType === GAMETYPE.GAMETOPIC) count = ++player.topicModel.fail;
    if (count > 0) this.countLabel.text = I18n.instance.trans('fail_pop_text2', count);
  }

  private restartNodeFunc(): void {
    GameManager.instance.gameStart(true);
    reportTACommon('touch_restart_game');
    events.emit(EMITKEY.RESTARTNOWLEVEL, this.adCard.state);
    this.close();
  }
}

/** How those do whom the player plays for. */
function rankWords(gameType: GAMETYPE): string {
  const areas = AddressDataManager.instance;
  if (gameType === GAMETYPE.GAMETOPIC) {
    const name = sideName();
    return name && I18n.instance.trans('fail_pop_text4', name, sideWins());
  }
  const isRanked = gameType === GAMETYPE.GAMEDAILY || gameType === GAMETYPE.REFLUX;
  if (!isRanked || !areas.getAreaDataOfAdCode(areas.getSelfAdCode())) return '';
  return I18n.instance.trans('fail_pop_text3', AreaRankings.instance.getSelfProvinceRankNum());
}
