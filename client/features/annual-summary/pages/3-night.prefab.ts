/*
 * Recalls one late win with its date, its time and a random remark. The moon shows first and flies
 * to a mark at the window while the room shrinks into view around it; the text box and the remark
 * come last. Leaving fades the page as a whole. The win comes from nightPass, which the dialog
 * also asks when it decides whether to skip this page, so the two agree.
 */
import { formatDate } from '#core/time/dates';
import { type Label, Node, prefab, tween } from '#engine';
import { picture, row, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { colours, faded, texts } from '#ui/theme';
import { AnnualSummaryPage, appear, BOOK, bobbing, group, nightPass, sky, vanish } from './annual-summary-page';

const comments = ['你第二天不用上班吗！\n酸死我了', '请问是有什么心事吗？', '很荣幸，\n能陪伴你的这段时光'];

/** A win late at night, or at dawn. */
class AnnualSummaryPage3 extends AnnualSummaryPage {
  moon!: Node;
  windowMark!: Node;
  background!: Node;
  content!: Node;
  descBox!: Node;
  dateLabel!: Label;
  timeLabel!: Label;
  comment!: Label;
  floating!: Node;

  async play(): Promise<void> {
    // The pass time is in seconds, while formatDate is given milliseconds.
    const time = nightPass(this.info) * 1000;
    this.dateLabel.text = formatDate(time, 'yyyy年MM月dd日') ?? '';
    this.timeLabel.text = formatDate(time, 'HH:mm') ?? '';
    this.comment.text = comments[Math.floor(Math.random() * comments.length)]!;
    // Moon and mark are both direct children of the page, so the position can be used as it is.
    // The window itself sits in content, which is blown up to three times its size at first.
    const { x, y } = this.windowMark;
    appear(this.moon, 0, 0.3).to(0.6, { x, y, scale: 0.5 }, { easing: 'sineOut' }).start();
    for (const [at, thing] of this.floating.children.entries()) {
      // The clock (index 0, y 40) starts at 20 and rises; the block (y 60) starts at 80 and sinks.
      // The sign also goes to bobbing, so they sway in opposite directions.
      const offset = at === 0 ? 20 : -20;
      // Both uses of y are read while the tween is being built, before start applies the set. The
      // target is therefore the place given in the prefab.
      const arriving = tween(thing)
        .set({ y: thing.y - offset, opacity: 0, scale: 0 })
        .to(0.3, { y: thing.y, opacity: 255, scale: 1 }, { easing: 'backOut' });
      arriving.sequence(bobbing(thing, offset, 2, 'linear')).start();
    }
    this.content.scale = 3;
    appear(this.content, 0.5, 0.3, 'sineOut', { scale: 1 }).start();
    appear(this.background, 0.5, 0.3, 'linear').start();
    appear(this.descBox, 2, 0.3).start();
    // This one ends last, at 2.3 + 0.2 = 2.5 seconds, so waiting for it covers the other
    // entrances. The bobbing goes on.
    await appear(this.comment.node, 2.3, 0.2, 'linear').start();
    this.setBusy(false);
  }

  override async reset(): Promise<void> {
    await vanish(this.node, 0.5, 'quadOut');
  }
}

export default prefab(() => {
  const node = new Node('page-3');
  const background = sky(node, 'night');
  const content = group(node, 'content');
  picture(content, 'summary/window', { y: 330 });
  // The last argument grows with the index, 0, 0.4 and 0.8, so that the sparkles differ from one
  // another.
  for (const [at, x, y] of [
    [0, -130, 440],
    [1, -50, 250],
    [2, 160, 230],
  ] as const)
    swing(picture(content, 'summary/sparkle', { x, y }).node, 0.8, { scale: 0.3 }, { scale: 1 }, at * 0.4);
  picture(content, 'summary/pillow', { y: -40 });
  miboFigure(content, { y: -140, scale: 0.9 }).wear('own');
  picture(content, 'summary/quilt', { y: -150 });
  const floating = group(content, 'floating');
  picture(floating, 'summary/clock', { x: -270, y: 40, angle: 10 });
  picture(floating, 'summary/block-1', { x: 270, y: 60, angle: -12 });
  const descBox = row(content, 620, 280, { name: 'desc', y: -420 });
  text(descBox, '你还在通关', texts.body, { x: 130, y: 34 });
  return node.add(AnnualSummaryPage3, {
    background,
    content,
    floating,
    descBox,
    windowMark: group(node, 'mark', { x: 100, y: 400 }),
    moon: picture(node, 'summary/moon', { name: 'moon' }).node,
    dateLabel: text(descBox, '', faded(texts.line), { y: 102 }),
    timeLabel: text(descBox, '', texts.sign, { x: -110, y: 36 }),
    comment: text(descBox, '', { ...texts.line, colour: colours.night }, { y: -66 }),
  }).node;
}, BOOK);
