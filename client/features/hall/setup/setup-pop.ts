import { reportTACommon } from '#core/analytics/analytics';
import { throttlingRun } from '#core/calls';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { SetupKey, SetupStatusEvent, setSetup, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { I18n } from '#core/text/i18n';
import { type Label, type Layout, type Node, page, stopTweens, tween } from '#engine';
import { host } from '#host/hosts';
import { copyToClipboard } from '#host/sdk';
import { SECOND } from '#schema/times';
import { openDialog, UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { showTerms } from '#ui/terms';
import { Costume } from '../../costume/costume.api';
import { Mahjong, MahjongTrusteeshipUpdateEvent } from '../../mahjong/mahjong.api';
import { type SetupData, SetupType } from '../hall.api';
import { hasAccountCentre } from './account-centre';
import { createFeedbackButton } from './feedback';
import { shareWays } from './share-ways';

/** What the player can switch, and which value of its bit means on. */
const switches = {
  sound: { bit: SetupKey.Sound, isOnWhenSet: false },
  music: { bit: SetupKey.Music, isOnWhenSet: false },
  shake: { bit: SetupKey.Shake, isOnWhenSet: false },
  night: { bit: SetupKey.NightMode, isOnWhenSet: true },
  crowd: { bit: SetupKey.BigMibo, isOnWhenSet: true },
};
type SwitchName = keyof typeof switches;
const names = Object.keys(switches) as SwitchName[];

interface SwitchRow {
  node: Node;
  button: UiButton;
  on: Node;
}

/** Only players with at least this many costumes can switch the crowd on. */
const CROWD = 168;

/** Apps that show the terms by themselves, and apps that don't offer to copy the player's id. */
const termsElsewhere = [Platform.wx, Platform.tt];
const withoutCopy = [Platform.qq, Platform.android, Platform.ios];

/** The panel is this much higher than its content. */
const MARGIN = 150;

/** This tap on the hidden corner opens the testers' purchases. */
const TESTER_TAPS = 5;

const isOn = (name: SwitchName): boolean =>
  Boolean(userSetting.setup & switches[name].bit) === switches[name].isOnWhenSet;

/** The settings, in the hall and during a game. */
export class SetupPop extends UiDialogCloseable<SetupData> {
  content!: Layout;
  rows!: Record<SwitchName, SwitchRow>;
  /** At the mahjong table: the server plays for the player. */
  autoPlay!: SwitchRow;
  /** Gives the game up. */
  leave!: Button;
  share!: Button;
  shareIcon!: Node;
  /** Takes the place of `share` in our own app. */
  account!: Button;
  links!: Record<'user' | 'privacy' | 'children', UiButton>;
  /** Letters to the makers, and customer service, in apps that have them. */
  feedback!: UiButton;
  service!: UiButton;
  userId!: Label;
  copy!: Button;
  /** An invisible corner that only testers know. */
  payGmBtn!: Node;

  private data!: SetupData;
  /** The app's own button, which lies over `feedback`. */
  private feedbackButton: { destroy(): void } | undefined;

  protected override onLoad(): void {
    let taps = 0;
    this.payGmBtn.on('touchend', () => ++taps >= TESTER_TAPS && openDialog(ResConfig.gmPop), this);
    for (const name of names) this.rows[name].button.onClick(() => this.tap(name));
    SetupStatusEvent.on(this.follow, this);
    this.autoPlay.button.onClick(() => use(Mahjong)?.reqTrusteeship());
    MahjongTrusteeshipUpdateEvent.on(() => light(this.autoPlay.on, !!use(Mahjong)?.trusteeship), this);
    this.leave.button.onClick(() => this.giveUp(), SECOND);
    this.share.button.onClick(() => shareWays[getPlatform()]?.open(), SECOND);
    this.copy.button.onClick(copyUserId, SECOND);
    if (!withoutCopy.includes(getPlatform())) this.userId.node.add(UiButton).onClick(copyUserId, SECOND);
    this.service.onClick(() => {
      reportTACommon('race_click', { action: 30 });
      host().openCustomerService?.();
    }, SECOND);
    for (const type of ['user', 'privacy', 'children'] as const)
      this.links[type].onClick(() => showTerms(type), SECOND);
    page.on('resize', () => this.feedbackButton && this.animAfter(), this);
  }

  override init(data: SetupData): void {
    this.data = data;
    this.removeFeedbackButton();
    const platform = getPlatform();
    const isMahjong = data.setupType === SetupType.Mahjong;
    const isInGame = ![SetupType.Common, SetupType.Planet].includes(data.setupType);
    // Only the board of the daily game has a night mode and a crowd.
    const hasBoard = [SetupType.Common, SetupType.GameLayer].includes(data.setupType);
    for (const name of names) this.rows[name].on.opacity = isOn(name) ? 255 : 0;
    this.rows.night.node.active = hasBoard;
    this.rows.crowd.node.active = hasBoard && GameModelDataManager.instance.isOpen('bigMiboCircle');
    this.rows.crowd.node.opacity = hasCrowd() ? 255 : 100;
    this.autoPlay.node.active = isMahjong && !!use(Mahjong)?.checkPlaying();
    this.autoPlay.on.opacity = use(Mahjong)?.trusteeship ? 255 : 0;
    this.leave.node.active = isInGame;
    this.leave.label.text = isMahjong ? '退出本局' : I18n.instance.trans('give_up_challenge');
    this.share.node.active = !isInGame && platform in shareWays;
    this.account.node.active = !isInGame && hasAccountCentre();
    this.share.label.text = I18n.instance.word(shareWays[platform]?.words ?? '');
    void showPicture(this.shareIcon, shareWays[platform]?.icon ?? '');
    for (const type of ['user', 'privacy'] as const) this.links[type].node.active = !termsElsewhere.includes(platform);
    this.feedback.node.active = host().hasFeedbackButton?.() ?? false;
    this.service.node.active = false;
    const { userID } = getUserData();
    this.userId.text = I18n.instance.trans('用户ID:{0}', userID);
    this.userId.node.active = userID !== '';
    this.copy.node.active = userID !== '' && !withoutCopy.includes(platform);
    this.fit();
    void this.offerService();
  }

  /** Douyin answers late, because it first has to be asked for its edition. */
  private async offerService(): Promise<void> {
    const answer = host().hasCustomerService?.();
    if (!answer) return;
    this.service.node.active = await this.wait(answer);
    this.fit();
  }

  private fit(): void {
    this.content.run();
    this.popNode!.height = this.content.node.height + MARGIN;
  }

  override animAfter(): void {
    this.removeFeedbackButton();
    this.feedbackButton = createFeedbackButton(this.feedback.node);
  }

  protected override onDisable(): void {
    this.removeFeedbackButton();
  }

  override onTouchCloseBtn(): void {
    this.data.popCallbackCollect?.resumeCallBack?.();
    this.close();
  }

  override onTouchVeil(): void {
    this.onTouchCloseBtn();
  }

  override close(): void {
    super.close();
    this.data.closeFunc?.();
  }

  /** Nothing calls this: the settings have no button for the notice. */
  openNotice(): void {
    openDialog(ResConfig.noticePop);
  }

  private removeFeedbackButton(): void {
    this.feedbackButton?.destroy();
    this.feedbackButton = undefined;
  }

  private tap(name: SwitchName): void {
    if (name === 'crowd' && !hasCrowd()) tell(`拥有装扮数量${CROWD}只以上方可开启大咪波圈`);
    else this.accept(name);
  }

  /** One change a second for all switches together, because each goes to the server. */
  private readonly accept = throttlingRun((name: SwitchName): void => {
    const { bit, isOnWhenSet } = switches[name];
    const ok_action = () => void setSetup(bit, isOn(name) !== isOnWhenSet);
    if (name !== 'crowd' || isOn(name)) ok_action();
    else openDialog(ResConfig.setupBigMiboPop, { ok_action });
  }, SECOND);

  private follow(): void {
    for (const name of names) light(this.rows[name].on, isOn(name));
  }

  private giveUp(): void {
    const popType = GameManager.instance.miboMark.resurgenceCount === 0 ? 0 : 1;
    if ([SetupType.Zandor, SetupType.Mahjong].includes(this.data.setupType)) this.data.giveUpFunc?.();
    else openDialog(ResConfig.loseLovePop, { popType });
    this.close();
  }
}

function light(highlight: Node, on: boolean): void {
  stopTweens(highlight);
  tween(highlight)
    .delay(on ? 0.1 : 0)
    .to(0.2, { opacity: on ? 255 : 0 })
    .start();
}

const hasCrowd = (): boolean => (use(Costume)?.getHaveSkinCount() ?? 0) >= CROWD;

const copyUserId = () => copyToClipboard(getUserData().userID);
