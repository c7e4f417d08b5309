/*
 * Shows the number of cleared levels with a remark that depends on it. The prefab places the parts
 * where they rest, or at the start of their way in, and play brings them on in turn: scenery and
 * mascot, sun, count, then the speech bubble. The page stays busy until the bubble is out, about
 * 3.1 seconds in. On leaving, the sun goes first and the rest follows.
 */
import { Align, type Label, Node, prefab, type RichText, stopTweens, tween } from '#engine';
import { picture, richText, row, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { AnnualSummaryPage, appear, BOOK, bobbing, commentOn, group, sky, vanish } from './annual-summary-page';

/**
 * Each row is a number and the words that go with it. The numbers rise from 0, so a player without
 * a win gets words too.
 */
const comments: [number, string][] = [
  [0, '这孩子<size=24>（虽然智商不详，但是）</size>毅力可嘉哦'],
  [1, '菜菜的也没关系\n玩得开心就好～'],
  [51, '小样儿，看来难不倒你了啊'],
  [151, '……有点牛得过头了！\n我得让后台查查你了'],
];

/** How many levels the player has cleared. */
class AnnualSummaryPage2 extends AnnualSummaryPage {
  background!: Node;
  content!: Node;
  sun!: Node;
  countLabel!: Label;
  countDesc!: Node;
  comment!: RichText;
  floating!: Node;
  mascot!: Node;
  bubble!: Node;

  async play(): Promise<void> {
    const { sun, floating, mascot, bubble } = this;
    const easing = 'sineOut';
    this.countLabel.text = `${this.info.passCount}`;
    this.comment.text = commentOn(this.info.passCount, comments);
    for (const node of [this.background, this.content]) appear(node, 0, 0.6, 'linear').start();
    tween(floating)
      .set({ y: -500, scale: 0.8 })
      .to(0.6, { y: 50, scale: 1 }, { easing })
      .sequence(bobbing(floating, 20, 1))
      .start();
    tween(mascot).set({ y: 200, scale: 0.75 }).to(0.6, { y: 0, scale: 1 }, { easing }).start();
    // The sun starts at 30 degrees and turns to 0 as it appears. The endless spin follows on from
    // there, one turn in 5 seconds.
    sun.angle = 30;
    appear(sun, 1, 0.6, easing, { angle: 0 })
      .forever(tween(sun).by(5, { angle: -360 }))
      .start();
    appear(this.countDesc, 1.6, 1, 'linear').start();
    // The tween names only the final scale, so the start has to be set here.
    bubble.scale = 0;
    await appear(bubble, 2.5, 0.6, 'backOut', { scale: 1 }).start();
    bobbing(bubble, 10, 1).start();
    this.setBusy(false);
  }

  override async reset(): Promise<void> {
    // The endless spin also writes the angle and must stop before the exit turns the sun. The exit
    // goes 60 degrees on from wherever it stopped: from -90 to -30, say.
    stopTweens(this.sun);
    await vanish(this.sun, 0.3, 'backIn', { angle: this.sun.angle + 60 });
    await vanish(this.content, 0.3);
  }
}

export default prefab(() => {
  const node = new Node('page-2');
  const background = sky(node, 'sun');
  const content = group(node, 'content');
  const sun = picture(content, 'summary/sun', { y: 270 }).node;
  const floating = group(content, 'floating');
  for (const [at, x, y] of [
    [0, -290, 460],
    [1, 296, 400],
    [2, -300, 20],
    [3, 300, -30],
  ] as const)
    picture(floating, `summary/block-${at}`, { x, y, angle: at % 2 ? -14 : 12 });
  const countDesc = group(content, 'count', { y: 270 });
  text(countDesc, '今年，你一共通关了', texts.body, { y: 96 });
  text(countDesc, '次!', texts.heading, { y: -112 });
  const foot = group(content, 'foot');
  // The foot is pinned to the screen, and the mascot is a child of it. The slide from y 200 to 0
  // thus moves the child and leaves the pinned node alone.
  foot.add(Align, { to: 'screen', bottom: -120 });
  const mascot = group(foot, 'mascot');
  miboFigure(mascot, { y: 200, scale: 1.2 }).wear('own');
  text(mascot, '牛!', texts.sign, { x: 224, y: 400, angle: -14 });
  const bubble = row(content, 620, 140, { name: 'bubble', y: -140 });
  return node.add(AnnualSummaryPage2, {
    background,
    content,
    sun,
    floating,
    countDesc,
    mascot,
    bubble,
    countLabel: text(countDesc, '', { ...texts.sign, size: 140 }, { y: -6 }),
    comment: richText(bubble, '', texts.body, { y: 3, width: 580, wrap: true }),
  }).node;
}, BOOK);
