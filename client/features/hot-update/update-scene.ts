import { loadRemoteJson } from '#core/assets/load-utils';
import { ensureApiSuccess } from '#core/calls';
import { randomString } from '#core/random';
import { ResConfig } from '#core/res-config';
import { deviceStorage } from '#core/save/device-storage';
import { checkLocalCacheValid, removeUserData } from '#core/save/save';
import { APP_VERSION, setAppVersion } from '#core/save/versions';
import { SceneName } from '#core/scene-name';
import type { BaseConfig } from '#core/switches/base-config';
import { ServerStatus } from '#core/switches/server-status';
import { I18n } from '#core/text/i18n';
import { Component, events, type Node, scenes } from '#engine';
import { NativeBridge } from '#host/native/native-bridge';
import { NativeFun } from '#host/native/native-def';
import { NativeEvent } from '#host/native/native-event';
import { dataOf, get, init } from '#net/server';
import { compareVersions } from '#rules/versions';
import { PopManagerNew } from '#ui/dialog';
import { HotupdatePanel } from './hotupdate-panel';

const DEVICE = '__appDevice__';
/** Seconds that the partner has to get ready. After that the app counts as an old one. */
const PATIENCE = 20;

/** Older apps don't tell their channel. */
const knowsChannel = (appVersion: string | null | undefined): boolean =>
  compareVersions(appVersion || '1.0', '1.9') >= 0;

/** The id by which our server knows this phone. */
export function getDevice(): string {
  const known = deviceStorage.get(DEVICE);
  if (known) return known;
  const made = randomString(10);
  deviceStorage.set(DEVICE, made);
  return made;
}

/** The first screen of our own app. Players whose app or files are too old don't get past it. */
export class UpdateScene extends Component {
  hotupdatePanel!: HotupdatePanel;
  /** The bar with its text. */
  progress!: Node;
  /** The parent of dialogs. */
  dialogs!: Node;

  protected override onLoad(): void {
    this.progress.active = false;
    // Reads the device's own settings. A wipe or a logout writes the save, and would lose them otherwise.
    checkLocalCacheValid();
    PopManagerNew.instance.setParent(this.dialogs);
    NativeBridge.callNative(NativeFun.initDasmirSdk, { lan: I18n.instance.langCode });
    void this.checkApp();
  }

  private async checkApp(): Promise<void> {
    // Loaded ahead, because an update that fails may remove the files of its own dialog.
    const dialog = PopManagerNew.instance.instantiationPreload(ResConfig.confirmTipPop);
    await this.wait(Promise.all([dialog, ensureApiSuccess(() => I18n.instance.init(), -1)]));
    if ((await this.wait(init(0))) !== 0) return this.showUpdateErrDialog('网络连接失败');
    events.once(HotupdatePanel.CheckEnd, (hasNew) => void this.onHotupdateCheckEnd(hasNew), this);
    events.on(HotupdatePanel.Updating, () => this.onUpdating(), this);

    const version = deviceStorage.get('__appVersion__') || '1.0';
    const question = { url: '/app/v1/status', params: { app_ver: version, device: getDevice() } };
    const status = await this.wait(dataOf(get<{ update?: boolean; desc?: string }>(question)));
    if (status?.update === true) this.showUpdateErrDialog(status.desc ?? '');
    else if (!knowsChannel(version)) void this.hotupdatePanel.init();
    else {
      const isReady = new Promise<void>((come) => events.once(NativeEvent.SdkInitEnd, come, this));
      if (!NativeBridge.sdkInitEnd) await this.wait(isReady, PATIENCE);
      void this.onSdkInitEnd();
    }
  }

  /** Checks for an update, unless the app comes from a shop that only allows its own. */
  private async onSdkInitEnd(): Promise<void> {
    const { appVersion, channelType = '' } = NativeBridge;
    const config = knowsChannel(appVersion) && (await this.wait(loadRemoteJson<BaseConfig>('datas/baseconfig.json')));
    const disabled = config && Array.isArray(config.disableHot) ? config.disableHot : [];
    if (disabled.includes(channelType)) events.emit(HotupdatePanel.CheckEnd);
    else await this.hotupdatePanel.init();
  }

  private onUpdating(): void {
    this.progress.active = true;
  }

  private async onHotupdateCheckEnd(hasNew = false): Promise<void> {
    if (hasNew) {
      removeUserData();
      setAppVersion(APP_VERSION);
    }
    await this.wait(ensureApiSuccess(() => scenes.preload(SceneName.main), -1));
    await scenes.load(SceneName.main);
  }

  private showUpdateErrDialog(content: string): void {
    ServerStatus.instance.showClosed(content);
  }
}
