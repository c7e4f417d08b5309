import { type Dialogs, ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { PopManagerNew } from './pop-manager-new';
import { type Asker, SharedQuestion } from './shared-question';

/** Asks the player whether to go on waiting for dialogs that don't load. */
export class RetryQuestion extends SharedQuestion<Dialogs['confirmTipPop']> {
  private isRestartOffered = false;

  constructor(manager: PopManagerNew) {
    super(manager, ResConfig.confirmTipPop);
  }

  askFor(name: string, dialog: Asker): void {
    if (this.isRestartOffered) this.join(dialog);
    else this.ask(dialog, { content: `加载${name}超时,是否重试?`, ok_str: '重试', hideClose: true });
  }

  /** To try again is no use. */
  offerRestart(): void {
    if (this.isRestartOffered) return;
    this.isRestartOffered = true;
    const ok_action = () => machine().restart();
    this.show({ content: '游戏文件加载失败，需要重启游戏', ok_str: '重启游戏', hideClose: true, ok_action });
  }

  protected override answer(how: keyof Asker): void {
    this.isRestartOffered = false;
    super.answer(how);
  }
}
