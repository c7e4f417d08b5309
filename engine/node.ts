import { type ContainerChild, Matrix } from 'pixi.js';
import type { Component, ComponentClass } from './component';
import { counterpart } from './counterpart';
import { Emitter } from './emitter';
import { Face } from './face';
import { type Box, boxAround, type Point, RADIANS } from './geometry';
import { activate, deactivate, end, finish, start, stop } from './lifecycle';
import type { Owner } from './owner';
import type { Touch } from './touch';
import type { View } from './view';

/** The events of a node. Touches are explained in `touch.ts`. */
export interface NodeEvents {
  touchstart: [touch: Touch];
  touchmove: [touch: Touch];
  touchend: [touch: Touch];
  touchcancel: [touch: Touch];
  wheel: [touch: Touch];
  /** Its width, height or anchor changed. */
  resize: [];
  /** A child came, left, moved among its siblings, was shown or hidden, or has another size. */
  children: [];
}

/** The fields that `new Node` can set. A copy takes them over in this order. */
const FIELDS = [
  'name',
  'x',
  'y',
  'angle',
  'scale',
  'scaleX',
  'scaleY',
  'opacity',
  'tint',
  'width',
  'height',
  'anchorX',
  'anchorY',
  'zIndex',
  'active',
  'letsTouchesThrough',
  'leastTouch',
  'takesTaps',
] as const;

export type NodeFields = Partial<Pick<Node, (typeof FIELDS)[number]>>;

const world = new Matrix();

/** Nodes whose children must be put in drawing order before they are drawn or touched. */
const disordered = new Set<Node>();

/** Puts the children of every node into drawing order where a z-order or a place changed. */
export function settleOrder(): void {
  if (disordered.size === 0) return;
  for (const node of disordered) node._order();
  disordered.clear();
}

/**
 * One thing on the stage: a place, a size, children and components.
 *
 * y points up, a position is that of the anchor point relative to the parent's anchor point.
 */
export class Node {
  name = '';
  /** Touches that this node takes also reach what lies beneath it and its ancestors. */
  letsTouchesThrough = false;
  /** For fingers the node's box is at least this wide and high, however small the node is drawn. */
  leastTouch = 0;
  /** Whether a tap that it listens to would do something now. A mouse becomes a hand only then. */
  takesTaps = true;

  /** @internal What PixiJS draws: the node's own view first, then its children. */
  readonly display = new Face();
  /** @internal */ _view: View | null = null;
  /** @internal A mask says whether a point of the world is inside it. */
  _clips: ((point: Point) => boolean) | null = null;
  /** @internal Nothing beneath this node hears of a touch over it. */
  _blocks = false;
  /** @internal Active, and so is every ancestor up to the stage. */ _live = false;
  /** @internal Its components have loaded in a pass that will enable them at its end. */ _waking = false;

  private up: Node | null = null;
  private readonly down: Node[] = [];
  private readonly parts: Component[] = [];
  private events: Emitter<NodeEvents> | null = null;
  private capturing: Emitter<NodeEvents> | null = null;
  private valid = true;
  private shown = true;
  private boxWidth = 0;
  private boxHeight = 0;
  private pivotX = 0.5;
  private pivotY = 0.5;
  private colour = 0xffffff;
  private seen = 255;
  private depth = 0;
  private turn = 0;
  /** True once a child had a z-order: only then do drawing order and child order differ. */
  private layered = false;
  /** The children in drawing order, if that may differ from the child order. Each change resets it. */
  private ordered: Node[] | null = null;

  constructor(fields?: NodeFields | string) {
    if (typeof fields === 'string') this.name = fields;
    else if (fields) this.set(fields);
  }

  /** Sets several fields at once, in the order in which they are given. */
  set(fields: NodeFields & Partial<Pick<Node, 'siblingIndex' | 'isDrawn'>>): this {
    return Object.assign(this, fields);
  }

  /** False from the moment the node, or one above it, is destroyed. */
  get isValid(): boolean {
    return this.valid;
  }

  // ---------------------------------------------------------------- place and looks

  get x(): number {
    return this.display.position.x;
  }
  set x(x: number) {
    this.display.position.x = x;
  }

  // 0 − y instead of −y: a node at 0 must not report −0.
  get y(): number {
    return 0 - this.display.position.y;
  }
  set y(y: number) {
    this.display.position.y = 0 - y;
  }

  setPosition(x: number, y: number): void {
    this.display.position.set(x, 0 - y);
  }

  /** Degrees, counter-clockwise. */
  get angle(): number {
    return this.turn;
  }
  set angle(degrees: number) {
    this.turn = degrees;
    this.display.rotation = (0 - degrees) * RADIANS;
  }

  get scaleX(): number {
    return this.display.scale.x;
  }
  set scaleX(scale: number) {
    this.display.scale.x = scale;
  }

