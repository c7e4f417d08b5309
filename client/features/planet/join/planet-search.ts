/*
 * Turns an id, typed by the player or taken from a pending application, into one guild row or the
 * empty notice. Each search outdates the one before it, so answers that arrive out of order can't
 * overwrite a newer result.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import type { PlanetBaseInfo } from '#messages/planet-join';
import type { UiButton } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { JoinPage } from './join-page';
import type { PlanetJoinItem } from './planet-join-item';

/** Looks a guild up by its id. It opens on the one to which the player has applied. */
export class PlanetSearch extends JoinPage {
  field!: EditBoxCtrl;
  searchBtn!: UiButton;
  item!: PlanetJoinItem;
  empty!: Node;

  private readonly searches = new Latest();

  protected override onLoad(): void {
    this.searchBtn.onClick(() => this.search(this.field.myString));
    const { joiningId } = PlanetDataMgr.instance;
    if (joiningId) this.search(joiningId);
  }

  private search(planetId: string): void {
    // Asked before the id is checked, so that a rejected input also outdates a search still on its
    // way. Otherwise its late answer would replace the empty result.
    const isWanted = this.searches.ask();
    // Digits only: an empty field, a space or a sign is refused without a request.
    if (!/^\d+$/.test(planetId)) {
      tell('请输入正确的星球ID');
      this.showResult();
      return;
    }
    void PlanetDataMgr.instance.searchPlanet({ planetId }, (guild) => {
      if (!this.isValid || !isWanted()) return;
      if (!guild) tell('搜索失败');
      this.showResult(guild);
    });
  }

  private showResult(guild?: PlanetBaseInfo): void {
    this.empty.active = !guild;
    this.item.init(guild, () => {
      this.sucCb();
      reportTACommon('planet', { join: 1 });
    });
  }
}
