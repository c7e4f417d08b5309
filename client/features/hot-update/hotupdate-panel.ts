import { noReenter } from '#core/calls';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { deviceStorage } from '#core/save/device-storage';
import { appFiles } from '#core/save/versions';
import { ServerStatus } from '#core/switches/server-status';
import { I18n } from '#core/text/i18n';
import { Component, events, type Label, machine, type ProgressBar, scenes } from '#engine';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { UpdateFolder } from './update-folder';
import { type UpdateEvent, UpdateManager } from './update-manager';

/** The number that players read after "更新失败". */
export enum HotUpdateErrorCode {
  NoCfg = 1,
  DownCfgErr = 2,
  UpdateErr = 3,
}

const errors: Partial<Record<UpdateEvent['code'], HotUpdateErrorCode>> = {
  NoLocalManifest: HotUpdateErrorCode.NoCfg,
  NoRemoteManifest: HotUpdateErrorCode.DownCfgErr,
  FileError: HotUpdateErrorCode.UpdateErr,
};

const RETRIES = 3;

/** Below 0 when `b` is the newer version. It is also newer if it only has more parts, even if these are 0. */
export function versionCompareHandle(a: string, b: string): number {
  const [ours, theirs] = [a, b].map((version) => version.split('.').map(Number)) as [number[], number[]];
  const difference = ours.map((part, index) => part - (theirs[index] ?? 0)).find(Boolean);
  return difference ?? (theirs.length > ours.length ? -1 : 0);
}

/** Updates the game's files without asking, and shows the progress. */
export class HotupdatePanel extends Component {
  /** Emitted when the start can go on. */
  static readonly CheckEnd = 'CheckEnd';
  /** Emitted when the download begins. */
  static readonly Updating = 'Updating';

  bytePro!: ProgressBar;
  txtPro!: Label;

  private manager: UpdateManager | undefined;
  private failCount = 0;
  private hasNew = false;
  /** Resolves when the downloads of a failed update are removed. */
  private clearing: Promise<void> | undefined;

  async init(): Promise<void> {
    const { shell } = machine();
    if (!shell || this.manager) return;
    this.manager = new UpdateManager(new UpdateFolder(shell), versionCompareHandle);
    this.show(0);
    await this.wait(this.manager.loadLocalManifest());
    this.checkUpdate(this.manager);
  }

  protected override onDestroy(): void {
    this.manager?.stop();
  }

  private checkUpdate(manager: UpdateManager): void {
    if (manager.localManifest) appFiles.resVersion = manager.localManifest.version;
    manager.listener = (event) => this.checkCb(event);
    void manager.checkUpdate();
  }

  private checkCb({ code }: UpdateEvent): void {
    const error = errors[code];
    if (error) this.showUpdateErrDialog(error);
    else if (code === 'UpToDate') this.goOn();
    else if (code === 'NewVersion') this.showUpdateDialog();
  }

  /** Starts the update. There is nothing to choose, so players only see the bar. */
  private showUpdateDialog(): void {
    this.hasNew = true;
    this.scheduleOnce(() => void this.hotUpdate(), 0.1);
  }

  private readonly hotUpdate = noReenter(async () => {
    const { manager } = this;
    if (!manager) return;
    this.failCount = 0;
    this.show(0);
    events.emit(HotupdatePanel.Updating);
    await this.clearing;
    manager.listener = (event) => this.updateCb(event);
    await manager.update();
  });

  private updateCb(event: UpdateEvent): void {
    const error = errors[event.code];
    if (error) this.showUpdateErrDialog(error);
    else if (event.code === 'Progress') this.show(event.fraction);
    else if (event.code === 'UpToDate') this.goOn();
    else if (event.code === 'Failed') this.scheduleOnce(() => this.retry(), this.failCount + 1);
    else if (event.code === 'Finished') {
      this.setSearchPaths();
      // The player may still see a failure that a second try has repaired.
      PopManagerNew.instance.closeAll();
      this.scheduleOnce(() => machine().restart(), 1);
    }
  }

  private retry(): void {
    if (this.failCount++ < RETRIES) void this.manager!.downloadFailedAssets();
    else {
      this.showExitDialog(I18n.instance.trans('hotupdate_tip2'));
      this.clearing = this.manager!.removeDownloads();
    }
  }

  private goOn(): void {
    this.setSearchPaths();
    events.emit(HotupdatePanel.CheckEnd, this.hasNew);
    this.hasNew = false;
  }

  /** Tells the app to look for downloaded files first, and then for those that it came with. */
  private setSearchPaths(): void {
    const shell = machine().shell!;
    const paths = [...new Set([...this.manager!.searchPaths, ...shell.getSearchPaths()])];
    shell.setSearchPaths(paths);
    try {
      deviceStorage.set('HotUpdateSearchPaths', JSON.stringify(paths));
    } catch (error) {
      Log.Error('搜索路径保存失败', error);
    }
  }

  private show(fraction: number): void {
    this.bytePro.progress = fraction;
    this.txtPro.text = I18n.instance.trans('资源加载中({0}%)', Math.floor(fraction * 100));
  }

  private showUpdateErrDialog(code: HotUpdateErrorCode): void {
    ServerStatus.instance.showClosed(`${I18n.instance.trans('hotupdate_tip2')}:${code}`);
  }

  private showExitDialog(content: string): void {
    // An older dialog about a single file would cover the next try.
    PopManagerNew.instance.close(ResConfig.confirmTipPop);
    openDialog(ResConfig.confirmTipPop, {
      content,
      ok_str: I18n.instance.trans('common_confirm'),
      ok_action: () => void this.hotUpdate(),
      cancel_action: () => scenes.end(),
    });
  }
}

declare module '#engine/events' {
  interface GlobalEvents {
    /** `hasNew` is true when a new version was found, but then there was nothing to download. */
    [HotupdatePanel.CheckEnd]: [hasNew?: boolean];
    [HotupdatePanel.Updating]: [];
  }
}