  get scaleY(): number {
    return this.display.scale.y;
  }
  set scaleY(scale: number) {
    this.display.scale.y = scale;
  }

  /** Sets both scales at once. Reading it gives the horizontal one. */
  get scale(): number {
    return this.display.scale.x;
  }
  set scale(scale: number) {
    this.display.scale.set(scale);
  }

  /** 0 to 255, handed down to the children. */
  get opacity(): number {
    return this.seen;
  }
  set opacity(opacity: number) {
    this.seen = Math.min(255, Math.max(0, opacity));
    this.display.alpha = this.seen / 255;
  }

  /** When this is false, the node and its children aren't drawn, but go on running. */
  get isDrawn(): boolean {
    return this.display.renderable;
  }
  set isDrawn(isDrawn: boolean) {
    this.display.renderable = isDrawn;
  }

  /** A colour that the node's own view is multiplied with; children keep theirs. */
  get tint(): number {
    return this.colour;
  }
  set tint(colour: number) {
    if (this.colour === colour) return;
    this.colour = colour;
    this._view?._paint();
  }

  get width(): number {
    return this.boxWidth;
  }
  set width(width: number) {
    this.setSize(width, this.boxHeight);
  }

  get height(): number {
    return this.boxHeight;
  }
  set height(height: number) {
    this.setSize(this.boxWidth, height);
  }

  setSize(width: number, height: number): void {
    if (this.boxWidth === width && this.boxHeight === height) return;
    this.boxWidth = width;
    this.boxHeight = height;
    this.resized();
  }

  /** The anchor point as a part of the size: 0, 0 is the lower left corner, 1, 1 the upper right one. */
  get anchorX(): number {
    return this.pivotX;
  }
  set anchorX(x: number) {
    this.setAnchor(x, this.pivotY);
  }

  get anchorY(): number {
    return this.pivotY;
  }
  set anchorY(y: number) {
    this.setAnchor(this.pivotX, y);
  }

  setAnchor(x: number, y: number): void {
    if (this.pivotX === x && this.pivotY === y) return;
    this.pivotX = x;
    this.pivotY = y;
    this.resized();
  }

  /** Siblings draw from the lowest z-order to the highest, equal ones in child order. */
  get zIndex(): number {
    return this.depth;
  }
  set zIndex(zIndex: number) {
    if (this.depth === zIndex) return;
    this.depth = zIndex;
    this.up?.layer();
  }

  // ---------------------------------------------------------------- tree

  get parent(): Node | null {
    return this.up;
  }

  get children(): readonly Node[] {
    return this.down;
  }

  /** The place among the siblings; −1 without a parent. */
  get siblingIndex(): number {
    return this.up ? this.up.down.indexOf(this) : -1;
  }
  set siblingIndex(index: number) {
    const siblings = this.up?.down;
    if (!siblings) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(index < 0 ? siblings.length + 1 + index : index, 0, this);
    disordered.add(this.up!);
    this.up!.childrenChanged();
  }

  /** Adds a node as a child, at the end or at a place among the children. Taken from another parent if it has one. */
  addChild<T extends Node>(child: T, index = this.down.length): T {
    if (!this.valid || !child.isValid)
      throw new Error(`"${child.name}" can't go under "${this.name}": one of them is destroyed`);
    if (child.contains(this)) throw new Error(`"${child.name}" can't go under its own descendant "${this.name}"`);
    // A child that comes from a tree that is still waking must not wait until that tree has woken.
    const staysLive = child._live && this._live && (this._waking || !child._waking);
    if (child.up) {
      const old = child.up;
      old.down.splice(old.down.indexOf(child), 1);
      old.childrenChanged();
    }
    const last = index >= this.down.length;
    this.down.splice(index, 0, child);
    child.up = this;
    this.display.addChild(child.display);
    if (child.depth !== 0) this.layered = true;
    if (this.layered || !last) disordered.add(this);
    this.childrenChanged();
    if (staysLive) return child;
    if (child._live) deactivate(child);
    if (this._live && child.shown && child.up === this) activate(child);
    return child;
  }

  /** Moves the node under another parent; with `keepPlace` it stays where and as large as it is on the screen. */
  moveTo(parent: Node, { keepPlace = false } = {}): void {
    if (keepPlace) this.place(parent.worldMatrix().invert().append(this.worldMatrix()));
    parent.addChild(this);
  }

  /** Takes the node out of its parent; it can be added again. */
  removeFromParent(): void {
    const parent = this.up;
    if (!parent) return;
    parent.down.splice(parent.down.indexOf(this), 1);
    this.up = null;
    parent.display.removeChild(this.display);
    if (parent.valid) parent.childrenChanged();
    if (this._live) deactivate(this);
  }

  destroyChildren(): void {
    for (const child of [...this.down]) child.destroy();
  }

