/*
 * Shows the number of steps walked on the world map, with a running mascot under a swaying branch.
 * The entrances overlap, and the page stays busy until the motto has faded in and shaken.
 * Everything on view lies in content, so that reset can swap it for a plain leaf in one go and
 * fold that away.
 */
import { type Label, Node, prefab, tween } from '#engine';
import { fill, picture, row, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, texts } from '#ui/theme';
import { AnnualSummaryPage, appear, BOOK, group, sky } from './annual-summary-page';

/** How far the player has walked on the world map. */
class AnnualSummaryPage5 extends AnnualSummaryPage {
  content!: Node;
  branch!: Node;
  stepGroup!: Node;
  stepLabel!: Label;
  mascot!: Node;
  desc!: Node;
  /** A leaf of the book. It turns when the player leaves this page. */
  leaf!: Node;

  async play(): Promise<void> {
    const { branch, mascot } = this;
    this.stepLabel.text = `${this.info.bigWorldMoveStepCount}`;
    appear(this.node, 0, 0.6, 'linear').start();
    appear(this.stepGroup, 1, 1).start();
    // The two halves of the sway are relative and cancel out, so the branch moves between -10 and
    // -5 degrees without drifting. The mascot's loop works the same way.
    tween(branch)
      .set({ angle: -10 })
      .forever(tween(branch).by(5, { angle: 5 }).by(5, { angle: -5 }))
      .start();
    tween(mascot)
      .forever(tween(mascot).by(3, { y: 3, angle: 2 }).by(3, { y: -3, angle: -2 }))
      .start();
    // The turns add up to 3 - 6 + 3 = 0, so the box is level again after each of the three shakes.
    const wobble = tween(this.desc).by(0.05, { angle: 3 }).by(0.1, { angle: -6 }).by(0.05, { angle: 3 });
    await appear(this.desc, 2.5, 1).repeat(3, wobble).start();
    this.setBusy(false);
  }

  override async reset(): Promise<void> {
    this.content.active = false;
    this.leaf.active = true;
    // The leaf is anchored at its left edge, x -500, so shrinking its width to 0 folds it towards
    // that side like a turning page. It grows 15 percent taller on the way.
    await tween(this.leaf).to(0.7, { scaleX: 0, scaleY: 1.15 }, { easing: 'sineIn' }).start();
  }
}

export default prefab(() => {
  const node = new Node('page-5');
  const content = group(node, 'content');
  const land = sky(content, 'day');
  picture(land, 'summary/clouds', { y: 200 });
  picture(land, 'summary/trail', { y: -814, anchorY: 0 });
  const mascot = group(content, 'mascot', { x: -40, y: -330 });
  miboFigure(mascot).wear('own', 'Run');
  const stepGroup = group(content, 'steps', { y: 330 });
  text(stepGroup, '今年', texts.title, { y: 170 });
  text(stepGroup, '你在大世界走了', texts.title, { y: 96 });
  text(stepGroup, '步', texts.title, { y: -136 });
  const desc = row(content, 600, 130, { name: 'desc', y: -470 });
  text(desc, '千里之行，始于足下 咪波的世界向你敞开', texts.body, { y: 3, width: 380, wrap: true });
  return node.add(AnnualSummaryPage5, {
    content,
    mascot,
    stepGroup,
    desc,
    stepLabel: text(stepGroup, '', { ...texts.sign, size: 130 }, { y: -18 }),
    branch: picture(content, 'summary/branch', { x: -400, y: 600, anchorX: 0 }).node,
    leaf: fill(node, colours.own, { name: 'leaf', x: -500, anchorX: 0, width: 1000, height: 2000, active: false }),
  }).node;
}, BOOK);
