/*
 * Opens the world chat dialog and reports the tap. The button on the banner runs openWorldChat.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResStruct } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';

/**
 * The path is also the key under prefabs in world-chat.feature.ts, so the two must change
 * together.
 */
export const popConfig = {
  main: new ResStruct<{ index?: number }>('pop-dialog/dialog-world-chat/prefab/dialog-world-chat-main'),
};

export function openWorldChat(): void {
  openDialog(popConfig.main);
  reportTACommon('icon_click', { icon_id: 4 });
}

/** The way into the world chat on the hall's first banner. */
export class WorldChatMainBtn extends Component {
  btn!: UiButton;

  protected override onLoad(): void {
    this.btn.onClick(openWorldChat, 0.5 * SECOND);
  }
}