  /** Takes the node off the stage for good, with its children and components. */
  destroy(): void {
    if (!this.valid) return;
    this.invalidate();
    try {
      this.removeFromParent();
    } finally {
      finish(this);
    }
  }

  /** True for the node itself and everything below it. */
  contains(other: Node): boolean {
    for (let node: Node | null = other; node; node = node.up) if (node === this) return true;
    return false;
  }

  /** The first descendant at a path of names, such as "panel/list/row". */
  find(path: string): Node | null {
    let found: Node | null = this;
    for (const name of path.split('/')) {
      found = found?.down.find((child) => child.name === name) ?? null;
    }
    return found;
  }

  /** The names from the stage down to this node, joined by "/". */
  get path(): string {
    return this.up ? `${this.up.path}/${this.name}` : this.name;
  }

  /** Calls `visit` for the node and everything below it, parents first. */
  walk(visit: (node: Node) => void): void {
    visit(this);
    for (const child of [...this.down]) child.walk(visit);
  }

  // ---------------------------------------------------------------- active or not

  /** The node's own switch: a hidden node neither draws nor runs, and neither do its children. */
  get active(): boolean {
    return this.shown;
  }
  set active(active: boolean) {
    if (this.shown === active) return;
    this.shown = active;
    this.display.visible = active;
    this.up?.childrenChanged();
    if (active && this.up?._live) activate(this);
    else if (!active && this._live) deactivate(this);
  }

  /** True when the node and all above it are active and on the stage. */
  get isLive(): boolean {
    return this._live;
  }

  // ---------------------------------------------------------------- components

  get components(): readonly Component[] {
    return this.parts;
  }

  /** Adds a component and sets its fields before its first hook runs. */
  add<T extends Component>(type: new () => T, fields?: Partial<T>): T {
    const component = new type();
    component.node = this;
    this.parts.push(component);
    component._attached();
    if (fields) Object.assign(component, fields);
    if (this._live) start(component);
    return component;
  }

  /** The first component of a class or of one derived from it. */
  get<T extends Component>(type: ComponentClass<T>): T | null {
    return (this.parts.find((part) => part instanceof type) as T | undefined) ?? null;
  }

  getAll<T extends Component>(type: ComponentClass<T>): T[] {
    return this.parts.filter((part): part is T => part instanceof type);
  }

  /** The first component of a class on this node or below it. */
  getBelow<T extends Component>(type: ComponentClass<T>): T | null {
    const own = this.get(type);
    if (own) return own;
    for (const child of this.down) {
      const found = child.getBelow(type);
      if (found) return found;
    }
    return null;
  }

  /** All components of a class on this node and below it, parents first. */
  getAllBelow<T extends Component>(type: ComponentClass<T>): T[] {
    const found: T[] = [];
    this.walk((node) => found.push(...node.getAll(type)));
    return found;
  }

  /** Removes a component and destroys it. */
  remove(component: Component): void {
    const index = this.parts.indexOf(component);
    if (index < 0) return;
    this.parts.splice(index, 1);
    component._valid = false;
    end(component);
  }

  /** @internal */
  _componentSwitched(component: Component): void {
    if (component === this._view) this._view._show(component._enabled);
    if (!component._enabled) stop(component);
    else if (this._live) start(component);
  }

  // ---------------------------------------------------------------- events

  on<Name extends keyof NodeEvents>(name: Name, call: (...args: NodeEvents[Name]) => void, owner?: Owner): void {
    this.events ??= new Emitter();
    this.events.on(name, call, owner);
  }

  /** Hears a touch on its way down to a child, before the child does. */
  onCapture<Name extends keyof NodeEvents>(name: Name, call: (...args: NodeEvents[Name]) => void, owner?: Owner): void {
    this.capturing ??= new Emitter();
    this.capturing.on(name, call, owner);
  }

  off<Name extends keyof NodeEvents>(name: Name, call: (...args: NodeEvents[Name]) => void, owner?: Owner): void {
    this.events?.off(name, call, owner);
    this.capturing?.off(name, call, owner);
  }

  /** Removes all listeners of an event, whoever added them. */
  offAll(name: keyof NodeEvents): void {
    this.events?.offAll(name);
    this.capturing?.offAll(name);
  }

  /** Whether anybody listens to an event here. */
  hears(name: keyof NodeEvents): boolean {
    return (this.events?.has(name) || this.capturing?.has(name)) ?? false;
  }

  emit<Name extends keyof NodeEvents>(name: Name, ...args: NodeEvents[Name]): void {
    this.events?.emit(name, ...args);
  }

  /** @internal */
  _emitCapture<Name extends keyof NodeEvents>(name: Name, ...args: NodeEvents[Name]): void {
    this.capturing?.emit(name, ...args);
  }

  // ---------------------------------------------------------------- spaces

