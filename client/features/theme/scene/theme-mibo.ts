import { Component, type Node, tween } from '#engine';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { cubicOut } from '../swell';
import { ThemeDataMgr } from '../theme-data-mgr';
import type { ThemeMemberItem } from './theme-member-item';
import { EMoveType, PATHS } from './theme-member-move';

const { eventMgr } = ThemeDataMgr.instance;

/** How far each door slides, and seconds until they close. */
const DOOR = { way: 80, open: 4 };
/** Seconds from one walker to the next. */
const PAUSE = 5;

/** The parade: four mibos go through the gate to dance, and others keep walking past it. */
export class ThemeMibo extends Component {
  miboPrefab!: (parent: Node) => ThemeMemberItem;
  headSet!: HeadAtlasDialogBase;
  leftDoor!: Node;
  rightDoor!: Node;

  private isOpen = false;
  private hasBegun = false;

  protected override onLoad(): void {
    // Listens also while the scene is hidden: the list of players may come during a level.
    eventMgr.showMibo.on(this.showMibo, this);
    eventMgr.onOpenDoor.on(this.openDoor, this);
  }

  protected override onLateUpdate(): void {
    for (const mibo of this.node.children) mibo.zIndex = -Math.round(mibo.y);
  }

  private showMibo(): void {
    // Each visit to the scene asks for the players, and an earlier answer may still come.
    if (this.hasBegun) return;
    this.hasBegun = true;
    for (let path = 0; path < PATHS; path++) this.addMibo(EMoveType.DanceType, path);
    this.schedule(() => this.addMibo(EMoveType.LineType, Math.floor(Math.random() * PATHS)), PAUSE);
  }

  private addMibo(type: EMoveType, path: number): void {
    const item = this.miboPrefab(this.node);
    if (!item.init(this.headSet, type, path)) item.node.destroy();
  }

  private openDoor(): void {
    if (this.isOpen) return;
    this.slideDoors(true);
    this.scheduleOnce(() => this.slideDoors(false), DOOR.open);
  }

  private slideDoors(isOpen: boolean): void {
    this.isOpen = isOpen;
    const x = isOpen ? DOOR.way : 0;
    tween(this.leftDoor)
      .to(0.3, { x: 0 - x }, cubicOut)
      .start();
    tween(this.rightDoor).to(0.3, { x }, cubicOut).start();
  }
}
