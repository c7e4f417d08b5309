import { MINUTE } from '#schema/times';
import { Log } from '../log';
import { repeatEvery } from '../time/timer-utils';

const INTERVAL = 5 * MINUTE;

/** Keeps players out while the servers are closed. */
export class ServerStatus {
  static readonly instance = new ServerStatus();

  /** Hook: asks what to tell players while the server is closed; nothing when it is open. `net/` fills it. */
  askServer: () => Promise<string | undefined> = async () => undefined;
  /** Hook: shows that text in a dialog whose one button ends the game. `ui/` fills it. */
  showClosed: (content: string) => void = () => {};

  /** Resolves when the player may go on, and never when the server is closed. Without an answer it counts as open. */
  async getServerStatus(): Promise<void> {
    const content = await this.askServer().catch((error) => Log.Warn('服务器状态请求失败，继续游戏', error));
    if (content === undefined) return;
    Log.Warn('服务器已关闭，结束游戏');
    this.showClosed(content);
    await new Promise(() => {});
  }

  /** From now on asks every five minutes. */
  everyTimeGetServerStatus(): void {
    repeatEvery(this, INTERVAL, () => void this.getServerStatus());
  }
}
