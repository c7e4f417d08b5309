import { tell } from '#core/events/tell';
import { Component, type Node, type NodeFields } from '#engine';
import { SendChatMsgAck } from '#messages/chat';
import { SECOND } from '#schema/times';
import { chatInput, EMPTY_TEXT, FADED } from '#ui/chat/chat-input';
import { CHAT_OFFLINE } from '#ui/connection/chat-connection';
import type { UiButton } from '#ui/dialog';
import { canType, type EditBoxCtrl } from '#ui/edit-box-ctrl';

type Send = (text: string) => Promise<number | undefined>;

/** The input of a chat with its send button. A text that is refused or gets no answer comes back into it. */
export class Composer extends Component {
  editBox!: EditBoxCtrl;
  sendBtn!: UiButton;

  /** `send` returns the code of the server's answer, if one came. The page around this tells the player of refusals. */
  onSend(send: Send): void {
    this.sendBtn.onClick(() => void this.onTouchSendBtn(send), SECOND);
  }

  protected override onLoad(): void {
    this.editBox.inputTxt.events.on('change', this.onEditBoxContentChanged, this);
    this.editBox.bindCompleteCb(() => this.onEditBoxContentChanged());
    this.onEditBoxContentChanged();
  }

  private async onTouchSendBtn(send: Send): Promise<void> {
    const text = this.editBox.myString;
    this.write('');
    if (text.trim() === '') {
      tell(EMPTY_TEXT);
      return;
    }
    const code = await this.wait(send(text));
    if (code === SendChatMsgAck.AckCode.Success) return;
    if (code === undefined) tell(CHAT_OFFLINE);
    this.write(text + this.editBox.myString);
  }

  private write(text: string): void {
    this.editBox.myString = text;
    this.onEditBoxContentChanged();
  }

  private onEditBoxContentChanged(): void {
    const hasText = this.editBox.myString !== '';
    this.sendBtn.node.opacity = hasText ? 255 : FADED;
    this.sendBtn.setState(hasText);
  }
}

export function composer(parent: Node, maxLength: number, fields: NodeFields): Composer {
  const { node, field, send } = chatInput(parent, { active: canType(), ...fields });
  field.inputTxt.maxLength = maxLength;
  return node.add(Composer, { editBox: field, sendBtn: send.button });
}
