import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import type { NetCloseCode, NetStatus } from '#net/socket/net-consts';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { type Asker, SharedQuestion } from '#ui/dialog/shared-question';
import { hideLoading, showLoading, waiting } from '#ui/loading/progress-hub';

/** What players see of connections in trouble. A lost network hits several at once, and they share these dialogs. */
export class ConnectionDialogs {
  static readonly instance = new ConnectionDialogs();

  private readonly manager = PopManagerNew.instance;
  private readonly question = new SharedQuestion(this.manager, ResConfig.confirmTipPop);
  private readonly notice = new SharedQuestion(this.manager, ResConfig.commonSecondaryPop2);

  showLoading(owner: Asker, status: NetStatus): void {
    waiting.add(owner);
    openDialog(ResConfig.gameLoading, { desc: `网络连接中(${status})...` });
  }

  /** The loading dialog stays while another connection is being made, or while players wait for something else. */
  closeLoading(owner: Asker): void {
    waiting.delete(owner);
    if (waiting.size === 0) hideLoading();
    // From now on the dialog doesn't speak of connections.
    else if (waiting.has(showLoading)) showLoading();
  }

  askToReconnect(owner: Asker, code: NetCloseCode): void {
    this.closeLoading(owner);
    const ok_str = I18n.instance.trans('common_confirm');
    this.question.ask(owner, { content: `网络断开(${code})，要重新连接么？`, ok_str });
  }

  /** The dialog's one button closes it. That gives the connection up. */
  tellServerFull(owner: Asker): void {
    this.closeLoading(owner);
    this.notice.ask(owner, {
      title: '提示',
      substanceStr: '服务器繁忙，稍后再试',
      confirmStr: '确定',
      showMascot: true,
      hideCancel: true,
      hideClose: true,
    });
  }

  /** Takes away what is shown for that connection alone. */
  forget(owner: Asker): void {
    if (waiting.has(owner)) this.closeLoading(owner);
    this.question.forget(owner);
    this.notice.forget(owner);
  }
}
