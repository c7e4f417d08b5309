import { Component } from '#engine';
import { furniturePositions } from '#schema/planet-room';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { type FurniturePos, furnish } from '../room/furniture-pos';

/** Gives the lobby the furniture with which every guild begins. `planet-furniture/` puts the guild's own there. */
export class PlainFurniture extends Component {
  positions: FurniturePos[] = [];

  protected override async onLoad(): Promise<void> {
    await this.wait(PlanetDataMgr.instance.loadCfg());
    furnish(
      this.positions,
      furniturePositions.map(({ id, plain }) => ({ posId: id, id: plain })),
    );
  }
}
