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
    const ok_action = () => this.answer('retry');
    this.show(() => this.put(`加载${name}超时,是否重试?`, '重试', ok_action));
  }

  /** To try again is no use. */
  offerRestart(): void {
    if (this.isRestartOffered) return;
    this.isRestartOffered = true;
    this.show(() => this.put('游戏文件加载失败，需要重启游戏', '重启游戏', () => machine().restart()));
  }

  override answer(how: keyof Asker): void {
    this.isRestartOffered = false;
    super.answer(how);
  }

  private put(content: string, ok_str: string, ok_action: () => void): void {
    this.manager.open(ResConfig.confirmTipPop, { showPopData: { content, ok_str, hideClose: true, ok_action } });
  }
}
