import { SendChatMsg } from '#messages/chat';
import { LoginSuccessAck } from '#messages/gateway';
import { NetDataMgrBase, socketUrl } from './net-data-mgr-base';

/** The smallest manager, for tests: it talks with all players on the guild's route. `talk` is its server side. */
export class Talker extends NetDataMgrBase {
  readonly heard: string[] = [];
  greetings = 0;
  hasLeft = false;
  protected override _defaultWs: string | undefined = socketUrl('/ws_planet');

  say(content: string): void {
    void this._net?.sendMsg(new SendChatMsg({ content }));
  }

  protected override registerNetMsg(): void {
    this._net!.setStatusChangeCB(this.onNetStatusChange);
    this._net!.onMsg(this, () => this.greetings++, LoginSuccessAck);
    this._net!.onMsg(this, ({ content }) => this.heard.push(content), SendChatMsg);
  }

  protected override cancelReconnect(): void {
    this.hasLeft = true;
    this.closeNet();
  }
}
