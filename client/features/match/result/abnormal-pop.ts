import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import type { Label, Node } from '#engine';
import { copyToClipboard } from '#host/sdk';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

export interface AbnormalData {
  /** 1: the game can't take the result, and says why. 2: the server can't be reached. */
  type: 1 | 2;
  errCode?: number;
  /** The player wants to send it again. Otherwise the dialog just closes. */
  againCallback?: () => void;
}

/** What it says and how high it is, by its type. */
const cases = {
  1: { title: '出错了', desc: '设备操作异常，无法通关', height: 720 },
  2: { title: '网络异常', desc: '信号差，通关数据无法提交', height: 670 },
};

/** A won game hasn't reached the server. */
export class AbnormalPop extends UiDialogCloseable<AbnormalData> {
  titleLabel!: Label;
  descLabel!: Label;
  codeLabel!: Label;
  userIDLabel!: Label;
  /** Whom to ask. */
  contact!: Node;
  copyBtn!: Button;
  backBtn!: Button;
  againBtn!: Button;

  private data!: AbnormalData;

  protected override onLoad(): void {
    super.onLoad();
    this.backBtn.button.onClick(() => this.onTouchCloseBtn(), 1000);
    this.againBtn.button.onClick(() => {
      this.data.againCallback?.();
      this.close();
    }, 1000);
    this.copyBtn.button.onClick(() => {
      copyToClipboard(getUserData().userID);
      tell('已复制到剪贴板');
    }, 1000);
  }

  override init(data: AbnormalData): void {
    this.data = data;
    const isError = data.type === 1;
    const { title, desc, height } = cases[data.type];
    this.titleLabel.text = title;
    this.descLabel.text = desc;
    this.codeLabel.text = isError ? `错误代码：( ${data.errCode} )` : '';
    this.userIDLabel.text = `ID:${getUserData().userID}`;
    this.popNode!.height = height;
    this.contact.active = isError;
    this.backBtn.node.active = isError;
    this.againBtn.node.active = !isError;
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    abnormalPop: AbnormalData;
  }
}
