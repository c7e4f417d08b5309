// Nothing in the game uses this.

import { Log } from '#core/log';
import { type Face, Node, type Point, Sprite } from '#engine';
import { colours } from '#ui/theme';
import { type Slice, sliceBand } from './band';
import { SnakeCtrlPoint } from './snake-ctrl-point';
import { type Sample, sampleSpline } from './spline';

const [ROOT, CONTROL, TANGENT] = ['__ctrl-nodes-root__', '__ctrl-node__', '__tangent-node__'];
const MOST_SLICES = 16383;
const DEFAULT_TANGENT: Point = { x: 10, y: -10 };
/** How far slices overlap even on a straight stretch, so that no seam shows on a coarse screen. */
const OVERLAP = 4;

/** A point of the curve, and its tangent as seen from it. */
interface CtrlPos {
  p: Point;
  t: Point;
}

/**
 * Bends its picture along a curve, as wide as its node: a snake, a rope. What lies above the picture's upper border is the
 * head, what lies below the lower one the tail, and the rest repeats.
 */
export class SplineSprite extends Sprite {
  private isEdited = false;
  private areEndsLocked = true;
  private samples: Sample[] = [];

  /** Whether the control points are seen, and can be dragged. */
  get editMode(): boolean {
    return this.isEdited;
  }

  setEditMode(isEdited: boolean): void {
    this.isEdited = isEdited;
    this.refreshHandles();
  }

  /** The tangents of head and tail can always be dragged. */
  lockHeadAndTailCtrlNode(isLocked: boolean): void {
    this.areEndsLocked = isLocked;
    this.refreshHandles();
  }

  /** Gives the curve other control points. It needs its picture first. */
  setCtrlPosList(entries: readonly CtrlPos[]): void {
    if (!this.picture) return;
    this.root.destroyChildren();
    for (const entry of entries) this.addControl(entry);
    this.refreshHandles();
    this.updateSpline();
  }

  getCtrlPosList(): CtrlPos[] {
    return this.controls.map((control) => {
      const { x, y } = control.find(TANGENT) ?? DEFAULT_TANGENT;
      return { p: { x: control.x, y: control.y }, t: { x, y } };
    });
  }

  /** Moves one control point and its tangent. */
  updateCtrlNodeData(index: number, { p, t }: CtrlPos): void {
    if (!this.node.find(ROOT)) Log.Warn('根控制节点还没有创建完成');
    const control = this.controls[index];
    control?.setPosition(p.x, p.y);
    control?.find(TANGENT)?.setPosition(t.x, t.y);
    this.updateSpline();
  }

  /** The direction in which the curve begins, one unit long. Without control points it is 0. */
  getHeadDirection(): Point {
    const { x, y } = this.getCtrlPosList()[0]?.t ?? { x: 0, y: 0 };
    const length = Math.hypot(x, y) || 1;
    return { x: x / length, y: y / length };
  }

  getCurvePoints(): Point[] {
    return this.samples.map(({ x, y }) => ({ x, y }));
  }

  /** Builds the curve from the control nodes. The scale of each is the band's width there. */
  updateSpline(): void {
    const { controls } = this;
    this.samples = sampleSpline(this.getCtrlPosList().map((each, at) => ({ ...each, scale: controls[at]!.scaleX })));
    this.redraw();
  }

  override draw(face: Face): void {
    const { picture, node } = this;
    if (!picture) return;
    const { left = 0, top = 0, right = 0, bottom = 0 } = picture.borders ?? {};
    const slices = sliceBand(this.samples, { height: picture.height, top, bottom });
    if (slices.length > MOST_SLICES) {
      Log.Warn(
        `Spline(${node.name})的四边形数量(${slices.length})超过了允许的最大值(${MOST_SLICES}), 自动截断, Spline 曲线会显示不完整`,
      );
      slices.length = MOST_SLICES;
    }
    for (const [place, slice] of slices.entries()) {
      const { from, to, firstRow, lastRow } = slice;
      const width = (node.width * (from.scale + to.scale)) / 2;
      // Two straight slices would leave a wedge open on the outside of a bend. So each reaches beneath the next one.
      const next = slices[place + 1];
      const beyond = next ? OVERLAP + (width / 2) * Math.abs(Math.sin(headingOf(next) - headingOf(slice))) : 0;
      const rowsPerUnit = (lastRow - firstRow) / (to.distance - from.distance);
      const rows = Math.min(lastRow + beyond * rowsPerUnit, picture.height) - firstRow;
      if (rows <= 0) continue;
      const quad = face.add(picture.texture, -width / 2, 0, width, rows / rowsPerUnit);
      quad.crop(left, firstRow, picture.width - left - right, rows);
      quad.standAt(from.x, -from.y, headingOf(slice));
      quad.tint = node.tint;
    }
  }

  protected override onLoad(): void {
    for (const y of [0, -100].slice(this.controls.length)) this.addControl({ p: { x: 0, y }, t: DEFAULT_TANGENT });
    this.refreshHandles();
    this.updateSpline();
  }

  private get root(): Node {
    return this.node.find(ROOT) ?? this.node.addChild(new Node({ name: ROOT, active: false }));
  }

  private get controls(): readonly Node[] {
    return this.node.find(ROOT)?.children ?? [];
  }

  private addControl({ p, t }: CtrlPos): void {
    const control = this.root.addChild(new Node({ name: CONTROL, x: p.x, y: p.y }));
    control.add(SnakeCtrlPoint);
    control
      .addChild(new Node({ name: TANGENT, x: t.x, y: t.y }))
      .add(SnakeCtrlPoint, { size: 12, colour: colours.coral });
  }

  private refreshHandles(): void {
    const { root, controls } = this;
    root.active = this.isEdited;
    const ends = this.areEndsLocked ? [controls[0], controls.at(-1)] : [];
    for (const handle of root.getAllBelow(SnakeCtrlPoint)) {
      handle.isLocked = ends.includes(handle.node);
      handle.onMoved = () => this.updateSpline();
    }
  }
}

/** How far a slice is turned from hanging straight down, in radians and clockwise. */
const headingOf = ({ from, to }: Slice): number => Math.atan2(from.x - to.x, from.y - to.y);
