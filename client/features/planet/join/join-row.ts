/*
 * Lays out one row of the guild list and hands its parts to a `PlanetJoinItem` on the same node.
 * The labels start empty, because the row is built before its guild is known.
 */
import { Node, type NodeFields } from '#engine';
import { CoolDown } from '#ui/button/cool-down';
import { button, picture, row, tag, text } from '#ui/kit';
import { faded, type Paint, texts } from '#ui/theme';
import { PlanetJoinItem } from './planet-join-item';

export const ROW = { width: 640, height: 122 };

const quiet = faded(texts.mark);

/** A row for a guild, hidden until `init` gives it one. */
export function joinRow(parent: Node, fields?: NodeFields): PlanetJoinItem {
  // `fields` is spread last, so a caller can override even the name and the hidden state.
  const node = row(parent, ROW.width, ROW.height, { name: 'guild', active: false, ...fields });
  picture(node, 'planet-join/sight', { name: 'sight', x: -248, y: 4 });
  const look = picture(node, 'planet-join/little-0', { x: -248, y: 9, scale: 0.84 });
  // Name and notice share this left edge. The name spreads it first and then replaces `overflow`
  // with its own.
  const left = { anchorX: 0, x: -174, align: 'left', overflow: 'shrink' } as const;
  const labels = {
    level: tag(node, '', 'lilac', { x: -248, y: -36, scale: 0.76 }).label,
    name: text(node, '', texts.line, { ...left, y: 30, width: 228, height: 44, overflow: 'name' }),
    notice: text(node, '', quiet, { ...left, y: -20, width: 336, height: 40 }),
    id: text(node, '', quiet, { anchorX: 1, x: 200, y: 33 }),
    members: text(node, '', texts.mark, { anchorX: 1, x: 298, y: 33 }),
  };
  const corner = node.addChild(new Node({ name: 'buttons', x: 236, y: -15, scale: 0.88 }));
  const small = (words: string, paint: Paint) => ({
    words,
    paint,
    button: button(corner, words, { size: 'small', paint }),
  });
  // Each entry keeps words and paint beside its button, because `coolDown` takes all three.
  const [join, pending] = [small('加入', 'mint'), small('取消申请', 'sun')];
  const coolDown = node.add(CoolDown, { size: 'small', buttons: [join, pending] });
  return node.add(PlanetJoinItem, { look, labels, coolDown, joinBtn: join.button, pendingBtn: pending.button });
}
