import type { Dialogs } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { Label, Node } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ExitPlanetUIEvent } from '../../planet/planet.api';
import { PlanetChatPage } from '../chat.api';

type Data = Dialogs['planetChatPop'];

interface PlanetChatTab {
  page: PlanetChatPage;
  name: string;
  button: UiButton;
  selected: Node;
  /** Called at each visit, so that the page is always new. */
  build(parent: Node): void;
}

/** The guild's chat and the recruiting board, as two pages of one dialog, or one of them alone. */
export class DialogPlanetChat extends UiDialogCloseable<Data> {
  titleBar!: Node;
  titleLabel!: Label;
  tabBar!: Node;
  /** The chat's tab comes first. */
  tabs: PlanetChatTab[] = [];
  container!: Node;

  private curPage = PlanetChatPage.none;

  override init(data?: Data): void {
    const { pageType, showOnly = false } = allowed(data);
    if (pageType) {
      this.titleBar.active = showOnly;
      this.tabBar.active = !showOnly;
    }
    this.titleLabel.text = this.tabOf(pageType).name;
  }

  override animAfter(data?: Data): void {
    this.switchTo(this.tabOf(allowed(data).pageType));
  }

  protected override onLoad(): void {
    for (const tab of this.tabs) tab.button.onClick(() => this.switchTo(tab));
    ExitPlanetUIEvent.on(this.close, this);
  }

  private tabOf(page?: PlanetChatPage): PlanetChatTab {
    return this.tabs.find((tab) => tab.page === page) ?? this.tabs[0]!;
  }

  private switchTo(tab: PlanetChatTab): void {
    if (tab.page === this.curPage) return;
    this.curPage = tab.page;
    for (const each of this.tabs) each.selected.active = each === tab;
    this.container.destroyChildren();
    tab.build(this.container);
  }
}

/** While the server keeps the board closed there is only the chat. */
const allowed = (data: Data = {}): Data =>
  GameModelDataManager.instance.isOpen('planetOfferOpen') ? data : { pageType: PlanetChatPage.chat, showOnly: true };
