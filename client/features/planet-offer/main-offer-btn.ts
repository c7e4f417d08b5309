import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component } from '#engine';
import { PopManagerNew, type UiButton } from '#ui/dialog';
import { PlanetChatPage } from '../chat/chat.api';

/** How the ways to the board look. */
export const entrance = {
  name: '星际直聘',
  picture: 'offer-entrance/ticket',
  dot: 'game,planet,chat,offerTab,offer',
} as const;

export function openBoard(): void {
  const showPopData = { pageType: PlanetChatPage.offer, showOnly: true };
  PopManagerNew.instance.open(ResConfig.planetChatPop, { showPopData });
}

/** The hall's button to the board. */
export class MainOfferBtn extends Component {
  planetOfferBtn!: UiButton;

  protected override onLoad(): void {
    this.planetOfferBtn.onClick(openBoard, 1000);
    void this.showIfOpen();
  }

  /** The hall may be there before the switches are. */
  private async showIfOpen(): Promise<void> {
    const switches = GameModelDataManager.instance;
    this.node.active = false;
    await this.wait(switches.getServerGameModel());
    this.node.active = switches.isOpen('planetOfferOpen');
  }
}
