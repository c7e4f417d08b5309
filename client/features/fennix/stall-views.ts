import { formatTimeLeft } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { ItemType } from '#schema/items';
import { countdown } from '#ui/countdown';
import { itemIcon } from '#ui/item/item-views';
import { picture, text, veil } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import type { StartPrice } from '#ui/start-price';
import { texts } from '#ui/theme';
import { FennixPrice, getEndTime } from './fennix.api';
import { checkIsFree } from './free-hour';

/** The text below each of the help's two animations. The two lessons use it, too. */
export const lessonWords = { 1: '框选数字之和为 <color=#ffff00>10</c>，即消除', 2: '多选相加也可消除' };

/** Lets a node swing in the evening wind. */
class Sway extends Component {
  protected override onLoad(): void {
    swing(this.node, 1.6, { angle: 4 }, { angle: -4 }, this.node.x > 0 ? 0.7 : 0);
  }
}

/** A red lantern that hangs from its place. */
export function lantern(parent: Node, fields: NodeFields): void {
  picture(parent, 'fennix/lantern', { name: 'lantern', anchorY: 0.87, ...fields }).node.add(Sway);
}

/** An awning that hangs from its place, over a panel of this width. */
export function stallAwning(parent: Node, width: number, fields: NodeFields): Node {
  return picture(parent, 'fennix/awning', { anchorY: 0.9, scale: Math.min(1, (width + 50) / 730), ...fields }).node;
}

/** A lacquered board with a name on it. */
export function signboard(parent: Node, words: string, fields?: NodeFields, style = texts.title): Label {
  const { node } = picture(parent, 'fennix/sign', { name: 'signboard', width: 400, height: 116, ...fields });
  return text(node, words, style, { y: 6 });
}

/** A dark and calm ground for light letters. */
export const plate = (parent: Node, width: number, height: number, fields?: NodeFields): Node =>
  picture(parent, 'fennix/plate', { name: 'plate', width, height, ...fields }).node;

/** A plate with an hourglass, for the time that is left. */
export function timePlate(parent: Node, width: number, fields?: NodeFields): Label {
  const node = plate(parent, width, 56, fields);
  picture(node, 'fennix/hourglass', { x: 34 - width / 2, scale: 0.85 });
  return text(node, '', { ...texts.bare, size: 30 }, { name: 'time', x: 18 });
}

/** Shows how long the room day still lasts, and after noon the next one. */
export function countRoomDay(label: Label, format = formatTimeLeft): void {
  const end = Math.floor(DateManager.instance.serverTime / 1000) + Math.max(1, getEndTime());
  countdown(label, end, { format, endText: format(0), onEnd: () => countRoomDay(label, format) });
}

export function figure(parent: Node, name: 'start' | 'chest' | 'help', fields?: NodeFields): Spine {
  const spine = parent.addChild(new Node({ name, ...fields })).add(Spine);
  void spine.loadSpine(`fennix/spine/${name}`);
  return spine;
}

/** A dialog that looks like a stall: a dark board under an awning, with its name on top. */
export function stallDialog(name: string, words: string, width: number, height: number) {
  const node = new Node(name);
  const shade = veil(node);
  const panel = picture(node, 'fennix/board', { name: 'panel', width, height, y: -40 }).node;
  const top = height / 2;
  const front = panel.addChild(new Node({ name: 'front', zIndex: 1 }));
  stallAwning(front, width, { y: top + 24 });
  const title = signboard(front, words, { y: top + 40 });
  return { node, panel, front, title, veil: shade, corner: { x: width / 2 - 10, y: top + 50 } };
}

/** Gives a start button the price of this game. */
export const priced = (start: StartPrice): StartPrice =>
  Object.assign(start, { price: FennixPrice, isFree: checkIsFree });

/** The exchange card of which a room's winner gets two. */
export function prizeIcon(parent: Node, size: number, fields?: NodeFields): void {
  itemIcon(parent, size, fields).init({ id: 80002, type: ItemType.prop, details: true });
}
