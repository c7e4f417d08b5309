import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import type { EditBox } from '#engine';
import { BindPhoneAckInfo, BindPhoneReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { askWorld } from '../../data/asking';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';

export const EventWorldBindingPhone = new TEvent();

const PHONE_NUMBER = /^1[34578]\d{9}$/;

/** Asks for the phone number at which the player can be reached about real prizes. */
export class WorldDynamicBindingPop extends UiDialogCloseable<Dialogs['worldDynamicBindingPop']> {
  editBox!: EditBox;
  submitBtn!: UiButton;

  private net: Net | undefined;

  override init({ net }: Dialogs['worldDynamicBindingPop']): void {
    this.net = net;
    this.submitBtn.onClick(() => this.submit(this.editBox.text), 0, { single: true });
  }

  private async submit(text: string): Promise<void> {
    if (PHONE_NUMBER.test(text)) await this.bind(text);
    else if (text) tell('请填写正确的手机号码');
  }

  /** Sends the phone number. The answer also counts if the player has closed the dialog before. */
  private async bind(phone: string): Promise<void> {
    if (!this.net) return;
    const request = new BindPhoneReqInfo({ phoneNumber: Number(phone) });
    const { failure } = await askWorld(this.net, request, BindPhoneAckInfo, { toasts: {} });
    if (failure) return;
    tell('绑定手机号成功');
    MiboWorldDataManager.instance.hasPhone = phone;
    EventWorldBindingPhone.emit();
    if (this.isValid) this.close();
  }
}
