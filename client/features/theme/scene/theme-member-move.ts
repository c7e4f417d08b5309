import { Component, tween } from '#engine';
import type { Mibo } from '#ui/mascot/mibo';
import { ThemeDataMgr } from '../theme-data-mgr';

export enum EMoveType {
  None,
  DanceType,
  LineType,
}

type Path = readonly (readonly [x: number, y: number])[];

/** From a side of the street through the gate, to a place beside the cake. */
const dance = (from: number, side: number, y: number): Path => [
  [375 * from, -480],
  [0, -480],
  [side, -50],
  [180 * side, y],
];
/** Along the street. */
const line = (from: number, y: number): Path => [
  [400 * from, y],
  [-400 * from, y],
];

/** The number of paths of each kind. */
export const PATHS = 4;
const paths: Partial<Record<EMoveType, Path[]>> = {
  [EMoveType.DanceType]: [dance(-1, -1, 0), dance(1, -1, 180), dance(-1, 1, 0), dance(1, 1, 180)],
  [EMoveType.LineType]: [line(-1, -555), line(1, -500), line(-1, -520), line(1, -580)],
};

const SPEED = 100;
export const SIZE = 0.6;
const DOOR_ZONE = { from: -410, to: -160 };

/** Walks a mibo of the parade along its path. */
export class ThemeMemberMove extends Component {
  private moveType = EMoveType.None;
  private pathIndex = 0;

  setMoveType(type: EMoveType): void {
    this.moveType = type;
  }

  setPathIndex(index: number): void {
    this.pathIndex = index;
  }

  beginMove(mibo: Mibo): void {
    const path = paths[this.moveType]?.[this.pathIndex];
    if (path) void this.walk(path, mibo);
  }

  private async walk([start, ...points]: Path, mibo: Mibo): Promise<void> {
    const { node } = this;
    node.setPosition(...start!);
    this.schedule(this.knock, 0.3);
    for (const [x, y] of points) {
      // Only the figure turns. The player's picture beside it would be mirrored.
      mibo.node.scaleX = x >= node.x ? SIZE : -SIZE;
      await tween(node)
        .to(Math.hypot(x - node.x, y - node.y) / SPEED, { x, y })
        .start();
    }
    if (this.moveType === EMoveType.LineType) return node.destroy();
    this.unschedule(this.knock);
    mibo.node.scaleX = SIZE;
    mibo.play('Jump4', 0);
  }

  private readonly knock = (): void => {
    const { y } = this.node;
    if (y >= DOOR_ZONE.from && y <= DOOR_ZONE.to) ThemeDataMgr.instance.eventMgr.onOpenDoor.emit();
  };
}
