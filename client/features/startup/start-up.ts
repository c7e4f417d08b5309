import { sleep } from '#core/calls';
import { getBuildNumber } from '#core/environment/build-only';
import { supportSubPackage } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { BundleName } from '#core/scene-name';
import { ServerStatus } from '#core/switches/server-status';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { machine } from '#engine';
import { host } from '#host/hosts';
import { nativeApp } from '#host/native/native-app';
import { NativeBridge } from '#host/native/native-bridge';
import { NativeFun } from '#host/native/native-def';
import { Share } from '#host/share';
import { getDataVersion } from '#net/game-calls';
import { checkLogin, clearLoginInfo, hasPlayerChanged, login, relogin } from '#net/login';
import { init } from '#net/server';
import { SECOND } from '#schema/times';
import { enterGame, fetchAhead } from './enter-game';

/** What the start shows to the player, and how it asks for something. */
export interface StartScreen {
  /** False when the screen was closed. */
  readonly isValid: boolean;
  showStatus(text: string): void;
  /** Called when the texts are loaded. */
  showTexts(): void;
  /** Shows or hides the button that goes on. The terms disappear in both cases. */
  showUpdate(isShown?: boolean): void;
  /** Lets the player agree to the terms. */
  askForAgreement(): void;
  /** Shows an error after which the player can only restart the game. */
  showErr(text: string): void;
  showProgress(done: number, total: number): void;
}

type LoadStep =
  | 'LoadScriptSubPackage'
  | 'LoadProcess'
  | 'CheckHttpHealth'
  | 'CheckOpenServer'
  | 'CheckLogin'
  | 'TickUserPrivacy'
  | 'Login'
  | 'LoginApp'
  | 'LoginAppErr'
  | 'LoginSuccess';

/** How long the partner's app may take to tell who plays. Then the player can ask again. */
const PATIENCE = 20 * SECOND;

/** What the game does before the hall, step by step. Each step returns the next, or nothing to wait for the player. */
export class StartUp {
  /** Whether the player has agreed to the terms, here or in the host app. */
  isAgreed = !host().isShowUserPrivacyProtocol;
  private step: LoadStep = 'LoadScriptSubPackage';
  private isRunning = false;
  /** The account that the partner's app has named, and that the game logs in with. */
  private account: string | undefined;

  constructor(private readonly screen: StartScreen) {}

  /** Goes on from the current step, which may have failed, or from another one. */
  async run(from = this.step): Promise<void> {
    if (this.isRunning) {
      Log.Warn('loadLayer init reentry !! State =', this.step);
      return;
    }
    this.isRunning = true;
    // After a restart, the new first screen has a `StartUp` of its own.
    for (let next: LoadStep | undefined = from; next && this.screen.isValid; next = await this.take(next))
      this.step = next;
    this.isRunning = false;
  }

  /** Called when the player taps on the button that goes on. */
  start(): Promise<void> {
    if (this.isRunning) tell('正在加载中，请稍后');
    return this.run();
  }

  /** Called when the player has changed the tick. Before the start asks for it, the tick is only stored. */
  async agree(isAgreed: boolean): Promise<void> {
    this.isAgreed = isAgreed;
    if (this.step === 'TickUserPrivacy') await this.run();
  }

  /** Called when the partner's app has told who plays, or that the login failed. */
  async partnerAnswered(isLoggedIn: boolean): Promise<void> {
    const hasChanged = this.account !== undefined && this.account !== NativeBridge.loginInfo?.userId;
    // The login that is on its way is for another account. After the restart, the game asks the partner again.
    if (this.isRunning && isLoggedIn && hasChanged) machine().restart();
    else await this.run(isLoggedIn ? 'LoginApp' : 'LoginAppErr');
  }

  private async take(step: LoadStep): Promise<LoadStep | undefined> {
    try {
      return await this.steps[step]();
    } catch (error) {
      Log.Error('启动失败', step, error);
      this.fail('网络异常，请重试...');
      return undefined;
    }
  }

