/*
 * Shows a visited guild on the signboard, using the visit's data.
 */
import { tell } from '#core/events/tell';
import type { VisitData } from '../../personal-info/personal-info.api';
import { PlanetInfoBoard } from '../board/planet-info-board';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/** The signboard of a guild that is visited. */
export class VisitPlanetInfoBoard extends PlanetInfoBoard {
  protected override onLoad(): void {
    // Drops the base board's event bindings, so that they don't act on a board showing another
    // guild.
    this.unbindEvents();
  }

  refreshPlanetInfo({ baseInfo, members }: VisitData): void {
    // With an unknown level the board keeps what it showed.
    if (!PlanetDataMgr.instance.getLevelCfgByLevel(baseInfo.level)) tell('未找到等级配置信息');
    else this.setPlanetInfo({ planetId: baseInfo.id, members, baseInfo });
  }
}
