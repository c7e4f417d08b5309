import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import { format } from '#core/time/dates';
import { type Label, Picture, type Sprite } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';

type Data = Dialogs['dialogQrCodePay'];

/** On a Mac players pay by scanning this code with their phone. The order goes on when the dialog is closed. */
export class DialogQrCodePay extends UiDialogCloseable<Data> {
  code!: Sprite;
  expiry!: Label;

  private data?: Data;
  private picture: Picture | null = null;

  override init(data: Data): void {
    this.letGo();
    this.data = data;
    void this.showCode(data);
    const until = data.expireTime
      ? `${format('yyyy年mm月dd日 hh:mm:ss', new Date(data.expireTime * 1000))}前支付有效，`
      : '';
    this.expiry.text = `${until}超时自动过期`;
  }

  protected override onDestroy(): void {
    this.letGo();
  }

  private async showCode(data: Data): Promise<void> {
    const picture = await Picture.decode(data.qrCodeImage ?? '').catch(() => null);
    picture?.addRef();
    if (this.data !== data) picture?.decRef();
    else if (!picture) tell('付款码加载失败，请稍后重试');
    else {
      this.picture = picture;
      this.code.picture = picture;
    }
  }

  /** Lets the shown order go on, and releases its code. */
  private letGo(): void {
    this.data?.resolve?.(true);
    this.data = undefined;
    this.code.picture = null;
    this.picture?.decRef();
    this.picture = null;
  }
}
