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
  /** False when it isn't there any more. */
  readonly isValid: boolean;
  showStatus(text: string): void;
  /** The texts are here. */
  showTexts(): void;
  /** Shows the button that goes on, or hides it. The terms go in both cases. */
  showUpdate(isShown?: boolean): void;
  /** Lets the player agree to the terms. */
  askForAgreement(): void;
  /** Nothing goes on but by starting the game anew. */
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

/** Milliseconds that the partner may take to say who plays. Then the player can ask again. */
const PATIENCE = 20 * SECOND;

/** What the game does before the hall, step by step. Each gives the next one, or nothing to wait for the player. */
export class StartUp {
  /** The player has agreed to the terms: here, or in the app. */
  isAgreed = !host().isShowUserPrivacyProtocol;
  private step: LoadStep = 'LoadScriptSubPackage';
  private isRunning = false;
  /** Whom the partner's app has named, and the game lets in. */
  private account: string | undefined;

  constructor(private readonly screen: StartScreen) {}

  /** Goes on where it stands, which is where something failed, or from another step. */
  async run(from = this.step): Promise<void> {
    if (this.isRunning) {
      Log.Warn('loadLayer init reentry !! State =', this.step);
      return;
    }
    this.isRunning = true;
    // Once the first screen has begun anew, another one of these is at work.
    for (let next: LoadStep | undefined = from; next && this.screen.isValid; next = await this.take(next))
      this.step = next;
    this.isRunning = false;
  }

  /** The player wants to go on. */
  start(): Promise<void> {
    if (this.isRunning) tell('正在加载中，请稍后');
    return this.run();
  }

  /** The player set the tick, or took it away. Before the start has come so far, it is only remembered. */
  async agree(isAgreed: boolean): Promise<void> {
    this.isAgreed = isAgreed;
    if (this.step === 'TickUserPrivacy') await this.run();
  }

  /** The partner's app knows who plays, or that nobody does. */
  async partnerAnswered(isLoggedIn: boolean): Promise<void> {
    const hasChanged = this.account !== undefined && this.account !== NativeBridge.loginInfo?.userId;
    // What is on its way is for somebody else: the next run asks the partner anew.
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

  /** The step can be tried again. */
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
      // The first server may be well all the same.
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
        // The partner is asked who plays, whatever it has said before, and answers later.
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
      // A session from before may be another account's.
      const isIn = await relogin();
      Log.Info('服务器登录结束', isIn);
      if (isIn) return hasPlayerChanged() ? undefined : 'LoginSuccess';
      // The partner is asked again who plays, but not by itself: it would name the one whom we have just refused.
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
