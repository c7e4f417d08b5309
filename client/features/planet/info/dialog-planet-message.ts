/*
 * Opens the guild's dialog on the page that the caller asks for, and closes it when quitting has
 * ended or the player goes to the hall.
 */
import type { Dialogs } from '#core/res-config';
import { UiDialogCloseable } from '#ui/dialog';
import type { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { ExitPlanetUIEvent, QuitPlanetEndEvent } from '../planet.api';

type Data = Dialogs['planetMessagePop'];

export enum PlanetMessageTab {
  info = 0,
  member = 1,
  donationRank = 2,
}

/** All about the player's guild, on up to three pages. */
export class DialogPlanetMessage extends UiDialogCloseable<Data> {
  bar!: MultiTabBase;

  override animAfter({ index = PlanetMessageTab.info }: Data = {}): void {
    // The ranking may be absent: with two tabs, index 2 falls back to the first page.
    this.bar.init(index < this.bar.tabList.length ? index : PlanetMessageTab.info);
  }

  protected override onLoad(): void {
    QuitPlanetEndEvent.on(this.close, this);
    ExitPlanetUIEvent.on(this.close, this);
  }
}
