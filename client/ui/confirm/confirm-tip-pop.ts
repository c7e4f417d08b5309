import { ResStruct } from '#core/res-config';
import { type ConfirmTipData, DialogConfirmTip } from './dialog-confirm-tip';

type Data = Omit<ConfirmTipData, 'title_str'>;

/** The plain question in the player's language. Each answer is acted on before the dialog closes. */
export class ConfirmTipPop extends DialogConfirmTip {
  static readonly res = new ResStruct<Data>('prefab/confirm-tip-pop');

  override init(data: Data): void {
    super.init({ ...data, title_str: undefined });
  }

  override onTouchCloseBtn(): void {
    this.closeCallBack?.();
    this.close();
  }
}
