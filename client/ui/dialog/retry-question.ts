import { OnDialogCloseEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { PopManagerNew } from './pop-manager-new';

/** A dialog that the player waits for. */
interface Late {
  retry(): void;
  giveUp(): void;
}

/**
 * Asks the player whether to go on waiting for dialogs that don't load. There is one confirmation at a time, so its
 * answer counts for all of them. When it goes without an answer, they go too: they would take every touch for ever.
 */
export class RetryQuestion {
  private readonly late = new Set<Late>();
  private isRestartOffered = false;

  constructor(private readonly manager: PopManagerNew) {
    OnDialogCloseEvent.on(({ path }) => {
      if (path === ResConfig.confirmTipPop.path) this.answer('giveUp');
    });
  }

  ask(name: string, dialog: Late): void {
    this.late.add(dialog);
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

  /** The dialog came after all, or is gone. */
  forget(dialog: Late): void {
    if (this.late.delete(dialog) && this.late.size === 0) this.manager.close(ResConfig.confirmTipPop);
  }

  private answer(how: keyof Late): void {
    this.isRestartOffered = false;
    const answered = [...this.late];
    this.late.clear();
    for (const dialog of answered) dialog[how]();
  }
}
