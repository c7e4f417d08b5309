import { ResStruct } from '#core/res-config';
import { Node, type Point, prefab } from '#engine';
import { caption, icon, veil } from '#ui/kit';
import { FlyItemToCenterDialog } from './fly-item-to-center-dialog';

/** The smallest dialog that begins with a flight, for tests and scenes: it names a gift when that has arrived. */
export class Showcase extends FlyItemToCenterDialog<{ startWorldPos: Point }> {
  static readonly res = new ResStruct<{ startWorldPos: Point }>('sample/showcase');

  protected onFlyFinished(): void {
    caption(this.popNode, '一份礼物', { y: -100 });
  }
}

const showcase = prefab(() => {
  const node = new Node('showcase');
  const bgNode = veil(node);
  const popNode = node.addChild(new Node({ name: 'panel', y: 40 }));
  const flyItemNode = icon(popNode, 'gift', 160).node;
  return node.add(Showcase, { bgNode, popNode, flyItemNode, targetPosOffset: { x: 0, y: 80 } }).node;
});

export const withShowcase = { prefabs: { 'sample/showcase': async () => ({ default: showcase }) } };
