/*
 * Keeps a native button of the app aligned with a node of the game. After `delay` the button is
 * created from the node's box on the screen, then each late update moves it along, and destroying
 * the node removes it. A tap plays a sound and opens the customer service chat through `TtSdk`.
 */
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { Component, stage } from '#engine';
import type { AppButton } from '../host';
import { type TtFailure, tt } from './tt';
import { TtSdk } from './tt-sdk';

interface ContactButton extends AppButton {
  onTap(call: () => void): void;
  onError(call: (error: TtFailure) => void): void;
  destroy(): void;
  style: { left: number; top: number };
}

const LOOK = {
  backgroundColor: '',
  borderColor: '',
  borderWidth: 0,
  borderRadius: 8,
  textAlign: 'center',
  fontSize: 16,
  lineHeight: 20,
  textColor: '#000000',
};

/** Lays Douyin's own button for customer service over the node, until the node is destroyed. */
export class TtServer extends Component {
  /** Seconds until the node has come to its place. */
  delay = 0;
  /**
   * Undefined until the delay has passed, after a failed creation and after `destroyButton`.
   * Showing, hiding and moving do nothing then.
   */
  private button: ContactButton | undefined;

  show(): void {
    this.button?.show();
  }

  hide(): void {
    this.button?.hide();
  }

  destroyButton(): void {
    this.button?.destroy();
    // Forgetting the button ends the updates in `onLateUpdate` and makes a second call harmless.
    this.button = undefined;
  }

  protected override onLoad(): void {
    // Reads `delay` at loading, so a later change has no effect.
    this.scheduleOnce(() => this.createButton(), this.delay);
  }

  /** Keeps the button over the node, which may slide or lie in a list. */
  protected override onLateUpdate(): void {
    const style = this.button?.style;
    if (!style) return;
    const { x: left, y: top } = stage.toScreen(this.node.worldBox);
    // Writes to the native style only when the place has changed, not on every frame. Width and
    // height stay as they were at creation.
    if (style.left !== left || style.top !== top) Object.assign(style, { left, top });
  }

  protected override onDestroy(): void {
    this.destroyButton();
  }

  private createButton(): void {
    const { x: left, y: top, width, height } = stage.toScreen(this.node.worldBox);
    const style = { left, top, width, height, ...LOOK };
    try {
      this.button = tt.call<ContactButton>('createContactButton', {
        type: 'image',
        image: './tt-sever-btn.png',
        style,
      });
      this.button.onTap(() => {
        Audio.playAudioMusic('audio/sound/clickBlock.mp3');
        TtSdk.openCustomerServiceConversation();
      });
      this.button.onError(({ errMsg }) => Log.Error('客服按钮出错', errMsg));
    } catch (error) {
      // Without a button the game goes on; the failure is only logged.
      Log.Error('客服按钮创建失败', error);
    }
  }
}
