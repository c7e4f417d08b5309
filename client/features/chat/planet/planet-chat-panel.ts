/*
 * Shows the messages of the guild's channel and the guild's notice. The messages live in
 * `ChatDataMgr`: `onLoad` connects the composer and the transcript to it, and `onStart` then lets
 * the transcript put up its first rows. Requests are answered by events that carry an ack code,
 * one for new messages and one for history pages. `onLoad` uses the composer, the button, the
 * transcript and the label at once, so they must be set before it runs.
 */
import { use } from '#core/feature';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, type Label } from '#engine';
import { EChatChannelT, EChatMsgT, GetHistoryChatMsgAck, SendChatMsgAck } from '#messages/chat';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { CardShareGainType, OpenCardGainEvent } from '../../card/card.api';
import { Planet, PlanetInfoInitEvent, PlanetInfoUpdateEvent } from '../../planet/planet.api';
import { ChatHistoryMsgUpdateEvent, ChatMsgUpdateEvent } from '../chat.api';
import { ChatDataMgr } from '../chat-data-mgr';
import { chatItemOf } from '../page/chat-item-views';
import type { Composer } from '../page/composer';
import { type Transcript, tellRefusal } from '../page/transcript';

const CHANNEL = EChatChannelT.Planet;

/** The page of the guild's chat, below the guild's notice. The guild itself joins and quits the channel. */
export class PlanetChatPanel extends Component {
  atlas!: HeadAtlasDialogBase;
  transcript!: Transcript;
  composer!: Composer;
  cardGainBtn!: UiButton;
  noticeLabel!: Label;

  protected override onLoad(): void {
    const chat = ChatDataMgr.instance;
    bringTypedLetters();
    this.composer.onSend((text) => chat.reqSendChatMsg(CHANNEL, EChatMsgT.TextMsg, text));
    this.cardGainBtn.onClick(() => this.askForCard(), SECOND);
    this.transcript.follow({
      stored: () => chat.getMsgListByType(CHANNEL),
      reqHistory: () => chat.reqHistoryMsgList(CHANNEL),
      markSeen: () => chat.reqSeenMsg(CHANNEL),
      createItem: (msg) => chatItemOf(msg)?.setContent(msg, this.atlas).node,
    });
    ChatMsgUpdateEvent.on(this.onNewMsgArrive, this);
    ChatHistoryMsgUpdateEvent.on(this.onHistoryMsgArrive, this);
    for (const event of [PlanetInfoUpdateEvent, PlanetInfoInitEvent]) event.on(this.showNotice, this);
    // Guild info that was there before the panel loaded brings no event, so the notice is also set
    // once by hand.
    this.showNotice();
  }

  protected override onStart(): void {
    this.transcript.pushChatItems();
  }

  protected override onDestroy(): void {
    use(Planet)?.clearPlanetCardGainRedDot();
  }

  private onNewMsgArrive(code: number): void {
    if (code === SendChatMsgAck.AckCode.Success) this.transcript.showNewer();
    else tellRefusal(code);
  }

  private onHistoryMsgArrive(code: number): void {
    // A failed request doesn't tell whether older messages exist, so paging stays possible.
    if (code !== GetHistoryChatMsgAck.AckCode.Success) return;
    const { transcript } = this;
    // Pages that fill a gap don't show whether there are older messages.
    if (transcript.showNewer() || ChatDataMgr.instance.isCatchingUp(CHANNEL)) return;
    // An answer that leaves no older message to show means that the start of the history is
    // reached.
    if (transcript.older.length > 0) transcript.pushChatItems();
    else transcript.canNotReqHistoryChatItems = true;
  }

  private showNotice(): void {
    // With `||` an empty notice gets the default text too, not only a missing one.
    this.noticeLabel.text = use(Planet)?.getPlanetInfo().baseInfo?.notice || '球长很懒，什么都没写······';
  }

  private askForCard(): void {
    use(Planet)?.clearPlanetCardGainRedDot();
    OpenCardGainEvent.emit(CardShareGainType.Planet, () => {});
  }
}
