import { type Label, type RichText, stage } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { List } from '#ui/kit';
import type { PrivacyUserData } from '#ui/terms';
import { contact, terms } from './texts';

/** The room on the screen that the board leaves free, above and below it together. */
const MARGIN = 320;
/** The board's height for the advice on age, which is short. */
const SHORT = 860;
/** Seconds from one dot to the next, and dots from one block to the next. */
const TICK = 0.1;
const TICKS = 3;
const MOST_DOTS = 6;

/** Shows one of the texts that players agree to. A long one comes block by block, or phones would stall. */
export class PrivacyUserPop extends UiDialogCloseable<PrivacyUserData> {
  title!: Label;
  page!: List;
  /** Adds words to the end of the page. */
  write!: (words: string, hasTags: boolean) => Label | RichText;

  private blocks: string[] = [];
  /** The dots below the text while more is to come. */
  private dots!: Label | RichText;
  private ticks = 0;
  private isShort = false;

  override init({ type }: PrivacyUserData): void {
    const { title, sections } = terms[type] ?? terms.age;
    const isShort = sections === terms.age.sections;
    const all = isShort ? sections : [...sections, contact()];
    const blocks = all.map(([heading, text]) => `<size=36><b>${heading}</b></size><br/>${text}<br/>`);
    this.title.text = title;
    this.isShort = isShort;
    this.fit();
    this.page.content.destroyChildren();
    this.page.scroll.scrollTo({ y: 0 });
    this.blocks = isShort ? [blocks.join('<br/>')] : blocks;
    this.dots = this.write('.', false);
    this.ticks = type === 'privacy' ? 1 : 0;
    this.schedule(this.tick, TICK);
    this.showBlock();
  }

  protected override onLoad(): void {
    stage.root.on('resize', () => this.fit(), this);
  }

  private fit(): void {
    this.popNode!.height = this.isShort ? SHORT : stage.visible.height - MARGIN;
  }

  private readonly tick = (): void => {
    this.dots.text = this.dots.text.length < MOST_DOTS ? `${this.dots.text}.` : '.';
    if (++this.ticks % TICKS === 0) this.showBlock();
  };

  private showBlock(): void {
    const block = this.blocks.shift()!;
    this.write(block, /<(color|size|b)/.test(block));
    this.dots.node.siblingIndex = -1;
    if (this.blocks.length > 0) return;
    this.dots.node.destroy();
    this.unschedule(this.tick);
  }
}
