import { clock, type Node } from '#engine';
import { onScreen, press, spot, textOf } from '#engine/onlooker';
import { stage, touches } from '#engine/testing';
import { UiDialog } from '#ui/dialog';
import { Traces } from './traces';

/** The buttons that lead on, wherever the game waits for the player. */
const WAYS_ON = [
  'pill/line/choose',
  'load-layer/begin',
  '重试',
  '- 点击跳过 -',
  'topic-new-pop/confirm',
  '返回咪波群',
  'loading-tip/retry',
];

/** This dialog has such buttons, but they appear late. So the player doesn't close it. */
const WIN = 'win-pop';

/** This dialog only says that the game tries again. The player loses nothing by it, so it isn't told. */
const WAIT = 'game-loading';

/** Once a second this player taps on a button that leads on, or closes a dialog, and remembers each dialog. */
export class PatientPlayer {
  seen = new Traces();
  /** The test taps itself now. */
  isBusy = false;
  private second = 0;
  private readonly known = new WeakSet<UiDialog>();

  constructor() {
    clock.on('afterDraw', () => {
      const second = Math.floor(clock.time);
      if (second > this.second && !this.isBusy) this.goesOn();
      this.second = second;
    });
  }

  /** Remembers all that is on the screen, with its texts, and what a finger can reach. */
  looksAround(): void {
    for (const node of onScreen()) {
      const isButton = node.hears('touchend') || node.hears('touchstart');
      this.seen.add(node.path, `${isButton && canTap(node) ? '☞ ' : ''}${textOf(node)}`);
    }
  }

  private goesOn(): void {
    const dialog = stage.root.getAllBelow(UiDialog).findLast(({ isRunning }) => isRunning);
    const way = WAYS_ON.map(spot).find(Boolean);
    if (dialog && !this.known.has(dialog)) {
      this.known.add(dialog);
      const name = `dialog ${dialog.node.name}`;
      if (!this.seen.has(name) && dialog.node.name !== WAIT) this.seen.add(name);
    } else if (way && canTap(way)) touches.lift(1, press(way));
    else if (dialog && dialog.node.name !== WIN) dialog.close();
  }
}

/** Whether a finger reaches the node now. */
export function canTap(node: Node | string): boolean {
  try {
    touches.cancel(1, press(node));
    return true;
  } catch {
    return false;
  }
}
