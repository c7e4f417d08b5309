import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { C2SS_SubmitRedeemCode, SS2C_SubmitRedeemCodeAck } from '#messages/hall';
import { ask } from '#net/ask';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';

const { AckCode } = SS2C_SubmitRedeemCodeAck;
const FAILED = '兑换失败';

const errTipMap: Record<number, string> = {
  [AckCode.Fail]: FAILED,
  [AckCode.Success]: '兑换成功',
  [AckCode.RedeemCodeNotInService]: '兑换码停止服务',
  [AckCode.CodeInvalid]: '兑换码无效',
  [AckCode.CodeUsed]: '兑换码已使用',
  [AckCode.CodeExpired]: '兑换码已过期',
  [AckCode.CodeNotStart]: '兑换码未开始',
  [AckCode.OrleansError]: '奖励系统停止服务',
  [AckCode.WaitAMoment]: '兑换太快了，请稍后再试',
  [AckCode.ChannelError]: '兑换码渠道有误',
  [AckCode.GameError]: '不是Tufflo的兑换码',
  [AckCode.UserUseLimit]: '玩家已达到兑换次数上限',
};

/** Takes a code that the player types, and hands out what it is worth. */
export class DialogExchange extends UiDialogCloseable {
  inputCtrl!: EditBoxCtrl;
  exchangeBtn!: UiButton;

  protected override onLoad(): void {
    super.onLoad();
    this.exchangeBtn.onClick(() => {
      const code = this.inputCtrl.myString.trim();
      if (code) void this.reqSend(code);
      else tell('请先输入兑换码');
    }, 2000);
  }

  /** The rewards come also when the dialog was closed meanwhile. */
  async reqSend(code: string): Promise<void> {
    const way = 'POST /mibo/v1/game/redeem_code/submit';
    const coming = ask(way, new C2SS_SubmitRedeemCode({ code }), SS2C_SubmitRedeemCodeAck);
    const { ack, failure } = await claim(coming, ({ items }) => items);
    const reply = ack ?? failure.ack;
    if (reply) Log.Info('兑换结果', reply);
    else Log.Warn(FAILED, failure);
    tell(reply ? (errTipMap[reply.code] ?? `${FAILED}${reply.code}`) : FAILED);
    if (!ack) return;
    void ItemDataManager.instance.showBooked(ack.items);
    if (this.isValid) this.close();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    exchangePop: NoData;
  }
}
