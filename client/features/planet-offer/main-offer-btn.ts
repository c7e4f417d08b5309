import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { PlanetChatPage } from '../chat/chat.api';

/** The look of the buttons that lead to the board. */
export const entrance = {
  name: '星际直聘',
  picture: 'offer-entrance/ticket',
  dot: 'game,planet,chat,offerTab,offer',
} as const;

export function openBoard(): void {
  openDialog(ResConfig.planetChatPop, { pageType: PlanetChatPage.offer, showOnly: true });
}

/** The hall's button to the board. */
export class MainOfferBtn extends Component {
  planetOfferBtn!: UiButton;

  protected override onLoad(): void {
    this.planetOfferBtn.onClick(openBoard, SECOND);
  }
}
