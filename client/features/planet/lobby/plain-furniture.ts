import { Component } from '#engine';
import { furniturePositions } from '#schema/planet-room';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { type FurniturePos, furnish } from '../room/furniture-pos';

/** Furnishes the lobby as every guild begins. Who knows the guild's own pieces puts them in the same positions. */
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
