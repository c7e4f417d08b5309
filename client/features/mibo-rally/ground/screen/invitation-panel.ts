/*
 * Offers a choice over the darkened screen and then leaves one button as the way back. `open`
 * covers the screen at once but shows nothing yet. The choice appears through `offer`, soon after
 * `allow` brings the counts or when the time limit runs out. `showWayHome` and `close` both go
 * through `calm`, so that no planned offer comes up later.
 */
import { tell } from '#core/events/tell';
import { Align, Component, Node, stopTweens, tween } from '#engine';
import type { RS2C_GetMyCheerInfoAck } from '#messages/rally';
import { UiButton } from '#ui/button/ui-button';
import { type Button, button, iconButton, paintButton, veil } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { popIn, pulse, rest } from '#ui/motion';
import { colours } from '#ui/theme';

/** Players can choose after this many seconds, even if the server hasn't told how many cheers they have left. */
const ALLOWANCE_LIMIT = 10;

/** Asks the player whether to cheer for the friend who sent the card. After that only the way home is left. */
export class InvitationPanel extends Component {
  support!: Button;
  cancel!: Button;
  supportBackBtn!: UiButton;
  mask!: UiButton;
  private canCheer = true;

  /** Covers the screen, unseen until the choice is offered. */
  open(): void {
    // Drops the timer and tweens of an earlier opening. It also hides the node, so the node must
    // be activated after it.
    this.close();
    // The holders shrink to 0 here and not the buttons, because `popIn` scales the holder while
    // `pulse` works on the button inside it.
    for (const { node } of [this.support, this.cancel]) node.parent!.set({ active: true, scale: 0 });
    this.supportBackBtn.node.active = false;
    this.mask.node.opacity = 0;
    this.mask.onClick(() => {});
    this.node.active = true;
    this.scheduleOnce(this.offer, ALLOWANCE_LIMIT);
  }

  allow({ cheerCnt, cheerMax, planetCheerCnt, planetCheerMax }: RS2C_GetMyCheerInfoAck): void {
    // One of the two allowances is enough: with 5 of 5 and 2 of 3 used, the player can still
    // cheer.
    this.canCheer = cheerCnt < cheerMax || planetCheerCnt < planetCheerMax;
    // Without this the offer would run twice. An answer after 3 seconds shows the choice at 4, and
    // no answer shows it at 10.
    this.unschedule(this.offer);
    this.scheduleOnce(this.offer, 1);
  }

  stopPulse(): void {
    rest(this.support.node);
  }

  showWayHome(): void {
    // Must come before the mask is cleared, or a running fade would darken it again.
    this.calm();
    for (const { node } of [this.support, this.cancel]) node.parent!.active = false;
    this.supportBackBtn.node.active = true;
    this.mask.node.opacity = 0;
    this.mask.onClick(() => tell('点击返回按钮，返回自己的农场'));
  }

  close(): void {
    this.calm();
    this.node.active = false;
  }

  private calm(): void {
    this.unschedule(this.offer);
    this.stopPulse();
    stopTweens(this.mask.node);
  }

  private offer(): void {
    const { support, cancel } = this;
    // A player without cheers left still gets the button, but white, with a faded label and no
    // pulse.
    paintButton(support, this.canCheer ? 'coral' : 'white', 'large');
    if (this.canCheer) pulse(support.node, { by: 1.1, seconds: 0.3 });
    else support.label.node.tint = colours.faded;
    tween(this.mask.node).to(0.5, { opacity: 128 }).start();
    popIn(support.node.parent!, { delay: 0.5, seconds: 0.5, easing: 'elasticOut' });
    // Starts 0.2 seconds after the other button, so that the two appear in turn.
    popIn(cancel.node.parent!, { delay: 0.7, seconds: 0.5, easing: 'elasticOut' });
  }
}

export function invitationPanel(parent: Node): InvitationPanel {
  // Starts inactive, and `open` shows it.
  const node = parent.addChild(new Node({ name: 'support', active: false }));
  const mask = veil(node).add(UiButton, { defaultAnim: false, clickSound: false });
  const holder = (name: string, bottom: number) =>
    node.addChild(new Node(name)).add(Align, { to: 'screen', bottom }).node;
  const support = button(holder('support-btn', 350), '为ta助威', { name: 'btn', size: 'large' });
  support.button.defaultAnim = false;
  const cancel = button(holder('cancel-btn', 220), '取消', { paint: 'white' });
  const back = iconButton(node, 'back', '回家', { name: 'support-back', paint: 'sun' });
  back.node.add(Align, { to: 'screen', left: 16, top: BELOW_VERSION });
  return node.add(InvitationPanel, { support, cancel, mask, supportBackBtn: back.button });
}
