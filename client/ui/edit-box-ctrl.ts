import { isPlatform, Platform } from '#core/environment/platform-utils';
import { Component, type EditBox } from '#engine';
import { tt } from '#host/douyin/tt';
import { WxSdk } from '#host/wechat/wx-sdk';

/** Some apps have no keyboard. Players can only read there. */
export const canType = (): boolean => !isPlatform(Platform.xhs) || WxSdk.checkCanUseKeyboard();

/** The box that was opened last. Douyin tells the text that the player has typed, but not in which box. */
let edited: EditBoxCtrl | null = null;

/** A text field that tells when the player is done. In Douyin the app's keyboard tells that. */
export class EditBoxCtrl extends Component {
  inputTxt!: EditBox;
  private completeCb: (() => void) | undefined;

  get myString(): string {
    return this.inputTxt.text;
  }
  set myString(text: string) {
    this.inputTxt.text = text;
  }

  /** Replaces the function that was given before. */
  bindCompleteCb(call: () => void): void {
    this.completeCb = call;
  }

  onKeyboardComplete(): void {
    if (!tt.isOwn) this.completeCb?.();
  }

  protected override onLoad(): void {
    this.inputTxt.events.on('end', () => this.onKeyboardComplete(), this);
    if (tt.isOwn) this.listenToDouyin();
  }

  private listenToDouyin(): void {
    const begin = (): void => {
      edited = this;
    };
    const complete = ({ value }: { value?: string } = {}): void => {
      if (edited !== this) return;
      edited = null;
      if (!value) return;
      this.myString = value;
      this.completeCb?.();
    };
    this.inputTxt.events.on('begin', begin, this);
    tt.tryCall('onKeyboardComplete', complete);
    this.whenGone(() => {
      if (edited === this) edited = null;
      tt.tryCall('offKeyboardComplete', complete);
    });
  }
}
