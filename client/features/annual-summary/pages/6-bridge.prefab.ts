/*
 * Plays a short scene: the book closes up, a painter appears, and two lines of text come one after
 * the other with a jump between them. The order comes from the waits in play, about 6.5 seconds in
 * all. Once a text has been handed to hover, onUpdate keeps it drifting until the page goes.
 */
import { Node, prefab, tween } from '#engine';
import { picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { Mibo } from '#ui/mascot/mibo';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { AnnualSummaryPage, appear, BOOK, group, sky, vanish } from './annual-summary-page';

/** The painter's costume. */
const PAINTER = 269;

/** A painter gets ready to draw the player. */
class AnnualSummaryPage6 extends AnnualSummaryPage {
  books!: Node[];
  painter!: Mibo;
  upper!: Node;
  lower!: Node;
  /** For how long each text has hovered. */
  private readonly hovering = new Map<Node, number>();

  async play(): Promise<void> {
    this.node.scale = 1.5;
    appear(this.node, 0.6, 0.6, 'sineOut', { scale: 1 }).start();
    // Scaling a book group also scales the distance of its half from the middle. The halves thus
    // slide inwards, from 258 to 172 units, as they shrink.
    for (const book of this.books) tween(book).set({ scale: 1.5 }).delay(0.6).to(1, { scale: 1 }).start();
    // Both texts are hidden at once, since hover fades them in only when their turn comes.
    this.upper.opacity = this.lower.opacity = 0;
    this.painter.wear(PAINTER);
    await this.wait(2);
    await this.hover(this.upper);
    await this.wait(1.5);
    this.painter.play('Jump2', 0);
    await this.wait(1);
    await this.hover(this.lower);
    this.setBusy(false);
  }

  override async reset(): Promise<void> {
    await vanish(this.node, 0.5, 'backIn', { scale: 1.5 });
  }

  protected override onUpdate(seconds: number): void {
    for (const [words, time] of this.hovering) {
      // One sideways round takes 3 seconds and one up-and-down 2.5, so the path repeats only after
      // 15 seconds.
      const turn = (2 * Math.PI * time) / 3;
      // This sets an absolute position. It works because each text sits in a group of its own that
      // holds the real height, 420 or -460.
      words.setPosition(20 * Math.cos(turn), 10 * Math.sin(1.2 * turn));
      this.hovering.set(words, time + seconds);
    }
  }

  private hover(words: Node) {
    this.hovering.set(words, 0);
    return appear(words, 0, 1).start();
  }
}

export default prefab(() => {
  const node = new Node('page-6');
  sky(node, 'lilac');
  const books = [-1, 1].map(
    (side) =>
      picture(group(node, 'book', { y: -90 }), 'summary/book-half', { x: side * 172, scaleX: -side }).node.parent!,
  );
  for (const [at, x, y] of [
    [0, -270, 200],
    [1, 280, 240],
    [2, -300, -330],
  ] as const)
    swing(picture(node, 'summary/sparkle', { x, y }).node, 0.9, { scale: 0.5 }, { scale: 1.3 }, at * 0.3);
  picture(node, 'summary/palette', { x: 180, y: -100 });
  const words = (y: number, line: string) =>
    text(group(node, 'words', { y }), line, texts.title, { width: 680, wrap: true }).node;
  return node.add(AnnualSummaryPage6, {
    books,
    painter: miboFigure(node, { x: -150, y: -210, scale: 1.15 }),
    upper: words(420, '不知不觉,\n你已经有了这么多新的\n收获和体验呀!'),
    lower: words(-460, '让我来画出，\n最符合你的咪波村形象吧！'),
  }).node;
}, BOOK);
