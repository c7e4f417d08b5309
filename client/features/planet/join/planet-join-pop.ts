import type { Dialogs } from '#core/res-config';
import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { canType } from '#ui/edit-box-ctrl';
import type { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { JoinTab } from '../manager/planet-joining';
import type { JoinPage } from './join-page';

type Data = Dialogs['planetJoinPop'];

/** A player without a guild picks one from a list, founds one, or looks one up. */
export class PlanetJoinPop extends UiDialogCloseable<Data> {
  bar!: MultiTabBase;
  tabContList!: JoinPage[];
  /** Replaces the tabs for players who can't type. */
  joinTip!: Node;

  protected override onLoad(): void {
    for (const page of this.tabContList) page.sucCb = () => this.close();
    this.joinTip.active = !canType();
    for (const tab of this.bar.tabList) tab.node.active = canType();
  }

  override init({ closeCb }: Data): void {
    this.closeCallBack = closeCb;
  }

  /** Opens any page, even for players who can't type: they don't need a keyboard to take an application back. */
  override animAfter({ index = JoinTab.list }: Data): void {
    this.bar.init(index);
  }
}
