/*
 * Draws the picture that the preview and welcome dialogs share, layer by layer from the sky to the
 * frame.
 */
import { Mask, Node, type NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { figure } from '../figure';

const SIZE = { width: 530, height: 300 };

/** A window on the lagoon, with a train at full speed. Needs the atlases `dragon-boat` and `dragon-boat-boards`. */
export function poster(parent: Node, fields: NodeFields): void {
  const node = parent.addChild(new Node({ name: 'poster', ...SIZE, ...fields }));
  const view = node.addChild(new Node({ name: 'view', ...SIZE }));
  // The mask sits on the inner node, so it cuts the scenery to rounded corners but leaves the
  // frame alone. Sky and water are 600 wide and are cut to the window's 530.
  view.add(Mask, { corners: 36 });
  const part = (name: string, at: NodeFields) => picture(view, `dragon-boat/${name}`, at);
  part('sky', { width: 600, height: 170, y: 74 });
  part('sun', { x: 150, y: 60, scale: 0.6 });
  part('far-1', { x: 40, y: 0, anchorY: 0, scale: 0.7 });
  part('water', { width: 600, height: 160, y: -78 });
  part('leaves', { x: 210, y: -24, scale: 0.7 });
  figure(view, 'parade', { x: 130, y: -116, scale: 1.3 }, 'run');
  // Added to the outer node after the view, so that it covers the cut edges. It measures 550 by
  // 320.
  picture(node, 'dragon-boat-boards/frame', { width: SIZE.width + 20, height: SIZE.height + 20 });
}
