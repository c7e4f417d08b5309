/*
 * Runs the button that opens the friends dialog. It reads the server's switch on load, whenever it
 * is enabled, and at each `ChallengeInfoEvent`, and shows or hides its own node accordingly. Chat
 * is optional: without that feature the button works, but asks for no unread messages.
 */
import { HideMenuEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { Chat } from '../chat/chat.api';
import { FriendAction, FriendDataMgr, FriendPop, reportFriends } from './friend-data-mgr';

/** Opens the list of friends, and starts the count of unread messages. Hidden while the server keeps friends closed. */
export class FriendBtn extends Component {
  btn!: UiButton;
  private isOpen = false;

  protected override onLoad(): void {
    this.btn.onClick(() => {
      HideMenuEvent.emit();
      openDialog(FriendPop);
      reportFriends(FriendAction.Open);
    }, 2 * SECOND);
    ChallengeInfoEvent.on(this.applySwitch, this);
    this.applySwitch();
  }

  protected override onEnable(): void {
    this.applySwitch();
    use(Chat)?.everyTimeGetNotReadMsg();
  }

  private applySwitch(): void {
    const wasOpen = this.isOpen;
    this.isOpen = FriendDataMgr.instance.getIsFriendOpen();
    // This method runs many times, so only the turn from closed to open may start the interval.
    if (this.isOpen && !wasOpen) use(Chat)?.intervalGetNotReadMsg();
    // Comes last because activating the node can run `onEnable` and so this method again. `isOpen`
    // is set by then, and no second interval starts.
    this.node.active = this.isOpen;
  }
}
