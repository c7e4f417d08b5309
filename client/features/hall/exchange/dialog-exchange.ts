/*
 * Sends the typed code to the server, books what the answer gives and shows it. `ask` turns each
 * outcome into one of the toasts, and `claim` does the booking. The dialog closes only after a
 * success, so a player can correct a code and try again.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { C2SS_SubmitRedeemCode, SS2C_SubmitRedeemCodeAck } from '#messages/hall';
import { ask } from '#net/ask';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';

const FAILED = '兑换失败';

/**
 * The keys are the names of the server's answers, besides `refused` and `else` for what has no
 * words of its own. `{code}` stands for the number of the answer, as in 兑换失败99.
 */
const toasts = {
  Fail: FAILED,
  Success: '兑换成功',
  RedeemCodeNotInService: '兑换码停止服务',
  CodeInvalid: '兑换码无效',
  CodeUsed: '兑换码已使用',
  CodeExpired: '兑换码已过期',
  CodeNotStart: '兑换码未开始',
  OrleansError: '奖励系统停止服务',
  WaitAMoment: '兑换太快了，请稍后再试',
  ChannelError: '兑换码渠道有误',
  GameError: '不是Tufflo的兑换码',
  UserUseLimit: '玩家已达到兑换次数上限',
  refused: `${FAILED}{code}`,
  else: FAILED,
};

/** Takes a code that the player types, and hands out what it is worth. */
export class DialogExchange extends UiDialogCloseable {
  inputCtrl!: EditBoxCtrl;
  exchangeBtn!: UiButton;

  protected override onLoad(): void {
    this.exchangeBtn.onClick(() => {
      const code = this.inputCtrl.myString.trim();
      if (code) void this.reqSend(code);
      else tell('请先输入兑换码');
    }, 2 * SECOND);
  }

  /** Players get the rewards even if they have closed the dialog meanwhile. */
  async reqSend(code: string): Promise<void> {
    const way = 'POST /mibo/v1/game/redeem_code/submit';
    // `single` keeps a second tap on a slow line from sending the code again, which would tell the
    // player that it is used.
    const coming = ask(way, new C2SS_SubmitRedeemCode({ code }), SS2C_SubmitRedeemCodeAck, { single: true, toasts });
    const { CodeUsed } = SS2C_SubmitRedeemCodeAck.AckCode;
    // A used code may have been paid in an answer that was lost, or on another device. Naming it
    // here lets those gifts be counted too.
    const { ack, failure } = await claim(coming, ({ items }) => items, [CodeUsed]);
    const reply = ack ?? failure.ack;
    if (reply) Log.Info('兑换结果', reply);
    else Log.Warn(FAILED, failure);
    if (!ack) return;
    void ItemDataManager.instance.showBooked(ack.items);
    // The player may have closed the dialog while the answer was on its way.
    if (this.isValid) this.close();
  }
}
