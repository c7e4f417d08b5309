/*
 * Builds the strip at the screen's left edge and hands its parts to `GameEndTask`, which fills in
 * the title and clones a row for each finished task.
 */
import { Align, Node, prefab } from '#engine';
import { picture, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { GameEndTask } from './game-end-task';

export default prefab(() => {
  const node = new Node('game-end-task');
  // Stays hidden until there is a task to tell of, so a game that finishes none shows no empty
  // title.
  const strip = node.addChild(new Node({ name: 'strip', anchorX: 0, y: 372, active: false }));
  strip.add(Align, { to: 'screen', left: 0 });
  const title = tag(strip, '', 'sun', { anchorX: 0, x: 50 });
  title.label.node.set({ anchorX: 0, x: 14 });
  picture(strip, 'planet-task-entrance/sign', { x: 34, y: 2, width: 60, height: 60 });
  // `setData` finds "bg" and "label" by these names in each clone.
  const rowTemplate = strip.addChild(new Node({ name: 'row', anchorX: 0, height: 46, active: false }));
  // The ground begins outside the screen, because the row slides in a little too far at first.
  picture(rowTemplate, 'ui/caption', { name: 'bg', anchorX: 0, x: -60, height: 42 });
  picture(rowTemplate, 'ui/tick', { x: 28, width: 36, height: 36 });
  text(rowTemplate, '', texts.mark, { name: 'label', anchorX: 0, x: 52 });
  const rows = strip.addChild(new Node({ name: 'rows', y: -52 }));
  return node.add(GameEndTask, { strip, titleLabel: title.label, rows, rowTemplate }).node;
}, 'planet-task-entrance');
