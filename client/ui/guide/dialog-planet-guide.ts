import { Mask, Node, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, button, dialog, paintButton } from '#ui/kit';
import type { Paint } from '#ui/theme';

/** The distance from one page of the strip to the next. */
const PAGE_PITCH = 700;

/** Introduces the guild or one of its games, page by page. */
export class DialogPlanetGuide extends UiDialogCloseable {
  funcBtn!: Button;
  /** The strip of pages. */
  guideNode!: Node;
  /** How the button looks on each page. */
  guideConfig: { btnText: string; paint: Paint }[] = [
    { btnText: '还有呢', paint: 'white' },
    { btnText: '还有呢', paint: 'white' },
    { btnText: '明白了', paint: 'coral' },
  ];
  curGuideIndex = 0;

  override init(): void {
    this.funcBtn.button.onClick(() => this.advance(), SECOND);
    this.showPage(0, 0);
  }

  private advance(): void {
    if (this.curGuideIndex === this.guideConfig.length - 1) this.close();
    else this.showPage(this.curGuideIndex + 1, 0.5);
  }

  private showPage(index: number, seconds: number): void {
    const { btnText, paint } = this.guideConfig[index]!;
    this.curGuideIndex = index;
    stopTweens(this.guideNode);
    tween(this.guideNode)
      .to(seconds, { x: -index * PAGE_PITCH }, { easing: 'sineOut' })
      .call(() => {
        this.funcBtn.label.text = btnText;
        paintButton(this.funcBtn, paint, 'large');
      })
      .start();
  }
}

/** Builds a guide, with the parts for a `DialogPlanetGuide`. Each page is drawn around its own middle, 628 × 540. */
export function guidePages(name: string, title: string, pages: readonly ((page: Node) => void)[]) {
  const { node, panel, close } = dialog(name, title, 640, 800);
  const frame = panel.addChild(new Node({ name: 'window', width: 628, height: 540, y: 50 }));
  frame.add(Mask);
  const guideNode = frame.addChild(new Node('pages'));
  for (const [index, draw] of pages.entries())
    draw(guideNode.addChild(new Node({ name: 'page', x: index * PAGE_PITCH })));
  const funcBtn = button(panel, '', { name: 'next', size: 'large', paint: 'white', width: 400, y: -288 });
  return { node, parts: { popNode: panel, closeBtnArray: [close], funcBtn, guideNode } };
}