  /** Shows an error, and the button that tries the step again. */
  private fail(text: string): void {
    this.screen.showStatus(text);
    this.screen.showUpdate(true);
  }

  private readonly steps: Record<LoadStep, () => Promise<LoadStep | undefined>> = {
    LoadScriptSubPackage: async () => {
      this.screen.showStatus('loadLayer init Process');
      if (!supportSubPackage()) return 'LoadProcess';
      Log.Info('开始加载子包');
      this.screen.showStatus('load subPackage start');
      try {
        await machine().loadPackage(BundleName.scriptBundle);
      } catch (error) {
        Log.Error('子包加载失败', error);
        this.screen.showErr('资源加载失败');
        tell('子包加载失败，请重试！');
        return undefined;
      }
      this.screen.showStatus('load subPackage end');
      return 'LoadProcess';
    },

    LoadProcess: async () => {
      this.screen.showStatus('load base process ...');
      await I18n.instance.init();
      this.screen.showTexts();
      Share.init();
      fetchAhead().catch((error) => Log.Warn('预加载失败', error));
      return 'CheckHttpHealth';
    },

    CheckHttpHealth: async () => {
      this.screen.showStatus('loadLayer init Process');
      this.screen.showStatus('loadLayer init check http health');
      const code = await init(getBuildNumber());
      // The start goes on, because the first server may work all the same.
      if (code !== 0) {
        const text = `网络初始化失败 code=${code}`;
        Log.Error(text);
        tell(text);
      }
      return 'CheckOpenServer';
    },

    CheckOpenServer: async () => {
      this.screen.showStatus('loadLayer getDataVersion');
      await getDataVersion();
      this.screen.showStatus('loadLayer getServerStatus');
      await ServerStatus.instance.getServerStatus();
      ServerStatus.instance.everyTimeGetServerStatus();
      this.screen.showStatus('loadLayer sync server time');
      await DateManager.instance.initServerTime();
      return 'CheckLogin';
    },

    CheckLogin: async () => {
      this.screen.showStatus('检查登录中...');
      if (await checkLogin()) {
        host().resume?.();
        return 'LoginSuccess';
      }
      this.screen.showStatus('登录失效，重新登录中...');
      clearLoginInfo();
      return 'TickUserPrivacy';
    },

    TickUserPrivacy: async () => {
      if (this.isAgreed) return 'Login';
      tell('阅读并同意用户协议和隐私条款');
      this.screen.askForAgreement();
      return undefined;
    },

    Login: async () => {
      this.screen.showStatus('登录中...');
      this.screen.showUpdate(false);
      if (host() === nativeApp) {
        // Always ask the partner who plays, even if it has told that before. It answers later.
        NativeBridge.callNative(NativeFun.dasmirLogin);
        void sleep(PATIENCE).then(() => this.step === 'Login' && !this.isRunning && this.screen.showUpdate(true));
        return undefined;
      }
      if (await login()) {
        this.screen.showStatus('登录成功...');
        return 'LoginSuccess';
      }
      this.fail('登录失败，请重试...');
      return undefined;
    },

    LoginApp: async () => {
      this.screen.showStatus('load appLoginSuccess');
      this.account = NativeBridge.loginInfo?.userId;
      // An older session may belong to another account, so log in again.
      const isIn = await relogin();
      Log.Info('服务器登录结束', isIn);
      if (isIn) return hasPlayerChanged() ? undefined : 'LoginSuccess';
      // The player's next tap asks the partner again. Asked at once, it would name the account that was just refused.
      this.step = 'Login';
      this.fail('登录失败，请重试...');
      return undefined;
    },

    LoginAppErr: async () => {
      const text = 'app登录失败，正在重试...';
      this.screen.showStatus(text);
      tell(text);
      return 'Login';
    },

    LoginSuccess: async () => {
      this.screen.showUpdate(false);
      await enterGame(this.screen);
      return undefined;
    },
  };
}
