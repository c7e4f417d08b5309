import { AddressDataManager } from '#core/player/address-data-manager';
import { bringTypedLetters } from '#core/text/typed-letters';
import type { Label, Node } from '#engine';
import { EChatChannelT } from '#messages/chat';
import { ChatJoinRefusedEvent } from '#ui/connection/chat-connection';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { WorldChatManager } from './world-chat-manager';
import type { WorldChatView } from './world-chat-view';

export enum EWorldChatTab {
  Invalid = -1,
  WorldChannel = 0,
  TradeChannel = 1,
}

/** The world chat, which is connected for as long as this is open. Its tabs are hidden: only one of them has a page. */
export class DialogWorldChatMain extends UiDialogCloseable<{ index?: EWorldChatTab }> {
  titleLabel!: Label;
  tabRoot!: Node;
  tabList: { button: UiButton; selected: Node }[] = [];
  tabContList: Node[] = [];
  worldChatView!: WorldChatView;

  private tabIndex = EWorldChatTab.Invalid;
  private _isInit = false;

  override init(): void {
    // If the dialog is opened again while it is open, it chooses its tab again.
    this.tabClickEvent(EWorldChatTab.Invalid);
  }

  override animAfter(data?: { index?: EWorldChatTab }): void {
    this.tabClickEvent(data?.index);
    this._isInit = true;
  }

  tabClickEvent(tab = EWorldChatTab.WorldChannel): void {
    if (tab === this.tabIndex) return;
    this.tabIndex = tab;
    for (const [index, { selected }] of this.tabList.entries()) {
      selected.active = index === tab;
      this.tabContList[index]!.active = index === tab;
    }
  }

  protected override onLoad(): void {
    for (const [tab, { button }] of this.tabList.entries())
      button.onClick(() => this._isInit && this.tabClickEvent(tab));
    this.tabRoot.active = false;
    this.titleLabel.text = '世界频道';
    ChatJoinRefusedEvent.on((channel) => channel === EChatChannelT.World && this.worldChatView.giveUpLoading(), this);
    void WorldChatManager.instance.initNet();
    void AddressDataManager.instance.loadCfg();
    bringTypedLetters();
  }

  protected override onDestroy(): void {
    WorldChatManager.instance.closeNet();
  }
}
