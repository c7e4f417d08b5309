/*
 * Sets the status text and decides which buttons show around the table in each phase: before a
 * game, while players gather, during play and at the end. The layouts read the shared room record
 * each time they are applied and keep no copy of it. Clicks go out either as a begin event, which
 * the active state answers, or as calls to the room and the sharing helpers. The prefab supplies
 * the labels and buttons together with the component, because onLoad already attaches handlers to
 * them.
 */
import { use } from '#core/feature';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node } from '#engine';
import { MahjongPlayer } from '#messages/mahjong';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { SetupType } from '../../hall/hall.api';
import { ClaimDefaultPlanetCoinEvent, Planet, PlanetGameCoinEvent } from '../../planet/planet.api';
import { MahjongBeginClickEvent } from '../room/events';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import { hostShareWords, MahjongUtil } from '../room/mahjong-util';
import { ChangeStatusTxt, MahjongEnterSceneEvent } from '../table/table-room';
import { activityEnd, activitySecondsLeft } from './activity';
import type { CoinDisplay } from './coin-display';

const room = MahjongDataMgr.instance;

/** The status line, the coins and the buttons around the table, with a layout for each state of the room. */
export class MahjongUiLayer extends Component {
  coins!: CoinDisplay;
  status!: Label;
  start!: Button;
  priceLabel!: Label;
  hostShare!: Button;
  guildShareBtn!: UiButton;
  setupBtn!: UiButton;
  rulesBtn!: UiButton;
  exitBtn!: UiButton;
  /** Tiles that hop while a guest waits. */
  hint!: Node;
  actBtn!: UiButton;
  actTime!: Label;
  /** The dialog that asks whether to quit the game. */
  private question: Node | undefined;

  reset(): void {
    this.hideButtons();
    this.status.text = '等待开始';
    this.start.label.text = '快速开始';
    // Only the words are set here. The button itself stays hidden until changeToMatch finds that
    // the player may invite.
    this.hostShare.label.text = hostShareWords() ?? '';
    for (const { node } of [this.start, this.exitBtn, this.rulesBtn]) node.active = true;
    this.guildShareBtn.node.active = !!use(Planet)?.inPlanet;
    // Outside the festival the end is 0, so no seconds are left and the button stays hidden. With
    // an end of 1000 and a server clock of 940000 ms, 60 seconds are left and it shows.
    this.actBtn.node.active = activitySecondsLeft() > 0;
    countdown(this.actTime, activityEnd(), { onEnd: () => this.actBtn.node.set({ active: false }) });
    this.showPrice();
  }

  changeToGuide(): void {
    this.hideButtons();
  }

  showGuideEnd(): void {
    if (userSetting.mahjong_act_welcome === 0) this.openActWelcome();
  }

  /**
   * Unlike the other layouts this one doesn't hide everything first. It sets each button itself
   * except exitBtn, which stays as it was.
   */
  changeToMatch(): void {
    const isOwner = room.checkIsOwner();
    // Owners can invite only while the room waits to start. Once the state is Matching, both share
    // buttons and the start button are hidden, but a guest still sees the hint.
    const invites = room.checkWaiting() && isOwner;
    this.status.text = '匹配中';
    this.start.node.active = room.checkWaiting() && room.ownPlayer?.state === MahjongPlayer.EState.NotReady;
    this.start.label.text = isOwner ? '快速开始' : '准备';
    this.rulesBtn.node.active = true;
    this.hostShare.node.active = invites && !!hostShareWords();
    this.guildShareBtn.node.active = invites && !!use(Planet)?.inPlanet;
    this.hint.active = !isOwner;
    this.actBtn.node.active = false;
  }

  changeToPlay(): void {
    this.hideButtons();
    this.status.text = '进行中';
  }

  changeToEnd(): void {
    this.hideButtons();
    this.status.text = '已结束';
  }

  /** Closes the question whether to quit, because the game is over. */
  closeQuestion(): void {
    this.question?.destroy();
  }

  quitFun(): void {
    // Outside a running game the player leaves at once. During one, the same callback runs only
    // from the dialog's confirm button.
    const confirmCb = () => room.exitMahjong();
    if (!room.checkPlaying()) {
      confirmCb();
      return;
    }
    this.question = openDialog(ResConfig.commonSecondaryPop2, {
      title: '确定吗？',
      substanceStr: '确定要退出本局游戏吗？',
      confirmStr: '确定',
      cancelStr: '再试试!',
      showMascot: true,
      confirmCb,
    }).node;
  }

  openActWelcome(): void {
    if (activityEnd() === 0) return;
    // Marked as seen only when the dialog really opens, so a player who comes before the festival
    // still gets the welcome later. The activity button can open it again at any value of the
    // setting.
    if (userSetting.mahjong_act_welcome === 0) void setUserSetting('mahjong_act_welcome', 1);
    const playFunc = () => this.isValid && this.begin();
    openDialog(ResConfig.mahjongWelcome, { playFunc });
  }

  protected override onLoad(): void {
    const data = { setupType: SetupType.Mahjong, giveUpFunc: () => this.quitFun() };
    this.setupBtn.onClick(() => openDialog(ResConfig.setupPop, data), 2 * SECOND);
    this.start.button.onClick(() => this.begin(), 2 * SECOND);
    this.rulesBtn.onClick(() => openDialog(ResConfig.mahjongHelp), 2 * SECOND);
    this.actBtn.onClick(() => this.openActWelcome(), 2 * SECOND);
    this.exitBtn.onClick(() => this.quitFun());
    this.hostShare.button.onClick(() => void MahjongUtil.shareToPlat(), 2 * SECOND);
    this.guildShareBtn.onClick(() => void MahjongUtil.shareToPlanet(), 2 * SECOND);
    PlanetGameCoinEvent.on((count) => this.coins.updateGold(count), this);
    ClaimDefaultPlanetCoinEvent.on((amount) => this.coins.fly(amount), this);
    // The first reset may run before the server has told the price. The room record stores the
    // price before it emits this event, so the label is right by then.
    MahjongEnterSceneEvent.on(this.showPrice, this);
    ChangeStatusTxt.on((text) => Object.assign(this.status, { text }), this);
    this.hideButtons();
  }

  private begin(): void {
    MahjongBeginClickEvent.emit();
    // Hidden until the prepare view shows again. Until then players leave through the settings.
    this.exitBtn.node.active = false;
  }

  private hideButtons(): void {
    const { start, exitBtn, rulesBtn, hostShare, guildShareBtn, actBtn } = this;
    for (const { node } of [start, exitBtn, rulesBtn, hostShare, guildShareBtn, actBtn]) node.active = false;
    this.hint.active = false;
  }

  private showPrice(): void {
    this.priceLabel.text = `-${room.price}`;
    // Hides the label's whole parent while the price is 0, that is, until the server has named
    // one. A price of 500 reads "-500".
    this.priceLabel.node.parent!.active = room.price > 0;
  }
}
