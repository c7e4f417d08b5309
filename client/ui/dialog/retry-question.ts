import { type Dialogs, ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { PopManagerNew } from './pop-manager-new';
import { type Asker, SharedQuestion } from './shared-question';

/** The question when it is no use to try again. */
const restart: Dialogs['confirmTipPop'] = {
  content: '游戏文件加载失败，需要重启游戏',
  ok_str: '重启游戏',
  hideClose: true,
  ok_action: () => machine().restart(),
};

/** Asks the player whether to go on waiting for dialogs that don't load. */
export class RetryQuestion extends SharedQuestion<Dialogs['confirmTipPop']> {
  constructor(manager: PopManagerNew) {
    super(manager, ResConfig.confirmTipPop);
  }

  askFor(name: string, dialog: Asker): void {
    if (this.data === restart) this.join(dialog);
    else this.ask(dialog, { content: `加载${name}超时,是否重试?`, ok_str: '重试', hideClose: true });
  }

  offerRestart(): void {
    if (this.data !== restart) this.show(restart);
  }
}
