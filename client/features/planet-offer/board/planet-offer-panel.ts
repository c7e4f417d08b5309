/*
 * Runs the open wall: it loads the wordings and the player's own data, shows the posts that the
 * board holds, then polls and appends what the update event brings. The shared PlanetOfferDataMgr
 * keeps posts, role and last sending time, and this panel turns them into tickets and button
 * states. Every batch, even an empty one, also brings the cooldown up to date.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { countdownTime } from '#core/text/time-texts';
import { bringTypedLetters } from '#core/text/typed-letters';
import { DateManager } from '#core/time/date-manager';
import { Component, type RichText } from '#engine';
import type { OfferInfo } from '#messages/planet-offer';
import { type OfferSendType, PlanetOfferCfg } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { FlatList } from '#ui/chat/flat-list';
import { countdown, stopCountdown } from '#ui/countdown';
import { openDialog } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import type { Paint } from '#ui/theme';
import { PlanetOfferDataMgr, roleToasts } from '../planet-offer-data-mgr';
import { offerItem } from './dialog-planet-offer-item';

const board = PlanetOfferDataMgr.instance;
const GREY = 0x919191;

export function cooldownText(seconds: number): string {
  const [hours, minutes, rest] = countdownTime(seconds);
  // Seconds are dropped once there are hours: 3725 seconds read as 1小时2分, while 125 read as 2分5秒.
  const time = hours > 0 ? `${hours}小时${minutes}分` : `${minutes}分${rest}秒`;
  return `<color=#ffff00>${time}</color>后可发下一条消息`;
}

/** The wall of posts, which gets new ones while it is open, and the buttons for the player's daily post. */
export class PlanetOfferPanel extends Component {
  list!: FlatList;
  heads!: HeadAtlasDialogBase;
  cdLabel!: RichText;
  sendBtns: { type: OfferSendType; paint: Paint; button: Button }[] = [];

  protected override onLoad(): void {
    bringTypedLetters();
    const beginning = this.begin();
    for (const { type, button } of this.sendBtns) {
      // Every tap waits for the same loading, so an early one takes effect when the board is
      // ready, and none does if loading has failed.
      const tapped = async () => (await this.wait(beginning)) && choose(type);
      button.button.onClick(tapped, SECOND, { single: true });
    }
  }

  /** False when the board can't be loaded. */
  private async begin(): Promise<boolean> {
    const parts = await this.wait(Promise.all([board.loadCfg(), board.reqUserInfo()]));
    if (parts.includes(false)) {
      this.cdLabel.text = '加载失败，请重新打开';
      return false;
    }
    // The posts held already are shown before the panel listens for new ones. Nothing is awaited
    // in between, so no update can slip in and be missed.
    this.show(board.offerInfo.list);
    PlanetOfferDataMgr.MsgUpdateEvent.on(this.show, this);
    this.poll();
    this.schedule(this.poll, PlanetOfferCfg.InUiInterval);
    return true;
  }

  private poll(): void {
    void board.reqOfferInfo();
  }

  private show(posts: readonly OfferInfo[]): void {
    this.showCooldown();
    if (posts.length === 0) return;
    const { list } = this;
    // Asked before appending, because new tickets move the end of the list. Players who are
    // reading older posts keep their place.
    const follows = list.isAtBottom;
    list.append(
      posts.flatMap((post) => {
        // setContent relies on the wording's row, so a post without one is left out and the rest
        // still appear.
        if (!board.getCfg(post.wordsId[0])) return [];
        const item = offerItem(post.uid === getUserData().userID);
        item.setContent(post, this.heads);
        return item.node;
      }),
    );
    if (follows) list.scrollToBottom(0.1);
  }

  private showCooldown(): void {
    // lastTime is in milliseconds and the server's clock in seconds, hence the division.
    const end = Math.floor(board.offerInfo.lastTime / 1000) + PlanetOfferCfg.SendSecondGap;
    const isWaiting = DateManager.instance.serverSeconds < end;
    for (const { button, paint } of this.sendBtns) {
      button.button.enabled = !isWaiting;
      paintButton(button, isWaiting ? 'white' : paint);
      if (isWaiting) button.label.node.tint = GREY;
    }
    const endText = `※发送消息后，需等待${PlanetOfferCfg.SendHourGap}小时才能发送下一条`;
    const onEnd = (): void => {
      void board.reqUserInfo();
      // The end has come by now, so this call enables the buttons without waiting for the fresh
      // user info.
      this.showCooldown();
    };
    // This runs again with each batch of posts, so an earlier countdown may still be writing to
    // the label.
    stopCountdown(this.cdLabel);
    if (isWaiting) countdown(this.cdLabel, end, { format: cooldownText, endText, onEnd });
    else this.cdLabel.text = endText;
  }
}

function choose(type: OfferSendType): void {
  // The tapped type has to match the player's own role. Otherwise the message for the tapped type
  // is told and no dialog opens.
  if (type === board.ownType) openDialog(ResConfig.offerSend, { type });
  else tell(roleToasts[type]);
}
