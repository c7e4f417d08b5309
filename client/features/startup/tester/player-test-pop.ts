import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { type EditBox, type Label, type Node, scenes } from '#engine';
import { wxLogin } from '#net/login';
import { type UiButton, UiDialog } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';

/** How far a player's application has come. */
export enum TestMode {
  notPass = 0,
  application = 1,
  pass = 2,
}

interface PlayerTestData {
  type?: TestMode;
  /** Called when the player is admitted. */
  cb?: () => void;
}

const underReview = { toast: '公测资格申请中', mode: TestMode.application };

/** What the login's codes mean. With a `mode`, the server has accepted the name. */
const verdicts: Record<number, { toast?: string; mode?: TestMode }> = {
  0: { mode: TestMode.pass },
  35000: { toast: '测试未开启' },
  35001: { toast: '没有获得公测资格' },
  35002: underReview,
  35003: underReview,
  35004: underReview,
  35005: { toast: '资格申请失败' },
};

/** Lets players in WeChat apply for a test server, once each time that the dialog is opened. */
export class PlayerTestPop extends UiDialog<PlayerTestData> {
  /** The pages, by `TestMode`. */
  pages!: Node[];
  inputRow!: Node;
  input!: EditBox;
  clearBtn!: UiButton;
  /** Takes the place of the input while the application is under review. */
  nameLabel!: Label;
  submitBtn!: Button;
  exitBtn!: UiButton;
  okBtn!: UiButton;

  private cb: (() => void) | undefined;
  private submitLock = false;

  protected override onLoad(): void {
    this.input.events.on('change', () => this.setName(), this);
    this.clearBtn.onClick(() => this.clear());
    this.submitBtn.button.onClick(() => void this.submit());
    this.okBtn.onClick(() => this.close());
    this.exitBtn.onClick(() => {
      this.close();
      if (isPlatform(Platform.wx)) scenes.end();
    });
  }

  override init({ type = TestMode.notPass, cb }: PlayerTestData = {}): void {
    this.cb = cb;
    this.switchMode(type);
  }

  private switchMode(mode: TestMode): void {
    for (const [index, page] of this.pages.entries()) page.active = index === mode;
    this.inputRow.active = mode !== TestMode.pass;
    for (const { node } of [this.input, this.clearBtn, this.submitBtn]) node.active = mode === TestMode.notPass;
    this.nameLabel.node.active = mode === TestMode.application;
    this.nameLabel.text = getItem<string>(STORAGEKEY.BetaWxName) ?? '';
  }

  private setName(): void {
    paintButton(this.submitBtn, this.input.text ? 'coral' : 'white');
  }

  private clear(): void {
    this.input.text = '';
    this.input.blur();
    this.setName();
  }

  private async submit(): Promise<void> {
    if (this.submitLock) return;
    const name = this.input.text.trim();
    if (!name) return tell('请输入微信号');
    this.submitLock = true;
    const reply = await wxLogin(name);
    const { toast, mode } = (reply && verdicts[reply.err_code]) ?? {};
    if (toast) tell(toast);
    if (mode === undefined) return;
    // Later logins need the name, even if the dialog was closed meanwhile.
    setItem(STORAGEKEY.BetaWxName, name);
    if (this.isValid) this.switchMode(mode);
    if (mode === TestMode.pass) this.cb?.();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    playerTestPop: PlayerTestData;
  }
}
