import { getPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { Component, events, Label, type Node, type ProgressBar, scenes, stopTweens, tween } from '#engine';
import { NativeEvent } from '#host/native/native-event';
import { LoginBannedEvent } from '#net/login';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { showTerms } from '#ui/terms';
import { type StartScreen, StartUp } from './start-up';

const asksByDialog = (): boolean => getPlatform() === Platform.qq;

/** The first screen. It shows how far the start is, and asks the player for what the start needs. */
export class LoadLayer extends Component implements StartScreen {
  loadProgressBar!: ProgressBar;
  statusTxt!: Label;
  beginNode!: Button;
  /** The box to tick, with its text and links. */
  userPrivacyBox!: Node;
  chooseBg!: UiButton;
  tick!: Node;
  ageNode!: UiButton;
  userNode!: UiButton;
  privacyNode!: UiButton;
  /** The parent of dialogs. */
  dialogs!: Node;

  private start!: StartUp;
  /** How far loading is, and how far the bar has followed. */
  private progress = { done: 0, total: 100, shown: 0 };

  protected override onLoad(): void {
    this.start = new StartUp(this);
    PopManagerNew.instance.setParent(this.dialogs);
    void UserDataManager.instance.getSystemInfo();
    this.ageNode.onClick(() => showTerms('age'), SECOND);
    this.userNode.onClick(() => showTerms('user'), SECOND);
    this.privacyNode.onClick(() => showTerms('privacy'), SECOND);
    this.beginNode.button.onClick(() => this.start.start());
    this.showUpdate(false);
    this.userPrivacyBox.active = !this.start.isAgreed;
    // Players can tick the box before they are asked. In QQ, they are asked by a dialog.
    if (!asksByDialog()) this.chooseBg.onClick(() => this.toggleTick(), SECOND);
    events.on(NativeEvent.DasmirLoginInfo, () => this.takeAnswer(true), this);
    events.on(NativeEvent.DasmirLoginErr, () => this.takeAnswer(false), this);
    void this.start.run();
    LoginBannedEvent.on(this.showBanned, this);
  }

  /** The bar follows the progress within a few frames, and never goes back. */
  protected override onUpdate(): void {
    const { progress, loadProgressBar: bar } = this;
    progress.shown += (progress.done - progress.shown) * 0.9;
    bar.progress = Math.max(bar.progress, progress.shown / progress.total);
  }

  showStatus(text: string): void {
    if (this.isValid) this.statusTxt.text = I18n.instance.word(text);
  }

  showTexts(): void {
    if (!this.isValid) return;
    for (const label of this.node.getAllBelow(Label)) label.text = I18n.instance.word(label.text);
    this.beginNode.label.text = I18n.instance.trans('start_game');
  }

  showUpdate(isShown = false): void {
    if (!this.isValid) return;
    this.beginNode.node.active = isShown;
    this.userPrivacyBox.active = false;
    this.loadProgressBar.node.active = true;
  }

  askForAgreement(): void {
    if (!this.isValid) return;
    this.showStatus('请勾选用户协议与隐私政策');
    // The start doesn't go on until the player agrees.
    this.loadProgressBar.node.active = false;
    this.beginNode.node.active = true;
    this.userPrivacyBox.active = true;
    stopTweens(this.userPrivacyBox);
    tween(this.userPrivacyBox).to(0.1, { scale: 1.06 }).to(0.2, { scale: 1 }, { easing: 'backOut' }).start();
    if (!asksByDialog()) return;
    this.chooseBg.onClick(() => this.askByDialog(), SECOND);
    this.askByDialog();
  }

  showErr(content: string): void {
    openDialog(ResConfig.confirmTipPop, {
      content,
      // Perhaps the texts are what couldn't be loaded.
      ok_str: I18n.instance.has('common_confirm') ? I18n.instance.trans('common_confirm') : '确 定',
      ok_action: () => void scenes.restart(),
      hideCancel: true,
      hideClose: true,
    });
  }

  showProgress(done: number, total: number): void {
    Object.assign(this.progress, { done, total });
  }

  /** The app may answer while it is being asked, so wait a frame. Offline it refuses at once, so wait longer then. */
  private takeAnswer(isLoggedIn: boolean): void {
    this.scheduleOnce(() => this.start.partnerAnswered(isLoggedIn), isLoggedIn ? 0 : 1);
  }

  private showBanned(uid: unknown): void {
    openDialog(ResConfig.loginErrPop, { uid });
  }

  private askByDialog(): void {
    openDialog(ResConfig.userAgreementPop, {
      userFunc: () => showTerms('user'),
      privacyFunc: () => showTerms('privacy'),
      agreeFunc: () => this.toggleTick(),
    });
  }

  private toggleTick(): void {
    this.tick.active = !this.tick.active;
    // The pause lets players see their tick.
    this.scheduleOnce(() => this.start.agree(this.tick.active), 0.2);
  }
}
