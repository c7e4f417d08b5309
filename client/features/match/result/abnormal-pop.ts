import { getUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import type { Label, Node } from '#engine';
import { copyToClipboard } from '#host/sdk';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';

export interface AbnormalData {
  /** 1: the server refused the result, and `errCode` says why. 2: the server can't be reached. Others have no text. */
  type: number;
  errCode?: number;
  backCallback?: () => void;
  /** Called when the player wants to send the result again. */
  againCallback?: () => void;
}

/** The dialog's texts and height, by its type. */
const cases: Record<number, { title: string; desc: string; height: number }> = {
  1: { title: '出错了', desc: '设备操作异常，无法通关', height: 720 },
  2: { title: '网络异常', desc: '信号差，通关数据无法提交', height: 670 },
};

/** Tells that the result of a won game hasn't reached the server, or was refused there. */
export class AbnormalPop extends UiDialogCloseable<AbnormalData> {
  titleLabel!: Label;
  descLabel!: Label;
  codeLabel!: Label;
  /** The player's id, below a line. */
  identity!: Node;
  userIDLabel!: Label;
  /** Says that the game doesn't count, and whom to ask. */
  contact!: Node;
  /** Stands on the line while the result can still be sent. */
  mibo!: ScatteredSpineSetter;
  copyBtn!: Button;
  backBtn!: Button;
  againBtn!: Button;

  private data!: AbnormalData;

  protected override onLoad(): void {
    this.backBtn.button.onClick(() => {
      this.data.backCallback?.();
      this.close();
    }, SECOND);
    this.againBtn.button.onClick(() => {
      this.data.againCallback?.();
      this.close();
    }, SECOND);
    this.copyBtn.button.onClick(() => copyToClipboard(getUserData().userID), SECOND);
  }

  override init(data: AbnormalData): void {
    this.data = data;
    const isError = data.type === 1;
    const { title, desc, height } = cases[data.type] ?? { title: '', desc: '', height: 670 };
    this.titleLabel.text = I18n.instance.word(title);
    this.descLabel.text = I18n.instance.word(desc);
    this.codeLabel.text = isError ? I18n.instance.trans('错误代码：( {0} )', data.errCode) : '';
    this.userIDLabel.text = `ID:${getUserData().userID}`;
    this.popNode!.height = height;
    this.contact.active = isError;
    this.identity.y = isError ? 84 : -26;
    this.mibo.node.active = !isError;
    if (!isError) this.mibo.wear('own', 'Mahjong/1Lose2');
    this.backBtn.node.active = isError;
    this.againBtn.node.active = data.type === 2;
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    abnormalPop: AbnormalData;
  }
}
