import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { todayIsWin } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { openDialog, type UiButton } from '#ui/dialog';

/** What the dinner's dialog does when the player picks a way to earn a ticket. */
export interface TicketWays {
  playGainCb(): void;
  shareGainCb(): void;
  planetGainCb(): void;
}

/** Opens the reunion dinner for players in WeChat, even when it isn't running. No view has this button at present. */
export class PreNewyearBtn extends Component {
  pareNewYearBtn!: UiButton;

  protected override onLoad(): void {
    this.node.active = isPlatform(Platform.wx);
    this.pareNewYearBtn.onClick(openDinner);
  }
}

export function openDinner(): void {
  openDialog(ResConfig.preNewYearmain, { playGainCb() {}, shareGainCb() {}, planetGainCb: playForTicket });
}

function playForTicket(): void {
  if (todayIsWin() === ETodayWinState.win) tell('通关获得奖券已达上限！');
  else GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY);
}

declare module '#core/res-config' {
  interface Dialogs {
    preNewYearmain: TicketWays;
  }
}
