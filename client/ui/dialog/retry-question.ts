import { ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { PopManagerNew } from './pop-manager-new';
import { type Asker, SharedQuestion } from './shared-question';

/** Asks the player whether to go on waiting for dialogs that don't load. */
export class RetryQuestion extends SharedQuestion {
  private isRestartOffered = false;

  constructor(manager: PopManagerNew) {
    super(manager, ResConfig.confirmTipPop);
  }

  ask(name: string, dialog: Asker): void {
    this.join(dialog);
    if (this.isRestartOffered) return;
    this.manager.open(ResConfig.confirmTipPop, {
      showPopData: {
        content: `加载${name}超时,是否重试?`,
        ok_str: '重试',
        hideClose: true,
        ok_action: () => this.answer('retry'),
      },
    });
  }

  /** To try again is no use. */
  offerRestart(): void {
    if (this.isRestartOffered) return;
    this.isRestartOffered = true;
    this.manager.open(ResConfig.confirmTipPop, {
      showPopData: {
        content: '游戏文件加载失败，需要重启游戏',
        ok_str: '重启游戏',
        hideClose: true,
        ok_action: () => machine().restart(),
      },
    });
  }

  override answer(how: keyof Asker): void {
    this.isRestartOffered = false;
    super.answer(how);
  }
}
