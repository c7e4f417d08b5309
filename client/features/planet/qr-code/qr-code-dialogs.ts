/*
 * Three dialogs handle the QR code of a group: one shows its state and starts an upload, one asks
 * for confirmation, one leads a member to the code. The upload runs in the first dialog although
 * the second triggers it, because the routine travels there as `confirmCallback`. The shared base
 * wires the confirm button and the closing on `ExitPlanetUIEvent`, so an override of `onLoad` has
 * to call `super.onLoad()`.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { noReenter } from '#core/calls';
import { tell } from '#core/events/tell';
import { type Dialogs, type NoData, ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import type { Label } from '#engine';
import { C2PS_QRCodeInfo, C2PS_QRCodeToken, PS2C_QRCodeInfo_Ack } from '#messages/planet';
import { ask } from '#net/ask';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ExitPlanetUIEvent } from '../planet.api';
import { GroupQrcodeUtils } from './group-qrcode-utils';

declare module '#core/res-config' {
  interface Dialogs {
    groupQrcodeUploadConfirmPop: { confirmCallback: () => void; restCount: number };
  }
}

/** What the three dialogs share: a line of words, and a button to go on. */
abstract class QrcodeDialog<Data extends object> extends UiDialogCloseable<Data> {
  descLabel!: Label;
  confirmBtn!: UiButton;

  protected abstract confirm(): unknown;

  protected override onLoad(): void {
    this.confirmBtn.onClick(async () => this.confirm(), 0, { single: true });
    ExitPlanetUIEvent.on(this.close, this);
  }
}

/** The chief sees how the group's code stands, and uploads a new one. */
export class DialogGroupQrcodePop extends QrcodeDialog<NoData> {
  expiryLabel!: Label;
  revealBtn!: UiButton;

  private info: PS2C_QRCodeInfo_Ack | undefined;

  override init(): void {
    // A blank answer is drawn first, so that the labels don't wait for the server. It isn't stored
    // in `info`, so `confirm` does nothing until the real answer is there.
    this.showInfo(new PS2C_QRCodeInfo_Ack());
    void this.load();
  }

  protected override onLoad(): void {
    super.onLoad();
    this.revealBtn.onClick(() => {
      openDialog(ResConfig.groupQrcodeRevealPop);
      this.close();
    });
  }

  protected confirm(): void {
    // `upload` needs no binding here, because it is an arrow function held in a field.
    const data = { confirmCallback: this.upload, restCount: 1 };
    if (this.info?.todayCanUpload) openDialog(ResConfig.groupQrcodeUploadConfirmPop, data);
    else if (this.info) tell('今日上传次数已用完');
  }

  private async load(): Promise<void> {
    const { ack } = await this.wait(ask('planet', new C2PS_QRCodeInfo(), PS2C_QRCodeInfo_Ack));
    this.info = ack;
    if (ack) this.showInfo(ack);
    else {
      tell('获取二维码信息失败');
      this.close();
    }
  }

  private showInfo({ uploadTime, expireTime }: PS2C_QRCodeInfo_Ack): void {
    // Times are in seconds, and an `expireTime` of 0 means no expiry. With both times at 0, the
    // expiry label and the reveal button are both hidden.
    const isExpired = expireTime > 0 && DateManager.instance.serverSeconds >= expireTime;
    const days = Math.ceil((expireTime - uploadTime) / SECONDS_A_DAY);
    this.expiryLabel.text = `距离上次上传二维码已过${days}天，需要重新上传`;
    this.expiryLabel.node.active = isExpired;
    this.revealBtn.node.active = !isExpired && uploadTime > 0;
    this.descLabel.text = uploadTime > 0 ? `${momentText(uploadTime)}上传` : '上传微信群二维码球员可扫码入群';
  }

  /**
   * Without a token or an image the routine ends quietly. After a successful upload `load` runs
   * again, which renews `todayCanUpload` along with the labels.
   */
  private readonly upload = noReenter(async () => {
    reportTACommon('two_code', { action: 2 });
    const token = await this.wait(GroupQrcodeUtils.reqQrcodeToken(C2PS_QRCodeToken.Type.Write));
    const image = token && (await this.wait(GroupQrcodeUtils.chooseImg()));
    if (image && (await this.wait(GroupQrcodeUtils.reqUploadQrcode(token, image)))) await this.load();
  });
}

/**
 * Formats a time in the device's time zone. `Date` takes milliseconds and counts months from 0.
 * Nothing is padded: five past nine and seven seconds on 5 March 2024 gives "2024 3 5 9:5:7".
 */
function momentText(seconds: number): string {
  const date = new Date(seconds * 1000);
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join(' ');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].join(':')}`;
}

/** Asks before the day's upload is spent. */
export class DialogGroupQrcodeUploadConfirmPop extends QrcodeDialog<Dialogs['groupQrcodeUploadConfirmPop']> {
  private confirmCallback: (() => void) | undefined;

  override init({ confirmCallback, restCount }: Dialogs['groupQrcodeUploadConfirmPop']): void {
    this.confirmCallback = confirmCallback;
    this.descLabel.text = `今日剩余上传次数：${restCount}次`;
  }

  protected confirm(): void {
    this.confirmCallback?.();
    this.close();
  }
}

/** Tells a member what to type in the chat with the game's customer service, and leads there. */
export class DialogGroupQrcodeRevealPop extends QrcodeDialog<NoData> {
  override init(): void {
    this.descLabel.text = `加入${PlanetDataMgr.instance.planetId}星球`;
  }

  /**
   * Without a token the dialog stays open for another try. With one it closes before the code is
   * revealed, so the message about a failure appears after it has gone.
   */
  protected async confirm(): Promise<void> {
    reportTACommon('two_code', { action: 3 });
    const token = await this.wait(GroupQrcodeUtils.reqQrcodeToken(C2PS_QRCodeToken.Type.Read));
    if (!token) return;
    this.close();
    if (!(await GroupQrcodeUtils.revealQrcodeInGroup(token))) tell('获取群二维码失败');
  }
}
