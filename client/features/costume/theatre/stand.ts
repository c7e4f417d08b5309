/*
 * Builds one place of the wardrobe and returns the component that runs it. Drum and lamp hang on
 * the outer node and stay visible; what belongs to a costume hangs on an inner node that starts
 * inactive. There `show` holds the figure, its plate and its badges and is itself a button, while
 * the star and exchange buttons lie beside it.
 */
import { Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, picture, tag, text } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { miboFigure } from '#ui/mascot/figure';
import { colours, texts } from '#ui/theme';
import type { SkinCollect } from './skin-collect';
import { SkinCollectItem } from './skin-collect-item';

export const STAND = { width: 156, height: 244 };
/** Where the mibo's feet are, and the plate below them. */
const FLOOR = -56;
const PLATE = -92;

/** A drum in a spotlight. It stays when no costume is on it. Its buttons cover the plate with the name. */
export function stand(parent: Node, skinCollect: SkinCollect, fields: NodeFields): SkinCollectItem {
  // The position goes to the outer node and the caller's name to the inner one, so paths such as
  // 'stand-2/show' lead straight to the costume.
  const place = parent.addChild(new Node({ ...fields, name: 'place' }));
  picture(place, 'theatre/drum', { y: FLOOR - 22 });
  picture(place, 'theatre/lamp', { y: 120 });
  const node = place.addChild(new Node({ name: fields.name, ...STAND, active: false }));
  const show = node.addChild(new Node({ name: 'show', ...STAND }));
  const light = picture(show, 'theatre/beam', { name: 'light', y: FLOOR - 16, anchorY: 0 }).node;
  const figure = show.addChild(new Node({ name: 'figure', y: FLOOR }));
  const miboSpineSetter = miboFigure(figure, { scale: 0.52 });
  const loading = spinner(figure, { y: 50, scale: 0.36 });
  const plate = picture(show, 'ui/caption', { name: 'plate', y: PLATE, width: 146 }).node;
  const nameLabel = text(plate, '', texts.mark, { width: 134, height: 34, overflow: 'shrink' });
  const lock = picture(show, 'theatre/lock', { name: 'lock', x: 50, y: FLOOR + 8 }).node;
  const newNode = tag(show, '新', 'coral', { name: 'new', x: 50, y: 72, angle: -10 }).node;
  const equipmentNode = tag(show, '装备中', 'mint', { name: 'worn', y: 106 }).node;

  // Both buttons get the same spot, at y -93, so they would cover each other if they were active
  // together.
  const small = { size: 'small', y: PLATE - 1, width: 142, height: 62 } as const;
  const mark = button(node, '收藏', { name: 'star', paint: 'lilac', ...small });
  mark.label.node.x = 21;
  const star = picture(mark.node, 'theatre/star', { x: -35, y: 4, tint: colours.white }).node;
  const exchange = button(node, '交换', { name: 'exchange', paint: 'sun', ...small });

  // The whole of `show` is the button, but the figure alone is given as its animation node.
  return node.add(SkinCollectItem, {
    ...{ skinCollect, miboSpineSetter, light, lock, loading, nameLabel, newNode, equipmentNode, star },
    btn: show.add(UiButton, { animationNode: figure }),
    collectBtn: mark.button,
    exchangeBtn: exchange.button,
  });
}