  /** Turns a point of this node's space into a point of the world. */
  toWorld(point: Point): Point {
    const { x, y } = this.worldMatrix().apply({ x: point.x, y: 0 - point.y });
    return { x, y: 0 - y };
  }

  /** Turns a point of the world into a point of this node's space. */
  toLocal(point: Point): Point {
    const { x, y } = this.worldMatrix().applyInverse({ x: point.x, y: 0 - point.y });
    return { x, y: 0 - y };
  }

  /** Turns a point of this node's space into one of another's. It works even if a parent of both has a scale of 0. */
  toSpaceOf(other: Node, point: Point): Point {
    let shared: Node | null = this;
    while (shared && !shared.contains(other)) shared = shared.up;
    const there = this.worldMatrix(shared).apply({ x: point.x, y: 0 - point.y });
    const { x, y } = other.worldMatrix(shared).applyInverse(there);
    return { x, y: 0 - y };
  }

  /** The place of this node's anchor point in the world. */
  get worldPosition(): Point {
    return this.toWorld({ x: 0, y: 0 });
  }

  /** The node's box in its own space. */
  get box(): Box {
    return {
      x: 0 - this.pivotX * this.boxWidth,
      y: 0 - this.pivotY * this.boxHeight,
      width: this.boxWidth,
      height: this.boxHeight,
    };
  }

  /** The box that its own area takes up in the world. */
  get worldBox(): Box {
    const { x, y, width, height } = this.box;
    const corners = [
      { x, y },
      { x: x + width, y },
      { x, y: y + height },
      { x: x + width, y: y + height },
    ];
    return boxAround(corners.map((corner) => this.toWorld(corner)));
  }

  /** Takes position, angle and scale from a matrix. Nodes have no slant, so that is lost. */
  private place({ a, b, c, d, tx, ty }: Matrix): void {
    this.display.position.set(tx, ty);
    const area = a * d - b * c;
    if (area === 0) return;
    // A mirrored node can be described in two ways. Keep the one with the present sign of `scaleX`.
    const side = this.scaleX < 0 ? -1 : 1;
    this.angle = 0 - Math.atan2(b * side, a * side) / RADIANS;
    this.scaleX = side * Math.hypot(a, b);
    this.scaleY = area / this.scaleX;
  }

  private worldMatrix(within: Node | null = null): Matrix {
    // Computed from the nodes' own fields: PixiJS brings its world transforms up to date only when it draws.
    const matrix = new Matrix();
    for (let node: Node | null = this; node && node !== within; node = node.up) {
      node.display.updateLocalTransform();
      matrix.prepend(world.copyFrom(node.display.localTransform));
    }
    return matrix;
  }

  // ---------------------------------------------------------------- copies

  /**
   * A copy of the node with its children and components, without a parent. Fields that point into the tree point
   * into the copy; listeners are not copied.
   */
  clone(): Node {
    const copies = new Map<object, object>();
    const pairs: [Component, Component][] = [];
    const copy = this.cloneTree(copies, pairs);
    const inCopy = <V>(value: V): V => counterpart(value, copies) as V;
    for (const [source, target] of pairs) {
      (target as unknown as { copyFrom(source: Component, inCopy: <V>(value: V) => V): void }).copyFrom(source, inCopy);
    }
    return copy;
  }

  private cloneTree(copies: Map<object, object>, pairs: [Component, Component][]): Node {
    const copy = new Node(Object.fromEntries(FIELDS.map((field) => [field, this[field]])));
    copies.set(this, copy);
    for (const part of this.parts) {
      const twin = copy.add(part.constructor as new () => Component);
      twin._enabled = part._enabled;
      copies.set(part, twin);
      pairs.push([part, twin]);
    }
    for (const child of this.down) copy.addChild(child.cloneTree(copies, pairs));
    return copy;
  }

  // ---------------------------------------------------------------- inside

  /** @internal */
  _order(): void {
    if (!this.valid) return;
    const order = this.drawingOrder().map((child): ContainerChild => child.display);
    order.forEach((display, index) => {
      if (this.display.children[index] !== display) this.display.setChildIndex(display, index);
    });
  }

  /** The children from the one drawn first to the one drawn last. */
  drawingOrder(): readonly Node[] {
    if (!this.layered) return this.down;
    this.ordered ??= [...this.down].sort((a, b) => a.depth - b.depth);
    return this.ordered;
  }

  private resized(): void {
    this._view?._fit();
    this.emit('resize');
    this.up?.childrenChanged();
  }

  private childrenChanged(): void {
    this.ordered = null;
    this.emit('children');
  }

  private invalidate(): void {
    this.valid = false;
    for (const part of this.parts) part._valid = false;
    for (const child of this.down) child.invalidate();
  }

  private layer(): void {
    this.layered = true;
    this.ordered = null;
    disordered.add(this);
  }
}
