import { Component, type Label, type Layout, type Node } from '#engine';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { UiDialogCloseable } from '#ui/dialog';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ExitPlanetUIEvent } from '../planet.api';

/** How many levels are listed. The last one stands for all higher ones too. */
const LISTED = 15;

/** One level of the table. */
export class PlanetHelpItem extends Component {
  /** Level, experience and capacity. */
  label1!: Label;
  label2!: Label;
  label3!: Label;
  /** `bg2` marks the guild's own level. */
  bg1!: Node;
  bg2!: Node;

  init(row: { planetLevel: number; levelExp: number; maxMember: number }, isLast: boolean, isCurrent: boolean): void {
    this.label1.text = `${isLast ? '≥' : ''}${row.planetLevel}`;
    this.label2.text = `${row.levelExp}`;
    this.label3.text = `${row.maxMember}`;
    this.bg1.active = !isCurrent;
    this.bg2.active = isCurrent;
  }
}

/** The rules of a guild's life, and what it takes to reach each level. */
export class DialogPlanetHelp extends UiDialogCloseable {
  itemContainer!: Layout;
  helpItem!: (parent: Node) => PlanetHelpItem;
  layers!: AutoLayerContainerParentShowNotUpdate;

  protected override onLoad(): void {
    ExitPlanetUIEvent.on(this.close, this);
    const guild = PlanetDataMgr.instance;
    const level = guild.getPlanetInfo().baseInfo?.level || 1;
    const rows = guild.levelCfg.slice(0, LISTED);
    for (const [index, row] of rows.entries()) {
      const isLast = index === rows.length - 1;
      const isCurrent = isLast ? level >= row.planetLevel : level === row.planetLevel;
      // The table says what it takes to leave a level, the list what it takes to reach one.
      this.helpItem(this.itemContainer.node).init(
        { ...row, levelExp: rows[index - 1]?.levelExp ?? 0 },
        isLast,
        isCurrent,
      );
    }
    this.scheduleOnce(this.batch, 0.5);
  }

  private batch(): void {
    this.itemContainer.enabled = false;
    this.layers.importNode(this.itemContainer.node);
  }
}
