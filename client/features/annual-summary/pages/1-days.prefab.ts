/*
 * Opens the book with a title and a flying mascot, then shows how many days the player has been
 * around. The first half lasts until the player presses the button; the second needs the report,
 * which may still be on its way. The title scene then shrinks into place while the day count grows
 * in, and only after that is the page marked as no longer busy.
 */
import { DateManager } from '#core/time/date-manager';
import { type Label, Layout, Node, prefab, tween } from '#engine';
import { DAY, SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { button, caption, picture, ribbon, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { AnnualSummaryDataEvent, AnnualSummaryDataMgr } from '../annual-summary-data-mgr';
import { AnnualSummaryPage, appear, BOOK, bookYear, group, vanish } from './annual-summary-page';
import { type Flyer, flyer, meadow } from './meadow';

/** How many days the player has been with the game. */
class AnnualSummaryPage1 extends AnnualSummaryPage {
  year!: Node;
  title!: Node;
  tip!: Node;
  container!: Node;
  mascot!: Flyer;
  revealBtn!: UiButton;
  focus!: Node;
  /**
   * Both show the same number: one large beside its unit, one small on the calculator.
   */
  dayLabels!: Label[];
  flowers!: Node[];
  private isRevealed = false;

  async play(): Promise<void> {
    this.revealBtn.onClick(() => this.reveal(), SECOND);
    this.revealBtn.node.active = true;
    appear(this.revealBtn.node, 0, 0.5).start();
    // The mascot gets a function to ask, not a value, so it notices when reveal flips the flag in
    // mid-flight.
    await this.mascot.fly(() => this.isRevealed);
    await this.mascot.land();
    // The report can come late. If it fails, the book closes.
    if (!AnnualSummaryDataMgr.instance.getAnnualInfo())
      await this.wait(new Promise((come) => AnnualSummaryDataEvent.on((info) => info && come(info), this)));
    this.mascot.node.active = false;
    // The count stops at the start of 31 December, local time, or at the present moment if that is
    // earlier. Opening the book in January therefore doesn't add days.
    const lastDay = Math.min(new Date(bookYear(), 11, 31).getTime(), DateManager.instance.serverTime);
    // Started days count in full: 2.5 days give floor(2.5) + 1 = 3. Someone who registered at noon
    // on 31 December gets floor(-0.5) + 1 = 0, which is raised to 1.
    for (const label of this.dayLabels)
      label.text = `${Math.max(1, Math.floor((lastDay - this.info.registerTime) / DAY) + 1)}`;
    // Each flower draws its own time for a turn, from 0.5 to 2 seconds, so they don't spin in
    // step.
    for (const flower of this.flowers)
      tween(flower)
        .forever(tween(flower).by(0.5 + 1.5 * Math.random(), { angle: 360 }))
        .start();
    const easing = 'sineOut';
    tween(this.container).to(0.5, { y: 100, scale: 1 }, { easing }).start();
    tween(this.year).to(0.5, { y: 350 }, { easing }).start();
    vanish(this.title, 0.5, easing);
    this.focus.set({ active: true, scale: 0.6 });
    // The delay of 2 seconds is part of the awaited tween, so the number stays up for a while
    // before the player can turn the page.
    await appear(this.focus, 0, 0.5, easing, { scale: 0.9 }).delay(2).start();
    this.setBusy(false);
  }

  /**
   * It only sets the flag and clears the button and tip. The rest of the scene follows from play,
   * which is waiting on the mascot.
   */
  private reveal(): void {
    this.isRevealed = true;
    this.revealBtn.node.active = false;
    tween(this.tip).delay(0.2).to(0.3, { opacity: 0 }).set({ active: false }).start();
  }
}

export default prefab(() => {
  const node = new Node('page-1');
  meadow(node, 'day');
  const container = group(node, 'container', { y: 40, scale: 1.1 });
  const year = picture(container, 'summary/garland', { name: 'year', y: 220 }).node;
  text(year, `${bookYear()}`, { ...texts.sign, size: 150, colour: colours.sun });
  const focus = group(container, 'focus', { y: -90, active: false });
  picture(focus, 'summary/calculator', { y: -130 });
  text(focus, '我就已经与你相伴', texts.title, { y: 270 });
  const count = focus.addChild(new Node({ name: 'count', y: 166 }));
  // The number is empty until play fills it. The row layout keeps the unit beside it, whatever its
  // number of digits.
  count.add(Layout, { flow: 'row', spacingX: 24 });
  const days = text(count, '', { ...texts.sign, size: 120 });
  text(count, '天啦！', texts.title, { y: -6 });
  const flowers = [
    [-280, -60],
    [252, 292],
    [-262, 190],
    [250, 10],
  ].map(([x, y], at) => picture(focus, `summary/flower-${at % 2}`, { x, y }).node);
  return node.add(AnnualSummaryPage1, {
    container,
    year,
    focus,
    flowers,
    dayLabels: [days, text(focus, '', { ...texts.heading, size: 64 }, { x: 112, y: -22, anchorX: 1 })],
    title: ribbon(container, '咪波年度总结', { paint: 'coral', width: 460, y: 66 }).node,
    tip: caption(container, '让我们看看今年的你...', { y: -36, scale: 1.15 }).node,
    mascot: flyer(node),
    revealBtn: button(node, '点击查看报告', { size: 'large', width: 420, y: -470, active: false }).button,
  }).node;
}, BOOK);
