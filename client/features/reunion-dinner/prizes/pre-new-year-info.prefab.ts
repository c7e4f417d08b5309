/*
 * Builds the delivery form, fills it from the player's record and sends it to the server.
 * `FIELDS`, `editBox` and the arguments of the manager's methods share one order, name, phone,
 * address, and must change together.
 */
import { tell } from '#core/events/tell';
import { type EditBox, prefab } from '#engine';
import { DELIVERY } from '#schema/dinner';
import type { UiButton } from '#ui/dialog';
import { button, dialog, input, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DinnerLeaf } from '../dinner-dialog';
import { PreNewYearDataManager } from '../pre-new-year-data-manager';
import type { AddressData } from './prize-detail-data';

const manager = PreNewYearDataManager.instance;

const FIELDS = [
  ['name', '收件人', '请输入姓名'],
  ['phone', '联系电话', '请输入11位手机号'],
  ['address', '收件地址', '省、市、区和详细地址'],
] as const;

/** Asks where goods are to be sent. The server checks the answer. */
class DialogPreNewYearInfo extends DinnerLeaf<AddressData> {
  okBtn!: UiButton;
  editBox!: [name: EditBox, phone: EditBox, address: EditBox];

  override async init({ closeCb }: AddressData = {}): Promise<void> {
    this.closeCallBack = closeCb;
    this.okBtn.onClick(() => this.submit(), 0, { single: true });
    // A failed read counts as no record, so the form stays empty but can still be used.
    const info = await this.wait(manager.getUserInfoData().catch(() => undefined));
    const kept = [info?.name, info?.phoneNumber, info?.address];
    // Fills only empty boxes, so words typed while the record was loading stay.
    for (const [at, box] of this.editBox.entries()) box.text ||= kept[at] ?? '';
  }

  private async submit(): Promise<void> {
    const delivery = this.editBox.map((box) => box.text) as [string, string, string];
    const isSaved = await manager.reqFillAddress(...delivery);
    // Comes before the `isValid` check, so the record is right even if the form was closed
    // meanwhile. Without a record there is nothing to update.
    if (isSaved && manager.preNewYearPlayerInfo) manager.updatePlayerInfo(...delivery);
    if (!this.isValid) return;
    tell(isSaved ? '填写成功' : '填写失败');
    // After a failure the form stays open with its words.
    if (isSaved) this.close();
  }
}

export default prefab(() => {
  const { node, panel, close, veil } = dialog('preNewYear-info', '填写信息', 640, 720);
  const editBox = FIELDS.map(([name, title, hint], at) => {
    // The boxes stand at 186, 40 and -106, each title 62 above its box.
    const y = 186 - 146 * at;
    text(panel, title, texts.line, { x: -262, y: y + 62, anchorX: 0 });
    return Object.assign(input(panel, hint, { name, y, width: 540 }), { maxLength: DELIVERY[name] });
  }) as DialogPreNewYearInfo['editBox'];
  const okBtn = button(panel, '提交', { y: -250 }).button;
  return node.add(DialogPreNewYearInfo, { popNode: panel, closeBtnArray: [close], veil, editBox, okBtn }).node;
});
