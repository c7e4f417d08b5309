import { belowCovers, Layout, type Node, stage, underCovers } from '#engine';

/** Shrinks a panel towards the screen's lower edge, so that notch and host's menu hide no texts and controls. */
export function giveWay(panel: Node): void {
  const { width, height } = stage.visible;
  const free = height - belowCovers(0, width);
  if (free === height || !panel.parent) return;
  for (const layout of panel.getAllBelow(Layout).reverse()) if (layout.isRunning) layout.run();
  const tops = underCovers(panel).map(({ worldBox }) => worldBox.y + worldBox.height);
  const share = free / Math.max(free, ...tops);
  const foot = panel.parent.toLocal({ x: 0, y: 0 }).y;
  panel.scale *= share;
  panel.y = foot + (panel.y - foot) * share;
}
